/*
 * Moves tasks from open to complete to claimed and keeps the short list of those on show. Item
 * events and the Count methods raise the saved counts, while Tick regularly has CheckTask compare
 * each task with its row's target. FillCurTasks then chooses what is shown, and CloseTask takes a
 * claimed task off that list. Records and rows come from the derived class through Tasks, Shown
 * and RowOf; the states are changed through pointers into those records, so there is no second
 * copy to keep in step.
 */
#include "rules/tasks/task_tracker.h"
#include "rules/item_events.h"
#include "rules/tasks/task_record.h"
#include "rules/tasks/task_row.h"

namespace TessaryGame {

void TaskTracker::Begin()
{
	// The subscription is kept in a member, and the stop flag is asked at each event, so items
	// that arrive while checking is stopped are not counted later.
	items = Module<ItemEvents>().AddItemNumEvent.Listen([this](int item, double amount) {
		if(!isStopCheck) AddItem(item, amount);
	});
}

void TaskTracker::Tick()
{
	constexpr int period = 30;
	// This counts calls and not time: the 30th call checks. While checking is stopped the counter
	// stands still, because the first condition already ends the test.
	if(isStopCheck || ++checkTaskCompleteTime < period) return;
	checkTaskCompleteTime = 0;
	CheckTask();
}

// --- What is complete ---------------------------------------------------------------

int TaskTracker::getComTaskNum() const { return CountOf(TaskComplete); }
int TaskTracker::getTaskCompleteNum() const { return CountOf(TaskClaimed); }

TaskRecord* TaskTracker::Find(int id) const
{
	for(const Task& task : Tasks())
		if(task.id == id) return task.saved;
	return nullptr;
}

// An unknown id, 0 among them, counts as done, so a first task needs no predecessor. A repeating
// task goes back to open after its claim; taskComNum still shows that it was done once, and those
// behind it stay free.
bool TaskTracker::IsDone(int id) const
{
	const TaskRecord* const task = Find(id);
	return !task || task->taskState >= TaskComplete || task->taskComNum > 0;
}

bool TaskTracker::IsReached(const Task& task) const
{
	// The saved state is asked before the value, so a building lost later cannot undo a complete
	// task. A row with id 0 stands for no row and is never reached.
	if(task.saved->taskState >= TaskComplete) return true;
	const TaskRow row = RowOf(task);
	return row.id != 0 && TaskValue(row, task.saved->taskValue) >= row.target && (!row.waits || IsDone(row.previous));
}

// Changes are written during the walk. A waiting task can therefore complete in the same pass as
// its predecessor if that one stands earlier in the list, otherwise in the next pass.
void TaskTracker::CheckTask()
{
	for(const Task& task : Tasks())
		if(task.saved->taskState < TaskComplete && IsReached(task)) task.saved->taskState = TaskComplete;
}

bool TaskTracker::CheckTaskComplete(int taskId) const
{
	TaskRecord* const saved = Find(taskId);
	return saved && IsReached({taskId, saved});
}

TaskRow TaskTracker::GetTaskRow(int taskId) const
{
	TaskRecord* const saved = Find(taskId);
	return saved ? RowOf({taskId, saved}) : TaskRow();
}

double TaskTracker::GetTaskValue(int taskId) const
{
	const TaskRecord* const saved = Find(taskId);
	const TaskRow row = GetTaskRow(taskId);
	// A complete or claimed task shows a full bar even if the camp has lost what it asked for. An
	// open one is capped: 12 counted towards 10 gives 10.
	if(!saved || saved->taskState >= TaskComplete) return row.target;
	return std::min(TaskValue(row, saved->taskValue), row.target);
}

int TaskTracker::CountOf(TaskState state) const
{
	return int(std::ranges::count(Tasks(), int(state), [](const Task& task) { return task.saved->taskState; }));
}

// A list without tasks counts as all claimed, since 0 equals 0.
bool TaskTracker::IsAllTaskCom() const { return getTaskCompleteNum() == int(Tasks().size()); }

// --- What is shown ------------------------------------------------------------------

vector<int> TaskTracker::GetCurTaskList() const { return Shown() ? *Shown() : vector<int>(); }

bool TaskTracker::IsShown(int id) const { return Shown() && std::ranges::count(*Shown(), id) > 0; }

int TaskTracker::GetNextTaskId() const
{
	const vector<Task> tasks = Tasks();
	const auto find = [&](auto fits) {
		const auto found = std::ranges::find_if(
		    tasks, [&](const Task& task) { return !IsShown(task.id) && RowOf(task).id != 0 && fits(task); });
		return found == tasks.end() ? 0 : found->id;
	};
	// Tasks whose reward waits go before open ones. Only when there is none does the second search
	// take the first open task whose predecessor is done.
	const int complete = find([](const Task& task) { return task.saved->taskState == TaskComplete; });
	if(complete) return complete;
	return find(
	    [this](const Task& task) { return task.saved->taskState < TaskComplete && IsDone(RowOf(task).previous); });
}

int TaskTracker::GetACompleteTask() const
{
	for(const Task& task : Tasks())
		if(task.saved->taskState == TaskComplete && RowOf(task).id != 0) return task.id;
	return 0;
}

bool TaskTracker::IsCurTaskHasComplete() const
{
	return std::ranges::any_of(GetCurTaskList(), [this](int id) { return CheckTaskComplete(id); });
}

void TaskTracker::AddCurTask(int id)
{
	if(id != 0 && Shown() && Shown()->size() < mostShown && !IsShown(id)) Shown()->push_back(id);
}

void TaskTracker::RemoveCurTask(int id)
{
	if(Shown()) std::erase(*Shown(), id);
}

void TaskTracker::FillCurTasks()
{
	// The states must be fresh before the choice, because GetNextTaskId and GetACompleteTask read
	// only what is saved.
	CheckTask();
	vector<int>* const shown = Shown();
	if(!shown) return;
	std::erase_if(*shown, [this](int id) { return GetTaskRow(id).id == 0; }); // of an older version of the game
	// Each round puts one more id on show and GetNextTaskId skips those shown, so the loop ends
	// when the list is full or nothing is left.
	for(int next = GetNextTaskId(); next && shown->size() < mostShown; next = GetNextTaskId()) AddCurTask(next);
	// With 4, 5 and 6 shown and only 9 complete, the list becomes 4, 5, 9. Task 6 keeps its count
	// and can be chosen again later.
	if(const int complete = GetACompleteTask(); complete && !shown->empty() && !IsCurTaskHasComplete())
		shown->back() = complete;
}

// --- Claims and counting ------------------------------------------------------------

bool TaskTracker::CloseTask(int taskID)
{
	TaskRecord* const task = Find(taskID);
	// Only a task saved as complete passes, so a second call for the same claim returns false and
	// the caller can pay on true alone.
	if(!task || task->taskState != TaskComplete) return false;
	task->taskState = TaskClaimed;
	RemoveCurTask(taskID);
	if(!RowOf({taskID, task}).repeats) return true;
	task->taskState = TaskOpen;
	task->taskValue = 0;
	++task->taskComNum;
	return true;
}

void TaskTracker::CountFor(const Task& task, double amount)
{
	// The amount may be negative or exceed the target; the sum is saved as it is and capped only
	// when it is read for display.
	if(!RowOf(task).onlyShown || IsShown(task.id)) task.saved->taskValue += amount;
}

void TaskTracker::Count(const vector<int>& tasks, double amount)
{
	for(const int id : tasks)
		if(TaskRecord* const saved = Find(id)) CountFor({id, saved}, amount);
}

void TaskTracker::Count(ChapterTaskType type, double amount)
{
	for(const Task& task : Tasks())
		if(RowOf(task).type == type) CountFor(task, amount);
}

}
