/*
 * Runs one fight from the line-up to the result panel. Started builds the rules and their view
 * from the waiting scene data, BeginGame ends the line-up, and Frame steps the rules before it
 * updates the view. The first result that Frame sees leads to End, and the ways out mark the fight
 * as left before another scene is asked for.
 */
#include "fight/fight_scene.h"
#include "engine/assets/music_manager.h"
#include "engine/assets/pool_manager.h"
#include "engine/panels/ui_mgr.h"
#include "fight/fight_camera_control.h"
#include "fight/fight_results.h"
#include "fight/fight_top.h"
#include "fight/fight_use_skill.h"
#include "fight/formation.h"
#include "fight/formation_manager.h"
#include "game/game_scene_manager.h"
#include "game/jump_fight.h"
#include "host/files/fields.h"
#include "host/objects/time.h"
#include "rules/fight/check_point_save_data.h"
#include "rules/fight/fight_prizes.h"
#include "rules/heroes/hero_save_data.h"
#include "rules/player_data_manager.h"
#include "rules/services/event_logger.h"

namespace TessaryGame {

HOST_COMPONENT(FightScene, heroInitPointIndex, fightCamera)

// --- The fight begins -------------------------------------------------------------

void FightScene::Started()
{
	const auto& data = BaseFightScene::sceneData();
	// Without scene data there is no fight, and Frame and BeginGame then return at once.
	if(!data) return;
	SetInstance(this);
	MusicManager::PlayMusicBG("fightgamebackground");
	if(data->haveGuide) PlayerDataManager::heroSaveData().DownFormationAllHero();
	formationManager = object.Get<FormationManager>();
	for(Object* const lineUp : heroInitPointIndex->Children())
		lineUp->Show(lineUp->Index() == data->heroInitPointIndex);
	if(fightCamera) fightCamera->object.SetPosition(data->cameraPoint);

	// The view makes itself the watcher of the fight's field, so the fight has to exist first.
	fight = std::make_unique<StageFight>(*data, FightPlaces::Of(object, data->heroInitPointIndex));
	view = std::make_unique<FightView>(fight->field, object, FinghtScenePoolManager::Instance());
	fight->CreateHero();
	// A step of zero gives the fighters their figures before the first frame, without any time
	// passing.
	view->Update(0);

	const bool beginsByItself = FightWin::AutoNextLevel() && data->isNext && !data->haveGuide;
	if(!beginsByItself) UIMgr::ShowPanel<Formation>();
	UIMgr::ShowPanel<FightTop>();
	// This comes after FightTop is shown, because BeginGame looks that panel up to hide its back
	// button.
	if(beginsByItself) BeginGame();
	if(data->fightSceneType == FightSceneType::checkpoint)
		NoskLogManager::Instance().CheckPointBattle(data->checkPointID, 1, 0, 0);
}

void FightScene::BeginGame()
{
	if(!fight || fight->fightStateType != FightSceneStateType::formation) return;
	heroInitPointIndex->Hide();
	if(formationManager) formationManager->LetGo();
	MusicManager::PlayMusicEff("fightbegin");
	fight->BeginGame();
	if(FightTop* const top = UIMgr::GetUI<FightTop>()) top->ShowBackBtn(false); // the pause leads back now
	UIMgr::ShowPanel<FightUseSkill>();
}

void FightScene::SetGameTime()
{
	// The saved numbers are names of steps, not factors: 4 runs at double speed. Another value
	// leaves the scale as it is.
	switch(PlayerDataManager::heroSaveData().attackSpeed)
	{
	case 1: Time::SetScale(1); break;
	case 2: Time::SetScale(1.5f); break;
	case 4: Time::SetScale(2); break;
	}
}

// --- It runs, and ends ------------------------------------------------------------

void FightScene::Frame(float dt)
{
	if(!fight || dt <= 0) return;
	fight->Step(dt);
	view->Update(dt);
	const int left = fight->field.heroes.Count() + fight->field.monsters.Count();
	if(std::exchange(fighters, left) != left) fightersChanged.Raise();
	// The result stays set in later frames, so isOver makes sure that End, and with it WinFight,
	// runs once.
	if(fight->result != FightResult::none && !std::exchange(isOver, true)) End();
}

void FightScene::End()
{
	if(fight->result == FightResult::lost) return UIMgr::ShowPanel<FightLose>();
	const int stage = fight->data.checkPointID;
	const FightSceneType type = fight->data.fightSceneType;
	UIMgr::ShowPanel<FightWin>(FightWinData(stage, type, WinFight(type, stage)));
}

void FightScene::Leave()
{
	if(fight) fight->isOnClickAgainOrNextHome = true;
}

void FightScene::GoHome()
{
	Leave();
	Time::SetScale(1);
	GameSceneManager::GoHome();
}

void FightScene::RestartGame()
{
	Leave();
	SetGameTime();
	if(GameSceneManager* const scenes = GameSceneManager::Instance()) scenes->JumpScene("GameFightScene");
}

void FightScene::NextCheckPoint()
{
	Leave();
	SetGameTime();
	JumpFight::JumpFightScene(FightSceneType::checkpoint, PlayerDataManager::checkPointSaveData().GetNextCheckPoint());
	// Started reads this flag to decide whether the stage may begin without the line-up panel.
	BaseFightScene::sceneData()->isNext = true;
}

void FightScene::Destroyed()
{
	// The view goes first because it works on the field that belongs to the fight.
	view.reset();
	fight.reset();
}

}
