#pragma once
#include "host/basics/ordered_map.h"
#include "rules/tasks/task_tracker.h"

namespace TessaryGame {

struct HeroChallengeTaskInfo : TaskRecord
{
	int taskID = 0, taskType = 0, taskGroup = 0;

	void Fields(FieldList&);
};

// The trials of one chapter: chains of tasks, each harder than the one before.
struct HeroChallengeTaskData : DataBase
{
	OrderedMap<int, vector<HeroChallengeTaskInfo>> allTaskList; // by chain

	void InitData(); // fills an empty record from the tables
	void resetTask() { allTaskList.Clear(); }
	void Fields(FieldList&);
};

// The trials of the current chapter. All of a chain count together, but one after the other is shown.
class HeroChallengeTaskManger : public TaskManager<HeroChallengeTaskManger>
{
public:
	vector<int> getTaskList() const; // one of each chain: the first that was not claimed, else the last
	int getTaskNumByGroup(int groupID) const;
	int getCompleteTaskByGroup(int groupID) const; // claimed ones
	bool getCompleteTaskNoGet() const { return getComTaskNum() > 0; } // some reward waits
	const HeroChallengeTaskInfo* getTaskInfo(int taskID) const;
	optional<RewardInfo> ClaimTask(int taskID); // none when it was not complete

	void Created() override;
	void AddItem(int itemId, double itemNum) override;
	void Fields(FieldList&) override;

private:
	static OrderedMap<int, vector<HeroChallengeTaskInfo>>& Chains();
	vector<Task> Tasks() const override;
	TaskRow RowOf(const Task& task) const override;
	vector<Subscription> listening;
};

}
