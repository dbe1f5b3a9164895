#include "rules/offline_income.h"
#include "config/app_const.h"
#include "engine/time_help.h"
#include "host/basics/log.h"
#include "host/basics/numbers.h"
#include "rules/camp/camp_day.h"
#include "rules/camp/camp_life.h"
#include "rules/camp/chapter_base.h"
#include "rules/camp/worker_save_base.h"
#include "rules/heroes/science_save_data.h"
#include "rules/player_data_manager.h"
#include "rules/shop/medal_data.h"
#include "rules/time_data.h"

namespace TessaryGame {

namespace {

double Research(ScienceItemType type) { return PlayerDataManager::scienceSaveData().GetScienceItemAddValue(type); }

// The chapter has lived through that time, and the same absence is not paid again.
void CatchUp(int seconds)
{
	TimeData& times = PlayerDataManager::timeData();
	const int chapter = PlayerDataManager::GetCurChapterID();
	if(TimeBase* const time = times.timeDir.Find(chapter)) time->allTime += int64_t(seconds) * gameSecondsPerSecond;
	times.SaveChapterTime(chapter);
}

// Until somebody works or has had a meal, a camp waits for the player: it has nothing but what it was founded with, and
// needs that for its first buildings.
bool HasBegun(const ChapterBase& chapter)
{
	return chapter.eatFoodNum > 0 ||
	    std::ranges::any_of(chapter.peopleDic, [](const auto& one) { return one.second.buildID > 0; });
}

}

optional<OfflineIncome> PayAbsence()
{
	const TimeData& times = PlayerDataManager::timeData();
	const DateTime left = times.GetSystemTimeOut();
	OfflineIncome income;
	income.away = TimeHelp::SecondsSince(left);
	Log("........离线时间..." + std::to_string(income.away));
	if(income.away <= AppConst::ExitGame * 60) return {};
	income.paid = std::min(income.away, GlobeFunction::LongestAbsence());

	ChapterBase& chapter = PlayerDataManager::GetCurChapter();
	if(chapter.strikeTime > left) chapter.LayDownTools(); // it is over by now, but at first it went on
	const bool cloud = std::exchange(chapter.poisonCloud, false); // it waits for the player, and nobody breathes it
	// The hours that aren't paid pass first: the camp is left in the state of the hour that its clock shows.
	// Activities, whose weeks are balanced by points, go on from the hour at which he left.
	const int64_t unpaid = PlayerDataManager::IsActivity() ? 0 : income.away - income.paid;
	CampLife camp(left, HoursOfDay(TimeOfDay(times.GetGameSystem(false) + unpaid * gameSecondsPerSecond)));
	camp.pace = AwayPace;
	camp.yield = 1 + Research(ScienceItemType::offlineAddPro) / 100;
	if(HasBegun(chapter)) camp.Pass(income.paid);
	chapter.poisonCloud = cloud;
	for(auto& [id, worker] : chapter.peopleDic)
		worker.hungryCD = worker.tiredCD = 0; // nobody is lost before the player can help
	chapter.ResetFarmland(true);
	income.items = camp.Book();
	income.lampOut = camp.lampOut;
	CatchUp(income.paid);
	return income;
}

void HearBell()
{
	const TimeData& times = PlayerDataManager::timeData();
	const auto period = [&](bool isNow) {
		return &CampDay::Instance().At(HoursOfDay(TimeOfDay(times.GetGameSystem(isNow))));
	};
	const TimeSETime* const now = period(true);
	if(now == period(false)) return;
	ChapterBase& chapter = PlayerDataManager::GetCurChapter();
	if(DayPeriod(now->behaviorType) == DayPeriod::Work) chapter.ResetFarmland(false);
	if(DayPeriod(now->behaviorType) != DayPeriod::Meal) return;
	for(auto& [id, worker] : chapter.peopleDic) worker.SetHaveEat(false);
}

int GlobeFunction::LongestAbsence(bool fromCamp)
{
	constexpr int ManagerCard = 3;
	const vector<int> marks = PlayerDataManager::shopMedalData().GetMedalMarkUpDic(ManagerCard);
	const int hours = AppConst::OfflineBenefits + (marks.empty() ? 0 : marks.front());
	return hours * 3600 + (fromCamp ? ToInt(Research(ScienceItemType::offlineAddTime)) * 60 : 0);
}

}
