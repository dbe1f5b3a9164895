// Every product of the catalogue, bought once.
#include "config/gift_tables.h"
#include "config/items.h"
#include "config/shop_tables.h"
#include "host/basics/log.h"
#include "rules/godguns/save_data.h"
#include "rules/reward.h"
#include "rules/shop/gift_packs.h"
#include "rules/shop/medal_data.h"
#include "rules/shop/shop_data.h"
#include "shop/restore_shop.h"
#include "tests/rules/camp.h"

using namespace TessaryGame;

namespace {

double Glints() { return Camp::Data::GetItemNum(Item::Glints); }

}

// One camp goes through the whole catalogue, so the order matters: the week's card is judged
// against the month's bought before it, and the choice and the chain must be set up before they
// are sold.
TEST(Products, OfAllFamiliesGiveWhatTheyHold)
{
	Camp camp(3);
	host::ShowLog(false);
	PayGiftPackData& gifts = Camp::Data::payGiftPackData();
	gifts.InitMultipleChoice();
	gifts.InitastralAccumulate();
	using enum E_ProductType;
	// The number serves both as row and as product, so the first six values of E_ProductType must
	// follow the order of the table.
	for(int pack = 0; pack < 6; ++pack)
	{
		const Diamond_Data& row = Diamond_Manage::DataArray()[size_t(pack)];
		// Each is bought twice. The first purchase adds FirstExtra and the second adds nothing.
		for(const int bonus : {row.FirstExtra, 0})
		{
			const double before = Glints();
			RestoreProduct(E_ProductType(pack));
			EXPECT_EQ(Glints() - before, row.DiamondNum + bonus) << row.ID;
		}
	}
	// A card must be held after its purchase and bring its glints at once: 300 for the month, none
	// for the others.
	const auto card = [](E_ProductType product, int id, double glints) {
		const double before = Glints();
		RestoreProduct(product);
		EXPECT_TRUE(Camp::Data::shopMedalData().isBuyMedal(id)) << id;
		EXPECT_EQ(Glints() - before, glints) << id;
	};
	card(monthcard, ShopMedalData::Month, 300);
	card(noadsmonth, ShopMedalData::NoAds, 0);
	card(noadsweek, ShopMedalData::NoAds, 0);
	EXPECT_EQ(Camp::Data::shopMedalData().GetMedalMarkUpDic(2), std::vector<int>{7})
	    << "a week takes the month's place";
	card(campmanager, ShopMedalData::CampManager, 0);

	// Gift packs bring all of their items, whether they are on offer or not.
	for(const DirectGiftPack_Data& row : DirectGiftPack_Manage::DataArray())
	{
		// The IDs form three runs, each counted from its own first product: 1003 becomes packagea
		// + 2, 1012 becomes heroc + 2 and 2004 becomes logisticsa + 3. Within a run, products and
		// IDs must keep the same order.
		const int place = row.ID < 1010 ? row.ID - 1001 + int(packagea)
		    : row.ID < 2000             ? row.ID - 1010 + int(heroc)
		                                : row.ID - 2001 + int(logisticsa);
		const double before = Glints();
		RestoreProduct(E_ProductType(place));
		const auto reward = RewardOf(row.ItemId, row.ItemNum);
		// A pack without glints has no such entry, and then the balance must not change.
		const double* const glints = reward.Find(Item::Glints);
		EXPECT_EQ(Glints() - before, glints ? *glints : 0) << row.ID;
		EXPECT_TRUE(IsSold(row.ID));
	}
	EXPECT_FALSE(IsSold(4711));

	const double before = Glints();
	RestoreProduct(multipleall);
	EXPECT_EQ(Glints() - before, 300);
	EXPECT_FALSE(gifts.HasMultipleChoice());
	RestoreProduct(continuous);
	EXPECT_EQ(gifts.astralAccumulateGiftPackData->curFirstId, 1002);

	GodGunsSaveData& range = Camp::Data::godGunsSaveData();
	range.Begin(1001);
	// The banks are bought out of order on purpose. Whichever is named, the current one pays its
	// Restitution and the next takes its place, up to 1003, which then stays.
	for(const E_ProductType bank : {pigbank3, pigbank1, pigbank2, pigbank1})
	{
		const int now = range.curPiggyBankId;
		const double coins = Camp::Data::GetItemNum(Item::RangeTokens);
		// The coins are set anew each time, so that their return to 0 can be seen.
		range.useCoinNum = 5000;
		RestoreProduct(bank);
		EXPECT_EQ(Camp::Data::GetItemNum(Item::RangeTokens) - coins, PiggyBank_Manage::GetDataByID(now)->Restitution);
		EXPECT_EQ(range.curPiggyBankId, std::min(now + 1, 1003));
		EXPECT_EQ(range.useCoinNum, 0);
	}
	RestoreProduct(weapons);
	EXPECT_TRUE(range.isDouble && range.weaponsDic.Has(1005));
	RestoreProduct(goldairplane);
	EXPECT_TRUE(gifts.IsPurchasedActivtyBuffGift(1002));
	EXPECT_FALSE(gifts.IsPurchasedActivtyBuffGift(1003));

	gifts.InitEncounter();
	RestoreShop::BuyEncountergift();
	EXPECT_FALSE(gifts.encounterGiftPackData->IsCanGetNextReward());
	// Seventeen hours are less than a full day: what counts is that the date has changed, not that
	// 24 hours have gone by.
	camp.host.PassTime(17 * 3600);
	EXPECT_TRUE(gifts.encounterGiftPackData->IsCanGetNextReward()) << "the next day";
	RestoreShop::BuyEncountergift();
	EXPECT_TRUE(gifts.encounterGiftPackData->isGetAllRewards);
}
