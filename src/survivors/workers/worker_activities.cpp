// A survivor's day: how he carries out what he has been told.
#include "config/app_const.h"
#include "engine/player_data_manager.h"
#include "host/random.h"
#include "host/tween.h"
#include "map/buildings/build_base.h"
#include "map/buildings/build_manager.h"
#include "map/record/build_type.h"
#include "map/record/chapter_base.h"
#include "map/world/point_manager.h"
#include "survivors/workers/day_period.h"
#include "survivors/workers/people_clips.h"
#include "survivors/workers/people_look.h"
#include "survivors/workers/work_cycle.h"
#include "survivors/workers/worker.h"
#include "survivors/workers/worker_manager.h"
#include "survivors/workers/worker_needs.h"

namespace TessaryGame {

using enum WorkerState;
using enum MoveSpeed_Enum;
using enum BuildPosType_Enum;

namespace {

// Leads a survivor through his day, from bed to work, meals and sickbed. A command starts one of
// these routines; it sends him off with Walk, waits for Arrival, puts him into his next state with
// Stand or Lie, and then waits on, passes to another routine or ends by giving him a command. What
// lasts only as long as the activity, such as a seat or a work animation, is held by a Finally
// inside the routine, so it ends with it even when a command breaks in. Commands read state and
// targetBuildID, so the routines have to keep both up to date on the way.
constexpr int Food = 1;

bool Never() { return false; }

vec3 PlaceOf(int buildID, int index, BuildPosType_Enum kind)
{
	const PointManager* const points = PointManager::Instance();
	return points ? points->GetBuildPos(buildID, index, kind) : vec3(0);
}

BuildBase* Building(int buildID)
{
	const BuildManager* const builds = BuildManager::Instance();
	return builds ? builds->GetBuild(buildID) : nullptr;
}

int CanteenID()
{
	const BuildManager* const builds = BuildManager::Instance();
	return builds ? builds->canteenID : 0;
}

int ClinicID()
{
	const BuildManager* const builds = BuildManager::Instance();
	return builds ? builds->cureID : 0;
}

}

// --- Steps --------------------------------------------------------------------------

void Worker::Walk(MoveSpeed_Enum speed, const vector<vec3>& way)
{
	constexpr int firstMeal = 8, secondMeal = 10; // steps of the tutorial
	// In the tutorial the speed asked for does not count: steps 8 and 10 use MS_guideEat, the
	// others MS_run.
	if(PlayerDataManager::IsHaveNewbie(false))
	{
		const int step = PlayerDataManager::GetCurChapter().curNewbieID;
		speed = step == firstMeal || step == secondMeal ? MS_guideEat : MS_run;
	}
	// Must come before state is overwritten: one who was lying in bed starts his way beside it,
	// not on it.
	if(state == Sleep || state == illInBed) object.SetWorldPosition(BesideBed());
	state = Move;
	SetAnimation(PeopleClips::Walking(speed));
	SetSpeed(speed);
	MoveToTarget(way);
}

Until Worker::Arrival() const
{
	return Until([this] { return !IsMoving(); });
}

vec3 Worker::BesideBed() const { return PlaceOf(Data().bedRoomId, Data().bedPos, BP_Free); }

void Worker::Stand(WorkerState now, int buildID, int index, BuildPosType_Enum kind)
{
	state = now;
	SetAnimation("idle");
	object.SetWorldPosition(PlaceOf(buildID, index, kind));
	if(const PointManager* const points = PointManager::Instance()) points->SetRotation(object, buildID, index, kind);
}

void Worker::Lie(WorkerState now, string_view clip, vec3 place)
{
	state = now;
	object.SetWorldPosition(place);
	object.SetAngles(vec3(0));
	SetAnimation(clip);
}

// --- At home ------------------------------------------------------------------------

Routine Worker::GoHome()
{
	targetBuildID = Data().bedRoomId;
	Walk(MS_walk, {PlaceOf(targetBuildID, 0, BP_DoorOut), BesideBed()});
	co_await Arrival();
	targetBuildID = 0;
	// Asked on arrival, not at the start: one who set off by day may get home at night and then
	// goes to bed.
	if(PeriodNow() != DayPeriod::Sleep)
		co_await FreeTime();
	else if(WorkCycle::IsNightWork(Data()))
		StartWork();
	else
		co_await SleepInBed();
}

Routine Worker::SleepInBed()
{
	Lie(Sleep, "sleep", PlaceOf(Data().bedRoomId, Data().bedPos, BP_Worker));
	const Finally needs = look->ShowSleep(PlaceOf(Data().bedRoomId, Data().bedPos, BP_SleepTag));
	// Keeps the routine waiting until a command stops it; if it returned, needs would end the
	// sleeping look at once.
	co_await Until(Never);
}

Routine Worker::FreeTime()
{
	Stand(Free, Data().bedRoomId, Data().bedPos, BP_Free);
	if(!PlayerDataManager::IsHaveNewbie(true)) co_await Stroll();
}

// Some steps along the ring around the house, then straight to any point of it.
Routine Worker::Stroll()
{
	// Spreads those who become free together: bed 0 sets off after 6 seconds, bed 3 after 9.
	co_await Seconds(float(Data().bedPos));
	while(true)
	{
		co_await Seconds(6);
		const PointManager* const points = PointManager::Instance();
		const PointManager::Places* const ring = points ? points->livePosListDic.Find(Data().bedRoomId) : nullptr;
		if(!ring || ring->empty()) co_return;
		const int count = int(ring->size());
		int at = Random::Int(0, count);
		// A turn of count - 1 is one step back without a negative remainder. With 8 places, at 1,
		// steps 3 and turn 7 he passes 1, 0 and 7, then goes to last.
		const int steps = Random::IntTo(2, 4), last = Random::Int(0, count), turn = Random::Int(0, 2) ? 1 : count - 1;
		vector<vec3> way;
		for(int i = 0; i < steps; ++i, at = (at + turn) % count) way.push_back((*ring)[at]);
		way.push_back((*ring)[last]);
		SetAnimation("walk");
		SetSpeed(MS_walk);
		// Called directly, because Walk would make the state Move; while he strolls he stays Free.
		MoveToTarget(way);
		co_await Arrival();
		SetAnimation("idle");
	}
}

// --- At work ------------------------------------------------------------------------

Routine Worker::GoToWork()
{
	const int buildID = Data().buildID, place = Data().buildPos;
	const PointManager* const points = PointManager::Instance();
	targetBuildID = buildID;
	const vec3 door = PlaceOf(buildID, 0, BP_DoorOut);
	if(points && points->IsHaveFree(buildID))
	{
		Walk(MS_run, {door, PlaceOf(buildID, place, BP_Free)});
		co_await Arrival();
		// The state stays Move and targetBuildID stays set, so a StartWork during this second
		// takes him for coming and does not begin the way anew.
		Stand(Move, buildID, place, BP_Free); // fetches his tools
		co_await Seconds(1);
		Walk(MS_run, {PlaceOf(buildID, place, BP_Worker)});
	}
	else
		Walk(MS_run, {door, PlaceOf(buildID, place, BP_Worker)});
	co_await Arrival();
	targetBuildID = 0;
	co_await WorkAtPlace();
}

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
		BuildBase* const build = Building(buildID);
		if(const int item = WorkCycle::MissingItem(Data()))
		{
			work = {};
			Stand(UnWork, buildID, place, BP_Worker);
			if(build) build->UpdateWorkNotEnough(place, item);
			co_await Until(canGoOn);
			continue;
		}
		if(build) build->RemoveItemNotEnough();
		// From one cycle to the next he is still in state Work and the show runs on; after a walk,
		// idling or a lack it has to be started again.
		if(state != Work) work = ShowWork();
		co_await WorkOneCycle();
		if(PlayerDataManager::GetBuildType(buildID) != B_Farmland || CanteenID() <= 0) continue;
		work = {};
		// Its last step is StartWork, which begins the way back to the field as a new activity.
		co_await CarryHarvest();
		co_return;
	}
}

Finally Worker::ShowWork()
{
	const int buildID = Data().buildID, place = Data().buildPos, type = PlayerDataManager::GetBuildType(buildID);
	Stand(Work, buildID, place, BP_Worker);
	if(type != B_Farmland) SetAnimation(PeopleClips::Working(type));
	if(type == B_greenhouse) look->ShowEffect(PeopleLook::Watering, true);
	const Ref<BuildBase> build = Building(buildID);
	if(build) build->PlayWorkAnim(place, true);
	// By the time this runs he may have another workplace and the building may be gone, so place
	// is copied and both references are checked. Sowing is switched off here although TendPlot
	// switches it on.
	return Finally([build, place, look = look] {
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
	double nextTurn = Time::Now();
	WorkCycle::Begin(Data());
	do {
		if(isFarm) TendPlot(stage, nextTurn);
		// Advance is given the length of one frame, which Frame leaves in timeDelta, so it has to
		// be asked once a frame.
		co_await NextFrame();
	} while(!WorkCycle::Advance(Data(), timeDelta));

	const vector<RewardInfo> gains = WorkCycle::Finish(Data());
	const Ref<BuildBase> build = Building(buildID);
	if(!build) co_return;
	build->UpdateWorkTag(place);
	float wait = 0;
	for(const auto& [item, amount] : gains)
	{
		// Can run after this routine has ended, so it holds copies and checks the building again.
		// Three gains appear after 0, .3 and .6 seconds of real time.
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

// The plants grow with the work on them, and he turns from one to the next.
void Worker::TendPlot(int& stage, double& nextTurn)
{
	constexpr double period = 1.2;
	const BuildSaveBase* const record = PlayerDataManager::GetBuildDataByID(Data().buildID);
	const int place = Data().buildPos;
	const PeopleClips::FarmStage& now = PeopleClips::Farming(record ? record->GetWorkPro(place) : 0);
	// Each cycle starts with stage 0, so the first picture of the plot is asked for with false as
	// the last argument; a later change, as from 1 to 2, passes true and swaps sowing for
	// watering.
	if(now.number != stage)
	{
		SetAnimation(now.clip);
		look->ShowEffect(PeopleLook::Sowing, now.number == 1);
		look->ShowEffect(PeopleLook::Watering, now.number == 2);
		if(BuildBase* const build = Building(Data().buildID)) build->PlayFarmLandAnim(place, now.number, stage > 0);
		stage = now.number;
	}
	if(Time::Now() < nextTurn) return;
	// Counts on from the planned time, not from now, which keeps the rhythm: starting at 10
	// seconds he turns at 10, 11.2 and 12.4. Each turn takes .2 seconds and is normally over
	// before the next adds its 45 degrees.
	nextTurn += period;
	To(object, property::Angles, object.Angles() + vec3(0, 45, 0), .2f);
}

Routine Worker::CarryHarvest()
{
	// Because this is not his workplace, StartWork at the end sees Move with another target than
	// his building and sends him back to the field.
	targetBuildID = CanteenID();
	Walk(MS_carry, {PlaceOf(targetBuildID, 0, BP_Worker)});
	co_await Arrival();
	SetAnimation("idle");
	co_await Seconds(.1f);
	StartWork();
}

// A few steps here and there.
Routine Worker::IdleAtPlace()
{
	const int buildID = Data().buildID, place = Data().buildPos;
	const bool isCook = buildID == CanteenID();
	Stand(waitInBuild, buildID, place, BP_Worker);
	if(BuildBase* const build = Building(buildID))
	{
		build->UpdateWorkTag(place);
		build->RemoveItemNotEnough();
	}
	const vec3 home = object.WorldPosition();
	double next = Time::Now() + place;
	const auto isCalled = [this] { return WorkCycle::IsTime(Data()) && WorkCycle::IsWanted(Data()); };
	const auto isOver = [&] { return isCalled() || (!IsMoving() && Time::Now() >= next); };
	while(!isCalled())
	{
		// Wakes for work or for the next step, and the line below tells them apart. A walk that
		// takes longer than 3 seconds is finished first.
		co_await Until(isOver);
		if(isCalled()) break;
		next = Time::Now() + 3;
		const vec3 step =
		    isCook ? vec3(-.1f, 0, Random::Float(-1.5f, 0)) : vec3(Random::Float(0, 1), 0, Random::Float(-1, 1));
		SetAnimation("walk");
		SetSpeed(MS_walk);
		// Measured from home each time, so the steps do not add up and carry him away.
		MoveToTarget(home + step, [this] { SetAnimation("idle"); });
	}
	StopMove();
}

// --- Meals --------------------------------------------------------------------------

MoveSpeed_Enum Worker::Pace() const
{
	return WorkerNeeds::IsHungry(Data()) || WorkerNeeds::IsTired(Data()) ? MS_run : MS_walk;
}

Routine Worker::GoToCanteen()
{
	Walk(Pace(), {PlaceOf(0, 0, BP_CanteewOut), PlaceOf(0, 0, BP_CanteewIn)});
	co_await Arrival();
	co_await QueueForFood();
}

Routine Worker::QueueForFood()
{
	WorkerManager& workers = *WorkerManager::Instance();
	Canteen& canteen = workers.canteen;
	Finally place = canteen.Queue(workerId);
	// He leaves the loop only at place 0, standing, when the manager is not held and the canteen
	// calls. Coming in at 2, spot goes from -1 to 2 and he walks there and stands; when PlaceOf
	// says 1, he walks up and stands again.
	for(int spot = -1; spot != 0 || state != WaitEat || workers.IsHeld() || !canteen.CallsNext();)
	{
		if(const int now = canteen.PlaceOf(workerId); now != spot)
		{
			const PointManager* const points = PointManager::Instance();
			vector<vec3> way;
			if(spot < 0 && state == Move && points) way = points->GetCanteenWait(now);
			way.push_back(PlaceOf(0, now, BP_CanteenWait));
			Walk(Pace(), way);
			spot = now;
		}
		else if(!IsMoving() && state != WaitEat)
			Stand(WaitEat, 0, spot, BP_CanteenWait);
		co_await NextFrame();
	}

	if(PlayerDataManager::GetItemNum(Food) > 0)
	{
		// The counter is taken before the assignment lets go of the queue, so there is no moment
		// at which he holds neither.
		place = canteen.TakeCounter();
		const PointManager* const points = PointManager::Instance();
		Walk(Pace(), {points && points->eatGet ? points->eatGet->WorldPosition() : object.WorldPosition()});
		co_await Arrival();
		SetAnimation("idle");
		object.SetAngles({0, -90, 0});
		co_await Seconds(1);
	}
	// Food is counted again, because others may have taken the last of it while he walked to the
	// counter. Without a desk or food he gives up his place before StartWork, which does nothing
	// while the canteen serves him.
	const int desk = canteen.GetFullDesk();
	if(desk < 0 || PlayerDataManager::GetItemNum(Food) <= 0)
	{
		place = {};
		StartWork();
		co_return;
	}
	place = canteen.TakeDesk(desk, workerId);
	// Paid and noted as eaten as soon as he has a desk. If the game is left during the meal,
	// InitWorker finds isHaveEat set and FinishMeal lets him eat on without taking food again.
	PlayerDataManager::AddItemNum(Food, -1);
	++PlayerDataManager::GetCurChapter().eatFoodNum;
	Data().SetHaveEat(true);
	Walk(MS_zy, {PlaceOf(0, desk, BP_CanteenFoor)});
	co_await Arrival();
	co_await EatAt(desk);
	place = {};
	co_await LeaveCanteen();
}

Routine Worker::FinishMeal()
{
	Canteen& canteen = WorkerManager::Instance()->canteen;
	if(const int desk = canteen.GetFullDesk(); desk >= 0)
	{
		// Given back at the end of this block, before LeaveCanteen comes to StartWork.
		const Finally place = canteen.TakeDesk(desk, workerId);
		co_await EatAt(desk);
	}
	co_await LeaveCanteen();
}

Routine Worker::EatAt(int desk)
{
	const Ref<BuildBase> canteen = Building(CanteenID());
	Stand(Eat, 0, desk, BP_CanteenEat);
	SetAnimation("eat");
	if(canteen) canteen->SetCanPanShow(desk, true);
	const Finally tray([canteen, desk] {
		if(canteen) canteen->SetCanPanShow(desk, false);
	});
	const Finally needs = look->ShowMeal();
	// Nothing in this routine lowers eatTime; Frame passes his needs as Eating while state is Eat,
	// so Stand must come before this wait.
	const auto isEmpty = [this] { return Data().eatTime <= 0; };
	co_await Until(isEmpty);
	object.SetWorldPosition(PlaceOf(0, desk, BP_CanteenFoor));
}

Routine Worker::LeaveCanteen()
{
	if(WorkerManager& workers = *WorkerManager::Instance(); workers.eatTalkId == workerId)
	{
		constexpr int afterMeal = 5;
		OpenTalk(afterMeal);
		workers.eatTalkId = 0;
	}
	Walk(MS_run, {PlaceOf(0, 0, BP_CanteewIn), PlaceOf(0, 0, BP_CanteewOut)});
	co_await Arrival();
	StartWork();
}

// --- Ill ----------------------------------------------------------------------------

void Worker::LieInBed()
{
	// No routine runs while he lies here: the state alone makes Frame call AddHealth. On the way,
	// in state Move, it does not.
	Halt();
	Lie(illInBed, "cure", PlaceOf(Data().bedRoomId, Data().bedPos, BP_Worker) + vec3(.1f, 0, -.1f));
}

void Worker::LieInClinic()
{
	Halt();
	Lie(illInCure, "cure", PlaceOf(ClinicID(), Data().clinicIndex, BP_Worker));
}

Routine Worker::GoToSickbed()
{
	targetBuildID = Data().bedRoomId;
	Walk(MS_ill, {PlaceOf(targetBuildID, 0, BP_DoorOut), BesideBed()});
	co_await Arrival();
	LieInBed();
}

Routine Worker::GoToClinic()
{
	targetBuildID = ClinicID();
	Walk(MS_ill, {PlaceOf(targetBuildID, 0, BP_DoorOut), PlaceOf(targetBuildID, Data().clinicIndex, BP_Worker)});
	co_await Arrival();
	LieInClinic();
}

}
