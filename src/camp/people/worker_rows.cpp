/*
 * Fills the counts and the building rows on the pages about people. InitItem gives a row its
 * building and draws what stays fixed, such as icons, name and level; the derived rows run the
 * base version first and then pass the same id to their own cell. Numbers that move while a page
 * is open are read again whenever Frame runs.
 */
#include "camp/people/worker_rows.h"
#include "camp/people/survivor_panels.h"
#include "camp/people_status.h"
#include "config/building_tables.h"
#include "engine/assets/asset_manager.h"
#include "engine/panels/ui_mgr.h"
#include "engine/texts/language_manager.h"
#include "game/ui/widgets.h"
#include "host/files/fields.h"
#include "rules/camp/chapter_base.h"
#include "rules/player_data_manager.h"
#include "survivors/workers/worker_manager.h"

namespace TessaryGame {

HOST_COMPONENT(WorkerCounts, freeText, unableText, workText, infoBtn)
HOST_COMPONENT(BuildingRow, buildIcon, outputIcon, nameText, lvText)
HOST_COMPONENT_OF(WorkerInfoItem, BuildingRow, staff, countText)
HOST_COMPONENT_OF(EmergencyItem, BuildingRow, overtime)

// --- Counts -----------------------------------------------------------------------

void WorkerCounts::Created()
{
	infoBtn->onPress = [] { UIMgr::ShowPanel<WorkerStateDesPanel>(); };
}

void WorkerCounts::Frame(float)
{
	const WorkerManager* const people = WorkerManager::Instance();
	if(!people) return;
	const int free = people->GetFreeWorkerNum(), unable = people->GetUnWorkingNum();
	freeText->Set(std::to_string(free));
	unableText->Set(std::to_string(unable));
	// Total and parts come from different sources, so the rest is held at zero or above: 20 people
	// with 3 free and 2 unable leaves 15 at work.
	workText->Set(std::to_string(std::max(0, PlayerDataManager::GetCurChapter().toolPeople - free - unable)));
}

// --- Rows -------------------------------------------------------------------------

void BuildingRow::InitItem(int buildId)
{
	// The id needs both a table row and a saved building, as both are read below.
	m_buildId = buildId;
	const BuildChapter_Data& row = *BuildChapter_Manage::GetDataByID(buildId);
	buildIcon->picture = AssetManager::Instance().LoadTexture("buildicon", row.BuildIcon);
	outputIcon->picture = ItemIcon(row.OutputResources);
	nameText->Set(LanguageManager::GetTranstion(row.SurvivorName));
	lvText->Set(Words("building.level", PlayerDataManager::GetBuildDataByID(buildId)->buildLv));
}

void WorkerInfoItem::InitItem(int buildId)
{
	BuildingRow::InitItem(buildId);
	staff->OnInit(buildId);
}

void WorkerInfoItem::Frame(float)
{
	// Ill, striking and idle workers still hold their places and count as taken. Locked places
	// count in the total alone: two workers, one free place and one locked show 2/4.
	const vector<workerType_Enum> places = GlobeFunction::GetWorkTypeInBuild(BuildID());
	const auto isTaken = [](workerType_Enum state) {
		return state != workerType_Enum::W_Free && state != workerType_Enum::W_NoHero;
	};
	countText->Set(std::to_string(std::ranges::count_if(places, isTaken)) + "/" + std::to_string(places.size()));
}

void EmergencyItem::InitItem(int buildId)
{
	BuildingRow::InitItem(buildId);
	overtime->InitItem(buildId);
}

}
