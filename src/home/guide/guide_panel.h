#pragma once
#include "engine/panels/ui_base.h"
#include "game/panels/home.h"
#include "host/ui/ui.h"

namespace TessaryGame {

struct BeginnerGuidance_Data;
struct GuideStep;
struct Plot_Data;
class GuideFinger;
class GuideTalk;

// The tutorial, and every story that people tell. It plays one request at a time: a guide, whose rows are steps with
// words, a hand that points, or a scene on the map; or a story, whose lines are read one after the other. While it
// shows, nothing else on the screen can be pressed.
class GuidePanel : public UIBase
{
public:
	int Guide() const { return newbieID; } // 0: a story
	int Step() const { return curStepNum; }
	bool IsPointing() const { return pointing != nullptr; }
	bool IsSpeaking() const { return !hides.empty(); } // somebody, now or next, in front of the page's lower part
	void GotoNext() { EndStep(curStepNum); }
	void CloseGuide();
	Handle Beside(function<Routine()> part) { return Run(std::move(part)); } // of a scene: while the guide goes on

	void OnInit() override;
	void OnShow(UIDataBase*) override;
	void OnHide() override;
	void Frame(float dt) override;
	void Fields(FieldList&) override;

private:
	const BeginnerGuidance_Data* Row(int index) const; // none after the last
	void BeginGuide(int id);
	void RefreshUI();
	void ShowWords(const BeginnerGuidance_Data& row);
	bool SpeaksNext() const;
	void Say(const Plot_Data* line, bool isFirst); // none: nobody speaks
	Routine PlayStep(int number);
	void Point(const GuideStep& step);
	Routine Press(const GuideStep& step);
	void EndStep(int number); // nothing happens when that one is over already
	void GotoNextStep(); // the guide is through
	bool GoBack(); // to the last step that opened something
	void KeepControlOpen(const GuideStep& step);
	void ReadOn();
	void ClickSkinBtn();
	void ClickBg();

	Ref<Button> bgBtn, skinBtn;
	Ref<GuideTalk> talkNode;
	Ref<GuideFinger> finger;

	int newbieID = 0, curIndex = 0, curStepNum = 0;
	string plotKey; // of a story
	Action myAction; // of whoever asked for it
	const GuideStep* pointing = nullptr; // whose control the hand shows
	bool isPressed = false; // what follows a press is under way
	int lostStep = 0; // whose control could not be shown
};

}
