#pragma once
#include "engine/ui_base.h"
#include "game/panels/home.h"
#include "host/ui.h"

namespace TessaryGame {

struct OffLinePanelData : UIDataBase
{
	vector<std::pair<int, double>> itemDic; // gained, or lost when below 0
	int offlineTime = 0, deathNum = 0, cureNum = 0;
};

// What the camp did while the player was away. The player has it already.
class OffLinePanel : public UIBase
{
public:
	void OnInit() override;
	void OnShow(UIDataBase*) override;
	void RefreshPrivilege();
	void Fields(FieldList&) override;

private:
	void OnClickClose();
	Ref<Image> proImg;
	Ref<Object> triangleTrans; // runs along the bar
	Ref<Text> maxTimeTxt, curTimeTxt, desTxt, deathNumTxt, cureNumTxt, privilegeBtnTxt;
	Ref<Object> scrContent, noWorkTips, privilegeNode;
	Ref<Button> privilegeBtn;
};

}
