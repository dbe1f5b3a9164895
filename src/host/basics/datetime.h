#pragma once
#include "host/base.h"

namespace host {

// Damaged saves hold any number: what is beyond the limits ends there.
int64_t SumOfTicks(int64_t a, int64_t b);
int64_t DifferenceOfTicks(int64_t a, int64_t b);

// A span of time in ticks of 100 nanoseconds.
struct TimeSpan
{
	int64_t ticks = 0;

	static TimeSpan FromSeconds(double seconds);
	double TotalSeconds() const { return ticks / 1e7; }
	double TotalMinutes() const { return ticks / 6e8; }
	double TotalHours() const { return ticks / 36e9; }
	double TotalDays() const { return ticks / 864e9; }
	int Days() const { return int(ticks / 864000000000); }
	int Hours() const { return int(ticks / 36000000000 % 24); }
	int Minutes() const { return int(ticks / 600000000 % 60); }
	int Seconds() const { return int(ticks / 10000000 % 60); }
	auto operator<=>(const TimeSpan&) const = default;
	friend TimeSpan operator+(TimeSpan a, TimeSpan b) { return {SumOfTicks(a.ticks, b.ticks)}; }
	friend TimeSpan operator-(TimeSpan a, TimeSpan b) { return {DifferenceOfTicks(a.ticks, b.ticks)}; }
};

// A date and time of day in ticks since the start of year 1.
class DateTime
{
public:
	int64_t ticks = 0;

	DateTime() = default;
	explicit DateTime(int64_t ticks) : ticks(ticks) {}
	DateTime(int year, int month, int day, int hour = 0, int minute = 0, int second = 0);

	// The only clock of the game: the local time of the place where it began, counted on by what has really passed.
	static DateTime Now();

	DateTime Date() const; // midnight of the same day
	int Year() const;
	int Month() const;
	int Day() const;
	int Hour() const;
	int Minute() const;
	int Second() const;
	DateTime AddSeconds(double seconds) const;
	DateTime AddMinutes(double minutes) const;
	DateTime AddHours(double hours) const;
	DateTime AddDays(double days) const;
	string Format(string_view pattern) const; // yyyy MM dd HH mm ss

	auto operator<=>(const DateTime&) const = default;
	friend TimeSpan operator-(DateTime a, DateTime b) { return {DifferenceOfTicks(a.ticks, b.ticks)}; }
	friend DateTime operator+(DateTime a, TimeSpan b) { return DateTime(SumOfTicks(a.ticks, b.ticks)); }
	friend DateTime operator-(DateTime a, TimeSpan b) { return DateTime(DifferenceOfTicks(a.ticks, b.ticks)); }
};

}
