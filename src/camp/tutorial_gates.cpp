/*
 * Decides whether a tutorial guide may start now. IsCanShowNewbie first rejects finished guides,
 * then checks the time and lamp wagon level that the guide's first step asks for, then the guide's
 * entry in the gates table, and last the open panels. The small predicates above the table read
 * saved data and live managers, and most of them answer false while a manager is absent. Some
 * gates ask whether an earlier guide is done, which fixes the order of those guides.
 */
#include "camp/tutorial_gates.h"
#include "camp/chapter_end.h"
#include "config/haze_const.h"
#include "config/json_manager.h"
#include "config/map_tables.h"
#include "engine/panels/ui_mgr.h"
#include "game/panels/home.h"
#include "map/buildings/build_manager.h"
#include "map/world/map_manager.h"
#include "rules/camp/build_status.h"
#include "rules/camp/build_type.h"
#include "rules/camp/chapter_base.h"
#include "rules/camp/fuel.h"
#include "rules/player_data_manager.h"
#include "rules/time_manager.h"
#include "survivors/wasteland/waste_manager.h"
#include "survivors/workers/worker_manager.h"

namespace TessaryGame {

namespace {

using enum GuideID_Enum;

ChapterBase& Chapter() { return PlayerDataManager::GetCurChapter(); }

bool IsDone(GuideID_Enum guide) { return Chapter().newbieDic.Has(int(guide)); }

int CarLevel()
{
	// Without the manager the level counts as 0, which holds back any step that asks for more.
	const BuildManager* const builds = BuildManager::Instance();
	return builds ? builds->GetBuildLvByType(B_Radarcar) : 0;
}

bool CarIsIdle()
{
	const BuildSaveBase* const car = PlayerDataManager::GetBuildDataByID(Lampwagon);
	// A lamp wagon that is not built yet does not count as idle, nor does one being upgraded.
	return car && !car->isUpIng;
}

bool WalksOutside(BuildType_Enum heroOf)
{
	const WasteManager* const waste = WasteManager::Instance();
	return waste && waste->GetHero(heroOf);
}

bool OilPressHasGrown()
{
	const BuildSaveBase* const press = PlayerDataManager::GetBuildDataByID(PlayerDataManager::GetBuildIDByType(B_Oil));
	// The list has an entry for each workplace, staffed or not, so this asks for at least three
	// places, not three workers.
	return press && press->workPeopleList.size() > 2;
}

bool SomebodyIs(WorkerState state)
{
	const WorkerManager* const workers = WorkerManager::Instance();
	// Entries without a live worker are skipped.
	return workers && std::ranges::any_of(workers->m_workerDic, [=](const auto& worker) {
		return worker.second && worker.second->GetState() == state;
	});
}

bool SomebodyIsTreated()
{
	// The building is checked first, so without one the workers are not searched.
	return PlayerDataManager::GetBuildIDByType(B_medical) != 0 && SomebodyIs(WorkerState::illInCure);
}

bool ThirdMistIsReached()
{
	const MistUnlock_Data* const mist = MistUnlock_Manage::GetDataByID(3);
	// Mist 2 must be open and the first obstacle of mist 3 cleared. If mist 3 lists no obstacle,
	// the gate stays shut.
	return Wasteland::IsMistOpen(2) && mist && !mist->ObstacleId.empty() &&
	    Chapter().WasteIsCleared(mist->ObstacleId.front());
}

bool SomebodyHasDied()
{
	const WorkerManager* const workers = WorkerManager::Instance();
	return workers && workers->havePeopleDeath;
}

bool SomebodyWaitsForABed() { return !Chapter().survivorList.empty(); }

bool AirIsPoison()
{
	const MapManager* const map = MapManager::Instance();
	return map && map->hazeValue >= AppConst::ZeroHealthHaze;
}

// Once there is somebody at the table to look at.
bool IsMealTime()
{
	constexpr int Meal = 3;
	const TimeManager* const time = TimeManager::Instance();
	// Without a worker manager the time alone decides, as there is nobody to wait for.
	return time && time->behaviorType == Meal && (!WorkerManager::Instance() || SomebodyIs(WorkerState::Eat));
}

// Lessons that can wait let the player light the lamp first.
bool LampComesFirst() { return IsLampOut() && HasFuelForLamp(); }

// Needs both a place that can take somebody and a person who is free.
bool WorkshopIsEmpty() { return GlobeFunction::GetCanAddPeople() && GlobeFunction::FreeRed(); }

// What the camp must look like for a guide to start. Guides that are not listed may start at any time.
struct Gate
{
	GuideID_Enum guide;
	bool (*isOpen)();
};
// Keep one entry per guide, as the search stops at the first match. The lambdas capture nothing,
// which is what lets them be stored as plain function pointers.
constexpr Gate gates[]{
    {GE_OpenBigRad, CarIsIdle},
    {GE_WokerState, IsMealTime},
    {GE_CloseBigRad, [] { return IsDone(GE_OpenBigRad) && CarIsIdle(); }},
    {GE_Mist1, [] { return IsDone(GE_AddBed); }},
    {GE_HeroUp, [] { return WalksOutside(B_Oil) && OilPressHasGrown() && !LampComesFirst(); }},
    {GE_Fight, [] { return IsDone(GE_HeroUp) && !LampComesFirst(); }},
    {GE_DoctorCure, [] { return WalksOutside(B_medical) && SomebodyIsTreated(); }},
    {GE_Chapter2Mist4, ThirdMistIsReached},
    {GE_Repair, [] { return IsDone(GE_Mist1); }},
    {GE_Cloud2, [] { return IsDone(GE_Repair); }},
    {GE_SuvivorDeath, SomebodyHasDied},
    {GE_SaveSurvivor, SomebodyWaitsForABed},
    {GE_PoisonHigh, AirIsPoison},
    {GE_WorkManageAddPeople, [] { return WorkshopIsEmpty() && !LampComesFirst(); }},
    {GE_PoisonCloud, GlobeFunction::GetPoisonCloudGuide},
};

bool IsOpen(GuideID_Enum guide)
{
	const auto gate = std::ranges::find(gates, guide, &Gate::guide);
	// Reaching the end of the table means the guide has no gate and counts as open.
	return gate == std::end(gates) || gate->isOpen();
}

bool IsDue(const BeginnerGuidance_Data& step)
{
	const TimeManager* const time = TimeManager::Instance();
	// An empty time text allows any hour. Otherwise the time manager must exist and confirm the
	// time.
	const bool isItsTime = step.timeStr.empty() || (time && time->IsInTime(step.timeStr));
	return isItsTime && CarLevel() >= step.CarLevel;
}

}

bool GlobeFunction::IsCanShowNewbie(GuideID_Enum guideID, bool checkUI)
{
	if(isStopChapter() || IsDone(guideID)) return false;
	const auto& guides = JsonManager::Get().chapterGuideDic;
	const auto steps = guides.find(int(guideID));
	// The first step speaks for the whole guide; later steps are not examined here.
	if(steps == guides.end() || !IsDue(*steps->second.front()) || !IsOpen(guideID)) return false;
	const UIPanelManager* const panels = UIPanelManager::Instance();
	if(checkUI && panels && panels->IsHaveUI()) return false;
	// An open guide panel blocks a new guide even when checkUI is false, so two guides do not
	// overlap.
	return !UIMgr::GetShowUI<GuidePanel>();
}

bool GlobeFunction::IsPast(int guide)
{
	const auto& guides = JsonManager::Get().chapterGuideDic;
	const auto steps = guides.find(guide);
	// An unknown guide is not past.
	return steps != guides.end() && Wasteland::IsCleared(steps->second.front()->WasteId);
}

bool GlobeFunction::GetPoisonCloudGuide()
{
	const ChapterBase& chapter = Chapter();
	// Both ends are excluded: 59 passes, while 0 and 60 do not, and a cloud already present rules
	// the guide out.
	return !chapter.poisonCloud && chapter.poisonOpenTime > 0 && chapter.poisonOpenTime < 60;
}

}
