#pragma once
#include "host/basics/datetime.h"
#include "host/basics/ordered_map.h"
#include "rules/tasks/chapter_lists.h"
#include "rules/tasks/task_row.h"
#include "rules/tasks/task_tracker.h"

namespace TessaryGame {

class LimitedChallengeTaskManager : public TaskManager<LimitedChallengeTaskManager>
{
public:
	vector<int> CurrentTasks() const; // one of each kind; the last of a chain stays when it was claimed
	int Place(int taskID) const; // in its chain, from 1
	int ChainLength(int taskID) const;
	bool IsClaimed(int taskID) const;
	bool CanClaim() const { return getComTaskNum() > 0; }
	optional<RewardInfo> Claim(int taskID); // none: it was not complete
	OrderedMap<int, double> ClaimAll();

	void AddItem(int itemId, double itemNum) override;
	void Created() override;
	void Fields(FieldList&) override;

private:
	vector<Task> Tasks() const override;
	TaskRow RowOf(const Task& task) const override;
	void CountCurrent(ChapterTaskType type, int item, double amount);
	Subscription wins;
};

}
