/*
 * Leads the player from a task, a price or an unlit lamp to the place where something can be done
 * about it. GoToTask picks a way by task type, and the ways choose between sending people,
 * upgrading and looking at the map. GoToBuilding, GoToPiece and GoToRepair then follow whatever
 * blocks the target, calling one another until they reach a step the player can take. This ends
 * only if the needs in the tables do not lead back to themselves.
 */
#include "camp/task_way.h"
#include "camp/build_panels.h"
#include "camp/people/statistics_panel.h"
#include "camp/people/worker_manager_panel.h"
#include "camp/people_status.h"
#include "config/building_tables.h"
#include "config/map_tables.h"
#include "engine/panels/ui_mgr.h"
#include "engine/texts/language_manager.h"
#include "game/hero_icons.h"
#include "game/names.h"
#include "game/panels/home.h"
#include "game/ui/common_popups.h"
#include "map/world/camera_pos.h"
#include "map/world/capter_camera_set.h"
#include "map/world/map_manager.h"
#include "rules/camp/build_rules.h"
#include "rules/camp/build_status.h"
#include "rules/camp/build_type.h"
#include "rules/camp/chapter_base.h"
#include "rules/camp/fuel.h"
#include "rules/camp/wasteland.h"
#include "rules/features.h"
#include "rules/logistic/storehouse.h"
#include "rules/player_data_manager.h"
#include "rules/tutorial.h"
#include "survivors/wasteland/waste_manager.h"

namespace TessaryGame {

namespace {

constexpr float aboveList = 840; // where a notice leaves all of a high panel to be read

// The page of a building's panel that has the button; none for what is no track.
OpenPanelType_Enum PageOf(BuildTrack track) { return OpenPanelType_Enum(int(track) + 1); }

// Marks the guide as completed before opening its panel.
void BrightenLamp()
{
	constexpr int brighterLamp = int(GuideID_Enum::GE_Mist1);
	PlayerDataManager::GetCurChapter().CompleteNewbie(brighterLamp);
	UIMgr::ShowPanel<GuidePanel>(GuidePanelData(brighterLamp));
}

void LookAtConstruction(int buildID)
{
	const CameraPos* const places = CameraPos::Instance();
	CapterCameraSet* const camera = CapterCameraSet::Instance();
	if(places && camera) camera->CameraMoveToPos(places->GetBuildLookPos(buildID), 0);
}

// What cannot be built or raised yet leads to what has to come first.
void GoToBuilding(int buildID, OpenPanelType_Enum page)
{
	// The order matters: a building held by a guide goes to that guide, one under construction is
	// just looked at, and only then are its needs examined.
	const BuildSaveBase* const build = PlayerDataManager::GetBuildDataByID(buildID);
	if(BuildRules::IsHeldByGuide(buildID)) return BrightenLamp();
	if(build && !build->isBuildOk) return LookAtConstruction(buildID);
	const bool isToRise = page == OpenPanelType_Enum::OP_BuildLv;
	// A missing building is checked for what its construction waits for, an existing one for its
	// next level, and that only when the level page was asked for. Other pages open without such a
	// check.
	const optional<BuildNeed> need = !build ? BuildRules::WaitsFor(buildID)
	    : isToRise                          ? BuildRules::LevelWaitsFor(buildID)
	                                        : std::nullopt;
	if(!need) return GlobeFunction::ClickBuild(buildID, page);
	// Level 0 marks a need whose id is a piece of wasteland, not a building.
	if(need->level == 0) return GoToPiece(need->id);
	UICommonPopup::Show(Words("research.must_reach_level", BuildingName(need->id), need->level));
	// The needed building may itself be waiting, so the search starts again from it. If A needs B
	// at level 3 and B needs C at level 2, both messages are requested and C's panel is the one
	// that opens.
	GoToBuilding(need->id, OpenPanelType_Enum::OP_BuildLv);
}

// Declared early because GoToKeyOf and GoToRepair call each other.
void GoToRepair(int repairID);

// What opens land that still lies in the mist. Guides open some of it when the lamp is brighter.
void GoToKeyOf(int mistID)
{
	// Tries the keys in turn: a repair, then the first obstacle, then the mist before this one. If
	// none applies, a higher level of the Lampwagon is what remains.
	const MistUnlock_Data& mist = *MistUnlock_Manage::GetDataByID(mistID);
	if(mist.Repair > 0) return GoToRepair(mist.Repair);
	if(!mist.ObstacleId.empty()) return GoToPiece(mist.ObstacleId.front());
	// Walks back to the earliest closed mist in the run: with 1 open and 2 and 3 closed, a request
	// for 3 is answered with the key of 2.
	if(mistID > 1 && !Wasteland::IsMistOpen(mistID - 1)) return GoToKeyOf(mistID - 1);
	GoToBuilding(Lampwagon, OpenPanelType_Enum::OP_BuildLv);
}

void GoToRepair(int repairID)
{
	const Repair_Data* const repair = Repair_Manage::GetDataByID(repairID);
	// Land under mist cannot be shown yet, so the mist is dealt with first. Zero means that no
	// mist is in the way.
	if(const int mist = repair ? Wasteland::MistOver(*repair) : 0) return GoToKeyOf(mist);
	if(CameraPos* const places = CameraPos::Instance()) places->LookAtRepair(repairID);
	if(MapManager* const map = MapManager::Instance()) map->PointAtRepair(repairID);
}

int MakerOf(int item)
{
	// Takes the first row that makes the item; 0 stands for no maker, which IsMadeHere relies on.
	const auto& rows = BuildChapter_Manage::DataArray();
	const auto maker = std::ranges::find(rows, item, &BuildChapter_Data::OutputResources);
	return maker == rows.end() ? 0 : maker->ID;
}

bool IsEmpty(int buildID)
{
	// A building that does not exist yet is not empty, so WantsHands does not ask for staff on
	// that ground.
	const BuildSaveBase* const build = PlayerDataManager::GetBuildDataByID(buildID);
	return build && build->GetWorkPeopleNum(false) == 0;
}

bool CanTakeSomebody(int buildID) { return GlobeFunction::FreeRed() && GlobeFunction::BuildHaveWorkFree(buildID, -1); }

// While nobody is free, the list of all workplaces shows whom to call off.
void GoToStaff(int buildID)
{
	// The list of all workplaces is used only when the building is finished, has a free place and
	// nobody is available. Otherwise GoToBuilding opens the staff page or leads to what blocks it.
	const BuildSaveBase* const build = PlayerDataManager::GetBuildDataByID(buildID);
	const bool isOpen = build && build->isBuildOk && GlobeFunction::BuildHaveWorkFree(buildID, -1);
	if(!isOpen || GlobeFunction::FreeRed()) return GoToBuilding(buildID, OpenPanelType_Enum::OP_Staff);
	UIMgr::ShowPanel<WorkerManagerPanel>(WorkerManagerPanelData(buildID));
	UICommonPopup::Show(GlobeFunction::HowToFreeSomebody(), aboveList);
}

// What earns more there and can be paid at once. None: one can only wait.
OpenPanelType_Enum NextStep(int buildID)
{
	// The tracks are tried in the order work, level, design, and the first that can be paid wins,
	// so their order in the list sets the priority.
	if(!PlayerDataManager::GetBuildDataByID(buildID)) return OpenPanelType_Enum::OP_Build;
	for(const BuildTrack track : {BuildTrack::Work, BuildTrack::Level, BuildTrack::Design})
		if(BuildRules::IsCanUp(track, buildID) == UpGrade_Enum::U_CanUp) return PageOf(track);
	return OpenPanelType_Enum::OP_Null;
}

// Better tools help only where somebody works, and whoever is free helps more.
bool WantsHands(int buildID) { return IsEmpty(buildID) || CanTakeSomebody(buildID); }

// People come before upgrades: NextStep is asked only when the building has staff and can take
// nobody else.
void GoToWorkshop(int buildID) { WantsHands(buildID) ? GoToStaff(buildID) : GoToBuilding(buildID, NextStep(buildID)); }

// True when the upgrade costs something that this same building makes and that cannot be paid.
// Each cost is tested by itself, so a shortage of other items does not count.
bool LacksItsOwn(BuildTrack track, int buildID)
{
	const auto isMissing = [buildID](const BuildCost& cost) {
		return MakerOf(cost.itemID) == buildID && !BuildRules::CanPay({cost});
	};
	return std::ranges::any_of(BuildRules::UpCosts(track, buildID), isMissing);
}

// What cannot be paid yet leads to where it is earned, while everything there stands still.
void GoToUpgrade(const TaskRow& task)
{
	const int building = task.building;
	const BuildTrack track = BuildTrack(task.track);
	const BuildSaveBase* const depot = Storehouse::GetStoreBuildData();
	// A negative track means the task names none. It must be ruled out before the track is used to
	// look up costs.
	const bool isShort = task.track >= 0 && BuildRules::IsCanUp(track, building) == UpGrade_Enum::U_NoResource;
	// An empty building gets staff first if somebody can be sent or if its own product is what is
	// missing. When the missing item is made elsewhere and nobody can go, the checks below take
	// over.
	if(isShort && IsEmpty(building) && (CanTakeSomebody(building) || LacksItsOwn(track, building)))
		return GoToStaff(building);
	// Without cars at the depot, a shortage leads there before the upgrade page.
	if(isShort && depot && depot->carNum == 0) return GoToWorkshop(depot->buildID);
	GoToBuilding(building, PageOf(track));
}

// A task without a building is led to whatever building makes its item.
void GoToProducer(const TaskRow& task) { GoToWorkshop(task.building ? task.building : MakerOf(task.item)); }

void GoToNewcomers(const TaskRow&)
{
	if(PlayerDataManager::GetCurChapterID() == 1) return GlobeFunction::ShowAddSurvivor();
	GoToBuilding(GlobeFunction::GetCanUpLiveID(), OpenPanelType_Enum::OP_BuildWork1);
}

void GoToKitchen(const TaskRow&)
{
	const Chapter_Data* const chapter = Chapter_Manage::GetDataByID(PlayerDataManager::GetCurChapterID());
	if(chapter) GoToWorkshop(chapter->CanteenId);
}

void GoToHero(const TaskRow& task)
{
	if(IsOpen(Feature::Heroes))
		GlobeFunction::OpenActiveHeroAndMainUI(task.hero);
	else if(IsInSight(Feature::Heroes))
		UICommonPopup::Show(Words("general.heroes_join_later"));
}

// Task types not listed here are handled as upgrades, so a new type needs an entry unless it is
// one.
const struct
{
	ChapterTaskType type;
	void (*go)(const TaskRow&);
} ways[]{
    {ChapterTaskType::Collect, GoToProducer},
    {ChapterTaskType::SurvivorLive, GoToNewcomers},
    {ChapterTaskType::SurvivorEat, GoToKitchen},
    {ChapterTaskType::SurvivorWork, [](const TaskRow& task) { GoToStaff(task.building); }},
    {ChapterTaskType::upHeroLv, GoToHero},
    {ChapterTaskType::rescueHero, [](const TaskRow& task) { GoToPiece(task.piece); }},
    {ChapterTaskType::repairBuild, [](const TaskRow& task) { GoToRepair(task.building); }},
    {ChapterTaskType::buildYunshuNum,
        [](const TaskRow& task) {
	        GlobeFunction::ClickBuild(task.building, OpenPanelType_Enum::OP_Null, task.door, true);
        }},
};

}

void GoToPiece(int wasteID)
{
	WasteManager* const waste = WasteManager::Instance();
	const WasteChapter_Data* const piece = WasteChapter_Manage::GetDataByID(wasteID);
	if(!waste || !piece) return;
	if(piece->unlockNum > 0 && !Wasteland::IsMistOpen(piece->unlockNum)) return GoToKeyOf(piece->unlockNum);
	// If the piece itself cannot be cleared, another one is looked up that can be cleared first.
	const int next = waste->IsCanClear(wasteID) ? wasteID : waste->GetCanCleanID(wasteID);
	// The replacement is checked as well. If it fails, the camera moves to the piece first asked
	// for, not to the replacement.
	if(waste->IsCanClear(next)) return waste->ChooseWaste(next); // what has to be cleared before
	if(CapterCameraSet* const camera = CapterCameraSet::Instance())
		camera->CameraMoveToPos(piece->PosArr, float(piece->CamSize));
}

bool IsMadeHere(int item) { return MakerOf(item) != 0; }

// What others use up faster than it is made, though all is done there that can be paid, is told by the map of
// deliveries.
void GoToMaker(int item)
{
	// These panels are closed first, since the way may end on the map or in another panel.
	for(const char* const panel : {"BuildPanel", "BuildUpPanel", "BuildUpSpPanel", "BonfirePanel", "RepairPanel"})
		UIMgr::Hide(panel);
	const int maker = MakerOf(item);
	const bool isAtItsBest = !WantsHands(maker) && NextStep(maker) == OpenPanelType_Enum::OP_Null;
	// With 12 used and 10 made at a building that has nothing left to improve, the statistics
	// open. With 8 used, or with any step still possible, the workshop is the place to go.
	if(!isAtItsBest || PlayerDataManager::ItemConsumeNum(item) <= PlayerDataManager::ItemProduct(item, false, false))
		return GoToWorkshop(maker);
	if(StatisticsPanel* const panel = UIMgr::OpenUIAndReturnThis<StatisticsPanel>()) panel->ShowDeliveries();
	UICommonPopup::Show(Words("lampwagon.not_enough", ItemName(item)), aboveList);
}

void GoToLamp()
{
	if(!HasFuelForLamp()) return GoToMaker(BurningFuel().item);
	GlobeFunction::ClickBuild(Lampwagon, OpenPanelType_Enum::OP_BuildWork1); // its work is to burn
}

void GoToTask(const TaskRow& task)
{
	for(const auto& [type, go] : ways)
		if(type == task.type) return go(task);
	GoToUpgrade(task);
}

}
