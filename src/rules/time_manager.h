#pragma once
#include "engine/singleton.h"

namespace TessaryGame {

// The running clock of the current chapter. It announces day and night and the periods of the day.
class TimeManager : public Singleton<TimeManager>
{
public:
	int64_t sec = 0; // game seconds
	string timeStr = "00:00";
	int behaviorType = 0; // DayPeriod
	int sumOrMoon = 0; // 0 day, 1 night
	int timeID = 0; // of the current period, one tick after the period has begun

	void StartChapter(); // sets it to the current chapter's time
	void SetTimeStop(bool isStop); // the tutorial holds it until the player has acted

	// Calls `func` once a second in every scene. Each owner has one such call; a new one replaces it.
	void RegisterUpdateFun(const void* owner, Action func);
	void RemoveUpdateFun(const void* owner);

	int GetChapterDayNum() const; // whole days that were played
	float GetSystemTimeTotalMinutes() const { return float(sec) / 60; }
	float GetSystemOutTimeStamp() const; // hour of the day at which the chapter was last left
	float localBehaviorLoading() const; // how far the current period has run, 0 to 1
	bool IsInTime(const vector<string>& str) const; // between two times of day, both included, in either order

	// Finds out whether it is day at a time and what is done now; with isSend everybody hears of a change.
	int CkeckSumOrMoon(const string& time, bool isSend);
	int SetTimeState(bool isSend);

	void TextSetBehavior(int txtType); // for developers: just before the first such period
	void Fields(FieldList&) override;

private:
	void UpdateTime();
	void UpdateTimeFunc();
	void SetTime(int64_t seconds, bool isSend);
	void HoldForTutorial();
	void CheckNewbieTime();

	struct Call
	{
		const void* owner;
		Action func;
		bool operator==(const Call& other) const { return owner == other.owner; }
	};
	vector<Call> UpdateTimeFunList;
	float startTimeM = 0, outTimeM = 0; // of the current period, in minutes
	bool timeIsStop = false;
	bool stopIsClose = false; // the tutorial has let go of it once
};

}
