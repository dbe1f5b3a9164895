#pragma once
#include "engine/panels/ui_base.h"
#include "game/panels/camp.h"
#include "host/ui/ui.h"

namespace TessaryGame {

// One thing that can be offered to those who strike.
class StrikeOption : public Component
{
public:
	void Show(int talkID); // a row of Strike
	Ref<Button> button;
	void Fields(FieldList&) override;

private:
	Ref<Text> subnum, itemname, price, needLv;
	Ref<Image> icon, itemicon;
	Ref<Object> canbg, nobg, needNode, lockNode;
};

// The talks during a strike: what was said, who still strikes, and what can be offered next. All of it is in the
// chapter's record, so it can be closed and opened again.
class StrikePanel : public UIBase
{
public:
	void OnInit() override;
	void OnShow(UIDataBase*) override;
	void Frame(float dt) override;
	void Fields(FieldList&) override;

private:
	void Refresh() override; // what was said, and what is on offer
	void RealTalk(int index);

	Ref<Text> timeTxt, numTxt, cdTimeTxt, talkTxt, talkCdTxt, heroNameTxt;
	Ref<Image> heroIcon;
	Ref<Object> chat, talks; // what has been said
	Ref<Scroll> scrollView;
	Ref<Text> reasonTxt; // why they strike, and what they miss
	Ref<Object> cdNode, talkNode, cdTalkNode; // the last seconds show only a clock
	vector<Ref<StrikeOption>> options;
	int goods = 0; // what the offers cost
	double nextTalk = 0; // at once after a talk a press still means the offer that stood there before
};

}
