#pragma once
// Spare: it works and is tested, but nothing in the game uses it yet.
#include "map/movers/simple_navigate.h"
#include <deque>

namespace TessaryGame {

// Gives a SimpleNavigate something to do whenever it stands: the actions that were queued run one a frame, in order.
class SimpleMove : public Component
{
public:
	using Arrived = function<void(SimpleMove&)>;

	void MoveToTarget(vec3 target, Arrived action = {});
	void MoveToTarget(const vector<vec3>& targetList, Arrived action = {});
	void MoveToTargetByTime(vec3 targetPos, float time, Arrived action = {});
	void MoveToPointListByTime(const vector<vec3>& targetList, float time, Arrived action = {});
	void EnqueueArrivedAction(Arrived action);
	void StopMove(); // what was queued comes next
	void ClearAllAiActions() { arrivedActionList.clear(); }
	void Despawn(); // back to its pool

	void Shown() override;
	void Hidden() override { ClearAllAiActions(); }
	void Frame(float dt) override;
	void Fields(FieldList&) override;

private:
	Ref<SimpleNavigate> simpleNavigate;
	std::deque<Arrived> arrivedActionList;
};

}
