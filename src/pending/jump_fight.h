#pragma once
// The way into the fights of the wasteland. Until there are any, they count as won.
#include "rules/scene_data_manager.h"

namespace TessaryGame {

struct JumpFight
{
	// Whoever comes back from there has SceneDataManager::wasteIsWin set when the fight was won.
	static void JumpToWasteFight(int)
	{
		if(SceneDataManager* const scene = SceneDataManager::Instance()) scene->wasteIsWin = true;
	}
};

}
