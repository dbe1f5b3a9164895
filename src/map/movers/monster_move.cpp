/*
 * Moves a monster and sets the state of its clips. OnInit takes a way from PointManager and starts
 * GotoMove, which paces between the first two points until GotoRadacar or DropAction ends it
 * through Leave, which also destroys the object.
 */
#include "map/movers/monster_move.h"
#include "engine/assets/asset_manager.h"
#include "host/files/fields.h"
#include "host/objects/tween.h"
#include "map/world/point_manager.h"

namespace TessaryGame {

HOST_COMPONENT(MonsterMove, who)

namespace {

enum State // of murk.clips.xml
{
	Idle = 1,
	Running,
	Attacking = 4,
	Walking = 6
};

}

void MonsterMove::Created()
{
	for(Clips* const clips : object.FindAll<Clips>())
	{
		clips->Set("who", float(who));
		monsterAnimatorArr.emplace_back(clips);
	}
}

void MonsterMove::SetState(int state, bool isFirstOnly)
{
	for(const Ref<Clips>& clips : monsterAnimatorArr)
	{
		if(clips) clips->Set("state", float(state));
		// Pacing and running away animate the first figure only; DoIdle, DoRun and PlayAttack
		// reach the others too.
		if(isFirstOnly) break;
	}
}

void MonsterMove::DoIdle() { SetState(Idle); }

void MonsterMove::DoRun() { SetState(Running); }

void MonsterMove::PlayAttack() { SetState(Attacking); }

void MonsterMove::OnInit(int id)
{
	curID = id;
	const PointManager* const points = PointManager::Instance();
	const PointManager::Places* const way = points ? points->guideMonsterDic.Find(id) : nullptr;
	// Pacing needs two points. With fewer, posList stays empty and GotoRadacar does nothing
	// either.
	if(!way || way->size() < 2) return;
	posList = *way;
	object.SetWorldPosition(posList[size_t(curIndex)]);
	Run([this] { return GotoMove(); });
}

// A way longer than one leg's time is cut short by the next leg.
Routine MonsterMove::GotoMove()
{
	constexpr float secondsEachUnit = 2, leg = 4;
	while(true)
	{
		// Swaps 0 and 1. OnInit has put it on point 0, so the first leg goes to point 1.
		curIndex = 1 - curIndex;
		const vec3 target = posList[size_t(curIndex)];
		object.LookAt(target);
		SetState(Walking, true);
		const float seconds = glm::distance(object.WorldPosition(), target) * secondsEachUnit;
		// A distance of 1.5 takes 3 seconds, which leaves 1 second of standing idle before the
		// next leg begins at 4.
		To(object, property::WorldPosition, target, seconds).Eased(Ease::Linear).Done([this] { SetState(Idle, true); });
		co_await Seconds(leg);
	}
}

void MonsterMove::GotoRadacar()
{
	if(posList.size() < 3) return;
	object.LookAt(posList[2]);
	SetState(Running, true);
	Leave(posList[2], glm::distance(object.WorldPosition(), posList[2]));
}

void MonsterMove::DropAction() { Leave(object.WorldPosition() - vec3(0, 4, 0), 3); }

void MonsterMove::Leave(vec3 to, float seconds)
{
	// The pacing has to end first: its next leg would turn the monster round and send it back to
	// its way.
	StopRoutines();
	KillTweens(object);
	To(object, property::WorldPosition, to, seconds).Eased(Ease::Linear).Done([this] { Destroy(object); });
}

Object* LoadStoker(int number)
{
	constexpr int kinds[]{2001, 2005, 2004};
	// The kinds repeat after three: number 4 gives 4 % 3 = 1, so "wasteMonster2005".
	return AssetManager::Instance().LoadGameobj(
	    "wasteMonster" + std::to_string(kinds[size_t(number) % std::size(kinds)]));
}

}
