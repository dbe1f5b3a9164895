#pragma once
#include "engine/saves/data_base.h"

namespace TessaryGame {

// How far the player has come along the 500 stages, and what the best of them pays in courage while nobody looks.
struct CheckPointSaveData : DataBase
{
	static constexpr int firstCheckPoint = 1001;

	int maxCheckPoint = 0; // the highest stage that was won, 0: none
	int64_t hangUPTime = 0; // since when the idle income has been piling up, in ticks; 0: it has not begun

	int GetNextCheckPoint() const; // the one to fight now
	void PassCheckPoint(int checkPointID);

	void BeginHangUPTime(); // only the first time changes anything
	void ReSetHangUPExp(); // it was paid out and begins anew
	int GetHangUPTime() const; // minutes until it is full
	int GetHangUPTimeSecond() const;
	int GetBeginHangUPExpTime() const; // whole minutes so far
	int GetBeginHangUPExpTimeSecond() const;
	bool IsMaxHangUPTime() const;

	int64_t GetBeginHangUPExp() const; // courage so far
	int64_t GetBeginHangUPExpCheckPoint() const { return GetBeginHangUPExpCheckPoint(maxCheckPoint); }
	static int64_t GetBeginHangUPExpCheckPoint(int checkPointID); // courage a minute with that stage as the best one
	void GetHangUPExp(); // pays it out without showing it

	void Fields(FieldList&);
};

}
