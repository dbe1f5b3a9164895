#pragma once
#include "engine/base.h"
#include "host/basics/datetime.h"
#include "host/ui/ui.h"

namespace TessaryGame {

// A task of the season. Its stars count how often it was claimed in this period, and how often it can be.
class VidudodIdadeWarOrderTaskItem : public Component
{
public:
	void Show(int taskID, Action claimed);
	bool HasReward() const { return m_receiveBtn->object.IsLive(); } // it waits to be claimed
	void Fields(FieldList&) override;

private:
	void ShowStars(int lit, int all);
	Ref<Object> bg, bg1, bg2, timeObj, expObj, taskComImage, huiStarlist, liangStarlist;
	Ref<Image> taskicon;
	Ref<Text> taskDesText, comNumText, expNumText, timeText;
	Ref<Button> m_gotoBtn, m_receiveBtn;
};

// The tasks of the season in three parts that fold: of the side mode that runs, of the day, and of the week.
class VidudodIdadeWarOrderTaskPanel : public Component
{
public:
	void OnShow();
	void Refresh();
	void Created() override;
	void Fields(FieldList&) override;

private:
	void ScrollToReward();
	Ref<Scroll> scroll;
	vector<Ref<Object>> sections; // by PassTaskRenewal, from 0; each has its heading and its list
	DateTime visited; // the day on which the player has last dropped by
};

}
