#pragma once
#include "engine/saves/data_base.h"
#include "host/basics/datetime.h"
#include "host/basics/ordered_map.h"

namespace TessaryGame {

constexpr int gameSecondsPerSecond = 120; // so a game day lasts 12 minutes

// A time of day as the tables write it, "18:30", in hours: 18.5.
float HoursOfDay(string_view time);
string TimeOfDay(int64_t gameSeconds); // and back: "18:30"

// The game clock of one chapter. It keeps running while the game is closed.
struct TimeBase
{
	string GameSystemOpenTime; // when it was first opened, in ticks
	int64_t GameSystemTimeOut = 0; // when the chapter was last left, in ticks
	int64_t allTime = 0; // game seconds that were played, and those that were paid for while the game was closed

	void Open(); // only the first time changes anything
	int64_t GetGameSystemTime(int chapterID, DateTime at) const;
	void Fields(FieldList&);
};

struct TimeData : DataBase
{
	OrderedMap<int, TimeBase> timeDir; // by chapter or activity

	void OpenChapterGameSystemTime(int curChapterID) { timeDir[curChapterID].Open(); }
	int64_t GetGameSystem(bool nowOrSystemOut) const; // game seconds of the current chapter, now or when it was left
	DateTime GetSystemTimeOut() const;
	void MoveOnTo(int64_t gameSeconds); // the next time that the clock shows this time of day
	void SaveChapterTime(int chapterID); // the chapter is left now
	void DeleteChapterTime(int chapterID) { timeDir.Remove(chapterID); }
	void Fields(FieldList&);
};

}
