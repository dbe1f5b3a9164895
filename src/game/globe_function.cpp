#include "game/globe_function.h"
#include "engine/time_help.h"
#include "engine/ui_mgr.h"
#include "game/game_scene_manager.h"
#include "game/panels/home.h"
#include "game/ui/reward_panel.h"
#include "host/clips.h"
#include "host/fields.h"
#include "host/input.h"
#include "host/log.h"
#include "rules/player_data.h"
#include "rules/player_data_manager.h"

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
		if(GameSceneManager::IsChapter(ActiveScene())) GlobeFunction::Events().taskFingerClose.Raise();
	}));
	Keep(GlobeFunction::Events().ShowItemEvent.Listen([](int item, double amount) {
		if(RewardPanel* const panel = UIMgr::OpenUIAndReturnThis<RewardPanel>())
			panel->ShowReward(RewardInfo{item, amount}, false);
	}));
}

void GlobeObject::Quit()
{
	Log("Application Quit!!!");
	GlobeFunction::Events().EndAtQuit();
}

}
