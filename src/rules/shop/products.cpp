/*
 * Marks purchases in the saved records of the shop, the cards, the gift packs and the side modes,
 * and reads their contents from the config tables. Where a table row is needed, it is looked up
 * before a record changes, so a missing row uses nothing up. The records decide what the next
 * purchase yields, which is why bonuses and contents are read before the mark is set. Gift packs
 * pass through Reported on their way out, which logs the glints in them.
 */
#include "rules/shop/products.h"
#include "config/item_tables.h"
#include "config/items.h"
#include "config/logistic_hero_tables.h"
#include "config/shop_tables.h"
#include "host/basics/numbers.h"
#include "rules/godguns/save_data.h"
#include "rules/logistic/manager.h"
#include "rules/player_data_manager.h"
#include "rules/reward.h"
#include "rules/services/event_logger.h"
#include "rules/shop/box_shop.h"
#include "rules/shop/gift_packs.h"
#include "rules/shop/medal_data.h"
#include "rules/shop/shop_data.h"
#include "rules/shop/shop_events.h"

namespace TessaryGame {

namespace {

// Books the glints at once and hands the number back, so that a purchase can do both in its return
// statement.
double GiveGlints(double glints)
{
	if(glints > 0) PlayerDataManager::AddItemNum(Item::Glints, glints);
	return glints;
}

}

// --- Glints -----------------------------------------------------------------------

double DiamondBonus(const Diamond_Data& pack)
{
	return PlayerDataManager::shopData().isBuyDiamond(pack.ID) ? pack.ExtraDiamond : pack.FirstExtra;
}

double BuyDiamonds(const Diamond_Data& pack)
{
	// Has to come before the mark, which switches DiamondBonus from FirstExtra to ExtraDiamond.
	// With DiamondNum 100, FirstExtra 100 and ExtraDiamond 20, the first purchase gives 200 and a
	// later one 120.
	const double glints = pack.DiamondNum + DiamondBonus(pack);
	ShopData& shop = PlayerDataManager::shopData();
	if(!shop.isBuyDiamond(pack.ID)) shop.SetBuyDiamond(pack.ID);
	return GiveGlints(glints);
}

// --- Cards ------------------------------------------------------------------------

double BuyCard(const Medal_Data& card, int length)
{
	// The length counts from 0 and must lie inside MedalTime.
	const int days = card.MedalTime[size_t(length)];
	// The order matters, as readers of markUpDic go by position: the month card has its daily
	// amount in front, the manager's card three values. Other cards just note their days.
	vector<int> benefits{days};
	if(card.ID == ShopMedalData::Month) benefits = {card.MedalDiamondDaily};
	if(card.ID == ShopMedalData::CampManager)
		benefits = {card.ExtraOfflineBenefits, card.BuildingQueue, card.FightSpeed};
	PlayerDataManager::shopMedalData().BuyMedalDay(card.ID, days, benefits);
	// Raised after the record is stored, so that listeners who ask for the card find the new one.
	Module<ShopEvents>().ShopBuyMedelEvent.Raise(card.ID);
	return GiveGlints(card.MedalDiamond);
}

double TakeDailyDiamonds()
{
	const Medal_Data* const card = Medal_Manage::GetDataByID(ShopMedalData::Month);
	// The row is tested first, because SetGiveDiamondMedal already marks the day as taken. It
	// refuses when the card does not run or today is marked.
	if(!card || !PlayerDataManager::shopMedalData().SetGiveDiamondMedal()) return 0;
	Module<ShopEvents>().ShopBuyMedelEvent.Raise(card->ID);
	NoskLogManager::Instance().LogGems(card->MedalDiamondDaily, GlintsFrom::Card);
	return GiveGlints(card->MedalDiamondDaily);
}

// --- Crates -----------------------------------------------------------------------

OrderedMap<int, double> CrateYield(const SupplyCrate_Data& crate)
{
	OrderedMap<int, double> yield = PlayerDataManager::GetAllBuildProduct(true);
	// The product is scaled by the crate's time: 50 of an item and a SupplyTime of 4 give 200.
	for(auto& [item, amount] : yield) amount *= crate.SupplyTime;
	return yield;
}

bool PayCrate(const SupplyCrate_Data& crate)
{
	constexpr int firstCrate = 400001;
	const Item_Data* const item = Item_Manage::GetDataByID(crate.ItemId);
	// Read once before anything is taken, since the payment and both log entries depend on it.
	const bool isOwned = PlayerDataManager::GetItemNum(crate.ItemId) > 0;
	// Glints matter only when no crate is in stock. Without an item row there is no price, and the
	// crate stays shut either way.
	if(!item || (!isOwned && PlayerDataManager::GetItemNum(Item::Glints) < item->Diamond)) return false;
	if(isOwned)
		PlayerDataManager::AddItemNum(crate.ItemId, -1);
	else
		PlayerDataManager::AddItemNum(Item::Glints, -item->Diamond);
	NoskLogManager& log = NoskLogManager::Instance();
	log.OpenBox(crate.ID, int(isOwned ? BoxOpening::Free : BoxOpening::Glints));
	// Crate ids and the values of GlintsFor have to run in step: crate 400002 is logged as
	// FirstCrate + 1.
	if(!isOwned) log.LogGems(item->Diamond, {}, GlintsFor(int(GlintsFor::FirstCrate) + crate.ID - firstCrate));
	return true;
}

// --- Single items -----------------------------------------------------------------

int64_t PriceOf(const vector<RewardInfo>& items)
{
	// Each amount is cut to a whole number before it is multiplied: 2.7 of an item at 10 glints
	// cost 20.
	int64_t price = 0;
	for(const auto& [id, amount] : items)
		if(const Item_Data* const item = Item_Manage::GetDataByID(id)) price += ToInt64(amount) * item->Diamond;
	return price;
}

bool BuyItems(const vector<RewardInfo>& items)
{
	const double price = double(PriceOf(items));
	// Tested against the whole price before the first item is handed over, so a list is bought
	// completely or not at all.
	if(PlayerDataManager::GetItemNum(Item::Glints) < price) return false;
	for(const auto& [id, amount] : items) PlayerDataManager::AddItemNum(id, amount);
	PlayerDataManager::AddItemNum(Item::Glints, -price);
	return true;
}

// --- Limited gifts ----------------------------------------------------------------

int GiftsLeft(const LimitedGift_Data& gift)
{
	// Each purchase left one entry in giftDic, so a quota of 3 with two entries leaves 1. The
	// lower bound of 0 matters when a quota is smaller than the purchases made, because
	// BuyLimitedGift tests for exactly 0.
	return std::max(gift.QuotaNum - int(std::ranges::count(PlayerDataManager::shopData().giftDic, gift.ID)), 0);
}

OrderedMap<int, double> BuyLimitedGift(const LimitedGift_Data& gift)
{
	if(GiftsLeft(gift) == 0) return {};
	PlayerDataManager::shopData().SetBuyGift(gift.ID);
	return RewardOf(gift.GiftReward, gift.GiftRewardNum);
}

// --- Gift packs -------------------------------------------------------------------

namespace {

OrderedMap<int, double> Reported(OrderedMap<int, double> reward)
{
	NoskLogManager::Instance().LogGemsIn(reward, GlintsFrom::Gifts);
	return reward;
}

}

OrderedMap<int, double> BuyGiftPack(int id)
{
	const DirectGiftPack_Data* const row = DirectGiftPack_Manage::GetDataByID(id);
	if(!row) return {};
	// Reached only with a known row, so an unknown id leaves the offers alone.
	PlayerDataManager::payGiftPackData().directGiftPackData.Buy(id);
	return Reported(RewardOf(row->ItemId, row->ItemNum));
}

OrderedMap<int, double> ChoiceContents(int choice)
{
	const auto& offer = PlayerDataManager::payGiftPackData().multipleChoiceGiftPackData;
	if(!offer) return {};
	// One lambda serves all three tables, which works because their rows have the same type.
	const auto contents = [&](const MultipleChoiceReward1001_Data* row) {
		return row ? RewardOf(row->itemId, row->Num) : OrderedMap<int, double>();
	};
	// The choice picks the table and the offer's curId the row in it, so one curId decides the
	// contents of all three packs.
	switch(choice)
	{
	case 1001: return contents(MultipleChoiceReward1001_Manage::GetDataByID(offer->curId));
	case 1002: return contents(MultipleChoiceReward1002_Manage::GetDataByID(offer->curId));
	case 1003: return contents(MultipleChoiceReward1003_Manage::GetDataByID(offer->curId));
	default: return {};
	}
}

OrderedMap<int, double> TakeChoices(const vector<int>& choices)
{
	OrderedMap<int, double> all;
	// Amounts of the same item are added up: two packs with 5 each give 10.
	for(const int choice : choices)
		for(const auto& [item, amount] : ChoiceContents(choice)) all[item] += amount;
	// Comes after the contents are collected, since ChoiceContents reads the offer that is moved
	// on here.
	if(auto& offer = PlayerDataManager::payGiftPackData().multipleChoiceGiftPackData) offer->SetNextTime();
	return Reported(all);
}

OrderedMap<int, double> TakeNextOfChain()
{
	auto& chain = PlayerDataManager::payGiftPackData().astralAccumulateGiftPackData;
	const auto* const row = chain ? AstralAccumulateReward_Manage::GetDataByID(chain->curFirstId) : nullptr;
	if(!row) return {};
	// The row was found with the old curFirstId and belongs to the table, so moving the chain on
	// does not change what is returned.
	chain->Advance();
	return Reported(RewardOf(row->Rewards, row->RewardNums));
}

OrderedMap<int, double> TakeAccumulated()
{
	PayGiftPackData& gifts = PlayerDataManager::payGiftPackData();
	// The lookup below reads the optional without a test of its own and relies on this one.
	if(!gifts.HasAccumulate()) return {};
	const auto* const row = AstralAccumulateReward_Manage::GetDataByID(gifts.accumulateGiftPackData->curFirstId);
	if(!row) return {};
	++gifts.accumulateGiftPackData->curFirstId;
	return Reported(RewardOf(row->Rewards, row->RewardNums));
}

OrderedMap<int, double> TakeEncounter()
{
	constexpr int firstDay = 1001;
	PayGiftPackData& gifts = PlayerDataManager::payGiftPackData();
	auto& welcome = gifts.encounterGiftPackData;
	const auto* const row =
	    welcome && welcome->HasGift() ? EncounterGiftReward_Manage::GetDataByID(welcome->curId) : nullptr;
	if(!row) return {};
	// The first day's gift sets the time of the next one; a later gift goes to
	// GetAllEncounterRewards instead. The row was fetched before, so the answer does not depend on
	// what either does to curId.
	if(welcome->curId == firstDay)
		welcome->SetNextTime();
	else
		gifts.GetAllEncounterRewards();
	return Reported(RewardOf(row->Rewards, row->RewardNums));
}

// --- Side modes -------------------------------------------------------------------

void TakeWeaponPack()
{
	GodGunsSaveData& mode = PlayerDataManager::godGunsSaveData();
	mode.UnlockWeapons(GodGunsSaveData::packWeapon);
	mode.isDouble = true;
}

void TakeBonusStand(int activity)
{
	// An activity without a row gives no bonus and is not marked as bought.
	const ActivityPayBonus_Data* const row = ActivityPayBonus_Manage::GetDataByID(activity);
	ActivtyBuffGiftData& stands = PlayerDataManager::payGiftPackData().activtyBuffGiftData;
	if(!row) return;
	for(const int buff : row->BonusBuffType) LogisticBaseManager::AddBuff(buff);
	if(!stands.IsPurchased(activity)) stands.AddPurchasedId(activity);
}

}
