/*
 * Prepares a fight and jumps to its scene. JumpFightScene fills the shared
 * BaseFightScene::sceneData, which Started reads in the new scene to load the battlefield.
 */
#include "game/jump_fight.h"
#include "config/stage_tables.h"
#include "engine/assets/asset_manager.h"
#include "game/game_scene_manager.h"
#include "host/basics/log.h"
#include "host/files/fields.h"

namespace TessaryGame {

HOST_COMPONENT(JumpFight, scenerPrefab)

namespace {

// Both tables of fights name the place alike.
template<class Row>
bool TakePlace(const Row* row, JumpFightSceneData& fight)
{
	// The camera needs three coordinates and the first monster location must exist. A failure here
	// stops the jump before the shared data is touched.
	if(!row || row->MonsterLocation.empty() || row->CameraPoint.size() < 3)
	{
		Log("No place for fight " + std::to_string(fight.checkPointID));
		return false;
	}
	fight.fightScenerPrefabName = row->SceneName;
	// The table counts from 1, the index from 0: HeroPoint 1 becomes 0.
	fight.heroInitPointIndex = row->HeroPoint - 1;
	fight.firstMonsterIndex = row->MonsterLocation.front();
	fight.cameraPoint = vec3(row->CameraPoint[0], row->CameraPoint[1], row->CameraPoint[2]);
	return true;
}

}

void JumpFight::JumpFightScene(FightSceneType fightSceneType, int checkPointID, bool haveGuide)
{
	JumpFightSceneData fight{.fightSceneType = fightSceneType, .checkPointID = checkPointID, .haveGuide = haveGuide};
	switch(fightSceneType)
	{
	case FightSceneType::checkpoint:
		if(!TakePlace(CheckPoint_Manage::GetDataByID(checkPointID), fight)) return;
		break;
	case FightSceneType::wasteClean:
		if(!TakePlace(ExploreCheckPoint_Manage::GetDataByID(checkPointID), fight)) return;
		break;
	// Looks up no table row, so no place is filled in.
	case FightSceneType::godGuns: break;
	default: return;
	}
	// Must be stored before the jump, as the new scene reads it.
	BaseFightScene::sceneData() = fight;
	GameSceneManager* const scenes = GameSceneManager::Instance();
	if(scenes) scenes->JumpScene(fightSceneType == FightSceneType::godGuns ? "GodGuns" : "GameFightScene");
}

void JumpFight::Started()
{
	const auto& fight = BaseFightScene::sceneData();
	// Without a prefab name there is no battlefield to load.
	if(!fight || fight->fightScenerPrefabName.empty()) return;
	if(Object* const field = AssetManager::Instance().LoadGameobj(fight->fightScenerPrefabName))
		field->SetParent(scenerPrefab.Get());
}

}
