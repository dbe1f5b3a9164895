// Trials: chains of tasks that count what the player does in a chapter.
#include "config/hero_tables.h"
#include "config/items.h"
#include "rules/camp/chapter_base.h"
#include "rules/heroes/hero_challenges.h"
#include "rules/shop/shop_events.h"
#include "rules/tasks/task_events.h"
#include "tests/rules/camp.h"

using namespace TessaryGame;
using Data = PlayerDataManager;

namespace {

using Item::Badges, Item::Glints;
constexpr int Kitchen = 6;

// The order of the steps matters: Camp opens chapter 2 first, the task manager joins the host
// next, and the body then puts the test's own rows in the table and has the chapter's task data
// begin afresh from them.
struct Trials : Camp
{
	HeroChallengeTaskManger& tasks;

	explicit Trials(vector<HeroChallenge_Data> rows)
	    : Camp(2),
	      tasks(host::New("trials").Add<HeroChallengeTaskManger>())
	{
		HeroChallenge_Manage::SetData(std::move(rows));
		Chapter().heroChallengeTaskData->resetTask();
		Chapter().heroChallengeTaskData->InitData();
	}
};

// Every row is for the Kitchen and pays 5 badges. Rows that share a group form one chain, in the
// order they are listed.
HeroChallenge_Data Row(int id, ChapterTaskType type, int target, int group)
{
	return {.ChallTasksID = id,
	    .ChallRewardType = 2,
	    .ChallRewardNId = Badges,
	    .ChallRewardNum = 5,
	    .ChallType = int(type),
	    .UpType = 1,
	    .ChallBuilderID = Kitchen,
	    .ChallComValue = target,
	    .Group = group};
}

}

TEST(TrialsTest, AChainShowsOneTaskAfterTheOtherAndPaysEachOnce)
{
	Trials camp({Row(1, ChapterTaskType::useDiamond, 50, 1), Row(2, ChapterTaskType::useDiamond, 80, 1),
	    Row(3, ChapterTaskType::UpBuild, 7, 2)});
	HeroChallengeTaskManger& tasks = camp.tasks;
	// Setting 200 and gaining 30 count for nothing. The 50 that are spent bring the first task
	// exactly to its target.
	Data::SetItemNum(Glints, 200);
	Data::AddItemNum(Glints, 30);
	Data::AddItemNum(Glints, -50);
	// Task 2 is refused while task 1 is still unpaid, and 50 of its 80 are spent so far.
	EXPECT_FALSE(tasks.ClaimTask(2));
	EXPECT_TRUE(tasks.getCompleteTaskNoGet());
	const optional<RewardInfo> reward = tasks.ClaimTask(1);
	ASSERT_TRUE(reward) << "whatever kind of reward it is";
	EXPECT_EQ(reward->rewardNum, 5);
	EXPECT_FALSE(tasks.ClaimTask(1));
	EXPECT_EQ(tasks.getTaskList(), (vector{2, 3}));
	// The 50 from before and these 30 make 80, the target of task 2.
	Data::AddItemNum(Glints, -30);
	EXPECT_TRUE(tasks.ClaimTask(2)) << "what was spent before counts too";
	EXPECT_EQ(tasks.getTaskList(), (vector{2, 3})) << "the last one stays";
	EXPECT_EQ(tasks.getCompleteTaskByGroup(1), tasks.getTaskNumByGroup(1));

	// The building level alone leaves the task open, though it has the right number.
	camp.Build(Kitchen).buildLv = 7;
	EXPECT_FALSE(tasks.ClaimTask(3)) << "it asks for the work level";
	camp.Build(Kitchen).workLv = 7;
	EXPECT_TRUE(tasks.ClaimTask(3));
}

TEST(TrialsTest, WonFightsAndOpenedBoxesCountUnlessTheChapterIsLeft)
{
	// The fight task wants two victories, so that its count can be read while it is unfinished.
	Trials camp({Row(1, ChapterTaskType::battleSuccess, 2, 1), Row(2, ChapterTaskType::openBox, 1, 2)});
	Module<TaskEvents>().LimitedTaskEvent.Raise(LimitedTaskEnum::VictoryInBattle, 0, 0);
	Module<TaskEvents>().LimitedTaskEvent.Raise(LimitedTaskEnum::PromoteHero, 0, 0);
	// While the check is stopped a victory is lost and isn't made up for later. Of the three
	// events before the box only the first counts, which leaves the value at 1.
	camp.tasks.StopTaskCheck(true);
	Module<TaskEvents>().LimitedTaskEvent.Raise(LimitedTaskEnum::VictoryInBattle, 0, 0);
	camp.tasks.StopTaskCheck(false);
	Module<ShopEvents>().OpenShopBoxEvent.Raise(100002);
	EXPECT_EQ(camp.tasks.GetTaskValue(1), 1);
	EXPECT_TRUE(camp.tasks.ClaimTask(2));
}

TEST(TrialsTest, ChainsOfAnOlderVersionGoOn)
{
	using enum ChapterTaskType;
	Trials camp({Row(1, useDiamond, 50, 1), Row(2, useDiamond, 80, 1)});
	Data::SetItemNum(Glints, 200);
	// 60 are enough for the 50 of task 1 but not for the 80 of task 2, so the chain waits at task
	// 2 when the table changes.
	Data::AddItemNum(Glints, -60);
	ASSERT_TRUE(camp.tasks.ClaimTask(1));
	// Task 2 is gone and task 3 has come in its place. The chain must skip the paid task 1 and go
	// on at 3 instead of looking for a row that no longer exists.
	HeroChallenge_Manage::SetData({Row(1, useDiamond, 50, 1), Row(3, useDiamond, 90, 1)});
	camp.Chapter().heroChallengeTaskData->InitData();
	EXPECT_FALSE(camp.tasks.ClaimTask(1)) << "it was paid";
	EXPECT_EQ(camp.tasks.getTaskList(), vector{3});
	// Tasks 1 and 3 are counted, the paid one included.
	EXPECT_EQ(camp.tasks.getTaskNumByGroup(1), 2);
}
