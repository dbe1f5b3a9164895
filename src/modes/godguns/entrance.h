#pragma once
#include "modes/shared/home_question.h"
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

class HomeTipView : public HomeQuestion
{
public:
	void Fields(FieldList&) override;

private:
	void Leave(bool askAgain) override;
};

}
