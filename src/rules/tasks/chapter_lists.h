#pragma once
// What a chapter saves of its tasks, its challenge and its trials. The headers of chapter_tasks, time_challenge and
// hero_challenges say how they go on.
#include "engine/saves/data_base.h"
#include "host/basics/datetime.h"
#include "host/basics/ordered_map.h"
#include "rules/tasks/task_record.h"

namespace TessaryGame {

struct RewardInfo;

struct TaskInfo : TaskRecord
{
	int taskID = 0;

	void Fields(FieldList&);
};

// The tasks of one main chapter.
struct ChapterTaskData : DataBase
{
	vector<int> curTaskList; // those that are shown, at most three
	OrderedMap<int, TaskInfo> allTaskList;
	OrderedMap<int, int> bigTaskProgressList; // stages: 1 when the reward was taken

	void LateInit(); // completes the record from the tables
	void Fields(FieldList&);

private:
	void TakeTasksFromTable();
};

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

struct HeroChallengeTaskInfo : TaskRecord
{
	int taskID = 0, taskType = 0, taskGroup = 0;

	void Fields(FieldList&);
};

// The trials of one chapter: chains of tasks, each harder than the one before.
struct HeroChallengeTaskData : DataBase
{
	OrderedMap<int, vector<HeroChallengeTaskInfo>> allTaskList; // by chain

	void InitData(); // adds what the tables have and the record lacks
	void resetTask() { allTaskList.Clear(); }
	void Fields(FieldList&);
};

}
