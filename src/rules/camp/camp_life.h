#pragma once
#include "host/basics/datetime.h"
#include "host/basics/ordered_map.h"
#include "rules/camp/bad_air.h"
#include "rules/camp/camp_day.h"
#include "rules/reward_info.h"

namespace TessaryGame {

struct BuildSaveBase;
struct ChapterBase;

// The current chapter lives on without its scene, by the rules that hold in it. People are where the clock sends them;
// only their walks are left out. Time passes in steps of at most an hour of the camp's day, and none of them reaches
// past a moment in which something changes. Nobody is lost on the way: that is for the caller to decide.
class CampLife
{
public:
	double pace = 1; // of the workshops, not of those who cook and farm
	double yield = 1; // how much more comes out of the same work
	int lampOut = 0; // seconds until the lamp had burnt its last fuel; 0: it did not
	vector<int> dying; // of an illness; they have lain down again

	CampLife(DateTime begin, double hour); // of the camp's day at that moment
	void Pass(double seconds);

	// Books what was made and used up since the last time, and answers each stock's change.
	OrderedMap<int, double> Book();

private:
	struct Workshop
	{
		const BuildSaveBase* build;
		int type;
		vector<RewardInfo> uses, gives; // in each cycle
		double cycles = 0; // of this step
	};
	struct Stock
	{
		double had = 0, change = 0;
		double Now() const { return std::max(had + change, 0.); }
	};

	double Step(double most);
	double Hour() const;
	void BeginPeriod();
	void ReadWorkshops();
	void Work(double seconds);
	void Sell(double seconds);
	void Burn(double seconds);
	void Breathe(double seconds);
	void Serve();
	void Live(double seconds);
	void Heal(double seconds);
	Stock& Of(int item);

	ChapterBase& chapter;
	const DateTime begin;
	const double beginHour;
	double passed = 0;
	DayPeriod doing = DayPeriod::None;
	vector<Workshop> workshops;
	DateTime boostEnds; // the next one
	OrderedMap<int, Stock> stocks;
	BadAir air;
	array<int, 5> airDependsOn{};
};

}
