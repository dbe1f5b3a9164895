#pragma once
#include "host/objects/object.h"
#include "rules/fight/fight_scene_data.h"

namespace TessaryGame {

// The way into every fight. In the fight's scene it brings the battlefield.
//
//	JumpFight::JumpFightScene(FightSceneType::wasteClean, row.CheckID);
class JumpFight : public Component
{
public:
	static void JumpFightScene(FightSceneType fightSceneType, int checkPointID, bool haveGuide = false);

	void Started() override;
	void Fields(FieldList&) override;

private:
	Ref<Object> scenerPrefab; // the battlefield comes below it
};

}
