#pragma once
#include "engine/singleton.h"
#include "host/basics/ordered_map.h"

namespace TessaryGame {

// The work or decoration levels of one building in groups, which panels show as bars that fill up. Rows are named by
// their keys: building x 1000 + level.
struct buildWorkUpgrade
{
	struct Group
	{
		int first = 0, last = 0; // rows
		bool isShow = false; // its last row offers something to look forward to
		float offSet() const { return last > first ? 1.f / float(last - first) : 1.f; } // of the bar, each level
	};
	OrderedMap<int, Group> workLvRateDic;
	OrderedMap<int, double> workUpgradeTypeDic; // what each row gives

	int GetLvRateNext(int buildIdx) const; // the next last row of a group, -1: none
	bool GetIsLvToMax(int rateShow, int buildId) const;
	bool GetBuildRateShow(int buildid, int rateShow) const;
	int GetBuildRateNum(int rateShow) const; // its last row, 0: no such group
	float GetBuildRateOffset(int rateShow) const;
	double GetBuildUpgradeType(int buildCurId) const;
	double GetBuildUpgradeTypeCell(int buildCurId) const; // how much more than the level before it, -1: no such row
	float GetWorkLvToLoadLv(int buildId, int rate) const; // levels to the end of the group
};

struct buildUpManager : CSingleton<buildUpManager>
{
	void LoadData(); // after each load of the tables

	const buildWorkUpgrade* GetBuildWorkUpgrade(int buildId) const; // none without such levels
	const buildWorkUpgrade* GetDecoratioUpgrade(int buildId) const;
	static double GetWorkUpgradeTypeNumRatio(int buildid); // how many times the level before it a row gives, 1: no leap
	static double GetDecoratioUpgradeTypeNumRatio(int buildid);

private:
	OrderedMap<int, buildWorkUpgrade> workUpList, decoratioUpList;
};

}
