#pragma once
#include "engine/panels/ui_base.h"
#include "host/ui/ui.h"

namespace TessaryGame {

// A panel or the tutorial lies over the mode's page: the back key, which presses its home button, leads nowhere then.
bool IsPageCovered();

// Asks whether to go home, until the player does without it for the day. Each side mode derives its own panel.
class HomeQuestion : public UIBase
{
public:
	void OnInit() override;
	void Fields(FieldList&) override;

protected:
	virtual void Leave(bool askAgain) = 0;

private:
	bool isShowTip = true;
	Ref<Button> okBtn, noTipBtn;
	Ref<Object> isTipObj;
};

}
