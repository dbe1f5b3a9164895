#pragma once
#include "engine/singleton.h"

namespace TessaryGame {

// The running clock of the current chapter.
class TimeManager : public Singleton<TimeManager>
{
public:
	int64_t sec = 0; // game second
	string timeStr = "00:00";
	int behaviorType = 0; // 1 sleep, 2 work, 3 meals
	int sumOrMoon = 0; // 0 day, 1 night
	int timeID = 0;

	void StartChapter();
	void SetTimeStop(bool) {}
	void Fields(FieldList&) override;
};

}
