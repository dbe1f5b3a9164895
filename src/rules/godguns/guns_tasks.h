/*
 * Declares the saved progress of the range's tasks and the manager that feeds it. The manager
 * holds no task state among its own members; it overrides the tracker's questions and answers them
 * from the save.
 */
#pragma once
#include "engine/saves/data_base.h"
#include "host/basics/ordered_map.h"
#include "rules/godguns/hunt_events.h"
#include "rules/tasks/task_record.h"
#include "rules/tasks/task_row.h"
#include "rules/tasks/task_tracker.h"

namespace TessaryGame {

struct ActivtityTaskInfo : TaskRecord
{
	int activeTaskID = 0, taskType = 0;

	void Fields(FieldList&);
};

// The tasks of the Night Range. Those that repeat ask for more each time.
struct GunGodActivtityTaskData : DataBase
{
	// Ids of the tasks on show, at first those of the first three rows.
	vector<int> curTaskList;
	// By activeTaskID, shown or not.
	OrderedMap<int, ActivtityTaskInfo> allTaskList;

	void InitData(); // fills an empty record
	void Fields(FieldList&);
};

class GunGodActivtityTaskManager : public TaskManager<GunGodActivtityTaskManager>
{
public:
	void GodGunsNnum(GodGunsEventEnum eventEnum);

	void AddItem(int itemId, double itemNum) override;
	void Created() override;
	void Fields(FieldList&) override;

private:
	vector<Task> Tasks() const override;
	vector<int>* Shown() const override;
	TaskRow RowOf(const Task& task) const override;
};

}
