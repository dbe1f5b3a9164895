#pragma once
#include "host/ui/ui.h"
#include "modes/shared/home_question.h"

namespace TessaryGame {

class Countdown;
class StepTrack;

// The way into the Night Range: how long it stays open, and what there is to win.
class GodGunActivityPanel : public UIBase
{
public:
	void OnInit() override;
	void OnShow(UIDataBase*) override { Refresh(); }
	void Refresh() override;
	void Fields(FieldList&) override;

private:
	static void Go();
	Ref<Button> enterBtn;
	Ref<StepTrack> card;
	Ref<Countdown> timeTxt;
};

class HomeTipView : public HomeQuestion
{
public:
	void Fields(FieldList&) override;

private:
	void Leave(bool askAgain) override;
};

}
