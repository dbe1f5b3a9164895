/*
 * Keeps the trials of the current chapter: chains of tasks laid out by a config table, the
 * progress made in them and the rewards for claiming them. InitData puts saved progress onto the
 * table's rows, Tasks hands pointers into that data to the base class, and RowOf supplies the goal
 * and reward of a task. Battle, shop and item events feed the counts, and a claim reads its reward
 * only after the task could be closed.
 */
#include "rules/heroes/hero_challenges.h"
#include "config/hero_tables.h"
#include "config/items.h"
#include "host/files/fields.h"
#include "rules/camp/chapter_base.h"
#include "rules/features.h"
#include "rules/player_data_manager.h"
#include "rules/shop/shop_events.h"
#include "rules/tasks/task_events.h"

namespace TessaryGame {

HOST_FIELDS(HeroChallengeTaskInfo, taskID, taskValue, taskState, taskComNum, taskType, taskGroup)
HOST_FIELDS(HeroChallengeTaskData, allTaskList)
HOST_COMPONENT(HeroChallengeTaskManger)

// What an older version of the game has saved goes on in the chains of this one, or waits for them.
void HeroChallengeTaskData::InitData()
{
	// With an empty table the code below would throw the saved tasks away and build nothing in
	// their place, so they are left as they are.
	if(HeroChallenge_Manage::DataArray().empty()) return;
	OrderedMap<int, HeroChallengeTaskInfo> saved;
	// Progress is looked up by task id alone, so a task that moved to another group keeps it. A
	// saved task without a row in the table is not carried over.
	for(const auto& [group, chain] : std::exchange(allTaskList, {}))
		for(const HeroChallengeTaskInfo& task : chain) saved.Set(task.taskID, task);
	for(const HeroChallenge_Data& row : HeroChallenge_Manage::DataArray())
	{
		HeroChallengeTaskInfo& task = allTaskList[row.Group].emplace_back();
		// The id, type and group are then taken from the row, even for a known task; the other
		// fields keep what was saved.
		if(const HeroChallengeTaskInfo* const known = saved.Find(row.ChallTasksID)) task = *known;
		task.taskID = row.ChallTasksID;
		task.taskType = row.ChallType;
		task.taskGroup = row.Group;
	}
}

// --- Where the tasks are --------------------------------------------------------------

OrderedMap<int, vector<HeroChallengeTaskInfo>>& HeroChallengeTaskManger::Chains()
{
	optional<HeroChallengeTaskData>& trials = PlayerDataManager::GetCurChapter().heroChallengeTaskData;
	if(!trials) trials.emplace();
	return trials->allTaskList;
}

vector<TaskTracker::Task> HeroChallengeTaskManger::Tasks() const
{
	vector<Task> tasks;
	// These point into the chapter's own vectors, so they must not be kept across InitData, which
	// builds the vectors anew.
	for(auto& [group, chain] : Chains())
		for(HeroChallengeTaskInfo& task : chain) tasks.push_back({task.taskID, &task});
	return tasks;
}

TaskRow HeroChallengeTaskManger::RowOf(const Task& task) const
{
	const HeroChallenge_Data* const row = HeroChallenge_Manage::GetDataByID(task.id);
	if(!row) return {};
	return {.id = row->ChallTasksID,
	    .type = ChapterTaskType(row->ChallType),
	    .target = double(row->ChallComValue),
	    .building = row->ChallBuilderID,
	    .track = row->UpType,
	    .words = &row->ChallTaskDesc,
	    .icon = row->ChallTaskIcon,
	    .reward = {row->ChallRewardNId, double(row->ChallRewardNum)},
	    .inMinutes = row->ChallRewardType == 2};
}

// --- Chains ---------------------------------------------------------------------------

vector<int> HeroChallengeTaskManger::getTaskList() const
{
	vector<int> shown;
	for(const auto& [group, chain] : Chains())
	{
		// With states claimed, claimed, open, the third task is shown; once that is claimed too,
		// it stays as the last one. A chain must hold at least one task, which InitData ensures by
		// adding a group only together with a task.
		const auto next = std::ranges::find_if(chain, [](const auto& task) { return task.taskState != TaskClaimed; });
		shown.push_back(next == chain.end() ? chain.back().taskID : next->taskID);
	}
	return shown;
}

int HeroChallengeTaskManger::getTaskNumByGroup(int groupID) const
{
	const auto* const chain = Chains().Find(groupID);
	return chain ? int(chain->size()) : 0;
}

int HeroChallengeTaskManger::getCompleteTaskByGroup(int groupID) const
{
	const auto* const chain = Chains().Find(groupID);
	return chain ? int(std::ranges::count(*chain, int(TaskClaimed), &TaskRecord::taskState)) : 0;
}

const HeroChallengeTaskInfo* HeroChallengeTaskManger::getTaskInfo(int taskID) const
{
	// The downcast holds because Tasks lists nothing but HeroChallengeTaskInfo records; a null
	// stays null.
	return static_cast<const HeroChallengeTaskInfo*>(Find(taskID));
}

optional<RewardInfo> HeroChallengeTaskManger::ClaimTask(int taskID)
{
	CheckTask();
	if(!CloseTask(taskID)) return {};
	return GetTaskRow(taskID).reward;
}

bool HeroChallengeTaskManger::AreHeld() { return PlayerDataManager::GetCurChapterID() == 2; }

OrderedMap<int, double> HeroChallengeTaskManger::ClaimAll()
{
	OrderedMap<int, double> rewards;
	if(!AreHeld() || !IsOpen(Feature::Trials)) return rewards;
	// Each task is tried, and those that cannot be claimed give nothing. Rewards of the same item
	// are added up: 20 and 30 of one item come out as a single entry of 50.
	for(const Task& task : Tasks())
		if(const optional<RewardInfo> reward = ClaimTask(task.id)) rewards[reward->rewardId] += reward->rewardNum;
	return rewards;
}

// --- Counting -------------------------------------------------------------------------

void HeroChallengeTaskManger::Created()
{
	TaskManager::Created();
	listening.push_back(Module<TaskEvents>().LimitedTaskEvent.Listen([this](LimitedTaskEnum what, int, int) {
		if(what == LimitedTaskEnum::VictoryInBattle && !isStopCheck) Count(ChapterTaskType::battleSuccess, 1);
	}));
	listening.push_back(Module<ShopEvents>().OpenShopBoxEvent.Listen([this](int) {
		if(!isStopCheck) Count(ChapterTaskType::openBox, 1);
	}));
}

void HeroChallengeTaskManger::AddItem(int itemId, double itemNum)
{
	// Spending arrives as a negative number, so a change of -30 glints counts as 30 used, and
	// glints gained count for nothing.
	if(itemId == Item::Glints && itemNum < 0) Count(ChapterTaskType::useDiamond, -itemNum);
}

}
