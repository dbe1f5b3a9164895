#pragma once
#include "engine/base.h"
#include "host/basics/ordered_map.h"
#include "rules/reward_info.h"

namespace TessaryGame {

// A reward from the two columns of a table's row. What stands there twice is added up.
OrderedMap<int, double> RewardOf(const vector<int>& ids, const vector<int>& amounts);

namespace GlobeFunction {

constexpr int firstBox = 100001; // ids from here on are boxes, all others items

// What an item of a table really gives: some stand for minutes of production, others for a draw.
RewardInfo GetItemNum(int itemID, double itemNum);
// What a minute of production is worth, of an item or of what it stands for: as much as the places could make, and
// never less than the first one does. What is sold or won in minutes is never nothing.
double GetItemMinPro(int itemID);
double ExtraMinPro(int itemID); // the same of an activity's extra products
float GetExtraAddSkill(int itemID); // multiplier of these products, from skills and buffs
bool IsInfiniteItemId(int itemId); // in the current chapter

// The last production buildings, at most three, and draws among them in which slower ones come more often.
vector<int> AdBoxBuildList();
int GetRandBuildID();
RewardInfo GetRandBuildPro(double itemNum); // minutes of such a building's product
RewardInfo MinutesOf(int buildID, double minutes); // of a building's product; 0: of the chapter's first one

// An index drawn by weight.
int GetRangeIndexByWeight(const vector<float>& weightArr);
int GetRangeIndexByWeight(const vector<int>& weightArr);

}

}
