#pragma once
#include "engine/base.h"
#include "host/basics/datetime.h"

namespace TessaryGame {

// A box that opens free of charge once in some hours, and once more for a film after each free opening. All times are
// ticks; 0 is none.
struct BoxTimers
{
	int64_t freeOpenTime = 0, freeOutTime = 0; // when the free opening was used, and when it returns
	int watchAdCount = 0; // openings for a film that are left
	int64_t openTime = 0, outTime = 0; // the same times of the last opening for a film
	bool isWatchbox = true; // no film was watched yet
	bool isFreeOpenbox = true;
	DateTime shopToday;

	void SetFreeData(int addHours); // the free opening is used
	void SetWatchData(int addHours); // the one for a film
	bool CheckFreeOpenbox() const { return isFreeOpenbox; }
	bool CheckWatchOpenbox() const { return watchAdCount > 0; }
	bool CheckRed() const { return isFreeOpenbox; }

	void CheckNoWatchOut(); // the free opening returns when its time has come
	void CheckNoWatchOutFunc(); // from now on once a second

	void ResetTime(); // for developers: free at once
};

// The free supply box. It also counts the openings of a turn, in which one rare hero comes for certain.
struct BoxSaveData : BoxTimers
{
	int watchAdNum = 5;
	int curTurn = 1, turnTotalCount = 20;
	int turnCount = 1; // place of the next opening in its turn
	bool isGetCurTurn = false; // the rare hero of this turn was there
	int IsOpenAdVersion = 0;

	void NextOfTurn(); // a free box or one for a film was opened
	void ResetData();
	void Fields(FieldList&);
};

// The free box of the diary.
struct DiarySaveData : BoxTimers
{
	int freeOpenBoxCount = 1, freeOpenBoxNum = 1, watchAdNum = 1;

	void Fields(FieldList&);
};

}
