#pragma once
// Scenes, panels and models are XML trees of the same kind. An element is
//   object            a named place: at="x y z" turn="x y z" scale="s" tag="..." shown="false"
//   use model="hut"   a copy of another file, with its own name, place and tint
//   repeat, scatter   several copies of what is inside
//   BuildManager      a capitalised name: a component of the object around it, its attributes set the fields
//   anything else     a shape or UI element that a module has announced with AddElement
// A fault gives one log line with file, line and name; the rest of the tree is built without it.

#include "host/assets.h"

namespace pugi {
class xml_node;
}

namespace host {

class TreeReader
{
public:
	// Builds the trees of a file below a new object that is not part of the scene.
	static Asset<Object> Read(string_view file, string_view text);

	// Makes the children of a node below the object. Elements call it for what is inside them.
	void ReadChildren(const pugi::xml_node& node, Object& object);
	// name, tag, at, turn, scale, shown: what every element may have.
	void ReadPlace(const pugi::xml_node& node, Object& object);
	// Sets the fields of a component from all attributes but those in `handled`.
	void ReadFields(const pugi::xml_node& node, Component& component, std::initializer_list<string_view> handled = {});
	void Fault(const pugi::xml_node& node, string_view what) const;

	string tint; // the colour that "tint" means here

	using Element = void (*)(TreeReader& reader, const pugi::xml_node& node, Object& parent);
	static void AddElement(
	    string_view name, Element element); // "box@ui": only below UI elements, "box@world": elsewhere

private:
	TreeReader(string_view file, string_view text) : file(file), text(text) {}
	string file;
	string_view text;
	struct Open; // references to bind when the whole tree is there
	vector<Open>* open = nullptr;
};

optional<vec3> ParseVec3(string_view text); // one number stands for all three

}
