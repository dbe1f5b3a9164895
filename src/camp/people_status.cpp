#include "camp/people_status.h"
#include "config/haze_const.h"
#include "map/world/map_manager.h"
#include "rules/camp/build_status.h"
#include "rules/camp/chapter_base.h"
#include "rules/player_data_manager.h"
#include "survivors/workers/worker_manager.h"

namespace TessaryGame {

namespace {

struct LockedPlace
{
	int nowIndex = 0, realIndex = 0;
};
struct ShownPlaces
{
	vector<LockedPlace> locked; // of the list that was made last
};

workerType_Enum TypeOf(int workerId)
{
	using enum workerType_Enum;
	const WorkerSaveBase* const record = PlayerDataManager::GetWorkerDataByID(workerId);
	if(record && record->isSick) return W_Ill;
	if(record && record->isStrike) return W_Strike;
	const WorkerManager* const workers = WorkerManager::Instance();
	if(!workers) return W_Health;
	const Worker* const live = workers->GetWorker(workerId);
	return live && live->GetState() == WorkerState::UnWork ? W_NoWork : W_Health;
}

}

vector<workerType_Enum> GlobeFunction::GetWorkTypeInBuild(int buildID)
{
	using enum workerType_Enum;
	vector<LockedPlace>& locked = Module<ShownPlaces>().locked;
	locked.clear();
	vector<workerType_Enum> types;
	const BuildSaveBase* const build = PlayerDataManager::GetBuildDataByID(buildID);
	const int places = build ? int(build->workPeopleList.size()) : 0;
	for(int place = 0; place < places; ++place)
		if(const int worker = build->workPeopleList[size_t(place)]; worker > 0)
			types.push_back(TypeOf(worker));
		else if(WorkplaceIsLocked(buildID, place))
			locked.push_back({0, place});
		else
			types.push_back(W_Free);
	for(LockedPlace& one : locked)
	{
		one.nowIndex = int(types.size());
		types.push_back(W_NoHero);
	}
	return types;
}

int GlobeFunction::GetRealIndex(int nowIndex)
{
	const vector<LockedPlace>& locked = Module<ShownPlaces>().locked;
	const auto found = std::ranges::find(locked, nowIndex, &LockedPlace::nowIndex);
	return found == locked.end() ? 0 : found->realIndex;
}

bool GlobeFunction::SurvivorNoNormal()
{
	const MapManager* const map = MapManager::Instance();
	const WorkerManager* const workers = WorkerManager::Instance();
	if(!map || !workers) return false;
	return map->hazeValue >= AppConst::DangerousHealthHaze || workers->GetTooHungryWorker() > 0 ||
	    workers->GetTooTiredWorker() > 0;
}

}
