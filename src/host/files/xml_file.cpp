/*
 * Parses an XML text and logs faults with the name and line they belong to. The text is kept
 * beside the document because lines are counted from offsets into it.
 */
#include "host/files/xml_file.h"
#include "host/basics/log.h"
#include <charconv>

namespace host {

XmlFile::XmlFile(string_view name, string_view text) : name(name), text(text)
{
	const auto result = document.load_buffer(this->text.data(), this->text.size());
	if(result) return;
	Fault(result.offset, result.description());
	// pugixml keeps what it parsed before the fault; without the reset, Top would return half a
	// tree.
	document.reset();
}

void XmlFile::Fault(const pugi::xml_node& node, string_view what) const { Fault(node.offset_debug(), what); }

void XmlFile::Fault(ptrdiff_t place, string_view what) const
{
	const auto end = text.begin() + std::clamp<ptrdiff_t>(place, 0, ptrdiff_t(text.size()));
	const auto line = 1 + std::count(text.begin(), end, '\n');
	Log(Level::Error, name + ":" + std::to_string(line) + ": " + string(what));
}

void XmlFile::Check(const pugi::xml_node& node, std::initializer_list<string_view> known) const
{
	for(const pugi::xml_attribute& attribute : node.attributes())
		if(std::find(known.begin(), known.end(), attribute.name()) == known.end())
			Fault(node, string(node.name()) + " has no " + attribute.name());
}

vector<float> NumbersIn(string_view text)
{
	vector<float> numbers;
	const char *at = text.data(), *const end = at + text.size();
	while(true)
	{
		while(at < end && (*at == ' ' || *at == ',')) ++at;
		// Blanks and commas are skipped, and other letters end the list: "1, 2.5 x 3" gives 1 and
		// 2.5.
		float number = 0;
		const auto [next, error] = std::from_chars(at, end, number);
		if(error != std::errc()) return numbers;
		numbers.push_back(number);
		at = next;
	}
}

}
