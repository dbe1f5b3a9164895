/*
 * Puts items on the player's account if asked to, and hides the panel by itself 1.6 seconds after
 * each call.
 */
#include "game/reward_panel.h"
#include "engine/player_data_manager.h"
#include "engine/ui_mgr.h"
#include "host/fields.h"

namespace TessaryGame {

HOST_COMPONENT_OF(RewardPanel, UIBase)

void RewardPanel::ShowReward(const vector<RewardInfo>& infoList, bool isAddItem)
{
	if(isAddItem)
		for(const RewardInfo& info : infoList) PlayerDataManager::AddItemNum(info.rewardId, info.rewardNum);
	After(1.6f, [] { UIMgr::HideUI<RewardPanel>(); });
}

void RewardPanel::ShowReward(const RewardInfo& info, bool isAddItem) { ShowReward(vector{info}, isAddItem); }

void RewardPanel::NewShowReward(const vector<GrantedReward>&, OpenType)
{
	After(1.6f, [] { UIMgr::HideUI<RewardPanel>(); });
}

void RewardPanel::OnHide()
{
	// The action is taken out before it runs, so hiding again cannot repeat it, and it may set a
	// new one for the next time.
	if(Action action = std::exchange(onHideAction, nullptr)) action();
}

}
