#pragma once
#include "engine/panels/ui_base.h"
#include "game/panels/logistic.h"
#include "game/ui/arrivals.h"
#include "host/ui/ui.h"

namespace TessaryGame {

// The screen over the map of the Parcel Yard and the Toy Works, in place of the home page. It shows what the owners of
// the state say, and opens what is due: the welcome, the packers' contest, the end.
class LogisticMainUI : public UIBase
{
public:
	void OnInit() override;
	void OnShow(UIDataBase*) override;
	void Frame(float dt) override;
	void Fields(FieldList&) override;

private:
	void WireButtons();
	Routine Watch();
	void ShowStocks(float dt);
	void ShowPeople();
	void ShowDay();
	void ShowPiggyBank();
	void ShowRank();
	void ShowBonuses();
	void ShowNews();
	void ShowGifts();
	void ShowContest();
	void ShowGroups();
	void OpenWhatIsDue();
	void HearAuthor();

	// What there is.
	Ref<Text> scoreTxt, expTxt, diamondTxt, populationTxt, timeTxt, lockedTxt, piggyProgressTxt;
	Ref<Image> scoreIcon, expIcon, timeLoad, periodIcon, piggyProgressImg, skillIcon, coinBuffIcon;
	Ref<Text> coinBuffTxt, taskBuffTxt, skillBuffTxt, doubleTimeTxt, packTxt, taskNumText, directPurchasingTimeTxt;
	Ref<Image> packRankIcon;
	Ref<Object> taskTip, shopRed, skillRed, flyRed, doubleTimeObj;
	// The ways to panels.
	Ref<Button> timeBtn, populationBtn, diamondBtn, rankBtn, homeBtn, piggyBtn, coinBuffBtn, taskBuffBtn, skillBuffBtn,
	    taskBtn, heroBtn, shopBtn, skillBtn, packBtn, flyBtn, directPurchasingBtn;
	Ref<Object> bottomObj, rightObj, rightBottomObj, LeftPayGiftPackObj; // wait for the end of the tutorial
	Arrivals::Counter score, exp, glints;
	bool isGuided = false;
	bool isContestOffered = false; // since the screen opened
	bool wasOver = false; // the event
};

}
