/*
 * Builds the meshes of the unit forms, which reach half a unit to each side and, but for the flat
 * patch, from height 0 to 1. MakeForm picks a function by form; that function adds vertices to a
 * Builder and joins them by number. In fine meshes, faces have vertices of their own, and strips
 * between them have no area until the insets pull the faces apart, which makes round edges. HalfOf
 * tells which sides are left out, so it must agree with what the functions build.
 */
#include "host/drawing/forms.h"

namespace host {

namespace {

struct Builder
{
	FormMesh mesh;

	// Numbers have 16 bits, so a mesh can hold 65536 vertices at most. The largest here, the fine
	// ball, has 1 + 7 * 24 = 169.
	uint16_t Add(vec3 position, vec3 normal, vec3 inset = vec3(0))
	{
		mesh.vertices.push_back({position, normal, inset});
		return uint16_t(mesh.vertices.size() - 1);
	}

	// Turns the triangle so that it is seen from where its normals point.
	void Triangle(uint16_t a, uint16_t b, uint16_t c)
	{
		// The strips along edges join vertices at the same place, so their triangles have no area
		// yet. A small step along the insets opens them, or the cross product would be zero and
		// tell nothing about the side they face.
		const auto at = [this](uint16_t i) { return mesh.vertices[i].position + mesh.vertices[i].inset * .01f; };
		const vec3 normal = mesh.vertices[a].normal + mesh.vertices[b].normal + mesh.vertices[c].normal;
		if(glm::dot(glm::cross(at(b) - at(a), at(c) - at(a)), normal) < 0) std::swap(b, c);
		mesh.triangles.insert(mesh.triangles.end(), {a, b, c});
	}

	// The corners must go round the quad in turn, as it is split from a to c.
	void Quad(uint16_t a, uint16_t b, uint16_t c, uint16_t d)
	{
		Triangle(a, b, c);
		Triangle(a, c, d);
	}

	// Works for convex faces with corners in turn. Fewer than three corners give no triangle.
	void Fan(const vector<uint16_t>& corners)
	{
		for(size_t i = 2; i < corners.size(); ++i) Triangle(corners[0], corners[i - 1], corners[i]);
	}
};

// --- Solids with flat faces ---------------------------------------------------------

using Face = vector<int>; // its corners in turn
using Edge = std::pair<int, int>;

// Two faces run along their common edge in opposite directions, so the smaller number goes first:
// 5 to 1 and 1 to 5 both give (1, 5).
Edge EdgeOf(int from, int to) { return std::minmax(from, to); }

// The corner between its neighbours within a face, moved inwards by one unit from both edges.
vec3 InsetOf(vec3 before, vec3 corner, vec3 after)
{
	const vec3 back = glm::normalize(before - corner), on = glm::normalize(after - corner);
	// The sum points along the bisector, and the division sets its length. At a right angle it is
	// one unit along each edge; at 60 degrees 1.73 / .87 = 2, whose distance from either edge is 2
	// * sin 30 = 1. Three corners in a line would divide by zero.
	return (back + on) / glm::length(glm::cross(back, on));
}

// Fine ones have narrow faces that round their edges and corners. The last faces may be hidden.
FormMesh Solid(const vector<vec3>& corners, const vector<Face>& faces, Detail detail, size_t hidden = 0)
{
	Builder builder;
	vec3 middle(0);
	for(const vec3 corner : corners) middle += corner / float(corners.size());
	const bool isRound = detail == Detail::Fine;
	std::map<Edge, std::pair<uint16_t, uint16_t>> edges; // where a face that is seen has them
	vector<vector<uint16_t>> around(corners.size());
	for(size_t number = 0; number < faces.size(); ++number)
	{
		const Face& face = faces[number];
		const size_t count = face.size();
		const bool isSeen = number + hidden < faces.size();
		vec3 normal =
		    glm::normalize(glm::cross(corners[face[1]] - corners[face[0]], corners[face[2]] - corners[face[0]]));
		// Turns the normal away from the middle of the solid, so faces may list their corners
		// either way round. This holds for convex solids only.
		if(glm::dot(normal, corners[face[0]] - middle) < 0) normal = -normal;
		vector<uint16_t> own;
		for(size_t i = 0; i < count; ++i)
		{
			const vec3 corner = corners[face[i]];
			const vec3 inset = InsetOf(corners[face[(i + count - 1) % count]], corner, corners[face[(i + 1) % count]]);
			own.push_back(builder.Add(corner, normal, isRound ? inset : vec3(0)));
			// A hidden face adds its corner only where a face that is seen has already been, so
			// the seen faces must come first in the list. Corners with hidden faces alone get no
			// cap.
			if(isSeen || !around[face[i]].empty()) around[face[i]].push_back(own.back());
		}
		if(isSeen) builder.Fan(own);
		for(size_t i = 0; i < count && isRound; ++i)
		{
			const int from = face[i], to = face[(i + 1) % count];
			std::pair ends{own[i], own[(i + 1) % count]};
			// Puts the end with the smaller corner number first, as in the key, so that both
			// faces' ends lie opposite each other and the strip doesn't cross itself.
			if(from > to) std::swap(ends.first, ends.second);
			// The second face to reach an edge joins it to the first. Only seen faces enter their
			// edges, so between two hidden faces no strip arises, but the rounding around the seen
			// part is complete.
			const auto other = edges.find(EdgeOf(from, to));
			if(other != edges.end())
				builder.Quad(ends.first, ends.second, other->second.second, other->second.first);
			else if(isSeen)
				edges.emplace(EdgeOf(from, to), ends);
		}
	}
	// Three faces meet at each corner of these solids, so the cap is one triangle.
	for(const auto& corner : around)
		if(isRound) builder.Fan(corner);
	return builder.mesh;
}

// The order of the faces matters: the top, +x and +z come first, and the last three are hidden
// unless the whole form is wanted. This is the half that Half::Mirrored promises.
FormMesh Box(Detail detail)
{
	return Solid({{-.5f, 0, -.5f}, {.5f, 0, -.5f}, {.5f, 0, .5f}, {-.5f, 0, .5f}, {-.5f, 1, -.5f}, {.5f, 1, -.5f},
	                 {.5f, 1, .5f}, {-.5f, 1, .5f}},
	    {{4, 5, 6, 7}, {1, 2, 6, 5}, {2, 3, 7, 6}, {0, 1, 2, 3}, {0, 1, 5, 4}, {3, 0, 4, 7}}, detail,
	    detail == Detail::Whole ? 0 : 3);
}

// The ridge runs along x above the middle. All faces are kept, as HalfOf gives no half for this
// form.
FormMesh Gable(Detail detail)
{
	return Solid({{-.5f, 0, -.5f}, {.5f, 0, -.5f}, {.5f, 0, .5f}, {-.5f, 0, .5f}, {-.5f, 1, 0}, {.5f, 1, 0}},
	    {{0, 1, 2, 3}, {0, 1, 5, 4}, {2, 3, 4, 5}, {1, 2, 5}, {3, 0, 4}}, detail);
}

// The slope rises from the ground at +z to the upper edge at -z.
FormMesh Wedge(Detail detail)
{
	return Solid({{-.5f, 0, -.5f}, {.5f, 0, -.5f}, {.5f, 0, .5f}, {-.5f, 0, .5f}, {-.5f, 1, -.5f}, {.5f, 1, -.5f}},
	    {{0, 1, 2, 3}, {3, 2, 5, 4}, {0, 1, 5, 4}, {1, 2, 5}, {3, 0, 4}}, detail);
}

// --- Round forms --------------------------------------------------------------------

vec3 OnCircle(float part)
{
	const float angle = 2 * float(M_PI) * part;
	return {std::cos(angle), 0, std::sin(angle)};
}

FormMesh Cylinder(Detail detail)
{
	// The numbers stand in the order of Detail: fine, plain, rough, whole. A new detail needs an
	// entry here and in the cone and ball.
	const int sides = array{24, 12, 7, 16}[int(detail)];
	const bool isRound = detail == Detail::Fine;
	Builder builder;
	vector<uint16_t> walls[2], ends[2];
	for(int end = 0; end < 2; ++end)
		for(int side = 0; side < sides; ++side)
		{
			const vec3 out = OnCircle(float(side) / sides), at = out * .5f + vec3(0, end, 0), up(0, end ? 1 : -1, 0);
			// Walls and ends have separate vertices at the same place, so the light breaks sharply
			// at the rim. When rounded, the wall draws back along the height and the end towards
			// the axis, and the strip below fills the gap.
			walls[end].push_back(builder.Add(at, out, -up * float(isRound)));
			ends[end].push_back(builder.Add(at, up, -out * float(isRound)));
		}
	for(int side = 0; side < sides; ++side)
	{
		const int next = (side + 1) % sides;
		builder.Quad(walls[0][side], walls[0][next], walls[1][next], walls[1][side]);
		for(int end = 0; end < 2 && isRound; ++end)
			builder.Quad(walls[end][side], walls[end][next], ends[end][next], ends[end][side]);
	}
	builder.Fan(ends[1]);
	if(detail == Detail::Whole) builder.Fan(ends[0]);
	return builder.mesh;
}

FormMesh Cone(Detail detail)
{
	const int sides = array{24, 12, 7, 16}[int(detail)];
	const bool isRound = detail == Detail::Fine;
	Builder builder;
	vector<uint16_t> rim, base;
	for(int side = 0; side < sides; ++side)
	{
		const vec3 out = OnCircle(float(side) / sides);
		// The side rises 1 over a radius of .5, so its normal has half as much up as out. The
		// inset follows the same slope: .5 up for .25 inwards.
		rim.push_back(builder.Add(
		    out * .5f, glm::normalize(out + vec3(0, .5f, 0)), (vec3(0, .5f, 0) - out * .25f) * float(isRound)));
		base.push_back(builder.Add(out * .5f, {0, -1, 0}, -out * float(isRound)));
	}
	for(int side = 0; side < sides; ++side)
	{
		const int next = (side + 1) % sides;
		const vec3 out = OnCircle((side + .5f) / sides);
		// The tip has no single normal, so each side gets its own tip vertex with the normal of
		// the side's middle.
		builder.Triangle(rim[side], rim[next], builder.Add({0, 1, 0}, glm::normalize(out + vec3(0, .5f, 0))));
		if(isRound) builder.Quad(rim[side], rim[next], base[next], base[side]);
	}
	builder.Fan(base);
	return builder.mesh;
}

FormMesh Ball(Detail detail)
{
	const int sides = array{24, 14, 8, 16}[int(detail)], rings = array{7, 4, 2, 10}[int(detail)];
	// Only the whole ball goes down to the lower pole; the others end at the middle, at height .5,
	// as Half::Turned expects.
	const float all = float(M_PI) * (detail == Detail::Whole ? 1 : .5f);
	Builder builder;
	const auto add = [&](int ring, int side) {
		const float angle = all * ring / rings;
		const vec3 out = OnCircle(float(side) / sides) * std::sin(angle) + vec3(0, std::cos(angle), 0);
		return builder.Add(out * .5f + vec3(0, .5f, 0), out);
	};
	const uint16_t top = add(0, 0);
	for(int ring = 1; ring <= rings; ++ring)
		for(int side = 0; side < sides; ++side) add(ring, side);
	// Vertex 0 is the top and the rings follow it. With 8 sides, at(2, 8) is 1 + 8 + 0 = 9, the
	// first of the second ring, so the last side closes the circle.
	const auto at = [&](int ring, int side) { return uint16_t(1 + (ring - 1) * sides + side % sides); };
	for(int side = 0; side < sides; ++side)
	{
		builder.Triangle(top, at(1, side), at(1, side + 1));
		for(int ring = 1; ring < rings; ++ring)
			builder.Quad(at(ring, side), at(ring, side + 1), at(ring + 1, side + 1), at(ring + 1, side));
	}
	return builder.mesh;
}

// A single flat face needs no details; it is seen from above.
FormMesh Patch()
{
	Builder builder;
	vector<uint16_t> corners;
	for(const vec2 at : {vec2(-.5f, -.5f), vec2(.5f, -.5f), vec2(.5f, .5f), vec2(-.5f, .5f)})
		corners.push_back(builder.Add({at.x, 0, at.y}, {0, 1, 0}));
	builder.Fan(corners);
	return builder.mesh;
}

}

Half HalfOf(Form form)
{
	switch(form)
	{
	case Form::Box: return Half::Mirrored;
	case Form::Ball: return Half::Turned;
	case Form::Cylinder: return Half::Upended;
	default: return Half::None;
	}
}

FormMesh MakeForm(Form form, Detail detail)
{
	switch(form)
	{
	case Form::Box: return Box(detail);
	case Form::Cylinder: return Cylinder(detail);
	case Form::Cone: return Cone(detail);
	case Form::Gable: return Gable(detail);
	case Form::Ball: return Ball(detail);
	case Form::Wedge: return Wedge(detail);
	case Form::Patch: return Patch();
	}
	// A value outside the enum gives an empty mesh.
	return {};
}

}
