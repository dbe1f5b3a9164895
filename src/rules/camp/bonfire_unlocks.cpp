/*
 * Lists what a building opens on reaching a level, with rows of the same type gathered into one
 * entry. New buildings come first, then further levels of buildings, each in the order of their
 * table.
 */
#include "rules/camp/bonfire_unlocks.h"
#include "config/building_tables.h"

namespace TessaryGame {

namespace {

// The first restriction is the one that players are told of.
template<class Row>
bool IsOpenedBy(const Row& row, int radarCar, int level)
{
	// The level must match exactly: a row that asks for 5 is listed at 5 and not at 6. The tests
	// for empty lists must come before the access to their first element.
	return !row.UpgradeRestrictions.empty() && row.UpgradeRestrictions[0] == radarCar &&
	    !row.UpgradeRestrictionsLv.empty() && row.UpgradeRestrictionsLv[0] == level;
}

void Count(vector<BonfireUnlock>& unlocks, int buildType, int buildId, bool isNew)
{
	const auto known = std::ranges::find_if(
	    unlocks, [&](const BonfireUnlock& unlock) { return unlock.buildType == buildType && unlock.isNew == isNew; });
	// Three rows of one type give one entry with count 3, which keeps the buildId of the first.
	// New buildings and new levels of that type stay apart.
	if(known != unlocks.end())
		++known->count;
	else
		unlocks.push_back({buildType, buildId, isNew, 1});
}

}

vector<BonfireUnlock> GetBonfireUnlocks(int radarCar, int level)
{
	vector<BonfireUnlock> unlocks;
	for(const BuildChapter_Data& row : BuildChapter_Manage::DataArray())
		if(IsOpenedBy(row, radarCar, level)) Count(unlocks, row.BuildType, row.ID, true);
	for(const BuildLevelChapter_Data& row : BuildLevelChapter_Manage::DataArray())
		if(IsOpenedBy(row, radarCar, level)) Count(unlocks, row.BuildType, row.BuildId, false);
	return unlocks;
}

}
