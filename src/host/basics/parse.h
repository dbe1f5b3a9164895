#pragma once
// Values from the text of attributes. All return false, and leave the value alone, when the text is something else.

#include "host/base.h"
#include <bit>

namespace host {

bool ParseTruth(string_view text, bool& value); // true, false
bool ParseNumber(string_view text, double& value);
bool ParseNumber(string_view text, int64_t& value);
bool ParseNumber(string_view text, uint64_t& value);
bool ParseNumbers(string_view text, span<double> values); // "1 2 3"; one for all; a colour when there are 3 or 4
bool ParseColour(string_view text, vec4& colour); // "#rrggbb" or "#rrggbbaa"
bool NextWord(string_view& text, string_view& word); // cuts the next word off; blanks and commas part them

// The names of an enumeration's first enumerators, in the order of their values from 0.
template<class T>
struct EnumNames
{
	static constexpr int count = 32;

	template<T value>
	static constexpr string_view Name()
	{
		// The compiler writes "... value = host::Align::Left ..." and, where there is no enumerator, "(host::Align)7".
		string_view text = __PRETTY_FUNCTION__;
		text = text.substr(text.rfind("value = ") + 8);
		text = text.substr(0, text.find_first_of(";]"));
		if(text.front() == '(') return {};
		return text.substr(text.rfind(':') + 1);
	}
	template<int... i>
	static constexpr array<string_view, count> Names(std::integer_sequence<int, i...>)
	{
		return {Name<std::bit_cast<T>(std::underlying_type_t<T>(i))>()...};
	}
	static constexpr auto names = Names(std::make_integer_sequence<int, count>());
};

int FindEnumerator(string_view name, span<const string_view> names); // ignores case; -1: none

}
