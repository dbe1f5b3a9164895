// A survivor's steps, and his life at home: sleep, free time, illness.
#include "host/basics/random.h"
#include "host/objects/tween.h"
#include "map/world/point_manager.h"
#include "rules/camp/chapter_base.h"
#include "rules/camp/day_period.h"
#include "rules/camp/work_cycle.h"
#include "rules/camp/worker_save_base.h"
#include "rules/player_data_manager.h"
#include "survivors/workers/camp_places.h"
#include "survivors/workers/people_clips.h"
#include "survivors/workers/people_look.h"
#include "survivors/workers/worker_manager.h"

namespace TessaryGame {

using enum WorkerState;
using enum MoveSpeed_Enum;
using enum BuildPosType_Enum;

// Gives SleepInBed a wait without an end of its own: the routine stays there until it is stopped
// from outside.
static bool Never() { return false; }

// Every walk that changes the state goes through here. The way must hold at least one point, since
// its last one becomes the goal that DrawPlace reads for other people.
void Worker::Walk(MoveSpeed_Enum speed, vector<vec3> way)
{
	constexpr int firstMeal = 8, secondMeal = 10; // steps of the tutorial
	// During the tutorial the caller's speed is ignored, even that of the ill: steps 8 and 10 give
	// MS_guideEat, the others MS_run.
	if(PlayerDataManager::IsHaveNewbie(false))
	{
		const int step = PlayerDataManager::GetCurChapter().curNewbieID;
		speed = step == firstMeal || step == secondMeal ? MS_guideEat : MS_run;
	}
	// Has to be read before the state becomes Move. Who lies in bed gets the point beside it as
	// his first one.
	const bool getsUp = state == Sleep || state == illInBed;
	if(getsUp) way.insert(way.begin(), BesideBed());
	// Otherwise the tween from StepTo would go on writing the position while the walk does the
	// same.
	KillTweens(object); // a step that he has not finished
	state = Move;
	SetAnimation(PeopleClips::Walking(speed));
	SetSpeed(speed);
	goal = way.back();
	MoveToTarget(way);
	if(getsUp) navigateAgent->GoStraight(way.front());
}

// Asks only whether he still moves, not whether he is at his goal, so it also ends when a walk is
// broken off.
Until Worker::Arrival() const
{
	return Until([this] { return !IsMoving(); });
}

vec3 Worker::BesideBed() const { return CampPlaces::Of(Data().bedRoomId, Data().bedPos, BP_Free); }

// A stroll leaves the state at Free, so for that state the distance decides.
bool Worker::IsAtBed() const
{
	constexpr float step = .5f;
	return state == Sleep || (state == Free && glm::distance(object.WorldPosition(), BesideBed()) < step);
}

// Draws a place at least half a unit away from everybody else. People on the move count at their
// goal, not where they are now. After nine draws, the first and eight repeats, the last one is
// taken even if somebody is there.
vec3 Worker::DrawPlace(const function<vec3()>& draw) const
{
	constexpr int tries = 8;
	constexpr float room = .5f;
	const WorkerManager& workers = *WorkerManager::Instance();
	const auto isTaken = [&](vec3 place) {
		return std::ranges::any_of(workers.m_workerDic, [&](const auto& one) {
			const Worker* const other = one.second.Get();
			if(!other || other == this) return false;
			return glm::distance(other->IsMoving() ? other->goal : other->object.WorldPosition(), place) < room;
		});
	};
	vec3 place = draw();
	for(int i = 0; i < tries && isTaken(place); ++i) place = draw();
	return place;
}

// SetRotation can only turn the object itself, so he is turned, measured and turned back within
// the call. Without a PointManager the result is his present facing.
vec3 Worker::Facing(int buildID, int index, BuildPosType_Enum kind) const
{
	const vec3 before = object.Angles();
	if(const PointManager* const points = PointManager::Instance()) points->SetRotation(object, buildID, index, kind);
	const vec3 facing = object.Angles();
	object.SetAngles(before);
	return facing;
}

// Sets the idle clip, so a caller who wants another one has to set it afterwards, as EatAt and
// ShowWork do.
void Worker::Stand(WorkerState now, int buildID, int index, BuildPosType_Enum kind)
{
	state = now;
	SetAnimation("idle");
	StepTo(CampPlaces::Of(buildID, index, kind), Facing(buildID, index, kind));
}

void Worker::Lie(WorkerState now, string_view clip, vec3 place)
{
	state = now;
	StepTo(place, vec3(0));
	SetAnimation(clip);
}

// The last step, such as from beside a seat onto it: quick, but not in a single frame.
void Worker::StepTo(vec3 place, vec3 facing)
{
	constexpr float usual = 1.2f, longest = 2; // who was pushed aside has a longer one
	const float length = glm::distance(object.WorldPosition(), place);
	// Up to 1.2 units take StepTime, longer steps take more in proportion: 1.8 units need 1.5
	// times as long. From 2 units on he is set down at once.
	if(length < longest)
	{
		const float time = StepTime * std::max(1.f, length / usual);
		To(object, property::WorldPosition, place, time);
		To(object, property::Angles, facing, time);
		return;
	}
	object.SetWorldPosition(place);
	object.SetAngles(facing);
}

// --- Sleep and free time ------------------------------------------------------------

Routine Worker::GoHome()
{
	targetBuildID = Data().bedRoomId;
	Walk(MS_walk, {CampPlaces::Of(targetBuildID, 0, BP_DoorOut), BesideBed()});
	co_await Arrival();
	targetBuildID = 0;
	// The period is read on arrival, because it may have changed on the way.
	if(PeriodNow() != DayPeriod::Sleep)
		co_await FreeTime();
	else if(WorkCycle::IsNightWork(Data()))
		StartWork();
	else
		co_await SleepInBed();
}

Routine Worker::SleepInBed()
{
	Lie(Sleep, "sleep", CampPlaces::Of(Data().bedRoomId, Data().bedPos, BP_Worker));
	// Held by the routine's frame, so what ShowSleep began ends when the sleep is stopped.
	const Finally needs = look->ShowSleep(CampPlaces::Of(Data().bedRoomId, Data().bedPos, BP_SleepTag));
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
	// Spreads out those who share a house: bed 0 sets out after 6 seconds, bed 3 after 9.
	co_await Seconds(float(Data().bedPos));
	while(true)
	{
		co_await Seconds(6);
		const PointManager* const points = PointManager::Instance();
		const PointManager::Places* const ring = points ? points->livePosListDic.Find(Data().bedRoomId) : nullptr;
		// An empty ring would also break the draw and the remainder by count below.
		if(!ring || ring->empty()) co_return;
		const int count = int(ring->size());
		int at = Random::Int(0, count);
		// A turn of count - 1 is one step back without negative numbers: with 6 points, 0 leads to
		// (0 + 5) % 6 = 5.
		const int steps = Random::IntTo(2, 4), turn = Random::Int(0, 2) ? 1 : count - 1;
		vector<vec3> way;
		for(int i = 0; i < steps; ++i, at = (at + turn) % count) way.push_back((*ring)[at]);
		// Walk is not used here, as it would change the state from Free to Move. So the goal is
		// set by hand for the others' DrawPlace.
		way.push_back(goal = DrawPlace([&] { return (*ring)[Random::Int(0, count)]; }));
		SetAnimation("walk");
		SetSpeed(MS_walk);
		MoveToTarget(way);
		co_await Arrival();
		SetAnimation("idle");
	}
}

// --- Illness ------------------------------------------------------------------------

void Worker::LieInBed()
{
	Halt();
	Lie(illInBed, "cure", CampPlaces::Of(Data().bedRoomId, Data().bedPos, BP_Worker) + vec3(.1f, 0, -.1f));
}

void Worker::LieInClinic()
{
	Halt();
	Lie(illInCure, "cure", CampPlaces::Of(CampPlaces::Clinic(), Data().clinicIndex, BP_Worker));
}

Routine Worker::GoToSickbed()
{
	targetBuildID = Data().bedRoomId;
	Walk(MS_ill, {CampPlaces::Of(targetBuildID, 0, BP_DoorOut), BesideBed()});
	co_await Arrival();
	LieInBed();
}

// The record's clinicIndex must be set before this starts: it names the place to walk to, and
// LieInClinic reads it again on arrival.
Routine Worker::GoToClinic()
{
	targetBuildID = CampPlaces::Clinic();
	Walk(MS_ill,
	    {CampPlaces::Of(targetBuildID, 0, BP_DoorOut), CampPlaces::Of(targetBuildID, Data().clinicIndex, BP_Worker)});
	co_await Arrival();
	LieInClinic();
}

}
