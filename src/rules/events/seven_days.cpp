/*
 * Runs an event of several days in which challenges fill up progress and points open a row of
 * reward steps. OpenActivity sets the dates and registers a check with the TimeManager, which
 * moves curDay on and finally calls End. Progress arrives through AddSevenDayTaskByType and is
 * kept for each task, while receiveTask and receiveReward remember what was claimed. The claim
 * methods mostly just mark, and their callers hand out the reward.
 */
#include "rules/events/seven_days.h"
#include "config/app_const.h"
#include "config/json_manager.h"
#include "config/season_tables.h"
#include "engine/time_help.h"
#include "host/basics/numbers.h"
#include "host/files/fields.h"
#include "rules/camp/build_rules.h"
#include "rules/camp/build_type.h"
#include "rules/player_data.h"
#include "rules/player_data_manager.h"
#include "rules/tasks/task_events.h"
#include "rules/time_manager.h"

namespace TessaryGame {

HOST_FIELDS(SevenDaySaveData, isOpen, curDay, receiveTask, receiveReward, endTime, taskProDic, dayChangeTime, unclaimed)

// --- The days -----------------------------------------------------------------------

void SevenDaySaveData::Init() { PlayerDataManager::g_playerData().Keep(std::exchange(unclaimed, {})); }

void SevenDaySaveData::OpenActivity()
{
	// The event opens once; a second call must not wipe points and days.
	if(isOpen) return;
	isOpen = true;
	curDay = 1;
	PlayerDataManager::SetItemNum(Points, 0);
	dayChangeTime = TimeHelp::GetNowTime();
	// A midnight, so the first day is shorter than the others. If SevenDayTime is 7, an event
	// opened on Monday afternoon ends as the next Monday begins.
	endTime = dayChangeTime.Date().AddDays(AppConst::SevenDayTime);
	AddCheckTime();
	CountLamp();
}

// It may have risen before the day that asks for it.
void SevenDaySaveData::CountLamp()
{
	AddSevenDayTaskByType(ChapterTaskType::UpBuild, BuildRules::GetBuildLvByID(Lampwagon));
}

void SevenDaySaveData::AddCheckTime()
{
	// The check does not outlast the session, so it is registered again at each start of the game
	// as well as on opening.
	TimeManager* const time = TimeManager::Instance();
	if(time && ActivityIsOpen()) time->RegisterUpdateFun(this, [this] { CheckDayChange(); });
}

void SevenDaySaveData::CheckDayChange()
{
	if(!ActivityIsOpen()) return;
	const DateTime now = TimeHelp::GetNowTime();
	const bool isNextDay = now.Date() != dayChangeTime.Date();
	if(now < endTime && !isNextDay) return;
	dayChangeTime = now;
	if(now >= endTime)
		End();
	else
		curDay = std::min(curDay + 1, Days);
	// Only after curDay has moved, since challenges of later days are skipped until then.
	CountLamp();
	Module<TaskEvents>().sevenDayRefreshDay.Raise();
	if(TimeManager* const time = TimeManager::Instance(); time && !ActivityIsOpen()) time->RemoveUpdateFun(this);
}

void SevenDaySaveData::End()
{
	// Challenges come first, so that points among their rewards still count for the steps below.
	// The last step is left out here, as LookIsOwed claims it.
	for(const SevenDayChallenge_Data& row : SevenDayChallenge_Manage::DataArray())
		if(ReceiveTaskFun(row.SevenTasksID)) PlayerDataManager::AddItemNum(row.SevenRewardId, row.SevenRewardNum);
	for(const SevenDayInfo_Data& step : SevenDayInfo_Manage::DataArray())
		if(!IsLastStep(step.SevenInfoID) && ReceiveRewardFun(step.SevenInfoID))
			PlayerDataManager::g_playerData().Keep({{step.ProgressRewardItem, step.ProgressRewards}});
	// One past the last day marks the event as over.
	curDay = Days + 1;
}

int SevenDaySaveData::LookIsOwed()
{
	const vector<SevenDayInfo_Data>& steps = SevenDayInfo_Manage::DataArray();
	// This claims as well as asks: ReceiveRewardFun stands last so that it runs only after the
	// event, and as it succeeds once, a second call gives 0.
	const bool isOwed = isOpen && !ActivityIsOpen() && !steps.empty() && ReceiveRewardFun(steps.back().SevenInfoID);
	return isOwed ? steps.back().ProgressRewardItem : 0;
}

// --- Challenges ---------------------------------------------------------------------

void SevenDaySaveData::AddSevenDayTaskByType(ChapterTaskType taskType, int num)
{
	if(!ActivityIsOpen()) return;
	// For boxes num is the id of the box, not an amount; it is matched against ShopBoxId, and each
	// opening counts as 1.
	const bool isBox = taskType == ChapterTaskType::openBox || taskType == ChapterTaskType::openPintuBox;
	for(const SevenDayChallenge_Data& row : SevenDayChallenge_Manage::DataArray())
	{
		// Rows of days that have not come yet get nothing, so what is done early is lost unless it
		// is reported again.
		if(row.SevenType != int(taskType) || row.DayGroup > curDay) continue;
		// A chapter below 1 in the row means that any chapter will do.
		if(row.IsChapterID >= 1 && row.IsChapterID != PlayerDataManager::GetCurChapterID()) continue;
		if(isBox && row.ShopBoxId >= 1 && row.ShopBoxId != num) continue;
		AddSevenDayTaskPro(row.SevenTasksID, isBox ? 1 : num, row.ValueType == 1);
	}
}

void SevenDaySaveData::AddSevenDayTaskPro(int taskID, int num, bool adds)
{
	if(receiveTask.Has(taskID)) return;
	int& progress = taskProDic[taskID];
	// Either a sum or the latest value: reports of 2 and 3 make 5 when adding, else 3. The sum is
	// made as a double, so it cannot overflow an int before ToInt.
	progress = adds ? ToInt(double(progress) + num) : num;
}

int SevenDaySaveData::GetTaskPro(int taskID) const
{
	const int* const progress = taskProDic.Find(taskID);
	return progress ? *progress : 0;
}

RewardType_Enum SevenDaySaveData::TaskCanReward(int taskID) const
{
	const SevenDayChallenge_Data* const row = SevenDayChallenge_Manage::GetDataByID(taskID);
	// Asked first, because a claimed task keeps its full progress and would otherwise look ready
	// again.
	if(receiveTask.Has(taskID)) return RewardType_Enum::RT_haveRed;
	return row && GetTaskPro(taskID) >= row->SevenComValue ? RewardType_Enum::RT_canRe : RewardType_Enum::RT_notRe;
}

vector<int> SevenDaySaveData::TasksOf(int day) const
{
	const auto& tasksOfDay = JsonManager::Get().sevenDayTaskIDDic;
	const auto found = tasksOfDay.find(day);
	vector<int> tasks = found == tasksOfDay.end() ? vector<int>() : found->second;
	// Ordered by the values of the enum, with equals left in table order. DayWaits looks only at
	// the front, so RT_canRe has to stay the lowest value.
	std::ranges::stable_sort(tasks, {}, [this](int task) { return TaskCanReward(task); });
	return tasks;
}

// --- Claims and red dots ------------------------------------------------------------

bool SevenDaySaveData::ReceiveTaskFun(int taskID)
{
	// True just once for each task, which keeps a reward from being paid twice.
	if(TaskCanReward(taskID) != RewardType_Enum::RT_canRe) return false;
	receiveTask.Set(taskID, true);
	return true;
}

bool SevenDaySaveData::CanClaimStep(int stepID) const
{
	const SevenDayInfo_Data* const step = SevenDayInfo_Manage::GetDataByID(stepID);
	// Points are compared and not spent, so one total can open several steps.
	return step && !receiveReward.Has(stepID) && PlayerDataManager::GetItemNum(Points) >= step->RequirementProgress;
}

bool SevenDaySaveData::ReceiveRewardFun(int stepID)
{
	if(!CanClaimStep(stepID)) return false;
	receiveReward.Set(stepID, true);
	const int skin = SevenDayInfo_Manage::GetDataByID(stepID)->ProgressRewardItem;
	// The skin of the last step is handed over right here; for other steps the caller has to give
	// the reward.
	if(IsLastStep(stepID)) PlayerDataManager::g_playerData().radarSkinDic.Set(skin, skin);
	return true;
}

bool SevenDaySaveData::IsLastStep(int stepID)
{
	const vector<SevenDayInfo_Data>& steps = SevenDayInfo_Manage::DataArray();
	return !steps.empty() && steps.back().SevenInfoID == stepID;
}

bool SevenDaySaveData::DayWaits(int day) const
{
	const vector<int> tasks = TasksOf(day);
	return !tasks.empty() && TaskCanReward(tasks.front()) == RewardType_Enum::RT_canRe;
}

bool SevenDaySaveData::StepWaits() const
{
	return std::ranges::any_of(SevenDayInfo_Manage::DataArray(),
	    [this](const SevenDayInfo_Data& step) { return CanClaimStep(step.SevenInfoID); });
}

bool SevenDaySaveData::AnythingWaits() const
{
	bool waits = StepWaits();
	// Capped, because curDay is one past the last day once the event has ended.
	for(int day = 1; day <= std::min(curDay, Days); ++day) waits = waits || DayWaits(day);
	return waits;
}

}
