/*
 * Turns the shapes of shown objects into lists of instances and gathers those that a view needs.
 * Each Shapes component has an entry, found by its slot; the entry keeps its instances in chunks
 * along with the version of the object's place they were made for. Changed and TintPlace only
 * clear that version, and the next List makes the chunks anew. List adds to the caller's list
 * without clearing it first.
 */
#include "host/drawing/live_shapes.h"
#include "host/drawing/world_view.h"
#include "host/host.h"

namespace host {

Instance::Instance(const mat4& place, vec4 colour) : colour(colour)
{
	for(int row = 0; row < 3; ++row) rows[row] = {place[0][row], place[1][row], place[2][row], place[3][row]};
}

// A unit form stands on its origin and is 1 high, so its middle is at .5. Sides of 3, 4 and 12
// give a radius of 6.5 and a width of 4.
Solid::Solid(const mat4& place, vec4 colour) : instance(place, colour), centre(place * vec4(0, .5f, 0, 1))
{
	array<float, 3> sides{glm::length(vec3(place[0])), glm::length(vec3(place[1])), glm::length(vec3(place[2]))};
	radius = glm::length(vec3(sides[0], sides[1], sides[2])) / 2;
	std::sort(sides.begin(), sides.end());
	width = sides[1];
}

void DrawList::Clear()
{
	for(auto& form : forms) form.clear();
	ground.clear();
	patches.clear();
	glows.clear();
	veils.clear();
}

template<class T>
static void Append(vector<T>& list, const vector<T>& more)
{
	list.insert(list.end(), more.begin(), more.end());
}

void DrawList::Add(const DrawList& other)
{
	for(int form = 0; form < SolidForms; ++form) Append(forms[form], other.forms[form]);
	Append(ground, other.ground);
	Append(patches, other.patches);
	Append(glows, other.glows);
	Append(veils, other.veils);
}

// A level box whose top is at height 0, or hardly above it.
static bool IsGround(Form form, const mat4& place)
{
	// A box .2 high that stands at -.2 has its top at 0. The .999 allows a tilt of about 2.5
	// degrees, and both level sides must be longer than 4.
	const float top = place[3].y + place[1].y;
	return form == Form::Box && top < .05f && top > -.1f && place[1].y > .999f * glm::length(vec3(place[1])) &&
	    std::min(glm::length(vec3(place[0])), glm::length(vec3(place[2]))) > 4;
}

void DrawList::Add(Form form, const mat4& place, vec4 colour)
{
	// Patch is the first number past the solid forms, so it must not be used as an index into
	// them.
	if(form != Form::Patch)
		forms[int(form)].emplace_back(place, colour);
	else
		(colour.a > 0 ? glows : patches).emplace_back(place, colour);
}

void DrawList::Add(const Shape& shape, const mat4& world)
{
	const Look& look = shape.look;
	const mat4 place = world * shape.place;
	const vec4 colour(glm::mix(vec3(shape.colour), vec3(look.tint), look.tintStrength), shape.colour.a);
	// This comes before the test for ground, so a floor that can be seen through is a veil. All
	// veils of one object share its origin as their centre.
	if(look.SeenThrough())
		veils.push_back({{place, colour}, shape.form, look, vec3(world[3])});
	else if(IsGround(shape.form, place))
		ground.emplace_back(place, colour);
	else
		Add(shape.form, place, colour);
}

void Extent::Add(const mat4& place)
{
	const vec3 middle(place * vec4(0, .5f, 0, 1));
	// The absolute axes added up give the level box around a turned form: 2 by 2, turned by 45
	// degrees, reaches 1.41 to each side.
	const vec3 half = (glm::abs(vec3(place[0])) + glm::abs(vec3(place[1])) + glm::abs(vec3(place[2]))) * .5f;
	low = glm::min(low, middle - half);
	high = glm::max(high, middle + half);
}

Extent DrawList::ExtentIn(const mat4& space) const
{
	Extent extent;
	for(const auto& form : forms)
		for(const Solid& solid : form)
		{
			const auto& rows = solid.instance.rows;
			// The three rows and a last row of 0 0 0 1, transposed, are the matrix the instance
			// was made from. Without solid forms the extent stays inside out, with low above high.
			extent.Add(space * glm::transpose(mat4(rows[0], rows[1], rows[2], {0, 0, 0, 1})));
		}
	return extent;
}

void LiveShapes::Add(Shapes& shapes)
{
	shapes.slot = int(entries.size());
	entries.emplace_back().shapes = &shapes;
}

void LiveShapes::Remove(Shapes& shapes)
{
	if(shapes.slot < 0) return;
	// The last entry fills the gap, so its shapes must learn their new slot. The order of entries
	// is not kept.
	entries[shapes.slot] = std::move(entries.back());
	entries[shapes.slot].shapes->slot = shapes.slot;
	entries.pop_back();
	// This has to come last: if the removed entry was the last one, the slot written above is this
	// same one.
	shapes.slot = -1;
}

void LiveShapes::Changed(const Shapes& shapes)
{
	if(shapes.slot >= 0) entries[shapes.slot].version.reset();
}

LiveShapes::Chunk& LiveShapes::Entry::ChunkAt(vec3 place)
{
	constexpr float side = 10;
	// Rounding down keeps cells equal in size on both sides of 0: x -3 and z 12 are in cell -1, 1.
	// The chunk returned may move when another one is added.
	const ivec2 cell(glm::floor(vec2(place.x, place.z) / side));
	for(Chunk& chunk : chunks)
		if(chunk.cell == cell) return chunk;
	chunks.emplace_back().cell = cell;
	return chunks.back();
}

void LiveShapes::TintPlace(string_view material, vec4 colour)
{
	placeTints.insert_or_assign(string(material), colour);
	for(Entry& entry : entries) entry.version.reset();
}

// Parts of figures and buildings are one chunk, a wood is many.
void LiveShapes::Entry::Make(const mat4& world, const PlaceTints& tints)
{
	const bool few = shapes->list.size() < 40;
	if(few && chunks.size() == 1) // what moves is made anew in each frame: its lists keep their room
	{
		chunks.front().list.Clear();
		chunks.front().extent = {};
	}
	else
		chunks.clear();
	for(const Shape& shape : shapes->list)
	{
		const mat4 place = world * shape.place;
		Chunk& chunk = ChunkAt(few ? vec3(0) : vec3(place[3]));
		if(const auto tint = tints.find(shape.material); tint != tints.end())
		{
			Shape tinted = shape;
			// The tint's alpha says how much of it is mixed in; the shape keeps its own alpha. A
			// tint of its look is mixed in later, over this one.
			tinted.colour = vec4(glm::mix(vec3(shape.colour), vec3(tint->second), tint->second.a), shape.colour.a);
			chunk.list.Add(tinted, world);
		}
		else
			chunk.list.Add(shape, world);
		chunk.extent.Add(place);
	}
	for(Chunk& chunk : chunks)
	{
		chunk.centre = (chunk.extent.low + chunk.extent.high) * .5f;
		chunk.radius = glm::length(chunk.extent.high - chunk.extent.low) * .5f;
	}
}

void LiveShapes::List(const Sight& sight, DrawList& list)
{
	for(Entry& entry : entries)
	{
		const Object& object = entry.shapes->object;
		if(!entry.shapes->enabled) continue;
		// An empty version differs from any number, so new and changed entries are always made
		// here.
		if(const unsigned version = object.WorldVersion(); entry.version != version)
		{
			entry.Make(object.World(), placeTints);
			entry.version = version;
		}
		for(const Chunk& chunk : entry.chunks)
			if(sight.SeesShadow(chunk.centre, chunk.radius)) list.Add(chunk.list);
	}
	// The higher patch lies on the lower one, whatever has come or gone meanwhile.
	std::ranges::sort(list.patches, {},
	    [](const Instance& patch) { return std::tuple(patch.rows[1].w, patch.rows[0].w, patch.rows[2].w); });
}

// Goes down the tree and leaves out a hidden object with all below it. Neither tints of the place
// nor a Sight play a part.
void LiveShapes::ListTree(const Object& tree, DrawList& list)
{
	if(!tree.IsShown()) return;
	for(const auto& component : tree.Components())
		if(const auto* shapes = dynamic_cast<const Shapes*>(component.get()))
			for(const Shape& shape : shapes->list) list.Add(shape, tree.World());
	for(const Object* child : tree.Children()) ListTree(*child, list);
}

}
