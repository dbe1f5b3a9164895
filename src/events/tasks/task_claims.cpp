#include "events/tasks/task_claims.h"
#include "config/items.h"
#include "engine/area.h"
#include "game/chapter_over.h"
#include "game/reward_grant.h"
#include "host/objects/time.h"
#include "rules/player_data_manager.h"
#include "rules/services/event_logger.h"
#include "rules/tasks/chapter_tasks.h"
#include "rules/tasks/task_events.h"

namespace TessaryGame {

// Shows a reward, and after the last one of a chapter what leads on. A full stage pays before that.
static void Give(const RewardInfo& reward)
{
	GlobeFunction::OpenReward({{reward.rewardId, reward.rewardNum}}, OpenType::DataAndView, [] {
		const ChapterTaskDataManager* const tasks = ChapterTaskDataManager::Instance();
		if(tasks && !tasks->StageIsDue()) GlobeFunction::ChapterIsOver();
	});
}

bool ClaimChapterTask(int taskID)
{
	constexpr int fromTasks = 2;
	ChapterTaskDataManager* const tasks = ChapterTaskDataManager::Instance();
	const optional<RewardInfo> reward = tasks ? tasks->ClaimTask(taskID) : std::nullopt;
	if(!reward) return false;
	if(reward->rewardId == Item::Glints) NoskLogManager::Instance().LogGems(int64_t(reward->rewardNum), fromTasks, 0);
	Give(*reward);
	Module<TaskEvents>().RemoveTaskItem.Raise(taskID);
	return true;
}

namespace {

// A stage that is full pays once, a moment after the claim that filled it, whichever panel is open. Who leaves before
// gets it when he is back.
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
	if(Time::Now() - since < moment) return;
	Give(*tasks->ClaimStage());
	Module<TaskEvents>().RemoveTaskItem.Raise(0);
}

const Announced tasks{{.everyFrame = PayStage}};

}

}
