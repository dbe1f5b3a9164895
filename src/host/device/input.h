#pragma once
#include "host/objects/object.h"

namespace host {

struct Touch
{
	enum Phase
	{
		Began,
		Moved,
		Resting,
		Ended,
		Cancelled
	};
	int id = 0;
	Phase phase = Began;
	vec2 position{0}, start{0}; // canvas units from the lower left corner
	vec2 moved{0}; // since the frame before
	bool overUi = false; // it began over the UI
	bool isStray = false; // it was not meant for what lies here by now: it presses nothing
};

enum class Key
{
	Back,
	Space,
	Enter,
	Left,
	Right,
	Up,
	Down,
	Q,
	W,
	E,
	R,
	A,
	S,
	D,
	N,
	F1,
	F12
};

span<const Touch> Touches();
Event<const Touch&>& AnyPress(); // every press, before the UI sees it
Event<>& BackKey();
bool KeyDown(Key key); // in the frame of the press only
bool KeyHeld(Key key);
vec2 Axes();

// A panel opens, to be seen after so many seconds. Fingers that were on their way to what lay there before press
// nothing on it.
void Arrives(Object& panel, float after = 0);

// A price comes to where the player taps again and again. It hears him once he has paused.
void AwaitsPause(Object& price);

struct Bounds
{
	vec2 low{-20}, high{20}; // x and z of the point that the camera looks at
};
bool ParseField(string_view text, Bounds& bounds); // "-20 -20 20 20": low, then high

// Drags, pinches and glides the camera of its object. It ignores touches that began over the UI.
class TouchCamera : public Component
{
public:
	bool canMove = true;
	float zoomMin = 5, zoomMax = 20, damping = 600;
	Bounds bounds;

	void Fields(FieldList&) override;
	void Created() override;
	void StepInput(); // called by the host in the input step
	void StopGlide() { glide = vec2(0); }

private:
	void Move(vec2 way);
	vec2 glide{0}; // canvas units a second
};

}
