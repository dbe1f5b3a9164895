/*
 * Runs research from the player's side: it finds out what the next step of an item costs, takes
 * the payment and then tells the saved data to unlock, begin or complete a level. NextCost decides
 * both whether a step is possible and its price, and Unlock, Raise and CanBegin all rest on it.
 * Finish has its own price, taken from the time still left. The rest serves the tutorial and the
 * texts of the panels.
 */
#include "rules/heroes/research.h"
#include "config/app_const.h"
#include "config/items.h"
#include "config/json_manager.h"
#include "config/science_tables.h"
#include "engine/texts/language_manager.h"
#include "engine/time_help.h"
#include "rules/camp/chapter_base.h"
#include "rules/heroes/science_save_data.h"
#include "rules/player_data_manager.h"
#include "rules/tutorial.h"

namespace TessaryGame {

namespace {

ScienceSaveData& Saved() { return PlayerDataManager::scienceSaveData(); }

// Items are taken only when the answer is Done, so a caller that gets any other answer must leave
// the research unchanged.
Research::Answer Pay(const optional<Research::Cost>& cost)
{
	if(!cost) return Research::Answer::NotNow;
	if(PlayerDataManager::GetItemNum(cost->itemID) < cost->itemNum) return Research::Answer::Short;
	PlayerDataManager::AddItemNum(cost->itemID, -cost->itemNum);
	return Research::Answer::Done;
}

}

optional<Research::Cost> Research::NextCost(int scienceItemID)
{
	const ScienceItemInfoData_Data* const row = ScienceItemInfoData_Manage::GetDataByID(scienceItemID);
	if(!row || !Saved().IsUnlockScienceTypeByScienceItemID(scienceItemID)) return {};
	const ScienceItemSaveData* const item = Saved().GetScienceItemData(scienceItemID);
	// An item without saved data has not been unlocked yet, so this is the price of unlocking it.
	if(!item) return Cost{Item::Insight, double(row->UnlockScience)};
	const ScienceItemLevelData_Data* const level = Saved().GetScienceItemLevelData(scienceItemID);
	// No next level can be bought while one is running, at the highest level, or when the table
	// has no row for it.
	if(item->isUP || item->level >= row->MaxLv || !level) return {};
	return Cost{level->IsBreakThrough == 1 ? Item::Glints : Item::Insight, double(level->UpCum)};
}

bool Research::CanBegin(int scienceItemID)
{
	const optional<Cost> cost = NextCost(scienceItemID);
	return cost && PlayerDataManager::GetItemNum(cost->itemID) >= cost->itemNum;
}

Research::Answer Research::Unlock(int scienceItemID)
{
	// NextCost gives a price for raising as well, so without this check an item already unlocked
	// would be charged for a level here.
	if(Saved().GetScienceItemData(scienceItemID)) return Answer::NotNow;
	const Answer answer = Pay(NextCost(scienceItemID));
	if(answer == Answer::Done) Saved().UnlockScience(scienceItemID);
	return answer;
}

Research::Answer Research::Raise(int scienceItemID)
{
	if(!Saved().GetScienceItemData(scienceItemID)) return Answer::NotNow;
	const Answer answer = Pay(NextCost(scienceItemID));
	if(answer == Answer::Done) Saved().BeginLevelUP(scienceItemID);
	return answer;
}

int Research::SecondsLeft(int scienceItemID)
{
	const ScienceItemSaveData* const item = Saved().GetScienceItemData(scienceItemID);
	const ScienceItemLevelData_Data* const level = Saved().GetScienceItemLevelData(scienceItemID);
	if(!item || !item->isUP || !level) return 0;
	// A level-up of 600 seconds begun 200 seconds ago has 400 left. The result stays at 0 when the
	// time is over but the item is still marked as running.
	return std::max(0, level->UpTime - TimeHelp::SecondsSince(item->beginUPTime));
}

int Research::FinishPrice(int scienceItemID)
{
	// Rounded up, so a started unit is paid in full: if one glint covered 60 seconds, 61 seconds
	// would cost 2 and 60 would cost 1.
	return int(std::ceil(float(SecondsLeft(scienceItemID)) / float(AppConst::CompleteTechnology)));
}

// What ends by itself in this moment costs nothing and needs no help.
Research::Answer Research::Finish(int scienceItemID)
{
	// Read once, so that the check and the payment use the same price although time goes on. It is
	// also 0 for an item that is not running.
	const int price = FinishPrice(scienceItemID);
	if(price < 1) return Answer::NotNow;
	const Answer answer = Pay(Cost{Item::Glints, double(price)});
	if(answer == Answer::Done) Saved().LevelUP(scienceItemID);
	return answer;
}

bool Research::BeginLesson()
{
	constexpr int enough = 100;
	if(!HasGuides() || !JsonManager::Get().chapterGuideDic.contains(ResearchGuide) ||
	    PlayerDataManager::GetCurChapter().newbieDic.Has(ResearchGuide))
		return false;
	// A whole 100 is added, not just the difference: a player with 30 ends up with 130. As asking
	// can give items, call this only when the lesson is about to start.
	if(PlayerDataManager::GetItemNum(Item::Insight) < enough) PlayerDataManager::AddItemNum(Item::Insight, enough);
	return true;
}

vector<int> ScienceManager::GetScienceItemIDByScienceType(int type)
{
	vector<int> items;
	for(const ScienceItemInfoData_Data& row : ScienceItemInfoData_Manage::DataArray())
		if(row.ScienceTypeID == type) items.push_back(row.ID);
	return items;
}

string ScienceManager::GetScienceItemDesByLevel(int scienceItemID, int level)
{
	const ScienceItemInfoData_Data* const item = ScienceItemInfoData_Manage::GetDataByID(scienceItemID);
	// Item 12 at level 3 is row 12003; the row's value is handed over together with the item's
	// description.
	const auto* const row = ScienceItemLevelData_Manage::GetDataByID(scienceItemID * 1000 + level);
	return item && row ? LanguageManager::GetTranstion(item->Des, row->Value) : "";
}

}
