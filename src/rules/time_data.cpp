/*
 * Derives each chapter's game clock from real time instead of counting it. A record keeps the
 * moment of opening in ticks; the time since then, multiplied by gameSecondsPerSecond and added to
 * the chapter's start time, is the clock. Moving the clock on therefore means moving the opening
 * back. Open has to run for a chapter before the queries give more than their defaults.
 */
#include "rules/time_data.h"
#include "config/map_tables.h"
#include "engine/time_help.h"
#include "host/basics/log.h"
#include "host/basics/parse.h"
#include "host/files/fields.h"
#include "rules/player_data_manager.h"

namespace TessaryGame {

HOST_FIELDS(TimeBase, GameSystemOpenTime, GameSystemTimeOut, allTime)
HOST_FIELDS(TimeData, timeDir)

float HoursOfDay(string_view time)
{
	// Text without a colon is logged and gives 0, so the caller goes on with midnight.
	int64_t hours = 0, minutes = 0;
	const size_t colon = time.find(':');
	if(colon == string_view::npos || !ParseNumber(time.substr(0, colon), hours) ||
	    !ParseNumber(time.substr(colon + 1), minutes))
		Log(Level::Error, "no time of day: " + string(time));
	return float(hours) + float(minutes) / 60;
}

string TimeOfDay(int64_t gameSeconds)
{
	// Whole days and single seconds are dropped: 153000 is hour 42 and minute 30, which reads
	// "18:30".
	const int hour = int(gameSeconds / 3600 % 24), minute = int(gameSeconds / 60 % 60);
	return TimeHelp::GetNumberWithZero(hour) + ":" + TimeHelp::GetNumberWithZero(minute);
}

void TimeBase::Open()
{
	const int64_t now = TimeHelp::GetNowTime().ticks;
	int64_t opened = 0;
	if(GameSystemTimeOut == 0) GameSystemTimeOut = now;
	// An opening time that is no number or is negative is replaced by now, which starts this clock
	// afresh.
	if(!ParseNumber(GameSystemOpenTime, opened) || opened < 0) GameSystemOpenTime = std::to_string(now);
	allTime = std::clamp<int64_t>(allTime, 0, int64_t(1) << 40); // a damaged record may hold any number
}

int64_t TimeBase::GetGameSystemTime(int chapterID, DateTime at) const
{
	const Chapter_Data* const chapter = Chapter_Manage::GetDataByID(chapterID);
	// Rounding to whole minutes removes the float error: "08:20" is about 8.3333 hours, 500
	// minutes, 30000 seconds.
	const int64_t start = chapter ? std::lround(HoursOfDay(chapter->StartTime) * 60) * 60 : 0;
	int64_t opened = at.ticks;
	ParseNumber(GameSystemOpenTime, opened);
	// A device clock set back before the opening gives 0 passed seconds, not a negative time. Ten
	// real seconds give 1200 game seconds.
	const int passed = TimeHelp::DiffSecondByTwoDateTime(std::max(at, DateTime(opened)), DateTime(opened));
	return start + int64_t(passed) * gameSecondsPerSecond;
}

int64_t TimeData::GetGameSystem(bool nowOrSystemOut) const
{
	const int chapter = PlayerDataManager::GetCurChapterID();
	const TimeBase* const time = timeDir.Find(chapter);
	if(!time) return 0;
	return time->GetGameSystemTime(
	    chapter, nowOrSystemOut ? TimeHelp::GetNowTime() : DateTime(time->GameSystemTimeOut));
}

DateTime TimeData::GetSystemTimeOut() const
{
	const TimeBase* const time = timeDir.Find(PlayerDataManager::GetCurChapterID());
	return time ? DateTime(time->GameSystemTimeOut) : DateTime();
}

void TimeData::MoveOnTo(int64_t gameSeconds)
{
	constexpr int64_t aDay = 24 * 3600, ticksASecond = 10'000'000;
	TimeBase* const time = timeDir.Find(PlayerDataManager::GetCurChapterID());
	int64_t opened = 0;
	if(!time || !ParseNumber(time->GameSystemOpenTime, opened)) return;
	// Adding a day before the remainder keeps the wait from 0 to below one day. From 18:30 (66600)
	// to 06:00 (21600) it is 41400 game seconds, so the opening moves back 345 real seconds.
	const int64_t wait = (gameSeconds % aDay + aDay - GetGameSystem(true) % aDay) % aDay;
	time->GameSystemOpenTime = std::to_string(opened - wait * ticksASecond / gameSecondsPerSecond);
}

void TimeData::SaveChapterTime(int chapterID)
{
	Log("........保存章节时间...." + std::to_string(chapterID));
	if(TimeBase* const time = timeDir.Find(chapterID)) time->GameSystemTimeOut = TimeHelp::GetNowTime().ticks;
}

}
