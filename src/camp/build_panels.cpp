/*
 * Leads the player to a place in the camp: moves the camera there and opens the panel that fits.
 * ClickBuild handles one building, and its type picks the panel from a table. ShowAddSurvivor
 * tries one source of survivors after another and stops at the first that applies; for a dormitory
 * it goes through ClickBuild as well. The chapter's saved data decides the way, while the camera
 * and the managers of the map may be absent and are checked before use.
 */
#include "camp/build_panels.h"
#include "camp/buildings/bonfire_panel.h"
#include "camp/buildings/build_panel.h"
#include "camp/buildings/build_up_panel.h"
#include "camp/task_way.h"
#include "camp/tutorial_gates.h"
#include "config/building_tables.h"
#include "config/map_tables.h"
#include "engine/panels/ui_mgr.h"
#include "game/panels/home.h"
#include "game/panels/logistic.h"
#include "game/panels/shop.h"
#include "map/buildings/build_manager.h"
#include "map/world/camera_pos.h"
#include "map/world/capter_camera_set.h"
#include "rules/camp/build_status.h"
#include "rules/camp/build_type.h"
#include "rules/camp/chapter_base.h"
#include "rules/player_data_manager.h"
#include "rules/tutorial.h"
#include "survivors/wasteland/waste_manager.h"

namespace TessaryGame {

namespace {

// Carries the data for both kinds of panel, so that all openers in the table can have the same
// signature and each takes what it needs.
struct Click
{
	BuildPanelData building;
	StoreHousePanelData storehouse;
};

template<class Panel>
void OpenBuilding(const Click& click)
{
	UIMgr::ShowPanel<Panel>(click.building);
}
template<class Panel>
void OpenPlain(const Click&)
{
	UIMgr::ShowPanel<Panel>();
}
void OpenStorehouse(const Click& click) { UIMgr::ShowPanel<StoreHousePanel>(click.storehouse); }
void OpenPatron(const Click&)
{
	UIMgr::ShowPanel<ActivtyBuffGift>(ActivtyBuffGiftViewData(PlayerDataManager::GetCurChapterID()));
}

// Buildings with a panel of their own; all others share one.
struct PanelOfType
{
	int buildType;
	void (*open)(const Click&);
};
// A building type that needs its own panel gets a row here; nothing else has to change.
constexpr PanelOfType panels[]{
    {B_Radarcar, OpenBuilding<BonfirePanel>},
    {B_medical, OpenBuilding<BuildUpSpPanel>},
    {B_event2_Slot, OpenPlain<LogisticSlotView>},
    {B_event2_StoreHouse, OpenStorehouse},
    {B_event2_pay, OpenPatron},
    {B_event3_Slot, OpenPlain<GamingConsoleView>},
    {B_event3_pay, OpenPatron},
};

void OpenPanelOf(const Click& click)
{
	// Searches by the buildType member. A type that isn't listed ends at the end of the array, and
	// the common BuildUpPanel opens.
	const auto own = std::ranges::find(panels, click.building.m_buildType, &PanelOfType::buildType);
	own == std::end(panels) ? OpenBuilding<BuildUpPanel>(click) : own->open(click);
}

void LookAt(int buildID)
{
	if(CapterCameraSet* const camera = CapterCameraSet::Instance()) camera->CameraMoveToBuild(buildID, {});
}

}

void GlobeFunction::ClickBuild(int buildID, OpenPanelType_Enum openPanelType, int yunshukou, bool isOpenYunshukouFinger)
{
	const Click click{
	    {buildID, PlayerDataManager::GetBuildType(buildID), openPanelType}, {yunshukou, isOpenYunshukouFinger}};
	// Saved data exists for this building. While it isn't finished a click does nothing, and the
	// camera stays where it is too.
	if(BuildSaveBase* const build = PlayerDataManager::GetBuildDataByID(buildID))
	{
		if(!build->isBuildOk) return;
		LookAt(buildID);
		OpenPanelOf(click);
		// A visit during a level-up doesn't count as opened, so the mark is left as it was.
		if(!build->isUpIng) build->isOpened = true;
		return;
	}
	// Without saved data, only a building that waits in waitDic can be built; any other ID is
	// ignored.
	const BuildManager* const builds = BuildManager::Instance();
	if(!builds || !builds->waitDic.Has(buildID)) return;
	LookAt(buildID);
	UIMgr::ShowPanel<BuildPanel>(click.building);
}

// --- Where survivors can be had ---------------------------------------------------

namespace {

// The first dormitory with room for another bed, when somebody waits for one.
bool ShowDormitory()
{
	// With nobody waiting for a bed a dormitory is no help, so the search moves on to the other
	// sources.
	if(PlayerDataManager::GetCurChapter().survivorList.empty()) return false;
	for(const auto& [id, build] : PlayerDataManager::GetCurChapter().buildDic)
		if(GlobeFunction::BuildCanAddBed(id))
		{
			GlobeFunction::ClickBuild(id);
			return true;
		}
	return false;
}

void ShowCallForHelp()
{
	constexpr int DistressCall = 4;
	WasteManager* const waste = WasteManager::Instance();
	const ChapterBase& chapter = PlayerDataManager::GetCurChapter();
	const auto& pieces = WasteChapter_Manage::DataArray();
	// Takes the first piece in table order that is a distress call and hasn't been cleared yet.
	const auto call = std::ranges::find_if(pieces, [&](const WasteChapter_Data& piece) {
		return piece.Type == DistressCall && !chapter.WasteIsCleared(piece.ID);
	});
	// The end of the table has to be ruled out before call is read below.
	if(!waste || call == pieces.end()) return;
	// A call still under the mist can't be played, so the player is led to its piece instead.
	if(!Wasteland::IsMistOpen(call->unlockNum)) return GoToPiece(call->ID);
	if(CapterCameraSet* const camera = CapterCameraSet::Instance())
		camera->CameraSetPos(call->PosArr, float(call->CamSize));
	waste->PlaySurvivor(call->ID);
}

}

void GlobeFunction::ShowAddSurvivor()
{
	constexpr int FirstRepair = 1, Whole = -1;
	constexpr int FirstMist = int(GuideID_Enum::GE_Mist1);
	if(ShowDormitory()) return;
	ChapterBase& chapter = PlayerDataManager::GetCurChapter();
	if(!chapter.newbieDic.Has(FirstMist))
	{
		// The step is completed as soon as its guide opens, so the next call of this function goes
		// on to the repair.
		chapter.CompleteNewbie(FirstMist);
		UIMgr::ShowPanel<GuidePanel>(GuidePanelData(FirstMist));
	}
	else if(chapter.WasteIsRepaired(FirstRepair, Whole))
		ShowCallForHelp();
	else if(CameraPos* const places = CameraPos::Instance())
		places->LookAtRepair(FirstRepair);
}

}
