#include "home/offline_handle.h"
#include "config/app_const.h"
#include "engine/time_help.h"
#include "engine/ui_mgr.h"
#include "game/panels/camp.h"
#include "game/panels/home.h"
#include "home/off_line_panel.h"
#include "host/log.h"
#include "host/numbers.h"
#include "rules/camp/chapter_base.h"
#include "rules/offline_income.h"
#include "rules/player_data_manager.h"
#include "rules/reward.h"
#include "rules/time_data.h"

namespace TessaryGame {

namespace {

void Apply(ChapterBase& chapter, const OfflineIncome& income)
{
	chapter.ResetFarmland(true);
	for(auto& [id, worker] : chapter.peopleDic) worker.SetHaveEat(false);
	for(const OfflineIncome::Rest& rest : income.people)
		if(WorkerSaveBase* const worker = chapter.peopleDic.Find(rest.workerId))
		{
			worker->AddTiredValue(rest.tired);
			worker->AddHungryValue(rest.hungry);
		}
	for(const auto& [item, amount] : income.items) PlayerDataManager::AddItemNum(item, amount);
	if(income.lampOut > 0) chapter.radIsOpenMin = chapter.radIsOpenMax = false;
}

// The chapter has lived through that time, and the same absence is not paid again.
void CatchUp(int seconds)
{
	TimeData& times = PlayerDataManager::timeData();
	const int chapter = PlayerDataManager::GetCurChapterID();
	if(TimeBase* const time = times.timeDir.Find(chapter)) time->allTime += int64_t(seconds) * gameSecondsPerSecond;
	times.SaveChapterTime(chapter);
}

// After a return to the running game always, else once for the main chapters and once for the activities.
bool IsToBeShown()
{
	PlayerDataManager::Offline& state = PlayerDataManager::OfflineState();
	if(std::exchange(state.isShowoffLin, false)) return true;
	const bool isActivity = PlayerDataManager::IsActivity();
	return !std::exchange(isActivity ? state.activitySceneOpenOff : state.mainSceneOpenOff, true);
}

void Tell(const OfflineIncome& income, int seconds)
{
	OffLinePanelData data;
	for(const auto& [item, amount] : income.items)
		if(!GlobeFunction::IsInfiniteItemId(item)) data.itemDic.emplace_back(item, amount);
	std::ranges::sort(data.itemDic, std::greater{}, [](const auto& gain) { return gain.first; });
	data.offlineTime = seconds;
	data.lampOut = income.lampOut;
	UIMgr::ShowPanel<OffLinePanel>(data);
}

}

void GlobeFunction::OfflineHandle(bool)
{
	if(PlayerDataManager::IsHaveNewbie(false) || UIMgr::GetShowUI<GuidePanel>() ||
	    UIMgr::GetShowUI<ChapterSwitchingPanel>())
		return;
	const int away = TimeHelp::SecondsSince(PlayerDataManager::timeData().GetSystemTimeOut());
	Log("........离线时间..." + std::to_string(away));
	const TimeManager* const clock = TimeManager::Instance();
	if(away <= AppConst::ExitGame * 60 || !clock) return;
	const int paid = std::min(away, LongestAbsence());
	ChapterBase& chapter = PlayerDataManager::GetCurChapter();
	const OfflineIncome income =
	    ComputeOfflineIncome(chapter, SplitAbsence(clock->GetTimeDateList(), clock->GetSystemOutTimeStamp(), paid));
	Apply(chapter, income);
	CatchUp(paid);
	if(IsToBeShown()) Tell(income, away);
}

}
