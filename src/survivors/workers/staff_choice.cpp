/*
 * Picks survivors and places for a building from the saved data, without changing it. 0 stands for
 * no survivor and -1 for no place.
 */
#include "survivors/workers/staff_choice.h"
#include "rules/camp/build_save_base.h"
#include "rules/camp/worker_needs.h"
#include "rules/camp/worker_save_base.h"
#include "rules/player_data_manager.h"

namespace TessaryGame {

int StaffChoice::ForWork(span<const int> free)
{
	int best = 0, bestNeeds = 3;
	for(const int id : free)
	{
		const WorkerSaveBase* const worker = PlayerDataManager::GetWorkerDataByID(id);
		// Needs run from 0 to 2, so the start value 3 lets in any known worker and shuts out
		// unknown ones. Among equals the first stays.
		const int needs = worker ? WorkerNeeds::IsHungry(*worker) + WorkerNeeds::IsTired(*worker) : bestNeeds;
		if(needs >= bestNeeds) continue;
		best = id;
		bestNeeds = needs;
	}
	return best;
}

// The sick first, then who stands idle or needs food or rest, and else the last.
int StaffChoice::ForLeave(int buildID, const function<bool(int worker)>& isIdle)
{
	const BuildSaveBase* const build = PlayerDataManager::GetBuildDataByID(buildID);
	int best = 0, bestScore = -1;
	for(int place = 0; build && place < int(build->workPeopleList.size()); ++place)
	{
		const int id = build->workPeopleList[place];
		const WorkerSaveBase* const worker = id > 0 ? PlayerDataManager::GetWorkerDataByID(id) : nullptr;
		if(!worker) continue;
		if(worker->isSick) return id;
		const int needs = WorkerNeeds::IsHungry(*worker) + WorkerNeeds::IsTired(*worker) + 2 * isIdle(id);
		// Needs outweigh the place: idle at place 1 scores 201, hungry at place 5 scores 105.
		// Being idle counts as much as hunger and tiredness together. Without needs the highest
		// place wins.
		if(const int score = place + 100 * needs; score > bestScore)
		{
			best = id;
			bestScore = score;
		}
	}
	return best;
}

int StaffChoice::FreePlace(int buildID)
{
	const BuildSaveBase* const build = PlayerDataManager::GetBuildDataByID(buildID);
	for(int place = 0; build && place < int(build->workPeopleList.size()); ++place)
		if(build->IsFree(place)) return place;
	// Also the answer when the building has no saved data.
	return -1;
}

}
