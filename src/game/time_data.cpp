/*
 * Derives a chapter's game time from two stored moments, its first opening and its last leaving,
 * instead of counting it up. OpenChapterGameSystemTime must have filled a chapter's entry before
 * its time is read.
 */
#include "game/time_data.h"
#include "engine/player_data_manager.h"
#include "engine/time_help.h"
#include "host/fields.h"
#include "host/log.h"

namespace TessaryGame {

HOST_FIELDS(TimeBase, GameSystemOpenTime, GameSystemTimeOut, allTime)
HOST_FIELDS(TimeData, timeDir)

void TimeData::OpenChapterGameSystemTime(int curChapterID)
{
	TimeBase& time = timeDir[curChapterID];
	const int64_t now = TimeHelp::GetNowTime().ticks;
	// Only unset values are filled, so opening a chapter again does not restart its clock.
	if(time.GameSystemTimeOut == 0) time.GameSystemTimeOut = now;
	if(time.GameSystemOpenTime.empty()) time.GameSystemOpenTime = std::to_string(now);
}

int64_t TimeData::GetGameSystem(bool nowOrSystemOut) const
{
	const TimeBase* time = timeDir.Find(PlayerDataManager::GetCurChapterID());
	if(!time) return 0;
	const DateTime end = nowOrSystemOut ? TimeHelp::GetNowTime() : DateTime(time->GameSystemTimeOut);
	// A real second is 120 game seconds, so 30 seconds make a game hour. std::stoll throws on an
	// empty text.
	return 120 * int64_t(TimeHelp::DiffSecondByTwoDateTime(end, DateTime(std::stoll(time->GameSystemOpenTime))));
}

DateTime TimeData::GetSystemTimeOut() const
{
	const TimeBase* time = timeDir.Find(PlayerDataManager::GetCurChapterID());
	return time ? DateTime(time->GameSystemTimeOut) : DateTime();
}

void TimeData::SaveChapterTime(int chapterID)
{
	Log("........保存章节时间...." + std::to_string(chapterID));
	// A chapter without an entry is left without one.
	if(TimeBase* time = timeDir.Find(chapterID)) time->GameSystemTimeOut = TimeHelp::GetNowTime().ticks;
}

}
