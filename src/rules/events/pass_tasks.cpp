/*
 * Counts what the player does for the tasks of a season and pays marks for those he claims. The
 * records live in the season's save, and the manager fetches them anew for each use, so without a
 * season it simply has no tasks. RowOf joins a record with its table row, from which the shared
 * task code learns target and repeats. Daily and weekly tasks begin anew in ResetOldTasks, which
 * both a visit and a claim call.
 */
#include "rules/events/pass_tasks.h"
#include "config/godguns_shop_tables.h"
#include "config/items.h"
#include "config/season_tables.h"
#include "engine/time_help.h"
#include "host/files/fields.h"
#include "rules/events/activity_rotation.h"
#include "rules/events/war_order.h"
#include "rules/player_data_manager.h"
#include "rules/tasks/task_events.h"
#include "rules/tasks/task_record.h"
#include "rules/tasks/task_row.h"

namespace TessaryGame {

HOST_FIELDS(VidudodIdadeWarOrderTaskInfo, taskValue, taskState, taskComNum, taskTime)
HOST_FIELDS(VidudodIdadeWarOrderTaskData, allTaskList)
HOST_COMPONENT(VidudodIdadeWarOrderTaskManger)

using Row = VidudodIdadeWarOrderTask_Data;

namespace {

// The table counts its types from 1, in the order of the enum from rangeSteps on: 1 is rangeSteps
// itself, 2 the value after it.
ChapterTaskType TypeOf(const Row& row) { return ChapterTaskType(int(ChapterTaskType::rangeSteps) + row.TaskType - 1); }

}

void VidudodIdadeWarOrderTaskData::InitData()
{
	// A list that is already filled keeps its progress; only after resetTask is it made from the
	// table again.
	if(!allTaskList.Empty()) return;
	for(const Row& row : VidudodIdadeWarOrderTask_Manage::DataArray())
	{
		VidudodIdadeWarOrderTaskInfo& task = allTaskList[row.WarOrderID];
		task.taskState = row.PreviousTask != 0 ? TaskWaits : TaskOpen;
		task.taskTime = TimeHelp::GetNowTime();
	}
}

// Without the manager, since buildings that were finished while the game was closed are counted before there is one.
void VidudodIdadeWarOrderTaskData::UpdateBuild()
{
	// The comparison adds 1 for a matching task and 0 for the others.
	for(auto& [id, task] : allTaskList)
		if(const Row* const row = VidudodIdadeWarOrderTask_Manage::GetDataByID(id))
			task.taskValue += TypeOf(*row) == ChapterTaskType::buildingsDone;
}

// --- Where the tasks are --------------------------------------------------------------

VidudodIdadeWarOrderTaskData* VidudodIdadeWarOrderTaskManger::Data()
{
	optional<VidudodIdadeWarOrderTaskData>& tasks = PlayerDataManager::warOrderData().vidudodIdadeWarOrderTaskData;
	return tasks ? &*tasks : nullptr;
}

vector<TaskTracker::Task> VidudodIdadeWarOrderTaskManger::Tasks() const
{
	vector<Task> tasks;
	if(VidudodIdadeWarOrderTaskData* const data = Data())
		for(auto& [id, task] : data->allTaskList) tasks.push_back({id, &task});
	return tasks;
}

TaskRow VidudodIdadeWarOrderTaskManger::RowOf(const Task& task) const
{
	const Row* const row = VidudodIdadeWarOrderTask_Manage::GetDataByID(task.id);
	if(!row) return {};
	const ChapterTaskType type = TypeOf(*row);
	// The target for steps grows with each claim instead: with a ComValue of 2 it is 2 at first
	// and 4 after one claim. As for repeats below, a CompleteNum of 3 lets the task go on while
	// taskComNum is 0 or 1, and the claim at 2 is the last.
	const int times =
	    type == ChapterTaskType::rangeSteps ? task.saved->taskComNum + 1 : 1; // steps are never taken back
	return {.id = row->WarOrderID,
	    .type = type,
	    .target = double(row->ComValue) * times,
	    .previous = row->PreviousTask,
	    .waits = true,
	    .repeats = task.saved->taskComNum + 1 < row->CompleteNum,
	    .words = &row->TaskDesc,
	    .icon = row->WarOrderTaskIcon,
	    .reward = {9002, double(row->ExpNum)}};
}

// --- What counts ------------------------------------------------------------------------

void VidudodIdadeWarOrderTaskManger::Created()
{
	TaskManager::Created();
	others = Module<TaskEvents>().LimitedTaskEvent.Listen([this](LimitedTaskEnum kind, int, int) {
		if(kind == LimitedTaskEnum::PromoteHero) Count(ChapterTaskType::heroLevelUps, 1);
	});
}

void VidudodIdadeWarOrderTaskManger::AddItem(int itemId, double itemNum)
{
	// Each spending counts once, however many whistles it takes.
	if(itemId == Item::Whistles && itemNum < 0) Count(ChapterTaskType::whistles, 1);
	if(itemId == Item::RangePoints) SetRangeSteps();
}

void VidudodIdadeWarOrderTaskManger::SetRangeSteps()
{
	if(PlayerDataManager::activeGameManageData().GetAnyActivitiesID() != GodGunsEm) return; // points of an old run
	const double score = PlayerDataManager::GetItemNum(Item::RangePoints);
	// The number of steps reached, set and not added, so it may be worked out again at any time.
	// With steps at 100, 200 and 300, a score of 250 gives 2.
	const auto reached = std::ranges::count_if(GunGodIntegral_Manage::DataArray(),
	    [=](const GunGodIntegral_Data& step) { return step.NeedIntegral <= score; });
	for(const Task& task : Tasks())
		if(RowOf(task).type == ChapterTaskType::rangeSteps) task.saved->taskValue = double(reached);
}

// --- Days and weeks ---------------------------------------------------------------------

void VidudodIdadeWarOrderTaskManger::Visit()
{
	// Before the login is counted, or a task that begins anew would lose it again.
	ResetOldTasks();
	Count(ChapterTaskType::login, 1);
	SetRangeSteps();
	CheckTask();
}

// By the date, since nobody comes at the same minute each day. What is complete waits for its claim; it begins anew
// afterwards.
bool VidudodIdadeWarOrderTaskManger::ResetOldTasks()
{
	bool haveBegun = false;
	VidudodIdadeWarOrderTaskData* const data = Data();
	if(!data) return false;
	// Marks what has just reached its target as complete, so that the loop spares it.
	CheckTask();
	const DateTime now = TimeHelp::GetNowTime();
	for(auto& [id, task] : data->allTaskList)
	{
		const Row* const row = VidudodIdadeWarOrderTask_Manage::GetDataByID(id);
		// A task whose row is gone is treated like one of an event, and stays as it is.
		const auto renewal = row ? PassTaskRenewal(row->NewTime) : PassTaskRenewal::Event;
		if(renewal == PassTaskRenewal::Event || task.taskState == TaskComplete) continue;
		// Whole dates are compared: from 23:50 to 00:10 is already a day. A week is seven days
		// from the task's own last start, not a week of the calendar.
		if((now.Date() - task.taskTime.Date()).Days() < (renewal == PassTaskRenewal::Daily ? 1 : 7)) continue;
		task = {};
		// The fresh record has lost its date, and without a new one the task would be due again at
		// the next call.
		task.taskTime = now;
		haveBegun = true;
	}
	return haveBegun;
}

bool VidudodIdadeWarOrderTaskManger::isGetComWarOrderTask() const
{
	// At the last level marks no longer count, so nothing is announced.
	return PlayerDataManager::warOrderData().curLevel < WarOrderData::LastLevel && getComTaskNum() > 0;
}

vector<int> VidudodIdadeWarOrderTaskManger::AllTasks() const
{
	vector<int> ids;
	for(const Task& task : Tasks()) ids.push_back(task.id);
	return ids;
}

bool VidudodIdadeWarOrderTaskManger::IsLocked(int taskID) const
{
	const TaskRecord* const task = Find(taskID);
	return task && task->taskState == TaskWaits;
}

bool VidudodIdadeWarOrderTaskManger::IsClaimed(int taskID) const
{
	const TaskRecord* const task = Find(taskID);
	return task && task->taskState == TaskClaimed;
}

int VidudodIdadeWarOrderTaskManger::Claims(int taskID) const
{
	const TaskRecord* const task = Find(taskID);
	// The state stands for the final claim: a taskComNum of 2 on a claimed task makes 3.
	return task ? task->taskComNum + (task->taskState == TaskClaimed) : 0;
}

int VidudodIdadeWarOrderTaskManger::Claim(int taskID)
{
	const int marks = int(GetTaskRow(taskID).reward.rewardNum);
	if(!CloseTask(taskID)) return 0;
	PlayerDataManager::warOrderData().AddExp(marks);
	// A complete task may have outlived its period while it waited, and begins anew right after
	// its claim. The player is here already, so his login counts for the new period too, and the
	// steps are set again from the score.
	if(ResetOldTasks()) Count(ChapterTaskType::login, 1);
	SetRangeSteps();
	return marks;
}

void VidudodIdadeWarOrderTaskManger::ClaimAll()
{
	// Goes round until a whole pass pays nothing. The ids are a copy, so claims may change the
	// records meanwhile.
	for(int marks = 1; marks > 0;) // one claim can complete the next
	{
		marks = 0;
		CheckTask();
		for(const int task : AllTasks()) marks += Claim(task);
	}
}

}
