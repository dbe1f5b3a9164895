#pragma once
#include "host/drawing/world_program.h"
#include "host/drawing/world_view.h"

namespace host {

// The ground covers most of a picture, so it is painted and lit on a map of its own, which has fewer points than the
// screen: first its colours, then the patches on it, then the light.
class GroundDrawing
{
public:
	GroundDrawing();

	void Add(const DrawList& list, WorldMeshes& meshes);
	void Paint(const WorldMeshes& meshes, const WorldView& view, const mat4& groundMap);
	void Draw(const WorldMeshes& meshes, const WorldView& view) const;
	void DrawGlows(const WorldMeshes& meshes, const mat4& view) const; // patches that shine, over the finished ground

private:
	Batch floor, patches, glows;
	WorldMap colourMap, litMap;
	GLuint painted, patched, lit[2] /* without lamps, with lamps */, shown;
};

}
