#include "rules/shop/products.h"
#include "config/item_tables.h"
#include "config/shop_tables.h"
#include "rules/globe_events.h"
#include "rules/player_data_manager.h"
#include "rules/services/event_logger.h"
#include "rules/shop/box_shop.h"
#include "rules/shop/medal_data.h"
#include "rules/shop/shop_data.h"

namespace TessaryGame {

namespace {

constexpr int Glints = 1001;

}

// --- Glints -----------------------------------------------------------------------

double DiamondBonus(const Diamond_Data& pack)
{
	return PlayerDataManager::shopData().isBuyDiamond(pack.ID) ? pack.ExtraDiamond : pack.FirstExtra;
}

double BuyDiamonds(const Diamond_Data& pack)
{
	const double glints = pack.DiamondNum + DiamondBonus(pack);
	ShopData& shop = PlayerDataManager::shopData();
	if(!shop.isBuyDiamond(pack.ID)) shop.SetBuyDiamond(pack.ID);
	return glints;
}

// --- Cards ------------------------------------------------------------------------

double BuyCard(const Medal_Data& card, int length)
{
	const int days = card.MedalTime[size_t(length)];
	vector<int> benefits{days};
	if(card.ID == ShopMedalData::Month) benefits = {card.MedalDiamondDaily};
	if(card.ID == ShopMedalData::CampManager)
		benefits = {card.ExtraOfflineBenefits, card.BuildingQueue, card.FightSpeed};
	PlayerDataManager::shopMedalData().BuyMedalDay(card.ID, days, benefits);
	GlobeFunction::Events().ShopBuyMedelEvent.Raise(card.ID);
	return card.MedalDiamond;
}

double TakeDailyDiamonds()
{
	const Medal_Data* const card = Medal_Manage::GetDataByID(ShopMedalData::Month);
	if(!card || !PlayerDataManager::shopMedalData().SetGiveDiamondMedal()) return 0;
	GlobeFunction::Events().ShopBuyMedelEvent.Raise(card->ID);
	NoskLogManager::Instance().LogGems(card->MedalDiamondDaily, 10, 0);
	return card->MedalDiamondDaily;
}

// --- Crates -----------------------------------------------------------------------

OrderedMap<int, double> CrateYield(const SupplyCrate_Data& crate)
{
	OrderedMap<int, double> yield = PlayerDataManager::GetAllBuildProduct(true);
	for(auto& [item, amount] : yield) amount *= crate.SupplyTime;
	return yield;
}

bool PayCrate(const SupplyCrate_Data& crate)
{
	constexpr int firstCrate = 400001, firstReason = 5;
	const Item_Data* const item = Item_Manage::GetDataByID(crate.ItemId);
	const bool isOwned = PlayerDataManager::GetItemNum(crate.ItemId) > 0;
	if(!item || (!isOwned && PlayerDataManager::GetItemNum(Glints) < item->Diamond)) return false;
	if(isOwned)
		PlayerDataManager::AddItemNum(crate.ItemId, -1);
	else
		PlayerDataManager::AddItemNum(Glints, -item->Diamond);
	NoskLogManager& log = NoskLogManager::Instance();
	log.OpenBox(crate.ID, int(isOwned ? BoxOpening::Free : BoxOpening::Glints));
	if(!isOwned) log.LogGems(item->Diamond, 0, firstReason + crate.ID - firstCrate);
	return true;
}

}
