/*
 * Turns numbers into text with the decimal sign, the gap before units and the place of the dollar
 * sign that the loaded language uses. The language is looked up at each call, so a newly loaded
 * one shows in the next text written.
 */
#include "engine/texts/numerals.h"
#include "engine/texts/language_manager.h"
#include "host/basics/numbers.h"

namespace TessaryEngine {

namespace {

struct Habits
{
	string_view language;
	char point = '.';
	bool unitsStandApart = false; // after a space at which no line breaks
};

constexpr Habits others, own[]{{"DE", ',', true}, {"FR", ',', true}, {"ES", ',', true}, {"PT", ',', false}};

const Habits& Current()
{
	// A language without a row here, such as EN, gets the point and no gap.
	const auto found = std::ranges::find(own, LanguageManager::GetLanguageType(), &Habits::language);
	return found == std::end(own) ? others : *found;
}

string Write(string number)
{
	std::ranges::replace(number, '.', Current().point);
	return number;
}

constexpr string_view apart = "\u00a0";

}

string Numeral(double number) { return Write(Shortest(number)); }

string Numeral(float number) { return Write(Shortest(number)); }

string Percent(string_view number) { return string(number) + string(Current().unitsStandApart ? apart : "") + "%"; }

// 4.99 becomes "4,99 $" in DE but "$4,99" in PT, which has the comma without the gap.
string PriceTag(double price)
{
	return Current().unitsStandApart ? Numeral(price) + string(apart) + "$" : "$" + Numeral(price);
}

}
