// What the player has: items in their places, heroes' cards, and beds.
#include "config/items.h"
#include "config/json_manager.h"
#include "rules/camp/build_save_base.h"
#include "rules/heroes/hero_save_data.h"
#include "rules/item_events.h"
#include "tests/rules/camp.h"

using namespace TessaryGame;
using Data = PlayerDataManager;

namespace {

using Item::Glints;
constexpr int Wood = 15, MinutesOfWood = 5015;

using Changes = vector<std::pair<int, double>>;

// Writes down each change from its making to its end. The subscriptions hold this object's
// address, so it must not be copied or moved. The list and counts are declared before them and so
// outlive them.
struct HeardChanges
{
	Changes items;
	int diamondsSpent = 0, diamondsGained = 0;
	Subscription item =
	    Module<ItemEvents>().AddItemNumEvent.Listen([this](int id, double amount) { items.emplace_back(id, amount); });
	Subscription spent = Module<ItemEvents>().ConsumeDiamondEvent.Listen([this] { ++diamondsSpent; });
	Subscription gained = Module<ItemEvents>().AddDiamondEvent.Listen([this] { ++diamondsGained; });
};

}

TEST(ItemsTest, ASpendTakesAtMostWhatIsThereAndEveryChangeIsHeard)
{
	const Camp camp;
	HeardChanges heard;
	// Setting an amount is not reported: the list checked below holds only what AddItemNum did.
	Data::SetItemNum(Glints, 3);
	// Only 3 are there, so 3 are taken, and the event tells -3 rather than the -5 asked for.
	Data::AddItemNum(Glints, -5);
	EXPECT_EQ(Data::GetItemNum(Glints), 0);
	Data::AddItemNum(Glints, 4.9);
	EXPECT_EQ(Data::GetItemNum(Glints), 4) << "the player's own items are whole";
	EXPECT_EQ(heard.diamondsSpent, 1);
	EXPECT_EQ(heard.diamondsGained, 1) << "whoever shows glints need not be told by those who give them";

	Data::SetItemNum(Wood, 10);
	Data::AddItemNum(Wood, -2.5);
	// Both numbers lead to the same stock, and the amount is read in pieces of wood, not in
	// minutes.
	EXPECT_EQ(Data::GetItemNum(MinutesOfWood), 7.5) << "minutes of wood are counted as wood";
	EXPECT_EQ(heard.items, (Changes{{Glints, -3}, {Glints, 4}, {Wood, -2.5}}));
	Data::SetItemNum(Wood, -1);
	EXPECT_EQ(Data::GetItemNum(Wood), 0);
}

TEST(ItemsTest, AnActivityHasItsOwnItemsAndSomeWithoutEnd)
{
	constexpr int ParcelYard = 1002, Endless = 2, Coins = 7004;
	const Camp camp(ParcelYard);
	const HeardChanges heard;
	// A spend leaves an endless item as it was, yet it is still reported, with a change of 0.
	Data::AddItemNum(Endless, -100);
	EXPECT_EQ(Data::GetItemNum(Endless), std::numeric_limits<double>::max());
	EXPECT_EQ(heard.items, (Changes{{Endless, 0}}));

	Data::SetItemNum(Coins, 5);
	Data::SetItemNum(Glints, 5);
	// Clears what belongs to the activity; the player's glints stay with him.
	Data::ClearActiveData(ParcelYard);
	EXPECT_EQ(Data::GetItemNum(Coins), 0);
	EXPECT_EQ(Data::GetItemNum(Glints), 5);
}

TEST(ItemsTest, TheFirstCardBecomesTheHero)
{
	const Camp camp;
	const HeardChanges heard;
	const auto [card, hero] = *JsonManager::Get().cardToHeroDic.begin();
	// One of the three cards is used up for the hero. The other two go into the stock, and only
	// these are reported.
	Data::AddItemNum(card, 3);
	EXPECT_TRUE(Data::heroSaveData().heroDic.Has(hero));
	EXPECT_EQ(Data::GetItemNum(card), 2);
	EXPECT_EQ(heard.items, (Changes{{card, 2}}));
}

TEST(BedsTest, TheFirstFreeBedIsFoundInTheOrderOfBuilding)
{
	constexpr int First = 2, Second = 3;
	Camp camp;
	// Both references point into the building records, so building the second must leave the first
	// record where it is.
	auto& first = camp.Build(First).workPeopleList;
	auto& second = camp.Build(Second).workPeopleList;
	ASSERT_TRUE(first.size() > 1 && second.size() > 1);
	// Any number but 0 means a taken bed, and 0 a free one. All are taken here.
	std::ranges::fill(first, 1);
	std::ranges::fill(second, 1);
	// Without a free bed the answer is 0. Asked with true, it falls back on the first bedroom.
	EXPECT_EQ(Data::GetEmptyBedroom(false).bedroom, 0);
	EXPECT_EQ(Data::GetEmptyBedroom(true).bedroom, First) << "somebody has to sleep there";
	second[1] = 0;
	EXPECT_EQ(Data::GetEmptyBedroom(true).bedroom, Second);
	EXPECT_EQ(Data::GetEmptyBedroom(true).index, 1);
	EXPECT_EQ(Data::GetBedroomCurWorkerNum(Second), int(second.size()) - 1);
	// Building 0 asks for all bedrooms together.
	EXPECT_EQ(Data::GetBedroomMaxWorkerNum(0), int(first.size() + second.size()));
	EXPECT_EQ(Data::GetEmptyCure(), -1) << "no infirmary yet";
}

TEST(ProductionTest, GiftsOfMinutesArePaidBeforeTheBuildingStands)
{
	constexpr int WoodCutter = 5;
	Camp camp;
	EXPECT_EQ(Data::ItemProduct(Wood, true, false), 0);
	// With its last argument true, ItemProduct gives what wood would bring, although nothing makes
	// it yet.
	const double promised = Data::ItemProduct(Wood, true, true);
	EXPECT_GT(promised, 0);
	EXPECT_LT(promised, 1e6);
	HeardChanges heard;
	// Ten minutes are turned into wood on the spot: ten times the output of one minute, reported
	// as wood and not as minutes.
	Data::AddItemNum(MinutesOfWood, 10);
	EXPECT_EQ(heard.items.front().first, Wood);
	EXPECT_NEAR(heard.items.front().second, promised * 10, 1e-3);

	camp.Build(WoodCutter, 1);
	// From now on the amount comes from a real workshop, so it no longer needs the promise.
	EXPECT_GT(Data::ItemProduct(Wood, true, false), 0);
	EXPECT_TRUE(Data::GetAllBuildProduct(false).Has(Wood));
}
