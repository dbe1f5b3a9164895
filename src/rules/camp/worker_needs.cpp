/*
 * Moves a worker's reserves of food and rest by the seconds that have passed, and counts how long
 * each has been empty. Serve puts a meal before him, which Pass then turns into food and rest bit
 * by bit. Starve and Exhaust read what Pass has left and tell the loss after 720 seconds.
 */
#include "rules/camp/worker_needs.h"
#include "config/app_const.h"
#include "rules/camp/build_data_handle.h"
#include "rules/camp/build_rules.h"
#include "rules/camp/build_type.h"
#include "rules/camp/chapter_base.h"
#include "rules/camp/worker_save_base.h"
#include "rules/player_data_manager.h"

namespace TessaryGame {

namespace {

constexpr double longest = 720; // seconds without food or rest

double SleepEachSecond(int bedRoom)
{
	const buildDataHandle& data = buildDataHandle::Instance();
	const double cycle = data.GetBuildWorkCd(bedRoom);
	// A bedroom without a cycle time gives no rest, rather than a division by zero.
	return cycle > 0 ? data.GetBuildAddSleep(bedRoom) / cycle : 0;
}

// The time must be unbroken: with anything left, or while he is sick or on strike, count falls
// back to 0.
bool IsTooLong(double& count, double left, const WorkerSaveBase& worker, float seconds)
{
	const bool counts = left <= 0 && worker.IsWell();
	count = counts ? count + seconds : 0;
	return count >= longest;
}

}

bool WorkerNeeds::IsHungry(const WorkerSaveBase& worker) { return worker.hungryValue < AppConst::Hunger; }

bool WorkerNeeds::IsTired(const WorkerSaveBase& worker) { return worker.tiredValue < AppConst::Sleep; }

void WorkerNeeds::Serve(WorkerSaveBase& guest)
{
	++PlayerDataManager::GetCurChapter().eatFoodNum;
	guest.SetHaveEat(true);
}

void WorkerNeeds::Pass(WorkerSaveBase& worker, Doing doing, float seconds)
{
	const bool isActivity = PlayerDataManager::IsActivity();
	if(doing == Asleep)
		worker.AddTiredValue(SleepEachSecond(worker.bedRoomId) * seconds);
	else
		worker.AddTiredValue(-seconds / (isActivity ? AppConst::Event2HungerSleep : AppConst::HungerSleep));

	if(doing != Eating)
	{
		worker.AddHungryValue(-seconds / (isActivity ? AppConst::Event2HungerReduction : AppConst::HungerReduction));
		return;
	}
	const int canteen = PlayerDataManager::GetBuildIDByType(B_Canteen);
	// Taken before eatTime shrinks and never more than is left of it, so the parts of a meal add
	// up to 1. If a meal lasts 10 seconds, steps of 4 give 0.4, 0.4 and 0.2.
	const float part = std::min(seconds, float(worker.eatTime)) / AppConst::EatTime; // of the meal
	worker.eatTime = std::max(worker.eatTime - seconds, 0.);
	worker.AddTiredValue(buildDataHandle::Instance().GetBuildAddSleep(canteen) * part);
	worker.AddHungryValue(part * float(BuildRules::GetCanteenAddHungry()));
}

WorkerNeeds::Loss WorkerNeeds::Starve(WorkerSaveBase& worker, float seconds)
{
	return IsTooLong(worker.hungryCD, worker.hungryValue, worker, seconds) ? Hunger : None;
}

WorkerNeeds::Loss WorkerNeeds::Exhaust(WorkerSaveBase& worker, float seconds)
{
	return IsTooLong(worker.tiredCD, worker.tiredValue, worker, seconds) ? Escape : None;
}

}
