/*
 * Queues actions for an object that a SimpleNavigate moves. The move calls start a path at once
 * and put their action at the end of the queue; Frame takes one action out whenever the navigator
 * stands.
 */
#include "map/spare/simple_move.h"
#include "engine/assets/pool_manager.h"
#include "host/files/fields.h"

namespace TessaryGame {

HOST_COMPONENT(SimpleMove)

void SimpleMove::Shown()
{
	SimpleNavigate* const beside = object.Get<SimpleNavigate>();
	simpleNavigate = beside ? *beside : object.Add<SimpleNavigate>();
	ClearAllAiActions();
}

void SimpleMove::MoveToTarget(vec3 target, Arrived action) { MoveToTarget(vector{target}, std::move(action)); }

void SimpleMove::MoveToTarget(const vector<vec3>& targetList, Arrived action)
{
	if(!simpleNavigate || targetList.empty()) return;
	simpleNavigate->MoveToPointList(targetList);
	// Added, not replaced: actions left from an earlier walk run before this one.
	EnqueueArrivedAction(std::move(action));
}

void SimpleMove::MoveToTargetByTime(vec3 targetPos, float time, Arrived action)
{
	MoveToPointListByTime({targetPos}, time, std::move(action));
}

void SimpleMove::MoveToPointListByTime(const vector<vec3>& targetList, float time, Arrived action)
{
	if(!simpleNavigate || targetList.empty()) return;
	simpleNavigate->MoveToPointListByTime(targetList, time);
	EnqueueArrivedAction(std::move(action));
}

void SimpleMove::EnqueueArrivedAction(Arrived action)
{
	// Calling an empty function would throw in Frame, so none gets into the queue.
	if(action) arrivedActionList.push_back(std::move(action));
}

void SimpleMove::StopMove()
{
	if(simpleNavigate) simpleNavigate->Stop();
}

void SimpleMove::Despawn()
{
	ClearAllAiActions();
	ScenePoolManager::Instance().DespawnOne(object);
}

void SimpleMove::Frame(float)
{
	if(arrivedActionList.empty() || !simpleNavigate || simpleNavigate->IsMoving()) return;
	// Taken out before the call, since the action may clear the queue or add to it. If it starts a
	// walk, the others wait until that ends.
	const Arrived action = std::move(arrivedActionList.front());
	arrivedActionList.pop_front();
	action(*this);
}

}
