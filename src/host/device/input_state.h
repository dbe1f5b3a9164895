#pragma once
// What the input module keeps between frames. Only the host's own modules include this.

#include "host/device/input.h"
#include "host/ui/ui.h"
#include <deque>
#include <set>

namespace host {

struct InputState
{
	struct Change // a finger's news from the window, in canvas units
	{
		int finger;
		Touch::Phase phase;
		vec2 position;
	};
	struct Route // who hears a finger
	{
		Ref<Object> press, drag;
		bool dragging = false;
	};
	struct Tap
	{
		vec2 place;
		double time; // in real seconds, when the finger was lifted
		Ref<Object> press; // who heard it
		bool overUi;
		Ref<Object> next = {}; // what he expects there afterwards
	};

	std::deque<Change> changes;
	vector<Touch> touches;
	vector<Route> routes; // one for each touch
	optional<Tap> lastTap;
	Ref<Object> arrival; // what opened last
	double arrived = 0; // when it could be seen, in real seconds
	Ref<Object> price; // what came to where he taps
	double payable = 0; // when he has paused, in real seconds
	vector<std::pair<Key, bool>> keyChanges;
	std::set<Key> held, pressed;
	float wheel = 1; // how much the wheel has zoomed since the frame before
	string typed;
	Ref<Entry> entry; // the one that the player types into
	Event<const Touch&> anyPress;
	Event<> backKey;
	Action backKeyTaker; // while it is set, it gets the key alone: something covers the whole game
	vector<Ref<TouchCamera>> cameras;
};

}
