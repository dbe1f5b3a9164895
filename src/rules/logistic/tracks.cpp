/*
 * Follows two reward tracks by what the player holds: fuel for the balloon and score for the
 * points.
 */
#include "rules/logistic/tracks.h"
#include "config/json_manager.h"
#include "config/logistic_rank_tables.h"
#include "host/files/fields.h"
#include "rules/logistic/profile.h"
#include "rules/logistic/save_data.h"
#include "rules/player_data_manager.h"

namespace TessaryGame {

HOST_FIELDS(ActiveFlyHighestData, flyHight, flyContentInitY, flyHelicopterInitY, lastFuelBottle, flyHighGetRewardDic)
HOST_FIELDS_OF(LogisticsIntegralData, IntegralData, curLevel)

void ActiveFlyHighestData::UpdateData()
{
	const double fuel = PlayerDataManager::GetItemNum(FlyFuel);
	// A reached step is entered once as not taken. The check keeps a taken reward from being
	// reset, and steps stay when fuel drops.
	for(const Flytohigh_Data& step : Flytohigh_Manage::DataArray())
		if(step.FlyReach <= fuel && !flyHighGetRewardDic.Has(step.FlyId)) flyHighGetRewardDic[step.FlyId] = false;
}

int ActiveFlyHighestData::GetMinGas() const
{
	// The first match in table order wins; a step without an entry has not been reached.
	for(const Flytohigh_Data& step : Flytohigh_Manage::DataArray())
		if(const bool* const isTaken = flyHighGetRewardDic.Find(step.FlyId); isTaken && !*isTaken) return step.FlyReach;
	return 0;
}

void LogisticsIntegralData::Init()
{
	if(allRwardList.Empty()) InitData(PointsRewards_Manage::DataArray());
}

void LogisticsIntegralData::SetScoreLevel()
{
	const double score = PlayerDataManager::logisticsBaseData().acticeScore;
	// The comparison is strict: a score of exactly 100 has not passed a step at 100.
	curLevel = int(std::ranges::count_if(
	    JsonManager::Get().NeedIntegralDic, [=](const auto& step) { return step.second < score; }));
}

}
