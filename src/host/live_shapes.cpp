/*
 * Turns the shapes of registered components into instances ready for drawing and copies those in
 * view into a DrawList. Each entry caches its instances in world space with a sphere around them;
 * List builds them again when the object's world version differs from the cached one or Changed
 * has cleared it. Shapes are sorted into veils if they are seen through, ground if they are wide
 * level boxes at height 0, otherwise into the list of their form.
 */
#include "host/live_shapes.h"
#include "host/host.h"

namespace host {

Instance::Instance(const mat4& place, vec4 colour) : colour(colour)
{
	for(int row = 0; row < 3; ++row) rows[row] = {place[0][row], place[1][row], place[2][row], place[3][row]};
}

void DrawList::Clear()
{
	for(auto& form : forms) form.clear();
	ground.clear();
	veils.clear();
}

Extent DrawList::ExtentIn(const mat4& space) const
{
	Extent extent;
	for(const auto& form : forms)
		for(const Instance& instance : form)
		{
			const mat4 place =
			    space * glm::transpose(mat4(instance.rows[0], instance.rows[1], instance.rows[2], {0, 0, 0, 1}));
			// A shape is bounded as a unit box standing on its origin, so its middle is at height
			// .5. The absolute axes added up bound it however it is turned: 2 wide, 1 deep and
			// turned 45 degrees about y gives (1.41 + .71) / 2 = 1.06 to each side.
			const vec3 middle(place * vec4(0, .5f, 0, 1));
			const vec3 half = (glm::abs(vec3(place[0])) + glm::abs(vec3(place[1])) + glm::abs(vec3(place[2]))) * .5f;
			extent.low = glm::min(extent.low, middle - half);
			extent.high = glm::max(extent.high, middle + half);
		}
	return extent;
}

bool ViewBox::Sees(vec3 centre, float radius) const
{
	const vec3 seen(view * vec4(centre, 1));
	return glm::all(glm::greaterThan(seen + radius, low)) && glm::all(glm::lessThan(seen - radius, high));
}

void LiveShapes::Add(Shapes& shapes)
{
	shapes.slot = int(entries.size());
	entries.emplace_back().shapes = &shapes;
}

void LiveShapes::Remove(Shapes& shapes)
{
	if(shapes.slot < 0) return;
	// The last entry fills the gap and learns its new slot. If the last one is itself being
	// removed, this writes its own slot, so -1 must come afterwards.
	entries[shapes.slot] = std::move(entries.back());
	entries[shapes.slot].shapes->slot = shapes.slot;
	entries.pop_back();
	shapes.slot = -1;
}

void LiveShapes::Changed(const Shapes& shapes)
{
	if(shapes.slot >= 0) entries[shapes.slot].version.reset();
}

// A level box whose top is at height 0, or hardly above it.
static bool IsGround(Form form, const mat4& place)
{
	const float top = place[3].y + place[1].y;
	return form == Form::Box && top < .05f && top > -.1f && place[1].y > .999f * glm::length(vec3(place[1])) &&
	    std::min(glm::length(vec3(place[0])), glm::length(vec3(place[2]))) > 4;
}

void LiveShapes::Entry::Make(const mat4& world)
{
	instances.clear();
	ground.clear();
	veils.clear();
	vec3 low(1e9f), high(-1e9f);
	for(int form = 0; form < FormCount; ++form)
	{
		// Going form by form keeps equal forms together for AddTo: 3 of the first and 2 of the
		// second give starts 0, 3, 5.
		starts[form] = int(instances.size());
		for(const Shape& shape : shapes->list)
		{
			if(int(shape.form) != form) continue;
			const mat4 place = world * shape.place;
			const vec4 colour(
			    glm::mix(vec3(shape.colour), vec3(shape.look.tint), shape.look.tintStrength), shape.colour.a);
			if(shape.look.SeenThrough())
				veils.push_back({Instance(place, colour), shape.form, shape.look, vec3(world[3])});
			else if(IsGround(shape.form, place))
				ground.emplace_back(place, colour);
			else
				instances.emplace_back(place, colour);
			const vec3 middle(place * vec4(0, .5f, 0, 1));
			const vec3 half = (glm::abs(vec3(place[0])) + glm::abs(vec3(place[1])) + glm::abs(vec3(place[2]))) * .5f;
			low = glm::min(low, middle - half);
			high = glm::max(high, middle + half);
		}
	}
	starts[FormCount] = int(instances.size());
	// Without shapes the sphere comes out huge rather than empty; AddTo then copies empty ranges.
	centre = (low + high) * .5f;
	radius = glm::length(high - low) * .5f;
}

void LiveShapes::Entry::AddTo(DrawList& list) const
{
	for(int form = 0; form < FormCount; ++form)
		list.forms[form].insert(
		    list.forms[form].end(), instances.begin() + starts[form], instances.begin() + starts[form + 1]);
	list.ground.insert(list.ground.end(), ground.begin(), ground.end());
	list.veils.insert(list.veils.end(), veils.begin(), veils.end());
}

void LiveShapes::List(const ViewBox& box, DrawList& list)
{
	for(Entry& entry : entries)
	{
		const Object& object = entry.shapes->object;
		if(!entry.shapes->enabled) continue;
		if(const unsigned version = object.WorldVersion(); entry.version != version)
		{
			entry.Make(object.World());
			entry.version = version;
		}
		if(box.Sees(entry.centre, entry.radius)) entry.AddTo(list);
	}
}

void LiveShapes::ListTree(const Object& tree, DrawList& list)
{
	if(!tree.IsShown()) return;
	Entry entry;
	for(const auto& component : tree.Components())
		if((entry.shapes = dynamic_cast<Shapes*>(component.get())))
		{
			entry.Make(tree.World());
			entry.AddTo(list);
		}
	for(const Object* child : tree.Children()) ListTree(*child, list);
}

}
