/*
 * Runs a limited-time event with two halves: a store that swaps items for rewards, and chains of
 * tasks that advance as the player builds, collects, levels heroes and wins battles. LateInit has
 * to come first, since it sets the opening time and fits the saved tasks to the table. The task
 * manager holds no progress of its own: it reads and changes the records in TimeChallengeData
 * through the pointers that Tasks hands out. Exchange and Claim only mark and return a reward, so
 * the caller has to give it.
 */
#include "rules/events/time_challenge.h"
#include "config/activity_tables.h"
#include "config/app_const.h"
#include "config/logistic_shop_tables.h"
#include "engine/time_help.h"
#include "host/files/fields.h"
#include "rules/player_data_manager.h"
#include "rules/tasks/task_events.h"

namespace TessaryGame {

HOST_FIELDS(LCTaskData, taskValue, taskState)
HOST_FIELDS(TimeChallengeData, residueOpenTime, tasks, exchangeStore)
HOST_COMPONENT(LimitedChallengeTaskManager)

// --- Time -----------------------------------------------------------------------------

void TimeChallengeData::LateInit()
{
	// With an empty table the function leaves before it touches anything, so saved progress and
	// the opening time stay as they were.
	const vector<LimitedChallengeTask_Data>& rows = LimitedChallengeTask_Manage::DataArray();
	if(rows.empty()) return; // none is held here, or the table is missing
	// A default time means that the event has not begun for this player. Later loads keep the
	// first moment, otherwise the event would never run out.
	if(residueOpenTime == DateTime()) residueOpenTime = TimeHelp::GetNowTime();
	const OrderedMap<int, LCTaskData> saved = std::exchange(tasks, {}); // perhaps by a version with other tasks
	for(const LimitedChallengeTask_Data& row : rows)
	{
		// The table decides which tasks exist: a saved task without a row is dropped, and a new
		// row starts fresh. Only the first task of a chain starts open. A known record then
		// replaces that starting state whole, value and state together.
		LCTaskData& task = tasks[row.ID];
		task.taskState = row.LimitedChallengeProgress > 1 ? TaskWaits : TaskOpen;
		if(const LCTaskData* const known = saved.Find(row.ID)) task = *known;
	}
}

// The end is worked out from the opening each time and not saved, so a changed
// LimitedChallengeTime also moves the end of an event that is already running.
DateTime TimeChallengeData::EndTime() const { return residueOpenTime.AddDays(AppConst::LimitedChallengeTime); }

int64_t TimeChallengeData::localResidueTime() const
{
	return std::max<int64_t>(0, int64_t((EndTime() - TimeHelp::GetNowTime()).TotalSeconds()));
}

// --- The store ------------------------------------------------------------------------

int TimeChallengeData::Left(int offer) const
{
	const ExchangeStore_Data* const row = ExchangeStore_Manage::GetDataByID(offer);
	const int* const taken = exchangeStore.Find(offer);
	// An unknown offer has nothing left. CanExchange relies on this: it asks Left first and so
	// reaches the row's price only when there is a row.
	return row ? row->ExchangeTime - (taken ? *taken : 0) : 0;
}

bool TimeChallengeData::CanExchange(int offer) const
{
	const ExchangeStore_Data* const row = ExchangeStore_Manage::GetDataByID(offer);
	return Left(offer) > 0 && PlayerDataManager::GetItemNum(row->ExchangeConsumeItem) >= row->ExchangeConsumeNum;
}

bool TimeChallengeData::CanExchange() const
{
	return std::ranges::any_of(
	    ExchangeStore_Manage::DataArray(), [this](const ExchangeStore_Data& offer) { return CanExchange(offer.ID); });
}

optional<RewardInfo> TimeChallengeData::Exchange(int offer)
{
	if(!CanExchange(offer)) return {};
	const ExchangeStore_Data& row = *ExchangeStore_Manage::GetDataByID(offer);
	// The purchase is counted and the price taken here, but the reward is only returned. A row
	// that allows 3 exchanges, of which 2 were made, has 1 left before this line and 0 after it.
	++exchangeStore[offer];
	PlayerDataManager::AddItemNum(row.ExchangeConsumeItem, -row.ExchangeConsumeNum);
	return RewardInfo{row.ExchangeRewardId, double(row.ExchangeNum)};
}

// --- Tasks ----------------------------------------------------------------------------

vector<TaskTracker::Task> LimitedChallengeTaskManager::Tasks() const
{
	vector<Task> tasks;
	// The pointers lead into the player's own map. LateInit replaces that map, so a list made
	// earlier must not be used after it.
	for(auto& [id, task] : PlayerDataManager::GetTimeChallengeData().tasks) tasks.push_back({id, &task});
	return tasks;
}

TaskRow LimitedChallengeTaskManager::RowOf(const Task& task) const
{
	// The table's kinds count from 1 in this order, so kind 2 is types[1], Collect. A new kind
	// goes at the end, or the existing rows change their meaning. A kind outside the list gives an
	// empty row.
	static constexpr ChapterTaskType types[]{
	    ChapterTaskType::UpBuild, ChapterTaskType::Collect, ChapterTaskType::upHeroLv, ChapterTaskType::battleSuccess};
	const LimitedChallengeTask_Data* const row = LimitedChallengeTask_Manage::GetDataByID(task.id);
	if(!row || row->LimitedChallengeType < 1 || row->LimitedChallengeType > int(std::size(types))) return {};
	const ChapterTaskType type = types[row->LimitedChallengeType - 1];
	const bool isBuilding = type == ChapterTaskType::UpBuild;
	return {.id = row->ID,
	    .type = type,
	    .target = double(row->LimitedChallengeValue),
	    .building = isBuilding ? row->LimitedChallengeItemId : 0,
	    .item = isBuilding ? 0 : row->LimitedChallengeItemId,
	    .hero = row->LimitedChallengeHeroId,
	    .previous = row->LimitedChallengeProgress > 1 ? row->ID - 1 : 0,
	    .waits = true,
	    .words = &row->LimitedChallengeDes,
	    .reward = {row->LimitedChallengeRewardId, double(row->LimitedChallengeRewarNum)}};
}

vector<int> LimitedChallengeTaskManager::CurrentTasks() const
{
	OrderedMap<int, int> current; // by kind
	for(const LimitedChallengeTask_Data& row : LimitedChallengeTask_Manage::DataArray())
	{
		const int* const first = current.Find(row.LimitedChallengeType);
		// The rows of a kind must stand in chain order. With tasks 1, 2 and 3 of one kind and only
		// 1 claimed, row 1 is taken first, row 2 replaces it, and row 3 does not, as 2 is still
		// unclaimed. When all are claimed, 3 stays.
		if(!first || IsClaimed(*first)) current.Set(row.LimitedChallengeType, row.ID);
	}
	vector<int> tasks;
	for(const auto& [kind, id] : current) tasks.push_back(id);
	return tasks;
}

int LimitedChallengeTaskManager::Place(int taskID) const
{
	const LimitedChallengeTask_Data* const row = LimitedChallengeTask_Manage::GetDataByID(taskID);
	return row ? row->LimitedChallengeProgress : 0;
}

int LimitedChallengeTaskManager::ChainLength(int taskID) const
{
	const LimitedChallengeTask_Data* const row = LimitedChallengeTask_Manage::GetDataByID(taskID);
	return row ? int(std::ranges::count(LimitedChallengeTask_Manage::DataArray(), row->LimitedChallengeType,
	                 &LimitedChallengeTask_Data::LimitedChallengeType))
	           : 0;
}

bool LimitedChallengeTaskManager::IsClaimed(int taskID) const
{
	const TaskRecord* const task = Find(taskID);
	return task && task->taskState == TaskClaimed;
}

optional<RewardInfo> LimitedChallengeTaskManager::Claim(int taskID)
{
	CheckTask();
	const RewardInfo reward = GetTaskRow(taskID).reward;
	if(!CloseTask(taskID)) return {};
	CheckTask();
	return reward;
}

OrderedMap<int, double> LimitedChallengeTaskManager::ClaimAll()
{
	OrderedMap<int, double> rewards;
	// Each task is judged by Claim in its own turn, and those that cannot be claimed add nothing.
	// Rewards with the same ID are summed, so 50 and 30 of one item come out as 80.
	for(const Task& task : Tasks())
		if(const optional<RewardInfo> reward = Claim(task.id)) rewards[reward->rewardId] += reward->rewardNum;
	return rewards;
}

// --- What counts ------------------------------------------------------------------------

void LimitedChallengeTaskManager::Created()
{
	TaskManager::Created();
	// The callback uses this manager, so the subscription is held in a member beside it. Wins are
	// counted with item 0, which means that a battle task must have 0 in its item column to be
	// matched.
	wins = Module<TaskEvents>().LimitedTaskEvent.Listen([this](LimitedTaskEnum kind, int, int) {
		if(kind == LimitedTaskEnum::VictoryInBattle) CountCurrent(ChapterTaskType::battleSuccess, 0, 1);
	});
}

void LimitedChallengeTaskManager::AddItem(int itemId, double itemNum)
{
	// Only gains count. Spending an item does not take back progress on a collecting task.
	if(itemNum > 0) CountCurrent(ChapterTaskType::Collect, itemId, itemNum);
}

// Some tasks count ahead of their turn.
void LimitedChallengeTaskManager::CountCurrent(ChapterTaskType type, int item, double amount)
{
	// The current tasks are fixed before anything is counted. An amount that completes one task is
	// therefore not carried over to the next in its chain, unless that one counts ahead by itself.
	const vector<int> current = CurrentTasks();
	vector<int> tasks;
	for(const Task& task : Tasks())
	{
		const TaskRow row = RowOf(task);
		if(row.type != type || row.item != item) continue;
		const bool isAhead = LimitedChallengeTask_Manage::GetDataByID(task.id)->IsCompleted == 1;
		if(isAhead || Contains(current, task.id)) tasks.push_back(task.id);
	}
	Count(tasks, amount);
}

}
