#include "rules/camp/work_rate.h"
#include "config/app_const.h"
#include "rules/camp/build_data_handle.h"
#include "rules/camp/build_rules.h"
#include "rules/camp/build_type.h"
#include "rules/camp/camp_day.h"
#include "rules/camp/chapter_base.h"
#include "rules/camp/worker_save_base.h"
#include "rules/player_data_manager.h"

namespace TessaryGame {

namespace {

// It turns by itself, by day and night.
bool IsWheel(const BuildSaveBase& build) { return PlayerDataManager::GetBuildType(build.buildID) == B_event3_Slot; }

// At each meal. In activities hardly anybody is so hungry that he still waits for a seat when work begins.
int Guests()
{
	constexpr int atCounter = 26; // get their food before that
	const int people = PlayerDataManager::GetCurChapter().toolPeople;
	return PlayerDataManager::IsActivity() ? std::min({people, atCounter, 2 * BuildRules::CanteenSeats()}) : people;
}

double MealsEachMinute()
{
	constexpr double minutesOfDay = 24 * CampDay::secondsOfHour / 60.;
	return Guests() * CampDay::Instance().Times(DayPeriod::Meal) / minutesOfDay;
}

}

float WorkRate::Slowness(const WorkerSaveBase& worker)
{
	const int needs = (worker.hungryValue <= AppConst::Hunger) + (worker.tiredValue <= AppConst::Sleep);
	return 1 + float(needs * AppConst::ReduceWorkingEfficiency) / 100;
}

double WorkRate::Cycles(const BuildSaveBase& build, Staff staff)
{
	if(IsWheel(build)) return 1 / 60.;
	const double cycle = buildDataHandle::Instance().GetBuildWorkCd(build.buildID);
	// A plot is harvested once in each period of work.
	const CampDay& day = CampDay::Instance();
	const bool isFarm = PlayerDataManager::GetBuildType(build.buildID) == B_Farmland;
	const double shortest = isFarm
	    ? day.PartOf(DayPeriod::Work) * 24 * CampDay::secondsOfHour / std::max(day.Times(DayPeriod::Work), 1)
	    : 0;
	if(staff == Full) return build.GetUnlockWorkerNum() / std::max(cycle, shortest);
	double sum = 0;
	for(const WorkerSaveBase* const worker : build.Workers()) sum += 1 / std::max(cycle * Slowness(*worker), shortest);
	return sum;
}

double WorkRate::PartOfDay(const BuildSaveBase& build)
{
	if(IsWheel(build)) return 1;
	const CampDay& day = CampDay::Instance();
	return day.PartOf(DayPeriod::Work) + (build.isOpenMustWork ? day.PartOf(DayPeriod::Sleep) : 0);
}

double WorkRate::CyclesEachMinute(const BuildSaveBase& build, Staff staff)
{
	const double cycles = 60 * PartOfDay(build) * Cycles(build, staff);
	const bool isKitchen = PlayerDataManager::GetBuildType(build.buildID) == B_Canteen;
	return isKitchen ? std::min(cycles, MealsEachMinute()) : cycles; // nobody cooks more than people eat
}

bool WorkRate::FeedsEverybody(const BuildSaveBase& kitchen) { return CyclesEachMinute(kitchen) >= MealsEachMinute(); }

}
