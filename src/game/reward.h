#pragma once
#include "engine/base.h"
#include "host/ordered_map.h"
#include "host/routine.h"
#include <deque>

namespace TessaryGame {

struct RewardInfo // an item and its amount
{
	int rewardId = 0;
	double rewardNum = 0;
};
enum class OpenType // whether a grant is also shown
{
	OnlyData,
	DataAndView,
	OnlyView
};

// One icon of the reward panel. The player has the item already: the icon only shows it and flies to where such items
// are counted.
struct GrantedReward
{
	RewardInfo reward;
	int rewardPos = 0; // of the table's item, which may stand for the one that was granted
};

namespace GlobeFunction {

constexpr int firstBox = 100001; // ids from here on are boxes, all others items

// Gives the player a whole reward, items and boxes, and shows it: first the boxes one after the other, then the reward
// panel, then each new hero. A reward that comes meanwhile waits for its turn to be shown. The end action runs once,
// when all of this reward has been closed.
void OpenReward(const OrderedMap<int, double>& rewardDic, OpenType openType, Action endAction = {});

// What an item of a table really gives: some stand for minutes of production, others for a draw.
RewardInfo GetItemNum(int itemID, double itemNum);
double GetItemMinPro(int itemID); // made each minute, of an item or of what it stands for
double ExtraMinPro(int itemID); // the same of an activity's extra products
float GetExtraAddSkill(int itemID); // multiplier of these products, from skills and buffs
bool IsInfiniteItemId(int itemId); // in the current chapter

// The last production buildings, at most three, and draws among them in which slower ones come more often.
vector<int> AdBoxBuildList();
int GetRandBuildID();
RewardInfo GetRandBuildPro(double itemNum); // minutes of such a building's product

// An index drawn by weight.
int GetRangeIndexByWeight(const vector<float>& weightArr);
int GetRangeIndexByWeight(const vector<int>& weightArr);

// Markers that rise from a point of the map and tell what was gained there, the second form one after the other.
void ShowReward(int itemID, double itemNum, vec3 pos);
Routine ShowReward(vector<RewardInfo> rewardInfos, vec3 pos);

// Rows of GunGodIntegral whose boxes the shooter mode still owes. ShowRewards opens the next one.
std::deque<int>& boxRewardQueue();
void ShowRewards();

}

}
