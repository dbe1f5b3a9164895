#pragma once
#include "host/world_program.h"
#include "host/world_view.h"

namespace host {

// What can be seen through: panes, beams of light, and the sheets of clouds and mist.
class VeilDrawing
{
public:
	VeilDrawing();

	void Draw(const WorldView& view, const vector<Veil>& veils, span<WorldMesh> meshes);

private:
	void DrawSheet(const WorldView& view, const Veil& veil);

	GLuint shapes, sheets;
};

}
