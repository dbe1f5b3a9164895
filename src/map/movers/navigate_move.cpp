/*
 * Walks an object to one or more goals with a Walker and then runs the action that came with the
 * order. MoveToTarget sets the first goal, Frame passes on the later ones as each is neared, and
 * DequeueArrivedAction fires at the last. A new order replaces the goals and the action of the one
 * before.
 */
#include "map/movers/navigate_move.h"
#include "engine/assets/pool_manager.h"
#include "game/globe_function.h"
#include "host/files/fields.h"
#include "rules/camp/build_status.h"
#include "rules/scene_data_manager.h"

namespace TessaryGame {

HOST_COMPONENT(NavigateMove)

void NavigateMove::Shown()
{
	if(!navigateAgent)
	{
		Walker* const beside = object.Get<Walker>();
		navigateAgent = beside ? *beside : object.Add<Walker>();
	}
	StopMove();
}

void NavigateMove::Hidden() { StopMove(); }

void NavigateMove::StopMove()
{
	isMoving = false;
	nextAction = {};
	if(navigateAgent) navigateAgent->Stop();
}

void NavigateMove::MoveToTarget(vec3 target, Action action)
{
	// Drops the rest of an older walk, which would otherwise follow after this goal.
	myTargetList.clear();
	nextAction = std::move(action);
	if(!navigateAgent) return;
	isMoving = true;
	navigateAgent->GoTo(target);
}

void NavigateMove::MoveToTarget(const vector<vec3>& targetList, Action action)
{
	if(targetList.empty()) return;
	MoveToTarget(targetList.front(), std::move(action));
	// Must come after the call above, which clears the list. The first point is already the
	// present goal.
	myTargetList.assign(targetList.begin() + 1, targetList.end());
}

void NavigateMove::Frame(float)
{
	constexpr float near = .1f;
	// isMoving is set only when there is a walker, so Left can be asked here.
	if(!isMoving || navigateAgent->Left() >= near) return;
	if(!myTargetList.empty())
	{
		navigateAgent->GoTo(myTargetList.front());
		myTargetList.erase(myTargetList.begin());
		return;
	}
	// StopMove would not do here: it forgets the action that is about to run.
	isMoving = false;
	navigateAgent->Stop();
	DequeueArrivedAction();
}

// The action may begin the next walk, with an action of its own.
void NavigateMove::DequeueArrivedAction()
{
	// nextAction is emptied before the call, so an action set during the call is kept.
	if(const Action arrived = std::exchange(nextAction, {})) arrived();
}

void NavigateMove::Despawn()
{
	StopMove();
	ScenePoolManager::Instance().DespawnOne(object);
}

void NavigateMove::SetSpeed(float sp)
{
	if(navigateAgent) navigateAgent->speed = sp;
}

void NavigateMove::SetSpeed(MoveSpeed_Enum moveType)
{
	constexpr struct
	{
		float factor;
		bool isHelped; // the guard tower makes it faster
	} speeds[]{{.8f, false}, {1, true}, {2.5f, true}, {.9f, false}, {1.5f, false}, {5, true}};
	const auto index = size_t(moveType);
	// An unknown kind leaves the speed as it was.
	if(index >= std::size(speeds)) return;
	const SceneDataManager* const scene = SceneDataManager::Instance();
	const float base = scene ? scene->moveSpeed : 1;
	const float help = speeds[index].isHelped ? GlobeFunction::GetBuildAddMoveSpeed() : 0;
	// With a base of 2 and a help of .5, MS_walk gives 2 * 1 * 1.5 = 3, while MS_ill gets no help
	// and gives 1.6.
	SetSpeed(base * speeds[index].factor * (1 + help));
}

}
