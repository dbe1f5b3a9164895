/*
 * Lets survivors in view make a remark at intervals. Each entry of the table has its own condition
 * for speakers and its own Run, which waits, gathers the speakers of that moment and lets Say pick
 * one at random. The entries share no state.
 */
#include "survivors/workers/small_talk.h"
#include "config/app_const.h"
#include "host/basics/random.h"
#include "map/world/capter_camera_set.h"
#include "rules/camp/day_period.h"
#include "rules/camp/worker_save_base.h"
#include "rules/player_data_manager.h"
#include "survivors/workers/worker_manager.h"

namespace TessaryGame {

span<const SmallTalk> SmallTalk::All()
{
	// Static, since All returns a view of it and Run keeps using its entry.
	static const SmallTalk talks[]{
	    {1, AppConst::IdleSurvivorsTalk, true,
	        [](const Worker& worker) {
		        const WorkerSaveBase* const record = PlayerDataManager::GetWorkerDataByID(worker.workerId);
		        return record && WorkerManager::IsFree(*record);
	        }},
	    {2, AppConst::WorkSurvivorsTalk, true,
	        [](const Worker& worker) { return worker.GetState() == WorkerState::Work; }},
	    {3, AppConst::IllSurvivorsTalk, false,
	        [](const Worker& worker) {
		        const WorkerSaveBase* const record = PlayerDataManager::GetWorkerDataByID(worker.workerId);
		        return record && record->isSick;
	        }},
	};
	return talks;
}

vector<Worker*> SmallTalk::Speakers() const
{
	vector<Worker*> speakers;
	const WorkerManager* const workers = WorkerManager::Instance();
	const CapterCameraSet* const camera = CapterCameraSet::Instance();
	if(workers && camera)
		for(const auto& [id, worker] : workers->m_workerDic)
			if(worker && speaks(*worker) && camera->ObjIsInCamera(worker->object)) speakers.push_back(worker.Get());
	return speakers;
}

void SmallTalk::Say(int talkId, const vector<Worker*>& speakers)
{
	// With nobody to speak the remark is dropped.
	if(!speakers.empty()) speakers[Random::Int(0, int(speakers.size()))]->OpenTalk(talkId);
}

Routine SmallTalk::Run() const
{
	// For the ill this is true at all hours, as their entry is not tied to work time.
	const auto isTime = [this] { return !isAtWorkTime || PeriodNow() == DayPeriod::Work; };
	while(true)
	{
		co_await Until(isTime);
		co_await Seconds(float(seconds));
		const WorkerManager* const workers = WorkerManager::Instance();
		// Asked again because work time may have ended during the pause. The managers too are
		// looked up afresh in each round.
		if(isTime() && workers && !workers->IsHeld()) Say(talkId, Speakers());
	}
}

}
