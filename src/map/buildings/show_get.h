#pragma once
#include "host/objects/routine.h"
#include "map/buildings/map_tag.h"
#include "rules/reward_info.h"

namespace TessaryGame {

// Shows what was gained over a point of the map.
class ShowGet : public MapTag
{
public:
	Ref<Object> showGetTrans; // the part that rises
	Ref<Image> rewardIcon;
	Ref<Text> rewardTxt;

	void OnInit(int itemID, double itemNum, vec3 pos);
	void Fields(FieldList&) override;
};

namespace GlobeFunction {

// Markers that rise from a point of the map and tell what was gained there, the second form one after the other.
void ShowReward(int itemID, double itemNum, vec3 pos);
Routine ShowReward(vector<RewardInfo> rewardInfos, vec3 pos);

}

}
