/*
 * A few independent helpers for pointer position, delayed actions, clips, child objects and days
 * since the first login.
 */
#include "game/spare/globe_function.h"
#include "engine/time_help.h"
#include "host/basics/log.h"
#include "host/device/input.h"
#include "host/objects/clips.h"
#include "rules/player_data.h"
#include "rules/player_data_manager.h"

namespace TessaryGame {

vec3 GlobeFunction::GetUIPosBySceenPos()
{
	const span<const Touch> touches = Touches();
	const vec2 pointer = touches.empty() ? vec2(0) : touches.front().position;
	// Measured from the middle of the screen, 100 pixels to a unit: on a width of 1080, x = 640
	// gives 1. Without a touch the pointer counts as (0, 0).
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
	// An unset time is filled with the present one, so the first call stores the start and counts
	// from it.
	if(player.LoginTime == DateTime()) player.LoginTime = now;
	const int days = (now - player.LoginTime).Days();
	Log("........delayTime......" + std::to_string(days));
	return days;
}

}
