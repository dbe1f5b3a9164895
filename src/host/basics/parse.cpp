/*
 * Reads simple values from text without allocating. NextWord cuts words off the front of a view;
 * ParseWhole accepts exactly one word and serves the single numbers, while ParseNumbers gathers
 * several. Results are built in locals and assigned only after all checks, so a failure leaves the
 * caller's value as it was.
 */
#include "host/basics/parse.h"
#include <charconv>

namespace host {

static constexpr string_view blanks = " \t\r\n,";

// Moves text past the word; with nothing but blanks left, both arguments stay as they are.
bool NextWord(string_view& text, string_view& word)
{
	const size_t begin = text.find_first_not_of(blanks);
	if(begin == string_view::npos) return false;
	text.remove_prefix(begin);
	word = text.substr(0, text.find_first_of(blanks));
	text.remove_prefix(word.size());
	return true;
}

template<class T>
static bool ParseWhole(string_view text, T& value)
{
	string_view word;
	if(!NextWord(text, word) || text.find_first_not_of(blanks) != string_view::npos) return false;
	// std::from_chars knows no plus sign, so "+5" loses it here. "+-5" keeps it and fails.
	if(word.size() > 1 && word[0] == '+' && word[1] != '-') word.remove_prefix(1);
	T parsed;
	const auto [end, fault] = std::from_chars(word.data(), word.data() + word.size(), parsed);
	// The second check refuses a number with something behind it, such as "12px".
	if(fault != std::errc() || end != word.data() + word.size()) return false;
	value = parsed;
	return true;
}

bool ParseNumber(string_view text, double& value)
{
	double parsed;
	// std::from_chars also reads "inf" and "nan", which are refused here.
	if(!ParseWhole(text, parsed) || !std::isfinite(parsed)) return false;
	value = parsed;
	return true;
}

bool ParseNumber(string_view text, int64_t& value) { return ParseWhole(text, value); }

bool ParseNumber(string_view text, uint64_t& value) { return ParseWhole(text, value); }

bool ParseTruth(string_view text, bool& value)
{
	if(text != "true" && text != "false") return false;
	value = text == "true";
	return true;
}

bool ParseColour(string_view text, vec4& colour)
{
	if((text.size() != 7 && text.size() != 9) || text[0] != '#') return false;
	uint32_t bits = 0;
	const auto [end, fault] = std::from_chars(text.data() + 1, text.data() + text.size(), bits, 16);
	if(fault != std::errc() || end != text.data() + text.size()) return false;
	// Without alpha the colour is opaque: "#ff8000" becomes ff8000ff.
	if(text.size() == 7) bits = bits << 8 | 255;
	colour = vec4(bits >> 24, bits >> 16 & 255, bits >> 8 & 255, bits & 255) / 255.f;
	return true;
}

bool ParseNumbers(string_view text, span<double> values)
{
	const size_t size = values.size();
	if(vec4 colour; size >= 3 && size <= 4 && ParseColour(text, colour))
	{
		for(size_t i = 0; i < size; ++i) values[i] = colour[int(i)];
		return true;
	}
	array<double, 4> parsed;
	size_t count = 0;
	// Stops before writing beyond parsed, so more than four values can only be filled from a
	// single word.
	for(string_view word; NextWord(text, word); ++count)
		if(count == size || count == parsed.size() || !ParseNumber(word, parsed[count])) return false;
	if(count != size && count != 1) return false;
	// A single word counts for all: "2" for three values gives 2, 2, 2.
	for(size_t i = 0; i < size; ++i) values[i] = parsed[count == 1 ? 0 : i];
	return true;
}

int FindEnumerator(string_view name, span<const string_view> names)
{
	// The casts matter because std::tolower is undefined for negative characters.
	const auto same = [](char a, char b) { return std::tolower(uint8_t(a)) == std::tolower(uint8_t(b)); };
	// Empty names are gaps in the enumeration; they are skipped but still counted, so the index
	// remains the enumerator's value.
	for(size_t i = 0; i < names.size(); ++i)
		if(!names[i].empty() && std::ranges::equal(name, names[i], same)) return int(i);
	return -1;
}

}
