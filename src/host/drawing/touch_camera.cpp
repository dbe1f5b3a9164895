/*
 * Moves and zooms a camera over level ground from touches and the wheel. StepInput gathers the
 * fingers, changes the zoom, then passes their movement, or the glide that is left after a finger
 * lifts, on to Move. Distances stay in pixels until Move turns them into world units.
 */
#include "host/basics/parse.h"
#include "host/device/device.h"
#include "host/device/input_state.h"
#include "host/drawing/drawing.h"
#include "host/files/fields.h"
#include "host/host.h"

namespace host {

bool ParseField(string_view text, Bounds& bounds)
{
	double values[4];
	if(!ParseNumbers(text, values)) return false;
	bounds = {{values[0], values[1]}, {values[2], values[3]}};
	return true;
}

void TouchCamera::Created() { Module<InputState>().cameras.emplace_back(this); }

// Moves the ground under the fingers by a way on the screen, as far as the bounds allow.
void TouchCamera::Move(vec2 way)
{
	const Camera* camera = object.Get<Camera>();
	const vec3 forward = object.Forward();
	if(!camera || forward.y > -.01f) return;
	// The camera's size is half the height it shows: with size 10 on 1000 pixels, 100 pixels are 2
	// units.
	const vec2 units = way * (2 * camera->size / ScreenSize().y);
	const vec3 right = object.Right();
	const vec3 ahead = glm::normalize(vec3(forward.x, 0, forward.z));
	vec3 place = object.WorldPosition() - right * units.x - ahead * (units.y / -forward.y);
	// Here the view meets the ground at height 0. The bounds hold this point, not the camera's own
	// place.
	const vec3 seen = place - forward * (place.y / forward.y);
	const vec2 held = glm::clamp(vec2(seen.x, seen.z), bounds.low, bounds.high);
	place += vec3(held.x - seen.x, 0, held.y - seen.z);
	object.SetWorldPosition(place);
}

void TouchCamera::StepInput()
{
	if(!canMove) return StopGlide();
	vector<const Touch*> fingers;
	for(const Touch& touch : Touches())
		if(!touch.overUi) fingers.push_back(&touch);

	float zoom = Module<InputState>().wheel;
	if(fingers.size() > 1)
	{
		const Touch &a = *fingers[0], &b = *fingers[1];
		const float now = glm::distance(a.position, b.position);
		const float before = glm::distance(a.position - a.moved, b.position - b.moved);
		// A pinch from 200 to 300 pixels gives 1.5, which takes a size of 15 to 10.
		if(now > 1 && before > 1) zoom *= now / before;
	}
	if(Camera* camera = object.Get<Camera>(); camera && zoom != 1)
		camera->size = glm::clamp(camera->size / zoom, zoomMin, zoomMax);

	if(fingers.empty())
	{
		if(glide == vec2(0)) return;
		Move(glide * Time::frame);
		// Fading by elapsed time slows the glide alike at any frame rate; a damping of 150 leaves
		// 37% after a second.
		glide *= std::exp(-Time::frame * damping / 150);
		if(glm::length(glide) < 10) StopGlide();
		return;
	}
	vec2 moved(0);
	for(const Touch* touch : fingers) moved += touch->moved / float(fingers.size());
	const bool drags = fingers.size() > 1 || glm::distance(fingers[0]->position, fingers[0]->start) > 20;
	if(drags && moved != vec2(0)) Move(moved);
	// In the frame of lifting, glide keeps the speed of the frames before.
	const bool lifted = fingers[0]->phase == Touch::Ended;
	if(fingers.size() > 1)
		StopGlide();
	else if(!lifted)
		glide = drags ? glm::mix(glide, moved / Time::frame, .5f) : vec2(0);
}

HOST_COMPONENT(TouchCamera, canMove, zoomMin, zoomMax, damping, bounds)

}
