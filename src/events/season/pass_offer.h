#pragma once
#include "engine/panels/ui_base.h"
#include "game/panels/events.h"
#include "host/ui/ui.h"
#include "rules/events/war_order.h"

namespace TessaryGame {

double PriceOf(PassType pass);

// What one of the two paid passes holds: all of it, and what can be taken at once. It opens over the season pass.
class ShowRewardView : public Component
{
public:
	Ref<Button> closeBtn;
	Action onGranted;
	void OnShow(PassType type);
	void Fields(FieldList&) override;

private:
	void ShowLevels(int count);
	void ShowSums(Object& list, int lastLevel);
	PassType type = PassType::Regular;
	Ref<Object> regularTitle, deluxeTitle, moreLevels, atOnce, whole;
	Ref<Text> TitleTxt, unlockTxt, levelNumTxt, levelsTxt;
	Ref<Button> buyBtn;
};

// One level for glints.
class BuyWarOrderLevelPanel : public UIBase
{
public:
	void OnInit() override;
	void OnShow(UIDataBase*) override { Refresh(); }
	void Refresh() override;
	void Fields(FieldList&) override;

private:
	void Buy();
	Ref<Button> buyBtn;
	Ref<Text> curLevelTxt, nextLevelTxt, diamondNumTxt;
};

// How the season pass works.
class WarOrderRewardHelpPanel : public UIBase
{
public:
	void OnInit() override;
	void Fields(FieldList&) override;

private:
	Ref<Button> okBtn;
};

}
