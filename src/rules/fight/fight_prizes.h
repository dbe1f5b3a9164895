#pragma once
#include "rules/fight/fight_scene_data.h"
#include "rules/reward_info.h"

namespace TessaryGame {

// Marks a won fight and gives the player its prizes, in the order in which they are shown. Nothing is paid twice:
// neither a stage that is not the next one, nor guards who are beaten already.
vector<RewardInfo> WinFight(FightSceneType type, int checkPointID);

}
