#pragma once
#include "engine/singleton.h"

namespace TessaryGame {

enum class DayPeriod // what the clock asks of everybody
{
	None,
	Sleep,
	Work,
	Meal
};

// A period of the game day.
struct TimeSETime
{
	float startTime = 0, endTime = 0; // hours; the end is no part of it
	int behaviorType = 0; // DayPeriod
	int timeID = 0;
};

// The day of the current chapter, as its table says.
struct CampDay : CSingleton<CampDay>
{
	static constexpr float secondsOfHour = 30; // of real time

	vector<TimeSETime> periods;

	void ReadTable(); // after each load of the tables
	const TimeSETime& At(float hour) const;
	float PartOf(DayPeriod what) const; // of the day
	int Times(DayPeriod what) const; // that it comes in a day
	static bool IsLight(float hour);
};

}
