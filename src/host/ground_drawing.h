#pragma once
#include "host/world_program.h"
#include "host/world_view.h"

namespace host {

// The ground covers most of a picture, so it is painted and lit on a map of its own, which has fewer points than the
// screen: first its colours, then the patches on it, then the light.
class GroundDrawing
{
public:
	GroundDrawing();

	void Paint(const DrawList& list, const WorldView& view, const mat4& groundMap);
	void Draw();
	void DrawGlows(const DrawList& list, const mat4& view); // patches that shine, over the finished ground

private:
	WorldMesh floor, patches;
	WorldMap colourMap, litMap;
	GLuint painted, patched, lit[2] /* without lamps, with lamps */, shown;
};

}
