/*
 * Holds the walkable tiles in a Detour mesh and answers where the nearest ground is, which way
 * leads to a goal and how far a step gets along the surface. Build swaps one tile at a time and
 * keeps the count that Empty relies on. Searches begin with Nearest; FindPath then reads the
 * polygons that FindPolygons left in the shared buffer, so two searches on one mesh must not
 * overlap.
 */
#include "host/ground/ground_mesh.h"

namespace host {

// With 32-bit references Detour wants 10 bits for its salt: 4096 tiles take 12 and 1024 polygons
// 10, which leaves just that.
static constexpr int MaxTiles = 4096, MaxPolygons = 1 << 10, MaxNodes = 8192, MaxPath = 2048;

GroundMesh::GroundMesh() : polygons(MaxPath)
{
	dtNavMeshParams params{};
	params.tileWidth = params.tileHeight = TileSize;
	params.maxTiles = MaxTiles;
	params.maxPolys = MaxPolygons;
	mesh->init(&params);
	query->init(mesh.get(), MaxNodes);
}

void GroundMesh::Build(ivec2 tile, const vector<const GroundPiece*>& pieces)
{
	if(const dtTileRef old = mesh->getTileRefAt(tile.x, tile.y, 0))
	{
		mesh->removeTile(old, nullptr, nullptr);
		--tiles;
	}
	const TileData built = BuildTile(tile, pieces);
	if(!built.data) return;
	// The mesh owns the data only once it has accepted the tile; until then it must be freed here.
	if(dtStatusSucceed(mesh->addTile(built.data, built.size, DT_TILE_FREE_DATA, 0, nullptr)))
		++tiles;
	else
		dtFree(built.data);
}

// Looks further and further away. A polygon that only begins within reach may not be the nearest one.
GroundMesh::Spot GroundMesh::Nearest(vec3 point) const
{
	Spot spot;
	if(Empty()) return spot;
	for(const float reach : {.5f, 4.f, 40.f, 400.f, 4000.f})
	{
		const vec3 extents(reach, std::max(reach, 1.f), reach);
		query->findNearestPoly(&point.x, &extents.x, &filter, &spot.polygon, &spot.point.x, nullptr);
		// A polygon found in the first round but 3 away is refused, and the round with reach 4
		// decides.
		if(spot.polygon && glm::distance(spot.point, point) <= reach) break;
	}
	return spot;
}

// Most ways are free: then the polygons on the straight line will do.
int GroundMesh::FindPolygons(const Spot& from, const Spot& goal) const
{
	float hit = 0, normal[3];
	int count = 0;
	query->raycast(from.polygon, &from.point.x, &goal.point.x, &filter, &hit, normal, polygons.data(), &count, MaxPath);
	// Detour sets hit to a huge value when no wall stops the ray. It ignores heights, so the last
	// polygon tells whether it ended on the goal's floor or on one above or below.
	if(hit > 1 && count > 0 && polygons[count - 1] == goal.polygon) return count;
	query->findPath(
	    from.polygon, goal.polygon, &from.point.x, &goal.point.x, &filter, polygons.data(), &count, MaxPath);
	return count;
}

static bool OnLine(vec3 from, vec3 point, vec3 to)
{
	const vec3 way = to - from, reach = point - from;
	const float part = glm::dot(reach, way) / std::max(glm::dot(way, way), 1e-12f);
	return part > 0 && part < 1 && glm::length(reach - part * way) < .02f;
}

static void AddPoint(vector<vec3>& path, vec3 point)
{
	// The middle one of three points goes when it lies within .02 of the line between its
	// neighbours, so straight stretches keep only their ends.
	if(path.size() > 1 && OnLine(path[path.size() - 2], path.back(), point)) path.pop_back();
	if(glm::distance(path.back(), point) > .001f) path.push_back(point);
}

// Follows the height of the ground between two points of one polygon.
void GroundMesh::AddLeg(vector<vec3>& path, vec3 to, dtPolyRef polygon) const
{
	const vec3 from = path.back();
	// A leg of 3.7 gives 3 steps, so two points between the ends; one shorter than 2 gets none.
	const int steps = int(glm::distance(from, to));
	for(int i = 1; i < steps; ++i)
	{
		vec3 point = glm::mix(from, to, float(i) / float(steps));
		if(dtStatusSucceed(query->getPolyHeight(polygon, &point.x, &point.y))) AddPoint(path, point);
	}
	AddPoint(path, to);
}

vector<vec3> GroundMesh::FindPath(vec3 from, vec3 goal) const
{
	const Spot start = Nearest(from);
	Spot end = Nearest(goal);
	if(!start.polygon) return {from, goal};
	const int count = FindPolygons(start, end);
	// An unreachable goal leaves a path to the polygon closest to it, so the end moves onto that
	// one.
	if(count > 0 && polygons[count - 1] != end.polygon)
		query->closestPointOnPoly(polygons[count - 1], &end.point.x, &end.point.x, nullptr);

	static constexpr int MaxCorners = 1024;
	vec3 corners[MaxCorners];
	dtPolyRef on[MaxCorners];
	int cornerCount = 0;
	// All crossings are asked for, so that each leg stays within one polygon, whose height AddLeg
	// can read.
	query->findStraightPath(&start.point.x, &end.point.x, polygons.data(), count, &corners[0].x, nullptr, on,
	    &cornerCount, MaxCorners, DT_STRAIGHTPATH_ALL_CROSSINGS);
	vector<vec3> path{from};
	AddPoint(path, start.point);
	for(int i = 1; i < cornerCount; ++i) AddLeg(path, corners[i], on[i - 1]);
	return path;
}

vec3 GroundMesh::Slide(vec3 from, vec3 to) const
{
	const Spot start = Nearest(from);
	if(!start.polygon) return to;
	vec3 end = start.point;
	array<dtPolyRef, 32> visited;
	int count = 0;
	const vec3 goal = start.point + (to - from);
	query->moveAlongSurface(
	    start.polygon, &start.point.x, &goal.x, &filter, &end.x, visited.data(), &count, int(visited.size()));
	// Detour does not fit the end to the height of the ground, so it is read from the last polygon
	// visited.
	if(count > 0) query->getPolyHeight(visited[count - 1], &end.x, &end.y);
	return end;
}

}
