#pragma once
#include "host/object.h"
#include "host/picture.h"

namespace host {

struct Ray
{
	vec3 from, direction;
};

// Sees the world, always orthographic. The first enabled camera without a target is the main one.
struct Camera : Component
{
	float size = 10; // half the visible height in world units
	vec4 background{0};
	Picture target; // draws into this picture while enabled, if it has one

	vec3 ToScreen(vec3 world) const; // canvas units, z: depth
	vec3 ToView(vec3 world) const; // 0..1, 0..1, depth
	Ray ScreenRay(vec2 screen) const;

	void Fields(FieldList&) override;
};
Camera* MainCamera(); // none between scenes
Picture NewTarget(int width, int height);

// Reach 0 is the sun, which casts shadows. The 16 lamps nearest to the middle of the view give light.
struct Light : Component
{
	vec4 colour{1};
	float strength = 1, reach = 0;

	void Fields(FieldList&) override;
};

// What lies between the camp and the dark: the world fades to this colour from `begin` to `full` away from the centre.
struct Haze
{
	vec4 colour{.28f, .37f, .32f, 1};
	vec3 centre{0};
	float begin = 1e6f, full = 2e6f;
};
Haze& WorldHaze();

// Light that comes from everywhere: the sky above, the ground below.
struct Ambient
{
	vec4 sky{.42f, .52f, .62f, 1}, ground{.30f, .26f, .22f, 1};
	float lamps = 0; // how much lamps shine, 0 by day, 1 at night
};
Ambient& WorldAmbient();

enum class Form
{
	Box,
	Cylinder,
	Cone,
	Gable,
	Ball,
	Wedge
};

// One coloured form of a model: unit size, standing on its own ground, placed in its object's space.
struct Shape
{
	Form form = Form::Box;
	mat4 place{1};
	vec4 colour{1}; // alpha: glow
	string material;
};

// The coloured shapes of one named part of a model.
struct Shapes : Component
{
	vector<Shape> list;

	void Fields(FieldList&) override;
};

// Changes a named parameter ("tint", "tintStrength", "opacity", "clearRadius", "patternScale", "patternShift")
// of every shape and picture below `tree` whose material's name contains `material`.
void SetMaterial(Object& tree, string_view material, string_view parameter, vec4 value);

}
