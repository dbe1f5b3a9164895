// One door for every press on a building: nobody pays less than the price, and nothing begins that may not.
#include "config/building_tables.h"
#include "config/items.h"
#include "engine/time_help.h"
#include "rules/camp/chapter_base.h"
#include "rules/camp/construction.h"
#include "tests/rules/camp.h"

using namespace TessaryGame;
using enum Construction::Answer;

namespace {

using Item::Glints;
constexpr int Woodshed = 5, Kitchen = 6, Farm = 8;

// Sets the amounts instead of adding to them, so a share of 1 is exactly the price, whatever was
// there before.
void Stock(Camp& camp, const vector<BuildCost>& costs, double share)
{
	for(const BuildCost& cost : costs) camp.Chapter().ItemDic.Set(cost.itemID, cost.itemNum * share);
}

}

TEST(Construction, TakesTheWholePriceOrLeavesAllAsItWas)
{
	Camp camp;
	const vector<BuildCost> costs = BuildRules::BuildCosts(Kitchen);
	ASSERT_FALSE(costs.empty());
	Stock(camp, costs, .99); // burnt while the game was asking
	EXPECT_EQ(Construction::Begin(Kitchen), Short);
	// A refusal must leave no building site and must not have taken a part of the price.
	EXPECT_FALSE(Camp::Data::GetBuildDataByID(Kitchen));
	EXPECT_GT(Camp::Data::GetItemNum(costs[0].itemID), 0);

	Stock(camp, costs, 1);
	EXPECT_EQ(Construction::Begin(Kitchen), Done);
	for(const BuildCost& cost : costs) EXPECT_EQ(Camp::Data::GetItemNum(cost.itemID), 0);
	EXPECT_EQ(Construction::Begin(Kitchen), Waits) << "it stands there already";
	EXPECT_EQ(Construction::Raise(BuildTrack::Work, Kitchen), Waits) << "a building site";
	// Nothing was put in stock for the Woodshed, so only the tutorial flag lets it begin.
	EXPECT_EQ(Construction::Begin(Woodshed, true), Done) << "the tutorial takes what there is";
	// The full price of the Farm is there. With Kitchen and Woodshed still under way, the refusal
	// can only come from the builders.
	Stock(camp, BuildRules::BuildCosts(Farm), 1);
	EXPECT_EQ(Construction::Begin(Farm), BuildersBusy);
}

TEST(Construction, AnArtifactIsPaidOnce)
{
	Camp camp(2);
	const int price = BuildChapter_Manage::GetDataByID(Kitchen)->ArtifactCost;
	ASSERT_GT(price, 0);
	// One short of two artifacts: the first purchase leaves price - 1, which the last check needs.
	Camp::Data::SetItemNum(Glints, 2 * price - 1);
	EXPECT_EQ(Construction::BuyArtifact(Kitchen), Waits) << "nothing to put it into";
	camp.Chapter().AddNewBuildSave(Kitchen, true);
	EXPECT_EQ(Construction::BuyArtifact(Kitchen), Done);
	EXPECT_EQ(Construction::BuyArtifact(Kitchen), Waits) << "it is there";
	EXPECT_EQ(Camp::Data::GetItemNum(Glints), price - 1);
	// Taking the artifact away again gets the last purchase past the question whether it is there,
	// so that it fails at the price.
	camp.Chapter().buildDic.Find(Kitchen)->artifactLv = 0;
	EXPECT_EQ(Construction::BuyArtifact(Kitchen), Short);
}

TEST(Construction, HasteCostsWhatIsLeft)
{
	Camp camp;
	BuildSaveBase& site = camp.Chapter().AddNewBuildSave(Woodshed, false);
	// At 101 seconds haste costs 6 and the player has 5. Two seconds later 99 are left, the price
	// has fallen to 5, and the purchase takes all he has.
	site.buildingTime = TimeHelp::GetNowTime().AddSeconds(101);
	EXPECT_EQ(Construction::Price(Woodshed, Construction::Haste::Glints), 6);
	Camp::Data::SetItemNum(Glints, 0);
	Camp::Data::AddItemNum(Glints, 5);
	EXPECT_EQ(Construction::PayHaste(Woodshed, Construction::Haste::Glints), Short);
	camp.host.PassTime(2);
	EXPECT_EQ(Construction::PayHaste(Woodshed, Construction::Haste::Glints), Done);
	EXPECT_EQ(Camp::Data::GetItemNum(Glints), 0);
	// Payment alone does not report an end. The building is listed once its time has passed, and
	// the next call no longer names it.
	EXPECT_TRUE(Construction::EndDue().empty());
	camp.host.PassTime(101);
	const vector<Construction::Ended> ended = Construction::EndDue();
	ASSERT_EQ(ended.size(), 1u);
	EXPECT_TRUE(ended[0].building == Woodshed && ended[0].isNew && site.isBuildOk);
	EXPECT_TRUE(Construction::EndDue().empty()) << "once";
	// There is nothing left to hasten on a finished building, so the answer is not about the
	// price, although no Glints are left.
	EXPECT_EQ(Construction::PayHaste(Woodshed, Construction::Haste::Glints), Waits);
}
