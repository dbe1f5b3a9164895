/*
 * Lets a marker with an item's icon and amount rise over a point of the map and then gives it back
 * to its pool. ShowReward fetches the marker, and OnInit fills it and starts the rise.
 */
#include "map/buildings/show_get.h"
#include "engine/assets/pool_manager.h"
#include "game/globe_function.h"
#include "game/number_text.h"
#include "host/files/fields.h"
#include "host/objects/tween.h"

namespace TessaryGame {

HOST_COMPONENT(ShowGet, showGetTrans, rewardIcon, rewardTxt)

void ShowGet::OnInit(int itemID, double itemNum, vec3 pos)
{
	Attach(FollowParent_Enum::F_BuildTag, pos);
	rewardIcon->picture = ItemIcon(itemID);
	rewardTxt->Set("+" + GlobeFunction::NumberExtension(itemNum, 2));
	// A marker that has been used before still stands 80 up, where its last rise ended.
	showGetTrans->SetPosition(vec3(0));
	To(*showGetTrans, property::Position, {0, 80, 0}, .6f).Done([this] {
		ScenePoolManager::Instance().DespawnOne(object);
	});
}

void GlobeFunction::ShowReward(int itemID, double itemNum, vec3 pos)
{
	Object* const marker = ScenePoolManager::Instance().LoadGameobjFromPool("ShowGet", PoolPolicy::Little);
	if(ShowGet* const show = marker ? marker->Get<ShowGet>() : nullptr) show->OnInit(itemID, itemNum, pos);
}

Routine GlobeFunction::ShowReward(vector<RewardInfo> rewardInfos, vec3 pos)
{
	for(const RewardInfo& info : rewardInfos)
	{
		ShowReward(info.rewardId, info.rewardNum, pos);
		// Spaces the markers out, so that rewards from one point don't cover each other.
		co_await Seconds(0.3f);
	}
}

}
