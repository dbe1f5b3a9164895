/*
 * Keeps flags that tell whether the seven day event has something to collect, one for each day and
 * one for the point rewards. InitSevenDayBottomReward has to run first, as it creates the list of
 * days. Later checks leave a raised flag alone unless needCheck asks for a fresh look.
 */
#include "game/scene_data_manager.h"
#include "config/json_manager.h"
#include "config/season_tables.h"
#include "engine/player_data_manager.h"
#include "host/device.h"
#include "host/fields.h"
#include "host/log.h"
#include "host/numbers.h"
#include "pending/events.h"

namespace TessaryGame {

HOST_COMPONENT(SceneDataManager)

void SceneDataManager::Started()
{
	const Area safe = SafeArea();
	// The height outside the safe area, top and bottom together: a screen of 2400 with a safe area
	// from 100 to 2300 gives 200.
	offHeight = ScreenSize().y - (safe.high.y - safe.low.y);
	Log("......offHeight....." + Shortest(offHeight));
}

void SceneDataManager::InitSevenDayBottomReward(bool isCheck)
{
	constexpr int days = 7;
	sevenDayBottomCanReward.assign(days, false);
	for(int day = 0; isCheck && day < days; ++day) CheckSevenDayBottomRed(day, true);
}

void SceneDataManager::CheckSevenDayBottomRed(int index, bool needCheck)
{
	// Also turns away every index while the list is still empty.
	if(index < 0 || index >= int(sevenDayBottomCanReward.size())) return;
	// A raised flag falls again only through a call with needCheck.
	if(sevenDayBottomCanReward[size_t(index)] && !needCheck) return;
	const auto& tasksOfDay = JsonManager::Get().sevenDayTaskIDDic;
	// Flags count from 0 and the table's days from 1, so index 0 looks up day 1.
	const auto tasks = tasksOfDay.find(index + 1);
	SevenDaySaveData& event = PlayerDataManager::sevenDaySaveData();
	sevenDayBottomCanReward[size_t(index)] = tasks != tasksOfDay.end() &&
	    std::ranges::any_of(
	        tasks->second, [&](int task) { return event.TaskCanReward(task) == RewardType_Enum::RT_canRe; });
}

void SceneDataManager::CheckSevenDayTopRed(bool needCheck)
{
	constexpr int SevenDayCoin = 1009;
	if(sevenDayTopCanReward && !needCheck) return;
	// Part of a point does not count: 99.7 does not reach a step of 100.
	const double points = std::floor(PlayerDataManager::GetItemNum(SevenDayCoin));
	const SevenDaySaveData& event = PlayerDataManager::sevenDaySaveData();
	sevenDayTopCanReward = std::ranges::any_of(SevenDayInfo_Manage::DataArray(), [&](const SevenDayInfo_Data& step) {
		return step.RequirementProgress <= points && !event.receiveReward.contains(step.SevenInfoID);
	});
}

}
