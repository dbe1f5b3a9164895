/*
 * Holds the shared data of the current fight and gives used effects back to the pool of their kind
 * of scene.
 */
#include "pending/fight.h"
#include "engine/pool_manager.h"
#include "host/fields.h"
#include "host/log.h"

namespace TessaryGame {

HOST_FIELDS(CheckPointSaveData)

std::shared_ptr<JumpFightSceneData>& BaseFightScene::sceneData()
{
	struct State
	{
		std::shared_ptr<JumpFightSceneData> data;
	};
	// Hands out the pointer itself by reference, so a caller can replace or reset it for
	// everybody.
	return Module<State>().data;
}

void SkillBase::DespawnOneEffect(FightSceneType type, Object& effect)
{
	// Without a scene type no pool can be chosen, so the effect is left as it is.
	if(type == FightSceneType::none)
		Log("特效缓冲错误");
	else if(type == FightSceneType::godGuns)
		GodGunsScenePoolManager::Instance().DespawnOne(effect);
	else
		FinghtScenePoolManager::Instance().DespawnOne(effect);
}

}
