/*
 * Builds a template tree of objects from the XML text of a scene, panel or model. Read parses the
 * text and walks down it: ReadElement hands each element to a module's function, a component or a
 * built-in group, and groups return to ReadChildren for what they hold. On the way `place`, `tint`
 * and `material` carry what the surrounding elements say, and ReadGroup puts them back afterwards.
 * References are gathered in Shared and bound last, once the tree stands. Faults are logged and
 * reading goes on, but `whole` decides whether Read returns the tree at all.
 */
#include "host/objects/tree_file.h"
#include "host/basics/log.h"
#include "host/files/fields.h"
#include "host/host.h"
#include "host/objects/tree.h"
#include "host/ui/rect.h"
#include <algorithm>
#include <charconv>
#include <glm/gtc/matrix_transform.hpp>
#include <pugixml.hpp>
#include <random>

namespace host {

namespace {

// Made at the first call, so modules can announce elements even while other static objects are
// still being set up.
auto& Elements()
{
	static std::unordered_map<string, TreeReader::Element> elements;
	return elements;
}

// References that files leave to be found once the whole tree is there.
struct Unbound
{
	Component* component;
	const FieldList::Entry* field;
	// A copy of the attribute, since ReadEach may have dropped the node by the time Bind runs.
	// Empty means to search by the field's name.
	string path;
	ptrdiff_t place;
};

// The last factor acts first: what is inside is scaled, then turned about z, x and y, then moved.
// A missing attribute counts as 0 0 0, for the scale as 1 1 1.
mat4 PlaceOf(const pugi::xml_node& node)
{
	const vec3 at = ParseVec3(node.attribute("at").value()).value_or(vec3(0));
	const vec3 turn = glm::radians(ParseVec3(node.attribute("turn").value()).value_or(vec3(0)));
	const vec3 scale = ParseVec3(node.attribute("scale").value()).value_or(vec3(1));
	mat4 place = glm::translate(mat4(1), at);
	place = glm::rotate(place, turn.y, {0, 1, 0});
	place = glm::rotate(place, turn.x, {1, 0, 0});
	place = glm::rotate(place, turn.z, {0, 0, 1});
	return glm::scale(place, scale);
}

// Each leading "../" goes up one parent; climbing past the root gives null. "../lamp" tries Child
// of the parent first and then FindBelow. A rest that still has a slash in it gets no such second
// try.
Object* ByPath(Object& from, string_view path)
{
	Object* object = &from;
	while(path.starts_with("../") && object)
	{
		object = object->Parent();
		path.remove_prefix(3);
	}
	if(!object || path == "..") return object ? object->Parent() : nullptr;
	if(Object* found = object->Child(path)) return found;
	return path.find('/') == string_view::npos ? object->FindBelow(path) : nullptr;
}

}

// Reads up to three numbers and stops at the first thing that is none: "2" gives (2, 2, 2), "2 3"
// gives (2, 3, 0). Without a number there is no result, so that callers can put in their own
// default.
optional<vec3> ParseVec3(string_view text)
{
	float values[3];
	int count = 0;
	const char* at = text.data();
	const char* const end = at + text.size();
	while(count < 3)
	{
		while(at < end && *at == ' ') ++at;
		const auto [next, error] = std::from_chars(at, end, values[count]);
		if(error != std::errc()) break;
		at = next;
		++count;
	}
	if(count == 1) return vec3(values[0]);
	if(count == 2) return vec3(values[0], values[1], 0);
	if(count == 3) return vec3(values[0], values[1], values[2]);
	return {};
}

struct TreeReader::File
{
	string name, text;
	pugi::xml_document document;
	// False after a parse error. The entry stays in Shared::files, so the file is neither parsed
	// nor reported again.
	bool whole = false;
};

// Lives on the stack of Read, so `shared` must not be used after that returns.
struct TreeReader::Shared
{
	Source uses;
	std::unordered_map<string, std::shared_ptr<File>> files;
	vector<Unbound> unbound;
	string path; // the files being read, to notice one that uses itself
	bool whole = true;
	int room = 200'000, depth = 100; // what may still be built: a slip in a count would go on for hours
};

void TreeReader::AddElement(string_view name, Element element) { Elements()[string(name)] = element; }

void TreeReader::Fault(const pugi::xml_node& node, string_view what) const { Fault(Where(node), what); }

ptrdiff_t TreeReader::Where(const pugi::xml_node& node) const
{
	// Copies made by ReadEach belong to no text and have a negative offset; the place of their
	// "each" element serves instead.
	const ptrdiff_t offset = node.offset_debug();
	return offset < 0 ? copied : offset;
}

void TreeReader::Fault(ptrdiff_t place, string_view what) const
{
	const auto begin = file->text.begin();
	const auto line =
	    1 + std::count(begin, begin + std::clamp<ptrdiff_t>(place, 0, ptrdiff_t(file->text.size())), '\n');
	Log(Level::Error, file->name + ":" + std::to_string(line) + ": " + string(what));
}

// The world does without a thing; the code of a panel relies on all of its parts.
void TreeReader::Lack(const pugi::xml_node& node, const Object& object, string_view what)
{
	Fault(node, what);
	// Below a Rect this makes Read return null in the end; elsewhere the flag stays as it was.
	shared->whole &= !object.GetRect();
}

std::shared_ptr<TreeReader::File> TreeReader::Parse(string_view name, string text)
{
	auto parsed = std::make_shared<File>();
	parsed->name = name;
	parsed->text = std::move(text);
	// Set before parsing, as Fault needs it for the name and the line. Used has to put the old one
	// back.
	file = parsed;
	const auto result = parsed->document.load_buffer(parsed->text.data(), parsed->text.size());
	if(!result)
		Fault(result.offset, result.description());
	else if(!parsed->document.first_child())
		Fault(ptrdiff_t(0), "no element");
	else
		parsed->whole = true;
	return parsed;
}

Asset<Object> TreeReader::Read(string_view name, string_view text, Source uses)
{
	Shared shared;
	shared.uses = std::move(uses);
	TreeReader reader;
	reader.shared = &shared;
	const auto parsed = reader.Parse(name, string(text));
	if(!parsed->whole) return {};
	const pugi::xml_node top = parsed->document.first_child();
	const size_t slash = name.rfind('/');
	string stem(slash == string_view::npos ? name : name.substr(slash + 1));
	stem = stem.substr(0, stem.find('.'));

	Asset<Object> root = Tree::NewTemplate(top.attribute("name").as_string(stem.c_str()));
	// The Rect has to come before ReadTop, because GetRect decides from here on between UI and
	// world elements.
	if(name.starts_with("panels/") || name.find("/panels/") != string_view::npos) root->Add<Rect>().Stretch();
	reader.ReadTop(top, *root);
	reader.ReadPlace(top, *root);
	reader.ReadChildren(top, *root);
	reader.Bind();
	return shared.whole ? root : nullptr;
}

// The top element of a file says what its object is; in a panel file it may also have a place.
void TreeReader::ReadTop(const pugi::xml_node& top, Object& object)
{
	if(top.attribute("material") && !object.GetRect()) material = top.attribute("material").value();
	const auto read = [&](const string& name) {
		// A lower-case top that no module has announced is a plain container in the world, but a
		// fault in a panel.
		const auto element = Elements().find(name);
		if(element != Elements().end())
			element->second(*this, top, object);
		else if(object.GetRect())
			Fault(top, string("no panel can begin with ") + top.name());
	};
	if(!std::isupper(*top.name())) return read("root@" + string(top.name()));
	if(object.GetRect()) read("place@ui");
	AddComponent(top, object);
}

void TreeReader::ReadChildren(const pugi::xml_node& node, Object& object)
{
	// A group costs two of the room, one in its parent's loop and one here. Depth is given back at
	// the end, room is not.
	if(!HasRoom(node)) return;
	--shared->depth;
	for(const pugi::xml_node& child : node.children())
		if(child.type() == pugi::node_element && HasRoom(child)) ReadElement(child, object);
	++shared->depth;
}

// Told once, where it ends.
bool TreeReader::HasRoom(const pugi::xml_node& node)
{
	if(shared->depth > 0 && --shared->room > 0) return true;
	if(shared->room >= 0) Fault(node, "too many elements, the rest is left out");
	// Being too deep also ends here: -1 stops all further reading, even in shallow branches, and
	// keeps the fault from being logged twice.
	shared->room = -1;
	return false;
}

void TreeReader::ReadElement(const pugi::xml_node& node, Object& object)
{
	const string kind = node.name();
	const auto& elements = Elements();
	// The most specific name goes first: "box@ui" or "box@world", then "box", then components and
	// built-in groups. So a module can replace a built-in element by announcing its name.
	if(const auto found = elements.find(kind + (object.GetRect() ? "@ui" : "@world")); found != elements.end())
		return found->second(*this, node, object);
	if(const auto found = elements.find(kind); found != elements.end()) return found->second(*this, node, object);
	if(std::isupper(kind.front())) return AddComponent(node, object);
	if(kind == "object" || kind == "use") return ReadGroup(node, object, mat4(1));
	if(kind == "repeat") return ReadRepeat(node, object);
	if(kind == "scatter") return ReadScatter(node, object);
	if(kind == "each") return ReadEach(node, object);
	Fault(node, "no element " + kind);
}

// What has a name becomes an object; the rest only places what is inside it.
void TreeReader::ReadGroup(const pugi::xml_node& node, Object& parent, const mat4& moved)
{
	const mat4 before = place;
	const string tintBefore = tint, materialBefore = material;
	// tint="tint" passes on the colour from outside, not the word itself.
	if(const char* colour = node.attribute("tint").value(); *colour)
		tint = string_view(colour) == "tint" ? tint : colour;
	// Places of nameless groups add up until a named object takes them: at="1 0 0" around an
	// object with at="0 2 0" puts that object at 1 2 0.
	place = place * moved * PlaceOf(node);
	Object* inside = &parent;
	if(node.attribute("name"))
	{
		inside = &Tree::NewDetached(node.attribute("name").value());
		if(parent.GetRect()) inside->Add<Rect>();
		Tree::Adopt(parent, *inside);
		TakePlace(*inside);
		inside->tag = node.attribute("tag").value();
		inside->Show(node.attribute("shown").as_bool(true));
	}
	if(const char* model = node.attribute("model").value(); *model) ReadUsed(node, model, *inside);
	ReadChildren(node, *inside);
	place = before;
	tint = tintBefore;
	material = materialBefore;
}

// Moves the place of the groups around an object into the object itself.
void TreeReader::TakePlace(Object& object)
{
	// Column 3 is the position. The other columns are the turned axes, and as turning keeps
	// lengths, their lengths are the scale.
	object.SetPosition(vec3(place[3]));
	const vec3 scale(glm::length(vec3(place[0])), glm::length(vec3(place[1])), glm::length(vec3(place[2])));
	object.SetScale(scale);
	object.SetAngles(AnglesOf(place));
	// The object holds the place now. Without this reset, what is inside would be moved twice.
	place = mat4(1);
}

std::shared_ptr<TreeReader::File> TreeReader::Used(const pugi::xml_node& node, const Object& object, const string& name)
{
	// The entry stays null when there is no text, so a missing model is asked for and reported at
	// each use.
	auto& used = shared->files[name];
	if(!used)
	{
		const optional<string> text = shared->uses ? shared->uses(name) : std::nullopt;
		if(!text)
		{
			Lack(node, object, "no model " + name);
			return {};
		}
		const auto before = file;
		used = Parse("models/" + name + ".xml", *text);
		file = before;
	}
	return used->whole ? used : nullptr;
}

void TreeReader::ReadUsed(const pugi::xml_node& node, const string& name, Object& object)
{
	const auto used = Used(node, object, name);
	if(!used) return;
	// The slashes keep "hut" from being found in "/huts/". While hut reads camp the path is
	// "/hut//camp/", so a hut inside camp is noticed.
	const string mark = "/" + name + "/";
	if(shared->path.find(mark) != string::npos) return Fault(node, name + " uses itself");
	shared->path += mark;
	const auto before = std::exchange(file, used);
	const pugi::xml_node top = used->document.first_child();
	// The used file is read into the object of its user, without ReadPlace: the place comes from
	// the element that uses it.
	ReadTop(top, object);
	ReadChildren(top, object);
	file = before;
	shared->path.resize(shared->path.size() - mark.size());
}

void TreeReader::ReadRepeat(const pugi::xml_node& node, Object& object)
{
	const vec3 step = ParseVec3(node.attribute("step").value()).value_or(vec3(0));
	const vec3 spin = ParseVec3(node.attribute("spin").value()).value_or(vec3(0));
	const mat4 before = place;
	// The check of the room ends a huge count that would go on looping with nothing left to read.
	for(int i = 0; i < node.attribute("count").as_int(1) && shared->room > 0; ++i)
	{
		// The step comes before the turn, so copies stand in a straight line: step="2 0 0" spin="0
		// 90 0" puts the third one at x 4, turned by 180 degrees.
		mat4 moved = PlaceOf(node) * glm::translate(mat4(1), step * float(i));
		moved = glm::rotate(moved, glm::radians(spin.y * i), {0, 1, 0});
		moved = glm::rotate(moved, glm::radians(spin.x * i), {1, 0, 0});
		moved = glm::rotate(moved, glm::radians(spin.z * i), {0, 0, 1});
		place = before * moved;
		ReadChildren(node, object);
	}
	place = before;
}

// A ring of copies around the centre, the same at every reading.
void TreeReader::ReadScatter(const pugi::xml_node& node, Object& object)
{
	// Inner and outer radius: "3 5" spreads copies between the two, while a single "4" puts them
	// all on one circle.
	const vec3 ring = ParseVec3(node.attribute("ring").value()).value_or(vec3(0, 1, 0));
	// Without a seed the offset of the element serves, so two scatters in a file differ, but text
	// added before one changes its pattern.
	std::mt19937 random(node.attribute("seed").as_uint(unsigned(Where(node)) + 11));
	const auto unit = [&random] { return float(random() & 0xffffff) / 0x1000000; };
	const mat4 before = place;
	for(int i = 0; i < node.attribute("count").as_int(1) && shared->room > 0; ++i)
	{
		// Each copy draws four numbers in fixed order: angle, radius, turn and size. So a higher
		// count leaves the earlier copies where they were, while one more draw in between would
		// shift what follows.
		const float angle = unit() * 2 * float(M_PI), radius = glm::mix(ring.x, ring.y, unit());
		mat4 moved = glm::translate(PlaceOf(node), {radius * std::cos(angle), 0, radius * std::sin(angle)});
		moved = glm::rotate(moved, unit() * 2 * float(M_PI), {0, 1, 0});
		place = before * glm::scale(moved, vec3(.8f + .6f * unit()));
		ReadChildren(node, object);
	}
	place = before;
}

// "points_{kind}", "{wide:4.6} 2 3.4"
static string Filled(string text, const pugi::xml_node& row)
{
	// If the row has no "wide", "{wide:4.6} 2 3.4" becomes "4.6 2 3.4"; a name without a default
	// becomes empty. After a brace that is never closed the text stays as it is.
	for(size_t begin = 0; (begin = text.find('{', begin)) != string::npos;)
	{
		const size_t end = text.find('}', begin);
		if(end == string::npos) break;
		const string name = text.substr(begin + 1, end - begin - 1);
		const size_t colon = name.find(':');
		const char* const other = colon == string::npos ? "" : name.c_str() + colon + 1;
		const string value = row.attribute(name.substr(0, colon).c_str()).as_string(other);
		text.replace(begin, end + 1 - begin, value);
		// Goes on behind the value, so braces that come from the row are not filled in turn.
		begin += value.size();
	}
	return text;
}

static void Fill(const pugi::xml_node& node, const pugi::xml_node& row)
{
	for(pugi::xml_attribute attribute : node.attributes()) attribute.set_value(Filled(attribute.value(), row).c_str());
	for(const pugi::xml_node& child : node.children()) Fill(child, row);
}

void TreeReader::ReadEach(const pugi::xml_node& node, Object& object)
{
	const auto rows = Used(node, object, node.attribute("of").value());
	if(!rows) return;
	const char* const needed = node.attribute("if").value();
	// Where is evaluated before the exchange, so an "each" inside a copied one keeps the place of
	// the outer one.
	const ptrdiff_t before = std::exchange(copied, Where(node));
	for(const pugi::xml_node& row : rows->document.first_child().children())
	{
		// The attribute has to be there, whatever its value: wild="false" passes if="wild" too.
		if(row.type() != pugi::node_element || (*needed && !row.attribute(needed))) continue;
		// Each row needs a fresh copy, as Fill overwrites the braces. The copy ends with this pass
		// of the loop, so nothing may keep a node of it.
		pugi::xml_document copy;
		const pugi::xml_node filled = copy.append_copy(node);
		Fill(filled, row);
		ReadChildren(filled, object);
	}
	copied = before;
}

void TreeReader::ReadPlace(const pugi::xml_node& node, Object& object)
{
	if(!object.GetRect())
	{
		// Leaves `place` as the identity, ready for what is inside the object. It is not put back
		// here.
		place = place * PlaceOf(node);
		TakePlace(object);
	}
	if(node.attribute("tag")) object.tag = node.attribute("tag").value();
	if(node.attribute("shown")) object.Show(node.attribute("shown").as_bool());
}

void TreeReader::AddComponent(const pugi::xml_node& node, Object& object)
{
	const ComponentType* type = FindComponentType(node.name());
	if(!type) return Lack(node, object, "no component " + string(node.name()));
	ReadFields(node, object.Add(*type),
	    {"name", "tag", "at", "turn", "scale", "shown", "anchor", "size", "stretch", "wide", "tall"});
	// A component at the top of a file may have children, since they belong to the root object;
	// its parent is the document and not an element.
	if(node.parent().type() == pugi::node_element && node.first_child()) Fault(node, "a component holds no elements");
}

void TreeReader::ReadFields(
    const pugi::xml_node& node, Component& component, std::initializer_list<string_view> handled)
{
	// Field offsets count from the start of the most derived object, which this cast finds
	// wherever Component lies inside it.
	char* const record = static_cast<char*>(dynamic_cast<void*>(&component));
	const auto& fields = FieldsOf(component);
	for(const FieldList::Entry& field : fields)
	{
		const pugi::xml_attribute attribute = node.attribute(field.name.c_str());
		const bool isReference = field.type->kind != FieldType::Value;
		// Three cases for a reference: door="" leaves it unset, door="../gate" is looked up by
		// path, and without the attribute Bind searches by the field's name.
		if(isReference && attribute && !*attribute.value()) continue; // there is none
		if(isReference)
			shared->unbound.push_back({&component, &field, attribute.value(), Where(node)});
		else if(attribute && !field.type->parse(record + field.offset, attribute.value()))
			Fault(node, string(node.name()) + " " + field.name + ": cannot be \"" + attribute.value() + "\"");
	}
	for(const pugi::xml_attribute& attribute : node.attributes())
		if(std::ranges::find(handled, string_view(attribute.name())) == handled.end() &&
		    std::ranges::find(fields, attribute.name(), &FieldList::Entry::name) == fields.end())
			Fault(node, string(node.name()) + " has no field " + attribute.name());
}

// An attribute names the target by its path; without one it is the first object below that bears the field's name.
void TreeReader::Bind()
{
	for(const Unbound& one : shared->unbound)
	{
		Object& from = one.component->object;
		Object* target = one.path.empty() ? from.FindBelow(one.field->name) : ByPath(from, one.path);
		// An optional reference that no attribute asked for stays unset in silence; one given by a
		// path is reported.
		if(!target && one.path.empty() && one.field->optional) continue;
		void* const reference = static_cast<char*>(dynamic_cast<void*>(one.component)) + one.field->offset;
		if(target && one.field->type->bind(reference, *target)) continue;
		// A required reference that fails costs the whole tree, an optional one just the log line.
		shared->whole &= one.field->optional;
		Fault(one.place, one.component->Type().name + " finds no " + (one.path.empty() ? one.field->name : one.path));
	}
}

}
