/*
 * Gives game moments their event names and parameters and hands them to AnalyticsSDKManager, which
 * queues them until its service is ready. Buildings and films are reported with the current
 * chapter, tasks without it.
 */
#include "rules/services/event_logger.h"
#include "config/items.h"
#include "engine/saves/game_path.h"
#include "host/basics/log.h"
#include "host/basics/numbers.h"
#include "rules/player_data_manager.h"
#include "rules/services/analytics.h"

namespace TessaryGame {

namespace {

int64_t Chapter() { return PlayerDataManager::GetCurChapterID(); }

}

NoskLogManager::NoskLogManager() { Log("start path: " + GamePath::PlayerDataSavePath() + "Nosklog.txt"); }

void NoskLogManager::LogBuild(int id)
{
	AnalyticsSDKManager::Instance().LogEvent("Tolu_room", {{"id", int64_t(id)}, {"chapter", Chapter()}});
}

void NoskLogManager::WatchAD(int adID, int click, int accept)
{
	AnalyticsSDKManager::Instance().LogEvent("Tolu_Reward_Ad",
	    {{"id", int64_t(adID)}, {"Tolu_reward_Ad_accept", int64_t(accept)}, {"Tolu_reward_Ad_click", int64_t(click)},
	        {"chapter", Chapter()}});
}

void NoskLogManager::TaskComplete(int taskID)
{
	// The task's number goes out as text, unlike the ids above, which are integers.
	AnalyticsSDKManager::Instance().LogEvent(
	    "Tolu_task_Success", {{"Tolu_task", std::to_string(taskID)}, {"Tolu_task_finish", "1"}});
}

void NoskLogManager::LogGemsIn(const OrderedMap<int, double>& rewards, GlintsFrom getway)
{
	// A reward without glints has no entry here, so LogGems is not called.
	if(const double* const found = rewards.Find(Item::Glints)) LogGems(ToInt64(*found), getway);
}

}
