#pragma once
#include "host/objects/object.h"

namespace TessaryGame {

using namespace host;

enum class SimpleNavigateMoveModel
{
	MoveBySpeed,
	MoveByTime // as fast as the given time asks
};

// Takes its object along a list of points, straight from one to the next, once or round and round.
class SimpleNavigate : public Component
{
public:
	float MoveSpeed = 5, RotationSpeed = .5f;
	float StopDistanc = .1f; // a point is reached when a frame begins nearer to it than this
	bool EnableRotation = true, IsLoop = false;

	void MoveToPoint(vec3 targetPos) { SetPath({targetPos}); }
	void MoveToPointList(vector<vec3> pointList) { SetPath(std::move(pointList)); }
	void MoveToPointListByTime(vec3 targetPos, float time) { MoveToPointListByTime(vector{targetPos}, time); }
	void MoveToPointListByTime(vector<vec3> pointList, float time);
	void ResetMoveByTimeSpeed(float time); // to be at the last point then

	void StartMove() { m_isMoving = true; }
	void MoveToIndex(int index);
	void MoveToEnd() { MoveToIndex(int(m_pointList.size()) - 1); }
	void Stop(); // and says so
	void Halt() { m_isMoving = false; } // without a word to anybody
	bool IsMoving() const { return m_isMoving; }
	Action callback; // at the end of the path, and on Stop

	void SetMoveSpeed(float speed) { MoveSpeed = speed; }
	void SetLoop(bool loop) { IsLoop = loop; }
	void SetEnableRotate(bool enableRotation) { EnableRotation = enableRotation; }

	// Points of the path; without one, or outside it, the middle of the world and a line in the log.
	vec3 GetTargetPoint() const;
	vec3 GetCurIndexPostion(int index) const;
	float GetTotalDistanc(const vector<vec3>& pointList) const; // from here along all of them
	vec3 GetNextPoint(); // the one that it approaches
	vec3 GetDesiredVelocity(); // the way it goes, one unit long; none when it is there

	void Frame(float dt) override;
	void Fields(FieldList&) override;

protected:
	// The space in which its points lie.
	virtual vec3 Place() const { return object.WorldPosition(); }
	virtual void SetPlace(vec3 place) { object.SetWorldPosition(place); }
	virtual void Turn(vec3 way, float share); // by this share of what is left of the turn; way: 0 when it is there

	SimpleNavigateMoveModel simpleNavigateMoveModel = SimpleNavigateMoveModel::MoveBySpeed;
	int m_curIndex = 0; // the point ahead

private:
	void SetPath(vector<vec3> points);

	vector<vec3> m_pointList;
	int m_endIndex = -1; // the last one to visit, -1: no end was set
	bool m_isMoving = false;
	float m_moveByTime_Speed = 0;
};

}
