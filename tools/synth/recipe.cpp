/*
 * Parses the XML of a recipe and turns its attributes into numbers and pitches, stopping at the
 * first mistake with a thrown Fault. The text stays in memory beside the parsed document, because
 * Fail counts the line breaks before a node to name its line.
 */
#include "recipe.h"
#include <algorithm>
#include <fstream>
#include <sstream>

namespace synth {

Recipe::Recipe(const std::string& path) : path(path)
{
	std::ifstream file(path);
	text.assign(std::istreambuf_iterator<char>(file), {});
	const auto result = document.load_buffer(text.data(), text.size());
	if(!result) throw Fault(path + ": " + result.description() + " after " + std::to_string(result.offset) + " bytes");
}

void Recipe::Fail(const pugi::xml_node& at, const std::string& what) const
{
	const auto line = 1 + std::count(text.begin(), text.begin() + std::max<ptrdiff_t>(0, at.offset_debug()), '\n');
	throw Fault(path + ":" + std::to_string(line) + ": " + at.name() + ": " + what);
}

std::vector<float> Recipe::Numbers(const pugi::xml_node& node, const char* name, std::vector<float> without) const
{
	const pugi::xml_attribute attribute = node.attribute(name);
	if(!attribute) return without;
	std::istringstream words(attribute.value());
	std::vector<float> numbers;
	for(float number; words >> number;) numbers.push_back(number);
	// Reading stops at the first word that is no number, and then the end is not reached: "5 0"
	// gives two numbers, while "5 x" and an empty value fail. Number relies on this when it takes
	// the first element.
	if(!words.eof() || numbers.empty()) Fail(node, std::string(name) + " has no numbers: " + attribute.value());
	return numbers;
}

float Recipe::Number(const pugi::xml_node& node, const char* name, float without) const
{
	return Numbers(node, name, {without})[0];
}

float Recipe::Pitch(const pugi::xml_node& node, std::string_view name) const
{
	size_t length = 0;
	const int tone = HalfTones(name, length);
	if(tone < 0 || name.size() != length + 1 || !std::isdigit(name[length])) Fail(node, "no note " + std::string(name));
	// F#4 gives 6 + 12 * 5 = 66 and A4 gives 69.
	return float(tone + 12 * (name[length] - '0' + 1));
}

void Recipe::Allow(const pugi::xml_node& node, std::initializer_list<std::string_view> names) const
{
	for(const pugi::xml_attribute& attribute : node.attributes())
		if(std::ranges::find(names, attribute.name()) == names.end())
			Fail(node, std::string("unknown: ") + attribute.name());
}

int HalfTones(std::string_view name, size_t& length)
{
	constexpr int steps[] = {9, 11, 0, 2, 4, 5, 7};
	if(name.empty() || name[0] < 'A' || name[0] > 'G') return -1;
	length = 1;
	int step = steps[name[0] - 'A'];
	if(name.size() > 1 && (name[1] == '#' || name[1] == 'b'))
	{
		// A flat adds 11 instead of taking 1, so that the remainder never sees a negative step: Bb
		// is (11 + 11) % 12 = 10.
		step += name[1] == '#' ? 1 : 11;
		length = 2;
	}
	return step % 12;
}

}
