#pragma once
// Turns the shapes on one square of the ground into a mesh to walk on.

#include "host/drawing/drawing.h"

namespace host {

// A new building costs the tiles that it touches: small ones are quick to make anew.
constexpr float TileSize = 10;

struct GroundPiece
{
	Form form;
	mat4 place;
	bool blocked;
	vec3 low, high;

	bool operator==(const GroundPiece&) const = default;
};
GroundPiece MakeGroundPiece(const Shape& shape, const mat4& world, bool blocked);

// The data for Detour, to be freed by it; none when there is nothing to walk on.
struct TileData
{
	unsigned char* data = nullptr;
	int size = 0;
};
TileData BuildTile(ivec2 tile, const vector<const GroundPiece*>& pieces);

}
