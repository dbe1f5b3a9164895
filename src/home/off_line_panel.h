#pragma once
#include "engine/panels/ui_base.h"
#include "game/panels/home.h"
#include "host/ui/ui.h"
#include "rules/offline_income.h"
#include "rules/reward_info.h"

namespace TessaryGame {

// What an absence was like. Each item stands here once: what was made of it less what was used up.
struct OffLinePanelData : UIDataBase
{
	vector<std::pair<int, double>> itemDic; // gained, or used up when below 0
	int offlineTime = 0; // seconds that the player was away, also those that pay nothing
	int paid = 0; // seconds of it
	int longest = GlobeFunction::LongestAbsence(); // that could be paid, whatever he buys now
	int lampOut = 0; // seconds after he left at which the lamp's last fuel had burnt; 0: it did not go out
	int deathNum = 0, cureNum = 0;
	int chapter = 0; // or activity
	bool isRead = false; // the player has closed the card
};

// What the camp did while the player was away. The player has it already.
class OffLinePanel : public UIBase
{
public:
	void OnInit() override;
	void OnShow(UIDataBase*) override;
	void OnHide() override;
	void RefreshPrivilege();
	void Fields(FieldList&) override;

private:
	vector<RewardInfo> Changes() const; // what the rows show
	void ShowChanges();
	void OnClickClose();
	Ref<Image> proImg;
	Ref<Object> triangleTrans; // runs along the bar
	Ref<Text> maxTimeTxt, curTimeTxt, desTxt, deathNumTxt, cureNumTxt, privilegeBtnTxt;
	Ref<Object> gains, scrContent, noWorkTips, privilegeNode, lampNode;
	Ref<Button> privilegeBtn, lampBtn;
};

}
