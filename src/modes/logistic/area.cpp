#include "engine/area.h"
#include "engine/panels/ui_mgr.h"
#include "game/globe_function.h"
#include "game/panels/events.h"
#include "modes/logistic/event_scene.h"
#include "rules/events/activity_rotation.h"
#include "rules/logistic/claims.h"
#include "rules/logistic/save_data.h"
#include "rules/player_data_manager.h"
#include "rules/services/ad_offers.h"

namespace TessaryGame { namespace {

// An offer of a film does not follow the player to another place.
void Clear()
{
	if(EventSceneManager* const place = EventSceneManager::Instance()) place->HideAll();
	AdDataManager::Instance().HideAd();
}

// A reward for points waits, or coins that cost nothing.
bool HasNews()
{
	const LogisticsBaseData& mode = PlayerDataManager::logisticsBaseData();
	return mode.isInit && (mode.IsFreeCoin() || ActivityPoints().isGetReward());
}

// At home, as soon as nothing else wants to be seen.
void GiveEndRewards()
{
	const bool isAtHome = !PlayerDataManager::IsActivity();
	if(!isAtHome || !PlayerDataManager::activeGameManageData().isGetEndReward || GlobeFunction::IsHaveUI()) return;
	if(WasVisited())
		UIMgr::ShowPanel<ActivityEndRewardsPanel>();
	else
		CloseActivity();
}

const Announced logisticMode{{.sceneEnds = Clear,
    .everyFrame = GiveEndRewards,
    .redDots = {{"logisticbtn", HasNews}, {"toyFactorybtn", HasNews}},
    .commands = {{"CarMove", [] {
	                  if(EventSceneManager* const place = EventSceneManager::Instance()) place->CarMove();
                  }}}}};

}}
