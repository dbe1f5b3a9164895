#pragma once
#include "engine/panels/ui_base.h"
#include "host/objects/clips.h"
#include "host/ui/ui.h"
#include "modes/shared/slot_reels.h"
#include "rules/godguns/range_income.h"

namespace TessaryGame {

// The drum of luck. A spin is paid and won when it begins; the reels only show it.
class SlotView : public UIBase
{
public:
	void OnInit() override;
	void OnShow(UIDataBase*) override;
	void OnHide() override;
	void Fields(FieldList&) override;

private:
	void SetBet(int bet);
	void OnTurnClick();
	void RollComplete();
	void RefreshCoin();
	void RefreshPiggy();
	int curBet = 1;
	optional<RangeSpin> spin; // that the reels still play
	Ref<SlotReels> scrollRewardsList;
	Ref<Button> helpBtn, turnBtn, ballBtn, bet1Btn, bet3Btn, piggyBtn;
	Ref<Object> bet1BtnSelect, bet3BtnSelect, maskObj, goodLuckTxtObj;
	Ref<Text> turnCoinTxt, rewardTxt, piggyProgressTxt, rewardGemNumTxt, rewardGoldNumTxt, rewardCoinNumTxt,
	    rewardScoreNumTxt;
	Ref<Image> rewardIcon, piggyProgressImg;
	Ref<Clips> piggy;
};

// All that the drum can bring, and how often.
class SlotViewHelp : public UIBase
{
public:
	void OnInit() override;
	void Fields(FieldList&) override;

private:
	Ref<Object> slotViewInfoItems;
};

}
