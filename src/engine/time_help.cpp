/*
 * Gives the current time, which a Moment can hold at a chosen value, and measures and writes spans
 * of time. The held time and the unit letters are shared state reached through Module: GetNowTime
 * reads the first, the countdown texts with letters read the second. SettingLanguage has to run
 * after a language is loaded, or those texts keep the letters they had, at first d, h, m and s.
 */
#include "engine/time_help.h"
#include "engine/texts/language_manager.h"
#include "host/device/device.h"
#include "host/host.h"
#include <cmath>

namespace TessaryEngine {

namespace {

struct Units
{
	string d = "d", h = "h", m = "m", s = "s";
};

struct Parts
{
	int days, hours, minutes, seconds;

	// The span is taken in whole milliseconds.
	explicit Parts(float number)
	{
		// Rounding to milliseconds before the cut to seconds keeps float error from costing a
		// second: 59.9996 becomes 60000 ms and gives 60, while 59.999 gives 59.
		const int64_t span = int64_t(std::llround(double(std::max(number, 0.f)) * 1000)) / 1000;
		days = int(span / 86400);
		hours = int(span / 3600 % 24);
		minutes = int(span / 60 % 60);
		seconds = int(span % 60);
	}
};

struct Held
{
	optional<DateTime> now;
};

// Drops the sign and the fraction, so -90.7 gives 90. The limit is applied while the amount is
// still a double, because converting one beyond the range of int is undefined.
int Whole(double amount, int most) { return int(std::min(std::floor(std::abs(amount)), double(most))); }

}

DateTime TimeHelp::GetNowTime()
{
	const optional<DateTime>& held = Module<Held>().now;
	return held ? *held : DateTime::Now();
}

// Keeps the time that was held before while setting the new one, so moments can be nested as long
// as they end in reverse order.
TimeHelp::Moment::Moment(DateTime now) : before(std::exchange(Module<Held>().now, now)) {}

// Returns to the outer moment, or to the running clock when `before` is empty.
TimeHelp::Moment::~Moment() { Module<Held>().now = before; }

int TimeHelp::DiffSecondByTwoDateTime(DateTime a, DateTime b, int MaxSecond)
{
	return Whole((a - b).TotalSeconds(), MaxSecond);
}

// Raising now to at least `time` turns a time still to come into a difference of 0; without it the
// lost sign would make it count as passed.
int TimeHelp::SecondsSince(DateTime time) { return DiffSecondByTwoDateTime(std::max(GetNowTime(), time), time); }

int TimeHelp::SecondsUntil(DateTime time)
{
	return DiffSecondByTwoDateTime(std::max(GetNowTime(), time), GetNowTime());
}

int TimeHelp::DiffMinuteByTwoDateTime(DateTime a, DateTime b, int MaxMinute)
{
	return Whole((a - b).TotalMinutes(), MaxMinute);
}

int TimeHelp::CoverDateToSecond(TimeSpan timeSpan) { return ToInt(timeSpan.TotalSeconds()); }

// A tick is 100 ns, so ten million of them make a second.
int64_t TimeHelp::CoverDateToSecond(DateTime dateTime) { return dateTime.ticks / 10'000'000; }

bool TimeHelp::IsHaveNet() { return HasNetwork(); }

string TimeHelp::GetNumberWithZero(int number) { return (number <= 9 ? "0" : "") + std::to_string(number); }

string TimeHelp::CoverTimeToStr(DateTime targeTime, bool isColon, bool haveAll)
{
	const float left = float(DiffSecondByTwoDateTime(GetNowTime(), targeTime));
	return haveAll ? CoverNumberToTimerStr(left) : isColon ? CoverNumberToTimerColon(left) : CoverNumberToTimer(left);
}

string TimeHelp::CoverNumberToTimerStr(float Number)
{
	const Units& units = Module<Units>();
	// For 0 the loop below would find no unit to write and leave the text empty.
	if(Number <= 0) return Shortest(Number) + units.s;
	const Parts time(Number);
	string text;
	for(const auto& [amount, unit] : {std::pair(time.days, &units.d), std::pair(time.hours, &units.h),
	        std::pair(time.minutes, &units.m), std::pair(time.seconds, &units.s)})
		if(amount > 0) text += std::to_string(amount) + *unit;
	return text;
}

string TimeHelp::CoverNumberToTimer(float Number)
{
	const Units& units = Module<Units>();
	if(Number <= 0) return Shortest(Number) + units.s;
	const Parts time(Number);
	// Smaller units are dropped, not rounded: 90061 s reads 1d01h with the default letters.
	if(time.days > 0) return std::to_string(time.days) + units.d + GetNumberWithZero(time.hours) + units.h;
	if(time.hours > 0) return GetNumberWithZero(time.hours) + units.h + GetNumberWithZero(time.minutes) + units.m;
	const string seconds = GetNumberWithZero(time.seconds) + units.s;
	return time.minutes > 0 ? GetNumberWithZero(time.minutes) + units.m + seconds : seconds;
}

string TimeHelp::CoverNumberToTimerColon(float Number)
{
	const Parts time(Number);
	// Days are folded into the hours, so 1 day and 1 hour count as 25. Without hours only the rest
	// is written: 189 s reads 03:09.
	const int hours = time.days * 24 + time.hours;
	const string rest = GetNumberWithZero(time.minutes) + ":" + GetNumberWithZero(time.seconds);
	return hours > 0 ? GetNumberWithZero(hours) + ":" + rest : rest;
}

void TimeHelp::SettingLanguage()
{
	Module<Units>() = {
	    Words("general.days"), Words("general.hours"), Words("general.minutes"), Words("general.seconds")};
}

}
