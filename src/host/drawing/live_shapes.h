#pragma once
// All shapes that can be seen now, ready to be sent to the driver.

#include "host/drawing/drawing.h"
#include <map>

namespace host {

// One form as the driver takes it: where it stands (three rows of a matrix) and its colour, whose alpha is the glow.
struct Instance
{
	vec4 rows[3];
	vec4 colour;

	Instance() = default;
	Instance(const mat4& place, vec4 colour);
};

// A form that hides what is behind it, and how large it is: what can't be seen is left out.
struct Solid
{
	Instance instance;
	vec3 centre;
	float radius, width; // nothing is further from the centre; two sides are at least as long

	Solid(const mat4& place, vec4 colour);
};

// A form that can be seen through. They are few: each is drawn by itself.
struct Veil
{
	Instance instance;
	Form form;
	Look look;
	vec3 centre;
};

constexpr int SolidForms = int(Form::Patch);

struct Extent
{
	vec3 low{1e9f}, high{-1e9f};

	void Add(const mat4& place); // of a unit form
};

struct DrawList
{
	array<vector<Solid>, SolidForms> forms;
	vector<Instance> ground; // boxes that are nothing but floor
	vector<Instance> patches, glows; // on the ground; glows shine
	vector<Veil> veils;

	void Clear();
	void Add(const DrawList& other);
	void Add(const Shape& shape, const mat4& world);
	void Add(Form form, const mat4& place, vec4 colour);
	Extent ExtentIn(const mat4& space) const; // of all solid forms, seen from that space
};

class Sight;

class LiveShapes
{
public:
	void Add(Shapes& shapes);
	void Remove(Shapes& shapes);
	void Changed(const Shapes& shapes);
	void TintPlace(string_view material, vec4 colour);
	void List(const Sight& sight, DrawList& list);

	static void ListTree(const Object& tree, DrawList& list); // of a tree outside the scene

private:
	using PlaceTints = std::map<string, vec4, std::less<>>; // by material

	// What stands close together is seen or not seen together.
	struct Chunk
	{
		ivec2 cell{0};
		DrawList list;
		Extent extent;
		vec3 centre{0};
		float radius = 0;
	};
	// Instances are made again only when the shapes or their place have changed.
	struct Entry
	{
		Shapes* shapes = nullptr;
		optional<unsigned> version;
		vector<Chunk> chunks;

		void Make(const mat4& world, const PlaceTints& tints);
		Chunk& ChunkAt(vec3 place);
	};
	vector<Entry> entries;
	PlaceTints placeTints;
};

}
