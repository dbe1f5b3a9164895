#pragma once
#include <pugixml.hpp>
#include <stdexcept>
#include <string>
#include <vector>

namespace synth {

constexpr int rate = 44100;

// A fault in a recipe, told with its file and line.
struct Fault : std::runtime_error
{
	using std::runtime_error::runtime_error;
};

class Recipe
{
public:
	explicit Recipe(const std::string& path);
	pugi::xml_node Root() const { return document.document_element(); }
	[[noreturn]] void Fail(const pugi::xml_node& at, const std::string& what) const;

	// The numbers of an attribute, or the given ones when it is not there.
	std::vector<float> Numbers(const pugi::xml_node& node, const char* name, std::vector<float> without) const;
	float Number(const pugi::xml_node& node, const char* name, float without) const;
	float Pitch(const pugi::xml_node& node, std::string_view name) const; // of a name such as "F#4"
	void Allow(const pugi::xml_node& node, std::initializer_list<std::string_view> names) const;

private:
	std::string path, text;
	pugi::xml_document document;
};

// The half tones above C that a name begins with, such as "F#", and the length of that part. Below 0 when it is none.
int HalfTones(std::string_view name, size_t& length);

}
