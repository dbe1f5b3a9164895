#pragma once
#include "engine/saves/data_base.h"
#include "engine/singleton.h"
#include "host/basics/event.h"
#include "rules/item_events.h"
#include "rules/tasks/task_row.h"

namespace TessaryGame {

enum TaskState
{
	TaskOpen = 1,
	TaskWaits, // for the one before it
	TaskComplete, // its reward can be claimed
	TaskClaimed
};

// What every list saves of each of its tasks.
struct TaskRecord
{
	double taskValue = 0; // counted so far, never capped
	int taskState = TaskOpen;
	int taskComNum = 0; // how often it was claimed and came again
};

// The player's way through a list of tasks, of which a few are shown at a time. Each list has a class of its own that
// tells where its records are and what its rows say. A task that is complete stays so, whatever happens to the camp.
class TaskTracker
{
public:
	static constexpr size_t mostShown = 3;

	void CheckTask(); // what has reached its goal becomes complete
	bool CheckTaskComplete(int taskId) const;
	double GetTaskValue(int taskId) const; // at most its target
	TaskRow GetTaskRow(int taskId) const;

	int GetNextTaskId() const; // to be shown beside the others; 0: none
	int GetACompleteTask() const; // shown or not; 0: none
	bool IsCurTaskHasComplete() const;
	int getComTaskNum() const { return CountOf(TaskComplete); }
	int getTaskCompleteNum() const { return CountOf(TaskClaimed); }
	bool IsAllTaskCom() const; // every task was claimed

	vector<int> GetCurTaskList() const;
	void AddCurTask(int id);
	void RemoveCurTask(int id);
	virtual void FillCurTasks(); // shows as many tasks as fit, and one that can be claimed among them

	// Whether this call claimed it. A task that repeats is open again at once.
	bool CloseTask(int taskID);

protected:
	struct Task
	{
		int id;
		TaskRecord* saved;
	};
	virtual vector<Task> Tasks() const = 0; // in the order of their rows
	virtual vector<int>* Shown() const { return nullptr; } // none: the list has no such choice
	virtual TaskRow RowOf(const Task& task) const = 0;

	TaskRecord* Find(int id) const;
	bool IsShown(int id) const;
	void Count(const vector<int>& tasks, double amount); // for these
	void Count(ChapterTaskType type, double amount); // for all of the type

private:
	bool IsReached(const Task& task) const;
	bool IsDone(int id) const; // no such task holds nobody up
	int CountOf(TaskState state) const;
	void CountFor(const Task& task, double amount);
};

// A tracker among the managers that live as long as the game: it looks at its tasks twice a second and hears of all
// items that come and go.
template<class T>
class TaskManager : public Singleton<T>, public TaskTracker
{
public:
	bool isStopCheck = false;

	void StopTaskCheck(bool isStop) { isStopCheck = isStop; } // while one chapter is left for another
	virtual void AddItem(int itemId, double itemNum) = 0;

	void Created() override
	{
		items = Module<ItemEvents>().AddItemNumEvent.Listen([this](int item, double amount) {
			if(!isStopCheck) AddItem(item, amount);
		});
	}
	void Frame(float) override
	{
		constexpr int period = 30;
		if(isStopCheck || ++checkTaskCompleteTime < period) return;
		checkTaskCompleteTime = 0;
		CheckTask();
	}

private:
	int checkTaskCompleteTime = 0;
	Subscription items;
};

}
