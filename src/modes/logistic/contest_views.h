#pragma once
#include "engine/panels/ui_base.h"
#include "host/basics/datetime.h"
#include "host/ui/ui.h"
#include "rules/reward_info.h"

namespace TessaryGame {

// A prize of the packers' contest. A press on a box shows what it may hold.
class PackRewardItem : public Component
{
public:
	void Show(const RewardInfo& reward);
	void Fields(FieldList&) override;

private:
	Ref<Button> boxBtn;
};

// Announces the contest, which begins with it, and closes by itself after some minutes.
class PackContestStartView : public UIBase
{
public:
	void OnInit() override;
	void OnShow(UIDataBase*) override;
	void Fields(FieldList&) override;

private:
	Ref<Button> joinBtn;
	Ref<Object> rewardsContentList;
};

// The race: a belt for each packer, the faster the better his place.
class PackContestView : public UIBase
{
public:
	void OnInit() override;
	void OnShow(UIDataBase*) override;
	void Fields(FieldList&) override;

private:
	void ShowBelts();
	DateTime shownContest; // whose packers stand at the belts
	Ref<Button> gotoBtn;
	Ref<Text> timeTxt;
	Ref<Object> ConveyorBeltObjs, rewardsContentList;
};

// The player's place at the end, and what it brings.
class PackContestRewardsView : public UIBase
{
public:
	void OnInit() override;
	void OnShow(UIDataBase*) override;
	void Fields(FieldList&) override;

private:
	Ref<Object> rewardsContent;
	Ref<Text> rankNumTxt;
	Ref<Image> rankIcon;
};

}
