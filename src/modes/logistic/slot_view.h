#pragma once
#include "engine/panels/ui_base.h"
#include "game/panels/logistic.h"
#include "host/objects/clips.h"
#include "host/ui/ui.h"
#include "rules/logistic/spins.h"

namespace TessaryGame {

class SlotReels;
class SpinBet;

// The Lucky Drum of the Parcel Yard: three reels that turn for post tokens.
class LogisticSlotView : public UIBase
{
public:
	bool noCheckCarema = false; // whoever closes it moves the camera himself

	void OnTurnClick();
	void CloseUI(); // leaves the camera where it is

	void OnInit() override;
	void OnShow(UIDataBase*) override;
	void OnHide() override;
	void Frame(float) override;
	void Fields(FieldList&) override;

private:
	void ShowLegend();
	void ShowPiggyBank(float seconds);
	void ShowPrize(bool isShown);
	void SetRolling(bool isRolling);
	void RollComplete();

	optional<DrumSpin> spin; // while it turns
	Ref<SlotReels> scrollRewardsList;
	Ref<SpinBet> card;
	Ref<Button> turnBtn, ballBtn, helpBtn, taskBtn, piggyBtn;
	Ref<Object> maskObj, goodLuckTxtObj, taskRed;
	Ref<Image> rewardIcon, piggyProgressImg;
	Ref<Text> taskNumText, rewardTxt, piggyProgressTxt, rewardGemNumTxt, rewardCoinNumTxt, rewardSkillNumTxt,
	    rewardScoreNumTxt, rewardExpNumTxt;
	Ref<Clips> piggy;
};

// What the reels can show, and how often they do.
class LogisticSlotViewHelp : public UIBase
{
public:
	void OnShow(UIDataBase*) override;
	void Fields(FieldList&) override;

private:
	Ref<Object> slotViewInfoItems;
};

}
