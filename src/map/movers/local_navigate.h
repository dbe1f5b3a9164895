#pragma once
#include "engine/base.h"
#include "host/object.h"

namespace TessaryGame {

enum class SimpleNavigateMoveModel
{
	MoveBySpeed,
	MoveByTime // so fast that the whole path takes the given time
};

// Moves its object along a list of points in the space of its parent. By time it carries a picture: that turns its
// upper side to where it goes and faces the way it drives.
class LocalNavigate : public Component
{
public:
	float MoveSpeed = 5; // units a second
	bool EnableRotation = true;
	float RotationSpeed = 0.5f; // share of the remaining turn done in a second
	bool IsLoop = false;
	float StopDistanc = 0.1f; // a point nearer than this is reached
	Action callback; // at the end of the path, and on Stop

	bool IsMoving() const { return m_isMoving; }
	void MoveToPoint(vec3 target) { Begin({target}, SimpleNavigateMoveModel::MoveBySpeed); }
	void MoveToPointList(vector<vec3> points) { Begin(std::move(points), SimpleNavigateMoveModel::MoveBySpeed); }
	void MoveToPointListByTime(vector<vec3> points, float time); // needs a point
	float GetTotalDistanc(const vector<vec3>& points) const; // with the way to the first one
	void ResetMoveByTimeSpeed(float time); // for the way to the last point
	vec3 GetTargetPoint() const;
	vec3 GetNextPoint(); // the one that it approaches
	vec3 GetCurIndexPostion(int index) const;
	vec3 GetDesiredVelocity(); // its direction

	void MoveToIndex(int index);
	void MoveToEnd() { MoveToIndex(int(m_pointList.size()) - 1); }
	void StartMove() { m_isMoving = true; }
	void Halt() { m_isMoving = false; } // without a word to anybody
	void Stop();

	void Frame(float dt) override;
	void Fields(FieldList&) override;

private:
	void Begin(vector<vec3> points, SimpleNavigateMoveModel model);
	void Turn(float dt);
	void Arrive();

	SimpleNavigateMoveModel simpleNavigateMoveModel = SimpleNavigateMoveModel::MoveBySpeed;
	vector<vec3> m_pointList;
	int m_curIndex = 0, m_endIndex = -1; // the point ahead, and the last one to visit
	bool m_isMoving = false;
	vec3 m_nextPoint{0};
	float m_moveByTime_Speed = 0;
};

}
