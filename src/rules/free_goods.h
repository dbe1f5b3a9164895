#pragma once
#include "engine/base.h"
#include "host/basics/datetime.h"

namespace TessaryGame {

// What a shop gives for nothing some times a day, and for films some times more. Between two of them one has to wait,
// except after the last free one.
class FreeGoods
{
public:
	struct Record // the counters, where the player's record has them
	{
		int &freeCount, &adCount; // that are left today
		DateTime& today;
		bool& isFreeCountDown;
		DateTime& freeCountDownOverTime;
		bool& isADCountDown;
		DateTime& adCountDownOverTime;
	};
	struct Terms // of the table
	{
		int FreeTime = 0, WatchAdTime = 0; // each day
		int FreeCd = 0, WatchAdCd = 0; // minutes
	};
	enum State
	{
		Free,
		Film,
		Waits, // until When()
		Over // for today
	};

	FreeGoods(Record record, Terms terms) : record(record), terms(terms) {}
	void Refill(); // on a new day of the device's calendar
	State Now();
	int FreeLeft() const { return record.freeCount; }
	int FilmsLeft() const { return record.adCount; }
	DateTime When() const; // something can be had again
	bool TakeFree();
	bool TakeFilm();

private:
	void EndWaits();
	Record record;
	Terms terms;
};

}
