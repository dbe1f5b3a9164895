/*
 * Keeps the levels of what the player researches, sorted by branch, and turns them into the
 * bonuses that the game reads. A question about an item goes from its number through the item
 * table to the branch, then to the saved entry, and from its level to a row of values. A rise has
 * two steps: BeginLevelUP stores the start, and UpdateLevelTimeByUP ends it once Research counts
 * no seconds left. Locked items and missing rows answer with 0, null or false.
 */
#include "rules/heroes/science_save_data.h"
#include "config/science_tables.h"
#include "engine/time_help.h"
#include "host/files/fields.h"
#include "rules/heroes/research.h"
#include "rules/player_data_manager.h"

namespace TessaryGame {

HOST_FIELDS(ScienceItemSaveData, ID, level, isUP, beginUPTime)
HOST_FIELDS(ScienceSaveData, scienceDic, getSciencePointTime, getSciencePointCount)

namespace {

int BranchOf(int itemID)
{
	const ScienceItemInfoData_Data* const row = ScienceItemInfoData_Manage::GetDataByID(itemID);
	return row ? row->ScienceTypeID : 0;
}

}

void ScienceSaveData::Init()
{
	// The bare index is there for its side effect: it makes an empty entry for each branch from 1
	// to 5.
	for(int branch = int(ScienceType::epidemicPrevention); branch <= int(ScienceType::offline); ++branch)
		scienceDic[branch];
}

// --- Asking -----------------------------------------------------------------------

double ScienceSaveData::GetScienceItemAddValue(ScienceItemType scienceItemID) const
{
	if(PlayerDataManager::IsActivity()) return 0;
	const ScienceItemLevelData_Data* const level = GetScienceItemLevelData(int(scienceItemID));
	return level ? level->Value : 0;
}

const ScienceItemSaveData* ScienceSaveData::GetScienceItemData(int ScienceItemID) const
{
	const auto* const branch = scienceDic.Find(BranchOf(ScienceItemID));
	return branch ? branch->Find(ScienceItemID) : nullptr;
}

ScienceItemSaveData* ScienceSaveData::GetScienceItemData(int ScienceItemID)
{
	// The const version does the search. Casting its constness away is legitimate because this
	// object itself isn't const here.
	return const_cast<ScienceItemSaveData*>(std::as_const(*this).GetScienceItemData(ScienceItemID));
}

const ScienceItemLevelData_Data* ScienceSaveData::GetScienceItemLevelData(int ScienceItemID) const
{
	const ScienceItemSaveData* const item = GetScienceItemData(ScienceItemID);
	// Item and level share one key: item 101 at level 3 reads row 101003. This holds while levels
	// stay below 1000.
	return item ? ScienceItemLevelData_Manage::GetDataByID(ScienceItemID * 1000 + item->level) : nullptr;
}

int ScienceSaveData::GetMaxLevelScienceItem(int scienceItemID)
{
	const ScienceItemInfoData_Data* const row = ScienceItemInfoData_Manage::GetDataByID(scienceItemID);
	return row ? row->MaxLv : 0;
}

int ScienceSaveData::GetScienceLevel(int scienceType) const
{
	int sum = 0;
	// A new item already has level 1, so unlocking alone adds 1 to its branch.
	if(const auto* const branch = scienceDic.Find(scienceType))
		for(const auto& [id, item] : *branch) sum += item.level;
	return sum;
}

bool ScienceSaveData::IsUnlockScienceTypeByScienceTypeID(int scienceTypeID) const
{
	const ScienceTypeInfoData_Data* const row = ScienceTypeInfoData_Manage::GetDataByID(scienceTypeID);
	return row && GetScienceLevel(row->UnlockID) >= row->UnlockLevel;
}

bool ScienceSaveData::IsUnlockScienceTypeByScienceItemID(int scienceItemID) const
{
	return IsUnlockScienceTypeByScienceTypeID(BranchOf(scienceItemID));
}

const ScienceTypeInfoData_Data* ScienceSaveData::GetUnLockScienceTypeInfoByScienceItemID(int scienceItemID)
{
	return ScienceTypeInfoData_Manage::GetDataByID(BranchOf(scienceItemID));
}

// --- Rising -----------------------------------------------------------------------

void ScienceSaveData::UnlockScience(int scienceItemID)
{
	scienceDic[BranchOf(scienceItemID)].Set(scienceItemID, {.ID = scienceItemID});
}

void ScienceSaveData::BeginLevelUP(int scienceItemID)
{
	ScienceItemSaveData* const item = GetScienceItemData(scienceItemID);
	if(!item) return;
	item->isUP = true;
	item->beginUPTime = TimeHelp::GetNowTime();
}

void ScienceSaveData::LevelUP(int scienceItemID)
{
	ScienceItemSaveData* const item = GetScienceItemData(scienceItemID);
	if(!item) return;
	item->isUP = false;
	// At the highest level the rise still ends, but the number stays.
	if(item->level < GetMaxLevelScienceItem(scienceItemID)) ++item->level;
}

bool ScienceSaveData::UpdateLevelTimeByUP()
{
	bool changed = false;
	// LevelUP finds the entry again by its number and changes it in place. It adds and removes
	// none, so the loops can go on.
	for(auto& [branch, items] : scienceDic)
		for(auto& [id, item] : items)
		{
			if(!item.isUP || Research::SecondsLeft(id) > 0) continue;
			// An item that ends its rise at the highest level gains nothing, so the levels are
			// compared before it counts as a change.
			const int before = item.level;
			LevelUP(id);
			changed = changed || item.level > before;
		}
	return changed;
}

bool ScienceSaveData::IsCanLevelUP() const
{
	return std::ranges::any_of(ScienceItemInfoData_Manage::DataArray(),
	    [](const ScienceItemInfoData_Data& row) { return Research::CanBegin(row.ID); });
}

void ScienceSaveData::UpdateGetSciencePointCount()
{
	const DateTime today = TimeHelp::GetNowTime().Date();
	// Another day resets the counter, be it later or earlier than the stored one.
	if(getSciencePointTime.Date() == today) return;
	getSciencePointTime = today;
	getSciencePointCount = 0;
}

}
