#pragma once
#include "engine/base.h"
#include "host/basics/datetime.h"
#include <limits>

namespace TessaryEngine {

// The game's one source of the current time, and its countdown texts.
struct TimeHelp
{
	static DateTime GetNowTime(); // local, whatever the player does to the device's clock

	// While it lives, that moment is now: whatever passed unseen is lived through afterwards, step by step.
	class Moment
	{
	public:
		explicit Moment(DateTime now);
		~Moment();
		Moment(const Moment&) = delete;

	private:
		const optional<DateTime> before;
	};

	// The whole seconds or minutes between two times in either order, at most the given number.
	static int DiffSecondByTwoDateTime(DateTime a, DateTime b, int MaxSecond = std::numeric_limits<int>::max());
	static int SecondsSince(DateTime time); // 0 when it is still to come
	static int SecondsUntil(DateTime time); // 0 when it has passed
	static int DiffMinuteByTwoDateTime(DateTime a, DateTime b, int MaxMinute = std::numeric_limits<int>::max());
	static int CoverDateToSecond(TimeSpan timeSpan);
	static int64_t CoverDateToSecond(DateTime dateTime); // since the start of year 1
	static bool IsHaveNet();

	// The time until `targeTime` as one of the forms below.
	static string CoverTimeToStr(DateTime targeTime, bool isColon, bool haveAll);
	static string CoverNumberToTimerStr(float Number); // every unit that is not 0: 1d1h1m1s
	static string CoverNumberToTimer(float Number); // the two largest units: 03m09s
	static string CoverNumberToTimerColon(float Number); // as a clock: 25:01:01
	static string GetNumberWithZero(int number); // at least two digits

	static void SettingLanguage(); // takes the unit letters of the loaded language
};

}
