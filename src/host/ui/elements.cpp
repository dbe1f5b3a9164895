// The UI elements of panel files. Every one may have
//   name, tag, shown, style
//   anchor="top right" at="-20 -20"   the point of the parent that its own same point stands at, and the way from it;
//                                     texts are aligned to the same side
//   size="900 620"                    else as large as its style says, or as its text or list needs
//   stretch="60 150 60 210"           over the parent, with margins left, top, right, bottom; one number for all
//   wide="40"  tall="40"              the same along one side only
// and what its component's fields are called.

#include "host/files/fields.h"
#include "host/objects/tree.h"
#include "host/objects/tree_file.h"
#include "host/ui/styles.h"
#include "host/ui/ui.h"
#include <pugixml.hpp>

namespace host { namespace {

// --- Places ---------------------------------------------------------------------

constexpr const char* placeNames[] = {
    "name", "tag", "shown", "style", "anchor", "at", "size", "stretch", "wide", "tall", "turn", "scale"};

// Reads the attributes of one element and tells about those that nobody knows.
class ElementReader
{
public:
	// Every place name counts as known from the start, so CheckRest accepts it even on an element
	// that does not read it. Reader and node are kept by reference and must outlive this object.
	ElementReader(TreeReader& reader, const pugi::xml_node& node)
	    : reader(reader),
	      node(node),
	      known(std::begin(placeNames), std::end(placeNames))
	{
	}

	// Asking for an attribute also marks it as known, which is what keeps CheckRest quiet about
	// it. A missing attribute and an empty one both give an empty text.
	string_view Get(const char* name)
	{
		known.push_back(name);
		return node.attribute(name).value();
	}

	template<class T>
	bool Read(const char* name, T& value)
	{
		// Without text the value stays as the caller set it, so callers put their default in
		// first. True comes back only when something was given and could be parsed.
		const string_view text = Get(name);
		if(text.empty()) return false;
		if(TypeOf<T>().parse(&value, text)) return true;
		reader.Fault(node, string(node.name()) + " " + name + ": cannot be \"" + string(text) + "\"");
		return false;
	}

	// Sets the fields that the file gives.
	void ReadFields(Component& component)
	{
		// Casting to void* yields the start of the most derived object, whatever base the
		// reference has; the field offsets are added to that address.
		char* const record = static_cast<char*>(dynamic_cast<void*>(&component));
		for(const FieldEntry& field : FieldsOf(component))
		{
			// The name is noted before the kind is looked at, so a field that is not a plain value
			// is accepted here but not set.
			known.push_back(field.name);
			const pugi::xml_attribute attribute = node.attribute(field.name.c_str());
			// Unlike Read, this parses an attribute that is present but empty.
			if(attribute && field.type->kind == FieldType::Value &&
			    !field.type->parse(record + field.offset, attribute.value()))
				reader.Fault(
				    node, string(node.name()) + " " + field.name + ": cannot be \"" + attribute.value() + "\"");
		}
	}

	void ReadColour(const char* name, vec4& colour)
	{
		// An unknown colour is reported and leaves the old one in place.
		const string_view text = Get(name);
		if(text.empty()) return;
		if(const auto known = StyleColour(text))
			colour = *known;
		else
			reader.Fault(node, "no colour " + string(text));
	}

	// The box that the file names, or else the usual one.
	Picture ReadStyle(const char* usual = "")
	{
		// The usual style stands in only when the attribute is absent. With style="" the text is
		// empty, which gives an empty picture and no fault.
		const string_view style = node.attribute("style").as_string(usual);
		if(FindBox(style)) return StylePicture(style);
		if(!style.empty()) reader.Fault(node, "no style " + string(style));
		return {};
	}

	// An icon is written as its set and its name, parted by the first blank: "icon coin" loads
	// "coin" from the set "icon". A text without a blank cannot name a set and is reported. No
	// icon at all is no fault.
	Picture ReadIcon(string_view usual = {})
	{
		string_view icon = Get("icon");
		if(icon.empty()) icon = usual;
		if(icon.empty()) return {};
		const size_t blank = icon.find(' ');
		const string_view set = icon.substr(0, blank);
		const Asset<Picture> picture =
		    blank != string_view::npos && HasBundle(set) ? Load<Picture>(set, icon.substr(blank + 1)) : nullptr;
		if(!picture) reader.Fault(node, "no icon " + string(icon));
		return picture ? *picture : Picture();
	}

	// Call this after the element has been read in full: it reports each attribute that nothing
	// has asked for by then.
	void CheckRest()
	{
		for(const pugi::xml_attribute& attribute : node.attributes())
			if(std::ranges::find(known, attribute.name()) == known.end())
				reader.Fault(node, string(node.name()) + " has no field " + attribute.name());
	}

	TreeReader& reader;
	const pugi::xml_node& node;

private:
	vector<string> known;
};

// Gives the point in parts of the parent, counted from its lower left corner. Each word sets one
// axis and the other stays in the middle: "top right" is (1, 1), "left" is (0, .5).
vec2 AnchorPoint(ElementReader& element, string_view words)
{
	vec2 point(.5f);
	for(string_view word; NextWord(words, word);)
	{
		if(word == "left")
			point.x = 0;
		else if(word == "right")
			point.x = 1;
		else if(word == "bottom")
			point.y = 0;
		else if(word == "top")
			point.y = 1;
		else if(word != "middle")
			element.reader.Fault(element.node, "no anchor " + string(word));
	}
	return point;
}

// Margins of the sides along one axis, from "wide" or "tall".
void StretchAlong(ElementReader& element, const char* name, int axis, vec2& from, vec2& to, vec2& low, vec2& high)
{
	// The two numbers are in the order left, right for "wide" and top, bottom for "tall". With
	// tall="10 20" the axis is 1, so the lower offset is margins[1] = 20 and the upper one
	// -margins[0] = -10.
	vec2 margins(0);
	if(!element.Read(name, margins)) return;
	from[axis] = 0;
	to[axis] = 1;
	low[axis] = margins[axis];
	high[axis] = -margins[1 - axis];
}

// The usual size applies when the file gives none; without either it is 100 by 100. Makers add
// their Image before they call this, because the width limit of a box is taken from it below.
void ReadRect(ElementReader& element, Object& object, optional<vec2> usual)
{
	Rect& rect = *object.GetRect();
	vec2 from(.5f), at(0), size = usual.value_or(vec2(100));
	if(const string_view anchor = element.Get("anchor"); !anchor.empty()) from = AnchorPoint(element, anchor);
	element.Read("at", at);
	element.Read("size", size);
	// The element's own anchor point lands at the parent's one plus "at". With anchor="top right"
	// at="-20 -20" size="100 50" the offsets run from (-120, -70) to (-20, -20), both counted from
	// the parent's top right corner.
	vec2 to = from, low = at - size * from, high = low + size;
	// Kept from the anchor, since the stretching below overwrites the value it came from.
	const vec2 pivot = from;
	if(vec4 margins(0); element.Read("stretch", margins))
	{
		from = vec2(0);
		to = vec2(1);
		// The file goes left, top, right, bottom, while offsets want the lower left corner first:
		// "60 150 60 210" becomes (60, 210) and (-60, -150).
		low = {margins.x, margins.w};
		high = {-margins.z, -margins.y};
	}
	// These come after "stretch" and replace one axis only, so the other keeps what was worked out
	// above.
	StretchAlong(element, "wide", 0, from, to, low, high);
	StretchAlong(element, "tall", 1, from, to, low, high);
	rect.SetAnchors(from, to);
	rect.SetOffsets(low, high);
	rect.SetPivot(pivot);
	if(const Image* image = object.Get<Image>())
		if(const BoxLook* box = BoxOf(image->picture)) rect.SetWidest(box->widest);
	vec3 turn(0), scale(1);
	// Angles and scale are set only when given, so an object that already has its own keeps them.
	if(element.Read("turn", turn.z)) object.SetAngles(turn);
	if(element.Read("scale", scale)) object.SetScale(scale);
}

// For what fills its parent, or keeps the place it has, unless the file says otherwise.
void ReadPlaceIfGiven(ElementReader& element, Object& object)
{
	// One of these is enough to read the whole place anew. The present size serves as the usual
	// one, but an anchor that is not given falls back to the middle. Returning from the loop makes
	// sure it is read once.
	for(const char* name : {"anchor", "at", "size", "stretch", "wide", "tall"})
		if(element.node.attribute(name)) return ReadRect(element, object, object.GetRect()->Size());
}

// The child has its Rect before it joins the parent, so callers can use GetRect on it at once.
Object& AddChild(Object& parent, string_view name)
{
	Object& child = Tree::NewDetached(name);
	child.Add<Rect>();
	Tree::Adopt(parent, child);
	return child;
}

// --- Elements -------------------------------------------------------------------

Image& AddPicture(ElementReader& element, Object& object, const Picture& icon, const char* usualStyle = "")
{
	Image& image = object.Add<Image>();
	image.picture = element.ReadStyle(usualStyle);
	// An icon takes the place of the box when both are given.
	if(icon) image.picture = icon;
	element.ReadColour("color", image.colour);
	element.Read("fill", image.fill);
	element.Read("arc", image.arc);
	element.Read("grey", image.grey);
	element.Read("catches", image.catches);
	element.Read("material", image.material);
	return image;
}

// Nothing comes back for an empty picture or a box without a size of its own, and ReadRect then
// falls back to its 100 by 100.
optional<vec2> SizeOf(const Image& image)
{
	const BoxLook* box = BoxOf(image.picture);
	if(!image.picture || (box && !box->hasSize)) return {};
	return image.picture.Size();
}

// When both attributes are given, "words" is applied last.
void ReadWords(ElementReader& element, Text& text)
{
	if(const string_view own = element.Get("text"); !own.empty()) text.Set(own);
	if(const string_view words = element.Get("words"); !words.empty()) text.SetWords(words);
}

// Here "style" names a text style and not a box. It is applied first, so that colour, font size
// and the rest from the file go over it.
Object& MakeText(ElementReader& element, Object& object)
{
	Text& text = object.Add<Text>();
	const string_view style = element.node.attribute("style").as_string("body");
	if(FindText(style))
		SetStyle(object, style);
	else
		element.reader.Fault(element.node, "no style " + string(style) + " for texts");
	ReadWords(element, text);
	element.ReadColour("color", text.colour);
	element.Read("catches", text.catches);
	if(float font = 0; element.Read("font", font)) text.SetFontSize(font);
	const string_view anchor = element.node.attribute("anchor").value();
	// The side comes from the anchor unless "align" names one: "top left" aligns left, while "top"
	// or no anchor centres.
	Align align = anchor.find("left") != string_view::npos ? Align::Left
	    : anchor.find("right") != string_view::npos        ? Align::Right
	                                                       : Align::Centre;
	element.Read("align", align);
	text.SetAlign(align);
	if(bool wrap = true; element.Read("wrap", wrap)) text.SetWrap(wrap);
	// A usual size of zero makes both offsets equal, which Rect::Fits takes as open: the text then
	// decides its own width and height. A size in the file ends that.
	ReadRect(element, object, vec2(0));
	return object;
}

// The words of a button stand on its face, or hang over its lower edge.
void AddLabel(ElementReader& element, Object& object, const BoxLook* box)
{
	// Without words no label is made. Get still marks both names as known.
	if(element.Get("words").empty() && element.Get("text").empty()) return;
	Object& label = AddChild(object, "label");
	Text& text = label.Add<Text>();
	SetStyle(label, box && !box->text.empty() ? box->text : "button");
	ReadWords(element, text);
	Rect& rect = *label.GetRect();
	rect.Stretch();
	if(box && box->below)
	{
		// The label reaches from 32 below the face's lower edge to 12 above it, and 30 past each
		// side: under a face 100 wide it is 160 wide and 44 high.
		rect.SetAnchors({0, 0}, {1, 0});
		rect.SetOffsets({-30, -32}, {30, 12});
		text.catches = true; // many a thumb lands there
	}
	else if(box && box->pill)
		rect.SetOffsets({box->size.y * .9f, 0}, {-box->size.y * .3f, 0});
	else
	{
		// A box narrower than 60 gets no side margins: at 50 wide, 24 on both sides would leave 2
		// for the words.
		const float side = box && box->size.x < 60 ? 0 : 24;
		rect.SetOffsets({side, box ? box->edge : 0}, {-side, 0});
	}
}

// Icons fill the face; on a pill they hang over its left end.
void AddIcon(Object& object, const Picture& icon, const BoxLook* box)
{
	if(!icon) return;
	Object& child = AddChild(object, "icon");
	Image& image = child.Add<Image>();
	image.picture = icon;
	image.catches = false;
	if(box) image.colour = box->iconColour;
	Rect& rect = *child.GetRect();
	const float edge = box ? box->edge : 0;
	// The icon is measured by the object's size, so ReadRect has to run before this. The box's
	// edge at the bottom does not count as room.
	const vec2 room = object.GetRect()->Size() - vec2(0, edge);
	if(box && box->pill)
	{
		// With 80 of room the icon is 100 high and wide, and runs from -15 to 85 along the pill,
		// so 15 of it hang over the left end.
		const float side = room.y * 1.25f;
		rect.SetAnchors({0, .5f}, {0, .5f});
		rect.SetOffsets({-side * .15f, -side / 2}, {side * .85f, side / 2});
		return;
	}
	const float side = std::min(room.x, room.y) * (box && box->below ? .74f : .7f);
	// The icon is moved up by half the edge to stand in the middle of the face. A 100 by 110
	// object with an edge of 10 has 100 by 100 of room, so the side is 70 and the offsets go from
	// (-35, -30) to (35, 40).
	rect.SetOffsets(vec2(-side, edge - side) / 2.f, vec2(side, edge + side) / 2.f);
}

Object& MakeImage(ElementReader& element, Object& object)
{
	// Works from the inside out: the icon is read, becomes the picture, and gives its size to the
	// place.
	ReadRect(element, object, SizeOf(AddPicture(element, object, element.ReadIcon())));
	return object;
}

// A surface; it may say something and bear an icon, as a button does.
Object& MakeBox(ElementReader& element, Object& object)
{
	// No icon is passed here, so the surface keeps its box and the icon becomes a child of its own
	// further down.
	const Image& image = AddPicture(element, object, {});
	ReadRect(element, object, SizeOf(image));
	const BoxLook* const box = BoxOf(image.picture);
	AddIcon(object, element.ReadIcon(box ? box->icon : string_view()), box);
	AddLabel(element, object, box);
	return object;
}

Object& MakeButton(ElementReader& element, Object& object)
{
	Image& image = object.Add<Image>();
	// Only the style is read for this picture, unlike AddPicture, which also takes colour, fill
	// and the like from the file.
	image.picture = element.ReadStyle();
	const BoxLook* const box = BoxOf(image.picture);
	ReadRect(element, object, SizeOf(image));
	Button& button = object.Add<Button>();
	element.ReadFields(button);
	const Picture icon = element.ReadIcon(box ? box->icon : string_view());
	// Without a box the icon itself is the button's picture. The place was read before that, so
	// the icon's size does not set the button's.
	if(icon && !box)
		image.picture = icon;
	else
		AddIcon(object, icon, box);
	AddLabel(element, object, box);
	return object;
}

Object& MakeSwitch(ElementReader& element, Object& object)
{
	Image& image = object.Add<Image>();
	const string_view style = element.node.attribute("style").as_string("switch");
	image.picture = element.ReadStyle("switch");
	ReadRect(element, object, SizeOf(image));
	element.ReadFields(object.Add<Switch>());
	AddLabel(element, object, BoxOf(image.picture));
	// The knob belongs to the usual style only; a switch with another style has none.
	if(style == "switch")
	{
		Object& knob = AddChild(object, "knob");
		Image& face = knob.Add<Image>();
		face.picture = StylePicture("knob");
		face.catches = false;
		knob.GetRect()->SetSize(face.picture.Size());
	}
	return object;
}

// Without a size along its direction, a list is as long as what it holds.
void AddList(ElementReader& element, Object& object)
{
	List& list = object.Add<List>();
	// The fields come first, since the direction that they may set decides which attribute counts
	// as the list's length.
	element.ReadFields(list);
	const pugi::xml_node& node = element.node;
	const bool row = list.direction == Direction::Row;
	// A "fit" in the file wins. Otherwise only a length along the direction turns it off: a column
	// with wide="40" still grows with its content, one with tall="40" does not.
	if(!node.attribute("fit"))
		list.fit = !node.attribute("size") && !node.attribute("stretch") && !node.attribute(row ? "wide" : "tall");
}

Object& MakeList(ElementReader& element, Object& object)
{
	AddList(element, object);
	// Without a style the list gets no Image.
	if(element.node.attribute("style")) AddPicture(element, object, {});
	ReadRect(element, object, vec2(0));
	return object;
}

Object& AddScroll(ElementReader& element, Object& object, bool across)
{
	object.Add<Image>();
	ReadRect(element, object, {});
	Object& content = AddChild(object, "content");
	Rect& rect = *content.GetRect();
	// The content lies along the parent's left side when it scrolls across, and along its top side
	// otherwise. In the scrolling direction both anchors are equal, so its length there is its
	// own.
	rect.SetAnchors(across ? vec2(0) : vec2(0, 1), across ? vec2(0, 1) : vec2(1));
	rect.SetOffsets(vec2(0), vec2(0));
	// The top left corner stays put, so the content grows to the right and downwards.
	rect.SetPivot({0, 1});
	Scroll& scroll = object.Add<Scroll>();
	scroll.content = content;
	scroll.horizontal = across;
	scroll.vertical = !across;
	return content;
}

Object& MakeScroll(ElementReader& element, Object& object)
{
	// Read ahead of the list's own fields, since the content has to be laid out before the list is
	// added to it. Anything but "row" scrolls up and down.
	const bool across = element.Get("direction") == "row";
	Object& content = AddScroll(element, object, across);
	List& list = content.Add<List>();
	element.ReadFields(list);
	// Set after the fields, so a "fit" in the file has no effect here.
	list.fit = true;
	return content;
}

Object& MakeLongList(ElementReader& element, Object& object)
{
	Object& content = AddScroll(element, object, false);
	// The component goes on the outer object and not on the content, unlike the List of a plain
	// scroll.
	element.ReadFields(object.Add<LongList>());
	return content;
}

Object& MakeStick(ElementReader& element, Object& object)
{
	Image& image = AddPicture(element, object, {}, "stick");
	ReadRect(element, object, SizeOf(image));
	object.Add<Stick>();
	Object& knob = AddChild(object, "knob");
	Image& face = knob.Add<Image>();
	face.picture = StylePicture("stickKnob");
	face.catches = false;
	knob.GetRect()->SetSize(face.picture.Size());
	return object;
}

Object& MakeEntry(ElementReader& element, Object& object)
{
	Image& image = AddPicture(element, object, {}, "entry");
	ReadRect(element, object, SizeOf(image));
	Object& label = AddChild(object, "label");
	Text& text = label.Add<Text>();
	SetStyle(label, "body");
	text.SetWrap(false);
	text.SetAlign(Align::Left);
	label.GetRect()->Stretch();
	label.GetRect()->SetOffsets({28, 0}, {-28, 0});
	Entry& entry = object.Add<Entry>();
	element.ReadFields(entry);
	// The words are taken after the fields are read, so the label starts with what the file put
	// into the entry.
	text.Set(entry.Get());
	return object;
}

Object& MakeGroup(ElementReader& element, Object& object)
{
	element.ReadFields(object.Add<Group>());
	// A group covers its parent first; a place in the file then replaces that.
	object.GetRect()->Stretch();
	ReadPlaceIfGiven(element, object);
	return object;
}

using Make = Object& (*)(ElementReader& element, Object& object);

// What a file uses brings its own place and look; the attributes here come on top.
void ReadUse(TreeReader& reader, const pugi::xml_node& node, Object& parent)
{
	ElementReader element(reader, node);
	const string file(element.Get("panel"));
	Object& object = AddChild(parent, node.attribute("name").as_string(file.c_str()));
	// The used file is read first, then the place given here goes over it, and the children of
	// this node join last.
	reader.ReadUsed(node, file, object);
	reader.ReadPlace(node, object);
	ReadPlaceIfGiven(element, object);
	reader.ReadChildren(node, object);
	element.CheckRest();
}

template<Make make>
void Add(TreeReader& reader, const pugi::xml_node& node, Object& parent)
{
	ElementReader element(reader, node);
	Object& object = AddChild(parent, node.attribute("name").as_string(node.name()));
	reader.ReadPlace(node, object);
	// The object for the children may be another than the one made above: a scroll hands back its
	// content.
	Object& inside = make(element, object);
	element.CheckRest();
	reader.ReadChildren(node, inside);
}

// The top element of a file: its object is there already, and the reader goes on with what is inside.
template<Make make>
void Begin(TreeReader& reader, const pugi::xml_node& node, Object& object)
{
	if(!object.GetRect()) return;
	ElementReader element(reader, node);
	// The result is dropped, so an element that keeps its children in an inner object, as a scroll
	// does, cannot be announced this way.
	make(element, object);
	element.CheckRest();
}

void ReadTopPlace(TreeReader& reader, const pugi::xml_node& node, Object& object)
{
	// CheckRest is not called, since this reader has asked for no more than the place and would
	// report the element's other fields.
	ElementReader element(reader, node);
	ReadPlaceIfGiven(element, object);
}

// Each kind is registered twice: "box@ui" for one inside a tree and "root@box" for one at the top
// of a file.
template<Make make>
void Announce(const string& name)
{
	TreeReader::AddElement(name + "@ui", Add<make>);
	TreeReader::AddElement("root@" + name, Begin<make>);
}

// The lambda runs while static objects are set up, so AddElement has to work that early.
const bool announced = [] {
	Announce<MakeBox>("box");
	Announce<MakeImage>("image");
	Announce<MakeText>("text");
	Announce<MakeButton>("button");
	Announce<MakeSwitch>("switch");
	Announce<MakeList>("list");
	Announce<MakeGroup>("group");
	Announce<MakeStick>("stick");
	Announce<MakeEntry>("entry");
	TreeReader::AddElement("scroll@ui", Add<MakeScroll>);
	TreeReader::AddElement("longlist@ui", Add<MakeLongList>);
	TreeReader::AddElement("use@ui", ReadUse);
	TreeReader::AddElement("place@ui", ReadTopPlace);
	return true;
}();

}}
