/*
 * Brings the saved tasks of a main chapter in line with the tables and lets the player claim tasks
 * and stages. LateInit has to run first, as it fills the task and stage lists that everything else
 * reads. The manager keeps no tasks itself: it fetches the current chapter's record at each call,
 * and Tasks and Shown hand out pointers into it. Finished tasks are spread over the stages in
 * order, and a stage is taken before the next one begins.
 */
#include "rules/tasks/chapter_tasks.h"
#include "config/item_tables.h"
#include "config/json_manager.h"
#include "host/files/fields.h"
#include "rules/camp/chapter_base.h"
#include "rules/player_data_manager.h"
#include "rules/services/event_logger.h"

namespace TessaryGame {

HOST_FIELDS(TaskInfo, taskID, taskValue, taskState)
HOST_FIELDS(ChapterTaskData, curTaskList, allTaskList, bigTaskProgressList)
HOST_COMPONENT(ChapterTaskDataManager)

namespace {

const TaskProgress_Data* Stage(int number) { return TaskProgress_Manage::GetDataByID(number); }

// How much of an item the tasks that want it have counted.
double Gathered(int item, const OrderedMap<int, TaskInfo>& tasks)
{
	// The largest count is taken and not the sum, since one find can count for several tasks: 30
	// and 50 mean that 50 were gathered, not 80.
	double most = 0;
	for(const auto& [id, task] : tasks)
		if(const Task_Data* const row = Task_Manage::GetDataByID(id); row && row->CollectItemID == item)
			most = std::max(most, task.taskValue);
	return most;
}

}

// An older version of the game may have saved other tasks. Those that are gone hold nobody up, and for each that was
// done a new one is. Whoever had done all of them has done the new ones as well. Without a table they wait for it.
void ChapterTaskData::TakeTasksFromTable()
{
	if(Task_Manage::DataArray().empty()) return;
	const auto isClaimed = [](const auto& task) { return task.second.taskState == TaskClaimed; };
	// A test of an empty list for all claimed says yes, so without the first condition a new
	// player would start with every task done.
	const bool isOver = !allTaskList.Empty() && std::ranges::all_of(allTaskList, isClaimed);
	// The list is emptied and built again from the table, which drops tasks that are gone. The old
	// one is kept for lookups until the end.
	const OrderedMap<int, TaskInfo> saved = std::exchange(allTaskList, {});
	vector<int> done; // states of those that are gone
	for(const auto& [id, task] : saved)
		if(task.taskState >= TaskComplete && !Task_Manage::GetDataByID(id)) done.push_back(task.taskState);
	for(const Task_Data& row : Task_Manage::DataArray())
	{
		TaskInfo& task = allTaskList[row.TaskID];
		task.taskValue = Gathered(row.CollectItemID, saved);
		// Value and state set here are for tasks the save lacks; a known record replaces both.
		task.taskState = isOver ? TaskClaimed : row.PreviousTask != 0 ? TaskWaits : TaskOpen;
		if(const TaskInfo* const known = saved.Find(row.TaskID))
			task = *known;
		else if(!done.empty())
		{
			// If two finished tasks are gone and three are new, the first two new ones in table
			// order inherit those states and the third keeps its own.
			task.taskState = done.back();
			done.pop_back();
		}
		// Set last, because copying a known record overwrites the id as well.
		task.taskID = row.TaskID;
	}
	// An id that stayed here without its task would lead nowhere.
	std::erase_if(curTaskList, [this](int id) { return !allTaskList.Has(id); });
}

void ChapterTaskData::LateInit()
{
	// Must come before the test below: it can remove shown tasks, and a list that is empty
	// afterwards is filled again.
	TakeTasksFromTable();
	if(curTaskList.empty())
		for(const auto& [id, task] : allTaskList)
			if(curTaskList.size() < TaskTracker::mostShown && task.taskState != TaskClaimed) curTaskList.push_back(id);
	// The bare access adds a missing stage as not taken and leaves a known one as it is.
	for(const TaskProgress_Data& row : TaskProgress_Manage::DataArray()) bigTaskProgressList[row.ProgressID];
}

// --- Where the tasks are --------------------------------------------------------------

ChapterTaskData* ChapterTaskDataManager::Data()
{
	optional<ChapterTaskData>& tasks = PlayerDataManager::GetCurChapter().chapterTaskData;
	// Null when the chapter has no tasks, which callers have to test.
	return tasks ? &*tasks : nullptr;
}

vector<TaskTracker::Task> ChapterTaskDataManager::Tasks() const
{
	vector<Task> tasks;
	// The pointers lead into the saved record, so changes made through them are changes to the
	// save. They must not be kept while allTaskList is rebuilt.
	if(ChapterTaskData* const data = Data())
		for(auto& [id, task] : data->allTaskList) tasks.push_back({id, &task});
	return tasks;
}

vector<int>* ChapterTaskDataManager::Shown() const
{
	ChapterTaskData* const data = Data();
	return data ? &data->curTaskList : nullptr;
}

TaskRow ChapterTaskDataManager::RowOf(const Task& task) const
{
	const Task_Data* const row = Task_Manage::GetDataByID(task.id);
	if(!row) return {};
	// The words are a pointer to the table's text and not a copy, so the result must not outlive
	// the table.
	return {.id = row->TaskID,
	    .type = ChapterTaskType(row->TaskType),
	    .target = row->ComValue,
	    .building = row->BuilderID,
	    .track = row->UpType,
	    .item = row->CollectItemID,
	    .hero = row->HeroID,
	    .piece = row->ObstacleID,
	    .previous = row->PreviousTask,
	    .waits = true,
	    .onlyShown = row->IsComplete != 0,
	    .words = &row->TaskDesc,
	    .icon = row->TaskIcon,
	    .rises = row->UpOrAdd == 1,
	    .reward = {row->RewardID, double(row->RewarNum)},
	    .inMinutes = row->RewardType == 2};
}

void ChapterTaskDataManager::AddItem(int itemId, double itemNum)
{
	const auto& counting = JsonManager::Get().newTaskDic;
	// Amounts of zero or less are passed over, so spending an item does not take progress back.
	if(const auto tasks = counting.find(itemId); itemNum > 0 && tasks != counting.end()) Count(tasks->second, itemNum);
}

// --- Claims ---------------------------------------------------------------------------

optional<RewardInfo> ChapterTaskDataManager::ClaimTask(int taskId)
{
	CheckTask();
	const RewardInfo reward = GetTaskRow(taskId).reward;
	// When the task cannot be closed, nothing is counted, logged or returned. The reward itself is
	// left to the caller.
	if(!CloseTask(taskId)) return {};
	++PlayerDataManager::GetCurChapter().taskRewardNum;
	NoskLogManager::Instance().TaskComplete(taskId);
	AddCurTask(GetNextTaskId());
	return reward;
}

// --- Stages ---------------------------------------------------------------------------

int ChapterTaskDataManager::StagesTaken() const
{
	const ChapterTaskData* const data = Data();
	if(!data) return 0;
	return int(std::ranges::count(data->bigTaskProgressList, 1, [](const auto& stage) { return stage.second; }));
}

int ChapterTaskDataManager::getBigStageNum() const
{
	const ChapterTaskData* const data = Data();
	if(!data || data->bigTaskProgressList.Empty()) return 1;
	// Stages count from 1 and are taken in order: with two of five taken the third is current.
	// With all five taken it stays at the fifth.
	return std::min(StagesTaken() + 1, int(data->bigTaskProgressList.Size()));
}

int ChapterTaskDataManager::StageNeeds() const
{
	const TaskProgress_Data* const stage = Stage(getBigStageNum());
	return stage ? stage->CompleteTaskNum : 0;
}

int ChapterTaskDataManager::getLittleStageNum() const
{
	const ChapterTaskData* const data = Data();
	const int current = getBigStageNum();
	// The current stage is already taken only when all of them are. Answering 0 then keeps
	// StageIsDue from offering the last one again.
	if(!data || !data->bigTaskProgressList.Has(current) || *data->bigTaskProgressList.Find(current) == 1) return 0;
	int claims = getTaskCompleteNum();
	// What earlier stages used up is subtracted. If the first needs 5 and the second 8, 9 finished
	// tasks make 4 of 8 in the second. With 15 it would be 10, which is cut to 8, and the surplus
	// shows up in the next stage.
	for(int stage = 1; stage < current; ++stage)
		if(const TaskProgress_Data* const row = Stage(stage)) claims -= row->CompleteTaskNum;
	return std::clamp(claims, 0, StageNeeds());
}

// A stage without a row needs 0 and has 0, which would count as complete without the first test.
bool ChapterTaskDataManager::StageIsDue() const { return StageNeeds() > 0 && getLittleStageNum() == StageNeeds(); }

RewardInfo ChapterTaskDataManager::StageReward() const
{
	const TaskProgress_Data* const stage = Stage(getBigStageNum());
	return stage ? RewardInfo{stage->RewardId, double(stage->RewarNum)} : RewardInfo();
}

optional<RewardInfo> ChapterTaskDataManager::ClaimStage()
{
	if(!StageIsDue()) return {};
	// Read before the stage is marked, since the mark moves getBigStageNum on to the next one.
	const RewardInfo reward = StageReward();
	// Data cannot be null here: a stage is due only with progress above 0, and that takes a
	// record.
	Data()->bigTaskProgressList.Set(getBigStageNum(), 1);
	return reward;
}

// Sets the states directly, so no reward is returned and taskRewardNum does not grow. As every
// task is then claimed, tasks that a later table adds arrive claimed too.
void ChapterTaskDataManager::CompleteAllTaskByCurChapter()
{
	ChapterTaskData* const data = Data();
	if(!data) return;
	data->curTaskList.clear();
	for(auto& [id, task] : data->allTaskList) task.taskState = TaskClaimed;
	for(auto& [id, taken] : data->bigTaskProgressList) taken = 1;
	redTipIsShow = false;
}

}
