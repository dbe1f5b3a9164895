/*
 * Draws the contents of a reward box when it is made. The constructor picks a variant by weight,
 * and SetRewardInfo turns the table's amount for that variant into an item and a number. The
 * amounts come from one of two lists, depending on whether the player is without ads.
 */
#include "rules/camp/scene_ad_box.h"
#include "config/building_tables.h"
#include "config/items.h"
#include "config/map_tables.h"
#include "host/basics/numbers.h"
#include "rules/player_data_manager.h"
#include "rules/reward.h"
#include "rules/services/ad_data.h"

namespace TessaryGame {

namespace {

enum Kind
{
	// The values are the box ids of the MaterialBox table, so they cannot be renumbered freely.
	Goods = 1,
	Research,
	Surprise
};

}

SceneADBox::SceneADBox(int boxID) : boxID(boxID)
{
	const MaterialBox_Data* const row = MaterialBox_Manage::GetDataByID(boxID);
	// A research box keeps variant 0. The draw has to come before SetRewardInfo, which reads
	// boxIndex.
	if(row && boxID != Research) boxIndex = GlobeFunction::GetRangeIndexByWeight(row->ChestWeight);
	SetRewardInfo();
}

void SceneADBox::SetRewardInfo()
{
	const MaterialBox_Data* const row = MaterialBox_Manage::GetDataByID(boxID);
	const vector<double>* const amounts = row ? IsNoAds() ? &row->BoxNoAdsNum : &row->BoxAdsNum : nullptr;
	// Without a table row, or with a list too short for the variant, the base is 0.
	const double base = amounts && boxIndex < int(amounts->size()) ? float((*amounts)[size_t(boxIndex)]) : 0;
	const auto whole = [](int item, double amount) {
		return Round(GlobeFunction::GetItemNum(item, amount).rewardNum, 0);
	};
	if(boxID == Goods)
	{
		// The building is drawn first, because the base is a number of minutes and the building
		// decides what those are worth.
		buildID = GlobeFunction::GetRandBuildID();
		const RewardInfo goods = GlobeFunction::MinutesOf(buildID, base);
		rewardID = goods.rewardId;
		rewardNum = goods.rewardNum;
	}
	else if(boxID == Research)
	{
		rewardID = Item::Insight;
		rewardNum = whole(Item::InsightMinutes, base);
	}
	else if(boxID == Surprise)
	{
		rewardID = boxIndex == 0 ? Item::Courage : Item::Glints;
		// The 500 is added after the minutes have been turned into an amount, so it does not grow
		// with the base.
		rewardNum = boxIndex == 0 ? whole(Item::CourageMinutes, base) + 500 : Round(base, 0);
	}
}

string SceneADBox::GetAdBoxName(int boxID, int boxIndex)
{
	switch(boxID)
	{
	case Goods: return "box_item_" + std::to_string(boxIndex);
	case Research: return "box_science";
	case Surprise: return "box_surprise";
	default: return {};
	}
}

int SceneADBox::SecondsUntilNext(int boxID)
{
	const MaterialBox_Data* const row = MaterialBox_Manage::GetDataByID(boxID);
	return row ? IsNoAds() ? row->ChestNoAdsCD : row->ChestCD : 0;
}

}
