#pragma once
#include "engine/base.h"
#include "host/ui/ui.h"

namespace TessaryGame {

class Countdown;
class SciencePanel;

// The window of one item of research: what it brings, and the next thing that can be done to it.
class UpScienceItem : public Component
{
public:
	Ref<SciencePanel> panel;

	void OnShow(int scienceItemID);
	void Refresh();
	void UnlockScienceBtn();
	void UpdateScienceLevel();
	void UpdateSpeed();

	void Created() override;
	void Shown() override;
	void Fields(FieldList&) override;

private:
	void ShowClosed();
	void ShowCost();
	void ShowProgress();

	int ID = 0;
	Ref<Button> closeBtn, closeBG, unlockScienceBtn, upLevelScienceBtn, upLevelGemBtn, updateSpeedBtn;
	Ref<Image> scienceItemIcon, updateItemIcon, updateSpeedItemIcon, updateSpeedProgress;
	Ref<Text> scienceItemName, scienceItemLv, scienceItemDes, nextLevelScienceItemDes, maxscienceItemDes,
	    sciencePointtxt, useGemSpeedUPtxt, unlocktxt;
	Ref<Countdown> uptimetxt;
	Ref<Object> levelDesObj, levelMaxDesObj, updateObj, updateSpeedObj, unlockObj, upgradeEffect, guideQuan;
};

}
