/*
 * Builds the meshes of simple forms that stand on y = 0, within half a unit of the y axis along x
 * and z, and are one unit high except for the flat patch. Neighbouring faces do not share
 * vertices: each has its own, with its own normal and an inset that points into the face. Narrow
 * faces join them, and have no width in the positions themselves, since it lies in the insets
 * alone. MakeForm picks the builder, and Builder turns the triangles the right way.
 */
#include "host/forms.h"

namespace host {

namespace {

constexpr int Sides = 16;

// The corner between its neighbours within a face, moved inwards by one unit from both edges.
vec3 InsetOf(vec3 before, vec3 corner, vec3 after, vec3 normal)
{
	// Both are unit vectors within the face, square to an edge and pointing inwards. The result
	// advances by exactly 1 along each: for a right angle they add up to the diagonal, of length
	// 1.41, and sharper corners give longer ones. Edges that double back would divide by zero.
	const vec3 a = glm::normalize(glm::cross(normal, corner - before));
	const vec3 b = glm::normalize(glm::cross(normal, after - corner));
	return (a + b) / (1 + glm::dot(a, b));
}

struct Builder
{
	FormMesh mesh;

	uint16_t Add(vec3 position, vec3 normal, vec3 inset = vec3(0))
	{
		mesh.vertices.push_back({position, normal, inset});
		// Indices have 16 bits, so a mesh may hold at most 65536 vertices.
		return uint16_t(mesh.vertices.size() - 1);
	}

	// Turns the triangle so that it is seen from where its normals point.
	void Triangle(uint16_t a, uint16_t b, uint16_t c)
	{
		// Faces along an edge have no area before the insets count, so a little of them is added
		// to tell which way the triangle turns.
		const auto at = [this](uint16_t i) { return mesh.vertices[i].position + mesh.vertices[i].inset * .01f; };
		const vec3 normal = mesh.vertices[a].normal + mesh.vertices[b].normal + mesh.vertices[c].normal;
		if(glm::dot(glm::cross(at(b) - at(a), at(c) - at(a)), normal) < 0) std::swap(b, c);
		mesh.triangles.insert(mesh.triangles.end(), {a, b, c});
	}

	void Quad(uint16_t a, uint16_t b, uint16_t c, uint16_t d)
	{
		Triangle(a, b, c);
		Triangle(a, c, d);
	}

	void Fan(const vector<uint16_t>& corners)
	{
		// Right for convex outlines given in turn: five corners make the triangles 0 1 2, 0 2 3
		// and 0 3 4. Fewer than three make none.
		for(size_t i = 2; i < corners.size(); ++i) Triangle(corners[0], corners[i - 1], corners[i]);
	}
};

// A solid with flat faces, each a list of its corners in turn. Narrow faces between them round its edges and corners.
FormMesh Solid(const vector<vec3>& corners, const vector<vector<int>>& faces)
{
	Builder builder;
	// Each edge, lower corner first, with the vertices that the first face to reach it has there.
	std::map<std::pair<int, int>, std::pair<uint16_t, uint16_t>> edges;
	vector<vector<uint16_t>> around(corners.size());
	vec3 middle(0);
	for(const vec3 corner : corners) middle += corner / float(corners.size());
	for(const vector<int>& face : faces)
	{
		const size_t count = face.size();
		vec3 normal =
		    glm::normalize(glm::cross(corners[face[1]] - corners[face[0]], corners[face[2]] - corners[face[0]]));
		// The corners of a face may run either way round; the normal is turned away from the
		// middle, which must therefore lie inside the solid. InsetOf still gets the unturned one,
		// as it has to match the order of the corners to point inwards.
		const float side = glm::dot(normal, corners[face[0]] - middle) < 0 ? -1 : 1;
		vector<uint16_t> own;
		for(size_t i = 0; i < count; ++i)
		{
			const vec3 corner = corners[face[i]];
			const vec3 inset =
			    InsetOf(corners[face[(i + count - 1) % count]], corner, corners[face[(i + 1) % count]], normal);
			own.push_back(builder.Add(corner, normal * side, inset));
			around[face[i]].push_back(own.back());
		}
		builder.Fan(own);
		for(size_t i = 0; i < count; ++i)
		{
			int from = face[i], to = face[(i + 1) % count];
			std::pair ends{own[i], own[(i + 1) % count]};
			if(from > to)
			{
				std::swap(from, to);
				std::swap(ends.first, ends.second);
			}
			const auto [other, isNew] = edges.try_emplace({from, to}, ends);
			// The second face at an edge finds the first one's vertices and closes the gap. A box
			// gets 12 triangles for its faces, 24 for its edges and 8 for its corners.
			if(!isNew) builder.Quad(ends.first, ends.second, other->second.second, other->second.first);
		}
	}
	// In the solids below three faces meet at each corner, so one triangle fills it. With more,
	// the vertices would have to be listed in turn around the corner.
	for(const auto& corner : around) builder.Fan(corner);
	return builder.mesh;
}

FormMesh Box()
{
	return Solid({{-.5f, 0, -.5f}, {.5f, 0, -.5f}, {.5f, 0, .5f}, {-.5f, 0, .5f}, {-.5f, 1, -.5f}, {.5f, 1, -.5f},
	                 {.5f, 1, .5f}, {-.5f, 1, .5f}},
	    {{0, 1, 2, 3}, {4, 5, 6, 7}, {0, 1, 5, 4}, {1, 2, 6, 5}, {2, 3, 7, 6}, {3, 0, 4, 7}});
}

FormMesh Gable()
{
	return Solid({{-.5f, 0, -.5f}, {.5f, 0, -.5f}, {.5f, 0, .5f}, {-.5f, 0, .5f}, {-.5f, 1, 0}, {.5f, 1, 0}},
	    {{0, 1, 2, 3}, {0, 1, 5, 4}, {2, 3, 4, 5}, {1, 2, 5}, {3, 0, 4}});
}

FormMesh Wedge()
{
	return Solid({{-.5f, 0, -.5f}, {.5f, 0, -.5f}, {.5f, 0, .5f}, {-.5f, 0, .5f}, {-.5f, 1, -.5f}, {.5f, 1, -.5f}},
	    {{0, 1, 2, 3}, {3, 2, 5, 4}, {0, 1, 5, 4}, {1, 2, 5}, {3, 0, 4}});
}

vec3 OnCircle(int side)
{
	const float angle = 2 * float(M_PI) * side / Sides;
	return {std::cos(angle), 0, std::sin(angle)};
}

FormMesh Cylinder()
{
	Builder builder;
	vector<uint16_t> walls[2], caps[2];
	for(int end = 0; end < 2; ++end)
		for(int side = 0; side < Sides; ++side)
		{
			const vec3 out = OnCircle(side), at = out * .5f + vec3(0, end, 0), up(0, end ? 1 : -1, 0);
			// Wall and cap have vertices at the same place; the insets lead along the wall and
			// towards the axis, which opens the narrow ring between them.
			walls[end].push_back(builder.Add(at, out, -up));
			caps[end].push_back(builder.Add(at, up, -out));
		}
	for(int side = 0; side < Sides; ++side)
	{
		const int next = (side + 1) % Sides;
		builder.Quad(walls[0][side], walls[0][next], walls[1][next], walls[1][side]);
		for(int end = 0; end < 2; ++end)
			builder.Quad(walls[end][side], walls[end][next], caps[end][next], caps[end][side]);
	}
	for(const auto& cap : caps) builder.Fan(cap);
	return builder.mesh;
}

FormMesh Cone()
{
	Builder builder;
	vector<uint16_t> rim, base;
	for(int side = 0; side < Sides; ++side)
	{
		const vec3 out = OnCircle(side);
		// The side falls by 1 over a radius of .5, so its normal rises by .5 for each unit
		// outwards, and the inset runs up along the slope.
		rim.push_back(builder.Add(out * .5f, glm::normalize(out + vec3(0, .5f, 0)), vec3(0, .5f, 0) - out * .25f));
		base.push_back(builder.Add(out * .5f, {0, -1, 0}, -out));
	}
	for(int side = 0; side < Sides; ++side)
	{
		const int next = (side + 1) % Sides;
		const vec3 out = glm::normalize(OnCircle(side) + OnCircle(next));
		// Each side has a tip vertex of its own, as one shared tip could have only one normal.
		builder.Triangle(rim[side], rim[next], builder.Add({0, 1, 0}, glm::normalize(out + vec3(0, .5f, 0))));
		builder.Quad(rim[side], rim[next], base[next], base[side]);
	}
	builder.Fan(base);
	return builder.mesh;
}

FormMesh Ball()
{
	constexpr int rings = 10;
	Builder builder;
	for(int ring = 0; ring <= rings; ++ring)
		for(int side = 0; side < Sides; ++side)
		{
			const float angle = float(M_PI) * ring / rings;
			const vec3 out = OnCircle(side) * std::sin(angle) + vec3(0, std::cos(angle), 0);
			builder.Add(out * .5f + vec3(0, .5f, 0), out);
		}
	// The remainder closes the ring: at(1, 16) is 16, the same as at(1, 0).
	const auto at = [](int ring, int side) { return uint16_t(ring * Sides + side % Sides); };
	for(int ring = 0; ring < rings; ++ring)
		for(int side = 0; side < Sides; ++side)
		{
			// At the poles a whole ring falls on one point, so the triangle with two corners there
			// is left out.
			if(ring > 0) builder.Triangle(at(ring, side), at(ring, side + 1), at(ring + 1, side));
			if(ring < rings - 1) builder.Triangle(at(ring, side + 1), at(ring + 1, side + 1), at(ring + 1, side));
		}
	return builder.mesh;
}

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

FormMesh MakeForm(Form form)
{
	switch(form)
	{
	case Form::Box: return Box();
	case Form::Cylinder: return Cylinder();
	case Form::Cone: return Cone();
	case Form::Gable: return Gable();
	case Form::Ball: return Ball();
	case Form::Wedge: return Wedge();
	case Form::Patch: return Patch();
	}
	// Reached only by a number that is none of the forms; the mesh is then empty.
	return {};
}

}
