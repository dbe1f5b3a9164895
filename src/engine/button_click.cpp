/*
 * Repeats Press while a usable button is held: Pressed starts the count, Frame adds to it, and
 * Released ends it.
 */
#include "engine/button_click.h"
#include "host/fields.h"

namespace TessaryEngine {

HOST_COMPONENT_OF(ButtonClick, Button, TimeInterval, isUsePressed)

void ButtonClick::ResetPointState()
{
	TimeScale = 0;
	isPressed = false;
}

void ButtonClick::Pressed(const Touch& touch)
{
	Button::Pressed(touch);
	constexpr float firstWait = 0.3f; // on top of the interval
	if(!usable) return;
	// Counting from -0.3 with an interval of 0.1, the first repeat comes after 0.4 s, the next
	// ones 0.1 s apart.
	TimeScale = isUsePressed ? -firstWait : 0;
	isPressed = isUsePressed;
}

void ButtonClick::Released(const Touch& touch)
{
	Button::Released(touch);
	ResetPointState();
}

void ButtonClick::Frame(float dt)
{
	if(!isPressed) return;
	if(!usable) return ResetPointState();
	TimeScale += dt;
	if(TimeScale < TimeInterval - 1e-4f) return;
	TimeScale = 0;
	Press();
}

}
