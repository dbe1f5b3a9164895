/*
 * Turns amounts into short text. NumberExtension and ResourcesNumberExtension write amounts below
 * 100000 in full and pass larger ones to Shortened; the other functions first round in their own
 * way and then use NumberExtension.
 */
#include "game/number_text.h"
#include "engine/texts/language_manager.h"
#include "host/basics/numbers.h"
#include <cmath>
#include <limits>

namespace TessaryGame {

namespace {

// By the number of divisions by 1000.
constexpr string_view NumStrUnit[]{"", "K", "M", "B", "T", "q", "Q", "s", "S", "aa", "ab", "ac", "ad", "ae", "af", "ag",
    "ah", "ai", "aj", "ak", "al", "am", "an", "ao", "ap", "aq", "ar", "as", "at", "au", "av", "aw", "ax", "ay", "az"};
constexpr double shortenFrom = 100000;

double Whole(double amount) { return std::abs(amount) >= 1000 ? Round(amount, 0) : amount; }

string Shortened(double amount, int digits)
{
	double rest = amount;
	size_t unit = 0;
	// Tests the rounded value: 999999 with two digits would read 1000K, so it is divided once more
	// and reads 1M. When the units run out, the amount is written in full.
	for(; std::abs(Round(rest, digits)) >= 1000 && unit < std::size(NumStrUnit); ++unit) rest /= 1000;
	return unit < std::size(NumStrUnit) ? Numeral(Round(rest, digits)) + string(NumStrUnit[unit]) : Numeral(amount);
}

}

string GlobeFunction::NumberExtension(double tempNum_, int digits)
{
	if(tempNum_ >= std::numeric_limits<double>::max()) return Words("general.unlimited");
	// Rounded before the comparison, so 99999.6 becomes 100000 and reads 100K.
	const double amount = Whole(tempNum_);
	return std::abs(amount) < shortenFrom ? Numeral(Round(amount, digits)) : Shortened(amount, digits);
}

string GlobeFunction::GoodsNumber(double amount)
{
	// Rounding first keeps 2.999999 from being cut to 2; 2.7 still reads 2.
	const double told = Round(amount, 2);
	return NumberExtension(std::abs(told) < 1 ? told : std::trunc(told), 2);
}

string GlobeFunction::StockNumber(double have, double need)
{
	if(have >= std::numeric_limits<double>::max()) return need > 0 ? PriceNumber(need) : NumberExtension(have, 0);
	// Keeps three figures: 123456 has the unit 1000 and becomes 123000.
	const double unit = have < shortenFrom ? 1 : std::pow(10, std::floor(std::log10(have)) - 2);
	const double whole = std::floor(have / unit) * unit;
	if(have >= need) return NumberExtension(std::max(whole, std::ceil(need)), 2);
	const string text = NumberExtension(whole, 2);
	// With 123000.5 of 123001 both would read 123K, so the stock reads 122K.
	return text == PriceNumber(need) ? NumberExtension(whole - unit, 2) : text;
}

string GlobeFunction::PriceNumber(double need) { return NumberExtension(std::ceil(need), 2); }
string GlobeFunction::StockOfPrice(double have, double need)
{
	return StockNumber(have, need) + "/" + PriceNumber(need);
}

string GlobeFunction::ResourcesNumberExtension(double tempNum_, int digits)
{
	const double amount = Whole(tempNum_);
	// 12.349 becomes 1234, then 12.34.
	if(std::abs(amount) < shortenFrom) return Numeral(float(ToInt(std::floor(amount * 100))) / 100);
	return Shortened(amount, digits);
}

}
