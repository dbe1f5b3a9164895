/*
 * Carries a worker's job through its cycles. IsTime and IsWanted tell whether he should work now
 * and MissingItem what he lacks; Begin then takes the materials, Advance counts the time down, and
 * Finish hands out the gains. The time left is kept in the building by the worker's place, and
 * above 0 it means a cycle that is under way and paid for. The slot building has no such cycles:
 * TurnWheel pays it out bit by bit.
 */
#include "rules/camp/work_cycle.h"
#include "config/building_tables.h"
#include "config/item_tables.h"
#include "config/items.h"
#include "rules/camp/build_data_handle.h"
#include "rules/camp/build_status.h"
#include "rules/camp/build_type.h"
#include "rules/camp/chapter_base.h"
#include "rules/camp/day_period.h"
#include "rules/camp/work_rate.h"
#include "rules/camp/worker_save_base.h"
#include "rules/player_data_manager.h"

namespace TessaryGame {

namespace {

BuildSaveBase* BuildOf(const WorkerSaveBase& worker) { return PlayerDataManager::GetBuildDataByID(worker.buildID); }

// Kept by item and not by building, so fractions of the same item from different buildings add up.
struct Leftovers
{
	OrderedMap<int, double> parts; // of one, by item
};

// Honours and coins are counted whole. What is left over waits for the next gain.
void Give(RewardInfo& gain)
{
	if(IsCommon(gain.rewardId))
	{
		double& part = Module<Leftovers>().parts[gain.rewardId];
		const double all = part + gain.rewardNum;
		// With .5 left over and a gain of .75 there is 1.25: 1 is paid out and .25 waits. The gain
		// itself is changed too, so the caller sees what was really given, which may be 0.
		gain.rewardNum = std::floor(all);
		part = all - gain.rewardNum;
	}
	if(gain.rewardNum > 0) PlayerDataManager::AddItemNum(gain.rewardId, gain.rewardNum);
}

}

bool WorkCycle::IsNightWork(const WorkerSaveBase& worker)
{
	const BuildSaveBase* const build = worker.buildID >= 1 ? BuildOf(worker) : nullptr;
	return build && build->isOpenMustWork;
}

bool WorkCycle::IsTime(const WorkerSaveBase& worker)
{
	if(worker.buildID < 1) return false;
	const DayPeriod now = PeriodNow();
	// Sleeping time counts as working time only for those whose building keeps them at work
	// through the night.
	return now == DayPeriod::Work || (now == DayPeriod::Sleep && IsNightWork(worker));
}

bool WorkCycle::IsEvening(const WorkerSaveBase& worker) { return IsSupper() && !IsNightWork(worker); }

bool WorkCycle::IsWanted(const WorkerSaveBase& worker)
{
	const ChapterBase& chapter = PlayerDataManager::GetCurChapter();
	switch(PlayerDataManager::GetBuildType(worker.buildID))
	{
	// Cooks stop once there is a meal for each person, and a field that has been worked needs
	// nobody until it is free again.
	case B_Canteen: return PlayerDataManager::GetItemNum(Item::Meals) < chapter.toolPeople;
	case B_Farmland: return !chapter.FarmIsWorked(worker.buildPos);
	default: return true;
	}
}

vector<RewardInfo> WorkCycle::Uses(int buildID)
{
	const BuildChapter_Data* const row = BuildChapter_Manage::GetDataByID(buildID);
	if(!row) return {};
	const vector<double> each = buildDataHandle::Instance().GetBuildConsume(buildID);
	vector<RewardInfo> uses;
	// Items and amounts are paired by position, and the shorter list sets the end.
	for(size_t i = 0; i < std::min(each.size(), row->ConsumeResources.size()); ++i)
		uses.push_back({row->ConsumeResources[i], each[i]});
	return uses;
}

vector<RewardInfo> WorkCycle::Gains(int buildID)
{
	const BuildChapter_Data* const row = BuildChapter_Manage::GetDataByID(buildID);
	if(!row) return {};
	const buildDataHandle& data = buildDataHandle::Instance();
	// The main product has to stay first, because TurnWheel takes the front one.
	vector<RewardInfo> gains{{row->OutputResources, data.GetBuildProduction(buildID, false)}};
	if(const double extra = data.GetBuildExtra(buildID); extra > 0) gains.push_back({row->ExtraProId, extra});
	return gains;
}

int WorkCycle::MissingItem(const WorkerSaveBase& worker)
{
	const BuildSaveBase* const build = BuildOf(worker);
	// A cycle under way has had its materials, so empty stores do not stop it.
	if(!build || build->GetWorkHaveTime(worker.buildPos) > 0) return 0;
	return GlobeFunction::BuildItemIsNotEnoughID(worker.buildID);
}

int WorkCycle::WaitsFor(const WorkerSaveBase& worker)
{
	// An item is named only if it is the one thing that keeps him from work; somebody ill, off
	// duty or not needed waits for nothing.
	const bool couldWork = worker.IsWell() && IsTime(worker) && IsWanted(worker);
	return couldWork ? MissingItem(worker) : 0;
}

double WorkCycle::Length(const WorkerSaveBase& worker)
{
	constexpr double inTutorial = .5;
	const bool isCook = PlayerDataManager::GetBuildType(worker.buildID) == B_Canteen;
	// While the tutorial runs a cook needs half a second, whatever his building and his own pace
	// would make of it.
	if(isCook && PlayerDataManager::IsHaveNewbie(true)) return inTutorial;
	return buildDataHandle::Instance().GetBuildWorkCd(worker.buildID) * WorkRate::Slowness(worker);
}

void WorkCycle::Begin(const WorkerSaveBase& worker)
{
	BuildSaveBase* const build = BuildOf(worker);
	// A second call during a cycle must not take the materials again.
	if(!build || build->GetWorkHaveTime(worker.buildPos) > 0) return;
	build->SetWorkNeedTime(worker.buildPos, Length(worker));
	// Taken without a look at what is in the stores; MissingItem has to be asked before.
	for(const auto& [item, amount] : Uses(worker.buildID)) PlayerDataManager::AddItemNum(item, -amount);
}

bool WorkCycle::Advance(const WorkerSaveBase& worker, float seconds)
{
	BuildSaveBase* const build = BuildOf(worker);
	if(!build) return false;
	build->SetWorkHaveTime(worker.buildPos, build->GetWorkHaveTime(worker.buildPos) - seconds);
	// At 0 or below the cycle is over, the same limit that MissingItem and Begin go by.
	return build->GetWorkHaveTime(worker.buildPos) <= 0;
}

vector<RewardInfo> WorkCycle::Finish(const WorkerSaveBase& worker)
{
	vector<RewardInfo> gains = Gains(worker.buildID);
	// Give cuts some gains down to whole numbers, so the list returned holds what reached the
	// stores, not what the building makes on average.
	for(RewardInfo& gain : gains) Give(gain);
	if(PlayerDataManager::GetBuildType(worker.buildID) == B_Farmland)
		PlayerDataManager::GetCurChapter().SetFarmland(worker.buildPos);
	return gains;
}

void WorkCycle::TurnWheel(float seconds)
{
	const int id = PlayerDataManager::GetBuildIDByType(B_event3_Slot);
	if(!PlayerDataManager::GetCurChapter().IsHaveBuild(id)) return;
	RewardInfo coins = Gains(id).front();
	// One cycle's gain times the cycles that fit into these seconds, which is often less than one
	// coin. For an item that Give counts whole, .25 in each call pays one coin at the fourth.
	coins.rewardNum *= seconds * WorkRate::Cycles(*PlayerDataManager::GetBuildDataByID(id));
	Give(coins);
}

}
