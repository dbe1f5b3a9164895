/*
 * Turns placed shapes into the Detour data of one square tile. MakeGroundPiece places a shape in
 * the world and notes its bounds; BuildTile hands the pieces that matter to a Builder, which
 * rasters the floors, cuts out what is blocked and has Recast trace polygons around the rest. Pack
 * then corrects the heights and writes the result in Detour's format. Outlines supplies the
 * corners and triangles of each form to both floors and obstacles.
 */
#include "host/ground/ground_tile.h"
#include "host/drawing/forms.h"
#include "host/host.h"
#include <recastnavigation/DetourNavMeshBuilder.h>
#include <recastnavigation/Recast.h>

namespace host {

namespace {

// Cells of the raster, and what a person of this world can pass.
constexpr float Cell = .25f, Step = .05f, Headroom = 1.2f, Climb = .35f, Slope = 50;
// The border is 4 cells of .25, so 1 unit on each side. Navigation collects pieces with a margin
// of the same width; a wider border here needs a wider margin there.
constexpr int Radius = 1, Border = Radius + 3, Cells = int(TileSize / Cell);

struct Outline
{
	vector<vec3> corners;
	vector<int> triangles;
};

// The forms' meshes reduced to what the raster needs: equal positions become one corner, whatever
// their normals, and the triangles index these corners in threes.
struct Outlines
{
	array<Outline, FormCount> forms;

	Outlines()
	{
		for(int form = 0; form < FormCount; ++form)
		{
			const FormMesh mesh = MakeForm(Form(form), Detail::Whole);
			Outline& outline = forms[form];
			for(size_t i = 0; i + 2 < mesh.triangles.size(); i += 3)
			{
				const auto at = [&](size_t corner) { return mesh.vertices[mesh.triangles[i + corner]].position; };
				const vec3 a = at(0), b = at(1), c = at(2);
				// A triangle without area has no normal to measure its slope by.
				if(glm::length(glm::cross(b - a, c - a)) < 1e-6f) continue;
				for(const vec3 corner : {a, b, c}) outline.triangles.push_back(Add(outline.corners, corner));
			}
		}
	}

	static int Add(vector<vec3>& corners, vec3 corner)
	{
		const auto found = std::ranges::find(corners, corner);
		if(found != corners.end()) return int(found - corners.begin());
		corners.push_back(corner);
		return int(corners.size()) - 1;
	}
};

const Outline& OutlineOf(Form form) { return Module<Outlines>().forms[size_t(form)]; }

vector<vec3> CornersOf(const GroundPiece& piece)
{
	vector<vec3> corners = OutlineOf(piece.form).corners;
	for(vec3& corner : corners) corner = vec3(piece.place * vec4(corner, 1));
	return corners;
}

// The line around the points, seen from above.
vector<vec3> Hull(vector<vec3> points)
{
	// Positive or negative by the side of the line from a to b on which c lies, and 0 when all
	// three are in line.
	const auto turn = [](vec3 a, vec3 b, vec3 c) { return (b.x - a.x) * (c.z - a.z) - (b.z - a.z) * (c.x - a.x); };
	std::ranges::sort(points, [](vec3 a, vec3 b) { return a.x < b.x || (a.x == b.x && a.z < b.z); });
	vector<vec3> hull;
	// The first round follows one side of the outline from low x to high x, the second comes back
	// along the other over the reversed points.
	for(int side = 0; side < 2; ++side)
	{
		// Keeps the second round from removing corners that the first has settled.
		const size_t begin = hull.size();
		for(const vec3 point : points)
		{
			while(hull.size() >= begin + 2 && turn(hull[hull.size() - 2], hull.back(), point) <= 0) hull.pop_back();
			hull.push_back(point);
		}
		// The last point of a round is the first of the next, or of the whole line, and must not
		// be there twice.
		hull.pop_back();
		std::ranges::reverse(points);
	}
	return hull;
}

// Makes a deleter of a library's free function, so that Held releases each object with the call
// that belongs to it.
template<class T, void (*Free)(T*)>
struct Freed
{
	void operator()(T* what) const { Free(what); }
};
template<class T, void (*Free)(T*)>
using Held = std::unique_ptr<T, Freed<T, Free>>;

// All that Recast makes on the way to a tile.
struct Builder
{
	// False turns off Recast's log and timers.
	rcContext context{false};
	rcConfig config{};
	Held<rcHeightfield, rcFreeHeightField> heights{rcAllocHeightfield()};
	Held<rcCompactHeightfield, rcFreeCompactHeightfield> open{rcAllocCompactHeightfield()};
	Held<rcContourSet, rcFreeContourSet> contours{rcAllocContourSet()};
	Held<rcPolyMesh, rcFreePolyMesh> mesh{rcAllocPolyMesh()};
	Held<rcPolyMeshDetail, rcFreePolyMeshDetail> detail{rcAllocPolyMeshDetail()};

	Builder(ivec2 tile, const vector<const GroundPiece*>& pieces)
	{
		float low = 1e9f, high = -1e9f;
		for(const GroundPiece* piece : pieces)
		{
			low = std::min(low, piece->low.y);
			high = std::max(high, piece->high.y);
		}
		config.cs = Cell;
		config.ch = Step;
		config.width = config.height = Cells + 2 * Border;
		config.borderSize = Border;
		// The raster begins one border before the tile: tile 2 spans 20 to 30, and its 48 cells go
		// from 19 to 31.
		const vec2 corner = vec2(tile) * TileSize - Border * Cell;
		const float side = float(config.width) * Cell;
		// Heights are rounded up to steps. Half a step off, floors at whole steps come out right.
		const float ground = (std::floor(low / Step) - .5f) * Step;
		rcVcopy(config.bmin, &vec3(corner.x, ground, corner.y)[0]);
		rcVcopy(config.bmax, &vec3(corner.x + side, high + 2 * Headroom, corner.y + side)[0]);
	}

	void AddFloor(const GroundPiece& piece)
	{
		const vector<vec3> corners = CornersOf(piece);
		vector<int> triangles = OutlineOf(piece.form).triangles;
		// A mirrored place turns the triangles over, and a floor facing down is not walkable.
		// Swapping two corners turns them back.
		if(glm::determinant(glm::mat3(piece.place)) < 0)
			for(size_t i = 0; i < triangles.size(); i += 3) std::swap(triangles[i], triangles[i + 1]);
		const int count = int(triangles.size() / 3);
		// Recast marks only the triangles flatter than Slope. The steep ones stay null but are
		// rastered as well, so they still take up room over a floor.
		vector<unsigned char> areas(size_t(count), RC_NULL_AREA);
		rcMarkWalkableTriangles(
		    &context, Slope, &corners[0][0], int(corners.size()), triangles.data(), count, areas.data());
		rcRasterizeTriangles(&context, &corners[0][0], int(corners.size()), triangles.data(), areas.data(), count,
		    *heights, int(Climb / Step));
	}

	// What stands over a place lower than a person's head blocks it, too. Thin walls would fall between the cells.
	void Block(const GroundPiece& piece)
	{
		const bool thin = std::min(glm::length(vec3(piece.place[0])), glm::length(vec3(piece.place[2]))) < Cell;
		// Only cells whose centre lies inside are marked. A wall .1 thick along an axis grows by
		// .125 on both sides to .35, wider than a cell, so it cannot slip between two centres.
		const float more = thin ? Cell / 2 : 0;
		vector<vec3> corners;
		for(const vec3 corner : CornersOf(piece))
			for(const vec3 way : {vec3(more, 0, more), vec3(more, 0, -more)})
				corners.insert(corners.end(), {corner + way, corner - way});
		const vector<vec3> hull = Hull(std::move(corners));
		// Points in one line leave a hull of two, which encloses nothing.
		if(hull.size() < 3) return;
		// The range begins .9 below the piece: a beam .8 above the floor blocks it, one at 1 does
		// not.
		rcMarkConvexPolyArea(&context, &hull[0][0], int(hull.size()), piece.low.y - Headroom * .75f,
		    piece.high.y + Step, RC_NULL_AREA, *open);
	}

	bool Build(const vector<const GroundPiece*>& pieces)
	{
		const int headroom = int(Headroom / Step), climb = int(Climb / Step);
		if(!rcCreateHeightfield(&context, *heights, config.width, config.height, config.bmin, config.bmax, Cell, Step))
			return false;
		// Obstacles are never rastered, so nobody can walk on top of them; they only take away
		// floor later.
		for(const GroundPiece* piece : pieces)
			if(!piece->blocked) AddFloor(*piece);
		rcFilterWalkableLowHeightSpans(&context, headroom, *heights);
		if(!rcBuildCompactHeightfield(&context, headroom, climb, *heights, *open)) return false;
		for(const GroundPiece* piece : pieces)
			if(piece->blocked) Block(*piece);
		// Eroding comes after Block, so that walkers keep a cell's distance from obstacles as well
		// as from edges. Each step needs the result of the one before, and the first failure ends
		// the chain. Six corners are the most that Detour allows in a polygon, and a mesh without
		// polygons could not be packed.
		return rcErodeWalkableArea(&context, Radius, *open) && rcBuildLayerRegions(&context, *open, Border, 20) &&
		    rcBuildContours(&context, *open, 1.2f, 0, *contours) && rcBuildPolyMesh(&context, *contours, 6, *mesh) &&
		    rcBuildPolyMeshDetail(&context, *mesh, *open, Cell * 8, Step * 2, *detail) && mesh->npolys > 0;
	}
};

TileData Pack(Builder& builder, ivec2 tile)
{
	rcPolyMesh& mesh = *builder.mesh;
	rcPolyMeshDetail& detail = *builder.detail;
	// Detour's default filter passes only polygons with some flag set, and Recast leaves them all
	// at 0.
	std::fill_n(mesh.flags, mesh.npolys, uint16_t(1));
	// Recast lifts the points within a polygon by one step, its corners not.
	for(int i = 0; i < detail.nverts; ++i) detail.verts[i * 3 + 1] -= 1.5f * Step;

	dtNavMeshCreateParams params{};
	params.verts = mesh.verts;
	params.vertCount = mesh.nverts;
	params.polys = mesh.polys;
	params.polyAreas = mesh.areas;
	params.polyFlags = mesh.flags;
	params.polyCount = mesh.npolys;
	params.nvp = mesh.nvp;
	params.detailMeshes = detail.meshes;
	params.detailVerts = detail.verts;
	params.detailVertsCount = detail.nverts;
	params.detailTris = detail.tris;
	params.detailTriCount = detail.ntris;
	params.walkableHeight = Headroom;
	params.walkableRadius = Radius * Cell;
	params.walkableClimb = Climb;
	params.tileX = tile.x;
	params.tileY = tile.y;
	// Recast has already taken the border off these bounds sideways, so they are those of the tile
	// itself.
	rcVcopy(params.bmin, mesh.bmin);
	rcVcopy(params.bmax, mesh.bmax);
	// Takes back the half step from Builder: a floor at 0 lies over a bottom at -.025, is rounded
	// up to .025 and returns to 0. The detail points had this half within their 1.5 steps.
	params.bmin[1] -= .5f * Step;
	params.cs = Cell;
	params.ch = Step;
	params.buildBvTree = true;
	TileData packed;
	dtCreateNavMeshData(&params, &packed.data, &packed.size);
	return packed;
}

}

GroundPiece MakeGroundPiece(const Shape& shape, const mat4& world, bool blocked)
{
	// The bounds start inside out, so that the first corner sets both.
	GroundPiece piece{shape.form, world * shape.place, blocked, vec3(1e9f), vec3(-1e9f)};
	for(const vec3 corner : CornersOf(piece))
	{
		piece.low = glm::min(piece.low, corner);
		piece.high = glm::max(piece.high, corner);
	}
	return piece;
}

TileData BuildTile(ivec2 tile, const vector<const GroundPiece*>& pieces)
{
	// True for an empty list, too, so Builder always has at least one piece to take its heights
	// from.
	if(std::ranges::all_of(pieces, &GroundPiece::blocked)) return {};
	Builder builder(tile, pieces);
	return builder.Build(pieces) ? Pack(builder, tile) : TileData{};
}

}
