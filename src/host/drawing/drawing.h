#pragma once
#include "host/objects/object.h"
#include "host/ui/picture.h"

namespace host {

struct Ray
{
	vec3 from, direction;
};

// Sees the world, always orthographic. The first enabled camera without a target is the main one.
struct Camera : Component
{
	float size = 10; // half the visible height in world units
	vec4 background{0}; // alpha 0: the haze
	Picture target; // draws into this picture while enabled, if it has one

	vec3 ToScreen(vec3 world) const; // canvas units, z: depth
	vec3 ToView(vec3 world) const; // 0..1, 0..1, depth
	Ray ScreenRay(vec2 screen) const;
	mat4 View() const; // from the world to what the driver draws
	float Aspect() const;

	void Fields(FieldList&) override;
	void Shown() override;
	void Hidden() override;
};
Camera* MainCamera(); // none between scenes
Picture NewTarget(int width, int height);

// Reach 0 is the sun, which casts shadows. The 64 lamps nearest to the middle of the view give light. One of them may
// be the great lamp, which throws long shadows, too, and can send one beam ahead and one behind.
struct Light : Component
{
	vec4 colour{1};
	float strength = 1, reach = 0;
	float even = 0; // only the great lamp's: how far around it the light hardly fades
	float beam = 0; // half the angle of its beams

	void Fields(FieldList&) override;
	void Shown() override;
	void Hidden() override;
};

// What lies between the camp and the dark: the world fades to this colour from `begin` to `full` away from the centre.
struct Haze
{
	vec4 colour{.56f, .64f, .60f, 1};
	vec3 tint{1}; // of this place, at any hour
	vec3 centre{0};
	float begin = 1e6f, full = 2e6f;
};
Haze& WorldHaze();

// Amounts of light: the sun's, what comes from the sky above and from the ground below, and how much lamps shine.
struct Ambient
{
	vec3 sun{1.65f, 1.35f, .98f}, sky{.42f, .52f, .62f}, ground{.30f, .26f, .22f};
	float lamps = 0;
	float leastLamps = 0; // by day
	float night = 0; // as it was set last
	float clearSky = 1; // how much more light it gives than usual
};
Ambient& WorldAmbient();
void SetDaylight(float night); // light and haze from day (0) over a warm evening to night (1)

enum class Form
{
	Box,
	Cylinder,
	Cone,
	Gable,
	Ball,
	Wedge,
	Patch // a soft spot on the ground; its height is the width of its edge
};
constexpr int FormCount = 7;

// What SetMaterial changes.
struct Look
{
	vec4 tint{1};
	float tintStrength = 0, opacity = 1;
	float clearRadius = 0; // nothing is drawn this near to its object's place
	vec2 patternScale{0}, patternShift{0}; // a drifting pattern of holes, as in clouds; none at scale 0
	bool light = false; // balls of glowing air, and cones that are beams from their tip

	bool SeenThrough() const { return light || opacity < 1 || clearRadius > 0 || patternScale.x > 0; }
};

// One coloured form of a model: unit size, standing on its own ground, placed in its object's space.
struct Shape
{
	Form form = Form::Box;
	mat4 place{1};
	vec4 colour{1}; // alpha: glow, below 0: how much it sways in the wind
	string material;
	Look look;
};

// The coloured shapes of one named part of a model.
class Shapes : public Component
{
public:
	vector<Shape> list;

	void Changed(); // call it after changing the list
	void Fields(FieldList&) override;
	void Shown() override;
	void Hidden() override;

private:
	friend class LiveShapes;
	int slot = -1;
};

// All forms of a material take on a colour of the place (its alpha: how much), also those that come later. Icons don't.
void TintPlace(string_view material, vec4 colour);

// Changes a named parameter ("tint", "tintStrength", "opacity", "clearRadius", "patternScale", "patternShift")
// of every shape and picture below `tree` whose material's name contains `material`.
void SetMaterial(Object& tree, string_view material, string_view parameter, vec4 value);

}
