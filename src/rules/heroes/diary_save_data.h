#pragma once
#include "engine/base.h"
#include "host/datetime.h"

namespace TessaryGame {

// The shop's diary pack opens free of charge, then once more for an ad, then it rests for some hours. Stands in the
// shop's record. Times are ticks, 0: none.
struct DiarySaveData
{
	int64_t freeOpenTime = 0;
	int64_t freeOutTime = 0; // when it opens free of charge again
	int freeOpenBoxCount = 1, freeOpenBoxNum = 1;
	int watchAdCount = 0, watchAdNum = 1;
	int64_t openTime = 0, outTime = 0; // of the last ad
	bool isWatchbox = true, isFreeOpenbox = true;
	DateTime shopToday;

	bool CheckFreeOpenbox() const { return isFreeOpenbox; }
	bool CheckWatchOpenbox() const { return watchAdCount > 0; }
	bool CheckRed() const { return isFreeOpenbox; }
	string GetCountdownTime() const; // until it opens free of charge
	static TimeSpan GetSubtractTime(int64_t outTime); // between that moment and now
	static string GetTimeSpanToStr(TimeSpan ts);

	void SetFreeData(int addHours); // it was opened free of charge
	void SetWatchData(int addHours); // it was opened for an ad
	void CheckNoWatchOut(); // ends the rest when its time has come
	void CheckNoWatchOutFunc(); // from now on each second

	// For developers.
	void ResetData();
	void ResetTime();
	void SetFreeOpenBox(bool isFree) { isFreeOpenbox = isFree; }

	void Fields(FieldList&);
};

}
