#pragma once
#include "engine/base.h"

namespace TessaryGame {

enum class FightSceneType
{
	none,
	checkpoint, // the 500 stages
	wasteClean, // guards of the wasteland
	godGuns // the shooter mode
};

// The fight that the player enters.
struct JumpFightSceneData
{
	FightSceneType fightSceneType = FightSceneType::none;
	int checkPointID = 0; // row of CheckPoint or ExploreCheckPoint, or a stage of the shooter mode
	string fightScenerPrefabName; // the battlefield
	int heroInitPointIndex = 0; // which of the scene's line-ups the heroes take
	int firstMonsterIndex = 0; // the point that they face, from 1
	vec3 cameraPoint{0};
	bool haveGuide = false; // the tutorial leads through it
	bool isNext = false; // it follows a victory directly
};

struct BaseFightScene
{
	// The last fight that was entered; it stays until the next one. None before the first.
	static optional<JumpFightSceneData>& sceneData();
};

}
