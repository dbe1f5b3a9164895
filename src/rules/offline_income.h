#pragma once
#include "host/ordered_map.h"
#include "rules/time_manager.h"

namespace TessaryGame {

struct ChapterBase;

// How an absence falls on the periods of the game day. Everything is in real seconds.
struct AbsenceSplit
{
	struct Meal
	{
		float length = 0;
		int times = 0; // how often one began
	};
	int seconds = 0;
	float sleep = 0, work = 0;
	int workPeriods = 0; // that began
	vector<Meal> meals;
};
AbsenceSplit SplitAbsence(const vector<TimeSETime>& periods, float leftAt, int seconds); // leftAt: hour of the day

// What a camp does while the game is closed.
struct OfflineIncome
{
	struct Rest
	{
		int workerId = 0;
		double hungry = 0, tired = 0;
	};
	OrderedMap<int, double> items; // gains, and losses of no more than there is
	vector<Rest> people;
	int lampOut = 0; // seconds until the radar car had burnt its last fuel; 0: it did not
};
OfflineIncome ComputeOfflineIncome(const ChapterBase& chapter, const AbsenceSplit& absence); // changes nothing

namespace GlobeFunction {

int LongestAbsence(); // that is paid, in seconds

}

}
