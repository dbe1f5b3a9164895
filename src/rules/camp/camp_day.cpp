/*
 * Turns the chapter's time table into periods of the game day and answers which of them holds at
 * an hour, what part of the day a kind of period takes up, and whether it is light.
 */
#include "rules/camp/camp_day.h"
#include "config/app_const.h"
#include "config/map_tables.h"
#include "rules/time_data.h"

namespace TessaryGame {

static_assert(CampDay::secondsOfHour * gameSecondsPerSecond == 3600);

void CampDay::ReadTable()
{
	periods.clear();
	for(const Time_Data& row : Time_Manage::DataArray())
		periods.push_back({HoursOfDay(row.StartTime), HoursOfDay(row.EndTime), row.BehaviorType, row.TimeID});
}

// A gap in the table belongs to no period.
const TimeSETime& CampDay::At(float hour) const
{
	// Its behaviorType stays 0, which is DayPeriod::None.
	static const TimeSETime gap{0, 24};
	const auto found = std::ranges::find_if(
	    periods, [=](const TimeSETime& period) { return hour >= period.startTime && hour < period.endTime; });
	return found == periods.end() ? gap : *found;
}

float CampDay::PartOf(DayPeriod what) const
{
	float hours = 0;
	// Sleep from 22 to 24 and from 0 to 6 adds up to 8 hours, a third of the day, while Times
	// counts it as two.
	for(const TimeSETime& period : periods)
		if(period.behaviorType == int(what)) hours += period.endTime - period.startTime;
	return hours / 24;
}

int CampDay::Times(DayPeriod what) const
{
	return int(std::ranges::count(periods, int(what), &TimeSETime::behaviorType));
}

bool CampDay::IsLight(float hour)
{
	static const float dawn = HoursOfDay(AppConst::AtDawn), dark = HoursOfDay(AppConst::AtDark);
	return hour >= dawn && hour < dark;
}

}
