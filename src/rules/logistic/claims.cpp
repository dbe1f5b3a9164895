#include "rules/logistic/claims.h"
#include "config/logistic_rank_tables.h"
#include "rules/events/activity_rotation.h"
#include "rules/godguns/guns_tasks.h"
#include "rules/godguns/range_income.h"
#include "rules/logistic/manager.h"
#include "rules/logistic/profile.h"
#include "rules/logistic/save_data.h"
#include "rules/player_data_manager.h"
#include "rules/reward.h"

namespace TessaryGame {

namespace {

LogisticsBaseData& Mode() { return PlayerDataManager::logisticsBaseData(); }

template<class Row>
PointsTrack PointsOf(const vector<Row>& rows)
{
	LogisticsIntegralData& points = Mode().integralData;
	if(points.allRwardList.Empty()) points.InitData(rows); // the player was not there yet
	vector<PointsTrack::Step> steps;
	for(const Row& row : rows) steps.push_back({row.ID, Widen(row.NeedIntegral, row.ZeroNum), row.IntegralIcon});
	return PointsTrack(std::move(steps), points.allRwardList, Mode().acticeScore);
}

}

// These tables are there in every chapter.
PointsTrack ActivityPoints()
{
	switch(Mode().activeID)
	{
	case ParcelYard: return PointsOf(ActivityHomepage1002_Manage::DataArray());
	case ToyWorks: return PointsOf(ActivityHomepage1003_Manage::DataArray());
	default: return PointsTrack({}, Mode().integralData.allRwardList, 0);
	}
}

OrderedMap<int, double> ClaimFlight(int stop)
{
	constexpr int bonus = 2;
	ActiveFlyHighestData& flight = Mode().activeFlyHighestData;
	const Flytohigh_Data* const row = Flytohigh_Manage::GetDataByID(stop);
	bool* const isTaken = flight.flyHighGetRewardDic.Find(stop);
	if(!row || !isTaken || *isTaken || row->FlyReach != flight.GetMinGas()) return {};
	*isTaken = true;
	OrderedMap<int, double> reward;
	const size_t count = std::min({row->FlyRewardType.size(), row->FlyReward.size(), row->FlyRewardNum.size()});
	for(size_t i = 0; i < count; ++i)
		if(row->FlyRewardType[i] == bonus)
			LogisticBaseManager::AddBuff(row->FlyReward[i]);
		else
			reward[row->FlyReward[i]] += row->FlyRewardNum[i];
	return reward;
}

// --- The end ----------------------------------------------------------------------------

static bool IsRange() { return PlayerDataManager::activeGameManageData().GetActivitieGameData(GodGunsEm); }

bool WasVisited() { return IsRange() ? !PlayerDataManager::godGunsSaveData().isFirstPlayGunGod : Mode().isInit; }

PointsTrack ReachedPoints()
{
	PointsTrack points = IsRange() ? RangePoints() : ActivityPoints();
	points.OpenReached();
	return points;
}

// The stops' table at home has only what outlasts the activity.
OrderedMap<int, double> FlightEndRewards()
{
	OrderedMap<int, double> rewards;
	for(const Flytohigh_Data& stop : Flytohigh_Manage::DataArray())
		if(const bool* const isTaken = Mode().activeFlyHighestData.flyHighGetRewardDic.Find(stop.FlyId);
		    isTaken && !*isTaken)
			for(const auto& [id, amount] : RewardOf(stop.FlyReward, stop.FlyRewardNum)) rewards[id] += amount;
	return rewards;
}

OrderedMap<int, double> TakeEndRewards()
{
	OrderedMap<int, double> rewards;
	PointsTrack points = ReachedPoints();
	for(int number = 1; number <= points.Count(); ++number)
		if(const optional<RewardInfo> reward = points.Claim(number)) rewards[reward->rewardId] += reward->rewardNum;
	for(const auto& [id, amount] : std::exchange(Mode().activeRankData.rankRewardDic, {})) rewards[id] += amount;
	for(const auto& [id, amount] : FlightEndRewards()) rewards[id] += amount;
	for(auto& [stop, isTaken] : Mode().activeFlyHighestData.flyHighGetRewardDic) isTaken = true;
	if(auto* const tasks = GunGodActivtityTaskManager::Instance(); tasks && IsRange())
		for(const auto& [id, amount] : tasks->ClaimAll()) rewards[id] += amount;
	return rewards;
}

void CloseActivity()
{
	Mode().End();
	PlayerDataManager::activeGameManageData().EndActivity();
}

}
