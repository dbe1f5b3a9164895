/*
 * Reads the text of a clips file into clips, tracks, events and rows, and works out a track's
 * value at a given time. ClipReader fills the ClipFile and reports what does not fit through the
 * XmlFile; a track with unreadable keys or a row without its clip is left out and reading goes on.
 * Tracks refer to their objects by index in parts, which all clips share.
 */
#include "host/objects/clip_file.h"
#include "host/basics/parse.h"
#include "host/files/xml_file.h"

namespace host {

namespace {

constexpr std::pair<const char*, ClipTrack::Kind> Kinds[] = {
    {"turn", ClipTrack::Turn}, {"move", ClipTrack::Move}, {"scale", ClipTrack::Scale}, {"show", ClipTrack::Show}};

// "0: 1 2 3; .5: 0; 1: 1 2 3"
bool ReadKeys(string_view text, vector<ClipTrack::Key>& keys)
{
	while(!text.empty())
	{
		const size_t end = std::min(text.find(';'), text.size()), colon = text.find(':');
		// There is no colon before the next semicolon: only blanks may be left, as after a closing
		// ";".
		if(colon >= end) return text.find_first_not_of(" \t\n") == string_view::npos;
		const auto time = NumbersIn(text.substr(0, colon)), value = NumbersIn(text.substr(colon + 1, end - colon - 1));
		if(time.size() != 1 || (value.size() != 1 && value.size() != 3)) return false;
		// Equal times are allowed and make a jump: At takes the later of the two as its start, so
		// it does not divide by zero.
		if(time[0] > 1 || (!keys.empty() && time[0] < keys.back().time)) return false;
		keys.push_back({time[0], value.size() == 1 ? vec3(value[0]) : vec3(value[0], value[1], value[2])});
		text.remove_prefix(std::min(end + 1, text.size()));
	}
	return !keys.empty();
}

struct ClipReader
{
	const XmlFile& xml;
	ClipFile& file;

	void ReadClip(const pugi::xml_node& node, Clip& clip)
	{
		xml.Check(node, {"name", "length", "loop"});
		clip.name = node.attribute("name").value();
		// Pose divides by the length, so it is held above zero.
		clip.length = std::max(node.attribute("length").as_float(1), 1 / 60.f);
		clip.loop = node.attribute("loop").as_bool();
		for(const pugi::xml_node& child : node.children())
			if(child.name() == string_view("track"))
				ReadTrack(child, clip);
			else if(child.name() == string_view("event"))
				clip.events.push_back({child.attribute("at").as_float(), child.attribute("name").value()});
			else if(child.type() == pugi::node_element)
				xml.Fault(child, "a clip has no " + string(child.name()));
		std::stable_sort(clip.events.begin(), clip.events.end(),
		    [](const ClipEvent& a, const ClipEvent& b) { return a.time < b.time; });
	}

	void ReadTrack(const pugi::xml_node& node, Clip& clip)
	{
		xml.Check(node, {"object", "turn", "move", "scale", "show", "ease"});
		const string object = node.attribute("object").value();
		for(const auto& [name, kind] : Kinds)
		{
			// One element may hold several kinds; each becomes a track of its own with the same
			// object and ease.
			const pugi::xml_attribute attribute = node.attribute(name);
			if(!attribute) continue;
			ClipTrack track;
			track.part = PartOf(object);
			track.kind = kind;
			track.linear = node.attribute("ease").value() == string_view("Linear");
			if(ReadKeys(attribute.value(), track.keys))
				clip.tracks.push_back(std::move(track));
			else
				xml.Fault(node,
				    clip.name + ": " + object + " " + name + " needs \"time: value; ...\" in rising order from 0 to 1");
		}
	}

	int PartOf(const string& object)
	{
		const auto place = std::find(file.parts.begin(), file.parts.end(), object);
		if(place != file.parts.end()) return int(place - file.parts.begin());
		file.parts.push_back(object);
		return int(file.parts.size()) - 1;
	}

	void ReadRow(const pugi::xml_node& node)
	{
		ClipRow row;
		row.speed = node.attribute("speed").value();
		for(const pugi::xml_attribute& attribute : node.attributes())
			if(const string_view name = attribute.name(); name != "clip" && name != "speed")
				row.conditions.emplace_back(name, attribute.as_float());
		const string clip = node.attribute("clip").value();
		// Find takes an empty name for the first clip, so a row that names none is caught here.
		row.clip = clip.empty() ? nullptr : file.Find(clip);
		if(row.clip)
			file.rows.push_back(std::move(row));
		else
			xml.Fault(node, "no clip " + clip);
	}
};

}

// Before the first key its value holds, after the last key the last value; Show switches with
// nothing in between. From 0 at time 0 to -90 at .5, time .125 is part .25: linear gives -22.5,
// eased .25 * .25 * 2.5 = .156, so -14.1. The keys must not be empty.
vec3 ClipTrack::At(float time) const
{
	const auto next = std::find_if(keys.begin(), keys.end(), [time](const Key& key) { return key.time > time; });
	if(next == keys.begin()) return next->value;
	const Key& before = *std::prev(next);
	if(next == keys.end() || kind == Show) return before.value;
	const float part = (time - before.time) / (next->time - before.time);
	return glm::mix(before.value, next->value, linear ? part : part * part * (3 - 2 * part));
}

ClipFile::ClipFile(string_view name, string_view text)
{
	const XmlFile xml(name, text);
	ClipReader reader{xml, *this};
	blend = xml.Top().attribute("blend").as_float();
	const auto all = xml.Top().children("clip");
	clips.reserve(size_t(std::distance(all.begin(), all.end()))); // rows point to them
	for(const pugi::xml_node& node : all) reader.ReadClip(node, clips.emplace_back());
	// This is a second pass, so that a row may stand above the clip it names. Rows keep the order
	// of the file, and Clips::Set takes the first that matches.
	for(const pugi::xml_node& node : xml.Top().children())
		if(node.name() == string_view("when"))
			reader.ReadRow(node);
		else if(node.type() == pugi::node_element && node.name() != string_view("clip"))
			xml.Fault(node, "clips hold no " + string(node.name()));
}

const Clip* ClipFile::Find(string_view name) const
{
	for(const Clip& clip : clips)
		if(name.empty() || clip.name == name) return &clip;
	return nullptr;
}

}
