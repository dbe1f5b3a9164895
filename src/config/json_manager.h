#pragma once
#include "config/building_tables.h"
#include "config/tutorial_tables.h"
#include "host/basics/ordered_map.h"

namespace TessaryGame {

// What the tables do not offer directly: the way back from a row to what names it, groups of rows, and costs as plain
// amounts. Everything is made anew after each load of the tables and never changes in between; lists keep file order.
struct JsonLookups
{
	using Index = std::unordered_map<int, int>;
	using Lists = std::unordered_map<int, vector<int>>;

	std::unordered_map<string, vector<const Plot_Data*>> plotDic; // dialogue by "type_object"
	std::unordered_map<int, vector<const BeginnerGuidance_Data*>> chapterGuideDic; // steps by guide, of this chapter
	Index heroBuildDic; // building that a hero manages
	Index buildWasteDic; // building that waits for a wasteland piece
	Index mistLockWasteDic; // mist that a wasteland piece opens
	Index mistLockRepairDic; // mist that a repair opens
	Index cloudLockWasteDic; // cloud stage that a wasteland piece opens
	Index guideRepair; // repair that a tutorial guide, a mist or a wasteland piece opens
	Index mistRepair;
	Index wasteRepair;
	Index cardToHeroDic; // hero of a card item
	Index heroGiftDic; // gift pack of a hero
	Lists newTaskDic; // chapter tasks that count an item
	Lists newActivityTaskDic; // activity tasks that count an item; only in activities
	Lists strikeDic; // strike options by slot, from 0
	Lists sevenDayTaskIDDic; // seven-day tasks by day
	std::unordered_map<string, vector<int>> illDic; // illnesses by "hungry|tired"
	std::unordered_map<int, double> NeedIntegralDic; // points needed for each points reward; of the last activity
	std::unordered_map<int, double> buildWorkUpResourceDic, buildDecoratioResourceDic; // costs by building and level
};

// The lookups of the running host.
struct JsonManager
{
	static const JsonLookups& Get() { return host::Module<JsonLookups>(); }
	static void Rebuild(int chapter); // after each load of the tables
};

}
