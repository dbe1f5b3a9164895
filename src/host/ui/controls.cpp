/*
 * How buttons, switches, thumb sticks and text entries answer touches and typing. A touch changes
 * the element's own state, and Refresh or Follow then brings its children, such as the knob or the
 * label, in line. Callbacks are copied before they are called, because one may replace itself or
 * remove its element. InputState, shared by all elements, holds the last tap and the one entry
 * that takes typed text.
 */
#include "host/device/input_state.h"
#include "host/device/window_events.h"
#include "host/files/fields.h"
#include "host/host.h"
#include "host/sound/audio.h"
#include "host/ui/styles.h"

namespace host {

static void Click(const string& sound)
{
	if(!sound.empty() && HasBundle("sounds")) PlaySound(Load<SoundData>("sounds", sound));
}

// A finger on a list may mean to scroll: what stands there sounds only once it is tapped.
static bool Scrolls(const Object* object)
{
	while(object && !object->Get<Scroll>()) object = object->Parent();
	// Null, when the search ran past the topmost parent, turns into false.
	return object;
}

void Image::NativeSize()
{
	// Counts just the part shown: a 128 by 64 picture with region 0 0 .5 1 gives 64 by 64.
	if(picture) object.GetRect()->SetSize(picture.Size() * vec2(region.z - region.x, region.w - region.y));
}

// --- Button ---------------------------------------------------------------------

void Button::Press()
{
	if(!usable) return;
	Click(sound);
	const Action action = onPress;
	if(action) action();
}

void Button::Renew()
{
	auto& tap = Module<InputState>().lastTap;
	if(tap && tap->press == &object) tap->press = nullptr;
}

void Button::Follows(const Button& other)
{
	auto& tap = Module<InputState>().lastTap;
	if(tap && tap->press == &other.object) tap->next = object;
}

void Button::Pressed(const Touch&)
{
	if(!usable) return;
	down = true;
	if(!Scrolls(&object)) Click(sound);
}

void Button::Released(const Touch&)
{
	// Only a press that was accepted starts the rise; an unusable button never went down.
	if(down) released = Time::RealNow();
	down = false;
}

void Button::Tapped(const Touch&)
{
	if(!usable) return;
	if(Scrolls(&object)) Click(sound);
	const Action action = onPress;
	if(action) action();
}

void Button::Hidden()
{
	down = false;
	released = -1;
}

float Button::Sunk() const
{
	constexpr float back = .1f; // seconds
	if(down) return 1;
	return released < 0 ? 0 : float(std::clamp(1 - (Time::RealNow() - released) / back, 0., 1.));
}

// --- Switch ---------------------------------------------------------------------

void Switch::Created() { Refresh(); }

void Switch::Set(bool value)
{
	// Setting the same value again calls no handler, so a handler may call Set with the current
	// value without looping.
	if(on == value) return;
	on = value;
	Refresh();
	const auto changed = onChange;
	if(changed) changed(on);
}

void Switch::Refresh()
{
	if(const Object* knob = object.Child("knob"); knob && knob->GetRect())
	{
		Rect& rect = *knob->GetRect();
		const vec2 side(on ? 1 : 0, .5f), size = rect.Size();
		const float margin = on ? -4 : 4;
		rect.SetAnchors(side, side);
		// Places the knob 4 units inside its edge. With a width of 40 it spans -44 to -4 from the
		// right edge when on, and 4 to 44 from the left edge when off.
		rect.SetOffsets(vec2(margin, 0) - size * side, vec2(margin, 0) + size * (1.f - side));
	}
	if(Object* mark = object.Child("mark")) mark->Show(on);
	const Image* image = object.Get<Image>();
	const BoxLook* box = image ? BoxOf(image->picture) : nullptr;
	// A box may name another one for the on state, whose text style the label then takes. If that
	// one is not found, the label keeps its style.
	if(Object* label = object.Child("label"); label && box)
		if(const BoxLook* shown = on && !box->on.empty() ? FindBox(box->on) : box) SetStyle(*label, shown->text);
}

void Switch::Tapped(const Touch&)
{
	Set(!on);
	Click("click"); // who switches the sounds on hears it
}

// --- Stick ----------------------------------------------------------------------

void Stick::Follow(vec2 offset)
{
	const Rect& rect = *object.GetRect();
	// At least 1, so that an element without width causes no division by zero. With width 100, an
	// offset of (30, 40) gives (.6, .8); (60, 80) is too long and is cut to the same value.
	const float reach = std::max(1.f, rect.Size().x / 2);
	value = offset / reach;
	if(glm::length(value) > 1) value = glm::normalize(value);
	if(Object* knob = object.Child("knob"))
		knob->SetPosition(vec3(rect.LowCorner() + rect.Size() / 2.f + value * reach, 0));
}

static vec2 FromMiddle(const Rect& rect, vec2 screen)
{
	return rect.ToLocal(screen) - rect.LowCorner() - rect.Size() / 2.f;
}

void Stick::Pressed(const Touch& touch) { Follow(FromMiddle(*object.GetRect(), touch.position)); }
void Stick::Dragged(const Touch& touch) { Follow(FromMiddle(*object.GetRect(), touch.position)); }
void Stick::Released(const Touch&) { Follow(vec2(0)); }
// A stick hidden under the finger must not keep its last value.
void Stick::Hidden() { Follow(vec2(0)); }

// --- Entry ----------------------------------------------------------------------

bool Entry::IsOpen() const { return Module<InputState>().entry == this; }

void Entry::Set(string_view to)
{
	text = FirstCharacters(to, longest);
	Refresh();
}

void Entry::Refresh()
{
	// The bar marks the cursor; it is in the label alone, never in the text.
	if(Text* label = object.Find<Text>()) label->Set(IsOpen() ? text + "|" : text);
}

void Entry::Tapped(const Touch&)
{
	Module<InputState>().entry = this;
	AskForText(true);
	Refresh();
}

void Entry::Type(string_view typed)
{
	for(size_t i = 0; i < typed.size(); ++i)
	{
		if(typed[i] == '\n')
		{
			// Closes the entry before the handler runs, so the handler may open one again. What
			// follows the line end is dropped.
			Hidden();
			const Action action = onDone;
			if(action) action();
			return;
		}
		if(typed[i] != '\b')
			text += typed[i];
		else if(!text.empty())
		{
			while(text.size() > 1 && (text.back() & 0xc0) == 0x80) text.pop_back();
			// The loop has taken the trailing bytes of a UTF-8 character, and this takes its
			// first. For the two bytes c3 a9 the loop removes a9 and this line c3.
			text.pop_back();
		}
	}
	Set(text);
}

void Entry::Hidden()
{
	// Without this test, hiding any entry would close the keyboard for the one in use.
	if(!IsOpen()) return;
	Module<InputState>().entry = nullptr;
	AskForText(false);
	Refresh();
}

HOST_COMPONENT(Image, picture, region, colour, fill, arc, grey, catches, material, look)
HOST_COMPONENT(Button, usable, sound)
HOST_COMPONENT(Switch, on)
HOST_COMPONENT(Group, alpha, input)
HOST_COMPONENT(List, direction, spacing, padding, fit, align)
HOST_COMPONENT(Stick)
HOST_COMPONENT(Entry, longest, text)

}
