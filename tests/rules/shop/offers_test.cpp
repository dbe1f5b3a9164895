// Cards, boxes and offers over midnight, after a week away, and with a device whose date was changed.
#include "config/gift_tables.h"
#include "config/shop_tables.h"
#include "engine/time_help.h"
#include "rules/events/activity_rotation.h"
#include "rules/player_data.h"
#include "rules/shop/gift_packs.h"
#include "rules/shop/medal_data.h"
#include "rules/shop/products.h"
#include "rules/shop/shop_data.h"
#include "rules/shop/shop_events.h"
#include "tests/rules/camp.h"

using namespace TessaryGame;

namespace {

constexpr double Hour = 3600, Day = 24 * Hour; // a camp's first day begins at 8:00
constexpr int Month = ShopMedalData::Month, NoAds = ShopMedalData::NoAds, Manager = ShopMedalData::CampManager;

ShopMedalData& Cards() { return Camp::Data::shopMedalData(); }
PayGiftPackData& Gifts() { return Camp::Data::payGiftPackData(); }
// Gives back what BuyCard does: the tests expect 300 at once for Month and 0 for NoAds.
double Buy(int card, int length = 0) { return BuyCard(*Medal_Manage::GetDataByID(card), length); }

}

TEST(Cards, RunForWholeDaysAndEndAtMidnight)
{
	Camp camp;
	int told = 0;
	const auto listening = Module<ShopEvents>().ShopBuyMedelEvent.Listen([&](int card) { told += card == NoAds; });
	EXPECT_FALSE(Cards().isNoAds());
	EXPECT_FALSE(Cards().IsRenew(NoAds));
	camp.host.PassTime(15 * Hour + 3000); // 23:50
	EXPECT_EQ(Buy(NoAds), 0);
	EXPECT_TRUE(Cards().isNoAds());
	// From 23:50 this leads to 23:59:10 on the seventh day; the 50 seconds after it reach
	// midnight, at which the card has already ended.
	camp.host.PassTime(6 * Day + 550);
	EXPECT_TRUE(Cards().isNoAds());
	camp.host.PassTime(50);
	EXPECT_FALSE(Cards().isNoAds()) << "seven days, of which the first had ten minutes";
	// The second call must find nothing more to end, or told would be 3.
	for(int second = 0; second < 2; ++second) Cards().EndDue();
	EXPECT_EQ(told, 2) << "at its beginning and its end";
	EXPECT_TRUE(Cards().GetMedalTime(NoAds).empty());
	EXPECT_TRUE(Cards().IsRenew(NoAds));
	// Renewal is offered from the end on, but no longer after three days.
	camp.host.PassTime(3 * Day);
	EXPECT_FALSE(Cards().IsRenew(NoAds));
}

TEST(Cards, PayOnceADay)
{
	Camp camp;
	EXPECT_EQ(TakeDailyDiamonds(), 0);
	EXPECT_EQ(Buy(Month), 300);
	// Bought at 8:00, the card counts that day as its first, so the thirty rounds take a payment
	// on each of its days.
	for(int day = 0; day < 30; ++day)
	{
		EXPECT_FALSE(Cards().isGiveDiamondMedal()) << day;
		EXPECT_EQ(TakeDailyDiamonds(), 60) << day;
		EXPECT_EQ(TakeDailyDiamonds(), 0) << day;
		camp.host.PassTime(Day);
	}
	EXPECT_EQ(TakeDailyDiamonds(), 0) << "it is over";

	Buy(Month);
	TakeDailyDiamonds();
	Buy(Month);
	EXPECT_EQ(TakeDailyDiamonds(), 60) << "a new card forgets what the old one has paid";
}

TEST(Cards, TellTheirBenefitsWhileTheyRun)
{
	Camp camp;
	EXPECT_TRUE(Cards().GetMedalMarkUpDic(3).empty());
	Buy(Manager);
	EXPECT_EQ(Cards().GetMedalMarkUpDic(3), (std::vector<int>{2, 2, 4}));
	// No call of EndDue comes before the question, so asking must itself see that the card has run
	// out.
	camp.host.PassTime(31 * Day);
	EXPECT_TRUE(Cards().GetMedalMarkUpDic(3).empty()) << "without anybody asking before";
}

// The device says that it is again the day on which it all began.
TEST(Cards, AChangedDateOfTheDeviceTakesNothingAway)
{
	std::string folder;
	{
		Camp camp;
		folder = camp.folder;
		camp.host.PassTime(40 * Day);
		Buy(NoAds);
		Camp::Data::shopData().openSaveBox.SetFreeData(4);
		// The second camp knows the first by its folder alone, so what it is to find must be saved
		// while this one stands.
		Camp::Data::SaveData();
		camp.host.SetFocus(false);
	}
	// Its clock starts again at the first day, forty days before the dates in the save.
	Camp camp(1, folder);
	EXPECT_TRUE(Cards().isNoAds());
	Buy(Month);
	EXPECT_EQ(TakeDailyDiamonds(), 60);
	// Measured against the dates of the first camp, the box would be due only after some forty
	// days.
	camp.host.PassTime(4 * Hour + 1);
	BoxSaveData& box = Camp::Data::shopData().openSaveBox;
	box.CheckNoWatchOut();
	EXPECT_TRUE(box.isFreeOpenbox) << "four hours are four hours";
	// The card, too, goes on by time passed: seven days and four hours are enough to end it.
	camp.host.PassTime(7 * Day);
	EXPECT_FALSE(Cards().isNoAds());
}

TEST(GiftPacks, ComeAndGo)
{
	enum
	{
		Once = 1001,
		ThreeTimes = 1002,
		Closed = 1005,
		OfActivity = 2001
	};
	Camp camp(3);
	DirectGiftPackData& packs = Gifts().directGiftPackData;
	EXPECT_FALSE(packs.Offer(Closed));
	EXPECT_FALSE(packs.Offer(OfActivity)) << "not in the chapters";
	EXPECT_TRUE(packs.Offer(Once));
	const DateTime end = packs.Find(Once)->endTime;
	EXPECT_EQ(packs.GetMaxTime(), end);
	// An offer made anew would end an hour later than the first.
	camp.host.PassTime(Hour);
	packs.AddGiftPackInfo(Once);
	EXPECT_EQ(packs.Find(Once)->endTime, end) << "an offer that stands is not made anew";

	EXPECT_TRUE(packs.Offer(ThreeTimes));
	for(int left = 2; left > 0; --left)
	{
		EXPECT_FALSE(BuyGiftPack(ThreeTimes).Empty());
		EXPECT_EQ(packs.Find(ThreeTimes)->count, left);
	}
	// The third purchase takes the offer away instead of leaving it with a count of 0.
	BuyGiftPack(ThreeTimes);
	EXPECT_FALSE(packs.Find(ThreeTimes)) << "bought up";
	EXPECT_TRUE(packs.Offer(ThreeTimes));

	Camp::Data::g_playerData().giftOpenDic.Set(Once, 3);
	camp.host.PassTime(7 * Day);
	packs.CheckGiftPackInfoForTime();
	EXPECT_TRUE(packs.OffersHere().empty());
	// It was offered once and never bought, yet does not come back.
	EXPECT_FALSE(packs.Offer(Once)) << "once only";
	EXPECT_FALSE(Camp::Data::g_playerData().giftOpenDic.Has(Once)) << "its trigger can be armed again";
}

TEST(GiftPacks, OfASideModeEndWithItAndSaySo)
{
	constexpr int ofRange = 1004, ofChapters = 1002;
	Camp camp(3);
	ActiveGameManageData& rotation = Camp::Data::activeGameManageData();
	rotation.Update();
	const DateTime over = rotation.EndOf(GodGunsEm);
	// An hour is left of the mode: its pack must end with it, while the other may run beyond.
	camp.host.PassTime((over - TimeHelp::GetNowTime()).TotalSeconds() - Hour);
	DirectGiftPackData& packs = Gifts().directGiftPackData;
	// Cleared first because AddGiftPackInfo leaves a standing offer as it is, with its old end.
	packs.CheckGiftPackInfoForTime(); // that of its first day
	for(const int pack : {ofRange, ofChapters}) packs.AddGiftPackInfo(pack);
	EXPECT_EQ(packs.Find(ofRange)->endTime, over);
	EXPECT_GT(packs.Find(ofChapters)->endTime, over);
	camp.host.PassTime(Hour + 1);
	packs.CheckGiftPackInfoForTime();
	packs.AddGiftPackInfo(ofRange);
	EXPECT_FALSE(packs.Find(ofRange)) << "whoever stays there is offered nothing more";
}

TEST(GiftPacks, AHeroAsksUntilHeHasComeAndThenOnceMore)
{
	constexpr int pack = 1010;
	Camp camp(3);
	DirectGiftPackData& packs = Gifts().directGiftPackData;
	EXPECT_TRUE(packs.IsAgainShow(pack, false));
	EXPECT_TRUE(packs.IsAgainShow(pack, false));
	// The question itself uses up the showing: the first one after the hero has come still says
	// yes, the next no.
	EXPECT_TRUE(packs.IsAgainShow(pack, true));
	EXPECT_FALSE(packs.IsAgainShow(pack, true));
	EXPECT_FALSE(packs.IsAgainShow(1003, false)) << "no hero's pack";
}

TEST(GiftPacks, ThoseOfAChapterGoWithIt)
{
	Camp camp(2);
	DirectGiftPackData& packs = Gifts().directGiftPackData;
	std::vector<int> told;
	const auto listening = Module<ShopEvents>().CheckChapterGiftPackEvent.Listen([&](int id) { told.push_back(id); });
	packs.Offer(1017);
	packs.Offer(1003);
	// Both offers stand by now; the one of the chapter goes and is told, the other stays untold.
	packs.CheckChapterGiftPack();
	EXPECT_EQ(packs.OffersHere(), std::vector<int>{1003});
	EXPECT_EQ(told, std::vector<int>{1017});
}

TEST(LimitedGifts, AreSoldAsOftenAsTheirTableSays)
{
	const Camp camp(3);
	vector<LimitedGift_Data> rows = LimitedGift_Manage::DataArray();
	ASSERT_GE(rows.size(), 2u);
	rows[1].QuotaNum = 2;
	LimitedGift_Manage::SetData(rows);
	// Taken after SetData, which puts a new table in place; references into the old one would not
	// show the changed quota.
	const LimitedGift_Data &once = LimitedGift_Manage::DataArray()[0], &twice = LimitedGift_Manage::DataArray()[1];
	for(const int left : {2, 1})
	{
		EXPECT_EQ(GiftsLeft(twice), left);
		EXPECT_FALSE(BuyLimitedGift(twice).Empty());
	}
	EXPECT_EQ(GiftsLeft(twice), 0);
	EXPECT_TRUE(BuyLimitedGift(twice).Empty());
	EXPECT_EQ(GiftsLeft(once), once.QuotaNum) << "each has its own count";
}

TEST(GiftPacks, ThreeToChooseFromComeAgainSomeDaysLater)
{
	Camp camp(3);
	EXPECT_FALSE(Gifts().IsShowMultipleChoiceGiftPack());
	Gifts().InitMultipleChoice();
	EXPECT_TRUE(Gifts().IsShowMultipleChoiceGiftPack());
	EXPECT_FALSE(Gifts().IsShowMultipleChoiceGiftPack()) << "by itself once in a run";
	const auto all = TakeChoices({1001, 1002, 1003});
	EXPECT_EQ(*all.Find(1001), 300);
	EXPECT_FALSE(Gifts().HasMultipleChoice());
	// From 8:00 on the first day this leads to 23:00 on the fourth; two hours later it is 1:00 on
	// the fifth, so the pause is counted in dates and not in hours.
	camp.host.PassTime(4 * Day - 9 * Hour);
	Gifts().CheckTimes();
	EXPECT_FALSE(Gifts().HasMultipleChoice());
	camp.host.PassTime(2 * Hour); // past midnight
	Gifts().CheckTimes();
	EXPECT_TRUE(Gifts().HasMultipleChoice());
	EXPECT_FALSE(Gifts().multipleChoiceGiftPackData->isShow) << "not for the first time";
	camp.host.PassTime(7 * Day);
	Gifts().CheckTimes();
	EXPECT_FALSE(Gifts().HasMultipleChoice()) << "it rests from the day on which its end was noticed";
}

TEST(GiftPacks, TheChainGoesOnWithEachGiftAndBeginsAnewAfterItsPause)
{
	Camp camp(3);
	Gifts().InitastralAccumulate();
	const auto& steps = AstralAccumulateReward_Manage::DataArray();
	// Read again after the pause, so the new chain must begin in this same object.
	auto& chain = *Gifts().astralAccumulateGiftPackData;
	for(const AstralAccumulateReward_Data& step : steps)
	{
		EXPECT_EQ(chain.curFirstId, step.ID);
		EXPECT_EQ(TakeNextOfChain().Size(), step.Rewards.size());
	}
	EXPECT_EQ(chain.curFirstId, steps.front().ID) << "after the last comes the first";
	// With five steps, StepAfter(4) is the fifth.
	EXPECT_EQ(chain.StepAfter(int(steps.size()) - 1), steps.back().ID);
	// Moves the chain off its first step, so that the beginning anew can be seen below.
	TakeNextOfChain();
	camp.host.PassTime(3 * Day);
	Gifts().CheckTimes();
	EXPECT_FALSE(Gifts().HasAstralAccumulate());
	// One check after seven days away is enough to bring it back.
	camp.host.PassTime(7 * Day);
	Gifts().CheckTimes();
	EXPECT_TRUE(Gifts().HasAstralAccumulate()) << "away for longer than the pause";
	EXPECT_EQ(chain.curFirstId, steps.front().ID);
}
