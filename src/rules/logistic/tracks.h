#pragma once
#include "host/basics/ordered_map.h"
#include "rules/points_track.h"

namespace TessaryGame {

// The balloon: fuel lifts it from step to step, and each step has a reward. The fuel is not spent.
struct ActiveFlyHighestData
{
	double flyHight = 0, flyContentInitY = 0, flyHelicopterInitY = 0; // where its view stood last
	int lastFuelBottle = 0;
	OrderedMap<int, bool> flyHighGetRewardDic; // steps that were reached, and whether their reward was taken

	void UpdateData(); // after every change of the fuel
	int GetMinGas() const; // fuel of the first step whose reward waits, 0: none
	bool IsAwardNotClaimed() const { return GetMinGas() > 0; }
	bool IsShowRed() const { return IsAwardNotClaimed(); }
	void Fields(FieldList&);
};

// The way of points.
struct LogisticsIntegralData : IntegralData
{
	int curLevel = 0; // steps that the score has passed

	void Init(); // fills an empty record
	void SetScoreLevel();
	void Fields(FieldList&);
};

}
