#include "home/offline_handle.h"
#include "config/items.h"
#include "engine/panels/ui_mgr.h"
#include "game/panels/camp.h"
#include "game/panels/home.h"
#include "home/off_line_panel.h"
#include "map/buildings/build_manager.h"
#include "rules/camp/fuel.h"
#include "rules/offline_income.h"
#include "rules/player_data_manager.h"
#include "rules/reward.h"
#include "rules/scene_data_manager.h"

namespace TessaryGame {

namespace {

// After a return to the running game always, else once for the main chapters and once for the activities.
bool IsToBeShown()
{
	PlayerDataManager::Offline& state = PlayerDataManager::OfflineState();
	if(std::exchange(state.isShowoffLin, false)) return true;
	const bool isActivity = PlayerDataManager::IsActivity();
	return !std::exchange(isActivity ? state.activitySceneOpenOff : state.mainSceneOpenOff, true);
}

// Whoever was called away before he had read the last card finds all of it on the next one.
void AddUnread(OffLinePanelData& data, OrderedMap<int, double>& items)
{
	const OffLinePanel* const panel = UIMgr::GetUI<OffLinePanel>();
	const auto* const last = panel ? dynamic_cast<const OffLinePanelData*>(panel->LastData().Get()) : nullptr;
	if(!last || last->isRead || last->chapter != data.chapter) return;
	for(const auto& [item, amount] : last->itemDic) items[item] += amount;
	data.offlineTime += last->offlineTime;
	data.paid += last->paid;
	data.longest = std::max(data.longest, data.paid); // that of each absence
	data.lampOut = std::max(data.lampOut, last->lampOut);
}

void Tell(OfflineIncome income)
{
	constexpr double least = 1; // nobody counts less
	OffLinePanelData data;
	data.chapter = PlayerDataManager::GetCurChapterID();
	data.offlineTime = income.away;
	data.paid = income.paid;
	data.lampOut = income.lampOut;
	AddUnread(data, income.items);
	income.items.Remove(Item::Meals); // what was eaten is no loss
	for(const auto& [item, amount] : income.items)
		if(!GlobeFunction::IsInfiniteItemId(item) && std::abs(amount) >= least) data.itemDic.emplace_back(item, amount);
	std::ranges::sort(data.itemDic, std::greater{}, [](const auto& gain) { return gain.first; });
	UIMgr::ShowPanel<OffLinePanel>(data);
}

}

void GlobeFunction::OfflineHandle(bool)
{
	SceneDataManager* const scene = SceneDataManager::Instance();
	if(PlayerDataManager::IsHaveNewbie(false) || UIMgr::GetShowUI<GuidePanel>() ||
	    UIMgr::GetShowUI<ChapterSwitchingPanel>())
	{
		if(scene && PlayerDataManager::OfflineState().isShowoffLin) scene->saveTime = false; // paid once nobody speaks
		return HearBell();
	}
	const optional<OfflineIncome> income = PayAbsence();
	if(!income) return HearBell();
	if(scene && !std::exchange(scene->saveTime, true)) // it was to be paid when the game loads anew
		PlayerDataManager::OfflineState().isShowoffLin = true;
	if(BuildManager* const builds = BuildManager::Instance(); builds && income->lampOut > 0)
		builds->OpenOrCloseRad(SmallFlame); // everybody sees that it is out, and breathes it
	if(IsToBeShown()) Tell(*income);
}

}
