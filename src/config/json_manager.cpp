/*
 * Turns the loaded table rows into lookups by item, hero, piece or object. Rebuild empties the
 * shared JsonLookups and lets one reader per subject fill its part, so the tables must be loaded
 * first. The story lookups hold pointers to rows of Plot and BeginnerGuidance, so they are good
 * only until those rows are replaced.
 */
#include "config/json_manager.h"
#include "config/activity_chapter.h"
#include "config/gift_tables.h"
#include "config/hero_tables.h"
#include "config/item_tables.h"
#include "config/logistic_rank_tables.h"
#include "config/logistic_shop_tables.h"
#include "config/map_tables.h"
#include "config/season_tables.h"
#include "config/survivor_tables.h"
#include "host/basics/log.h"

namespace TessaryGame {

namespace {

using Index = JsonLookups::Index;

// A key may stand in one row only; the first one counts.
void AddUnique(Index& index, const char* name, int key, int value)
{
	// emplace leaves an existing entry as it is: if buildings 5 and 9 both name hero 3, the hero
	// stays with 5 and the second is only logged.
	if(!index.emplace(key, value).second)
		host::Log(host::Level::Error, string(name) + ": " + std::to_string(key) + " is there twice");
}

void ReadBuildings(JsonLookups& to)
{
	for(const auto& row : BuildChapter_Manage::DataArray())
	{
		if(row.HeroId > 0) AddUnique(to.heroBuildDic, "BuildChapter hero", row.HeroId, row.ID);
		// Only the first restriction counts here, and both lists are checked for being empty
		// before their element 0 is read.
		if(!row.UpgradeRestrictionsLv.empty() && row.UpgradeRestrictionsLv[0] == BuildChapter_Data::Cleared &&
		    !row.UpgradeRestrictions.empty())
			AddUnique(to.buildWasteDic, "BuildChapter piece", row.UpgradeRestrictions[0], row.ID);
	}
	for(const auto& row : BuildWorkUpgradeChapter_Manage::DataArray())
		to.buildWorkUpResourceDic[row.ID] = Widen(row.WorkUpgradeResourcesNum, row.WorkUpgradeZoreNum);
	for(const auto& row : BuildDecoratioChapter_Manage::DataArray())
		to.buildDecoratioResourceDic[row.ID] = Widen(row.DecoratioResourcesNum, row.DecoratioZeroNum);
}

void ReadLand(JsonLookups& to)
{
	for(const auto& row : MistUnlock_Manage::DataArray())
	{
		// This is plain assignment: when two mists name the same piece, the later row wins and
		// nothing is logged, unlike with AddUnique.
		if(row.UnlockType == 3)
			for(const int piece : row.ObstacleId) to.mistLockWasteDic[piece] = row.ID;
		if(row.UnlockType == 4) to.mistLockRepairDic[row.Repair] = row.ID;
	}
	for(const auto& row : CloudUnlock_Manage::DataArray())
		if(row.UnlockType == 3)
			for(const int piece : row.ObstacleId) to.cloudLockWasteDic[piece] = row.ID;
	// What RepairTypeId refers to depends on RepairType, so each type has its own index and equal
	// numbers of different types do not clash. Rows of other types get a null index and are passed
	// over.
	for(const auto& row : Repair_Manage::DataArray())
		if(Index* const index = row.RepairType == 1 ? &to.guideRepair
		        : row.RepairType == 2               ? &to.mistRepair
		        : row.RepairType == 3               ? &to.wasteRepair
		                                            : nullptr)
			AddUnique(*index, "Repair", row.RepairTypeId, row.ID);
}

void ReadStories(JsonLookups& to, int chapter)
{
	// A row of Type 2 with the objects 5 and 7 is listed under both "2_5" and "2_7".
	for(const auto& row : Plot_Manage::DataArray())
		for(const int object : row.Object)
			to.plotDic[std::to_string(row.Type) + "_" + std::to_string(object)].push_back(&row);
	// A step whose GuideChpater is 0 belongs to every chapter.
	for(const auto& row : BeginnerGuidance_Manage::DataArray())
		if(row.GuideChpater == 0 || row.GuideChpater == chapter) to.chapterGuideDic[row.BigStep].push_back(&row);
}

void ReadTasks(JsonLookups& to, bool isActivity)
{
	for(const auto& row : Task_Manage::DataArray())
		if(row.CollectItemID) to.newTaskDic[row.CollectItemID].push_back(row.TaskID);
	for(const auto& row : SevenDayChallenge_Manage::DataArray())
		to.sevenDayTaskIDDic[row.DayGroup].push_back(row.SevenTasksID);
	if(!isActivity) return;
	for(const auto& row : ActivityTask_Manage::DataArray())
		if(row.CollectItemID) to.newActivityTaskDic[row.CollectItemID].push_back(row.ActiveTaskID);
	// Rebuild carries the previous goals over, so they are dropped here; otherwise ids that the
	// new activity lacks would linger.
	to.NeedIntegralDic.clear();
	for(const auto& row : PointsRewards_Manage::DataArray())
		to.NeedIntegralDic[row.ID] = Widen(row.NeedIntegral, row.ZeroNum);
}

void ReadPeople(JsonLookups& to)
{
	// A row with IsHungry 1 and IsSleep 0 goes under "1|0", and readers must build the key in the
	// same order.
	for(const auto& row : ChapterIll_Manage::DataArray())
		to.illDic[std::to_string(row.IsHungry) + "|" + std::to_string(row.IsSleep)].push_back(row.ID);
	// AdviseType counts from 1, so type 1 lands in slot 0.
	for(const auto& row : Strike_Manage::DataArray()) to.strikeDic[row.AdviseType - 1].push_back(row.ID);
	for(const auto& row : HeroInfo_Manage::DataArray()) AddUnique(to.cardToHeroDic, "HeroInfo card", row.Card, row.ID);
	for(const auto& row : DirectGiftPack_Manage::DataArray())
		if(row.HeroId > 0) AddUnique(to.heroGiftDic, "DirectGiftPack hero", row.HeroId, row.ID);
}

}

void JsonManager::Rebuild(int chapter)
{
	JsonLookups& lookups = host::Module<JsonLookups>();
	// The goals are set aside because the reset below would wipe them, and ReadTasks fills them
	// again only in an activity.
	const auto goals = std::move(lookups.NeedIntegralDic);
	lookups = {};
	lookups.NeedIntegralDic = goals;
	ReadStories(lookups, chapter);
	ReadBuildings(lookups);
	ReadLand(lookups);
	ReadTasks(lookups, IsActivityChapter(chapter));
	ReadPeople(lookups);
}

}
