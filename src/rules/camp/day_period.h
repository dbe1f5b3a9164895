#pragma once
#include "rules/time_manager.h"

namespace TessaryGame {

enum class DayPeriod // what the clock asks of everybody
{
	None,
	Sleep,
	Work,
	Meal
};

inline DayPeriod PeriodNow()
{
	const TimeManager* const clock = TimeManager::Instance();
	return clock ? DayPeriod(clock->behaviorType) : DayPeriod::None;
}

}
