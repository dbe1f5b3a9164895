// What a player does, for tests and scripted runs. It takes the same way as the fingers and keys of a window.
#include "host/device/device.h"
#include "host/device/input_state.h"
#include "host/device/window_events.h"
#include "host/drawing/drawing.h"
#include "host/host.h"
#include "host/steps.h"
#include "host/ui/rect.h"
#include <cmath>

namespace host {

// Canvas units become pixels, which is what the window's events carry. On a canvas 1000 wide with
// 2000 pixels, x = 250 becomes 500.
static void Send(int finger, Touch::Phase phase, vec2 point)
{
	WindowTouch(finger, phase, point * vec2(ScreenPixels()) / ScreenSize());
}

void Host::TouchDown(int finger, vec2 point)
{
	Enter();
	Send(finger, Touch::Began, point);
}

void Host::TouchMove(int finger, vec2 point)
{
	Enter();
	Send(finger, Touch::Moved, point);
}

void Host::TouchUp(int finger)
{
	Enter();
	const InputState& state = Module<InputState>();
	// The finger is lifted where it was last. Changes still waiting for a frame are newer than the
	// touches, so they win, and the last of them counts. A finger that is in neither is lifted at
	// 0, 0.
	vec2 point(0);
	for(const Touch& touch : state.touches)
		if(touch.id == finger) point = touch.position;
	for(const InputState::Change& change : state.changes)
		if(change.finger == finger) point = change.position;
	Send(finger, Touch::Ended, point);
}

void Host::Tap(vec2 point)
{
	TouchDown(0, point);
	// The frame in between lets the game see the press before the lift.
	Frame();
	TouchUp(0);
	Frame();
}

optional<vec2> PointOf(const Object& shown)
{
	if(const Rect* const rect = shown.GetRect())
	{
		const Area place = rect->OnScreen();
		return (place.low + place.high) / 2.f;
	}
	// What has no rect is found through its place in the world. Between scenes there is no camera,
	// hence no point.
	const Camera* const camera = MainCamera();
	return camera ? optional(vec2(camera->ToScreen(shown.WorldPosition()))) : std::nullopt;
}

// Whoever aims at an element has seen it, and means it.
void Host::Tap(Object& element)
{
	Enter();
	InputState& state = Module<InputState>();
	// Forgets the last tap, the arrival and the price, so that none of them holds this press back.
	// An element without a point gets no tap, and no frame runs.
	state.lastTap.reset();
	state.arrival = state.price = {};
	if(const auto point = PointOf(element)) Tap(*point);
}

void Host::Drag(vec2 from, vec2 to, float seconds)
{
	TouchDown(0, from);
	Frame();
	// At least two steps, however short the time. They count from 1, as the frame above has
	// already seen the start; the last one lands exactly on the end.
	const int frames = std::max(2, int(std::round(seconds / Time::frame)));
	for(int i = 1; i <= frames; ++i)
	{
		TouchMove(0, glm::mix(from, to, float(i) / float(frames)));
		Frame();
	}
	TouchUp(0);
	Frame();
}

void Host::Press(Key key)
{
	Enter();
	WindowKey(key, true);
	Frame();
	WindowKey(key, false);
	Frame();
}

// Two fingers around the middle of the screen; above 1 they go apart.
void Host::Pinch(float factor)
{
	Enter();
	// The wider reach is 400 either way: factor 2 goes from 200 to 400, factor 0.5 from 400 to
	// 200. The factor must be above 0.
	const vec2 middle = ScreenSize() / 2.f, reach(factor > 1 ? 400 / factor : 400, 0);
	TouchDown(0, middle - reach);
	TouchDown(1, middle + reach);
	Frame();
	for(int i = 1; i <= 10; ++i)
	{
		// Equal ratios instead of equal distances: with factor 2 each frame widens the reach by
		// about 1.07.
		const vec2 now = reach * std::pow(factor, float(i) / 10);
		TouchMove(0, middle - now);
		TouchMove(1, middle + now);
		Frame();
	}
	TouchUp(0);
	TouchUp(1);
	Frame();
}

}
