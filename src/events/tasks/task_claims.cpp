#include "events/tasks/task_claims.h"
#include "config/items.h"
#include "engine/area.h"
#include "engine/panels/ui_mgr.h"
#include "engine/texts/language_manager.h"
#include "game/chapter_over.h"
#include "game/globe_function.h"
#include "game/panels/events.h"
#include "game/reward_grant.h"
#include "host/objects/time.h"
#include "rules/player_data_manager.h"
#include "rules/services/event_logger.h"
#include "rules/tasks/chapter_tasks.h"
#include "rules/tasks/task_events.h"

namespace TessaryGame {

bool ClaimChapterTask(int taskID)
{
	ChapterTaskDataManager* const tasks = ChapterTaskDataManager::Instance();
	const optional<RewardInfo> reward = tasks ? tasks->ClaimTask(taskID) : std::nullopt;
	if(!reward) return false;
	if(reward->rewardId == Item::Glints)
		NoskLogManager::Instance().LogGems(int64_t(reward->rewardNum), GlintsFrom::Tasks);
	GlobeFunction::OpenReward({{reward->rewardId, reward->rewardNum}}, OpenType::DataAndView);
	Module<TaskEvents>().RemoveTaskItem.Raise(taskID);
	return true;
}

namespace {

// A stage that is full pays once, a moment after the claim that filled it, but never over what the player has opened
// meanwhile. Who leaves before gets it when he is back. The last task fills the last stage, and what leads on comes
// after its box.
void PayStage()
{
	struct Due
	{
		double since = -1;
	};
	constexpr double moment = 1.6;
	double& since = Module<Due>().since;
	ChapterTaskDataManager* const tasks = ChapterTaskDataManager::Instance();
	if(!tasks || !tasks->StageIsDue())
	{
		since = -1;
		return;
	}
	if(since < 0) since = Time::Now();
	const bool isFree = UIMgr::GetShowUI<ChapterTaskPanel>() || !GlobeFunction::IsHaveUI();
	if(Time::Now() - since < moment || !isFree) return;
	const string place = LanguageManager::GetTranstion(18, PlayerDataManager::GetCurChapterID());
	const int stage = tasks->getBigStageNum();
	const RewardInfo reward = *tasks->ClaimStage();
	GlobeFunction::OpenReward({{reward.rewardId, reward.rewardNum}}, OpenType::DataAndView,
	    GlobeFunction::ChapterIsOver, Words("boxes.step_done", place, stage));
	Module<TaskEvents>().RemoveTaskItem.Raise(0);
}

const Announced tasks{{.everyFrame = PayStage}};

}

}
