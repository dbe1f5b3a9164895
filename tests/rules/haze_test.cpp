// How bad the air is, by the hour, the radar car's defence and the poison cloud.
#include "config/map_tables.h"
#include "map/world/map_manager.h"
#include "rules/camp/chapter_base.h"
#include "rules/camp/chapter_manager.h"
#include "rules/player_data.h"
#include "tests/rules/camp.h"

using namespace TessaryGame;

TEST(HazeTest, FollowsTheHourTheDefenceAndTheCloud)
{
	const Camp camp;
	Radarcar_Manage::SetData({Radarcar_Data{.ID = 1001,
	    .DaytimeHaze = {1, 2},
	    .DaytimeHazeDefenseMin = {11, 12},
	    .DaytimeHazeDefenseMax = {21, 22},
	    .NightHaze = {31, 32, 33},
	    .NightHazeDefenseMin = {41, 42, 43},
	    .NightHazeDefenseMax = {51, 52, 53},
	    .RampantDaytimeHaze = {61, 62, 63, 64},
	    .RampantNightHazeDefenseMax = {71, 72, 73, 74},
	    .DaySurvivor = .5,
	    .NightSurvivor = 2}});
	const struct
	{
		HazeState state;
		double haze;
	} cases[]{
	    {{.hour = 5}, 1},
	    {{.hour = 11}, 1},
	    {{.hour = 12}, 2},
	    {{.hour = 18, .people = 10}, 7},
	    {{.isSmallDefence = true, .hour = 6}, 11},
	    {{.isSmallDefence = true, .isLargeDefence = true, .hour = 6}, 21},
	    {{.isDay = false, .hour = 19}, 31},
	    {{.isDay = false, .hour = 22, .people = 3}, 38},
	    {{.isDay = false, .hour = 1}, 32},
	    {{.isDay = false, .isSmallDefence = true, .hour = 2}, 43},
	    {{.isDay = false, .isLargeDefence = true, .hour = 4}, 53},
	    {{.poisonCloud = true, .poisonOpenTime = 121}, 61},
	    {{.poisonCloud = true, .poisonOpenTime = 120}, 62},
	    {{.poisonCloud = true, .poisonOpenTime = 30}, 64},
	    {{.poisonCloud = true, .poisonIndex = 1, .poisonOpenTime = 150}, 63},
	    {{.isDay = false, .isLargeDefence = true, .poisonCloud = true, .poisonIndex = 1, .poisonOpenTime = 221}, 71},
	};
	for(const auto& [state, haze] : cases)
		EXPECT_EQ(HazeRules::ComputeHaze(state), haze)
		    << "hour " << state.hour << ", cloud for " << state.poisonOpenTime;
	EXPECT_FALSE(HazeRules::ComputeHaze({.radarLv = 2})) << "a level without a row";
}

TEST(HazeTest, TheAirOfTheFirstChapterIsFineWithTheSmallDefence)
{
	const Camp camp;
	for(int level = 1; level <= int(Radarcar_Manage::DataArray().size()); ++level)
		for(int hour = 0; hour < 24; ++hour)
		{
			const bool isDay = hour >= 5 && hour < 19;
			const HazeState state{.radarLv = level, .isDay = isDay, .isSmallDefence = true, .hour = hour, .people = 10};
			EXPECT_LT(HazeRules::ComputeHaze(state), 50) << "level " << level << " at " << hour;
		}
}

TEST(HazeTest, EveryCloudLeavesAndSomeCampsSeeNoneAgain)
{
	const struct
	{
		const char* camp;
		int highest;
		bool isAtLastLevel;
		bool comesBack;
	} cases[]{{"the newest", 3, false, true}, {"with the Lampwagon at its last level", 3, true, false},
	    {"one that was left behind", 4, false, false}};
	for(const auto& [what, highest, isAtLastLevel, comesBack] : cases)
	{
		Camp camp(3);
		host::New("ChapterManager").Add<ChapterManager>();
		Camp::Data::g_playerData().maxChapterID = highest;
		ChapterBase& chapter = camp.Chapter();
		chapter.newbieDic.Set(1028, 1); // from then on it is away for six minutes
		chapter.radMaxLv = isAtLastLevel;
		chapter.poisonCloud = true;
		chapter.poisonOpenTime = 60;
		camp.host.RunFor(61);
		EXPECT_FALSE(chapter.poisonCloud) << what;
		camp.host.RunFor(6 * 60 + 1);
		EXPECT_EQ(chapter.poisonCloud, comesBack) << what;
	}
}
