/*
 * Tells whether something covers the map and holds the listeners that serve the whole game.
 * GlobeObject subscribes when it is created, to presses and to items that are to be shown, and on
 * quitting empties the event modules.
 */
#include "game/globe_function.h"
#include "engine/panels/ui_mgr.h"
#include "game/game_scene_manager.h"
#include "game/panels/home.h"
#include "game/ui/reward_panel.h"
#include "host/basics/log.h"
#include "host/device/input.h"
#include "host/files/fields.h"
#include "rules/camp/camp_events.h"
#include "rules/day_events.h"
#include "rules/godguns/hunt_events.h"
#include "rules/heroes/hero_events.h"
#include "rules/item_events.h"
#include "rules/screen_events.h"
#include "rules/shop/shop_events.h"
#include "rules/tasks/task_events.h"

namespace TessaryGame {

HOST_COMPONENT(GlobeObject)

bool GlobeFunction::IsHaveUI()
{
	// Without a panel manager no panel counts as open, but the tutorial still does.
	const UIPanelManager* const panels = UIPanelManager::Instance();
	return (panels && panels->IsHaveUI()) || UIMgr::GetShowUI<GuidePanel>();
}

// What was given by itself shows itself, and hints that point at something go away at any press.
void GlobeObject::Created()
{
	// Presses outside a chapter's scene don't close the task finger.
	Keep(AnyPress().Listen([](const Touch&) {
		if(GameSceneManager::IsChapter(ActiveScene())) Module<TaskEvents>().taskFingerClose.Raise();
	}));
	Keep(Module<ItemEvents>().ShowItemEvent.Listen([](int item, double amount) {
		if(RewardPanel* const panel = UIMgr::OpenUIAndReturnThis<RewardPanel>())
			panel->ShowReward(RewardInfo{item, amount}, false);
	}));
}

// The listeners of task rows and task fingers stay.
static void EndListeners()
{
	// Assigning an empty value drops all listeners of a module at once. HeroEvents and TaskEvents
	// are cleared event by event instead, as their other listeners, such as those of
	// taskFingerClose, must remain.
	Module<ItemEvents>() = {};
	Module<DayEvents>() = {};
	Module<CampEvents>() = {};
	Module<ShopEvents>() = {};
	Module<ScreenEvents>() = {};
	Module<HuntEvents>() = {};
	Module<HeroEvents>().AddHeroEvent.Clear();
	Module<TaskEvents>().LimitedTaskEvent.Clear();
	Module<TaskEvents>().RemoveTaskItem.Clear();
	Module<TaskEvents>().sevenDayRefreshDay.Clear();
}

void GlobeObject::Quit()
{
	Log("Application Quit!!!");
	EndListeners();
}

}
