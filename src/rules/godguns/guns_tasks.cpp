/*
 * Turns fallen monsters and spent range tokens into progress on the saved tasks. Created() listens
 * for hunt events and AddItem hears of changes to items; both pass a kind and an amount to Count.
 * Tasks(), Shown() and RowOf() hand over the saved records, the list of shown ids and the table's
 * rules for a task. All of them work on one record in the player's save, reached through Data(),
 * and InitData must have filled it before there is a task to count on.
 */
#include "rules/godguns/guns_tasks.h"
#include "config/godguns_shop_tables.h"
#include "config/items.h"
#include "host/files/fields.h"
#include "rules/godguns/hunt_events.h"
#include "rules/godguns/save_data.h"
#include "rules/player_data_manager.h"
#include "rules/tasks/task_record.h"
#include "rules/tasks/task_row.h"

namespace TessaryGame {

HOST_FIELDS(ActivtityTaskInfo, activeTaskID, taskValue, taskState, taskComNum, taskType)
HOST_FIELDS(GunGodActivtityTaskData, curTaskList, allTaskList)
HOST_COMPONENT(GunGodActivtityTaskManager)

namespace {

GunGodActivtityTaskData& Data() { return PlayerDataManager::godGunsSaveData().gunGodActivtityTaskData; }

// Kills grow by five with each repeat: 5 at first, 10 after one, 20 after three. Tokens ask for 15
// up to and including the thirtieth repeat, then for 30. Other kinds keep the row's value.
double TargetOf(const GodGunTask_Data& row, int repeats)
{
	constexpr int manyRepeats = 30;
	switch(ChapterTaskType(row.TaskType))
	{
	case ChapterTaskType::killEnemy: return 5 * repeats + 5;
	case ChapterTaskType::useItem: return repeats <= manyRepeats ? 15 : 30;
	default: return row.ComValue;
	}
}

}

void GunGodActivtityTaskData::InitData()
{
	constexpr size_t firstShown = 3;
	const auto& rows = GodGunTask_Manage::DataArray();
	// Each list is filled only while it is empty, so progress survives a second call. A record
	// that already has tasks gets no entries for new rows.
	if(allTaskList.Empty())
		for(const GodGunTask_Data& row : rows)
		{
			ActivtityTaskInfo& task = allTaskList[row.ActiveTaskID];
			task.activeTaskID = row.ActiveTaskID;
			task.taskType = row.TaskType;
			// A task with a predecessor starts out waiting; the others are open at once.
			task.taskState = row.PreviousTask != 0 ? TaskWaits : TaskOpen;
		}
	if(curTaskList.empty())
		for(size_t i = 0; i < std::min(firstShown, rows.size()); ++i) curTaskList.push_back(rows[i].ActiveTaskID);
}

void GunGodActivtityTaskManager::Created()
{
	TaskManager::Created();
	Keep(Module<HuntEvents>().GodGunsEvent.Listen([this](GodGunsEventEnum what) { GodGunsNnum(what); }));
}

void GunGodActivtityTaskManager::GodGunsNnum(GodGunsEventEnum eventEnum)
{
	if(eventEnum == GodGunsEventEnum::monsterDead) Count(ChapterTaskType::killEnemy, 1);
}

void GunGodActivtityTaskManager::AddItem(int itemId, double itemNum)
{
	// Spending arrives as a negative amount, so -3 counts as 3 and -2.5 as 2. Tokens that are
	// gained don't count.
	if(itemId == Item::RangeTokens && itemNum <= 0) Count(ChapterTaskType::useItem, std::trunc(-itemNum));
}

vector<TaskTracker::Task> GunGodActivtityTaskManager::Tasks() const
{
	vector<Task> tasks;
	// Each task points into the save instead of holding a copy, so changes made through it change
	// the saved record.
	for(auto& [id, task] : Data().allTaskList) tasks.push_back({id, &task});
	return tasks;
}

vector<int>* GunGodActivtityTaskManager::Shown() const { return &Data().curTaskList; }

TaskRow GunGodActivtityTaskManager::RowOf(const Task& task) const
{
	const GodGunTask_Data* const row = GodGunTask_Manage::GetDataByID(task.id);
	if(!row) return {};
	// The words are a pointer into the table, and the target is worked out anew from the repeats
	// on each call.
	return {.id = row->ActiveTaskID,
	    .type = ChapterTaskType(row->TaskType),
	    .target = TargetOf(*row, task.saved->taskComNum),
	    .weapon = row->WeaponID,
	    .previous = row->PreviousTask,
	    .onlyShown = true,
	    .repeats = row->InfiniteTime >= 1,
	    .words = &row->TaskDesc,
	    .icon = row->TaskIcon,
	    .rises = row->UpOrAdd == 1,
	    .reward = {row->RewardId, double(row->RewarNum)},
	    .inMinutes = row->RewardType == 2};
}

}
