#pragma once
#include "host/drawing/world_program.h"
#include "host/drawing/world_view.h"

namespace host {

// The light of all lamps at night. What they do to the ground is worked out on a coarse map, which costs the same for
// any number of lamps when shapes are drawn. Only the great lamp is worked out for each point, and throws shadows.
class LampDrawing
{
public:
	LampDrawing();

	void Update(const vector<LampSpot>& lamps, const mat4& groundMap);
	void DrawShadows(const mat4& groundMap, const WorldMap& heights) const; // of the great lamp
	void Bind() const;

	static const LampSpot* GreatOf(const WorldView& view); // none when it is dark

private:
	void AddLamp(const LampSpot& lamp, const GroundFrame& frame);

	vector<LampSpot> lamps; // the map is made again when these or its place have changed
	mat4 place{0};
	vector<vec4> light, way; // of each point of the map; the way to where most of its light comes from
	Texture textures[2];
	WorldMap shadows;
	GLuint shadow;
};

}
