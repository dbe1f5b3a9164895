// A chapter's own line of guides holds the camp: people stand where the story wants them, the clock may stand. This
// gives everything back.
#include "game/gift_moments.h"
#include "home/guide/guide_step.h"
#include "home/guide/scenes.h"
#include "rules/camp/build_type.h"
#include "rules/camp/chapter_base.h"
#include "rules/player_data_manager.h"
#include "rules/time_manager.h"
#include "rules/tutorial.h"
#include "survivors/heroes/hero_walk.h"
#include "survivors/workers/worker_manager.h"

namespace TessaryGame {

namespace {

void ReleasePeople()
{
	WorkerManager* const people = WorkerManager::Instance();
	if(!people) return;
	people->isStopWork = false;
	for(const auto& [id, worker] : people->m_workerDic)
	{
		if(!worker) continue;
		worker->object.Show();
		worker->noChange = false;
		worker->isWorker = true;
		worker->SetState(WorkerState::Move);
		worker->StartSleep(true);
	}
}

// Who has come to the opening only, and how he leaves.
const struct
{
	int chapter, hero;
	void (*leave)(HeroWalk&);
} guests[]{{2, B_collection, [](HeroWalk& hero) { hero.IdleNoBuild(); }},
    {3, B_Oil, [](HeroWalk& hero) { hero.IdleNoBuild(); }},
    {4, B_collection2, [](HeroWalk& hero) { hero.GuideLeaveChapter4(); }}};

}

void Scenes::EndChain(int chapter)
{
	constexpr int firstHeld = 2;
	if(chapter < firstHeld || PlayerDataManager::IsActivity(chapter)) return;
	ReleasePeople();
	Steps::OpenCloudOf(OpeningGuide, 2.6f); // where it has not been opened before
	for(const auto& guest : guests)
		if(HeroWalk* const hero = guest.chapter == chapter ? Stage::HeroOf(guest.hero) : nullptr) guest.leave(*hero);
	if(HeroWalk* const driver = Stage::Driver()) driver->StartGoMove();
	if(TimeManager* const time = TimeManager::Instance()) time->SetTimeStop(false);
	Offers::Notice(Moment::GuidesEnd);
	PlayerDataManager::GetCurChapter().ChangePoisonTime();
}

}
