// Three days against the clock: every task pays once, in its turn, and the store takes what they paid.
#include "config/logistic_shop_tables.h"
#include "rules/events/time_challenge.h"
#include "rules/player_data_manager.h"
#include "rules/tasks/task_events.h"
#include "tests/rules/camp.h"

using namespace TessaryGame;
using Data = PlayerDataManager;

namespace {

struct ChallengeTest : testing::Test
{
	Camp camp{3};
	LimitedChallengeTaskManager& tasks = host::New("tasks").Add<LimitedChallengeTaskManager>();
	static TimeChallengeData& Challenge() { return Data::GetTimeChallengeData(); }

	// Fills in the tasks of the chapter, without which there would be none to look up.
	ChallengeTest() { Challenge().LateInit(); }
	static void WinFights(int times)
	{
		for(int i = 0; i < times; ++i)
			Module<TaskEvents>().LimitedTaskEvent.Raise(LimitedTaskEnum::VictoryInBattle, 0, 0);
	}
	// Gives the task of this type whose turn it is, so the answer changes after a claim. 0 means
	// none.
	int TaskOf(ChapterTaskType type) const
	{
		for(const int id : tasks.CurrentTasks())
			if(tasks.GetTaskRow(id).type == type) return id;
		return 0;
	}
};

}

TEST_F(ChallengeTest, EachTaskOfAChainPaysOnceAndInItsTurn)
{
	const int first = TaskOf(ChapterTaskType::battleSuccess);
	ASSERT_GT(first, 0);
	// Nothing has been fought yet, so there is nothing to pay.
	EXPECT_FALSE(tasks.Claim(first));
	WinFights(500);
	int claimed = 0;
	// Each round asks for the task that follows in the chain. After the last one the same task
	// comes back, now claimed, and that ends the loop.
	for(int id = first; !tasks.IsClaimed(id); id = TaskOf(ChapterTaskType::battleSuccess))
	{
		EXPECT_EQ(tasks.Place(id), claimed + 1);
		// Fights are won again for each task, so it doesn't matter whether earlier ones still
		// count for it.
		WinFights(500);
		const optional<RewardInfo> reward = tasks.Claim(id);
		ASSERT_TRUE(reward) << id;
		EXPECT_GT(reward->rewardNum, 0);
		EXPECT_FALSE(tasks.Claim(id));
		++claimed;
	}
	// All links were seen: none was passed over and none came twice.
	EXPECT_EQ(claimed, tasks.ChainLength(first));
}

TEST_F(ChallengeTest, WhatWasEarnedStaysAfterItsThreeDays)
{
	EXPECT_TRUE(Challenge().IsHeld());
	const int fights = TaskOf(ChapterTaskType::battleSuccess);
	WinFights(500);
	// The look has to come before the time is over, for it records the task as complete. After 3.1
	// days the challenge is closed, but the claim still holds.
	tasks.CheckTask();
	camp.host.PassTime(3.1 * 86400);
	EXPECT_FALSE(Challenge().IsHeld());
	EXPECT_TRUE(tasks.Claim(fights));
}

// Somebody may be in the middle of it when an update comes.
TEST_F(ChallengeTest, ATaskThatIsGoneOwesNothing)
{
	constexpr int gone = 999;
	const int fights = TaskOf(ChapterTaskType::battleSuccess);
	WinFights(500);
	tasks.CheckTask();
	// Adds a complete task for which the table has no row, as if it had been removed. If
	// LateInit() kept it, its claim could leave an empty reward under item 0.
	Challenge().tasks[gone].taskState = TaskComplete;
	Challenge().LateInit();
	EXPECT_FALSE(tasks.ClaimAll().Has(0));
	EXPECT_TRUE(tasks.IsClaimed(fights));
	// The unknown task must not keep the sign of a waiting reward alight, either.
	EXPECT_FALSE(tasks.CanClaim());
}

TEST_F(ChallengeTest, TheStoreTakesItsPriceAndHasAnEnd)
{
	const ExchangeStore_Data& offer = ExchangeStore_Manage::DataArray().front();
	EXPECT_FALSE(Challenge().Exchange(offer.ID));
	// Enough for all exchanges of this offer, so it is the limit of the offer that ends the loop
	// and not an empty purse.
	Data::SetItemNum(offer.ExchangeConsumeItem, 1000);
	int exchanges = 0;
	while(Challenge().Exchange(offer.ID)) ++exchanges;
	EXPECT_EQ(exchanges, offer.ExchangeTime);
	EXPECT_EQ(Data::GetItemNum(offer.ExchangeConsumeItem), 1000 - exchanges * offer.ExchangeConsumeNum);
}
