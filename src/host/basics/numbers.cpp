/*
 * Converts doubles to integers and numbers to text, with defined results at the extremes. ToText
 * replaces what is not finite and hands the rest to WriteShortest, which tries a quick way for
 * simple numbers and otherwise leaves the work to std::to_chars.
 */
#include "host/basics/numbers.h"
#include <charconv>

namespace host {

template<class Integer>
static Integer Saturate(double value)
{
	using Limits = std::numeric_limits<Integer>;
	if(std::isnan(value)) return 0;
	if(value <= double(Limits::min())) return Limits::min();
	// The largest int64_t rounds up to 2^63 as a double, which no longer fits, so equality must
	// saturate too.
	if(value >= double(Limits::max())) return Limits::max();
	return Integer(value);
}

int32_t ToInt(double value) { return Saturate<int32_t>(value); }

int64_t ToInt64(double value) { return Saturate<int64_t>(value); }

double Round(double value, int decimals)
{
	static constexpr double powers[] = {
	    1, 1e1, 1e2, 1e3, 1e4, 1e5, 1e6, 1e7, 1e8, 1e9, 1e10, 1e11, 1e12, 1e13, 1e14, 1e15};
	// Written as a negation so that not-a-number also returns here.
	if(!(std::abs(value) < 1e16)) return value; // has no decimals
	const double power = powers[std::clamp(decimals, 0, 15)];
	return std::nearbyint(value * power) / power;
}

// Most amounts have at most three decimals. Such a number of up to 15 digits is its own shortest text.
static char* WriteFewDecimals(char* to, double value)
{
	const double scaled = value * 1000;
	if(!(std::abs(scaled) < 1e15)) return nullptr;
	const int64_t whole = int64_t(scaled + (value < 0 ? -.5 : .5));
	// Dividing back shows whether three decimals were enough: .1234 gives 123 and then .123, so it
	// is refused.
	if(double(whole) / 1000 != value) return nullptr;
	if(whole < 0) *to++ = '-';
	const uint64_t size = uint64_t(std::abs(whole));
	to = std::to_chars(to, to + 24, size / 1000).ptr;
	int decimals = int(size % 1000);
	if(decimals == 0) return to;
	*to++ = '.';
	// Ends when nothing is left, so no zeros trail: 1.05 leaves 50, which writes "05".
	for(int digit = 100; decimals > 0; digit /= 10)
	{
		*to++ = char('0' + decimals / digit);
		decimals %= digit;
	}
	return to;
}

template<class T>
static char* WriteAny(char* to, T value)
{
	const T size = std::abs(value);
	// Beyond these bounds fixed notation could outgrow the 32 characters: 1e300 alone has 301
	// digits.
	const bool plain = size >= T(1e-5) && size < T(1e15);
	const auto format = plain ? std::chars_format::fixed : std::chars_format::scientific;
	return std::to_chars(to, to + 32, value, format).ptr;
}

char* WriteShortest(char* to, double value)
{
	char* end = WriteFewDecimals(to, value);
	return end ? end : WriteAny(to, value);
}

char* WriteShortest(char* to, float value)
{
	// A whole float below 1e7 fits an int, which is written without an exponent.
	if(std::abs(value) < 1e7f && value == std::trunc(value)) return std::to_chars(to, to + 32, int(value)).ptr;
	return WriteAny(to, value);
}

template<class T>
static string ToText(T value)
{
	if(std::isnan(value)) return "0";
	if(std::isinf(value)) value = value > 0 ? std::numeric_limits<T>::max() : std::numeric_limits<T>::lowest();
	char text[32];
	return string(text, WriteShortest(text, value));
}

string Shortest(double value) { return ToText(value); }

string Shortest(float value) { return ToText(value); }

}
