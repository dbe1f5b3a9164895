/*
 * Reads the style sheet into tables of colours, boxes and texts and answers lookups by name. All
 * reading happens in the constructor, from the top of the sheet down, so an element can use the
 * colours and models above it but not those below. The tables stay unchanged after that, which
 * lets the finders hand out plain pointers into them. SetStyle takes a look from there to an
 * element's Image or Text. A wrong entry is logged with its line, and reading goes on.
 */
#include "host/ui/styles.h"
#include "host/basics/log.h"
#include "host/basics/parse.h"
#include "host/files/assets.h"
#include "host/host.h"
#include "host/ui/text_shape.h"
#include "host/ui/ui.h"
#include <pugixml.hpp>

namespace host {

namespace {

class StyleSheet
{
public:
	std::map<string, vec4, std::less<>> colours;
	std::map<string, std::shared_ptr<BoxLook>, std::less<>> boxes;
	std::map<string, TextLook, std::less<>> texts;

	StyleSheet()
	{
		// Without the bundle the tables stay empty: no box or text is found, but colours still
		// come from TextColour.
		const Asset<string> file = HasBundle("styles") ? Load<string>("styles", "styles") : nullptr;
		if(!file) return;
		text = *file;
		pugi::xml_document document;
		const auto result = document.load_buffer(text.data(), text.size());
		// After a syntax error pugixml keeps the nodes that it had read, so the looks above the
		// error still go through the loop below.
		if(!result) Fault(result.offset, result.description());
		for(const pugi::xml_node& node : document.first_child())
			if(node.type() == pugi::node_element) Read(node);
	}

	optional<vec4> Colour(string_view name) const
	{
		// A name in the sheet hides the same one in TextColour, so the sheet can give "red"
		// another shade.
		if(const auto known = colours.find(name); known != colours.end()) return known->second;
		return TextColour(name);
	}

private:
	void Fault(ptrdiff_t place, string_view what) const
	{
		const auto line =
		    1 + std::count(text.begin(), text.begin() + std::clamp<ptrdiff_t>(place, 0, ptrdiff_t(text.size())), '\n');
		Log(Level::Error, "ui/styles.xml:" + std::to_string(line) + ": " + string(what));
	}

	void Read(const pugi::xml_node& node)
	{
		const string kind = node.name(), name = node.attribute("name").value();
		if(kind == "color")
			ReadColour(node, "value", colours[name]);
		else if(kind == "box")
			ReadBox(node, name);
		else if(kind == "text")
			ReadText(node, name);
		else
			Fault(node.offset_debug(), "no style " + kind);
	}

	void ReadBox(const pugi::xml_node& node, const string& name)
	{
		auto box = std::make_shared<BoxLook>();
		if(const char* like = node.attribute("like").value(); *like)
		{
			const auto model = boxes.find(like);
			if(model == boxes.end()) return Fault(node.offset_debug(), name + ": no box " + like);
			*box = *model->second;
			box->on = box->off = {};
		}
		box->name = name;
		// One "color" makes a flat face, even over a bottom colour taken from the model, so
		// "bottom" has to be read after it.
		if(ReadColour(node, "color", box->top)) box->bottom = box->top;
		ReadColour(node, "bottom", box->bottom);
		ReadColour(node, "edgeColor", box->edgeColour);
		ReadColour(node, "lineColor", box->lineColour);
		ReadColour(node, "shadowColor", box->shadowColour);
		ReadColour(node, "iconColor", box->iconColour);
		// The value so far is the default, so a missing attribute keeps what the model or BoxLook
		// gave.
		box->radius = node.attribute("radius").as_float(box->radius);
		box->edge = node.attribute("edge").as_float(box->edge);
		box->line = node.attribute("line").as_float(box->line);
		box->shadow = node.attribute("shadow").as_float(box->shadow);
		box->text = node.attribute("text").as_string(box->text.c_str());
		box->on = node.attribute("on").as_string(box->on.c_str());
		box->off = node.attribute("off").as_string(box->off.c_str());
		box->icon = node.attribute("icon").as_string(box->icon.c_str());
		box->below = node.attribute("below").as_bool(box->below);
		box->widest = node.attribute("widest").as_float(box->widest);
		box->pill = node.attribute("pill").as_bool(box->pill);
		double size[2];
		if(ParseNumbers(node.attribute("size").value(), size))
		{
			box->size = {float(size[0]), float(size[1])};
			box->hasSize = true;
		}
		boxes[name] = box;
	}

	void ReadText(const pugi::xml_node& node, const string& name)
	{
		TextLook look;
		if(const char* like = node.attribute("like").value(); *like)
		{
			const auto model = texts.find(like);
			if(model == texts.end()) return Fault(node.offset_debug(), name + ": no text " + like);
			look = model->second;
		}
		look.size = node.attribute("size").as_float(look.size);
		look.least = node.attribute("least").as_float(look.least);
		look.wrap = node.attribute("wrap").as_bool(look.wrap);
		ReadColour(node, "color", look.colour);
		ReadColour(node, "outline", look.outline);
		ReadColour(node, "shadow", look.shadow);
		texts[name] = look;
	}

	// Leaves the colour as it was when the attribute is missing or empty, and also when its value
	// is unknown, which is logged. True means that it was set; ReadBox needs that for its flat
	// face.
	bool ReadColour(const pugi::xml_node& node, const char* attribute, vec4& colour) const
	{
		const string_view value = node.attribute(attribute).value();
		if(value.empty()) return false;
		const optional<vec4> known = Colour(value);
		if(known)
			colour = *known;
		else
			Fault(node.offset_debug(), "no colour " + string(value));
		return known.has_value();
	}

	string text;
};

const StyleSheet& Sheet() { return Module<StyleSheet>(); }

}

const BoxLook* FindBox(string_view name)
{
	const auto known = Sheet().boxes.find(name);
	return known == Sheet().boxes.end() ? nullptr : known->second.get();
}

const TextLook* FindText(string_view name)
{
	const auto known = Sheet().texts.find(name);
	return known == Sheet().texts.end() ? nullptr : &known->second;
}

const BoxLook* BoxOf(const Picture& picture) { return dynamic_cast<const BoxLook*>(picture.Get()); }

optional<vec4> StyleColour(string_view name) { return Sheet().Colour(name); }

Picture StylePicture(string_view style)
{
	const auto known = Sheet().boxes.find(style);
	if(known != Sheet().boxes.end()) return Picture(known->second);
	Log(Level::Error, "ui/styles.xml has no box " + string(style));
	return {};
}

void SetStyle(Object& element, string_view style)
{
	const TextLook* look = FindText(style);
	// A name that is a text look leaves the picture alone, so no box is searched and no error
	// logged for it.
	if(Image* image = element.Get<Image>(); image && !look) image->picture = StylePicture(style);
	Text* text = element.Get<Text>();
	if(!text) return;
	if(!look) return Log(Level::Error, "ui/styles.xml has no text " + string(style));
	// These colours take no part in shaping and are set directly. Wrap and sizes go through
	// setters, which drop the old shape.
	text->colour = look->colour;
	text->outline = look->outline;
	text->shadow = look->shadow;
	text->SetWrap(look->wrap);
	text->SetMinSize(look->least);
	text->SetFontSize(look->size);
}

}
