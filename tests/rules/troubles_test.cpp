// Illness, loss and strike as rules of the record.
#include "config/app_const.h"
#include "config/map_tables.h"
#include "config/survivor_tables.h"
#include "rules/camp/bad_air.h"
#include "rules/camp/chapter_base.h"
#include "rules/camp/illness.h"
#include "rules/camp/losses.h"
#include "rules/camp/strike.h"
#include "rules/camp/worker_save_base.h"
#include "rules/heroes/hero_save_data.h"
#include "tests/rules/camp.h"

using namespace TessaryGame;

namespace {

// Tries the rules for illness, losses, strikes and bad air on the saved record of one camp, with
// no scene running. SetUp brings chapter 3 to eight people who all work in building 5, and the
// tests reach them by their place in everybody. Illness, Losses and Strike keep no people of their
// own here: they are asked about the current chapter and change its lists and numbers. The tests
// therefore call them in the order of events and read the chapter afterwards.
struct TroublesTest : testing::Test
{
	Camp camp{3};
	static constexpr int Sickbay = 8, People = 8;
	// Ids in the order of peopleDic. Person(0) is the first of them, and the strike test counts on
	// the last one.
	vector<int> everybody;

	void SetUp() override
	{
		camp.EndTutorial();
		// Set by hand because -1 means that it was never set, and then no strike is due.
		camp.Chapter().satisfaction = AppConst::Satisfaction;
		// AddNewPeople refuses at some point, which ends the inner loop. The buildings of type 2
		// are then raised a step and it is tried again, until there are eight.
		while(camp.Chapter().toolPeople < People)
		{
			for(auto& [id, build] : camp.Chapter().buildDic)
				if(Camp::Data::GetBuildType(id) == 2) build.UpGradeWork();
			while(camp.Chapter().toolPeople < People && camp.Chapter().AddNewPeople(1001)) {}
		}
		camp.Build(5);
		for(auto& [id, worker] : camp.Chapter().peopleDic)
		{
			// Only those who work can be drawn as victims of bad air, so everybody gets a place.
			worker.buildID = 5;
			everybody.push_back(id);
		}
	}
	WorkerSaveBase& Person(int index) { return *Camp::Data::GetWorkerDataByID(everybody[size_t(index)]); }
};

}

TEST_F(TroublesTest, BadAirTakesAPartOfThoseWhoWork)
{
	// 30 % of eight is 2.4. With two ill there is room for a third, and with three the limit is
	// passed and DrawVictim gives 0.
	Radarcar_Manage::SetData({{.ID = 1001, .IllNum = 30}});
	int fell = 0;
	while(const int id = Illness::DrawVictim())
	{
		Illness::Begin(*Camp::Data::GetWorkerDataByID(id), 1);
		// Also keeps the loop from running on for ever if the limit were never reached.
		ASSERT_LE(++fell, People);
	}
	EXPECT_EQ(fell, 3) << "30 % of eight, and the one with whom it is full";
	// One cured leaves two ill, which is below 2.4 again, so somebody can be drawn.
	Illness::End(*Camp::Data::GetWorkerDataByID(camp.Chapter().illList.front()));
	EXPECT_NE(Illness::DrawVictim(), 0);
	for(const int id : everybody) Camp::Data::GetWorkerDataByID(id)->WorkerToBuild(0, -1);
	EXPECT_EQ(Illness::DrawVictim(), 0) << "nobody works";
}

TEST_F(TroublesTest, WhatSomebodyLacksDecidesHisIllness)
{
	const struct
	{
		double food, rest;
		// The limit is 20 for both values: 19 is a lack, 20 is not. Whoever lacks both must get an
		// illness that is marked with both.
		bool isHungry, isTired;
	} cases[]{{50, 50, false, false}, {19, 20, true, false}, {20, 19, false, true}, {0, 0, true, true}};
	for(const auto& [food, rest, isHungry, isTired] : cases)
	{
		Person(0).hungryValue = food;
		Person(0).tiredValue = rest;
		const ChapterIll_Data& illness = *ChapterIll_Manage::GetDataByID(Illness::DrawIllness(Person(0)));
		EXPECT_EQ(illness.IsHungry, isHungry) << food;
		EXPECT_EQ(illness.IsSleep, isTired) << rest;
	}
}

TEST_F(TroublesTest, BedsOfTheSickbayGoToWhoeverWaitedLongest)
{
	// Falls ill before there are beds, so he is the one who has waited longest later on.
	Illness::Begin(Person(0), 1);
	EXPECT_EQ(Person(0).clinicIndex, -1) << "there is no sickbay yet";
	ASSERT_EQ(camp.Build(Sickbay).workPeopleList.size(), 2u);
	// Whoever falls ill takes a free bed at once: 1 and 3 fill both, and 2 finds none. Person 0
	// keeps waiting until GiveBed looks through those without a bed.
	for(const int next : {1, 3, 2}) Illness::Begin(Person(next), 1);
	EXPECT_EQ(Person(1).clinicIndex, 0);
	EXPECT_EQ(Person(3).clinicIndex, 1);
	EXPECT_EQ(Illness::GiveBed(), 0) << "all are taken";
	Illness::End(Person(1));
	EXPECT_EQ(Illness::GiveBed(), everybody[0]);
	EXPECT_EQ(Person(0).clinicIndex, 0);
	EXPECT_GT(Person(0).buildID, 0) << "he keeps his work";
	// A loss frees the bed just as a cure does, so the next call can give it to Person 2.
	Losses::Lose(everybody[0], WorkerNeeds::Illness);
	EXPECT_EQ(Illness::GiveBed(), everybody[2]);
	// The list keeps the order in which they fell ill, which is 3 before 2 and not the order of
	// their ids.
	EXPECT_EQ(camp.Chapter().illList, (vector{everybody[3], everybody[2]}));
}

TEST_F(TroublesTest, AnIllnessEndsWhenItsHealthIsReached)
{
	// Falls ill anew each time, is healed to one point below what is needed, where nothing may be
	// decided, and then gets that last point. Only there does the chance in percent choose between
	// cure and death.
	const auto outcome = [&](float chance) {
		Person(0).SetSick(true, 1);
		const float needed = Illness::HealthNeeded(Person(0));
		EXPECT_EQ(Illness::Heal(Person(0), {1, chance}, needed - 1), Illness::Ending::None);
		return Illness::Heal(Person(0), {1, chance}, 1);
	};
	int cures = 0;
	for(int i = 0; i < 400; ++i) cures += outcome(70) == Illness::Ending::Cure;
	// 70 % of 400 is 280. The spread of such a draw is about 9, so 35 leaves room for nearly four
	// times that.
	EXPECT_NEAR(cures, 280, 35);
	EXPECT_EQ(outcome(100), Illness::Ending::Cure);
	EXPECT_EQ(outcome(0), Illness::Ending::Death);
}

TEST_F(TroublesTest, LossesWearPeopleDownUntilTheyStrike)
{
	ChapterBase& chapter = camp.Chapter();
	Losses::Lose(everybody[0], WorkerNeeds::Hunger);
	Losses::Lose(everybody[1], WorkerNeeds::Escape);
	Losses::Lose(everybody[1], WorkerNeeds::Escape); // he has gone already
	Losses::Lose(everybody[2], WorkerNeeds::Removal);
	// Hunger costs Die and the first escape costs Escape. The second escape finds nobody and the
	// removal costs nothing, yet all three who went count in deathNum.
	EXPECT_EQ(chapter.satisfaction, AppConst::Satisfaction - AppConst::Die - AppConst::Escape);
	EXPECT_EQ(chapter.deathNum, 3);
	EXPECT_EQ(chapter.toolPeople, People - 3);
	EXPECT_FALSE(Strike::IsDue());
	chapter.SubSatisfaction(100);
	EXPECT_TRUE(Strike::IsDue());
	chapter.satisfaction = -1;
	EXPECT_FALSE(Strike::IsDue()) << "it was never set";
}

TEST_F(TroublesTest, TalksBringStrikersBackTheLastOnesFirst)
{
	ChapterBase& chapter = camp.Chapter();
	// One of the eight is ill, which leaves seven strikers for the numbers below.
	Person(0).SetSick(true, 1);
	chapter.SubSatisfaction(100);
	ASSERT_TRUE(chapter.OpenStrike());
	EXPECT_EQ(Strike::Strikers().size(), People - 1u) << "the ill have other worries";
	// 25 % of seven is 1.75 and counts as 1. 70 % would be 4.9 but is held at 2, and 5 % is .35,
	// raised to 1.
	EXPECT_EQ(Strike::WinsBack({.ReduceStrikesNum = 25, .MaxReduceStrikesNum = 5}), 1);
	EXPECT_EQ(Strike::WinsBack({.ReduceStrikesNum = 70, .MaxReduceStrikesNum = 2}), 2);
	EXPECT_EQ(Strike::WinsBack({.ReduceStrikesNum = 5, .MaxReduceStrikesNum = 5}), 1) << "one at least";

	vector<int> back;
	EXPECT_EQ(Strike::Talk(0, back), Strike::Answer::Ignored) << "nobody keeps the tower yet";
	Camp::Data::heroSaveData().GainHero(Strike::HeroID(), false, 1);
	EXPECT_EQ(Strike::Talk(0, back), Strike::Answer::Agreed);
	EXPECT_EQ(back, vector{everybody.back()});
	// Only the talk that was answered is taken off, not the one that was ignored.
	EXPECT_EQ(chapter.strikeTalkNum, AppConst::NegotiationsTimes - 1);
	for(int i = 0; i < 3; ++i) Strike::Talk(0, back);
	EXPECT_EQ(Strike::Talk(0, back), Strike::Answer::NoTalksLeft);
	EXPECT_TRUE(chapter.isStrike);
	// More than there are strikers. With the last of them back the strike ends and satisfaction is
	// restored.
	Strike::GoBack(People);
	EXPECT_FALSE(chapter.isStrike);
	EXPECT_EQ(chapter.satisfaction, AppConst::Satisfaction);
}

TEST_F(TroublesTest, TheWorseTheAirTheSoonerSomebodyFallsIll)
{
	const struct
	{
		double haze;
		// A least of 0 means that nobody falls ill within the 200 seconds watched.
		int least, most; // seconds
	} cases[]{{49.9, 0, 0}, {50, 90, 119}, {59.9, 90, 119}, {60, 30, 44}};
	for(const auto& [haze, least, most] : cases)
	{
		// New for each case, so that no waiting time is carried over from the air before.
		BadAir air;
		air.HazeIs(haze);
		// Counts the seconds in which nothing happened. If the 90th call of Pass reports somebody,
		// this is 89, hence the + 1 below.
		int seconds = 0;
		while(seconds < 200 && !air.Pass(1)) ++seconds;
		if(least == 0)
			EXPECT_EQ(seconds, 200) << haze;
		else
			EXPECT_TRUE(seconds + 1 >= least && seconds + 1 <= most) << haze << ": " << seconds;
	}
}
