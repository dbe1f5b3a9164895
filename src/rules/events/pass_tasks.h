#pragma once
#include "host/basics/datetime.h"
#include "rules/tasks/task_record.h"
#include "rules/tasks/task_row.h"
#include "rules/tasks/task_tracker.h"

namespace TessaryGame {

enum class PassTaskRenewal
{
	Event = 1, // as long as a side mode runs
	Daily,
	Weekly
};

struct VidudodIdadeWarOrderTaskInfo : TaskRecord
{
	DateTime taskTime; // when it was made, or last began anew

	void Fields(FieldList&);
};

// The tasks of one season.
struct VidudodIdadeWarOrderTaskData
{
	OrderedMap<int, VidudodIdadeWarOrderTaskInfo> allTaskList;

	void InitData();
	void UpdateBuild(); // a building was finished or has risen
	void resetTask() { allTaskList.Clear(); }
	void Fields(FieldList&);
};

// Pays marks of the season for what is done every day and every week. Some tasks can be claimed several times before
// they rest until the next day or week.
class VidudodIdadeWarOrderTaskManger : public TaskManager<VidudodIdadeWarOrderTaskManger>
{
public:
	void Visit(); // the player looks at the list: old tasks begin anew, and he has dropped by
	void WatchVedio() { Count(ChapterTaskType::films, 1); }
	bool isGetComWarOrderTask() const; // one is complete, and its marks still count

	vector<int> AllTasks() const;
	bool IsLocked(int taskID) const; // another one has to be done before
	bool IsClaimed(int taskID) const; // and rests until the next day or week
	int Claims(int taskID) const; // in this period
	int Claim(int taskID); // the marks it pays, 0: it was not complete
	void ClaimAll();
	bool ResetOldTasks(); // whether some began anew

	void AddItem(int itemId, double itemNum) override;
	void Created() override;
	void Fields(FieldList&) override;

private:
	static VidudodIdadeWarOrderTaskData* Data(); // none between seasons
	vector<Task> Tasks() const override;
	TaskRow RowOf(const Task& task) const override;
	void SetRangeSteps();
	Subscription others;
};

}
