#pragma once
// Fights and check points: what others need of them until src/fight is there.
#include "engine/data_base.h"
#include "engine/singleton.h"

namespace TessaryGame {

enum class FightSceneType
{
	none,
	checkpoint,
	wasteClean,
	godGuns
};
enum class FightSceneStateType
{
	formation = 1,
	attack,
	end
};

struct CheckPointSaveData : DataBase
{
	int64_t GetBeginHangUPExpCheckPoint() const { return 0; } // hero experience a minute
	void Fields(FieldList&);
};

struct JumpFightSceneData
{
	FightSceneType fightSceneType = FightSceneType::none;
};
struct BaseFightScene
{
	static std::shared_ptr<JumpFightSceneData>& sceneData(); // none outside fights
};

struct FormationManager : Component
{
	void ClickHero(Object&) {}
};
struct FightScene : Singleton<FightScene>
{
	Ref<FormationManager> formationManager;
	FightSceneStateType fightStateType = FightSceneStateType::formation;
};

struct SkillBase
{
	static void DespawnOneEffect(FightSceneType type, Object& effect);
};

}
