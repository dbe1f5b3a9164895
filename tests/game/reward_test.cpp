/*
 * Checks how rewards are worked out and handed over, on a camp without panels. Items that stand
 * for others are first turned into what they give, then whole rewards are opened and their end
 * actions followed, and last the weighted draw is tried. Expected amounts are taken from the
 * camp's own production where they depend on it, so the tests follow the tables.
 */
#include "config/building_tables.h"
#include "config/items.h"
#include "game/reward_grant.h"
#include "rules/heroes/hero_save_data.h"
#include "rules/reward.h"
#include "tests/rules/camp.h"

using namespace TessaryGame;

namespace {

using Item::Glints;
enum
{
	Firewood = 15,
	HalfHourOfFirewood = 5015,
	TamsinsCard = 3002,
	SkillCard = 7034,
	TenMinutes = 7035,
	HourOfSomething = 7036,
	ThreeStarCards = 100027
};

}

TEST(Reward, TableItemsStandForOthers)
{
	Camp camp;
	camp.Build(5, 1);
	// Production of one minute. An amount of 30 gives 30 of these, while the item for ten minutes
	// gives 10 and leaves its 99 aside.
	const double eachMinute = GlobeFunction::GetItemMinPro(Firewood);
	EXPECT_GT(eachMinute, 0);
	const struct
	{
		int item;
		double amount;
		int given;
		double number;
	} cases[]{
	    {Glints, 5, Glints, 5},
	    {HalfHourOfFirewood, 30, Firewood, 30 * eachMinute},
	    {TenMinutes, 99, Firewood, 10 * eachMinute}, // only the woodshed is built
	    {HourOfSomething, 1, Firewood, 60 * eachMinute},
	};
	for(const auto& each : cases)
	{
		const RewardInfo given = GlobeFunction::GetItemNum(each.item, each.amount);
		EXPECT_EQ(given.rewardId, each.given) << each.item;
		EXPECT_NEAR(given.rewardNum, each.number, 1e-6) << each.item;
	}
	// The card is drawn by chance, so its range is checked; the number of 3 has to come through
	// unchanged.
	const RewardInfo card = GlobeFunction::GetItemNum(SkillCard, 3);
	EXPECT_TRUE(card.rewardId >= 7020 && card.rewardId <= 7024 && card.rewardNum == 3);

	const Camp empty;
	EXPECT_GT(GlobeFunction::GetItemNum(HourOfSomething, 1).rewardNum, 0) << "nothing that produces is built";
}

TEST(Reward, EverythingArrivesOnceAndEndActionsRunInTurn)
{
	Camp camp;
	camp.Build(5, 1);
	const auto count = [](int item) { return Camp::Data::GetItemNum(item); };
	const double firewood = count(Firewood);
	std::string ended;
	// The action a opens a third reward while b is already waiting, so c has to come last although
	// a asked for it.
	GlobeFunction::OpenReward(
	    {{Glints, 7}, {HalfHourOfFirewood, 30}, {TamsinsCard, 4}, {ThreeStarCards, 2.5}}, OpenType::DataAndView, [&] {
		    ended += 'a';
		    GlobeFunction::OpenReward({{Glints, 1}}, OpenType::OnlyData, [&] { ended += 'c'; });
	    });
	GlobeFunction::OpenReward({{Glints, 10}}, OpenType::DataAndView, [&] { ended += 'b'; });
	// 7 and 10; the single glint is added when a runs, which makes 18 at the end.
	EXPECT_EQ(count(Glints), 17) << "given at once, whatever is still to be shown";
	EXPECT_GT(count(Firewood), firewood);

	const auto& heroes = Camp::Data::heroSaveData().heroDic;
	EXPECT_TRUE(heroes.Has(1002)) << "the first card is the hero";
	EXPECT_EQ(count(TamsinsCard), 3);
	// 2.5 boxes give 3 cards. One drawn for a new hero becomes that hero, so heroes and cards are
	// counted together, without Tamsin.
	double cards = double(heroes.Size()) - 1;
	for(int card = 3001; card <= 3016; ++card)
		if(card != TamsinsCard) cards += count(card);
	EXPECT_EQ(cards, 3) << "boxes of cards are rounded up";

	camp.host.RunFor(10);
	EXPECT_EQ(ended, "abc");
	EXPECT_EQ(count(Glints), 18);
}

TEST(Reward, WeightsDecideADraw)
{
	const Camp camp;
	const std::vector<int> whole{0, 3, 0, 1};
	std::vector<int> drawn(4);
	for(int i = 0; i < 4000; ++i) ++drawn[size_t(GlobeFunction::GetRangeIndexByWeight(whole))];
	// Weight 3 of 4 means 3000 of 4000 draws. Chance strays by about 27, so 150 is ample room.
	EXPECT_NEAR(drawn[1], 3000, 150);
	EXPECT_EQ(drawn[1] + drawn[3], 4000);
	EXPECT_EQ(GlobeFunction::GetRangeIndexByWeight(std::vector<float>{0, 0, 5}), 2);
	// With nothing to choose from the answer is 0, which is no valid index of an empty list.
	EXPECT_EQ(GlobeFunction::GetRangeIndexByWeight(std::vector<int>{}), 0);
}
