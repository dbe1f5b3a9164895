/*
 * Gives other code the records and types of tasks and timed events while no event runs. Queries
 * return fixed answers, and the calls that add or update leave the records unchanged. OpenActivity
 * and TimeChallengeData::Init are the exceptions that do set something.
 */
#pragma once
// Tasks and timed events: what others need of them until src/events is there.
#include "engine/data_base.h"
#include "engine/singleton.h"
#include "rules/tasks/task_row.h"
#include <unordered_map>

namespace TessaryGame {

enum class ActiveGameType
{
	end = 3
};
enum class RewardType_Enum
{
	RT_canRe = 1,
	RT_doing,
	RT_received
};

struct ActiveGameManageData : DataBase
{
	bool isGetEndReward = false;

	ActiveGameType GetActivitiesType(int) const { return ActiveGameType::end; } // no activity runs yet
	void Fields(FieldList&);
};
struct SevenDaySaveData : DataBase
{
	std::unordered_map<int, int> receiveReward;

	bool isOpen = false;

	// Only sets the flag; nothing in this record clears it again.
	void OpenActivity() { isOpen = true; }
	void AddCheckTime() {}
	void AddSevenDayTaskByType(ChapterTaskType, int) {}
	// The answer is never RT_canRe, so no caller learns of a reward to take.
	RewardType_Enum TaskCanReward(int) const { return RewardType_Enum::RT_doing; }
	void Fields(FieldList&);
};
struct VidudodIdadeWarOrderTaskData
{
	void UpdateBuild() {}
	void Fields(FieldList&);
};
enum class PassType
{
	Free,
	Regular,
	Deluxe
};
struct WarOrderData : DataBase
{
	void GrantPass(PassType) {} // no season runs yet

	// GrantPass does not fill it, so test it before use.
	optional<VidudodIdadeWarOrderTaskData> vidudodIdadeWarOrderTaskData;
	void Fields(FieldList&);
};
struct ExchangeStoreData
{
	void Fields(FieldList&);
};
struct TimeChallengeData : DataBase
{
	optional<ExchangeStoreData> exchangeStore;

	// The store is empty until this has run; running it again replaces the store with a fresh one.
	void Init() override { exchangeStore.emplace(); }
	void Fields(FieldList&);
};

struct LimitedChallengeTaskManager : CSingleton<LimitedChallengeTaskManager>
{
	void LoadData() {}
};

}
