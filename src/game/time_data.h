#pragma once
#include "engine/data_base.h"
#include "host/datetime.h"
#include "host/ordered_map.h"

namespace TessaryGame {

// The game clock of one chapter. It keeps running while the game is closed.
struct TimeBase
{
	string GameSystemOpenTime; // when it was first opened
	int64_t GameSystemTimeOut = 0; // when the chapter was last left, in ticks
	int64_t allTime = 0; // game seconds that were played

	void Fields(FieldList&);
};

struct TimeData : DataBase
{
	OrderedMap<int, TimeBase> timeDir;

	void OpenChapterGameSystemTime(int curChapterID);
	int64_t GetGameSystem(bool nowOrSystemOut) const; // game seconds of the current chapter, now or when it was left
	DateTime GetSystemTimeOut() const;
	void SaveChapterTime(int chapterID); // the chapter is left now
	void DeleteChapterTime(int chapterID) { timeDir.Remove(chapterID); }
	void Fields(FieldList&);
};

}
