// Illness, death and strike, as the people on the map live them. The rules are in rules/camp.
#include "engine/panels/ui_mgr.h"
#include "engine/texts/language_manager.h"
#include "game/globe_function.h"
#include "game/panels/camp.h"
#include "game/stories.h"
#include "host/basics/log.h"
#include "map/world/map_manager.h"
#include "rules/camp/build_type.h"
#include "rules/camp/chapter_base.h"
#include "rules/camp/illness.h"
#include "rules/camp/losses.h"
#include "rules/camp/strike.h"
#include "rules/camp/worker_save_base.h"
#include "rules/player_data_manager.h"
#include "rules/screen_events.h"
#include "survivors/heroes/hero_walk.h"
#include "survivors/wasteland/waste_manager.h"
#include "survivors/workers/worker_manager.h"

namespace TessaryGame {

namespace {

// Carries illness, death and strikes over from the camp's rules to the figures on the map:
// Illness, Losses and Strike decide, then the manager commands the worker, tells the news and
// informs the hero concerned. Healing comes in through AddHealth and ends in GetWell or Death,
// which both hand the sickbay bed on through BedIsFree. WatchStrike runs beside this, opens a
// strike when it is due and, while the chapter has none, lets strikeTimeEnd send back whoever
// still strikes. Records change before the worker is told, because his commands read them.
template<class... Args>
void Tell(string_view news, const Args&... args)
{
	Module<ScreenEvents>().HomeTips.Raise(Words(news, args...));
}

ChapterBase& Chapter() { return PlayerDataManager::GetCurChapter(); }

HeroWalk* HeroOf(int buildType)
{
	const WasteManager* const waste = WasteManager::Instance();
	return waste ? waste->GetHero(buildType) : nullptr;
}

}

// --- Illness ------------------------------------------------------------------------

void WorkerManager::SetWorkerSick()
{
	const int id = Illness::Befall();
	if(id == 0) return;
	if(Worker* const worker = GetWorker(id)) worker->SetSick(true);
	Tell("news.fell_ill");
}

void WorkerManager::GetWell(WorkerSaveBase& record)
{
	// Read before End gets the record, so that BedIsFree is given the bed he had. End must also
	// come before SetSick(false), which goes on to ChangeNormal: with isSick still set there, he
	// would be sent to bed again.
	const int bed = record.clinicIndex;
	Illness::End(record);
	BedIsFree(bed);
	if(Worker* const worker = GetWorker(record.workerId)) worker->SetSick(false);
	Tell("news.well_again");
}

// First somebody else gets the bed, then the doctor looks where he is needed.
void WorkerManager::BedIsFree(int bed)
{
	CheckIllGotoCure();
	if(HeroWalk* const doctor = bed < 0 ? nullptr : HeroOf(B_medical)) doctor->LeaveBed(bed);
}

void WorkerManager::CheckIllGotoCure()
{
	if(const int id = Illness::GiveBed())
		if(Worker* const worker = GetWorker(id)) worker->GotoCure();
}

Illness::Care WorkerManager::GetCare(const WorkerSaveBase& record) const
{
	const Worker* const worker = GetWorker(record.workerId);
	// Without a figure the state is 0, which is none of the enumerators, as they start at 1; he
	// then gets no care.
	const WorkerState state = worker ? worker->GetState() : WorkerState();
	if(state == WorkerState::illInBed) return Illness::InOwnBed();
	if(state != WorkerState::illInCure) return {}; // he is on his way
	const HeroWalk* const doctor = HeroOf(B_medical);
	return Illness::InSickbay(doctor && doctor->TreatedBed() == record.clinicIndex);
}

void WorkerManager::AddHealth(int workerId, float seconds)
{
	WorkerSaveBase* const record = PlayerDataManager::GetWorkerDataByID(workerId);
	if(!record || !record->isSick) return;
	switch(Illness::Heal(*record, GetCare(*record), seconds))
	{
	case Illness::Ending::None: return;
	case Illness::Ending::Cure: return GetWell(*record);
	case Illness::Ending::Death: return Death(workerId, WorkerNeeds::Illness);
	}
}

// --- Death --------------------------------------------------------------------------

void WorkerManager::Death(int workerId, int deathType)
{
	if(!Losses::CanHappen()) return;
	havePeopleDeath = true;
	const WorkerSaveBase* const record = PlayerDataManager::GetWorkerDataByID(workerId);
	if(!record) return Log(Level::Error, "..死亡人员不存在，id..." + std::to_string(workerId));
	Log(".....死亡人员id..." + std::to_string(workerId));
	constexpr const char* news[]{"news.died_ill", "news.starved", "news.worn_out"};
	// The types count from 1: 1 picks news.died_ill, 2 news.starved, 3 news.worn_out. A removal
	// makes no news.
	if(deathType != WorkerNeeds::Removal) Tell(news[deathType - 1], GetWorkerName(workerId));
	// The bed is read before Lose, and the record is not touched after it.
	const int bed = record->clinicIndex;
	Losses::Lose(workerId, WorkerNeeds::Loss(deathType));
	Worker* const worker = GetWorker(workerId);
	m_workerDic.Remove(workerId);
	if(worker) worker->Death(deathType);
	BedIsFree(bed);
	if(MapManager* const map = MapManager::Instance()) map->RefreshHaze();
}

// --- Strike -------------------------------------------------------------------------

// The record says first that there is one: whoever closes the game during the story finds it when he comes back.
Routine WorkerManager::OpenStrike()
{
	constexpr int strikes = 1001;
	if(!Chapter().OpenStrike()) co_return;
	co_await PlayStory(strikes, 1);
	// Asked only after the story, so the list is that of the moment the protest starts.
	for(const int id : Strike::Strikers())
		if(Worker* const worker = GetWorker(id)) worker->SetStrike();
	if(HeroWalk* const keeper = HeroOf(B_guardtower)) keeper->HeroAnfu(true);
	UIMgr::ShowPanel<StrikePanel>();
}

Routine WorkerManager::WatchStrike()
{
	const auto isTime = [this] { return Strike::IsDue() && !IsHeld() && !GlobeFunction::IsHaveUI(); };
	while(true)
	{
		// Waiting for OpenStrike holds up this loop, so it cannot open a second strike while the
		// story plays.
		if(isTime()) co_await OpenStrike();
		Chapter().CheckAdviseRes();
		Chapter().CheckStrike();
		if(!Chapter().isStrike) strikeTimeEnd();
		co_await Seconds(.5f);
	}
}

void WorkerManager::strikeTimeEnd()
{
	// The ids are collected first, so nobody is given a command while m_workerDic is being walked
	// through.
	vector<int> strikers;
	for(const auto& [id, worker] : m_workerDic)
		if(worker && worker->GetState() == WorkerState::Strike) strikers.push_back(id);
	if(!strikers.empty() || UIMgr::GetShowUI<StrikePanel>()) BackToWork(strikers); // perhaps all of them are gone
}

void WorkerManager::BackToWork(const vector<int>& strikers)
{
	for(const int id : strikers)
		if(Worker* const worker = GetWorker(id)) worker->ChangeNormal();
	// Some may go back while the strike lasts for the others; panel and keeper stay as they are
	// until the chapter has none.
	if(Chapter().isStrike) return;
	UIMgr::HideUI<StrikePanel>();
	if(HeroWalk* const keeper = HeroOf(B_guardtower)) keeper->HeroAnfu(false);
}

}
