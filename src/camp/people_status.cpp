/*
 * Answers questions about workplaces and people by joining saved records with the live workers on
 * the map. ShownPlaces builds one ordered list that both GetWorkTypeInBuild and GetRealIndex use,
 * which is what keeps a position on the screen tied to the right workplace.
 */
#include "camp/people_status.h"
#include "engine/texts/language_manager.h"
#include "map/world/map_manager.h"
#include "rules/camp/build_save_base.h"
#include "rules/camp/build_status.h"
#include "rules/camp/chapter_base.h"
#include "rules/camp/worker_save_base.h"
#include "rules/player_data_manager.h"
#include "survivors/workers/worker_manager.h"

namespace TessaryGame {

namespace {

// The saved record goes first, so an ill worker on strike shows as ill, and either outranks the
// live state. With no manager or no live worker, the answer falls back to W_Health.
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

struct Workplace
{
	int index;
	workerType_Enum type;
};
vector<Workplace> ShownPlaces(int buildID)
{
	using enum workerType_Enum;
	const BuildSaveBase* const build = PlayerDataManager::GetBuildDataByID(buildID);
	const int count = build ? int(build->workPeopleList.size()) : 0;
	vector<Workplace> places;
	for(int i = 0; i < count; ++i)
	{
		// An id of zero or less marks a place without a worker.
		const int worker = build->workPeopleList[size_t(i)];
		const auto empty = GlobeFunction::WorkplaceIsLocked(buildID, i) ? W_NoHero : W_Free;
		places.push_back({i, worker > 0 ? TypeOf(worker) : empty});
	}
	// The partition must be stable, or unlocked places would swap order: with place 0 locked, 1
	// staffed and 2 free, the list becomes 1, 2, 0, and GetRealIndex turns position 0 into 1.
	std::ranges::stable_partition(places, [](const Workplace& place) { return place.type != W_NoHero; });
	return places;
}

}

vector<workerType_Enum> GlobeFunction::GetWorkTypeInBuild(int buildID)
{
	vector<workerType_Enum> types;
	for(const Workplace& place : ShownPlaces(buildID)) types.push_back(place.type);
	return types;
}

int GlobeFunction::GetRealIndex(int buildID, int nowIndex)
{
	const vector<Workplace> places = ShownPlaces(buildID);
	// A position outside the list yields 0, which is also a valid index, so callers cannot tell
	// the two apart.
	return nowIndex >= 0 && nowIndex < int(places.size()) ? places[size_t(nowIndex)].index : 0;
}

int GlobeFunction::CountWell(int buildID)
{
	const BuildSaveBase* const build = PlayerDataManager::GetBuildDataByID(buildID);
	return build ? build->GetWorkPeopleNum(true) : 0;
}

bool GlobeFunction::SurvivorNoNormal()
{
	const MapManager* const map = MapManager::Instance();
	const WorkerManager* const workers = WorkerManager::Instance();
	// Until both managers exist, nothing is reported as wrong.
	if(!map || !workers) return false;
	return map->IsAirBad() || workers->GetTooHungryWorker() > 0 || workers->GetTooTiredWorker() > 0;
}

// Whoever lies ill has no job either.
string GlobeFunction::HowToFreeSomebody()
{
	const bool isSomebodyIdle = std::ranges::any_of(
	    PlayerDataManager::GetCurChapter().peopleDic, [](const auto& one) { return one.second.buildID <= 0; });
	return Words(isSomebodyIdle ? "building.nobody_fit" : "building.nobody_free");
}

}
