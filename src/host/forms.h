#pragma once
// The meshes of the forms that models are made of.

#include "host/drawing.h"

namespace host {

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

FormMesh MakeForm(Form form);

}
