/*
 * Reads the palette's XML into two maps, one of colours and one of materials, and answers lookups
 * by name from them. Colours are turned from what a screen shows into light as they are read, so
 * all that FindColour returns is light already. Entries with faults are logged and left out, and
 * the rest still count.
 */
#include "host/drawing/palette.h"
#include "host/basics/log.h"
#include "host/files/assets.h"
#include "host/host.h"
#include "host/objects/tree_file.h"
#include <charconv>
#include <pugixml.hpp>

namespace host {

vec3 ToLight(vec3 shown) { return glm::pow(shown, vec3(2.2f)); }
vec3 ToShown(vec3 light) { return glm::pow(light, vec3(1 / 2.2f)); }

// Takes just # and six hex digits; a text that stops being hex before its end gives nothing.
// "#ff8000" becomes 1, about .22 and 0, with an alpha of 0.
static optional<vec4> ParseHex(string_view text)
{
	unsigned rgb = 0;
	if(text.size() != 7 || text[0] != '#') return {};
	const auto [end, error] = std::from_chars(text.data() + 1, text.data() + text.size(), rgb, 16);
	if(error != std::errc() || end != text.data() + text.size()) return {};
	return vec4(ToLight(vec3(rgb >> 16 & 255, rgb >> 8 & 255, rgb & 255) / 255.f), 0);
}

namespace {

struct Palette
{
	// std::less<> lets a string_view be looked up without making a string of it.
	std::map<string, vec4, std::less<>> colours;
	std::map<string, Look, std::less<>> materials;

	Palette();
	void Read(const pugi::xml_node& entry);
	void ReadMaterial(const pugi::xml_node& entry);
};

Palette::Palette()
{
	const auto text = Load<string>("palette", "palette");
	if(!text) return;
	pugi::xml_document document;
	const auto result = document.load_buffer(text->data(), text->size());
	// The reading goes on after a fault, with the part of the tree that was parsed before it.
	if(!result) Log(Level::Error, string("palette.xml: ") + result.description());
	for(const pugi::xml_node& entry : document.child("palette"))
		if(entry.type() == pugi::node_element) Read(entry);
}

void Palette::Read(const pugi::xml_node& entry)
{
	const string name = entry.attribute("name").value();
	if(entry.name() == string_view("material")) return ReadMaterial(entry);
	optional<vec4> colour = ParseHex(entry.attribute("value").value());
	if(!colour) return Log(Level::Error, "palette.xml: " + name + " has no colour like #a0b0c0");
	// Glow and wind share one number: a wind of .4 alone gives -.4. A colour with both would keep
	// only the difference.
	colour->a = entry.attribute("glow").as_float() - entry.attribute("wind").as_float();
	// Of two colours with one name the first stays, while a later material replaces an earlier
	// one.
	if(!colours.emplace(name, *colour).second) Log(Level::Error, "palette.xml: " + name + " is there twice");
}

void Palette::ReadMaterial(const pugi::xml_node& entry)
{
	Look look;
	look.opacity = entry.attribute("opacity").as_float(1);
	look.light = entry.attribute("light").as_bool();
	look.clearRadius = entry.attribute("clearRadius").as_float();
	// What can't be read as numbers counts as 0 0 0.
	look.patternScale = ParseVec3(entry.attribute("patternScale").value()).value_or(vec3(0));
	look.patternShift = ParseVec3(entry.attribute("patternShift").value()).value_or(vec3(0));
	materials[entry.attribute("name").value()] = look;
}

}

optional<vec4> FindColour(string_view name)
{
	const auto& colours = Module<Palette>().colours;
	// A name in the palette goes before its meaning as a hex colour.
	if(const auto found = colours.find(name); found != colours.end()) return found->second;
	return ParseHex(name);
}

const Look& FindMaterial(string_view name)
{
	static const Look plain;
	const auto& materials = Module<Palette>().materials;
	const auto found = materials.find(name);
	return found == materials.end() ? plain : found->second;
}

}
