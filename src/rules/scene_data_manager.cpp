#include "rules/scene_data_manager.h"
#include "config/json_manager.h"
#include "config/season_tables.h"
#include "engine/safe_area.h"
#include "host/fields.h"
#include "host/log.h"
#include "host/numbers.h"
#include "host/parse.h"
#include "pending/events.h"
#include "rules/player_data_manager.h"

namespace TessaryGame {

HOST_COMPONENT(SceneDataManager)

int ChapterOfScene(string_view scene)
{
	int64_t id = 0;
	if(!scene.starts_with("Capter")) return 0;
	return ParseNumber(scene.substr(scene.find('_') + 1), id) ? int(id) : 0;
}

void SceneDataManager::Started()
{
	offHeight = OffHeight();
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
	if(index < 0 || index >= int(sevenDayBottomCanReward.size())) return;
	if(sevenDayBottomCanReward[size_t(index)] && !needCheck) return;
	const auto& tasksOfDay = JsonManager::Get().sevenDayTaskIDDic;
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
	const double points = std::floor(PlayerDataManager::GetItemNum(SevenDayCoin));
	const SevenDaySaveData& event = PlayerDataManager::sevenDaySaveData();
	sevenDayTopCanReward = std::ranges::any_of(SevenDayInfo_Manage::DataArray(), [&](const SevenDayInfo_Data& step) {
		return step.RequirementProgress <= points && !event.receiveReward.contains(step.SevenInfoID);
	});
}

}
