#pragma once
#include "engine/ui_base.h"
#include "game/reward.h"

namespace TessaryGame {

// Shows what the player gains.
class RewardPanel : public UIBase
{
public:
	Action onHideAction; // once, when the panel hides

	void ShowReward(const vector<RewardInfo>& infoList, bool isAddItem);
	void ShowReward(const RewardInfo& info, bool isAddItem);
	void NewShowReward(const vector<GrantedReward>& rewards, OpenType openType); // only shows

	void OnHide() override;
	void Fields(FieldList&) override;
};

}
