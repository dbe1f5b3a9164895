#include "engine/panels/button_click.h"
#include "engine/panels/ui_panel_manager.h"
#include "host/files/fields.h"

namespace TessaryEngine {

HOST_COMPONENT_OF(ButtonClick, Button, TimeInterval, isUsePressed)

static size_t PanelsShown()
{
	const UIPanelManager* const manager = UIPanelManager::Instance();
	return manager ? manager->GetShowingUIDic().Size() : 0;
}

void ButtonClick::ResetPointState()
{
	TimeScale = 0;
	isPressed = false;
}

void ButtonClick::Shown()
{
	Button::Shown();
	ResetPointState();
}

void ButtonClick::Pressed(const Touch& touch)
{
	Button::Pressed(touch);
	constexpr float firstWait = 0.3f; // on top of the interval
	presses = 0;
	if(!usable) return;
	TimeScale = isUsePressed ? -firstWait : 0;
	isPressed = isUsePressed;
	panels = PanelsShown();
}

void ButtonClick::Released(const Touch& touch)
{
	Button::Released(touch);
	ResetPointState();
}

void ButtonClick::Tapped(const Touch& touch)
{
	Button::Tapped(touch);
	++presses;
}

// The repeats are silent.
void ButtonClick::Frame(float dt)
{
	if(!isPressed) return;
	if(!usable || panels != PanelsShown()) return ResetPointState();
	TimeScale += dt;
	if(TimeScale < TimeInterval - 1e-4f) return;
	TimeScale = 0;
	Tapped({});
}

}
