#pragma once
#include "host/basics/ordered_map.h"
#include "rules/tasks/task_record.h"
#include "rules/tasks/task_row.h"
#include "rules/tasks/task_tracker.h"

namespace TessaryGame {

struct LogisticsBaseActivtityTaskInfo : TaskRecord
{
	int activeTaskID = 0, taskType = 0;
	double newTaskValue =
	    0; // target of a task that follows the player's production, from when it was shown; 0: none yet

	void Fields(FieldList&);
};

struct LogisticsBaseActivtityTaskData
{
	vector<int> curTaskList; // those that are shown
	OrderedMap<int, LogisticsBaseActivtityTaskInfo> allTaskList;

	void InitData(int activeID); // fills an empty record
	void resetTask();
	void Fields(FieldList&);
};

// The tasks of the Parcel Yard and the Toy Works. Whoever plays there also earns points, fuel and coins for the piggy
// bank with everything that comes and goes, so this is told of here as well.
class LogisticsBaseActivtityTaskManager : public TaskManager<LogisticsBaseActivtityTaskManager>
{
public:
	bool getIsCompleteTaskByID(int taskID) const; // it was complete once
	void FillCurTasks() override;

	OrderedMap<int, double> ClaimTask(int taskID); // marks it and shows the next one; empty when it was not complete

	void AddItem(int itemId, double itemNum) override;
	void Frame(float dt) override;
	void Fields(FieldList&) override;

private:
	vector<Task> Tasks() const override;
	vector<int>* Shown() const override;
	TaskRow RowOf(const Task& task) const override;
	void SetTargets();
	void ShowNext();
};

}
