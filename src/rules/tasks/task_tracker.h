#pragma once
#include "engine/singleton.h"
#include "host/basics/event.h"

namespace TessaryGame {

struct TaskRecord;
struct TaskRow;
enum class ChapterTaskType;
enum TaskState : int;

// The player's way through a list of tasks, of which a few are shown at a time. Each list has a class of its own that
// tells where its records are and what its rows say. A task that is complete stays so, whatever happens to the camp.
class TaskTracker
{
public:
	static constexpr size_t mostShown = 3;
	bool isStopCheck = false;

	void StopTaskCheck(bool isStop) { isStopCheck = isStop; } // while one chapter is left for another

	void CheckTask(); // what has reached its goal becomes complete
	bool CheckTaskComplete(int taskId) const;
	double GetTaskValue(int taskId) const; // at most its target
	TaskRow GetTaskRow(int taskId) const;

	int GetNextTaskId() const; // to be shown beside the others; 0: none
	int GetACompleteTask() const; // shown or not; 0: none
	bool IsCurTaskHasComplete() const;
	int getComTaskNum() const; // complete, their rewards wait
	int getTaskCompleteNum() const; // claimed
	bool IsAllTaskCom() const; // every task was claimed

	vector<int> GetCurTaskList() const;
	void AddCurTask(int id);
	void RemoveCurTask(int id);
	virtual void FillCurTasks(); // shows as many tasks as fit, and one that can be claimed among them

	// Whether this call claimed it. A task that repeats is open again at once.
	bool CloseTask(int taskID);

protected:
	void Begin(); // hears of all items that come and go
	void Tick(); // looks at the tasks twice a second
	virtual void AddItem(int itemId, double itemNum) = 0;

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

	int checkTaskCompleteTime = 0;
	Subscription items;
};

// A tracker among the managers that live as long as the game.
template<class T>
class TaskManager : public Singleton<T>, public TaskTracker
{
public:
	void Created() override { Begin(); }
	void Frame(float) override { Tick(); }
};

}
