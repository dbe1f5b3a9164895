// Shapes of models: their XML elements, and the materials that the game changes.
#include "host/drawing/live_shapes.h"
#include "host/drawing/palette.h"
#include "host/files/fields.h"
#include "host/ground/navigation_state.h"
#include "host/host.h"
#include "host/objects/tree.h"
#include "host/objects/tree_file.h"
#include "host/ui/ui.h"
#include <glm/gtc/matrix_transform.hpp>
#include <pugixml.hpp>

namespace host {

HOST_COMPONENT(Shapes, list)

void Shapes::Shown()
{
	Module<LiveShapes>().Add(*this);
	Module<Navigation>().ShapesChanged(object);
}

void Shapes::Hidden()
{
	Module<LiveShapes>().Remove(*this);
	Module<Navigation>().ShapesChanged(object);
}

// Whoever changes the list has to call this, or the old instances may stay in use. It may come
// before the shapes are shown: without a slot, LiveShapes does nothing.
void Shapes::Changed()
{
	Module<LiveShapes>().Changed(*this);
	Module<Navigation>().ShapesChanged(object);
}

namespace {

// A missing attribute is no fault and quietly gives the fallback; one that can't be read is
// reported and gives it too.
vec3 Read(TreeReader& reader, const pugi::xml_node& node, const char* name, vec3 fallback)
{
	const pugi::xml_attribute attribute = node.attribute(name);
	if(!attribute) return fallback;
	if(const auto value = ParseVec3(attribute.value())) return *value;
	reader.Fault(node, string(name) + " needs one or three numbers, not \"" + attribute.value() + "\"");
	return fallback;
}

vec4 ReadColour(TreeReader& reader, const pugi::xml_node& node)
{
	string name = node.attribute("color").value();
	// "tint" stands for the colour that the user of the model has chosen, and for white if there
	// is none.
	if(name == "tint") name = reader.tint.empty() ? "white" : reader.tint;
	if(const auto colour = FindColour(name)) return *colour;
	reader.Fault(node, name.empty() ? string(node.name()) + " has no color" : "no colour " + name);
	// The reading goes on in a bright magenta without glow, so the fault shows in the picture too.
	return {1, 0, 1, 0};
}

mat4 PlaceOf(TreeReader& reader, const pugi::xml_node& node, vec3 size)
{
	const vec3 turn = glm::radians(Read(reader, node, "turn", vec3(0)));
	// Read from the last call to the first, a point is scaled, turned about z, x and y, then
	// moved, and put where the reader is. With size "2 1 1" and turn "0 90 0" the long side lies
	// along z.
	mat4 place = glm::translate(reader.place, Read(reader, node, "at", vec3(0)));
	place = glm::rotate(place, turn.y, {0, 1, 0});
	place = glm::rotate(place, turn.x, {1, 0, 0});
	place = glm::rotate(place, turn.z, {0, 0, 1});
	return glm::scale(place, size);
}

// Reports each attribute that is not known, such as a misspelt one, which would otherwise have no
// effect.
void CheckAttributes(TreeReader& reader, const pugi::xml_node& node, std::initializer_list<string_view> known)
{
	for(const pugi::xml_attribute& attribute : node.attributes())
		if(std::find(known.begin(), known.end(), attribute.name()) == known.end())
			reader.Fault(node, string(node.name()) + " has no " + attribute.name());
}

void AddShape(TreeReader& reader, const pugi::xml_node& node, Object& parent, Form form, vec3 size)
{
	Shape shape;
	shape.form = form;
	shape.place = PlaceOf(reader, node, size);
	shape.colour = ReadColour(reader, node);
	// A material of its own goes before the one that the reader holds for all.
	shape.material = node.attribute("material").as_string(reader.material.c_str());
	// The look is copied from the palette, so SetMaterial can change it for this shape alone.
	if(!shape.material.empty()) shape.look = FindMaterial(shape.material);
	// All shapes of one object are gathered in a single component.
	Shapes* shapes = parent.Get<Shapes>();
	if(!shapes) shapes = &parent.Add<Shapes>();
	shapes->list.push_back(std::move(shape));
	shapes->Changed();
}

template<Form form>
void ReadForm(TreeReader& reader, const pugi::xml_node& node, Object& parent)
{
	CheckAttributes(reader, node, {"at", "turn", "size", "color", "material"});
	AddShape(reader, node, parent, form, Read(reader, node, "size", vec3(1)));
}

// <patch at="0 0 2" size="5 1.2" soft=".4" color="path"/>: size is width and length.
void ReadPatch(TreeReader& reader, const pugi::xml_node& node, Object& parent)
{
	CheckAttributes(reader, node, {"at", "turn", "size", "soft", "color", "material"});
	const vec3 size = Read(reader, node, "size", vec3(1));
	// A size of "3" is 3 by 3; with a space in the text, the second number is the length.
	const float length = string_view(node.attribute("size").value()).find(' ') == string_view::npos ? size.x : size.y;
	// A patch is flat, so the scale of its height carries the softness instead.
	AddShape(reader, node, parent, Form::Patch, {size.x, node.attribute("soft").as_float(.3f), length});
}

// <lamp at="0 1.4 0" strength="1.6" reach="5" color="lamplight"/>
void ReadLamp(TreeReader& reader, const pugi::xml_node& node, Object& parent)
{
	CheckAttributes(reader, node, {"name", "at", "strength", "reach", "color", "even", "beam"});
	Object& object = Tree::NewDetached(node.attribute("name").as_string("lamp"));
	Tree::Adopt(parent, object);
	// A lamp is an object of its own, not a shape. Only its position goes through the reader's
	// place, which neither turns nor scales the object itself.
	object.SetPosition(vec3(reader.place * vec4(Read(reader, node, "at", vec3(0)), 1)));
	Light& light = object.Add<Light>();
	light.strength = node.attribute("strength").as_float(1);
	light.reach = node.attribute("reach").as_float(5);
	light.even = node.attribute("even").as_float();
	light.beam = node.attribute("beam").as_float();
	// ReadColour gives light, but this field holds the colour as shown, so it is turned back. The
	// colour used when none is given is written as shown already.
	light.colour = node.attribute("color") ? vec4(ToShown(ReadColour(reader, node)), 1) : vec4(1, .76f, .5f, 1);
}

// The value has no use of its own: setting it makes the elements known while the program starts,
// before any model is read.
const bool announced = [] {
	TreeReader::AddElement("box@world", ReadForm<Form::Box>);
	TreeReader::AddElement("cylinder@world", ReadForm<Form::Cylinder>);
	TreeReader::AddElement("cone@world", ReadForm<Form::Cone>);
	TreeReader::AddElement("gable@world", ReadForm<Form::Gable>);
	TreeReader::AddElement("ball@world", ReadForm<Form::Ball>);
	TreeReader::AddElement("wedge@world", ReadForm<Form::Wedge>);
	TreeReader::AddElement("patch@world", ReadPatch);
	TreeReader::AddElement("lamp@world", ReadLamp);
	return true;
}();

// Numbers are taken from x, patterns from x, y and z. False means an unknown parameter, and the
// look is as it was.
bool SetParameter(Look& look, string_view parameter, vec4 value)
{
	if(parameter == "tint")
		look.tint = vec4(ToLight(value), value.a);
	else if(parameter == "tintStrength")
		look.tintStrength = value.x;
	else if(parameter == "opacity")
		look.opacity = value.x;
	else if(parameter == "clearRadius")
		look.clearRadius = value.x;
	else if(parameter == "patternScale")
		look.patternScale = value;
	else if(parameter == "patternShift")
		look.patternShift = value;
	else
		return false;
	return true;
}

}

void TintPlace(string_view material, vec4 colour)
{
	// Only the colour is turned into light; alpha stays as it is, since it says how strongly the
	// tint is mixed in.
	Module<LiveShapes>().TintPlace(material, vec4(ToLight(colour), colour.a));
}

// A part of the material's name is enough: "leaf" fits "leaf_dark" too, and an empty one fits all.
void SetMaterial(Object& tree, string_view material, string_view parameter, vec4 value)
{
	for(Shapes* shapes : tree.FindAll<Shapes>())
		for(Shape& shape : shapes->list)
			if(shape.material.find(material) != string::npos && SetParameter(shape.look, parameter, value))
				Module<LiveShapes>().Changed(*shapes);
	// Images have no entry in LiveShapes, so changing their look is all there is to do here.
	for(Image* image : tree.FindAll<Image>())
		if(image->material.find(material) != string::npos) SetParameter(image->look, parameter, value);
}

}
