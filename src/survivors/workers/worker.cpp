// A survivor's commands: what each of them does depends on the time of day and on what he is at.
#include "survivors/workers/worker.h"
#include "host/basics/random.h"
#include "host/files/fields.h"
#include "host/objects/tween.h"
#include "map/world/point_manager.h"
#include "rules/camp/build_data_handle.h"
#include "rules/camp/chapter_base.h"
#include "rules/camp/day_period.h"
#include "rules/camp/strike.h"
#include "rules/camp/work_cycle.h"
#include "rules/camp/worker_needs.h"
#include "rules/camp/worker_save_base.h"
#include "rules/player_data_manager.h"
#include "rules/tutorial.h"
#include "survivors/workers/camp_places.h"
#include "survivors/workers/people_look.h"
#include "survivors/workers/worker_manager.h"

namespace TessaryGame {

// Turns commands into one running activity at a time. Those of the daily round ask whether he may
// obey, compare his record, the time of day and his state, and either leave him at what he does or
// call Begin, which halts the old routine and starts the new one. Frame runs beside that: it lets
// his needs pass according to the same state, heals him when he lies ill and reports a loss to the
// manager. The state must therefore be kept right, since the next command and the needs both go by
// it.
HOST_COMPONENT(Worker)

using enum WorkerState;
using enum MoveSpeed_Enum;

void Worker::Created()
{
	PeopleLook* const own = object.Get<PeopleLook>();
	look = own ? *own : object.Add<PeopleLook>();
}

// His record, or an empty one when the chapter no longer has him: then he has no work and no bed.
WorkerSaveBase& Worker::Data() const
{
	// Lets the activities use Data() without a check. Frame looks the record up itself, because it
	// has to stop when there is none.
	struct Nobody
	{
		WorkerSaveBase record;
	};
	WorkerSaveBase* const record = PlayerDataManager::GetWorkerDataByID(workerId);
	return record ? *record : Module<Nobody>().record;
}

bool Worker::Listens() const { return isWorker && !noChange && Data().IsWell(); }

bool Worker::IsAtTable() const
{
	const WorkerManager* const workers = WorkerManager::Instance();
	return workers && workers->canteen.Serves(workerId);
}

// --- What he is at ------------------------------------------------------------------

void Worker::Halt()
{
	// Halt leaves the state as it was, because Walk still has to see that he was lying in bed.
	// When an activity ends with a command, the routine stopped here is the one that gave it, so
	// such a call has to be its last step.
	doing.Stop();
	KillTweens(object);
	StopMove();
	targetBuildID = 0;
}

void Worker::Begin(Activity activity)
{
	Halt();
	// The activity runs at once up to its first wait and may call Begin itself. Say begun is 4:
	// this call gets 5, the inner one gets 6 and sets doing; back here 6 is not 5, so the outer
	// handle is stopped and doing keeps the inner one.
	const unsigned mine = ++begun;
	Handle started = Run([this, activity] { return (this->*activity)(); });
	if(begun == mine)
		doing = started;
	else
		started.Stop(); // it has led on to something else at once
}

void Worker::SetState(WorkerState now)
{
	Halt();
	state = now;
}

void Worker::InitWorker(int id, bool isInit)
{
	workerId = id;
	isWorker = true;
	look->Join(id);
	navigateAgent->yields = true;
	const int chapter = PlayerDataManager::GetCurChapterID();
	if(PlayerDataManager::IsDoNewbie(OpeningGuide) && chapter != 1) return object.Hide(); // the tutorial brings him in
	if(!isInit)
	{
		const WorkerManager* const workers = WorkerManager::Instance();
		if(chapter != 1 && workers && workers->createPeopleTran)
			object.SetWorldPosition(workers->createPeopleTran->WorldPosition());
		return StartSleep(true);
	}

	const WorkerSaveBase& data = Data();
	const bool isMeal = PeriodNow() == DayPeriod::Meal;
	// The first case that fits wins: illness and strike come before the time of day, and a meal
	// with eatTime left is finished before work is looked at. In a meal period one who has a
	// workplace is put there too, and WorkAtPlace lets him idle until it is time.
	if(data.isSick)
		data.clinicIndex >= 0 ? LieInClinic() : LieInBed();
	else if(data.isStrike)
		SetStrike();
	else if(isMeal && CampPlaces::Canteen() > 0 && !data.isHaveEat)
		state = Free; // the manager puts him into the queue
	else if(isMeal && data.eatTime > 0)
		Begin(&Worker::FinishMeal);
	else if(WorkCycle::IsTime(data) || (isMeal && data.buildID > 0 && !WorkCycle::IsEvening(data)))
		Begin(&Worker::WorkAtPlace);
	else
		Begin(PeriodNow() == DayPeriod::Sleep ? &Worker::SleepInBed : &Worker::FreeTime);
}

// --- Commands -----------------------------------------------------------------------

void Worker::StartSleep(bool checkWork)
{
	if(!Listens() || IsAtTable()) return;
	const bool isNight = PeriodNow() == DayPeriod::Sleep;
	// StartWork sends him back here when he has no building or it is evening. IsNightWork must be
	// false in these cases, or the two would call each other without end.
	if(isNight && checkWork && WorkCycle::IsNightWork(Data())) return StartWork();
	if(isNight && IsAtBed()) return Begin(&Worker::SleepInBed);
	if(!isNight && state == Sleep) return Begin(&Worker::FreeTime);
	// Who is already walking home is left alone, so a repeated command does not restart his way.
	if(state != Move || targetBuildID != Data().bedRoomId) Begin(&Worker::GoHome);
}

void Worker::StartWork()
{
	if(!Listens() || IsAtTable()) return;
	const WorkerSaveBase& data = Data();
	const bool isNight = PeriodNow() == DayPeriod::Sleep && !WorkCycle::IsNightWork(data);
	if(data.buildID < 1 || isNight || WorkCycle::IsEvening(data)) return StartSleep(true);
	const bool isThere = state == Work || state == UnWork || state == waitInBuild;
	if(!isThere && (state != Move || targetBuildID != data.buildID)) Begin(&Worker::GoToWork);
}

void Worker::StartEat()
{
	if(!Listens()) return;
	Data().SetHaveEat(false);
	// Without a canteen, StartWork is not enough for one in state Work: it would find him at his
	// place and let his cycle run on. Beginning WorkAtPlace anew breaks the cycle off and leads to
	// IdleAtPlace when it is no time to work.
	if(CampPlaces::Canteen() > 0)
		Begin(&Worker::GoToCanteen);
	else if(state == Work)
		Begin(&Worker::WorkAtPlace); // where he rests
	else if(Data().buildID > 0)
		StartWork();
	else
		StartSleep(true);
}

void Worker::SetWaitEat()
{
	const PointManager* const points = PointManager::Instance();
	const WorkerManager* const workers = WorkerManager::Instance();
	if(!points || !workers) return;
	// With 2 in the queue he stands at index 2. Stand sets WaitEat before QueueForFood begins,
	// which for that reason leaves out the way along the queue.
	const int place = int(workers->canteen.workerWaitList.size());
	Stand(WaitEat, 0, place, BuildPosType_Enum::BP_CanteenWait);
	Begin(&Worker::QueueForFood);
}

void Worker::GotoBuildWork()
{
	if(WorkCycle::IsTime(Data())) StartWork();
}

// Who eats finishes his meal first.
void Worker::SubBuildToFree()
{
	const bool isAtWork = state == Work || state == UnWork || state == waitInBuild;
	// CarryHarvest has the canteen as its target and counts as coming. The way to a meal sets no
	// target and does not, so he goes on to eat.
	const bool isComing = state == Move && targetBuildID > 0 && targetBuildID != Data().bedRoomId;
	if(isAtWork || isComing) StartSleep(false);
}

void Worker::ChangeNormal()
{
	if(Data().isSick) return SetSick(true);
	switch(PeriodNow())
	{
	case DayPeriod::Meal: return StartEat();
	case DayPeriod::Work: return StartWork();
	case DayPeriod::Sleep: return StartSleep(true);
	case DayPeriod::None: return;
	}
}

void Worker::SetSick(bool isTrue)
{
	if(!isWorker || noChange) return;
	if(!isTrue) return ChangeNormal();
	if(Data().clinicIndex >= 0) return GotoCure();
	if(IsAtBed()) return LieInBed();
	Begin(&Worker::GoToSickbed);
}

void Worker::GotoCure() { Begin(&Worker::GoToClinic); }

void Worker::SetStrike()
{
	const PointManager* const points = PointManager::Instance();
	const Object* const square = points ? points->cheer.Get() : nullptr;
	const vector<int> strikers = TessaryGame::Strike::Strikers();
	// His place in the list is his place on the square: the third striker, index 2, takes child 2.
	// Without such a child he protests where he is.
	const auto mine = std::ranges::find(strikers, workerId) - strikers.begin();
	Halt();
	state = Strike;
	if(const Object* const place = square ? square->Child(int(mine)) : nullptr)
	{
		object.SetWorldPosition(place->WorldPosition());
		object.SetAngles(PointManager::GetAngleByName(place->name));
	}
	SetAnimation(Random::Int(0, 2) ? "protest_1" : "protest_2");
}

void Worker::Death(int deathType)
{
	// From here on Listens refuses commands and Frame stops after the movement, which is still
	// needed by one who walks out of the camp.
	isWorker = false;
	Halt();
	const auto remove = [this] { Destroy(object); };
	const WorkerManager* const workers = WorkerManager::Instance();
	if(deathType != WorkerNeeds::Escape || !workers || !workers->createPeopleTran) return look->ShowDeath(remove);
	look->ShowSign(PeopleLook::Nothing);
	Walk(MS_walk, {workers->createPeopleTran->WorldPosition()}); // the way he came
	EnqueueArrivedAction(remove);
}

void Worker::DoEndAnim()
{
	Halt();
	isWorker = false;
	look->Cheer();
}

// --- Every frame --------------------------------------------------------------------

void Worker::Frame(float dt)
{
	timeDelta = dt;
	NavigateMove::Frame(dt);
	WorkerSaveBase* const data = isWorker ? PlayerDataManager::GetWorkerDataByID(workerId) : nullptr;
	WorkerManager* const workers = WorkerManager::Instance();
	if(!data || !workers) return; // he does not live here yet, or no longer
	WorkerNeeds::Pass(*data,
	    state == Sleep     ? WorkerNeeds::Asleep
	        : state == Eat ? WorkerNeeds::Eating
	                       : WorkerNeeds::Awake,
	    dt);
	if(state == illInBed || state == illInCure) workers->AddHealth(workerId, dt);
	// AddHealth may have ended in Death, and then data must not be used any more.
	if(!isWorker) return; // he has not got over it
	look->UpdateExpShow(*data);
	if(state == Eat || state == WaitEat) return;
	// Both are worked out before Death can take the record away. If hunger and exhaustion strike
	// in the same frame, the first death clears isWorker and the second is skipped.
	const WorkerNeeds::Loss losses[]{WorkerNeeds::Starve(*data, dt), WorkerNeeds::Exhaust(*data, dt)};
	for(const WorkerNeeds::Loss loss : losses)
		if(loss != WorkerNeeds::None && isWorker) workers->Death(workerId, loss);
}

// --- Without a bed ------------------------------------------------------------------

void Worker::InitSurvivor(int index)
{
	survivorPosIndex = index;
	SetAnimation("idle");
	const PointManager* const points = PointManager::Instance();
	const Object* const places = points ? points->guideWorkPar.Get() : nullptr;
	if(const Object* const place = places ? places->Child(index) : nullptr)
	{
		object.SetWorldPosition(place->WorldPosition());
		object.SetAngles(PointManager::GetAngleByName(place->name));
	}
	look->ShowNoBed();
}

void Worker::SaveSurvivorEnd(int modelID, bool isInCamp)
{
	constexpr int arrival = 3;
	WorkerManager* const workers = WorkerManager::Instance();
	const PointManager* const points = PointManager::Instance();
	if(!workers) return;
	// Taken before the change of parent, so that he can be put back on the same spot when no place
	// of arrival applies.
	const vec3 here = object.WorldPosition();
	object.SetParent(&workers->object);
	if(PlayerDataManager::GetCurChapter().toolPeople >= buildDataHandle::Instance().peopleMax())
		return workers->WaitForBed(modelID, *this);
	const Object* const places = points && !isInCamp ? points->guideWorkPar.Get() : nullptr;
	const Object* const place = places ? places->Child(arrival) : nullptr;
	object.SetWorldPosition(place ? place->WorldPosition() : here);
	workers->SurvivorToWork(modelID, *this);
}

void Worker::GotoPoint(vec3 endPos, Action action)
{
	constexpr float speed = 3;
	object.LookAt(endPos);
	SetAnimation("run");
	// A way of 6 units at speed 3 takes 2 seconds, in a straight line without navigation.
	To(object, property::WorldPosition, endPos, glm::distance(object.WorldPosition(), endPos) / speed)
	    .Eased(Ease::Linear)
	    .Done([this, action = std::move(action)] {
		    SetAnimation("idle");
		    if(action) action();
	    });
}

// --- Looks --------------------------------------------------------------------------

void Worker::SetAnimation(string_view clip) { look->SetAnimation(clip); }

void Worker::Rejoice()
{
	if(state == WorkerState::Work) look->CheerFor(1.8f);
}

void Worker::OpenTalk(int talkId) { look->OpenTalk(talkId); }

void Worker::ShowNewbieHealth(bool isShow) { look->ShowNewbieHealth(isShow); }

void Worker::OpenMoveInLive()
{
	// FreeTime can leave him standing without a routine during the tutorial; this sets him
	// strolling later and changes nothing if a routine still runs.
	if(state == Free && !doing.Running()) Begin(&Worker::Stroll);
}

}
