// What a camp does while the player is away, and when he is paid for it.
#include "config/building_tables.h"
#include "config/items.h"
#include "home/offline_handle.h"
#include "rules/camp/build_data_handle.h"
#include "rules/camp/build_type.h"
#include "rules/camp/chapter_base.h"
#include "rules/camp/worker_save_base.h"
#include "rules/offline_income.h"
#include "rules/time_data.h"
#include "tests/rules/camp.h"

using namespace TessaryGame;

namespace {

constexpr int Firewood = 15, Woodshed = 5, Kitchen = 6;

// The player leaves at six in the morning and comes back after so many seconds.
OfflineIncome Leave(Camp& camp, double seconds)
{
	TimeData& times = Camp::Data::timeData();
	// The absence is reckoned from this mark, so it is set before the clock moves. If PayAbsence
	// has nothing to pay, the caller gets an empty income instead.
	times.SaveChapterTime(Camp::Data::GetCurChapterID());
	camp.host.PassTime(seconds);
	return PayAbsence().value_or(OfflineIncome());
}

// Amounts are changes: what was used up is negative, and an item that did not change counts as 0.
double Of(const OfflineIncome& income, int item)
{
	const double* const amount = income.items.Find(item);
	return amount ? *amount : 0;
}

// Brings everybody back to full strength, so that one absence does not slow down the work in the
// next.
void Rest(Camp& camp)
{
	for(auto& [id, worker] : camp.Chapter().peopleDic) worker.hungryValue = worker.tiredValue = 100;
}

}

TEST(OfflineIncome, TheLampBurnsWhatThereIsAndGoesOut)
{
	Camp camp;
	ChapterBase& chapter = camp.Chapter();
	// 720 seconds away are a whole day in the camp, two of its minutes for each second.
	constexpr int day = 720;
	chapter.eatFoodNum = 1;
	chapter.radIsOpenMin = true;
	// Far more than a night and a day can burn, so the first absence measures what the lamp needs.
	chapter.SetItemNum(Firewood, 1e6);
	const OfflineIncome lit = Leave(camp, day);
	EXPECT_EQ(lit.lampOut, 0);
	EXPECT_TRUE(chapter.radIsOpenMin);
	const double burnt = -Of(lit, Firewood);
	EXPECT_GT(burnt, 0);

	chapter.SetItemNum(Firewood, burnt / 4);
	const OfflineIncome dark = Leave(camp, day);
	// A quarter of the need lasts a quarter of the time: the lamp goes out after about 180 of the
	// 720 seconds. Zero, as above, means that it burned throughout.
	EXPECT_NEAR(dark.lampOut, day / 4, 1);
	EXPECT_NEAR(Of(dark, Firewood), -burnt / 4, 1e-3) << "no more is lost than there is";
	EXPECT_FALSE(chapter.radIsOpenMin);
}

// Whoever arrives in the evening and only looks around finds all that he has brought in the morning.
TEST(OfflineIncome, ANewCampWaitsForItsFirstWorker)
{
	constexpr int oilPress = 4;
	Camp camp(3);
	// The canteen gets no worker, so the camp still counts as waiting: nothing is made, and nobody
	// grows hungry either.
	camp.Build(Camp::Data::GetBuildIDByType(B_Canteen));
	const auto hunger = [&] { return camp.Chapter().peopleDic.begin()->second.hungryValue; };
	camp.Chapter().radIsOpenMin = true;
	const double before = hunger();
	EXPECT_TRUE(Leave(camp, 7200).items.Empty());
	EXPECT_EQ(hunger(), before);
	// One worker is enough to set the camp going, for income as well as for hunger.
	camp.Build(oilPress, 1);
	EXPECT_FALSE(Leave(camp, 7200).items.Empty());
	EXPECT_LT(hunger(), before);
}

TEST(OfflineIncome, WorkshopsMakeNothingOfNothing)
{
	constexpr int logs = 13;
	Camp camp(2);
	const BuildChapter_Data* kiln = nullptr;
	// Finds the first workshop that uses logs and nothing else; the index 0 below relies on there
	// being just one such resource.
	for(const BuildChapter_Data& row : BuildChapter_Manage::DataArray())
		if(!kiln && row.DataStatistics == 1 && row.ConsumeResources == vector<int>{logs}) kiln = &row;
	ASSERT_TRUE(kiln);
	camp.Build(kiln->ID, 1);
	for(const double stock : {0., 100.})
	{
		Rest(camp);
		camp.Chapter().ItemDic.Set(logs, stock);
		// Logs for each piece made. A workshop that uses 4 and makes 2 needs 2 for each, so 100
		// logs end as 50 pieces. Stock 0 must give exactly nothing.
		const double each = buildDataHandle::Instance().GetBuildConsume(kiln->ID)[0] /
		    buildDataHandle::Instance().GetBuildProduction(kiln->ID, false);
		const OfflineIncome income = Leave(camp, 7200);
		EXPECT_NEAR(Of(income, kiln->OutputResources), stock / each, 1e-3);
		EXPECT_NEAR(Of(income, logs), -stock, 1e-3);
	}
}

// The panel shows what the player really gets.
TEST(OfflineIncome, NobodyEarnsPartsOfAnHonour)
{
	constexpr int letterRoom = 8, honour = 7006;
	Camp yard(1002);
	EXPECT_EQ(Of(Leave(yard, 701), honour), 0) << "nobody works";
	yard.Build(letterRoom, 1);
	// Lengths a few seconds apart, so that a whole number is not just the luck of one of them.
	for(const int seconds : {701, 704, 707})
	{
		const double earned = Of(Leave(yard, seconds), honour);
		EXPECT_GT(earned, 0);
		EXPECT_EQ(earned, std::floor(earned)) << seconds;
	}
}

// One meal too few is one guest too many, no more.
TEST(OfflineIncome, WhoFindsAMealEats)
{
	Camp camp;
	camp.Build(Kitchen, 0);
	camp.Chapter().eatFoodNum = 1;
	// Three meals for four people, and nobody in the kitchen to cook more.
	Camp::Data::AddItemNum(1, 3);
	for(auto& [id, worker] : camp.Chapter().peopleDic) worker.hungryValue = 50;
	// 330 seconds are 11 hours, from six in the morning to five in the afternoon.
	Leave(camp, 330); // into the afternoon
	vector<double> fed;
	for(const auto& [id, worker] : camp.Chapter().peopleDic) fed.push_back(worker.hungryValue);
	std::ranges::sort(fed);
	// Sorted, the one who went without stands first. The other three must be alike, so no meal was
	// shared out or given twice.
	EXPECT_GT(fed[1] - fed[0], 10);
	EXPECT_NEAR(fed[1], fed[3], .1);
	EXPECT_EQ(camp.Chapter().GetItemNum(1), 0);
}

// The player leaves in the evening, and is back at noon while three of four are at table.
TEST(OfflineIncome, OnlyWhoHasNotEatenStillQueues)
{
	Camp camp;
	camp.Build(Kitchen, 0);
	camp.Chapter().eatFoodNum = 1;
	Camp::Data::AddItemNum(1, 3);
	Camp::Data::timeData().MoveOnTo(22 * 3600);
	// 435 seconds are 14 and a half hours: from ten in the evening to half past twelve.
	Leave(camp, 435);
	EXPECT_EQ(std::ranges::count_if(camp.Chapter().peopleDic, [](const auto& one) { return one.second.isHaveEat; }), 3);
}

// A fight begins shortly before supper, another one after it, and one before the afternoon's work.
TEST(OfflineIncome, WhoFightsWhileTheBellRingsFindsEverybodyAtTableOrAtWork)
{
	Camp camp;
	// With false this asks that nobody has eaten, not merely that somebody has not.
	const auto haveEaten = [&](bool all) {
		return std::ranges::all_of(
		    camp.Chapter().peopleDic, [=](const auto& one) { return one.second.isHaveEat == all; });
	};
	for(auto& [id, worker] : camp.Chapter().peopleDic) worker.SetHaveEat(true); // at noon
	Camp::Data::timeData().MoveOnTo(19 * 3600 + 1800);
	// 40 seconds are 80 minutes, from 19:30 to 20:50. Supper begins in between, so the marks left
	// from noon have to be gone.
	Leave(camp, 40);
	HearBell();
	EXPECT_TRUE(haveEaten(false));
	for(auto& [id, worker] : camp.Chapter().peopleDic) worker.SetHaveEat(true);
	// Another half hour, to 21:20, with no new meal in it: the marks must stay.
	Leave(camp, 15);
	HearBell();
	EXPECT_TRUE(haveEaten(true)) << "nobody eats twice";

	camp.Chapter().SetFarmland(0); // in the morning
	Camp::Data::timeData().MoveOnTo(13 * 3600 + 1800);
	// From 13:30 to 14:50, past the beginning of the afternoon's work, so the field counts as not
	// yet worked.
	Leave(camp, 40);
	HearBell();
	EXPECT_FALSE(camp.Chapter().FarmIsWorked(0));
}

// The player leaves in the evening, and hours later, longer than he is paid for, he is back shortly before noon.
TEST(OfflineIncome, WhoComesBackBeforeAMealFindsItCooked)
{
	constexpr int day = 720;
	Camp camp;
	camp.Build(Kitchen, 1);
	camp.Chapter().eatFoodNum = 1;
	Camp::Data::AddItemNum(Item::Greens, 1e6);
	Camp::Data::timeData().MoveOnTo(22 * 3600);
	// Whole days do not move the hour. The 410 seconds left over are 13 hours and 40 minutes, from
	// ten in the evening to 11:40.
	Leave(camp, 20 * day + 410);
	// One meal for each person: the pot is full, though the greens would do for many more.
	EXPECT_EQ(camp.Chapter().GetItemNum(Item::Meals), camp.Chapter().toolPeople);
}

TEST(OfflineIncome, NobodyIsLostBeforeThePlayerCanHelp)
{
	Camp camp(3);
	const int people = camp.Chapter().toolPeople;
	for(auto& [id, worker] : camp.Chapter().peopleDic)
	{
		worker.hungryValue = worker.tiredValue = 0;
		// The counts start high and nobody has a bed, so a long absence would be the end of them
		// if it were counted as played time.
		worker.hungryCD = worker.tiredCD = 719;
		worker.bedRoomId = 0;
	}
	Leave(camp, 7200);
	EXPECT_EQ(camp.Chapter().toolPeople, people);
	// The counts begin again from zero, which leaves the player the full time to help.
	for(const auto& [id, worker] : camp.Chapter().peopleDic) EXPECT_EQ(worker.hungryCD + worker.tiredCD, 0);
}

TEST(OfflineIncome, IsPaidOnceAndOnlyAfterFiveMinutes)
{
	Camp camp;
	camp.EndTutorial();
	camp.Build(Woodshed, 1);
	TimeData& times = Camp::Data::timeData();
	const auto firewood = [] { return Camp::Data::GetItemNum(Firewood); };
	// Gives back how much firewood a single absence brought. Everybody is rested first, so the
	// results can be compared with each other.
	const auto comeBackAfter = [&](double seconds) {
		Rest(camp);
		const double before = firewood();
		times.SaveChapterTime(1);
		camp.host.PassTime(seconds);
		GlobeFunction::OfflineHandle(true);
		return firewood() - before;
	};
	const int64_t played = times.timeDir.Find(1)->allTime;
	EXPECT_EQ(comeBackAfter(240), 0) << "a minute short";
	// Exactly five minutes still bring nothing; the limit itself is not paid.
	EXPECT_EQ(comeBackAfter(300), 0);
	EXPECT_GT(comeBackAfter(720), 0);
	// Only the 720 seconds that were paid are added to the time played, at 120 for each. The 240
	// and 300 before them leave no trace.
	EXPECT_EQ(times.timeDir.Find(1)->allTime - played, 86400);

	const int longest = GlobeFunction::LongestAbsence();
	const double whole = comeBackAfter(longest);
	// Within two parts in a hundred: if the longest absence brings 1000, a week may bring 980 to
	// 1020.
	EXPECT_NEAR(comeBackAfter(7 * 86400), whole, whole / 50) << "a week counts as the longest absence";
	const double before = firewood();
	// No new moment of leaving has been saved since the last payment, so there is nothing to pay.
	GlobeFunction::OfflineHandle(true);
	EXPECT_EQ(firewood(), before) << "the same absence is not paid again";

	// Puts the camp back into its tutorial, which is why this check stands last.
	camp.Chapter().curNewbieID = 1;
	EXPECT_EQ(comeBackAfter(3600), 0) << "the tutorial waits for the player";
}
