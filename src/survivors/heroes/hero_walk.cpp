/*
 * Moves a hero through the camp: he patrols the places of his building, clears ruins, treats
 * patients and plays his parts in the tutorial. OnInit comes first, since it sets the building on
 * which his places depend. One activity runs at a time: Begin stops the routine, the tweens and
 * the walking before it starts the next, and GotoPoint, HeroAnfu and the tutorial's walks call
 * StopAll themselves. Treating leads back to Patrol, clearing does so outside the free guide, and
 * Frame fetches a doctor from there when a patient lies in bed.
 */
#include "survivors/heroes/hero_walk.h"
#include "config/app_const.h"
#include "config/json_manager.h"
#include "config/map_tables.h"
#include "game/globe_function.h"
#include "host/files/fields.h"
#include "host/objects/clips.h"
#include "host/objects/tween.h"
#include "map/buildings/build_base.h"
#include "map/world/capter_camera_set.h"
#include "map/world/point_manager.h"
#include "rules/camp/build_type.h"
#include "rules/camp/chapter_base.h"
#include "rules/player_data_manager.h"
#include "rules/tutorial.h"
#include "survivors/heroes/hero_work_tag.h"
#include "survivors/wasteland/waste_manager.h"
#include "survivors/workers/camp_places.h"
#include "survivors/workers/worker_manager.h"

namespace TessaryGame {

HOST_COMPONENT(HeroWalk, who, weaponPar, walkWeapon, clearWeapon, getObj)
HOST_COMPONENT(HeroWorkTag, workTrans, proImg)

using enum BuildPosType_Enum;
using enum MoveSpeed_Enum;

namespace {

// SetState hands these numbers to the animation, so they have to agree with that file. 5 and 8
// have no name here.
enum State // of fighter.clips.xml
{
	Idle = 1,
	Running,
	Striking, // his great blow
	Attacking,
	Walking = 6,
	Clearing,
	Working = 9
};

constexpr int BesideCar = 3; // a place at the Lampwagon

int TypeOf(int buildID) { return PlayerDataManager::GetBuildType(buildID); }

// By a hero who stands there and speaks.
bool IsTaken(vec3 place)
{
	// In units of the world: a hero .5 away takes the place, one .7 away doesn't.
	constexpr float width = .6f;
	const WasteManager* const waste = WasteManager::Instance();
	return waste && std::ranges::any_of(waste->heroList, [=](const auto& one) {
		return one.second && one.second->object.IsLive() &&
		    glm::distance(one.second->object.WorldPosition(), place) < width;
	});
}

}

void HeroWalk::Created()
{
	heroAnimator = object.Find<Clips>();
	if(heroAnimator) heroAnimator->Set("who", float(who));
	ShowWalkWeapon();
	if(getObj) getObj->Hide();
}

void HeroWalk::Destroyed()
{
	// The tag is an object of its own, taken in OnInit, so it is given up separately.
	if(heroWorkTag) Discard(heroWorkTag->object);
}

void HeroWalk::SetState(int state)
{
	if(heroAnimator) heroAnimator->Set("state", float(state));
}

void HeroWalk::TakeInHand(const Ref<Object>& tool)
{
	if(!weaponPar) return;
	// One tool shows and the others hide; an empty reference leaves his hands empty.
	for(Object* const one : weaponPar->Children()) one->Show(one == tool.Get());
}

void HeroWalk::DoIdle() { SetState(Idle); }

void HeroWalk::PlayAttack() { SetState(Attacking); }

void HeroWalk::PlayBigAttack() { SetState(Striking); }

void HeroWalk::ShowWalkWeapon() { TakeInHand(walkWeapon); }

// --- What he does -------------------------------------------------------------------

void HeroWalk::Begin(function<Routine()> activity)
{
	// Has to come first; afterwards it would stop the new activity.
	StopAll();
	doing = Run(std::move(activity));
}

// ClearRuin and TreatPatients reach this from inside their own routine when they pass on to the
// next activity, so they do that as their last act.
void HeroWalk::StopAll()
{
	doing.Stop();
	KillTweens(object);
	StopMove();
	// A routine that is stopped in the middle of a treatment doesn't reach its own lines that
	// reset this, so it is done here.
	isTreating = false;
	if(heroWorkTag) heroWorkTag->ShowDoctor(false);
}

bool HeroWalk::IsBuilt() const { return buildID > 0 && PlayerDataManager::GetCurChapter().IsHaveBuild(buildID); }

void HeroWalk::OnInit(int id)
{
	heroID = id;
	const auto& buildings = JsonManager::Get().heroBuildDic;
	const auto home = buildings.find(id);
	// 0 stands for a hero without a building; IsBuilt is then false.
	buildID = home == buildings.end() ? 0 : home->second;
	SetSpeed(MS_walk);
	StandAt(buildID, index);
	heroWorkTag = MapTag::Take<HeroWorkTag>("HeroWorkTag");
	if(heroWorkTag)
	{
		heroWorkTag->Attach(FollowParent_Enum::F_PeopleProPar, object, vec3(0));
		heroWorkTag->ShowDoctor(false);
	}
	StartLife();
}

// The tutorial brings some heroes in by itself.
void HeroWalk::StartLife()
{
	constexpr struct
	{
		int chapter, buildType;
	} latecomers[]{{2, B_collection}, {3, B_Oil}};

	const int chapter = PlayerDataManager::GetCurChapterID(), type = TypeOf(buildID);
	const bool isTower = type == B_guardtower;
	// The hero of the guard tower is there even before his building.
	if(!IsBuilt() && !isTower) return object.Hide();
	StartGoMove();
	if(PlayerDataManager::IsDoNewbie(OpeningGuide))
	{
		// Chapter and building must both fit: the hero of B_collection is late in chapter 2, but
		// in chapter 3 he starts like the others. Latecomers are put beside the Lampwagon and
		// hidden until they are called.
		const bool isLate = std::ranges::any_of(
		    latecomers, [&](const auto& one) { return one.chapter == chapter && one.buildType == type; });
		if(isLate) StandAt(Lampwagon, BesideCar);
		if(isLate || buildID == Lampwagon) return object.Hide();
	}
	// Ends the patrol that was begun above and puts him in the square.
	if(isTower && PlayerDataManager::GetCurChapter().isStrike) HeroAnfu(true);
}

void HeroWalk::ShowHeroBuildComplete()
{
	object.Show();
	StandAt(buildID, index);
	StartGoMove();
}

// Only sets him down. A routine that is under way goes on, so callers that want another activity
// start it themselves.
void HeroWalk::StandAt(int building, int spot)
{
	if(const PointManager* const points = PointManager::Instance())
		points->SetRotation(object, building, spot, BP_hero);
	object.SetWorldPosition(CampPlaces::Of(building, spot, BP_hero));
	SetState(Idle);
}

void HeroWalk::WaitBesideCar()
{
	StandAt(Lampwagon, BesideCar);
	if(PlayerDataManager::IsDoNewbie(OpeningGuide)) object.Hide(); // she comes with the Lampwagon
}

void HeroWalk::ComeIn()
{
	object.Show();
	StandAt(Lampwagon, BesideCar);
	const WasteManager* const waste = WasteManager::Instance();
	// HeroComebackCamp ends whatever the driver does and resets heroArea, so he is called only
	// while that is negative already.
	HeroWalk* const driver = waste && waste->heroArea < 0 ? waste->GetHero(TypeOf(Lampwagon)) : nullptr;
	if(driver && driver->index == BesideCar) // he makes room
	{
		// Changed first, because HeroComebackCamp puts him at the place of this index.
		driver->index = 0;
		driver->HeroComebackCamp();
	}
	// Waits two seconds, then for the panels to close, then one more second, so that his walk
	// isn't hidden behind them.
	Begin([this]() -> Routine {
		const auto isSeen = [] { return !GlobeFunction::IsHaveUI(); };
		co_await Seconds(2);
		co_await Until(isSeen);
		co_await Seconds(1);
		HeroGotoBuild();
	});
}

void HeroWalk::StartGoMove()
{
	Begin([this] { return Patrol(); });
}

// A leg that takes longer than its time is cut short by the next one. Whoever has only one place goes there and stays.
Routine HeroWalk::Patrol()
{
	constexpr float leg = 9, near = .1f;
	const PointManager* const points = PointManager::Instance();
	const PointManager::Markers* const spots = points ? points->heroPosListDic.Find(buildID) : nullptr;
	const auto isHome = [&] {
		return spots->size() == 1 && glm::distance(object.WorldPosition(), spots->front()->WorldPosition()) < near;
	};
	if(!spots || spots->empty() || isHome()) co_return SetState(Idle);
	do {
		index = (index + 1) % int(spots->size());
		// With three places and index 2 the next is 0, or 1 if somebody stands at 0. The second
		// choice isn't tested again. With a single place both give 0.
		if(IsTaken(CampPlaces::Of(buildID, index, BP_hero))) index = (index + 1) % int(spots->size());
		SetState(Walking);
		MoveToTarget(CampPlaces::Of(buildID, index, BP_hero), [this] {
			if(const PointManager* const points = PointManager::Instance())
				points->SetRotation(object, buildID, index, BP_hero);
			SetState(Idle);
		});
		// Counted from the start of the walk, not from the arrival: a walk of 4 seconds leaves him
		// 5 to stand.
		co_await Seconds(leg);
	} while(spots->size() > 1);
}

void HeroWalk::HeroComebackCamp()
{
	WasteManager* const waste = WasteManager::Instance();
	// Makes the next ruin count as lying in a new area, so that ClearRuin starts him at the
	// beginning of its path.
	if(waste) waste->heroArea = -1;
	ShowWalkWeapon();
	StandAt(buildID, index);
	StartGoMove();
}

void HeroWalk::GotoPoint(vec3 endPos, Action myAction)
{
	constexpr float speed = 3;
	StopAll();
	SetState(Running);
	object.LookAt(endPos);
	// A straight line, without the path finding of MoveToTarget. The time follows from the
	// distance, so 6 units take 2 seconds.
	To(object, property::WorldPosition, endPos, glm::distance(object.WorldPosition(), endPos) / speed)
	    .Eased(Ease::Linear)
	    .Done([this, myAction = std::move(myAction)] {
		    SetState(Idle);
		    if(myAction) myAction();
	    });
}

void HeroWalk::HeroAnfu(bool isTrue)
{
	const PointManager* const points = PointManager::Instance();
	const Object* const square = points ? points->object.Child("heroAnfu") : nullptr;
	if(TypeOf(buildID) != B_guardtower) return;
	// Without the square in the scene he goes on patrol even when he is called there.
	if(!isTrue || !square) return StartGoMove();
	StopAll();
	object.SetWorldPosition(square->WorldPosition());
	object.SetAngles(square->Angles());
	SetState(Working);
}

// --- Ruins --------------------------------------------------------------------------

void HeroWalk::GotoClear(int wasteID)
{
	Begin([this, wasteID] { return ClearRuin(wasteID); });
}

Routine HeroWalk::ClearRuin(int wasteID)
{
	constexpr float secondsEachUnit = .5f, digging = 2;
	constexpr int freeGuide = 1007; // shows him on his way
	// Where he stands to dig: for a ruin at (10, 0, 5), Lookto 4 gives (9, 0, 5) and the facing
	// "r". Any value not listed puts him on the ruin's own place with "u".
	static const struct
	{
		int lookto;
		vec3 offset;
		const char* facing;
	} sides[]{{2, {0, 0, -1}, "u"}, {4, {-1, 0, 0}, "r"}, {6, {1, 0, 0}, "l"}, {8, {0, 0, 1}, "b"}};

	WasteManager* const waste = WasteManager::Instance();
	const WasteChapter_Data* const piece = WasteChapter_Manage::GetDataByID(wasteID);
	const vec3* const place = waste ? waste->posDic.Find(wasteID) : nullptr;
	if(!piece || !place) co_return;
	// Kept in the routine, so that a new order in the middle of the work gives it back as well.
	Finally cleaning = waste->BeginCleaning(wasteID);
	ShowWalkWeapon();
	const CapterCameraSet* const camera = CapterCameraSet::Instance();
	const bool isSeen = camera && camera->ObjIsInCamera(object); // else nobody waits for his long way
	// The exchange stands on the left so that the new area is noted in either case. Only a hero
	// who is in view and already in that area walks on from where he is; otherwise he starts at
	// the ruin's walkPosDic place.
	if(std::exchange(waste->heroArea, piece->Area) != piece->Area || !isSeen)
		object.SetWorldPosition(waste->walkPosDic[wasteID]);

	const auto side = std::ranges::find(sides, piece->Lookto, [](const auto& one) { return one.lookto; });
	const vec3 spot = *place + (side == std::end(sides) ? vec3(0) : side->offset);
	// The tween and the wait below share this time, so that digging begins when he arrives: 4
	// units take 2 seconds.
	const float way = glm::distance(object.WorldPosition(), spot) * secondsEachUnit;
	SetState(Walking);
	object.LookAt(spot);
	To(object, property::WorldPosition, spot, way).Eased(Ease::Linear);
	co_await Seconds(way);

	object.SetAngles(PointManager::GetAngleByName(side == std::end(sides) ? "u" : side->facing));
	waste->PlaySmoke(wasteID);
	SetState(Clearing);
	TakeInHand(clearWeapon);
	co_await Seconds(digging);
	waste->ClearWaste(wasteID);
	// Given back as soon as the ruin is gone, not only after the wait that follows.
	cleaning = {};
	SetState(Idle);
	// Time for another order: a GotoClear that comes now ends this routine, and he doesn't run
	// home in between.
	co_await Seconds(float(AppConst::LeaveWait));
	if(!PlayerDataManager::IsDoNewbie(freeGuide))
		GotoPoint(CampPlaces::Of(buildID, index, BP_hero), [this] { HeroComebackCamp(); });
}

// --- The doctor ---------------------------------------------------------------------

int HeroWalk::GetWorkIndex() const
{
	const BuildSaveBase* const clinic = PlayerDataManager::GetBuildDataByID(buildID);
	const WorkerManager* const workers = WorkerManager::Instance();
	if(!clinic || !workers) return -1;
	const int beds = int(clinic->workPeopleList.size());
	// Begins with the bed after the current one and tests that one last: with three beds and
	// workIndex 1 the order is 2, 0, 1, and with -1 it is 0, 1, 2. Without beds the result is -1.
	for(int step = 1; step <= beds; ++step)
	{
		const int bed = (workIndex + step) % beds;
		const Worker* const patient = workers->GetWorker(clinic->workPeopleList[size_t(bed)]);
		if(patient && patient->GetState() == WorkerState::illInCure) return bed;
	}
	return -1;
}

void HeroWalk::LeaveBed(int bed)
{
	// Other beds don't matter, since the next search passes over them anyway.
	if(workIndex == bed) CheckNext();
}

void HeroWalk::CheckNext()
{
	Begin([this] { return TreatPatients(); });
}

// From bed to bed, and around again, as long as somebody lies there.
Routine HeroWalk::TreatPatients()
{
	// The -1 that ends the loop stays in workIndex, and that is what lets Frame call him again for
	// a new patient.
	while((workIndex = GetWorkIndex()) >= 0)
	{
		SetState(Walking);
		MoveToTarget(CampPlaces::Of(buildID, workIndex, BP_Free));
		const auto isThere = [this] { return !IsMoving(); };
		co_await Until(isThere);
		if(const PointManager* const points = PointManager::Instance())
			points->SetRotation(object, buildID, workIndex, BP_Free);
		SetState(Working);
		isTreating = true;
		if(heroWorkTag) heroWorkTag->ShowDoctor(true);
		for(const double begin = Time::Now(); Time::Now() - begin < AppConst::TreatmentTime;)
		{
			if(heroWorkTag) heroWorkTag->ShowDoctorProgress(float((Time::Now() - begin) / AppConst::TreatmentTime));
			co_await NextFrame();
		}
		isTreating = false;
		if(heroWorkTag) heroWorkTag->ShowDoctor(false);
	}
	StartGoMove();
}

void HeroWalk::Frame(float dt)
{
	// Stands before the return, so that a hero whose building isn't up yet can still walk in the
	// tutorial.
	NavigateMove::Frame(dt);
	if(!IsBuilt()) return;
	// The test of workIndex keeps a treatment under way from being started anew; the beds are
	// searched only for a doctor who is free.
	if(workIndex < 0 && TypeOf(buildID) == B_medical && GetWorkIndex() >= 0) CheckNext();
	const BuildBase* const building = CampPlaces::Building(buildID);
	if(heroWorkTag && building) heroWorkTag->object.Show(!building->GetRoofShow());
}

// --- Scenes of the tutorial ---------------------------------------------------------

void HeroWalk::HeroGotoBuild()
{
	StopAll();
	SetState(Walking);
	// Whether the building stands is asked on arrival, as it may have been finished while he
	// walked.
	MoveToTarget(CampPlaces::Of(buildID, 0, BP_DoorOut), [this] { IsBuilt() ? StartGoMove() : object.Hide(); });
}

void HeroWalk::Leave(Action arrived)
{
	const PointManager* const points = PointManager::Instance();
	StopAll();
	SetState(Running);
	// Without the point he stays where he is, and `arrived` isn't called.
	if(points && points->guideLeave) MoveToTarget(points->guideLeave->WorldPosition(), std::move(arrived));
}

void HeroWalk::GuideLeave()
{
	// Once he has run off, he is set down at the ruin wasteKey. If that has no place, he stands
	// idle where he arrived.
	Leave([this] {
		SetState(Idle);
		const WasteManager* const waste = WasteManager::Instance();
		const vec3* const place = waste ? waste->posDic.Find(wasteKey) : nullptr;
		if(!place) return;
		object.SetWorldPosition(*place);
		object.SetAngles(*waste->rotationDic.Find(wasteKey));
	});
}

void HeroWalk::GuideLeaveChapter4()
{
	SetSpeed(MS_run);
	Leave([this] {
		// Restored before he hides, or he would run on his next patrol.
		SetSpeed(MS_walk);
		object.Hide();
	});
}

Routine HeroWalk::GetNotice(Action myAction)
{
	constexpr vec3 toCamera{45, -45, 0};
	// Ends his activity, but this routine isn't kept in `doing`, so a later StopAll doesn't end
	// it.
	StopAll();
	SetState(Idle);
	object.SetAngles({0, 180, 0});
	if(getObj)
	{
		getObj->Show();
		// World angles, so that his own turn doesn't turn the sign away from the camera.
		getObj->SetWorldAngles(toCamera);
	}
	co_await Seconds(1);
	if(getObj) getObj->Hide();
	if(myAction) myAction();
}

void HeroWalk::BombedBridge(const Object& oilTrans)
{
	constexpr int stand = 2;
	const PointManager* const points = PointManager::Instance();
	const Object* const places = points ? points->object.Child("guideHero") : nullptr;
	object.Show();
	if(const Object* const place = places ? places->Child(stand) : nullptr)
		object.SetWorldPosition(place->WorldPosition());
	// After the move, because the direction depends on where he stands.
	object.LookAt(oilTrans.WorldPosition());
}

}
