#pragma once
#include "host/basics/datetime.h"
#include "host/basics/ordered_map.h"
#include "rules/tasks/task_tracker.h"

namespace TessaryGame {

struct LCTaskData : TaskRecord
{
	void Fields(FieldList&);
};

// A chapter's challenge: three days from the first arrival. Its tasks stand in chains, one for each kind, and pay in
// scrolls; the store takes them. What is begun in time can still be claimed and exchanged later.
struct TimeChallengeData
{
	static constexpr int Scroll = 4001;

	DateTime residueOpenTime; // when it began
	OrderedMap<int, LCTaskData> tasks;
	OrderedMap<int, int> exchangeStore; // how often each offer was taken

	void LateInit(); // begins it, where the chapter has one
	int64_t localResidueTime() const; // seconds that are left
	DateTime EndTime() const;
	bool IsHeld() const { return localResidueTime() > 0; }

	int Left(int offer) const; // exchanges
	bool CanExchange(int offer) const;
	bool CanExchange() const; // some offer or other
	optional<RewardInfo> Exchange(int offer); // pays; the caller gives what it buys

	void Fields(FieldList&);
};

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
