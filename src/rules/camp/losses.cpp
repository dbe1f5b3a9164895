/*
 * Takes a person out of the current chapter and lets the rest feel it. Lose lowers satisfaction by
 * an amount that depends on how he was lost, logs and counts the loss, and deletes him. CanHappen
 * is a separate question that Lose does not ask, so callers have to ask it first.
 */
#include "rules/camp/losses.h"
#include "config/app_const.h"
#include "host/basics/numbers.h"
#include "host/basics/random.h"
#include "rules/camp/chapter_base.h"
#include "rules/camp/worker_save_base.h"
#include "rules/heroes/science_save_data.h"
#include "rules/player_data_manager.h"
#include "rules/services/event_logger.h"
#include "rules/tutorial.h"

namespace TessaryGame {

namespace {

double Grief(WorkerNeeds::Loss how)
{
	if(how == WorkerNeeds::Removal) return 0;
	return how == WorkerNeeds::Escape ? AppConst::Escape : AppConst::Die;
}

bool AreOthersPrepared()
{
	const ScienceSaveData& research = PlayerDataManager::scienceSaveData();
	// The research value is a chance in percent: at 30 a draw of 29 spares the camp the grief and
	// a draw of 30 does not.
	return ToInt(research.GetScienceItemAddValue(ScienceItemType::noSubSatis)) > Random::Int(0, 100);
}

}

bool Losses::CanHappen()
{
	return PlayerDataManager::GetCurChapterID() != 1 && !PlayerDataManager::IsDoNewbie(OpeningGuide);
}

void Losses::Lose(int workerId, WorkerNeeds::Loss how)
{
	ChapterBase& chapter = PlayerDataManager::GetCurChapter();
	if(!chapter.peopleDic.Has(workerId)) return;
	if(!AreOthersPrepared()) chapter.SubSatisfaction(Grief(how));
	if(how != WorkerNeeds::Removal)
		NoskLogManager::Instance().LogSurvivor(chapter.deathNum, int(how), chapter.strikeNum);
	// Raised after the log entry, which therefore carries the number of losses before this one. A
	// removal is not logged but counts here too.
	++chapter.deathNum;
	chapter.DeletePeople(workerId);
	if(how != WorkerNeeds::Hunger && how != WorkerNeeds::Escape) return;
	for(auto& [id, worker] : chapter.peopleDic) worker.hungryCD = worker.tiredCD = 0; // he is a warning: they wait
}

}
