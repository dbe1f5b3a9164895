#pragma once
// Scenes, panels and models are XML trees of the same kind. An element is
//   object            a named place: at="x y z" turn="x y z" scale="s" tag="..." shown="false"
//   use model="hut"   a copy of another file, with its own name, place and tint
//   repeat, scatter   several copies of what is inside
//   each of="sites"   a copy for each element of another file, with if="wild" only for those that have this attribute.
//                     {at} inside is the element's attribute, {wide:4} one that it may lack
//   BuildManager      a capitalised name: a component of the object around it, its attributes set the fields
//   anything else     a shape or UI element that a module has announced with AddElement
// A fault gives one log line with file, line and name; the rest of the tree is built without it. Only when a part is
// missing that a component or a panel can't do without, there is no tree.

#include "host/files/assets.h"

namespace pugi {
class xml_node;
}

namespace host {

class TreeReader
{
public:
	// Gives the text of another file that this one uses, by its name ("hut").
	using Source = function<optional<string>(const string& name)>;

	// Builds the tree of a file outside the scene. Files in a folder "panels" are UI; their root fills its parent.
	static Asset<Object> Read(string_view file, string_view text, Source uses = {});

	// Makes what a node holds below the object. Elements call it for what is inside them.
	void ReadChildren(const pugi::xml_node& node, Object& object);
	// tag, at, turn, scale, shown: what every element of the world may have.
	void ReadPlace(const pugi::xml_node& node, Object& object);
	// Sets the fields of a component from all attributes but those in `handled`.
	void ReadFields(const pugi::xml_node& node, Component& component, std::initializer_list<string_view> handled = {});
	// A place without a name makes no object of its own: shapes inside it stand at `place` in the object around it.
	void ReadUsed(const pugi::xml_node& node, const string& name, Object& object);
	void Fault(const pugi::xml_node& node, string_view what) const;

	mat4 place{1};
	string tint; // the colour that "tint" means here
	string material; // of shapes that name none

	using Element = void (*)(TreeReader& reader, const pugi::xml_node& node, Object& parent);
	// "box@ui" is for below UI elements only, "box@world" for elsewhere.
	static void AddElement(string_view name, Element element);

private:
	struct File;
	struct Shared;
	std::shared_ptr<File> Parse(string_view name, string text);
	bool HasRoom(const pugi::xml_node& node);
	void ReadTop(const pugi::xml_node& top, Object& object);
	void ReadElement(const pugi::xml_node& node, Object& object);
	void ReadGroup(const pugi::xml_node& node, Object& parent, const mat4& moved);
	void ReadRepeat(const pugi::xml_node& node, Object& object);
	void ReadScatter(const pugi::xml_node& node, Object& object);
	void ReadEach(const pugi::xml_node& node, Object& object);
	std::shared_ptr<File> Used(const pugi::xml_node& node, const Object& object, const string& name);
	ptrdiff_t Where(const pugi::xml_node& node) const; // in the file
	void AddComponent(const pugi::xml_node& node, Object& object);
	void TakePlace(Object& object);
	void Bind();
	void Lack(const pugi::xml_node& node, const Object& object, string_view what);
	void Fault(ptrdiff_t place, string_view what) const;

	std::shared_ptr<File> file;
	Shared* shared = nullptr;
	ptrdiff_t copied = 0; // where the element stands whose copies are read
};

optional<vec3> ParseVec3(string_view text); // one number stands for all three

}
