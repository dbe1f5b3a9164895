// A survivor at work, from the way there to the harvest.
#include "host/basics/random.h"
#include "host/objects/tween.h"
#include "map/buildings/build_base.h"
#include "map/buildings/show_get.h"
#include "map/world/point_manager.h"
#include "rules/camp/build_save_base.h"
#include "rules/camp/build_type.h"
#include "rules/camp/work_cycle.h"
#include "rules/camp/worker_save_base.h"
#include "rules/player_data_manager.h"
#include "survivors/workers/camp_places.h"
#include "survivors/workers/people_clips.h"
#include "survivors/workers/people_look.h"
#include "survivors/workers/worker.h"

namespace TessaryGame {

using enum WorkerState;
using enum MoveSpeed_Enum;
using enum BuildPosType_Enum;

Routine Worker::GoToWork()
{
	const int buildID = Data().buildID, place = Data().buildPos;
	const PointManager* const points = PointManager::Instance();
	targetBuildID = buildID;
	const vec3 door = CampPlaces::Of(buildID, 0, BP_DoorOut);
	// Where the building has free points he stops at his own one first; elsewhere he goes straight
	// from the door to his place.
	if(points && points->IsHaveFree(buildID))
	{
		Walk(MS_run, {door, CampPlaces::Of(buildID, place, BP_Free)});
		co_await Arrival();
		// The state stays Move although he pauses, since he has not begun to work.
		Stand(Move, buildID, place, BP_Free); // fetches his tools
		co_await Seconds(1);
		Walk(MS_run, {CampPlaces::Of(buildID, place, BP_Worker)});
	}
	else
		Walk(MS_run, {door, CampPlaces::Of(buildID, place, BP_Worker)});
	co_await Arrival();
	targetBuildID = 0;
	co_await WorkAtPlace();
}

// Repeats cycles at one place until the routine is stopped or a harvest has to be carried. Each
// pass first asks whether his work is wanted and then whether an item is missing.
Routine Worker::WorkAtPlace()
{
	const int buildID = Data().buildID, place = Data().buildPos;
	const auto canGoOn = [this] { return WorkCycle::IsTime(Data()) && WorkCycle::MissingItem(Data()) == 0; };
	Finally work; // what moves while he works
	if(!WorkCycle::IsTime(Data())) co_await IdleAtPlace();
	while(true)
	{
		if(!WorkCycle::IsWanted(Data()))
		{
			work = {};
			co_await IdleAtPlace();
		}
		if(WorkCycle::MissingItem(Data()) != 0)
		{
			work = {};
			Stand(UnWork, buildID, place, BP_Worker);
			co_await Until(canGoOn);
			// Back to the top, because his work may no longer be wanted by the time the item is
			// there.
			continue;
		}
		// The state stays Work from one cycle to the next, so the show runs on without a break.
		// Idling or a missing item changes the state, and then it is built anew.
		if(state != Work) work = ShowWork();
		co_await WorkOneCycle();
		// Only farmland in a camp with a canteen goes on to the harvest walk; the others start the
		// next cycle.
		if(PlayerDataManager::GetBuildType(buildID) != B_Farmland || CampPlaces::Canteen() <= 0) continue;
		work = {};
		co_await CarryHarvest();
		co_return;
	}
}

Finally Worker::ShowWork()
{
	const int buildID = Data().buildID, place = Data().buildPos, type = PlayerDataManager::GetBuildType(buildID);
	Stand(Work, buildID, place, BP_Worker);
	// On farmland TendPlot picks the clip by how far the plants have grown.
	if(type != B_Farmland) SetAnimation(PeopleClips::Working(type));
	if(type == B_greenhouse) look->ShowEffect(PeopleLook::Watering, true);
	// Ends whatever may be running: switching off an effect that never began is part of the plan,
	// so this need not know the type. Building and figure can be gone before it runs, hence the
	// tests.
	return Finally([build = Ref(CampPlaces::Building(buildID)), place, look = look] {
		if(build) build->PlayWorkAnim(place, false);
		if(!look) return;
		look->ShowEffect(PeopleLook::Watering, false);
		look->ShowEffect(PeopleLook::Sowing, false);
	});
}

Routine Worker::WorkOneCycle()
{
	const int buildID = Data().buildID, place = Data().buildPos;
	const bool isFarm = PlayerDataManager::GetBuildType(buildID) == B_Farmland;
	int stage = 0;
	// StepTo takes at most 2 / 1.2, about 1.67 times StepTime, so after twice that time no turn
	// can collide with the step onto his place.
	double nextTurn = Time::Now() + 2 * StepTime; // when he stands in his place
	const Ref<BuildBase> build = CampPlaces::Building(buildID);
	WorkCycle::Begin(Data());
	if(build) build->PlayWorkAnim(place, true);
	// The test comes last, so even the shortest cycle lasts one frame.
	do {
		if(isFarm) TendPlot(stage, nextTurn);
		co_await NextFrame();
	} while(!WorkCycle::Advance(Data(), timeDelta));

	// Finished before the building is tested: the cycle is closed on the record even if there is
	// nothing on the map to show it.
	const vector<RewardInfo> gains = WorkCycle::Finish(Data());
	if(!build) co_return;
	build->UpdateWorkTag(place);
	float wait = 0;
	for(const auto& [item, amount] : gains)
	{
		// Holds copies, because a delayed call runs after the loop and its gains are gone. Three
		// gains appear after 0, 0.3 and 0.6 seconds.
		const auto show = [build, place, item = item, amount = amount] {
			if(build) build->ShowReward(place, item, amount);
		};
		if(wait > 0)
			After(wait, show, Clock::Real);
		else
			show();
		wait += .3f;
	}
}

// The plants grow with the work on them, and he turns to and fro between them.
void Worker::TendPlot(int& stage, double& nextTurn)
{
	constexpr double period = 1.2;
	constexpr float turn = 45;
	const BuildSaveBase* const record = PlayerDataManager::GetBuildDataByID(Data().buildID);
	const int place = Data().buildPos;
	const PeopleClips::FarmStage& now = PeopleClips::Farming(record ? record->GetWorkPro(place) : 0);
	// Clip, effects and plants change only when a new stage is reached. The last argument is false
	// for the first stage of a cycle, as there was none before it.
	if(now.number != stage)
	{
		SetAnimation(now.clip);
		look->ShowEffect(PeopleLook::Sowing, now.number == 1);
		look->ShowEffect(PeopleLook::Watering, now.number == 2);
		if(BuildBase* const build = CampPlaces::Building(Data().buildID))
			build->PlayFarmLandAnim(place, now.number, stage > 0);
		stage = now.number;
	}
	if(Time::Now() < nextTurn) return;
	// Added to the planned time, not to the present one, so a late frame does not shift the
	// rhythm.
	nextTurn += period;
	const vec3 plot = Facing(Data().buildID, place, BP_Worker);
	// The remainder keeps the difference between -180 and 180. Facing 350 with the plot at 10
	// gives -20, not 340, so he turns to 10 + 22.5 = 32.5.
	const bool isRight = std::remainder(object.Angles().y - plot.y, 360.f) > 0;
	To(object, property::Angles, plot + vec3(0, isRight ? -turn / 2 : turn / 2, 0), .2f);
}

Routine Worker::CarryHarvest()
{
	targetBuildID = CampPlaces::Canteen();
	Walk(MS_carry, {CampPlaces::Of(targetBuildID, 0, BP_Worker)});
	co_await Arrival();
	SetAnimation("idle");
	co_await Seconds(.1f);
	// Sends him on according to his record; WorkAtPlace ends right after this.
	StartWork();
}

// A few steps here and there.
Routine Worker::IdleAtPlace()
{
	const int buildID = Data().buildID, place = Data().buildPos;
	const bool isCook = buildID == CampPlaces::Canteen();
	Stand(waitInBuild, buildID, place, BP_Worker);
	if(BuildBase* const build = CampPlaces::Building(buildID)) build->UpdateWorkTag(place);
	const vec3 home = CampPlaces::Of(buildID, place, BP_Worker);
	// Neighbours start at different times: place 2 sets out two seconds after place 0.
	double next = Time::Now() + StepTime + place;
	const auto isCalled = [this] { return WorkCycle::IsTime(Data()) && WorkCycle::IsWanted(Data()); };
	// Ends the wait at once when he is called, even in the middle of a step; otherwise he must
	// stand still and his pause must be over.
	const auto isOver = [&] { return isCalled() || (!IsMoving() && Time::Now() >= next); };
	while(!isCalled())
	{
		co_await Until(isOver);
		if(isCalled()) break;
		next = Time::Now() + 3;
		const auto draw = [&] {
			// A cook keeps to a narrow strip 1.5 units long, others to a square of one unit beside
			// their place.
			return home +
			    (isCook ? vec3(-.1f, 0, Random::Float(-1.5f, 0)) : vec3(Random::Float(0, 1), 0, Random::Float(-1, 1)));
		};
		goal = DrawPlace(draw);
		SetAnimation("walk");
		SetSpeed(MS_walk);
		MoveToTarget(goal, [this] { SetAnimation("idle"); });
		// Two points of either area are at most 1.5 units apart, so 2 or more left to walk means a
		// detour.
		if(navigateAgent->Left() < 2) continue;
		StopMove(); // the way leads around a wall
		SetAnimation("idle");
	}
	StopMove();
	// Close enough to begin from here, as the Stand that follows covers the rest. From farther
	// away he runs back first.
	if(glm::distance(object.WorldPosition(), home) < .3f) co_return;
	SetAnimation("run");
	SetSpeed(MS_run);
	MoveToTarget(goal = home);
	co_await Arrival();
}

}
