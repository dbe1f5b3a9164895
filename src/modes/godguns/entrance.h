#pragma once
#include "engine/ui_base.h"
#include "host/ui.h"

namespace TessaryGame {

// One reward of the way of points, as the entrance shows it.
class GunGodRewardItem : public Component
{
public:
	void Refresh(int number); // of the step, from 1
	void Fields(FieldList&) override;

private:
	vector<string> rewardBgSprs, levelBgSprs; // styles by state
	Ref<Image> rewardBg, icon, levelBg;
	Ref<Text> numTxt, levelTxt;
	Ref<Object> mark;
};

// The way into the Night Range: how long it stays open, and what there is to win.
class GodGunActivityPanel : public UIBase
{
public:
	void OnInit() override;
	void OnShow(UIDataBase*) override;
	void Fields(FieldList&) override;

private:
	static void Go();
	Ref<Button> enterBtn, closeBtn;
	Ref<Image> progress, rewardPorgress;
	Ref<Text> rewardPorgressText, timeTxt;
	Ref<Object> activityRewardItemObj, content, contentRect;
};

// Asks whether to go home, until the player does without it for the day.
class HomeTipView : public UIBase
{
public:
	void OnInit() override;
	void Fields(FieldList&) override;

private:
	void Leave() const;
	bool isShowTip = true;
	Ref<Button> closeBtn, maskBtn, okBtn, noTipBtn;
	Ref<Object> isTipObj;
};

}
