#pragma once
// What is drawn and how: the main camera's view, a picture's, or an icon.

#include "host/drawing/live_shapes.h"

namespace host {

constexpr size_t MostLamps = 64;

struct LampSpot
{
	vec3 place;
	vec3 light;
	float reach;
	float even = 0, beam = 0; // as the component's
	vec3 way{0}; // of the beam

	bool operator==(const LampSpot&) const = default;
};

struct WorldView
{
	mat4 view{1}; // from the world to the driver's box
	vec3 looksTo{0, 0, 1}; // the way it looks
	vec3 middle{0}; // the place on the ground in its middle
	vec2 half{10}; // half of what it shows: width and height in world units
	vec4 background{0};
	vec3 sun{0, 1, 0}; // the way to it
	vec3 sunLight{1}, skyLight{0}, groundLight{0};
	float lampLight = 0;
	vector<LampSpot> lamps;
	vec3 haze{0};
	vec4 hazeRing{0, 0, 1e6f, 2e6f};
	bool ground = true; // there is a ground at height 0
	float corners = 0; // darker corners

	bool HasLamps() const { return lampLight > 0 && !lamps.empty(); }
	// From the world to maps of the ground that is in view, and of what the sun sees of it. They move in whole steps of
	// their points, so that shadows do not swim when the camera moves.
	mat4 GroundMap() const;
	mat4 SunMap(ivec2 points) const;
};

// Finds out what gets into a picture.
class Sight
{
public:
	explicit Sight(const WorldView& view);

	bool Sees(vec3 centre, float radius) const;
	float Height() const { return unit.y; } // of a world unit in the picture, which is 2 high
	bool SeesShadow(vec3 centre, float radius) const; // the thing itself, or the shadow that it throws on the ground

private:
	mat4 view;
	vec2 unit; // a world unit in the picture, whose sides are 2 long
	vec2 fall; // how far a shadow falls there for each unit of height
};

// Where two sides of a map of the ground lie in the world.
struct GroundFrame
{
	vec3 corner, alongX, alongZ;

	explicit GroundFrame(const mat4& groundMap);
};

vec3 ShownLight(vec3 light); // what the shaders make of an amount of light

}
