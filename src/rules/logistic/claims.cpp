/*
 * Works out what the delivery mode owes the player, during an activity and after it. Points,
 * balloon stops, tasks and the place in the ranking are kept in the mode's saved record, and the
 * tables say what each is worth. EndRewards gathers what is left from these sources and drops
 * items that belong to the activity. TakeEndRewards does the same and then closes the activity,
 * which takes the records away.
 */
#include "rules/logistic/claims.h"
#include "config/godguns_shop_tables.h"
#include "config/item_tables.h"
#include "config/local_json_data_loader.h"
#include "config/logistic_rank_tables.h"
#include "config/logistic_shop_tables.h"
#include "rules/events/activity_rotation.h"
#include "rules/godguns/range_income.h"
#include "rules/logistic/manager.h"
#include "rules/logistic/profile.h"
#include "rules/logistic/save_data.h"
#include "rules/player_data_manager.h"
#include "rules/reward.h"
#include "rules/services/event_logger.h"

namespace TessaryGame {

namespace {

LogisticsBaseData& Mode() { return PlayerDataManager::logisticsBaseData(); }

template<class Row>
PointsTrack PointsOf(const vector<Row>& rows)
{
	// The track gets this saved list by name, next to the steps from the table, so the list has to
	// be filled before it is built.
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
	// No steps and no points, but still the saved list, so callers get a track in this case too.
	default: return PointsTrack({}, Mode().integralData.allRwardList, 0);
	}
}

OrderedMap<int, double> ClaimFlight(int stop)
{
	ActiveFlyHighestData& flight = Mode().activeFlyHighestData;
	const Flytohigh_Data* const row = Flytohigh_Manage::GetDataByID(stop);
	bool* const isTaken = flight.flyHighGetRewardDic.Find(stop);
	// A stop pays when it has an entry that is still false and its FlyReach is the height that
	// GetMinGas gives. The entry turns true before anything is handed out, so a second call gets
	// nothing.
	if(!row || !isTaken || *isTaken || row->FlyReach != flight.GetMinGas()) return {};
	*isTaken = true;
	OrderedMap<int, double> reward;
	// Three columns describe one reward, so the shortest sets the count. A bonus starts at once
	// and its amount isn't used. Other entries are added up: 10 and 5 of the same item answer 15.
	const size_t count = std::min({row->FlyRewardType.size(), row->FlyReward.size(), row->FlyRewardNum.size()});
	for(size_t i = 0; i < count; ++i)
		if(row->FlyRewardType[i] == Flytohigh_Data::Bonus)
			LogisticBaseManager::AddBuff(row->FlyReward[i]);
		else
			reward[row->FlyReward[i]] += row->FlyRewardNum[i];
	NoskLogManager::Instance().LogGemsIn(reward, GlintsFrom::Gifts);
	return reward;
}

// --- The end ----------------------------------------------------------------------------

static bool IsRange() { return PlayerDataManager::activeGameManageData().GetActivitieGameData(GodGunsEm); }

// The two flags have opposite senses: the range's is true until the first play, the other is true
// once the mode was set up.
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
	// An entry that is still false is a reward that waits. Stops without an entry are passed over.
	for(const Flytohigh_Data& stop : Flytohigh_Manage::DataArray())
		if(const bool* const isTaken = Mode().activeFlyHighestData.flyHighGetRewardDic.Find(stop.FlyId);
		    isTaken && !*isTaken)
			for(const auto& [id, amount] : RewardOf(stop.FlyReward, stop.FlyRewardNum)) rewards[id] += amount;
	return rewards;
}

namespace {

// Joins the table with the saved tasks by ActiveTaskID. An item may come up several times here,
// since EndRewards adds up equal ones.
template<class Row, class Tasks>
vector<RewardInfo> RewardsOf(const vector<Row>& rows, const Tasks& tasks)
{
	vector<RewardInfo> rewards;
	for(const Row& row : rows)
		if(const auto* const task = tasks.Find(row.ActiveTaskID); task && task->taskState == TaskComplete)
			rewards.push_back({row.RewardId, double(row.RewarNum)});
	return rewards;
}

vector<RewardInfo> TaskRewards()
{
	if(IsRange())
		return RewardsOf(
		    GodGunTask_Manage::DataArray(), PlayerDataManager::godGunsSaveData().gunGodActivtityTaskData.allTaskList);
	LocalJsonDataLoader::LoadAlso(Mode().activeID, {"ActivityTask"}); // at home there is none
	return RewardsOf(ActivityTask_Manage::DataArray(), Mode().logisticsBaseActivtityTaskData.allTaskList);
}

bool GoesWithActivity(int item)
{
	const Item_Data* const row = Item_Manage::GetDataByID(item); // boxes have none
	// An item without a row doesn't go with the activity, so it stays among the rewards.
	return row && row->ClearItem != 0;
}

}

OrderedMap<int, double> EndRewards()
{
	// A list at first, because sources can name the same item: 30 from a step and 20 from a task
	// become 50 in the last loop.
	vector<RewardInfo> earned;
	const PointsTrack points = ReachedPoints();
	for(int number = 1; number <= points.Count(); ++number)
		if(const auto* const step = points.Record(number); step && step->rewardState == StepOpen)
			earned.push_back({step->rewardID, double(step->rewardNum)});
	for(const auto& [id, amount] : Mode().activeRankData.rankRewardDic) earned.push_back({id, double(amount)});
	for(const auto& [id, amount] : FlightEndRewards()) earned.push_back({id, amount});
	for(const RewardInfo& reward : TaskRewards()) earned.push_back(reward);
	OrderedMap<int, double> rewards;
	for(const auto& [id, amount] : earned)
		if(!GoesWithActivity(id)) rewards[id] += amount;
	return rewards;
}

OrderedMap<int, double> TakeEndRewards()
{
	if(!PlayerDataManager::activeGameManageData().isGetEndReward) return {};
	// The rewards are read from the mode's records, so this must come before CloseActivity.
	OrderedMap<int, double> rewards = EndRewards();
	CloseActivity();
	return rewards;
}

void CloseActivity()
{
	Mode().End();
	PlayerDataManager::activeGameManageData().EndActivity();
}

}
