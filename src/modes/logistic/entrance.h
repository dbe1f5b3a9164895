#pragma once
#include "engine/panels/ui_base.h"
#include "game/panels/events.h"
#include "host/ui/ui.h"

namespace TessaryGame {

class Countdown;
class StepTrack;

// The way into the Parcel Yard or the Toy Works: how long it stays open, and what there is to win.
class ActivityEntrancePanel : public UIBase
{
public:
	void OnInit() override;
	void OnShow(UIDataBase*) override;
	void Fields(FieldList&) override;

private:
	static void TellOfFirstActivity();
	Ref<Button> enterBtn;
	Ref<Image> Bg, scoreIcon;
	Ref<Text> titleTxt;
	Ref<Countdown> timeTxt;
	Ref<StepTrack> card;
};

// The activity is over, and the player is still there. After some seconds to read this he can go home.
class ActivityEndPanel : public UIBase
{
public:
	void OnInit() override;
	void OnShow(UIDataBase*) override;
	void Fields(FieldList&) override;

private:
	Ref<Button> confirmbtn;
	Ref<Object> confirmTime;
	Ref<Text> timetxt;
};

// Gives at home what is left of an activity that is over: rewards for points, for the place in the ranking and for the
// balloon's way. Nothing else ends an activity, so it comes after each of them.
class ActivityEndRewardsPanel : public UIBase
{
public:
	void OnInit() override;
	void OnShow(UIDataBase*) override;
	void Fields(FieldList&) override;

private:
	void ShowPlace();
	void ShowFlight();
	Ref<Button> getBtn;
	Ref<Text> titleTxt, rankNumTxt;
	Ref<Image> scoreBg, scoreIcon, rankBg, rankMedalImg;
	Ref<Object> rankRewardContent, notListTxt, ranking, farewell, flight, flightRewards;
	Ref<StepTrack> card;
};

}
