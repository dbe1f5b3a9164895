#pragma once
// The meshes of the forms that models are made of.

#include "host/drawing/drawing.h"

namespace host {

// How finely a mesh is made.
enum class Detail
{
	Fine, // with round edges, for what is large on the screen
	Plain,
	Rough,
	Whole // not for drawing: has all sides of the form
};
constexpr int DrawnDetails = 3;

// Whoever looks at the world sees only one half of a box, ball or cylinder, so only that half is drawn. The shader
// brings it round to the viewer.
enum class Half
{
	None,
	Mirrored, // a box: its sides to +x, +y and +z
	Turned, // a ball: what is above its middle
	Upended // a cylinder: without its lower end
};
Half HalfOf(Form form);

struct FormVertex
{
	vec3 position, normal;
	vec3 inset; // where the corner goes when its edges are rounded by one unit
};

struct FormMesh
{
	vector<FormVertex> vertices;
	vector<uint16_t> triangles;
};

FormMesh MakeForm(Form form, Detail detail);

}
