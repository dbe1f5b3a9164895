/*
 * Sorts the table rows of work and decoration levels by building and group, and answers from them
 * what a level gives and how far it is from the end of its group. LoadData fills both maps through
 * one template, which takes the value column as a member pointer; the lookups then work on one
 * building's part. The two ratio functions read the tables directly instead.
 */
#include "rules/camp/build_up_manager.h"
#include "config/building_tables.h"
#include "host/basics/log.h"

namespace TessaryGame {

namespace {

// Levels that share a WorkLvRate are one group. Each track keeps what a level gives in a column of its own.
template<class Row>
void ReadGroups(OrderedMap<int, buildWorkUpgrade>& buildings, Member<Row, double> value)
{
	buildings.Clear();
	for(const Row& row : Manage<Row>::DataArray())
	{
		buildWorkUpgrade& levels = buildings[row.ID / 1000];
		levels.workUpgradeTypeDic.Set(row.ID, row.*value);
		buildWorkUpgrade::Group& group = levels.workLvRateDic[row.WorkLvRate];
		// The first row seen opens the group and each later one moves its end, so first and last
		// are right only if the table lists rows in ascending order. Rows 3001 to 3004 in one
		// group give an offSet of 1 / 3.
		if(group.first == 0) group.first = row.ID;
		group.last = row.ID;
		group.isShow = row.RateShow > 0;
	}
}

template<class Row>
double Leap(const Row* row, int fromRate, Member<Row, double> value)
{
	const Row* const before = row ? Manage<Row>::GetDataByID(row->ID - 1) : nullptr;
	// Without a row before it, or with one that gives 0, there is nothing to divide by and the
	// answer is 1; 10 followed by 25 gives 2.5.
	return before && row->RateShow >= fromRate && before->*value != 0 ? row->*value / before->*value : 1;
}

}

void buildUpManager::LoadData()
{
	ReadGroups(workUpList, &BuildWorkUpgradeChapter_Data::WorkUpgradeTypeNum);
	ReadGroups(decoratioUpList, &BuildDecoratioChapter_Data::DecoratioUpgradeTypeNum);
}

// The pointer leads into a map that LoadData clears, so it must not be kept across a reload.
const buildWorkUpgrade* buildUpManager::GetBuildWorkUpgrade(int buildId) const { return workUpList.Find(buildId); }

const buildWorkUpgrade* buildUpManager::GetDecoratioUpgrade(int buildId) const { return decoratioUpList.Find(buildId); }

double buildUpManager::GetWorkUpgradeTypeNumRatio(int buildid)
{
	const auto* const row = BuildWorkUpgradeChapter_Manage::GetDataByID(buildid);
	return Leap(row, 2, &BuildWorkUpgradeChapter_Data::WorkUpgradeTypeNum);
}

double buildUpManager::GetDecoratioUpgradeTypeNumRatio(int buildid)
{
	const auto* const row = BuildDecoratioChapter_Manage::GetDataByID(buildid);
	if(!row) Log("GetDecoratioUpgradeTypeNumRatio=>" + std::to_string(buildid));
	return Leap(row, 2, &BuildDecoratioChapter_Data::DecoratioUpgradeTypeNum);
}

// --- One building's groups ----------------------------------------------------------

int buildWorkUpgrade::GetLvRateNext(int buildIdx) const
{
	// The comparison is strict: from 3005, the end of its own group, the answer is the end of the
	// next, say 3010.
	for(const auto& [rate, group] : workLvRateDic)
		if(group.last > buildIdx) return group.last;
	return -1;
}

bool buildWorkUpgrade::GetIsLvToMax(int rateShow, int buildId) const
{
	return workLvRateDic.Has(rateShow) && workUpgradeTypeDic.At(workUpgradeTypeDic.Size() - 1).first >= buildId;
}

bool buildWorkUpgrade::GetBuildRateShow(int buildid, int rateShow) const
{
	const Group* const group = workLvRateDic.Find(rateShow);
	return group && group->last != buildid && group->isShow;
}

int buildWorkUpgrade::GetBuildRateNum(int rateShow) const
{
	const Group* const group = workLvRateDic.Find(rateShow);
	return group ? group->last : 0;
}

float buildWorkUpgrade::GetBuildRateOffset(int rateShow) const
{
	const Group* const group = workLvRateDic.Find(rateShow);
	return group ? group->offSet() : 0;
}

double buildWorkUpgrade::GetBuildUpgradeType(int buildCurId) const
{
	const double* const value = workUpgradeTypeDic.Find(buildCurId);
	return value ? *value : 0;
}

double buildWorkUpgrade::GetBuildUpgradeTypeCell(int buildCurId) const
{
	// A missing level before it reads as 0, so a first level's whole value counts as its gain.
	return workUpgradeTypeDic.Has(buildCurId) ? GetBuildUpgradeType(buildCurId) - GetBuildUpgradeType(buildCurId - 1)
	                                          : -1;
}

float buildWorkUpgrade::GetWorkLvToLoadLv(int buildId, int rate) const
{
	const Group* const group = workLvRateDic.Find(rate);
	return group ? float(group->last - buildId) : 0;
}

}
