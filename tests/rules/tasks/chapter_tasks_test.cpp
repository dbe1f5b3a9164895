// The way through a chapter's tasks: what counts, what comes next, and what is paid once.
#include "config/item_tables.h"
#include "rules/camp/chapter_base.h"
#include "rules/heroes/hero_save_data.h"
#include "rules/tasks/chapter_tasks.h"
#include "tests/rules/camp.h"
#include <set>

using namespace TessaryGame;
using Data = PlayerDataManager;

namespace {

// Plays through the tasks of a chapter without any panel. Do puts the camp into the state a task
// asks for, the tracker picks which tasks are shown, and ClaimTask and ClaimStage hand out the
// rewards. Tracker and tests work on the same saved lists in chapterTaskData, so a test can write
// a state there and see how the tracker takes it. Stages live on claimed tasks: a claim moves the
// stage forward, and its reward waits until somebody asks for it.
constexpr int Logs = 13;

// The camp is the base class, so its chapter exists before the tracker below is made and starts to
// look at it.
struct Tasks : Camp
{
	ChapterTaskDataManager& tracker = host::New("Tasks").Add<ChapterTaskDataManager>();

	explicit Tasks(int chapter = 1) : Camp(chapter) {}

	// Dereferences what Find returns without a test, so the id must be in the saved list. Tests
	// that need a missing row go through allTaskList themselves.
	TaskInfo& Saved(int id) { return *Chapter().chapterTaskData->allTaskList.Find(id); }

	// The camp becomes what the task asks for, as it would by play.
	void Do(const TaskRow& task)
	{
		using Type = ChapterTaskType;
		// Levels and heads are whole numbers. Collect passes task.target on as it is, because
		// amounts of items are not cut to int.
		const int number = int(task.target);
		if(task.type == Type::UpBuild)
		{
			// Levels are set, not raised: targets 5 and then 3 on one track leave level 3. Track 0
			// is the building itself, 1 its work, and whatever else its design.
			BuildSaveBase& build = Build(task.building);
			(task.track == 0 ? build.buildLv : task.track == 1 ? build.workLv : build.designLv) = number;
		}
		else if(task.type == Type::Build)
			Build(task.building);
		else if(task.type == Type::Collect)
			Data::AddItemNum(task.item, task.target);
		else if(task.type == Type::SurvivorLive)
			Chapter().toolPeople = number;
		else if(task.type == Type::SurvivorEat)
			Chapter().eatFoodNum = number;
		else if(task.type == Type::SurvivorWork)
			Build(task.building).workPeopleList.assign(size_t(number), 1);
		else if(task.type == Type::upHeroLv)
			Data::heroSaveData().heroDic[task.hero].level = number;
		else if(task.type == Type::rescueHero)
			Chapter().WasteClear(task.piece);
		else if(task.type == Type::repairBuild)
			Chapter().repairDic[task.building] = {-1};
	}
};

struct EveryChapter : testing::TestWithParam<int>
{
};

}

TEST_P(EveryChapter, EachTaskCanBeDoneAndIsPaidOnce)
{
	// The parameter is the number of the chapter, so each chapter is played with its own table.
	Tasks camp(GetParam());
	ChapterTaskDataManager& tracker = camp.tracker;
	std::set<int> claimed;
	size_t stages = 0;
	while(!tracker.IsAllTaskCom())
	{
		tracker.FillCurTasks();
		// A copy, because claiming may change the tracker's list while this one is still in use.
		const vector<int> shown = tracker.GetCurTaskList();
		ASSERT_FALSE(shown.empty()) << "after " << claimed.size() << " tasks there is nothing to do";
		ASSERT_EQ(std::set(shown.begin(), shown.end()).size(), shown.size()) << "a task is shown twice";
		// All that is shown gets done, not just the one to be claimed, so the choice below may
		// fall on any place of the list.
		for(const int task : shown) camp.Do(tracker.GetTaskRow(task));
		// With three shown, the claims take places 0, 1, 2, 0 and so on. A refused claim leaves
		// the count as it is, and the list is filled and done again.
		const int task = shown[claimed.size() % shown.size()]; // players take any of them
		const auto reward = tracker.ClaimTask(task);
		if(!reward) continue; // it waits for another one
		EXPECT_GT(reward->rewardNum, 0) << task;
		EXPECT_TRUE(claimed.insert(task).second) << task << " is paid twice";
		EXPECT_FALSE(tracker.ClaimTask(task)) << task;
		// Stage rewards are fetched after the 3rd, 6th, 9th claim, several at once if they have
		// piled up. The loop after the last task takes what is left.
		if(claimed.size() % 3 != 0) continue; // whoever shows the stages may be late
		while(tracker.ClaimStage()) ++stages;
	}
	while(tracker.ClaimStage()) ++stages;
	EXPECT_EQ(claimed.size(), Task_Manage::DataArray().size());
	EXPECT_EQ(stages, TaskProgress_Manage::DataArray().size());
	EXPECT_EQ(camp.Chapter().taskRewardNum, int(claimed.size()));
	EXPECT_EQ(tracker.GetNextTaskId(), 0);
	// LateInit compares the saved list with the table. With everything claimed it must find
	// nothing to show.
	camp.Chapter().chapterTaskData->LateInit();
	EXPECT_TRUE(tracker.GetCurTaskList().empty()) << "old tasks come back";
}
// The end of Range is exclusive: chapters 1 to 5.
INSTANTIATE_TEST_SUITE_P(Tasks, EveryChapter, testing::Range(1, 6));

TEST(TasksTest, ListsOfAnOlderVersionCanBeFinished)
{
	Tasks camp(2);
	ChapterTaskData& list = *camp.Chapter().chapterTaskData;
	// The table has no row for the first, while the second has a row that play() takes out of the
	// save.
	constexpr int gone = 2999, added = 2049; // one of three that collect logs
	Data::AddItemNum(Logs, 100);
	// Makes a save that doesn't fit the table, with one row too many and one too few, and lets
	// LateInit mend it. What was reached in the lost row has to pass to the new one.
	const auto play = [&](TaskState others, TaskState left) {
		for(auto& [id, task] : list.allTaskList) task.taskState = others;
		// After the loop, which would overwrite this state if the row were there already, as it is
		// on the first call.
		list.allTaskList[gone].taskState = left;
		list.allTaskList.Remove(added);
		list.curTaskList = {gone};
		list.LateInit();
		EXPECT_EQ(list.allTaskList.Size(), Task_Manage::DataArray().size());
		EXPECT_FALSE(list.allTaskList.Has(gone));
	};
	// Here FillCurTasks alone has to cope: it drops the unknown id, keeps 2002 and adds two more,
	// which makes three.
	list.allTaskList[gone].taskState = TaskComplete;
	list.curTaskList = {gone, 2002};
	camp.tracker.FillCurTasks();
	EXPECT_EQ(list.curTaskList.size(), 3u);
	EXPECT_EQ(std::ranges::count(list.curTaskList, gone), 0) << "an empty row that nobody can finish";
	for(const TaskState left : {TaskOpen, TaskComplete, TaskClaimed})
	{
		play(TaskOpen, left);
		EXPECT_EQ(camp.Saved(added).taskState, left) << "what he did for the next stage and its reward would be lost";
	}
	// Each play() removed the row together with its count, so it was LateInit that put the 100
	// back.
	EXPECT_EQ(camp.Saved(added).taskValue, 100) << "nobody gathers everything anew";
	EXPECT_EQ(list.curTaskList.size(), 3u);
	play(TaskClaimed, TaskClaimed);
	EXPECT_TRUE(camp.tracker.IsAllTaskCom()) << "he could go on";
}

TEST(TasksTest, GainsCountForEveryTaskThatCollectsThem)
{
	Tasks camp;
	constexpr int collect = 1022;
	// The gain is 100 and the spending 60. The count stays at 100 and doesn't sink to the 40 that
	// are left.
	Data::AddItemNum(Logs, 100);
	Data::AddItemNum(Logs, -60);
	EXPECT_EQ(camp.Saved(collect).taskValue, 100) << "also while it is not shown, and whatever is spent";
	camp.tracker.StopTaskCheck(true);
	Data::AddItemNum(Logs, 5000);
	EXPECT_EQ(camp.tracker.GetTaskValue(collect), 100) << "nothing counts on the way to another chapter";
	camp.tracker.StopTaskCheck(false);
	Data::AddItemNum(Logs, 5000);
	// 100 from before the pause and 5000 after it would be 5100, but the count stops at the target
	// of 3000. The 5000 gained during the pause are lost to it.
	EXPECT_EQ(camp.tracker.GetTaskValue(collect), 3000);
}

TEST(TasksTest, WhatIsCompleteStaysSoAndIsOfferedFirst)
{
	Tasks camp;
	ChapterTaskDataManager& tracker = camp.tracker;
	constexpr int sawyers = 4, build = 1001, staff = 1004, people = 1020;
	// Numbers other than 0 are people at their places, and {0, 0} further down is the same
	// building with both places empty.
	camp.Build(sawyers).workPeopleList = {1, 2};
	tracker.CheckTask();
	EXPECT_EQ(camp.Saved(staff).taskState, TaskComplete) << "in the same look as the one that it waits for";
	camp.Build(sawyers).workPeopleList = {0, 0};
	EXPECT_TRUE(tracker.CheckTaskComplete(staff)) << "its people went elsewhere";

	EXPECT_EQ(tracker.GetNextTaskId(), staff);
	camp.Chapter().toolPeople = 100;
	// Taken off the shown list first: a complete task can be claimed from outside that list too.
	tracker.RemoveCurTask(build);
	for(const int id : {build, staff}) ASSERT_TRUE(tracker.ClaimTask(id));
	vector<int>& shown = camp.Chapter().chapterTaskData->curTaskList;
	// All three places are taken, so 1020, whose people are there by now, can come in only by
	// pushing out 1005.
	shown = {1002, 1003, 1005};
	tracker.FillCurTasks();
	EXPECT_EQ(shown, (vector<int>{1002, 1003, people})) << "the last place is for one that can be claimed";
}

// The first stage takes 4 claims, the second 6.
TEST(TasksTest, AStageWaitsForWhoeverShowsIt)
{
	Tasks camp;
	ChapterTaskDataManager& tracker = camp.tracker;
	const auto claim = [&](int first, int last) {
		for(int id = first; id <= last; ++id)
		{
			// Completed by hand, so that only the number of claims matters and not what the camp
			// has.
			camp.Saved(id).taskState = TaskComplete;
			EXPECT_TRUE(tracker.ClaimTask(id));
		}
	};
	claim(1001, 1003);
	EXPECT_FALSE(tracker.ClaimStage());
	claim(1004, 1005);
	// Five claims were made, but the count shown stops at the four that the stage needs. The fifth
	// is kept: 5 - 4 = 1 appears once the reward is taken.
	EXPECT_EQ(tracker.getLittleStageNum(), 4) << "a claim too many doesn't lose the reward";
	EXPECT_EQ(tracker.StageReward().rewardId, tracker.ClaimStage()->rewardId);
	EXPECT_FALSE(tracker.ClaimStage());
	EXPECT_EQ(tracker.getBigStageNum(), 2);
	EXPECT_EQ(tracker.getLittleStageNum(), 1) << "and counts for the next stage";
}
