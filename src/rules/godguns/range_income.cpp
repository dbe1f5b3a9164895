/*
 * Pays out and takes in what the range trades outside its hunts: absences, drum, shop and weapons.
 * Amounts pass through PlayerDataManager, while counters, weapons and times lie in the range's
 * save. Where something has a price, Spend comes after the checks and before the gain, so a
 * refusal leaves balances and weapons as they were. Prizes and goods that are counted in minutes
 * use StageRate, absences use OfflineRate.
 */
#include "rules/godguns/range_income.h"
#include "config/app_const.h"
#include "config/godguns_hero_tables.h"
#include "config/godguns_shop_tables.h"
#include "config/item_tables.h"
#include "config/items.h"
#include "engine/time_help.h"
#include "host/basics/log.h"
#include "host/basics/numbers.h"
#include "rules/events/activity_rotation.h"
#include "rules/offline_income.h"
#include "rules/player_data_manager.h"
#include "rules/services/event_logger.h"

namespace TessaryGame {

namespace {

GodGunsSaveData& Save() { return PlayerDataManager::godGunsSaveData(); }

bool IsStillHeld()
{
	return PlayerDataManager::activeGameManageData().GetActivitiesType(GodGunsEm) == ActiveGameType::play;
}

// Takes the whole price or nothing; a balance equal to the price is enough.
bool Spend(int item, double price)
{
	if(PlayerDataManager::GetItemNum(item) < price) return false;
	PlayerDataManager::AddItemNum(item, -price);
	return true;
}

}

PointsTrack RangePoints()
{
	vector<PointsTrack::Step> steps;
	for(const GunGodIntegral_Data& row : GunGodIntegral_Manage::DataArray())
		steps.push_back({row.ID, double(row.NeedIntegral), row.IntegralIcon});
	return {std::move(steps), Save().integralData.allRwardList, PlayerDataManager::GetItemNum(Item::RangePoints)};
}

// --- Absences -------------------------------------------------------------------------

optional<RangeAbsence> PayRangeAbsence()
{
	constexpr int minute = 60;
	GodGunsSaveData& save = Save();
	if(save.isFirstPlayGunGod) return {};
	const int away = TimeHelp::SecondsSince(save.GetGodGunTimeOut());
	Log("枪神离线时间 offLineTime = " + std::to_string(away));
	// An absence of exactly the limit still earns nothing. The saved time isn't renewed here, as
	// that happens only after a payment.
	if(away <= AppConst::ExitGame * minute) return {};
	RangeAbsence absence;
	absence.longest = GlobeFunction::LongestAbsence(false);
	absence.offlineTime = std::min(away, absence.longest);
	const RangeIncome rate = OfflineRate();
	const auto earn = [&](int item, double eachMinute) {
		// The rate is for a minute and the time is in seconds: 30 a minute over 90 seconds make
		// 45.
		const double amount = ToInt(float(eachMinute) / minute * float(absence.offlineTime));
		absence.itemDic[item] = amount;
		PlayerDataManager::AddItemNum(item, amount);
	};
	earn(Item::RangeGold, rate.gold);
	earn(Item::RangePoints, rate.points);
	// Without this the next call would pay for the same absence again.
	save.SaveGodGunTimeOut();
	return absence;
}

// --- The drum -------------------------------------------------------------------------

int SpinPrice(int bet) { return AppConst::SlotConsumption * bet; }

namespace {

// Some prizes are minutes of what the range earns by itself.
RewardInfo PrizeOf(const Slot_Data& row, int bet)
{
	enum
	{
		// The next two follow by counting, 8002 and 8003, so their order must match the ids in the
		// table.
		GoldMinutes = 8001,
		Tokens,
		PointsMinutes
	};
	const RangeIncome rate = StageRate();
	// The bet multiplies the prize just as it does the price. A bet of 3 on a row of 2 minutes
	// gives 6 minutes, which is 75 gold at 12.5 a minute.
	const double count = bet * row.SlotRewardNum;
	switch(row.SlotReward)
	{
	// Going through float first lifts products that fall just short of a whole number:
	// 28.999999999999996 becomes 29 and isn't cut to 28.
	case GoldMinutes: return {Item::RangeGold, std::floor(double(float(rate.gold * count)))};
	case PointsMinutes: return {Item::RangePoints, std::floor(double(float(rate.points * count)))};
	case Tokens: return {Item::RangeTokens, count};
	default: return {row.SlotReward, count};
	}
}

}

optional<RangeSpin> SpinDrum(int bet)
{
	const auto& rows = Slot_Manage::DataArray();
	// The table is checked before the tokens are taken, so an empty one costs nothing.
	if(rows.empty() || !Spend(Item::RangeTokens, SpinPrice(bet))) return {};
	++Save().playSlotCount;
	Save().useCoinNum += SpinPrice(bet); // the piggy bank fills
	const Spin spin = DrawSlot(SlotRows(rows));
	// The drawn index is used on the table itself, so SlotRows must keep the order of its rows.
	const RewardInfo prize = PrizeOf(rows[spin.row], bet);
	PlayerDataManager::AddItemNum(prize.rewardId, prize.rewardNum);
	NoskLogManager::Instance().LogGemsIn({{prize.rewardId, prize.rewardNum}}, GlintsFrom::Drum);
	return RangeSpin{spin.symbols, prize};
}

// --- The shop -------------------------------------------------------------------------

FreeGoods RangeGoods(const GunGodSupply_Data& row)
{
	GodGunsSaveData& save = Save();
	return {{save.godGunShopCoinFreeCount, save.godGunShopCoinADCount, save.shopToday, save.isFreeCountDown,
	            save.freeCountDownOverTime, save.isADCountDown, save.adCountDownOverTime},
	    {row.FreeTime, row.WatchAdTime, row.FreeCd, row.WatchAdCd}};
}

bool HasFreeRangeTokens()
{
	// Only goods without a price in glints count, and only while the event is in play.
	return IsStillHeld() && std::ranges::any_of(GunGodSupply_Manage::DataArray(), [](const GunGodSupply_Data& row) {
		FreeGoods goods = RangeGoods(row);
		goods.Refill();
		return row.NeedDiamond == 0 && goods.Now() == FreeGoods::Free;
	});
}

RewardInfo GoodsOf(const GunGodSupply_Data& row)
{
	const Item_Data* const item = Item_Manage::GetDataByID(row.ItemId);
	// Without a resource type the value is a plain number of the item itself. Otherwise it is
	// minutes of gold, rounded up: 5 minutes at 2.5 make 13.
	if(!item || item->ResourceType == 0) return {row.ItemId, double(row.Value)};
	return {item->ResourceType, std::ceil(double(float(StageRate().gold * row.Value)))};
}

// Only takes and logs the price; handing over what GoodsOf names is left to the caller.
bool PayGoods(const GunGodSupply_Data& row)
{
	constexpr int firstPriced = 600002;
	if(!Spend(Item::Glints, row.NeedDiamond))
	{
		Log("钻石不够");
		return false;
	}
	// The log's source follows from the row's id: 600002 is FirstModeGoods and 600004 is two after
	// it. Ids and sources must therefore run in the same order.
	NoskLogManager::Instance().LogGems(
	    row.NeedDiamond, {}, GlintsFor(int(GlintsFor::FirstModeGoods) + row.ID - firstPriced));
	return true;
}

// --- Weapons --------------------------------------------------------------------------

bool UpgradeWeapon()
{
	GodGunsSaveData& save = Save();
	// All weapons share one level, so the first one's level sets the price for all. It is read
	// before the upgrade raises it.
	const int level = save.GetWeaponLevelById(GodGunsSaveData::firstWeapon);
	if(!Spend(Item::RangeGold, double(GodGunsSaveData::GetWeaponUpGold(level)))) return false;
	save.UpgradeWeapons(GodGunsSaveData::firstWeapon);
	return true;
}

bool IsPackWeaponSold() { return IsStillHeld() && !Save().isDouble; }

bool BuyWeapon(int weaponID)
{
	const GodGunsWeapons_Data* const row = GodGunsWeapons_Manage::GetDataByID(weaponID);
	if(!row || Save().weaponsDic.Has(weaponID)) return false;
	// Weapons that come with a stage or in the pack have no price here, so they are turned away
	// before anything is spent.
	if(row->UnlockType != ForGlints && row->UnlockType != ForGold) return false;
	if(!Spend(row->UnlockType == ForGlints ? Item::Glints : Item::RangeGold, row->UnlockVaule)) return false;
	Save().UnlockWeapons(weaponID);
	return true;
}

void UnlockReachedWeapons()
{
	GodGunsSaveData& save = Save();
	// The table counts stages as players do, so a save at 1005 unlocks what asks for 5 or less.
	// Owned weapons are passed over, which makes repeated calls harmless.
	for(const GodGunsWeapons_Data& row : GodGunsWeapons_Manage::DataArray())
		if(row.UnlockType == AtStage && row.UnlockVaule <= save.StageNumber() && !save.weaponsDic.Has(row.ID))
			save.UnlockWeapons(row.ID);
}

}
