#pragma once
#include "host/gl.h"
#include "host/world_view.h"

namespace host {

// The light of all lamps at night. What they do to the ground is worked out on a coarse map, which costs the same for
// any number of lamps when shapes are drawn.
class LampDrawing
{
public:
	LampDrawing();

	void Update(const vector<LampSpot>& lamps, const mat4& groundMap);
	void Bind() const;
	void DrawHalos(const WorldView& view) const;

private:
	void AddLamp(const LampSpot& lamp, const GroundFrame& frame);

	vector<LampSpot> lamps; // the map is made again when these or its place have changed
	mat4 place{0};
	vector<vec4> light, way; // of each point of the map; the way to where most of its light comes from
	Texture textures[2];
	GLuint halos = 0;
};

}
