#pragma once
#include "engine/panels/ui_base.h"
#include "game/panels/events.h"
#include "game/ui/widgets.h"

namespace TessaryGame {

// What scrolls buy.
class TCExchangeCell : public Component
{
public:
	void Show(int offer, Action changed);
	void Fields(FieldList&) override;

private:
	Ref<Object> cost, gain;
	Ref<Text> numText;
	Ref<Button> btnReceive;
};

// The current task of a chain, with a star for each task of it.
class TimeChallengeTaskCell : public Component
{
public:
	void Show(int task, Action changed);
	void Fields(FieldList&) override;

private:
	Ref<Object> starLay, itemNode, reachimg, openBg, doneBg;
	Ref<Text> leftMs, rightLoadMs;
	Ref<Button> btnReceive;
};

// The three days' challenge of a chapter: its store and its tasks.
class TimeChallengePanel : public UIBase
{
public:
	void OnInit() override;
	void OnShow(UIDataBase*) override;
	void Fields(FieldList&) override;

private:
	void Refresh() override;
	void ShowTime();
	Ref<Text> curChapterText, timeTxt, overTxt;
	Ref<Object> stocks, offers, chains;
	Ref<TabRow> tabRow;
	Ref<Button> btnBack;
};

}
