#include "engine/panels/button_click.h"
#include "engine/panels/ui_panel_manager.h"
#include "host/device/input.h"
#include "host/files/fields.h"
#include "host/ui/rect.h"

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

void ButtonClick::Shown() { ResetPointState(); }

void ButtonClick::Pressed(const Touch& touch)
{
	Button::Pressed(touch);
	constexpr float firstWait = 0.3f; // on top of the interval
	presses = 0;
	if(!usable) return;
	TimeScale = isUsePressed ? -firstWait : 0;
	isPressed = isUsePressed;
	finger = touch.id;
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

// A thumb may land a little beside the button; only one that moves away has had enough.
bool ButtonClick::HasSlidOff() const
{
	constexpr float away = 20;
	const auto touch = std::ranges::find(Touches(), finger, &Touch::id);
	return touch != Touches().end() && glm::distance(touch->position, touch->start) > away &&
	    !object.GetRect()->Contains(touch->position);
}

// The repeats are silent. A notice that fades meanwhile doesn't end them.
void ButtonClick::Frame(float dt)
{
	if(!isPressed) return;
	const size_t before = std::exchange(panels, PanelsShown());
	if(!usable || HasSlidOff() || panels > before) return ResetPointState();
	TimeScale += dt;
	if(TimeScale < TimeInterval - 1e-4f) return;
	TimeScale = 0;
	Tapped({});
}

}
