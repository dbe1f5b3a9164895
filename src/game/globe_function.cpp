#include "game/globe_function.h"
#include "engine/panels/ui_mgr.h"
#include "engine/time_help.h"
#include "game/game_scene_manager.h"
#include "game/panels/home.h"
#include "game/ui/reward_panel.h"
#include "host/basics/log.h"
#include "host/device/input.h"
#include "host/files/fields.h"
#include "host/objects/clips.h"
#include "rules/camp/camp_events.h"
#include "rules/day_events.h"
#include "rules/godguns/hunt_events.h"
#include "rules/heroes/hero_events.h"
#include "rules/item_events.h"
#include "rules/player_data.h"
#include "rules/player_data_manager.h"
#include "rules/screen_events.h"
#include "rules/shop/shop_events.h"
#include "rules/tasks/task_events.h"

namespace TessaryGame {

HOST_COMPONENT(GlobeObject)

bool GlobeFunction::IsHaveUI()
{
	const UIPanelManager* const panels = UIPanelManager::Instance();
	return (panels && panels->IsHaveUI()) || UIMgr::GetShowUI<GuidePanel>();
}

vec3 GlobeFunction::GetUIPosBySceenPos()
{
	const span<const Touch> touches = Touches();
	const vec2 pointer = touches.empty() ? vec2(0) : touches.front().position;
	return vec3((pointer - ScreenSize() * 0.5f) / 100.f, 0);
}

Routine GlobeFunction::IEnumeratorFun(Action myAction)
{
	co_await NextFrame();
	myAction();
}

void GlobeFunction::ResetAni(Clips& ani, const string& name) { ani.Freeze(name); }

void GlobeFunction::ClearChild(Object& trans) { DestroyChildren(trans); }

int GlobeFunction::GetLoginDay()
{
	PlayerData& player = PlayerDataManager::g_playerData();
	const DateTime now = TimeHelp::GetNowTime();
	if(player.LoginTime == DateTime()) player.LoginTime = now;
	const int days = (now - player.LoginTime).Days();
	Log("........delayTime......" + std::to_string(days));
	return days;
}

// What was given by itself shows itself, and hints that point at something go away at any press.
void GlobeObject::Created()
{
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
