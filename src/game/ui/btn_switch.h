#pragma once
#include "engine/base.h"
#include "host/objects/tween.h"
#include "host/ui/ui.h"

namespace TessaryGame {

// A switch that asks its owner before it moves. The owner acts at once, the new look comes when the knob has slid over.
class BtnSwitch : public Component
{
public:
	function<bool()> CheckTouch; // whether a tap may go ahead; none: always
	Action touchCallback;
	Action lockedCallback; // for a tap while it is locked

	void OnInit(bool isOnOrOff); // a running slide goes on
	bool GetOnOrOff() const { return btnObj->On(); }
	void SwitchDisable(bool disable); // off, and locked
	void OnSwitchCallback();

	void Created() override;
	void Hidden() override { EndSlide(); }
	void Fields(FieldList&) override;

private:
	void MoveBtn();
	void EndSlide();
	Ref<Switch> btnObj;
	Ref<Button> btnCilck;
	Ref<Object> lockImg;
	Tween slide;
	bool isDisable = false, isRun = false;
};

}
