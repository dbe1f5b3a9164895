/*
 * Moves a loading bar forward frame by frame and starts the target scene when it is full. The
 * background is chosen when the bar is shown, by the name of the target scene.
 */
#include "game/scene_jump.h"
#include "engine/panels/load_bar.h"
#include "engine/panels/ui_panel_manager.h"
#include "game/game_scene_manager.h"
#include "host/files/fields.h"

namespace TessaryGame {

HOST_COMPONENT(SceneJump, loadImage, anim, loadingbg, fightbg)

void SceneJump::Shown()
{
	const GameSceneManager* const scenes = GameSceneManager::Instance();
	const bool toFight = scenes && scenes->targetSceneName == "GameFightScene";
	if(loadingbg) loadingbg->Show(!toFight);
	if(fightbg) fightbg->Show(toFight);
}

void SceneJump::Frame(float)
{
	constexpr float step = .1f; // a journey takes a second
	if(curLoadedValue >= 100) return;
	const float rate = curLoadedValue < 30 ? 0.5f : curLoadedValue < 90 ? 1.f : 2.f;
	// A share of what is left is added: 5% below 30, 10% below 90, then 20%. So 0 goes to 5, 30 to
	// 37 and 90 to 92.
	curLoadedValue += (100 - curLoadedValue) * step * rate;
	// Such steps only creep towards 100, so the end is set by hand. The test at the top then keeps
	// the scene from being started again.
	if(curLoadedValue >= 99.99f)
	{
		curLoadedValue = 100;
		if(GameSceneManager* const scenes = GameSceneManager::Instance()) scenes->ToTargetScene();
		if(UIPanelManager* const panels = UIPanelManager::Instance()) panels->object.Show();
	}
	if(loadImage && anim) SetLoadRate(*loadImage, *anim, curLoadedValue / 100);
}

}
