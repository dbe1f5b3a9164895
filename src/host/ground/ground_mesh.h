#pragma once
// The ground that walkers know: its tiles, and the ways over it.

#include "host/ground/ground_tile.h"
#include <recastnavigation/DetourNavMesh.h>
#include <recastnavigation/DetourNavMeshQuery.h>

namespace host {

class GroundMesh
{
public:
	GroundMesh();

	void Build(ivec2 tile, const vector<const GroundPiece*>& pieces);
	bool Empty() const { return tiles == 0; }

	struct Spot
	{
		dtPolyRef polygon = 0; // 0: there is no ground at all
		vec3 point{0};
	};
	Spot Nearest(vec3 point) const;
	// From here to the goal or the reachable point next to it, with a point wherever the direction changes.
	vector<vec3> FindPath(vec3 from, vec3 goal) const;
	vec3 Slide(vec3 from, vec3 to) const; // along walls and edges, never over them

	dtNavMesh& Mesh() { return *mesh; }

private:
	struct Free
	{
		void operator()(dtNavMesh* mesh) const { dtFreeNavMesh(mesh); }
		void operator()(dtNavMeshQuery* query) const { dtFreeNavMeshQuery(query); }
	};
	int FindPolygons(const Spot& from, const Spot& goal) const;
	void AddLeg(vector<vec3>& path, vec3 to, dtPolyRef polygon) const;

	std::unique_ptr<dtNavMesh, Free> mesh{dtAllocNavMesh()};
	std::unique_ptr<dtNavMeshQuery, Free> query{dtAllocNavMeshQuery()};
	dtQueryFilter filter;
	int tiles = 0;
	mutable vector<dtPolyRef> polygons; // room to work in
};

}
