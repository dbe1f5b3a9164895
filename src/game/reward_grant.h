#pragma once
#include "engine/base.h"
#include "host/basics/ordered_map.h"
#include "rules/reward_info.h"

namespace TessaryGame {

struct OpenedBox;

// One icon of the reward panel. The player has the item already: the icon only shows it and flies to where such items
// are counted.
struct GrantedReward
{
	RewardInfo reward;
	int rewardPos = 0; // of the table's item, which may stand for the one that was granted
};

namespace GlobeFunction {

// Gives the player a whole reward, items and boxes, and shows it: first the boxes one after the other, then the reward
// panel, then each new hero. A reward that comes meanwhile waits for its turn to be shown. The end action runs once,
// when all of this reward has been closed. `why` is its title.
void OpenReward(const OrderedMap<int, double>& rewardDic, OpenType openType, Action endAction = {}, string why = {});

bool IsRewardShown(); // or about to be: another one may follow in the next frame

// Shows a box that was opened by OpenBox, in its turn among all rewards.
void ShowOpenedBox(OpenedBox box);

}

}
