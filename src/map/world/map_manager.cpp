/*
 * Works out how bad the air is, passes it on, and drives the clocks of the map once a frame.
 * Created collects debris and ground by building number and computes the first haze; a change of
 * day and night, a poison cloud or RefreshHaze computes it again. CalculateHaze stores the value,
 * raises HazeChangeEvent and tells `air`, which Frame lets run ahead of the boxes.
 */
#include "map/world/map_manager.h"
#include "config/building_tables.h"
#include "config/haze_const.h"
#include "config/map_tables.h"
#include "game/globe_function.h"
#include "host/basics/parse.h"
#include "host/files/fields.h"
#include "map/world/capter_camera_set.h"
#include "rules/camp/build_rules.h"
#include "rules/camp/camp_events.h"
#include "rules/camp/chapter_base.h"
#include "rules/camp/day_period.h"
#include "rules/day_events.h"
#include "rules/player_data_manager.h"
#include "rules/time_manager.h"
#include "rules/tutorial.h"

namespace TessaryGame {

HOST_COMPONENT(MapManager)

// --- The map ------------------------------------------------------------------------

namespace {

bool IsDay()
{
	const TimeManager* const time = TimeManager::Instance();
	return !time || time->sumOrMoon == 0;
}

// "07:30" gives 7, and a text without a colon is read whole. Without a TimeManager the hour is 0.
int Hour()
{
	const TimeManager* const time = TimeManager::Instance();
	int64_t hour = 0;
	if(time) ParseNumber(string_view(time->timeStr).substr(0, time->timeStr.find(':')), hour);
	return int(hour);
}

}

void MapManager::Created()
{
	for(const BuildChapter_Data& row : BuildChapter_Manage::DataArray())
	{
		const string id = std::to_string(row.ID);
		if(Object* const debris = object.Child("obstacle_" + id)) obstacleDic.Set(row.ID, debris);
		if(Object* const ground = object.Child("build_" + id)) buildDic.Set(row.ID, ground);
	}
	FindBridge();
	CalculateHaze(IsDay(), true);
	Keep(Module<DayEvents>().ChangeDayNight.Listen([this](bool isDay) { CalculateHaze(isDay, true); }));
	Keep(Module<CampEvents>().PoisonCloudEvent.Listen([this](int chapter, bool) {
		if(chapter == PlayerDataManager::GetCurChapterID()) CalculateHaze(IsDay(), true);
	}));
}

void MapManager::Started()
{
	FindRepairs();
	OpenAllBox();
}

void MapManager::HideObstacle(int buildID, bool show)
{
	if(const Ref<Object>* const debris = obstacleDic.Find(buildID); debris && *debris) (*debris)->Show(show);
	if(const Ref<Object>* const ground = buildDic.Find(buildID); ground && *ground) (*ground)->Show(!show);
}

double MapManager::ComputeHaze(bool isDay) const
{
	const HazeState state = HazeRules::StateOf(PlayerDataManager::GetCurChapter(), isDay, Hour());
	// Where the rules give no value the last one stays, which is -1 at the very start.
	return HazeRules::ComputeHaze(state).value_or(hazeValue);
}

void MapManager::CalculateHaze(bool isDay, bool isCheck)
{
	if(PlayerDataManager::IsActivity()) return;
	// ComputeHaze runs before the exchange stores anything, so its fallback still reads the old
	// value.
	const double old = std::exchange(hazeValue, ComputeHaze(isDay));
	Module<CampEvents>().HazeChangeEvent.Raise(float(old), float(hazeValue));
	CapterCameraSet* const camera = CapterCameraSet::Instance();
	// The first value replaces -1 and so brings no smoke, although Created asks for the check.
	if(old != -1 && hazeValue > old && isCheck && camera) camera->PlaySmoke(true, true);
	// The event above goes out even for an unchanged value; `air` hears only of changes.
	if(hazeValue != old) air.HazeIs(hazeValue);
}

bool MapManager::IsAirBad() const { return hazeValue >= AppConst::DangerousHealthHaze; }

void MapManager::RefreshHaze() { CalculateHaze(IsDay(), false); }

void MapManager::Frame(float dt)
{
	if(PlayerDataManager::IsDoNewbie(OpeningGuide) || PlayerDataManager::IsActivity()) return;
	// The boxes stand still during such a meal too, since StepBoxes comes after this return.
	if(air.illNeedTime > 0 && PeriodNow() == DayPeriod::Meal) return; // nobody is disturbed at table
	if(air.Pass(dt)) Module<CampEvents>().BadAirEvent.Raise();
	StepBoxes(dt);
}

}
