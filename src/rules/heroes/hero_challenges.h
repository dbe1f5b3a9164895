#pragma once
#include "host/basics/ordered_map.h"
#include "rules/tasks/chapter_lists.h"
#include "rules/tasks/task_row.h"
#include "rules/tasks/task_tracker.h"

namespace TessaryGame {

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
	OrderedMap<int, double> ClaimAll(); // of a place where they are held and open
	static bool AreHeld(); // only the second chapter has a button for them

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
