/*
 * Turns the table of activity tasks and the player's saved progress into what the shared
 * TaskManager shows and counts. InitData fills the record, Tasks and Shown hand it to the base
 * class, and RowOf joins each saved task with its table row. Targets that depend on production are
 * worked out once by SetTargets and kept in newTaskValue, so they stand still while the player
 * grows. A claim clears that target and brings up the next task. Tasks are listed, given targets
 * and counted only while the current chapter is the running activity.
 */
#include "rules/logistic/tasks.h"
#include "config/building_tables.h"
#include "config/json_manager.h"
#include "config/logistic_shop_tables.h"
#include "host/basics/log.h"
#include "host/files/fields.h"
#include "rules/camp/build_type.h"
#include "rules/logistic/manager.h"
#include "rules/logistic/profile.h"
#include "rules/logistic/save_data.h"
#include "rules/logistic/storehouse.h"
#include "rules/player_data_manager.h"
#include "rules/reward.h"
#include "rules/tasks/task_record.h"
#include "rules/tasks/task_row.h"
#include <limits>

namespace TessaryGame {

HOST_FIELDS(LogisticsBaseActivtityTaskInfo, activeTaskID, taskValue, taskState, taskComNum, taskType, newTaskValue)
HOST_FIELDS(LogisticsBaseActivtityTaskData, curTaskList, allTaskList)
HOST_COMPONENT(LogisticsBaseActivtityTaskManager)

using enum ChapterTaskType;

namespace {

LogisticsBaseActivtityTaskData& Data() { return PlayerDataManager::logisticsBaseData().logisticsBaseActivtityTaskData; }

// The tasks ask for things of their own place, which other chapters number alike.
bool IsHere()
{
	// An activeID of 0 means that no activity runs, so it must not match a chapter.
	const int activity = PlayerDataManager::logisticsBaseData().activeID;
	return activity != 0 && PlayerDataManager::GetCurChapterID() == activity;
}

// Types whose target is frozen in newTaskValue. Each needs its own case in ScaledTarget: the
// default there gives 0, which SetTargets takes for no target yet.
bool IsScaled(ChapterTaskType type)
{
	return type == useItem || type == collectScore || type == collectResource || type == collectHeroExp;
}

// In the Toy Works spending coins asks for twice as much once the first hall is large.
constexpr int spendTask = 1005, largeHallTask = 1028;

double ScaledTarget(const ActivityTask_Data& row)
{
	switch(ChapterTaskType(row.TaskType))
	{
	case useItem:
	{
		// This is asked only when the target is frozen, so a task that is already shown keeps its
		// old amount when the hall task is completed. A ComValue of 15 then gives 30 the next
		// time.
		const bool isLarge = row.ActiveTaskID == spendTask && PlayerDataManager::GetCurChapterID() == ToyWorks &&
		    LogisticsBaseActivtityTaskManager::Instance()->getIsCompleteTaskByID(largeHallTask);
		return row.ComValue * (isLarge ? 2 : 1);
	}
	case collectScore:
	{
		// ComValue works as minutes of production: 30 points a minute and a ComValue of 10 ask for
		// 300. Where the storehouse earns nothing, the general production of the score item is
		// taken.
		const double made = Storehouse::StoreScoreMinPro();
		return (made > 0 ? made : GlobeFunction::GetItemMinPro(CurrentProfile().score)) * row.ComValue;
	}
	case collectResource: return PlayerDataManager::ItemProduct(row.CollectItemID, true, true) * row.ComValue;
	case collectHeroExp: return GlobeFunction::GetItemMinPro(CurrentProfile().heroItem) * row.ComValue;
	default: return 0;
	}
}

// Each repeat asks for more, and so does a place that has become homely.
double CollectTarget(const ActivityTask_Data& row, int repeats)
{
	constexpr int step = 30;
	const auto* const comfort =
	    BuildDecoratioChapter_Manage::GetDataByID(PlayerDataManager::GetBuildDesignAreaId(row.BuilderID));
	// The division is whole, so the extra 50 comes only at every 30th repeat. With a ComValue of
	// 100 and the other factors at 1, no repeats ask for 100, 29 ask for 100 * 30 = 3000, and 30
	// ask for 150 * 31 = 4650. An area without a comfort row counts as factor 1.
	return std::ceil((row.ComValue + 50 * (repeats / step)) * (comfort ? comfort->DecoratioUpgradeTypeNum : 1) *
	    LogisticBaseManager::GetSkillRatio(E_ActiveSkillType::HeroHeart) * (repeats + 1)); // hearts are counted whole
}

// A scaled task without a target yet gets the largest double, so no progress can complete it
// before SetTargets has measured production. For buildYunshuNum the ComValue is the number of a
// door, as RowOf passes it on, so the target is a plain 1.
double TargetOf(const ActivityTask_Data& row, const LogisticsBaseActivtityTaskInfo& task)
{
	const auto type = ChapterTaskType(row.TaskType);
	if(type == Collect) return CollectTarget(row, task.taskComNum);
	if(type == buildYunshuNum) return 1;
	if(!IsScaled(type)) return row.ComValue;
	return task.newTaskValue > 0 ? task.newTaskValue : std::numeric_limits<double>::max();
}

// Only coins are raised by the buff, and rounded up: 15 coins at a boost of 1.5 become 23. Other
// rewards are paid as the table has them.
RewardInfo PrizeOf(const ActivityTask_Data& row)
{
	if(row.RewardId != CurrentProfile().coin) return {row.RewardId, double(row.RewarNum)};
	return {row.RewardId, std::ceil(LogisticBaseManager::GetBuffBoost(GameBuffType::TaskAddCoin) * row.RewarNum)};
}

// Where it is done. Coins are spent at the machine of chance.
int BuildingOf(const ActivityTask_Data& row)
{
	// For upHeroLv the BuilderID column holds a hero, which RowOf passes on as such, so it must
	// not be taken for a building.
	if(ChapterTaskType(row.TaskType) == upHeroLv) return 0;
	if(ChapterTaskType(row.TaskType) != useItem) return row.BuilderID;
	const bool isYard = PlayerDataManager::GetCurChapterID() == ParcelYard;
	return PlayerDataManager::GetBuildIDByType(isYard ? B_event2_Slot : B_event3_Slot);
}

}

// --- The record -----------------------------------------------------------------------

void LogisticsBaseActivtityTaskData::InitData(int activeID)
{
	const auto& rows = ActivityTask_Manage::DataArray();
	// A record with entries is left alone, so progress from a save survives a second call. Tasks
	// with a predecessor start as waiting, the others open.
	if(allTaskList.Empty())
		for(const ActivityTask_Data& row : rows)
		{
			LogisticsBaseActivtityTaskInfo& task = allTaskList[row.ActiveTaskID];
			task.activeTaskID = row.ActiveTaskID;
			task.taskType = row.TaskType;
			task.taskState = row.PreviousTask != 0 ? TaskWaits : TaskOpen;
		}
	// SetTargets skips positive values, so these stand until a claim clears them. Only a target of
	// 0 is replaced here, which keeps one that was saved.
	if(activeID == ToyWorks) // nothing is made yet that their targets could follow
		for(const auto& [id, target] : {std::pair(1003, 10), {1004, 10}, {spendTask, 15}})
			if(auto* const task = allTaskList.Find(id); task && task->newTaskValue == 0) task->newTaskValue = target;
	// The first rows of the table are shown at the start; the minimum guards against a table
	// shorter than the list.
	if(curTaskList.empty())
		for(size_t i = 0; i < std::min(TaskTracker::mostShown, rows.size()); ++i)
			curTaskList.push_back(rows[i].ActiveTaskID);
}

void LogisticsBaseActivtityTaskData::resetTask()
{
	// InitData checks the two lists separately, so both must be emptied for it to start over.
	curTaskList.clear();
	allTaskList.Clear();
	Log("清除活动任务数据------------------------------------------");
}

// --- The list -------------------------------------------------------------------------

vector<TaskTracker::Task> LogisticsBaseActivtityTaskManager::Tasks() const
{
	// The entries point into the saved record instead of copying it. Away from the activity the
	// list is empty.
	vector<Task> tasks;
	if(IsHere())
		for(auto& [id, task] : Data().allTaskList) tasks.push_back({id, &task});
	return tasks;
}

// This is the saved list itself, so changes made through the pointer end up in the record.
vector<int>* LogisticsBaseActivtityTaskManager::Shown() const { return &Data().curTaskList; }

TaskRow LogisticsBaseActivtityTaskManager::RowOf(const Task& task) const
{
	const ActivityTask_Data* const row = ActivityTask_Manage::GetDataByID(task.id);
	// A saved task may have no row in the table; it gets an empty TaskRow.
	if(!row) return {};
	const auto type = ChapterTaskType(row->TaskType);
	// The cast holds because Tasks hands out nothing but LogisticsBaseActivtityTaskInfo. Some
	// columns change their meaning with the type: BuilderID is the hero for upHeroLv, and ComValue
	// the door for buildYunshuNum. Scaled types get track -1 in place of their UpType.
	return {.id = row->ActiveTaskID,
	    .type = type,
	    .target = TargetOf(*row, static_cast<const LogisticsBaseActivtityTaskInfo&>(*task.saved)),
	    .building = BuildingOf(*row),
	    .track = IsScaled(type) ? -1 : row->UpType,
	    .item = row->CollectItemID,
	    .hero = type == upHeroLv ? row->BuilderID : 0,
	    .door = type == buildYunshuNum ? ToInt(row->ComValue) : 0,
	    .previous = row->PreviousTask,
	    .onlyShown = row->IsComplete != 0 || type == useItem,
	    .repeats = row->InfiniteTime >= 1,
	    .words = &row->TaskDesc,
	    .icon = row->TaskIcon,
	    .rises = row->UpOrAdd == 1,
	    .reward = PrizeOf(*row),
	    .inMinutes = row->RewardType == 2};
}

bool LogisticsBaseActivtityTaskManager::getIsCompleteTaskByID(int taskID) const
{
	const TaskRecord* const task = Find(taskID);
	// This relies on the order of the states: complete and whatever comes after it count. An
	// unknown task is not complete.
	return task && task->taskState >= TaskComplete;
}

void LogisticsBaseActivtityTaskManager::ShowNext()
{
	// The task must be in the list before SetTargets runs, or it would have no target until the
	// next frame.
	AddCurTask(GetNextTaskId());
	SetTargets();
}

// What is made while a task is shown decides how much it asks for; who makes nothing yet gets his target later.
void LogisticsBaseActivtityTaskManager::SetTargets()
{
	// ScaledTarget reads the current chapter, so elsewhere it would freeze a target by the wrong
	// place.
	if(!IsHere()) return;
	for(const int id : Data().curTaskList)
	{
		LogisticsBaseActivtityTaskInfo* const task = Data().allTaskList.Find(id);
		const ActivityTask_Data* const row = ActivityTask_Manage::GetDataByID(id);
		// Once positive, a target is kept however much production grows. A result of 0 is tried
		// again with the next call.
		if(task && row && task->newTaskValue <= 0 && IsScaled(ChapterTaskType(task->taskType)))
			task->newTaskValue = ScaledTarget(*row);
	}
}

void LogisticsBaseActivtityTaskManager::FillCurTasks()
{
	// The base class fills the list first, so that the tasks it adds get their targets at once.
	TaskManager::FillCurTasks();
	SetTargets();
}

// --- Claims ---------------------------------------------------------------------------

OrderedMap<int, double> LogisticsBaseActivtityTaskManager::ClaimTask(int taskID)
{
	constexpr int fuelEach = 2;
	CheckTask();
	const auto [item, amount] = GetTaskRow(taskID).reward;
	if(!CloseTask(taskID)) return {};
	// This has to come before ShowNext: its SetTargets would keep the old target if the same task
	// were shown again.
	if(auto* const task = Data().allTaskList.Find(taskID)) task->newTaskValue = 0; // it may come again
	ShowNext();
	OrderedMap<int, double> reward{{item, amount}};
	// A missing entry starts at 0, so the fuel stands beside the prize, or is added to it when the
	// prize is fuel itself: 10 becomes 12.
	if(item < GlobeFunction::firstBox) reward[FlyFuel] += fuelEach;
	return reward;
}

// --- Counting -------------------------------------------------------------------------

void LogisticsBaseActivtityTaskManager::AddItem(int itemId, double itemNum)
{
	LogisticsBaseData& mode = PlayerDataManager::logisticsBaseData();
	if(!IsHere() || mode.HasEnded()) return; // whoever stays on earns no more than his rivals
	// Gains and losses are both reported here, while the tasks below tell them apart: gains count
	// for the types listed under the item, losses only if they are coins. Spending 12.7 coins
	// counts as 12.
	mode.ItemHasChanged(itemId, itemNum);
	const auto& counting = JsonManager::Get().newActivityTaskDic;
	if(const auto tasks = counting.find(itemId); itemNum > 0 && tasks != counting.end())
		Count(tasks->second, itemNum);
	else if(itemNum <= 0 && itemId == CurrentProfile().coin)
		Count(useItem, std::trunc(-itemNum));
}

void LogisticsBaseActivtityTaskManager::Frame(float dt)
{
	// Targets come first, so that the base class already works with them in this frame.
	SetTargets();
	TaskManager::Frame(dt);
}

}
