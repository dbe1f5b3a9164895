#pragma once
#include "host/drawing/world_program.h"
#include "host/drawing/world_view.h"

namespace host {

// Light that is seen in the air: the glow around lamps, and beams.
class GlowDrawing
{
public:
	GlowDrawing();

	void Add(const WorldView& view, const vector<Veil>& veils, WorldMeshes& meshes);
	void Draw(const WorldView& view, const WorldMeshes& meshes) const;

private:
	Batch balls, beams;
	vector<Instance> found;
	GLuint ball, beam;
};

}
