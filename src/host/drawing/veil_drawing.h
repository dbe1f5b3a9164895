#pragma once
#include "host/drawing/world_program.h"
#include "host/drawing/world_view.h"

namespace host {

// What can be seen through: panes, beams of light, and the sheets of clouds and mist.
class VeilDrawing
{
public:
	VeilDrawing();

	void Add(const vector<Veil>& veils, WorldMeshes& meshes);
	void Draw(const WorldView& view, const vector<Veil>& veils, const WorldMeshes& meshes) const;

private:
	void DrawSheet(const WorldView& view, const Veil& veil) const;

	GLuint shapes, sheets;
	vector<std::pair<size_t, Batch>> batches; // with the first of its veils
	vector<Instance> alike;
};

}
