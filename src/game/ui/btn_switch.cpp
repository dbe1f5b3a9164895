/*
 * Takes a tap through the lock and `CheckTouch`, starts the slide and calls the owner while the
 * switch still holds its old value; `EndSlide` then flips it.
 */
#include "game/ui/btn_switch.h"
#include "host/files/fields.h"

namespace TessaryGame {

HOST_COMPONENT(BtnSwitch, btnObj, btnCilck, lockImg)

void BtnSwitch::Created()
{
	btnCilck->onPress = [this] { OnSwitchCallback(); };
}

void BtnSwitch::OnInit(bool isOnOrOff)
{
	if(!isRun) btnObj->Set(isOnOrOff);
}

void BtnSwitch::SwitchDisable(bool disable)
{
	isDisable = disable;
	lockImg->Show(disable);
	if(!disable) return;
	// A slide left running would flip the switch on again after the line below.
	EndSlide();
	btnObj->Set(false);
}

void BtnSwitch::OnSwitchCallback()
{
	if(isDisable && lockedCallback) lockedCallback();
	if(isDisable || isRun || (CheckTouch && !CheckTouch())) return;
	MoveBtn();
	if(touchCallback) touchCallback();
}

void BtnSwitch::MoveBtn()
{
	Object& knob = *btnObj->object.Child("knob");
	const float middle = btnObj->object.GetRect()->LowCorner().x + btnObj->object.GetRect()->Size().x / 2;
	vec3 there = knob.Position();
	// Mirrors the knob: with the middle at 10, -20 goes to 40.
	there.x = 2 * middle - there.x;
	isRun = true;
	slide = To(knob, property::Position, there, 0.1f).Done([this] { EndSlide(); });
}

void BtnSwitch::EndSlide()
{
	if(!std::exchange(isRun, false)) return;
	slide.Kill();
	btnObj->Set(!btnObj->On());
}

}
