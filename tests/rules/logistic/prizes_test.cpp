// The drum, the wheel, the balloon and the end of an activity: everything is paid once and won once.
#include "config/items.h"
#include "config/local_json_data_loader.h"
#include "config/logistic_rank_tables.h"
#include "config/logistic_shop_tables.h"
#include "modes/logistic/fly_higher.h"
#include "modes/logistic/light_ring.h"
#include "rules/events/activity_rotation.h"
#include "rules/logistic/claims.h"
#include "rules/logistic/manager.h"
#include "rules/logistic/profile.h"
#include "rules/logistic/save_data.h"
#include "rules/logistic/shop.h"
#include "rules/logistic/spins.h"
#include "tests/rules/camp.h"

using namespace TessaryGame;
using Data = PlayerDataManager;

namespace {

// Somebody who has just come to an activity.
struct Visit : Camp
{
	// The tasks are there first, and the rotation must have begun before InitData, since the
	// activity takes its times from it. The Parcel Yard is entry 10002 of the rotation and the
	// other activity is 10003.
	explicit Visit(int activity) : Camp(activity)
	{
		host::New("tasks").Add<LogisticsBaseActivtityTaskManager>();
		ActiveGameManageData& rotation = Data::activeGameManageData();
		rotation.activeGameData1.emplace().Begin(activity == ParcelYard ? 10002 : 10003);
		Mode().InitData();
	}
	static LogisticsBaseData& Mode() { return Data::logisticsBaseData(); }
	// The coin is asked from the current profile, so the same test can run in either activity.
	static double Coins() { return Data::GetItemNum(CurrentProfile().coin); }
};

// Something that wasn't won counts as 0, which lets the sums below do without a check.
double Amount(const OrderedMap<int, double>& items, int item)
{
	const double* const found = items.Find(item);
	return found ? *found : 0;
}

}

TEST(LogisticPrizes, TheDrumShowsWhatItPaysAndPaysWhatItsTableSays)
{
	// A bet of 3 costs 15 coins.
	constexpr int spins = 4000, bet = 3;
	const Visit visit(ParcelYard);
	Data::AddItemNum(7004, 1e6);
	std::map<int, int> prizes; // by the symbol that stands on all reels
	for(int i = 0; i < spins; ++i)
	{
		const double before = visit.Coins();
		const optional<DrumSpin> spin = SpinLuckyDrum(bet);
		ASSERT_TRUE(spin);
		// The coins may change only by the price and by what the spin says it won, so nothing is
		// paid unseen.
		EXPECT_EQ(visit.Coins(), before - 15 + Amount(spin->won, 7004));
		const auto& [a, b, c] = spin->symbols;
		if(a == b && b == c) ++prizes[a];
	}
	EXPECT_EQ(visit.Mode().playSlotCount, spins);
	for(const Slots_Data& row : Slots_Manage::DataArray())
	{
		// Probability is in percent: 10 would be 400 of the 4000 spins.
		const double expected = spins * row.Probability / 100;
		// Only rows for three of a kind can be counted from the symbols, as prizes holds nothing
		// else.
		if(row.ItemNum != 3) continue;
		// Chance needs some room: a third of what is expected, and 5 more for rows so rare that a
		// third would be next to nothing.
		EXPECT_NEAR(prizes[row.ItemCombination], expected, 5 + expected / 3) << row.ItemCombination;
	}
}

TEST(LogisticPrizes, WhoHasTooFewCoinsSpendsNothing)
{
	for(const int activity : {ParcelYard, ToyWorks})
	{
		const Visit visit(activity);
		// One coin less than the price of 15.
		Data::SetItemNum(CurrentProfile().coin, 14);
		EXPECT_FALSE(SpinLuckyDrum(3));
		EXPECT_TRUE(SpinWishingWheel(3).empty());
		EXPECT_EQ(visit.Coins(), 14);
		LogisticBaseManager::AddBuff(int(GameBuffType::CoinConsumeReduced)); // half the price, rounded up: 8
		// The 14 coins that were too few are now more than enough. The drum turns in one activity
		// and the wheel in the other.
		EXPECT_TRUE(activity == ParcelYard ? SpinLuckyDrum(3).has_value() : !SpinWishingWheel(3).empty());
	}
}

TEST(LogisticPrizes, TheWheelStopsItsLightsOnWhatTheyWin)
{
	const Visit visit(ToyWorks);
	Data::AddItemNum(7015, 1e6);
	visit.Mode().activeSkillData.UnlockSkill(int(E_ActiveSkillType::RewardALot));
	// The contest has to be running before the first spin, or the points for it would have nowhere
	// to go.
	visit.Mode().InitPackContestData();
	const int score = visit.Mode().activePackContestData.GetPlayerPackContestData()->score;
	int extra = 0;
	for(int i = 0; i < 500; ++i)
	{
		const double before = visit.Coins();
		const vector<WheelRound> rounds = SpinWishingWheel(3);
		double won = 0;
		for(const WheelRound& round : rounds)
		{
			double coins = 0;
			for(const int cell : round.cells)
			{
				const GameConsole_Data* const row = GameConsole_Manage::GetDataByID(cell);
				ASSERT_TRUE(row);
				// Cells may hold other things as well. Only coins are added up, to compare them
				// with what the round says it won.
				if(row->ItemGameConsole == 7015) coins += row->RewardNum;
			}
			EXPECT_EQ(Amount(round.won, 7015), coins);
			won += coins;
		}
		ASSERT_TRUE(rounds.size() == 1 || rounds.size() == 2);
		EXPECT_EQ(rounds[0].cells.size(), 3u);
		// The price is taken once, also when the skill gives a second round, while the winnings of
		// both rounds are paid.
		EXPECT_EQ(visit.Coins(), before - 15 + won);
		extra += rounds.size() == 2;
	}
	EXPECT_GT(extra, 0) << "the skill turns it again now and then";
	// 500 spins with a bet of 3 make 1500 points. The extra rounds bring none.
	EXPECT_EQ(visit.Mode().activePackContestData.GetPlayerPackContestData()->score, score + 1500);
}

TEST(LogisticPrizes, EveryLightReachesItsCell)
{
	constexpr int cells = 16;
	for(int light = 0; light < 3; ++light)
		for(int from = 0; from < cells; ++from)
			for(int target = 0; target < cells; ++target)
			{
				// The ranges for the three lights are 40 to 55, 72 to 87 and 104 to 119 steps.
				// Each is as long as the ring, so every target has exactly one number of steps in
				// it. From cell 0 back to cell 0 the first light takes 48.
				const int steps = LightRing::Steps(from, target, light, cells);
				ASSERT_EQ((from + steps) % cells, target);
				ASSERT_GE(steps, 40 + 2 * light * cells);
				ASSERT_LT(steps, 40 + (2 * light + 1) * cells);
			}
}

TEST(LogisticPrizes, TheBalloonStopsAtEachRewardFromBelow)
{
	const Visit visit(ParcelYard);
	const auto& stops = Flytohigh_Manage::DataArray();
	// Enough for the first three rewards, and one more to show that gas between two stops does no
	// harm.
	Data::AddItemNum(FlyFuel, stops[2].FlyReach + 1);
	ActiveFlyHighestData& flight = visit.Mode().activeFlyHighestData;
	EXPECT_EQ(flight.GetMinGas(), stops[0].FlyReach);
	// This one is reached, but it can't be taken before the one below it.
	EXPECT_TRUE(ClaimFlight(stops[1].FlyId).Empty()) << "the one below waits";
	for(int stop = 0; stop < 3; ++stop)
	{
		EXPECT_EQ(flight.GetMinGas(), stops[size_t(stop)].FlyReach);
		// A reward may be a bonus instead of an item. Claiming it returns nothing, and only the
		// longer list of buffs shows that it was given.
		const size_t bonuses = visit.Mode().gameBuff.gameBuffList.size();
		const bool gives = !ClaimFlight(stops[size_t(stop)].FlyId).Empty();
		EXPECT_TRUE(gives || visit.Mode().gameBuff.gameBuffList.size() > bonuses);
		EXPECT_TRUE(ClaimFlight(stops[size_t(stop)].FlyId).Empty());
		// The stops are drawn 600 apart, however much gas lies between them.
		EXPECT_FLOAT_EQ(FlyHigherView::GetHight(stops[size_t(stop)].FlyReach), 600.f * float(stop + 1));
	}
	EXPECT_TRUE(visit.Mode().gameBuff.IsHaveBuff(int(GameBuffType::TaskAddCoin))) << "it has the number of the glints";
	EXPECT_FALSE(flight.IsAwardNotClaimed());
	EXPECT_EQ(Data::GetItemNum(FlyFuel), stops[2].FlyReach + 1) << "gas is not spent";
	// Beyond the last stop the balloon doesn't rise any further.
	EXPECT_FLOAT_EQ(FlyHigherView::GetHight(stops.back().FlyReach + 99), 600.f * float(stops.size()));
}

TEST(LogisticPrizes, SpentGlintsBringGasOnceWithWhatTheyBuy)
{
	const Visit visit(ParcelYard);
	const ActivityShop_Data& coins = ActivityShop_Manage::DataArray()[1];
	// Enough to buy once, with 7 left over.
	Data::SetItemNum(Item::Glints, coins.NeedDiamond + 7);
	const OrderedMap<int, double> bought = BuyGoods(coins);
	EXPECT_EQ(Amount(bought, coins.ItemId), coins.Value);
	// The purchase hands over its gas together with the goods, one for each glint. Nothing may
	// then be left for TakeGas, or the same glints would bring gas twice.
	EXPECT_EQ(Amount(bought, FlyFuel), coins.NeedDiamond);
	EXPECT_EQ(visit.Mode().TakeGas(), 0);

	EXPECT_TRUE(BuyGoods(coins).Empty());
	EXPECT_EQ(Data::GetItemNum(Item::Glints), 7);
	// Glints spent elsewhere are remembered until TakeGas is asked for them.
	Data::AddItemNum(Item::Glints, -7); // for anything else
	EXPECT_EQ(visit.Mode().TakeGas(), 7);
}

TEST(LogisticPrizes, WhatTheBalloonReachedIsGivenAtHomeWhenTheActivityIsOver)
{
	const Visit visit(ParcelYard);
	// A copy this time, because other tables are loaded below while the stops are still needed.
	const auto stops = Flytohigh_Manage::DataArray();
	Data::AddItemNum(FlyFuel, stops[6].FlyReach);
	// The first four are taken, so three of the seven that were reached are still owed.
	for(int stop = 0; stop < 4; ++stop) ClaimFlight(stops[size_t(stop)].FlyId);
	std::map<int, double> expected; // without bonuses, and coins that go with the activity
	for(const size_t stop : {4, 5, 6})
		for(size_t i = 0; i < stops[stop].FlyReward.size(); ++i)
			if(const int prize = stops[stop].FlyReward[i]; stops[stop].FlyRewardType[i] == 1 && prize != 7004)
				expected[prize] += stops[stop].FlyRewardNum[i];
	// Without this an empty list on both sides would pass, too.
	ASSERT_GE(expected.size(), 3u);

	// These are the tables of another chapter, as they are loaded once the player is back home.
	LocalJsonDataLoader::LoadTables(3);
	std::map<int, double> rewards;
	// This only tells what is owed. Nothing is taken yet, as TakeEndRewards gives the same once
	// more below.
	for(const auto& [item, amount] : FlightEndRewards()) rewards[item] += amount;
	EXPECT_EQ(rewards, expected);
	// The prizes for the rank would be added to the sum, so they are left out here.
	visit.Mode().activeRankData.rankRewardDic.Clear();
	rewards.clear();
	// Marks that an end is waiting to be paid. The second call finds nothing more.
	Data::activeGameManageData().isGetEndReward = true;
	for(const auto& [item, amount] : TakeEndRewards()) rewards[item] += amount;
	EXPECT_EQ(rewards, expected);
	EXPECT_TRUE(TakeEndRewards().Empty());
}

TEST(LogisticPrizes, TheLastStepCountsOnlyOnceItIsReached)
{
	const Visit visit(ParcelYard);
	const int last = ActivityPoints().Count();
	// The last step needs a look of its own: with exactly the points of the one before it, it must
	// not count as passed yet.
	for(const int step : {last - 1, last})
	{
		visit.Mode().acticeScore = ActivityPoints().At(step).need;
		EXPECT_EQ(ActivityPoints().Passed(), step);
	}
}

TEST(LogisticPrizes, TheEndGivesWhatWasReachedAndNotTakenOnce)
{
	const Visit visit(ParcelYard);
	// Exactly enough for step 4, so step 5 stays out of reach.
	Data::AddItemNum(7005, ActivityPoints().At(4).need);
	PointsTrack points = ActivityPoints();
	// Steps that were reached have to be opened before they can be claimed.
	points.OpenReached();
	ASSERT_TRUE(points.Claim(1));
	EXPECT_FALSE(points.Claim(1));
	EXPECT_FALSE(points.Claim(5));
	std::map<int, double> expected;
	// Step 1 was taken by hand, so the end owes the other three, together with the prizes for the
	// rank.
	for(const int step : {2, 3, 4}) expected[points.Record(step)->rewardID] += points.Record(step)->rewardNum;
	for(const auto& [item, amount] : visit.Mode().activeRankData.rankRewardDic) expected[item] += amount;

	std::map<int, double> rewards;
	Data::activeGameManageData().isGetEndReward = true;
	for(const auto& [item, amount] : TakeEndRewards()) rewards[item] += amount;
	EXPECT_EQ(rewards, expected);
	EXPECT_TRUE(TakeEndRewards().Empty());
	// The points go with the activity, both the item and the score that was counted from it.
	EXPECT_EQ(Data::GetItemNum(7005), 0);
	EXPECT_EQ(visit.Mode().acticeScore, 0);
	// Once the end is paid, the rotation may go on to the next activity.
	Data::activeGameManageData().activeGameData1->Update();
	EXPECT_EQ(visit.Mode().activeID, ToyWorks);
}
