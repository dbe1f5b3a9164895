/*
 * Turns ticks into parts of a date and back, with std::chrono doing the calendar. Year, month and
 * day go through Calendar, while hour, minute and second come from plain division. The four public
 * Add methods share one helper, which rounds to whole ticks and stays between year 1 and year
 * 9999. SumOfTicks and DifferenceOfTicks know nothing of the calendar and end at the limits of
 * int64_t.
 */
#include "host/basics/datetime.h"
#include "host/basics/numbers.h"
#include <chrono>
#include <limits>

namespace host {

namespace {

constexpr int64_t second = 10'000'000, day = 24 * 3600 * second;
constexpr int64_t lastTick = 3'652'059 * day - 1; // the end of the year 9999
constexpr std::chrono::sys_days firstDay = std::chrono::January / 1 / 1;

// Ticks before year 1 or after 9999 count as the first or last day.
std::chrono::year_month_day Calendar(int64_t ticks)
{
	return firstDay + std::chrono::days(std::clamp(ticks, int64_t(0), lastTick) / day);
}

int64_t TicksOf(std::chrono::year_month_day date) { return (std::chrono::sys_days(date) - firstDay).count() * day; }

DateTime Add(DateTime from, double amount, int64_t unit)
{
	// ToInt64 saturates an enormous product and SumOfTicks the sum, so AddDays(1e300) ends at
	// lastTick instead of overflowing.
	const int64_t sum = SumOfTicks(from.ticks, ToInt64(std::round(amount * double(unit))));
	return DateTime(std::clamp(sum, int64_t(0), lastTick));
}

}

int64_t SumOfTicks(int64_t a, int64_t b)
{
	int64_t sum = 0;
	if(!__builtin_add_overflow(a, b, &sum)) return sum;
	// A sum overflows only when both numbers have the same sign, so b alone tells which limit was
	// passed.
	return b < 0 ? std::numeric_limits<int64_t>::min() : std::numeric_limits<int64_t>::max();
}

int64_t DifferenceOfTicks(int64_t a, int64_t b)
{
	int64_t difference = 0;
	if(!__builtin_sub_overflow(a, b, &difference)) return difference;
	// Subtracting a negative b can pass only the upper limit, another b only the lower one.
	return b < 0 ? std::numeric_limits<int64_t>::max() : std::numeric_limits<int64_t>::min();
}

TimeSpan TimeSpan::FromSeconds(double seconds) { return {ToInt64(std::round(seconds * second))}; }

DateTime::DateTime(int year, int month, int dayOfMonth, int hour, int minute, int seconds)
{
	const std::chrono::year_month_day date{
	    std::chrono::year(year), std::chrono::month(unsigned(month)), std::chrono::day(unsigned(dayOfMonth))};
	// The time of day is not checked: hour 24 gives midnight of the next day.
	ticks = TicksOf(date) + (hour * 3600 + minute * 60 + seconds) * second;
}

DateTime DateTime::Date() const { return DateTime(ticks - ticks % day); }
int DateTime::Year() const { return int(Calendar(ticks).year()); }
int DateTime::Month() const { return int(unsigned(Calendar(ticks).month())); }
int DateTime::Day() const { return int(unsigned(Calendar(ticks).day())); }
int DateTime::Hour() const { return int(ticks / (3600 * second) % 24); }
int DateTime::Minute() const { return int(ticks / (60 * second) % 60); }
int DateTime::Second() const { return int(ticks / second % 60); }

DateTime DateTime::AddSeconds(double seconds) const { return Add(*this, seconds, second); }
DateTime DateTime::AddMinutes(double minutes) const { return Add(*this, minutes, 60 * second); }
DateTime DateTime::AddHours(double hours) const { return Add(*this, hours, 3600 * second); }
DateTime DateTime::AddDays(double days) const { return Add(*this, days, day); }

string DateTime::Format(string_view pattern) const
{
	const auto part = [this](string_view name) {
		if(name == "yyyy") return Year();
		if(name == "MM") return Month();
		if(name == "dd") return Day();
		if(name == "HH") return Hour();
		if(name == "mm") return Minute();
		return name == "ss" ? Second() : -1;
	};
	string text;
	while(!pattern.empty())
	{
		// A run of equal characters is one name: "yyyy-MM" falls into "yyyy", "-" and "MM". A run
		// that is no known name, such as a single "M", is copied as it stands.
		const size_t length = std::min(pattern.find_first_not_of(pattern[0]), pattern.size());
		const string_view name = pattern.substr(0, length);
		if(const int value = part(name); value >= 0)
		{
			const string digits = std::to_string(value);
			// Zeros fill up to the length of the run: month 7 becomes "07".
			text.append(length - std::min(length, digits.size()), '0') += digits;
		}
		else
			text += name;
		pattern.remove_prefix(length);
	}
	return text;
}

}
