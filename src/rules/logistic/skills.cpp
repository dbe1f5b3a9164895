/*
 * Stores the levels of open skills and sells their next steps. A skill is open when the map has an
 * entry for it; its id and level lead to the row that holds both effect and price. Buying goes
 * from CostOf through CanBuy to Buy.
 */
#include "rules/logistic/skills.h"
#include "config/logistic_hero_tables.h"
#include "host/files/fields.h"
#include "rules/player_data_manager.h"

namespace TessaryGame {

HOST_FIELDS(ActiveSkillData, logisticSkillDataDic)

namespace {

const ActivitySkillLevel_Data* LevelRow(int id, int level)
{
	// Skill 1002 at level 3 has the row 1002003.
	return ActivitySkillLevel_Manage::GetDataByID(id * 1000 + level);
}

}

int ActiveSkillData::GetSkillLevel(int id) const
{
	const int* const level = logisticSkillDataDic.Find(id);
	// A locked skill counts as level 1, so CostOf can price its opening by the first row.
	return level ? *level : 1;
}

void ActiveSkillData::UnlockSkill(int id)
{
	if(!IsUnlockedSkill(id)) logisticSkillDataDic[id] = 1;
}

void ActiveSkillData::UpgradeSkill(int id)
{
	if(int* const level = logisticSkillDataDic.Find(id)) ++*level;
}

float ActiveSkillData::GetSkillRatio(E_ActiveSkillType type) const
{
	const int id = int(type);
	const ActivitySkillLevel_Data* const row = IsUnlockedSkill(id) ? LevelRow(id, GetSkillLevel(id)) : nullptr;
	if(row) return float(row->ActivitySkillRatio);
	// Most ratios are factors, for which 1 is neutral; RewardALot is a chance, for which it is 0.
	return type == E_ActiveSkillType::RewardALot ? 0 : 1;
}

// --- Prices -------------------------------------------------------------------------

double ActiveSkillData::CostOf(int id) const
{
	const ActivitySkillinfo_Data* const skill = ActivitySkillinfo_Manage::GetDataByID(id);
	const int level = GetSkillLevel(id);
	const ActivitySkillLevel_Data* const row = LevelRow(id, level);
	return skill && row && level < skill->ActivitySkillLevelMax ? row->ActivitySkillExpend : -1;
}

bool ActiveSkillData::CanBuy(int id) const
{
	const double cost = CostOf(id);
	return cost >= 0 &&
	    PlayerDataManager::GetItemNum(ActivitySkillinfo_Manage::GetDataByID(id)->ActivitySkillItem) >= cost;
}

bool ActiveSkillData::Buy(int id)
{
	if(!CanBuy(id)) return false;
	// The price has to be taken before the level rises, because CostOf depends on the level.
	PlayerDataManager::AddItemNum(ActivitySkillinfo_Manage::GetDataByID(id)->ActivitySkillItem, -CostOf(id));
	if(IsUnlockedSkill(id))
		UpgradeSkill(id);
	else
		UnlockSkill(id);
	return true;
}

bool ActiveSkillData::IsShowRed() const
{
	return std::ranges::any_of(ActivitySkillinfo_Manage::DataArray(),
	    [this](const ActivitySkillinfo_Data& row) { return CanBuy(row.ActivitySkillID); });
}

}
