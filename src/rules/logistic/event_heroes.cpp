/*
 * Raises the heroes of an activity, with prices and limits from its tables. InitHero fills the
 * record, and Train checks with CanTrain, pays, and lets UPLevel raise the level and tell the
 * tasks. A hero without a row has a highest level of 0 and can't rise.
 */
#include "rules/logistic/event_heroes.h"
#include "config/activity_tables.h"
#include "config/fight_const.h"
#include "config/logistic_hero_tables.h"
#include "host/files/fields.h"
#include "rules/player_data_manager.h"
#include "rules/tasks/task_events.h"

namespace TessaryGame {

HOST_FIELDS(ActiveHeroData, level, start, ID, activeID)
HOST_FIELDS(ActiveHeroSaveData, heroDic, activeID)

int64_t ActiveHeroData::LevelUpExp() const
{
	// The price is in the row of the present level: going from 3 to 4 costs what row 3 says.
	const ActivityHeroUp_Data* const row = ActivityHeroUp_Manage::GetDataByID(level);
	return row ? row->exp : 0;
}

int ActiveHeroData::LevelUpItemID() const
{
	const ActiveGameData_Data* const row = ActiveGameData_Manage::GetDataByID(activeID);
	return row ? row->UpHeroItem : 0;
}

int ActiveHeroData::GetMaxLevel() const
{
	const ActivityHeroInfo_Data* const row = ActivityHeroInfo_Manage::GetDataByID(ID);
	return row ? row->HeroMaxLv : 0;
}

double ActiveHeroData::GetFunctionAddition() const
{
	constexpr int special = 4;
	const ActivityHeroInfo_Data* const hero = ActivityHeroInfo_Manage::GetDataByID(ID);
	const ActivityHeroUp_Data* const row = ActivityHeroUp_Manage::GetDataByID(level);
	if(!hero || !row) return 0;
	return hero->FunctionType == special ? row->A2 : row->A1;
}

void ActiveHeroData::UPLevel()
{
	if(level >= GetMaxLevel()) return;
	++level;
	// Raised after the increase, so listeners get the new level.
	Module<TaskEvents>().LimitedTaskEvent.Raise(LimitedTaskEnum::PromoteHero, ID, level);
}

bool ActiveHeroData::CanTrain() const
{
	return level < GetMaxLevel() && PlayerDataManager::GetItemNum(LevelUpItemID()) >= double(LevelUpExp());
}

bool ActiveHeroData::Train()
{
	if(!CanTrain()) return false;
	// Paid before the rise, since LevelUpExp reads the level and would charge for the next one
	// afterwards.
	PlayerDataManager::AddItemNum(LevelUpItemID(), -double(LevelUpExp()));
	UPLevel();
	return true;
}

void ActiveHeroSaveData::InitHero()
{
	// Each hero copies activeID, so it must be set before this call.
	if(!heroDic.Empty() || activeID == 0) return;
	for(const ActivityHeroInfo_Data& row : ActivityHeroInfo_Manage::DataArray())
		heroDic[row.ID] = {1, AppConst::HeroStarMax, row.ID, activeID};
}

}
