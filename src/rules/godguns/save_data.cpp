/*
 * Starts and resets a run, keeps its weapons at one level and works out what its stage earns.
 * Begin wipes the old run first and then fills points, tasks and gift packs for the new event. The
 * rates depend on maxCheckPointID alone: StageRow limits it to the last row of the table, and
 * OfflineRate adds a fixed amount for each stage beyond.
 */
#include "rules/godguns/save_data.h"
#include "config/gift_tables.h"
#include "config/godguns_const.h"
#include "config/godguns_shop_tables.h"
#include "config/godguns_stage_tables.h"
#include "engine/time_help.h"
#include "host/basics/log.h"
#include "host/files/fields.h"
#include "rules/player_data_manager.h"
#include "rules/shop/gift_packs.h"

namespace TessaryGame {

HOST_FIELDS(GodGunsWeaponsData, ID, level)
HOST_FIELDS(GodGunsSaveData, activeID, maxCheckPointID, useWeaponsID, weaponsDic, GogGunTimeOut, integralData,
    gunGodActivtityTaskData, isTipGoHome, noTipHomeTime, godGunShopCoinFreeCount, godGunShopCoinADCount, shopToday,
    isFreeCountDown, freeCountDownOverTime, isADCountDown, adCountDownOverTime, isFirstPlayGunGod, playCount,
    curPiggyBankId, lastPiggyBankSaveCoin, useCoinNum, playSlotCount, isDouble)

void GodGunsSaveData::Init()
{
	// An empty save gets the first weapon, whose level others are read from; a filled one has its
	// levels brought into line.
	if(weaponsDic.Empty())
		weaponsDic[firstWeapon] = {firstWeapon};
	else
		SetSameLevel();
	// Zero means that no time was ever saved. Starting from now keeps a new player from being paid
	// for an endless absence.
	if(GogGunTimeOut == 0) SaveGodGunTimeOut();
}

void GodGunsSaveData::SaveGodGunTimeOut() { GogGunTimeOut = TimeHelp::GetNowTime().ticks; }

// --- A run ----------------------------------------------------------------------------

void GodGunsSaveData::Begin(int id)
{
	// The id has to be set before Reset, which carries it over and clears the event's data by it.
	// Tasks and packs come after Reset, since it empties both.
	activeID = id;
	Reset();
	integralData.InitData(GunGodIntegral_Manage::DataArray());
	gunGodActivtityTaskData.InitData();
	for(const DirectGiftPack_Data& pack : DirectGiftPack_Manage::DataArray())
	{
		Log("id = " + std::to_string(pack.ID) + "   ActivityId = " + std::to_string(pack.ActivityId));
		if(pack.ActivityId == id) PlayerDataManager::payGiftPackData().directGiftPackData.AddGiftPackInfo(pack.ID);
	}
}

void GodGunsSaveData::Reset()
{
	// Whatever isn't carried over here falls back to its default, so a new field that should
	// outlive a run needs a line of its own. The points are moved out before this record is
	// overwritten.
	GodGunsSaveData fresh;
	fresh.activeID = activeID;
	fresh.playCount = playCount;
	fresh.integralData = std::move(integralData);
	fresh.weaponsDic[firstWeapon] = {firstWeapon};
	*this = std::move(fresh);
	PlayerDataManager::payGiftPackData().directGiftPackData.activityGiftPackInfoDic.Clear();
	PlayerDataManager::ClearActiveData(activeID);
}

// --- Weapons --------------------------------------------------------------------------

void GodGunsSaveData::SetSameLevel()
{
	// The highest level wins: 3, 5 and 1 all become 5.
	int most = 1;
	for(const auto& [id, weapon] : weaponsDic) most = std::max(most, weapon.level);
	for(auto& [id, weapon] : weaponsDic) weapon.level = most;
}

// The id is ignored, because raising a single weapon would break the rule of one level.
void GodGunsSaveData::UpgradeWeapons(int)
{
	for(auto& [id, weapon] : weaponsDic) ++weapon.level;
}

// A new weapon joins at the level the first one has by now. An owned one would be overwritten, so
// callers check before.
void GodGunsSaveData::UnlockWeapons(int ID) { weaponsDic[ID] = {ID, GetWeaponLevelById(firstWeapon)}; }

int GodGunsSaveData::GetWeaponLevelById(int id) const
{
	const GodGunsWeaponsData* const weapon = weaponsDic.Find(id);
	return weapon ? weapon->level : 0;
}

// --- Stages ---------------------------------------------------------------------------

const GodGunsCheckPoint_Data* StageRow(int checkPointID)
{
	return GodGunsCheckPoint_Manage::GetDataByID(std::min(checkPointID, AppConst::GodGunsMaxLv));
}

// Both numbers are stage ids: three past the last row gives 3, and any id within the table gives
// 0.
int StagesBeyondTable(int checkPointID) { return std::max(checkPointID - AppConst::GodGunsMaxLv, 0); }

RangeIncome StageRate()
{
	const GodGunsCheckPoint_Data* const row = StageRow(PlayerDataManager::godGunsSaveData().maxCheckPointID);
	// Without a row both rates are zero.
	return row ? RangeIncome{row->OffineGold, row->OffineScore} : RangeIncome();
}

RangeIncome OfflineRate()
{
	const int beyond = StagesBeyondTable(PlayerDataManager::godGunsSaveData().maxCheckPointID);
	const RangeIncome rate = StageRate();
	// StageRate stands still after the last row, so the growth comes from here: four stages beyond
	// add four times the fixed amounts.
	return {rate.gold + AppConst::GodGunsOffineGold * beyond, rate.points + AppConst::GodGunsOffineScore * beyond};
}

}
