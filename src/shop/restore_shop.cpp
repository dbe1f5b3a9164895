/*
 * Grants what a shop product stands for. RestoreProduct uses the product's number as an index into
 * a fixed catalogue and calls the function found there with its stored argument. The functions
 * look up the table row or the player's data and hand over items, cards, passes or offers. IsSold
 * searches the same catalogue, so a gift pack without an entry there cannot be bought from its
 * card.
 */
#include "shop/restore_shop.h"
#include "config/gift_tables.h"
#include "config/items.h"
#include "config/shop_tables.h"
#include "game/reward_grant.h"
#include "rules/events/war_order.h"
#include "rules/godguns/save_data.h"
#include "rules/player_data_manager.h"
#include "rules/reward.h"
#include "rules/shop/gift_packs.h"
#include "rules/shop/medal_data.h"
#include "rules/shop/products.h"
#include "rules/shop/shop_data.h"

namespace TessaryGame {

namespace {

struct Product // by its place in E_ProductType
{
	void (*grant)(int);
	int argument = 0;
};

// Fits a grant without an argument to the catalogue's signature. The function is a template
// parameter, so each one gets a wrapper whose address can stand in a constant table.
template<void (*grant)()>
void Plain(int)
{
	grant();
}

using Shop = RestoreShop;
// The order is the key: an entry's index must equal its value in E_ProductType, so a new product
// goes to the same place in both. Index 0 is diamond pack 500001, and index 6 the month card. Gift
// packs do not stand in one run, as the weapons come between 1009 and 1010.
constexpr Product catalogue[]{{Shop::BuyDiamond, 500001}, {Shop::BuyDiamond, 500002}, {Shop::BuyDiamond, 500003},
    {Shop::BuyDiamond, 500004}, {Shop::BuyDiamond, 500005}, {Shop::BuyDiamond, 500006}, {Plain<Shop::BuyMonthCard>},
    {Plain<Shop::BuyNoadsWeek>}, {Plain<Shop::BuyNoadsMonth>}, {Plain<Shop::BuyCampmanager>},
    {Plain<Shop::BuyBattlepass>}, {Plain<Shop::BuyBattlepassAdvanced>}, {Shop::BuyMcGift, 1001},
    {Shop::BuyMcGift, 1002}, {Shop::BuyMcGift, 1003}, {Plain<Shop::BuyAllMcGift>}, {Plain<Shop::BuyAstralGift>},
    {Shop::BuyPigBank, 1}, {Shop::BuyPigBank, 2}, {Shop::BuyPigBank, 3}, {Shop::BuyGiftPack, 1001},
    {Shop::BuyGiftPack, 1002}, {Shop::BuyGiftPack, 1003}, {Shop::BuyGiftPack, 1004}, {Shop::BuyGiftPack, 1005},
    {Shop::BuyGiftPack, 1006}, {Shop::BuyGiftPack, 1007}, {Shop::BuyGiftPack, 1008}, {Shop::BuyGiftPack, 1009},
    {Plain<Shop::BuyWeapons>}, {Shop::BuyGiftPack, 1010}, {Shop::BuyGiftPack, 1011}, {Shop::BuyGiftPack, 1012},
    {Shop::BuyGiftPack, 1013}, {Shop::BuyGiftPack, 1014}, {Shop::BuyGiftPack, 1015}, {Shop::BuyGiftPack, 1016},
    {Shop::BuyGiftPack, 1017}, {Shop::BuyGiftPack, 1018}, {Shop::BuyGiftPack, 2001}, {Shop::BuyGiftPack, 2002},
    {Shop::BuyGiftPack, 2003}, {Shop::BuyGiftPack, 2004}, {Shop::BuyGiftPack, 2005}, {Shop::BuyGiftPack, 2006},
    {Shop::BuyGiftPack, 2007}, {Shop::BuyGiftPack, 2008}, {Shop::BuyGiftPack, 2009}, {Shop::BuyGiftPack, 2010},
    {Shop::BuyActiveBuffGift, 1002}, {Shop::BuyActiveBuffGift, 1003}};
// Stops the build when one side has grown without the other, as long as goldhammer is the last
// value. Two entries that have changed places pass unnoticed.
static_assert(std::size(catalogue) == size_t(E_ProductType::goldhammer) + 1);

void Give(const OrderedMap<int, double>& reward) { GlobeFunction::OpenReward(reward, OpenType::OnlyData); }

// An id without a row gives nothing. The length tells apart the terms of one card: for NoAds, 0 is
// the week and 1 the month.
void GiveCard(int id, int length = 0)
{
	if(const Medal_Data* const card = Medal_Manage::GetDataByID(id)) BuyCard(*card, length);
}

}

void RestoreProduct(E_ProductType product)
{
	// The product must lie within the catalogue, as its value is the index itself.
	const Product& sold = catalogue[size_t(product)];
	sold.grant(sold.argument);
}

bool IsSold(int giftPack)
{
	return std::ranges::any_of(catalogue, [giftPack](const Product& product) {
		// The argument alone would not do: 1001 to 1003 are also choices of BuyMcGift, so the
		// function is compared as well.
		return product.grant == RestoreShop::BuyGiftPack && product.argument == giftPack;
	});
}

void RestoreShop::BuyDiamond(int diamondId)
{
	const Diamond_Data* const pack = Diamond_Manage::GetDataByID(diamondId);
	if(!pack) return;
	// Asked before the purchase is recorded; the other way round the extra would never be given. A
	// pack of 60 with an extra of 30 gives 90 the first time and 60 after that.
	const bool isFirst = !PlayerDataManager::shopData().isBuyDiamond(diamondId);
	if(isFirst) PlayerDataManager::shopData().SetBuyDiamond(diamondId);
	Give({{Item::Glints, double(pack->DiamondNum + (isFirst ? pack->FirstExtra : 0))}});
}

void RestoreShop::BuyGiftPack(int shopId)
{
	if(const auto* const pack = DirectGiftPack_Manage::GetDataByID(shopId)) Give(RewardOf(pack->ItemId, pack->ItemNum));
}

void RestoreShop::BuyMonthCard() { GiveCard(ShopMedalData::Month); }
void RestoreShop::BuyNoadsWeek() { GiveCard(ShopMedalData::NoAds, 0); }
void RestoreShop::BuyNoadsMonth() { GiveCard(ShopMedalData::NoAds, 1); }
void RestoreShop::BuyCampmanager() { GiveCard(ShopMedalData::CampManager); }

void RestoreShop::BuyBattlepass() { PlayerDataManager::warOrderData().GrantPass(PassType::Regular); }
void RestoreShop::BuyBattlepassAdvanced() { PlayerDataManager::warOrderData().GrantPass(PassType::Deluxe); }

void RestoreShop::BuyMcGift(int shopId) { Give(TakeChoices({shopId})); }
// The same three ids that MultipleChoicePanel gives to its cards, taken in one call as its button
// for all does.
void RestoreShop::BuyAllMcGift() { Give(TakeChoices({1001, 1002, 1003})); }
void RestoreShop::BuyAstralGift() { Give(TakeNextOfChain()); }

void RestoreShop::BuyPigBank(int)
{
	// The argument plays no part: the products with 1, 2 and 3 all break the bank the player has
	// now.
	const double coins = PlayerDataManager::godGunsSaveData().BreakPiggyBank(Item::RangeTokens);
	GlobeFunction::OpenReward({{Item::RangeTokens, coins}}, OpenType::DataAndView);
}
void RestoreShop::BuyWeapons() { TakeWeaponPack(); }
void RestoreShop::BuyActiveBuffGift(int id) { TakeBonusStand(id); }

void RestoreShop::BuyEncountergift() { Give(TakeEncounter()); }

}
