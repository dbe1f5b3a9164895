/*
 * Reads the camp's period of the day from the TimeManager, and gives DayPeriod::None while there
 * is no clock.
 */
#pragma once
#include "rules/camp/camp_day.h"
#include "rules/time_manager.h"

namespace TessaryGame {

inline DayPeriod PeriodNow()
{
	const TimeManager* const clock = TimeManager::Instance();
	return clock ? DayPeriod(clock->behaviorType) : DayPeriod::None;
}

inline bool IsSupper() // the last meal of the day
{
	constexpr int supper = 5;
	return PeriodNow() == DayPeriod::Meal && TimeManager::Instance()->timeID == supper;
}

}
