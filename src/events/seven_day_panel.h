#pragma once
#include "engine/panels/ui_base.h"
#include "game/panels/events.h"
#include "host/ui/ui.h"

namespace TessaryGame {

struct SevenDayChallenge_Data;

// One challenge: it leads to where it is done, then pays.
class SevenDayItem : public Component
{
public:
	void Show(int id);
	void Fields(FieldList&) override;

private:
	Ref<Button> gotoBtn, rewardBtn;
	Ref<Object> receivedObj, bgObj1, bgObj2;
	Ref<Text> titleTxt, progressTxt, targetTxt, rewardNumTxt;
};

// A step of points on the track.
class SevenDayRewardNode : public Component
{
public:
	void Show(int id);
	void Fields(FieldList&) override;

private:
	Ref<Button> rewardBtn;
	Ref<Object> reachObj, unreachObj, waitsObj, receivedObj;
	Ref<Text> needTxt;
};

// The seven-day event: a page of challenges for each day, and a track of prizes that ends with a look for the
// Lampwagon.
class SevenDayPanel : public UIBase
{
public:
	void OnInit() override;
	void OnShow(UIDataBase*) override;
	void Refresh() override;
	void Fields(FieldList&) override;

private:
	void ChooseDay(int);
	void ShowTrack();
	void ShowLastPrize();
	void ShowDays();
	void ShowTasks();
	void ScrollToPrize();
	void TakeLastPrize();

	int curChooseDay = 1;
	vector<int> tasksOfDay; // they keep their rows while he claims one after the other
	Ref<Text> demTxt, scoreTxt, timeTxt, maxNeedTxt;
	Ref<Button> addDemBtn, maxRewardBtn;
	Ref<Object> trackContent, nodes, maxReachObj, maxReceivedObj, dayBtns, taskItem;
	Ref<Scroll> track, tasks;
	Ref<Image> proImg, maxProImg;
};

}
