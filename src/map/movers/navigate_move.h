#pragma once
#include "host/ground/navigation.h"

namespace TessaryGame {

using namespace host;

enum class MoveSpeed_Enum
{
	MS_ill,
	MS_walk,
	MS_run,
	MS_carry,
	MS_zy, // in a hurry
	MS_guideEat
};

// Somebody who walks on the map: to a place or along several, and then does what was asked. Only one thing is asked at
// a time, the newest.
class NavigateMove : public Component
{
public:
	void MoveToTarget(vec3 target, Action action = {});
	void MoveToTarget(const vector<vec3>& targetList, Action action = {}); // at least one
	void StopMove(); // and forgets what was asked
	bool IsMoving() const { return isMoving; }
	void SetSpeed(float sp);
	void SetSpeed(MoveSpeed_Enum moveType);

	void EnqueueArrivedAction(Action action) { nextAction = std::move(action); }
	void DequeueArrivedAction();
	void ClearAllAiActions() { nextAction = {}; }
	void Despawn(); // back to its pool

	void Shown() override;
	void Hidden() override;
	void Frame(float dt) override; // a class with its own calls this one too
	void Fields(FieldList&) override;

protected:
	Ref<Walker> navigateAgent;

private:
	Action nextAction;
	vector<vec3> myTargetList; // still to come after the present goal
	bool isMoving = false;
};

}
