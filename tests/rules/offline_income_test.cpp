#include "config/app_const.h"
#include "home/offline_handle.h"
#include "rules/camp/build_data_handle.h"
#include "rules/offline_income.h"
#include "tests/rules/camp.h"

using namespace TessaryGame;

namespace {

constexpr int Firewood = 15, Greens = 2, Meals = 1;

OfflineIncome Away(const Camp& camp, int seconds, float leftAt = 6)
{
	return ComputeOfflineIncome(camp.Chapter(), SplitAbsence(camp.clock->GetTimeDateList(), leftAt, seconds));
}

double Of(const OfflineIncome& income, int item)
{
	const double* const amount = income.items.Find(item);
	return amount ? *amount : 0;
}

}

// A game day lasts 720 seconds, an hour of it 30: sleep 0-6, work 6-11, meal 11-13, work 13-18, meal 18-20, sleep.
TEST(OfflineIncome, AnAbsenceFallsOnThePeriodsOfTheDay)
{
	const Camp camp;
	const struct
	{
		const char* name;
		float leftAt;
		int seconds;
		float sleep, work;
		int workPeriods, firstMeals, secondMeals;
	} cases[]{
	    {"nothing", 9, 0, 0, 0, 0, 0, 0},
	    {"within a period", 6, 100, 0, 100, 0, 0, 0},
	    {"up to the end of one", 6, 150, 0, 150, 0, 0, 0},
	    {"into the meal", 6, 151, 0, 150, 0, 1, 0},
	    {"one day", 6, 720, 300, 300, 2, 1, 1},
	    {"one day from noon", 12, 720, 300, 300, 2, 1, 1},
	    {"over midnight", 19, 390, 300, 60, 1, 0, 0},
	    {"a day and a night", 20, 720 + 300, 600, 300, 2, 1, 1},
	    {"eight hours", 6, 28800, 12000, 12000, 80, 40, 40},
	};
	for(const auto& each : cases)
	{
		const AbsenceSplit split = SplitAbsence(camp.clock->GetTimeDateList(), each.leftAt, each.seconds);
		EXPECT_FLOAT_EQ(split.sleep, each.sleep) << each.name;
		EXPECT_FLOAT_EQ(split.work, each.work) << each.name;
		EXPECT_EQ(split.workPeriods, each.workPeriods) << each.name;
		EXPECT_EQ(split.meals.at(0).times, each.firstMeals) << each.name;
		EXPECT_EQ(split.meals.at(1).times, each.secondMeals) << each.name;
	}
}

TEST(OfflineIncome, BuildingsWorkEatAndBurn)
{
	Camp camp;
	ChapterBase& chapter = camp.Chapter();
	const auto cycles = [](const BuildSaveBase& build) {
		return build.GetAllWorkEf() * buildDataHandle::Instance().GetBuildProduction(build.buildID, false);
	};
	EXPECT_EQ(Of(Away(camp, 720), Firewood), 0) << "nobody works yet";

	BuildSaveBase& woodshed = camp.Build(5, 1);
	EXPECT_NEAR(Of(Away(camp, 720), Firewood), cycles(woodshed) * 5, 1e-6) << "five minutes of work a day";
	woodshed.isOpenMustWork = true;
	EXPECT_NEAR(Of(Away(camp, 720), Firewood), cycles(woodshed) * 10, 1e-6) << "and through the night";

	chapter.radIsOpenMax = true;
	chapter.SetItemNum(Firewood, 0);
	woodshed.workPeopleList = {0};
	EXPECT_GT(Away(camp, 720).lampOut, 0);
	chapter.SetItemNum(Firewood, 1e6);
	const OfflineIncome burning = Away(camp, 720);
	EXPECT_LT(Of(burning, Firewood), 0);
	EXPECT_EQ(burning.lampOut, 0);
	chapter.SetItemNum(Firewood, 1);
	EXPECT_EQ(Of(Away(camp, 720), Firewood), -1) << "no more is lost than there is";
}

// The panel shows what the player really gets.
TEST(OfflineIncome, NobodyEarnsPartsOfAnHonour)
{
	constexpr int letterRoom = 8, honour = 7006;
	Camp yard(1002);
	yard.Build(letterRoom, 1);
	for(const int seconds : {701, 704, 707})
	{
		const double earned = Of(Away(yard, seconds), honour);
		EXPECT_GT(earned, 0);
		EXPECT_EQ(earned, std::floor(earned)) << seconds;
	}
}

TEST(OfflineIncome, AMealHelpsWhenEverybodyGetsOne)
{
	Camp camp;
	ChapterBase& chapter = camp.Chapter();
	ASSERT_GT(chapter.toolPeople, 1);
	const auto hungry = [&] { return Away(camp, 720).people.at(0).hungry; };
	const double fasting = hungry();
	EXPECT_LT(fasting, 0);

	chapter.SetItemNum(Greens, 1e6);
	BuildSaveBase& kitchen = camp.Build(6, 1);
	EXPECT_LT(Of(Away(camp, 720), Greens), 0) << "meals are cooked";
	chapter.toolPeople = 1000;
	EXPECT_EQ(hungry(), fasting) << "not enough for all";
	chapter.toolPeople = 0;
	chapter.peopleDic.Clear();
	kitchen.workPeopleList = {0};
	EXPECT_TRUE(Away(camp, 720).people.empty()) << "an empty camp";
}

// Not even the longest absence starves those who were full, though nobody cooks.
TEST(OfflineIncome, PeopleComeBackTiredButNotStarving)
{
	Camp camp;
	for(auto& [id, worker] : camp.Chapter().peopleDic) worker.bedRoomId = 0;
	const OfflineIncome::Rest person = Away(camp, GlobeFunction::LongestAbsence()).people.at(0);
	EXPECT_DOUBLE_EQ(person.hungry, -7200 * .75 / 60);
	EXPECT_GT(AppConst::MaxHunger + person.hungry, 0);
	EXPECT_DOUBLE_EQ(person.tired, -7200 * .75 / 20);
}

TEST(OfflineIncome, IsPaidOnceAndOnlyAfterFiveMinutes)
{
	Camp camp;
	camp.EndTutorial();
	camp.Build(5, 1);
	TimeData& times = Camp::Data::timeData();
	const auto firewood = [] { return Camp::Data::GetItemNum(Firewood); };
	const auto comeBackAfter = [&](double seconds) {
		for(auto& [id, worker] : camp.Chapter().peopleDic) worker.hungryValue = worker.tiredValue = 100;
		const double before = firewood();
		times.SaveChapterTime(1);
		camp.host.PassTime(seconds);
		GlobeFunction::OfflineHandle(true);
		return firewood() - before;
	};
	const int64_t played = times.timeDir.Find(1)->allTime;
	EXPECT_EQ(comeBackAfter(240), 0) << "a minute short";
	EXPECT_EQ(comeBackAfter(300), 0);
	EXPECT_GT(comeBackAfter(720), 0);
	EXPECT_EQ(times.timeDir.Find(1)->allTime - played, 86400);

	const double whole = comeBackAfter(GlobeFunction::LongestAbsence());
	EXPECT_EQ(comeBackAfter(7 * 86400), whole) << "a week counts as the longest absence";
	const double before = firewood();
	GlobeFunction::OfflineHandle(true);
	EXPECT_EQ(firewood(), before) << "the same absence is not paid again";

	camp.Chapter().curNewbieID = 1;
	EXPECT_EQ(comeBackAfter(3600), 0) << "the tutorial waits for the player";
}
