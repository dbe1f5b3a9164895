/*
 * Lowers A to Z only; all other bytes, such as those of UTF-8 characters, stay.
 */
#include "engine/base.h"

namespace TessaryEngine {

string ToLower(string_view name)
{
	string lower(name);
	std::transform(lower.begin(), lower.end(), lower.begin(),
	    [](char letter) { return letter >= 'A' && letter <= 'Z' ? char(letter + 32) : letter; });
	return lower;
}

}
