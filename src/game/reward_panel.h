#pragma once
#include "engine/ui_base.h"
#include "game/reward_info.h"

namespace TessaryGame {

// Shows what the player gains.
class RewardPanel : public UIBase
{
public:
	Action onHideAction; // once, when the panel hides

	void ShowReward(const vector<RewardInfo>& infoList, bool isAddItem);
	void ShowReward(const RewardInfo& info, bool isAddItem);
	void NewShowReward(vector<RewardInfo> infoList, const vector<CardBoxInfo>& cardBoxInfos, OpenType openType);

	void OnHide() override;
	void Fields(FieldList&) override;
};

}
