#include "host/device/device.h"
#include "host/device/input_state.h"
#include "host/device/window_events.h"
#include "host/host.h"
#include "host/steps.h"

namespace host {

namespace {

constexpr float dragDistance = 20; // canvas units; less is still a press
constexpr float thumb = .1f; // how wide it is on a phone, of the screen's shorter side
constexpr double aLook = .3; // real seconds

// --- Who is touched -------------------------------------------------------------

bool CatchesTouches(const Object& element, vec2 point)
{
	bool catches = false;
	for(const auto& component : element.Components())
	{
		if(!component->enabled) continue;
		if(!component->Catches(point)) return false;
		if(const auto* image = dynamic_cast<const Image*>(component.get()))
			catches |= image->catches;
		else if(const auto* text = dynamic_cast<const Text*>(component.get()))
			catches |= text->catches || text->onLink;
	}
	return catches && element.GetRect()->Contains(point);
}

// Calls `found` for each element under the point, front first, until it returns true.
template<class Found>
bool SearchAt(const Object& object, vec2 point, const Found& found)
{
	if(!object.IsLive()) return false;
	if(object.GetRect())
	{
		if(const Group* group = object.Get<Group>(); group && !group->input) return false;
		if(object.Get<Scroll>() && !object.GetRect()->Contains(point)) return false;
	}
	for(int i = object.ChildCount() - 1; i >= 0; --i)
		if(SearchAt(*object.Child(i), point, found)) return true;
	return object.GetRect() && CatchesTouches(object, point) && found(const_cast<Object&>(object));
}

template<class Found>
void SearchAt(vec2 point, const Found& found)
{
	const auto& roots = Roots();
	for(auto root = roots.rbegin(); root != roots.rend(); ++root)
		if(SearchAt(**root, point, found)) return;
}

Object* FrontAt(vec2 point)
{
	Object* front = nullptr;
	SearchAt(point, [&](Object& object) {
		front = &object;
		return true;
	});
	return front;
}

bool Hears(const Component& component, Hook hook)
{
	if(!component.enabled || !(component.Type().hooks & hook)) return false;
	const auto* text = dynamic_cast<const Text*>(&component);
	return !text || text->onLink;
}

bool Hears(const Object& object, Hook hook)
{
	return std::ranges::any_of(object.Components(), [&](const auto& component) { return Hears(*component, hook); });
}

// The first object from here upwards that handles such touches.
Object* Taker(Object* from, Hook hook)
{
	while(from && !Hears(*from, hook)) from = from->Parent();
	return from;
}

float ThumbWidth() { return thumb * std::min(ScreenSize().x, ScreenSize().y); }

// How far beside a button a thumb may land; nothing when it is as large as a thumb.
vec2 Margin(const Area& button) { return glm::max(ThumbWidth() - (button.high - button.low), 0.f) / 2.f; }

// Who hears a press. Who lands on a panel, close beside a button that is smaller than a thumb, means that.
Object* PressedAt(vec2 point)
{
	Object* const front = FrontAt(point);
	Object* meant = Taker(front, HookPress);
	const bool isExact = meant && meant->GetRect() && Margin(meant->GetRect()->OnScreen()) != vec2(0);
	if(!front || isExact) return meant;
	float nearest = std::numeric_limits<float>::max();
	const auto look = [&](const Object& object) {
		if(!object.GetRect() || !Hears(object, HookPress)) return;
		const Area area = object.GetRect()->OnScreen();
		const vec2 edge = glm::clamp(point, area.low + 1.f, area.high - 1.f), way = glm::abs(point - edge);
		if(glm::any(glm::greaterThan(way, Margin(area))) || glm::length(way) >= nearest) return;
		if(Taker(FrontAt(edge), HookPress) != &object) return; // something lies over it
		nearest = glm::length(way);
		meant = const_cast<Object*>(&object);
	};
	for(const Object* const root : Roots()) root->Visit(look, true);
	return meant;
}

// All components of the object hear it; handlers may destroy or change anything.
void Tell(Ref<Object> object, void (Component::*hook)(const Touch&), const Touch& touch)
{
	for(size_t i = 0; object && object->IsLive() && i < object->Components().size(); ++i)
		if(Component& component = *object->Components()[i]; component.enabled) (component.*hook)(touch);
}

// --- The way of a finger --------------------------------------------------------

// Whoever taps twice means what he touched first. If something else has come under his finger meanwhile, be it a panel,
// a button or the map behind them, his second tap is not for that. It lands close to the first: further away he aims.
// And what he knows to come there hears him after a look.
bool IsEcho(const InputState& state, const Touch& touch, const Object* pressed)
{
	constexpr double moment = .5; // real seconds
	constexpr float close = .6f; // of a thumb's width
	const auto& last = state.lastTap;
	const double since = last ? Time::RealNow() - last->time : moment;
	if(since >= moment || (since >= aLook && pressed && last->next == pressed)) return false;
	if(glm::distance(touch.position, last->place) > close * ThumbWidth()) return false;
	const auto isMeant = [&](const Object* press, bool overUi) {
		return last->press == press && last->overUi == overUi;
	};
	return !isMeant(pressed, touch.overUi) && !isMeant(PressedAt(last->place), FrontAt(last->place));
}

bool IsPartOf(const Object* element, const Ref<Object>& whole)
{
	while(element && element != whole.Get()) element = element->Parent();
	return element;
}

// Nobody means what he can't have seen yet.
bool IsUnseen(const InputState& state, const Object* front)
{
	return Time::RealNow() < state.arrived + aLook && IsPartOf(front, state.arrival);
}

// Each tap puts the pause off, wherever it lands.
bool WantsPause(const InputState& state, const Object* pressed)
{
	if(!state.price || Time::RealNow() >= state.payable) return false;
	AwaitsPause(*state.price);
	return IsPartOf(pressed, state.price);
}

void Begin(InputState& state, const InputState::Change& change)
{
	Touch touch{change.finger, Touch::Began, change.position, change.position};
	const Ref<Object> front = FrontAt(touch.position), pressed = PressedAt(touch.position);
	const Ref<Object> dragged = Taker(front.Get(), HookDrag);
	touch.overUi = bool(front);
	const bool isStick = pressed && pressed == dragged; // it is for steering, and there for him at once
	const bool isForPrice = WantsPause(state, pressed.Get());
	touch.isStray = !isStick && (isForPrice || IsEcho(state, touch, pressed.Get()) || IsUnseen(state, front.Get()));
	state.touches.push_back(touch);
	state.routes.emplace_back();
	if(touch.isStray)
	{
		state.routes.back().drag = dragged;
		return;
	}
	state.anyPress.Raise(touch);
	if(state.entry && pressed.Get() != &state.entry->object) state.entry->Type("\n");
	if(!front || !front->IsLive()) return;
	state.routes.back() = {pressed, dragged};
	Tell(pressed, &Component::Pressed, touch);
}

void Move(InputState& state, size_t index, vec2 position)
{
	Touch& touch = state.touches[index];
	InputState::Route& route = state.routes[index];
	touch.moved += position - touch.position;
	touch.position = position;
	touch.phase = Touch::Moved;
	if(!route.drag) return;
	const Touch told = touch;
	const Ref<Object> drag = route.drag;
	if(!route.dragging)
	{
		if(glm::distance(position, touch.start) <= dragDistance) return;
		route.dragging = true;
		if(route.press != route.drag)
		{
			Touch cancelled = told;
			cancelled.phase = Touch::Cancelled;
			Tell(std::exchange(route.press, {}), &Component::Released, cancelled);
		}
	}
	Tell(drag, &Component::Dragged, told);
}

void End(InputState& state, size_t index, const InputState::Change& change)
{
	Touch& touch = state.touches[index];
	touch.position = change.position;
	touch.phase = change.phase;
	const Touch told = touch;
	const InputState::Route route = std::exchange(state.routes[index], {});
	if(route.dragging) Tell(route.drag, &Component::DragEnded, told);
	const bool isTap = told.phase == Touch::Ended && !route.dragging && !told.isStray;
	if(isTap && glm::distance(told.position, told.start) < ThumbWidth())
		state.lastTap = InputState::Tap{told.position, Time::RealNow(), route.press, told.overUi};
	if(!route.press) return;
	const bool inside = PressedAt(told.position) == route.press.Get();
	Tell(route.press, &Component::Released, told);
	if(inside && !route.dragging && told.phase == Touch::Ended) Tell(route.press, &Component::Tapped, told);
}

// A finger begins and ends in different frames, so that everybody sees both.
void StepTouches(InputState& state)
{
	for(size_t i = state.touches.size(); i-- > 0;)
	{
		Touch& touch = state.touches[i];
		if(touch.phase == Touch::Ended || touch.phase == Touch::Cancelled)
		{
			state.touches.erase(state.touches.begin() + ptrdiff_t(i));
			state.routes.erase(state.routes.begin() + ptrdiff_t(i));
			continue;
		}
		touch.phase = Touch::Resting;
		touch.moved = vec2(0);
	}
	std::deque<InputState::Change> later, now = std::exchange(state.changes, {});
	std::set<int> settled; // fingers that have begun or ended in this frame
	for(const InputState::Change& change : now)
	{
		const auto place = std::ranges::find(state.touches, change.finger, &Touch::id);
		const size_t index = size_t(place - state.touches.begin());
		const bool known = place != state.touches.end();
		if(settled.contains(change.finger))
			later.push_back(change);
		else if(change.phase == Touch::Moved)
		{
			if(known) Move(state, index, change.position);
		}
		else
		{
			settled.insert(change.finger);
			if(change.phase != Touch::Began && known) End(state, index, change);
			if(change.phase == Touch::Began && !known) Begin(state, change);
		}
	}
	later.insert(later.end(), state.changes.begin(), state.changes.end());
	state.changes = std::move(later);
}

void StepKeys(InputState& state)
{
	state.pressed.clear();
	for(const auto& [key, down] : std::exchange(state.keyChanges, {}))
	{
		if(!down)
			state.held.erase(key);
		else if(state.held.insert(key).second)
			state.pressed.insert(key);
	}
	if(!state.pressed.contains(Key::Back)) return;
	if(const Action taker = state.backKeyTaker)
		taker();
	else
		state.backKey.Raise();
}

}

void StepInput()
{
	InputState& state = Module<InputState>();
	StepKeys(state);
	const string typed = std::exchange(state.typed, {});
	if(state.entry && !typed.empty()) state.entry->Type(typed);
	StepTouches(state);
	std::erase_if(state.cameras, [](const Ref<TouchCamera>& camera) { return !camera; });
	for(const Ref<TouchCamera>& camera : vector(state.cameras))
		if(camera && camera->enabled && camera->object.IsLive()) camera->StepInput();
	state.wheel = 1;
}

vector<Object*> ElementsAt(vec2 screen)
{
	vector<Object*> elements;
	SearchAt(screen, [&](Object& object) {
		elements.push_back(&object);
		return false;
	});
	return elements;
}

span<const Touch> Touches() { return Module<InputState>().touches; }
Event<const Touch&>& AnyPress() { return Module<InputState>().anyPress; }
Event<>& BackKey() { return Module<InputState>().backKey; }
bool KeyDown(Key key) { return Module<InputState>().pressed.contains(key); }
bool KeyHeld(Key key) { return Module<InputState>().held.contains(key); }

void Arrives(Object& panel, float after)
{
	InputState& state = Module<InputState>();
	state.arrival = panel;
	state.arrived = Time::RealNow() + double(after);
}

void AwaitsPause(Object& price)
{
	constexpr double pause = .7;
	InputState& state = Module<InputState>();
	state.price = price;
	state.payable = Time::RealNow() + pause;
}

vec2 Axes()
{
	const auto held = [](Key a, Key b) { return KeyHeld(a) || KeyHeld(b) ? 1.f : 0.f; };
	return {held(Key::Right, Key::D) - held(Key::Left, Key::A), held(Key::Up, Key::W) - held(Key::Down, Key::S)};
}

// --- From the window ------------------------------------------------------------

void WindowTouch(int finger, Touch::Phase phase, vec2 pixels)
{
	const vec2 point = pixels * ScreenSize() / vec2(ScreenPixels());
	auto& changes = Module<InputState>().changes;
	if(phase == Touch::Moved && !changes.empty() && changes.back().finger == finger && changes.back().phase == phase)
		changes.pop_back(); // one frame sees only the last of them
	changes.push_back({finger, phase, point});
}

void WindowLeft()
{
	InputState& state = Module<InputState>();
	std::map<int, vec2> fingers;
	for(const Touch& touch : state.touches) fingers[touch.id] = touch.position;
	for(const InputState::Change& change : state.changes) fingers[change.finger] = change.position;
	for(const auto& [finger, position] : fingers) state.changes.push_back({finger, Touch::Cancelled, position});
	for(const Key key : state.held) state.keyChanges.emplace_back(key, false);
}

void WindowKey(Key key, bool down) { Module<InputState>().keyChanges.emplace_back(key, down); }

void WindowWheel(float steps, vec2 pixels)
{
	if(!FrontAt(pixels * ScreenSize() / vec2(ScreenPixels()))) Module<InputState>().wheel *= std::pow(1.1f, steps);
}

void WindowText(string_view typed) { Module<InputState>().typed += typed; }

}
