/*
 * Works out how strong the haze is at one moment. StateOf gathers what matters from the chapter
 * into a HazeState, and ComputeHaze turns such a state into a number from the tables alone,
 * without looking at the chapter again. That number is a base value for the stage of day, night or
 * cloud, plus a share for each person.
 */
#include "rules/camp/haze.h"
#include "config/haze_const.h"
#include "config/map_tables.h"
#include "rules/camp/build_type.h"
#include "rules/camp/chapter_base.h"

namespace TessaryGame {

HazeState HazeRules::StateOf(const ChapterBase& chapter, bool isDay, int hour)
{
	const BuildSaveBase* const car = chapter.buildDic.Find(Lampwagon);
	// Filled in by position, so the order has to follow HazeState's fields. Without a Lampwagon
	// the level is 0.
	return {car ? car->buildLv : 0, isDay, chapter.radIsOpenMin, chapter.radIsOpenMax, hour, chapter.poisonCloud,
	    chapter.poisonIndex, chapter.poisonOpenTime, chapter.toolPeople};
}

int HazeRules::GetHazeIndex(bool isDay, int hour)
{
	if(isDay) return hour >= AppConst::DayChange;
	// Hours before noon belong to the night that began the day before: 2 counts as 26. So a change
	// at 2 is not yet reached at 23, but is at 3.
	const auto ofNight = [](int hour) { return hour < 12 ? hour + 24 : hour; };
	const auto& changes = AppConst::NightChange;
	return int(std::ranges::count_if(changes, [&](int change) { return ofNight(change) <= ofNight(hour); }));
}

int HazeRules::GetPoisonIndex(int poisonIndex, double poisonOpenTime)
{
	const auto& changes = poisonIndex != 0 ? AppConst::RampantChange5 : AppConst::RampantChange3;
	// The time left runs down, so the stage rises as it reaches each limit.
	return int(std::ranges::count_if(changes, [=](int change) { return poisonOpenTime <= change; }));
}

optional<double> HazeRules::ComputeHaze(const HazeState& state)
{
	using Row = Radarcar_Data;
	using Column = vector<double> Row::*;
	// By cloud, by night, and by defence: none, small, large.
	static constexpr Column columns[2][2][3]{
	    {{&Row::DaytimeHaze, &Row::DaytimeHazeDefenseMin, &Row::DaytimeHazeDefenseMax},
	        {&Row::NightHaze, &Row::NightHazeDefenseMin, &Row::NightHazeDefenseMax}},
	    {{&Row::RampantDaytimeHaze, &Row::RampantDaytimeHazeDefenseMin, &Row::RampantDaytimeHazeDefenseMax},
	        {&Row::RampantNightHaze, &Row::RampantNightHazeDefenseMin, &Row::RampantNightHazeDefenseMax}}};

	const Row* const row = Radarcar_Manage::GetDataByID(1000 + state.radarLv);
	if(!row) return {};
	const int defence = state.isLargeDefence ? 2 : state.isSmallDefence ? 1 : 0;
	const vector<double>& stages = row->*columns[state.poisonCloud][!state.isDay][defence];
	const int stage = state.poisonCloud ? GetPoisonIndex(state.poisonIndex, state.poisonOpenTime)
	                                    : GetHazeIndex(state.isDay, state.hour);
	// A column that is empty or too short for the stage gives no answer instead of a read past its
	// end.
	if(stage >= int(stages.size())) return {};
	return stages[stage] + (state.isDay ? row->DaySurvivor : row->NightSurvivor) * state.people;
}

}
