/*
 * Runs the current chapter's clock and tells others when day, night or period changes.
 * StartChapter reads the time from the saved data and starts two timers: one moves the clock on in
 * small steps, the other makes the registered calls once a second. Each step goes through SetTime,
 * which renews the text first because the day and period checks read it. The tutorial can hold the
 * clock at the end of a step's time span, and SetTimeStop releases it and brings the saved clock
 * back into line.
 */
#include "rules/time_manager.h"
#include "config/json_manager.h"
#include "host/basics/numbers.h"
#include "host/files/fields.h"
#include "rules/camp/camp_day.h"
#include "rules/camp/chapter_base.h"
#include "rules/day_events.h"
#include "rules/player_data_manager.h"
#include "rules/time_data.h"

namespace TessaryGame {

HOST_COMPONENT(TimeManager)

namespace {

constexpr float tick = 0.025f;
constexpr int gameSecondsPerTick = 3;
// The step must match the speed of the saved clock, 120 * 0.025 = 3, or the running time would
// drift from the one read at the next start.
static_assert(gameSecondsPerTick == int(gameSecondsPerSecond * tick + 0.5f));

// The times of day between which the pending tutorial step can be done; empty when any time will do.
const vector<string>& TimeOfTutorial()
{
	static const vector<string> any;
	const auto& guides = JsonManager::Get().chapterGuideDic;
	const auto guide = guides.find(PlayerDataManager::GetCurChapter().curNewbieID);
	return guide == guides.end() || guide->second.front()->timeStr.size() < 2 ? any : guide->second.front()->timeStr;
}

}

void TimeManager::StartChapter()
{
	timeIsStop = false;
	// Nothing is sent here: loading a time is no change of day or period for the listeners.
	SetTime(PlayerDataManager::timeData().GetGameSystem(true), false);
	// Timers of an earlier start go first; with two sets the clock would run twice as fast.
	StopTimers();
	Every(0, tick, [this] { UpdateTime(); });
	Every(0, 1, [this] { UpdateTimeFunc(); });
	HoldForTutorial();
}

void TimeManager::SetTime(int64_t seconds, bool isSend)
{
	sec = seconds;
	timeStr = TimeOfDay(sec);
	sumOrMoon = CkeckSumOrMoon(timeStr, isSend);
	behaviorType = SetTimeState(isSend);
}

void TimeManager::UpdateTime()
{
	if(timeIsStop) return;
	// Played time grows only on this path, so a held clock adds nothing to it or to the day
	// number.
	if(TimeBase* const played = PlayerDataManager::timeData().timeDir.Find(PlayerDataManager::GetCurChapterID()))
		played->allTime += gameSecondsPerTick;
	SetTime(sec + gameSecondsPerTick, true);
	if(!stopIsClose) CheckNewbieTime();
}

// --- Day, night and periods -------------------------------------------------------

int TimeManager::CkeckSumOrMoon(const string& time, bool isSend)
{
	const bool isDay = CampDay::IsLight(HoursOfDay(time));
	const int now = isDay ? 0 : 1;
	if(now != sumOrMoon)
	{
		// The new value is stored before the event is raised, so a listener that reads sumOrMoon
		// already finds it.
		sumOrMoon = now;
		if(isSend) Module<DayEvents>().ChangeDayNight.Raise(isDay);
	}
	return now;
}

int TimeManager::SetTimeState(bool isSend)
{
	const float hour = HoursOfDay(timeStr);
	for(const TimeSETime& period : CampDay::Instance().periods)
	{
		// The start belongs to a period and the end does not: one from 6 to 18 holds 06:00, while
		// 18:00 falls to the next. If no period fits, the old behaviour stays.
		if(hour < period.startTime || hour >= period.endTime) continue;
		startTimeM = period.startTime * 60;
		outTimeM = period.endTime * 60;
		if(period.behaviorType != behaviorType)
		{
			// The event goes out before behaviorType changes, so listeners have to take the new
			// period from the second argument.
			if(isSend) Module<DayEvents>().ChangeTimeType.Raise(behaviorType, period.behaviorType);
			return behaviorType = period.behaviorType;
		}
		timeID = period.timeID;
	}
	return behaviorType;
}

float TimeManager::localBehaviorLoading() const
{
	// Both bounds are 0 until a period has been found, and this avoids dividing by zero. From 360
	// to 720 minutes, 09:00 gives 0.5.
	if(outTimeM <= startTimeM) return 0;
	return float(Round((HoursOfDay(timeStr) * 60 - startTimeM) / (outTimeM - startTimeM), 2));
}

bool TimeManager::IsInTime(const vector<string>& str) const
{
	if(str.size() < 2) return true;
	// The two times are put in order, so a span cannot cross midnight: "22:00" and "06:00" mean
	// 06:00 to 22:00.
	const auto [from, to] = std::minmax({HoursOfDay(str[0]), HoursOfDay(str[1])});
	const float now = HoursOfDay(timeStr);
	return from <= now && now <= to;
}

int TimeManager::GetChapterDayNum() const
{
	const TimeBase* const time = PlayerDataManager::timeData().timeDir.Find(PlayerDataManager::GetCurChapterID());
	return time ? int(time->allTime / 86400) : 0;
}

float TimeManager::GetSystemOutTimeStamp() const
{
	return HoursOfDay(TimeOfDay(PlayerDataManager::timeData().GetGameSystem(false)));
}

void TimeManager::TextSetBehavior(int txtType)
{
	const vector<TimeSETime>& periods = CampDay::Instance().periods;
	const auto next = std::ranges::find(periods, txtType, &TimeSETime::behaviorType);
	// One minute before the start, a day ahead so that a start at 0 does not go negative: 6 gives
	// 107940, which reads "05:59". The next tick works out the period.
	if(next != periods.end()) sec = std::lround(next->startTime + 24) * 3600 - 60;
}

// --- The tutorial -----------------------------------------------------------------

void TimeManager::SetTimeStop(bool isStop)
{
	// Only a change from held to running counts as a release. The saved clock follows real time
	// and ran on meanwhile, so it has to be shifted to the time at which this one stood.
	const bool isReleased = std::exchange(timeIsStop, isStop) && !isStop;
	if(isReleased) PlayerDataManager::timeData().MoveOnTo(sec); // or it would jump when the chapter starts again
	// From now on UpdateTime no longer lets the tutorial stop the clock; HoldForTutorial can still
	// do so when a chapter starts.
	if(!isStop) stopIsClose = true;
}

// A chapter that opens outside the time that its tutorial step needs is put to the end of that time and waits there.
void TimeManager::HoldForTutorial()
{
	const vector<string>& time = TimeOfTutorial();
	if(time.empty() || IsInTime(time)) return;
	timeIsStop = true;
	SetTime(std::lround(HoursOfDay(time[1]) * 60) * 60, true);
}

void TimeManager::CheckNewbieTime()
{
	const vector<string>& time = TimeOfTutorial();
	if(!time.empty() && HoursOfDay(time[1]) <= HoursOfDay(timeStr)) timeIsStop = true;
}

// --- Calls once a second ----------------------------------------------------------

void TimeManager::RegisterUpdateFun(const void* owner, Action func)
{
	// An empty function is ignored and leaves the owner's earlier call in place.
	if(!func) return;
	RemoveUpdateFun(owner);
	UpdateTimeFunList.push_back({owner, std::move(func)});
}

void TimeManager::RemoveUpdateFun(const void* owner)
{
	std::erase_if(UpdateTimeFunList, [=](const Call& call) { return call.owner == owner; });
}

void TimeManager::UpdateTimeFunc()
{
	// The walk uses a copy because a call may add or remove entries, itself included. The second
	// look at the live list skips owners removed during this round. All this goes on while the
	// clock is held.
	for(const Call& call : vector(UpdateTimeFunList))
		if(Contains(UpdateTimeFunList, call)) call.func();
}

}
