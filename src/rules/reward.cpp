/*
 * Works out what a reward is really worth: it turns packs into resources, values minutes of
 * production and makes the weighted draws. GetItemNum is the way in for an item being added, and
 * it relies on GetItemMinPro for the output of one minute. Random products go from AdBoxBuildList
 * through GetRandBuildID to MinutesOf. The figures depend on the current chapter and its
 * buildings, so the same item can be worth more later.
 */
#include "rules/reward.h"
#include "config/app_const.h"
#include "config/building_tables.h"
#include "config/item_tables.h"
#include "config/map_tables.h"
#include "host/basics/random.h"
#include "rules/camp/build_data_handle.h"
#include "rules/camp/chapter_base.h"
#include "rules/fight/check_point_save_data.h"
#include "rules/heroes/science_save_data.h"
#include "rules/logistic/manager.h"
#include "rules/logistic/storehouse.h"
#include "rules/player_data_manager.h"

namespace TessaryGame {

namespace {

enum ItemType_Enum
{
	IE_HeroExp = 1003,
	IE_ScienceNum = 1008,
	IE_MeritPoints = 7005,
	IE_Honor = 7006,
	IE_ToyPoints = 7016,
	IE_HeroHeart = 7017,
	// This number and IE_ToyMoreSkillCard bound the draw for IE_RandSkillCard, so the numbers
	// between them have to be items too.
	IE_ToyResSkillCard = 7020,
	IE_ToyMoreSkillCard = 7024,
	IE_RandSkillCard = 7034,
	IE_10MinRand = 7035,
	IE_60MinRand = 7036
};

const BuildChapter_Data* FirstProducer()
{
	const auto& rows = BuildChapter_Manage::DataArray();
	const auto found = std::ranges::find(rows, 1, &BuildChapter_Data::DataStatistics);
	return found == rows.end() ? nullptr : &*found;
}

}

OrderedMap<int, double> RewardOf(const vector<int>& ids, const vector<int>& amounts)
{
	OrderedMap<int, double> reward;
	// The shorter list sets the length, and equal ids add up: ids {5, 5, 9} with amounts {2, 3}
	// give 5 of item 5 and nothing of item 9.
	for(size_t i = 0; i < std::min(ids.size(), amounts.size()); ++i) reward[ids[i]] += amounts[i];
	return reward;
}

// --- What an item stands for ------------------------------------------------------

RewardInfo GlobeFunction::GetItemNum(int itemID, double itemNum)
{
	switch(itemID)
	{
	case IE_10MinRand: return GetRandBuildPro(10);
	case IE_60MinRand: return GetRandBuildPro(60);
	case IE_RandSkillCard: return {Random::IntTo(IE_ToyResSkillCard, IE_ToyMoreSkillCard), itemNum};
	}
	const Item_Data* const item = Item_Manage::GetDataByID(itemID);
	if(!item || item->ResourceType <= 0) return {itemID, itemNum};
	// For a pack the amount means minutes: 30 of a pack whose resource comes at 12 a minute become
	// 360 of that resource.
	return {item->ResourceType, itemNum * GetItemMinPro(item->ResourceType)};
}

// Of an activity's extra products. Until a building makes it, the first that will counts with its first place.
static double ExtraWorth(int itemID)
{
	const auto& rows = BuildChapter_Manage::DataArray();
	const auto first = std::ranges::find(rows, itemID, &BuildChapter_Data::ExtraProId);
	if(first == rows.end()) return 0;
	const double least = PlayerDataManager::CyclesOfFirstPlace(first->ID) * double(first->ExtraProNum);
	// The estimate for one place is a floor: while no building makes the item the first figure is
	// 0, and 4 cycles of 1 with a skill factor of 1.5 still give 6.
	return std::max(GlobeFunction::ExtraMinPro(itemID), least * GlobeFunction::GetExtraAddSkill(itemID));
}

double GlobeFunction::GetItemMinPro(int itemID)
{
	const Item_Data* item = Item_Manage::GetDataByID(itemID);
	// Both the row and itemID move on to the resource, because the sum and the switch below go by
	// the resource's number.
	if(item && item->ResourceType > 0) item = Item_Manage::GetDataByID(itemID = item->ResourceType);
	if(item && item->IsBuildOutput == 1) return PlayerDataManager::ItemProduct(itemID, true, true);
	switch(itemID)
	{
	case IE_MeritPoints: return Storehouse::StoreScoreMinPro(true);
	case IE_ScienceNum:
	{
		const float bonus =
		    float(PlayerDataManager::scienceSaveData().GetScienceItemAddValue(ScienceItemType::science));
		// The bonus is a percentage: 25 multiplies the base output by 1.25.
		return float(AppConst::TechnologyOutput) * (1 + bonus / 100);
	}
	case IE_HeroExp: return double(PlayerDataManager::checkPointSaveData().GetBeginHangUPExpCheckPoint());
	case IE_Honor:
	case IE_ToyPoints:
	case IE_HeroHeart: return ExtraWorth(itemID);
	default: return 0;
	}
}

double GlobeFunction::ExtraMinPro(int itemID)
{
	double sum = 0;
	for(const auto& [id, build] : PlayerDataManager::GetCurChapter().buildDic)
	{
		const BuildChapter_Data* const row = BuildChapter_Manage::GetDataByID(id);
		// Unfinished buildings do not count, nor do those whose row is missing or names another
		// extra product.
		if(!build.isBuildOk || !row || row->ExtraProId != itemID) continue;
		sum += buildDataHandle::Instance().GetBuildExtra(id) * build.GetMaxWorkEff();
	}
	return sum;
}

float GlobeFunction::GetExtraAddSkill(int itemID)
{
	// Skill and buff multiply each other: 1.2 and 1.5 make 1.8. Items without such a bonus get 1,
	// which leaves a product unchanged.
	const auto bonus = [](E_ActiveSkillType skill, GameBuffType buff) {
		return LogisticBaseManager::GetSkillRatio(skill) * LogisticBaseManager::GetBuffBoost(buff);
	};
	switch(itemID)
	{
	case IE_HeroHeart: return bonus(E_ActiveSkillType::HeroHeart, GameBuffType::HeroHeartUp);
	case IE_ToyPoints: return bonus(E_ActiveSkillType::ToyScore, GameBuffType::ToyPointsUp);
	case IE_Honor: return bonus(E_ActiveSkillType::HeroExp, GameBuffType::HonorUp);
	default: return 1;
	}
}

bool GlobeFunction::IsInfiniteItemId(int itemId)
{
	const Chapter_Data* const chapter = Chapter_Manage::GetDataByID(PlayerDataManager::GetCurChapterID());
	return chapter && Contains(chapter->UnlimitedResources, itemId);
}

// --- Draws ------------------------------------------------------------------------

vector<int> GlobeFunction::AdBoxBuildList()
{
	constexpr size_t most = 3;
	const ChapterBase& chapter = PlayerDataManager::GetCurChapter();
	const auto& rows = BuildChapter_Manage::DataArray();
	vector<int> builds;
	// The table is read from its end, so these are the last three producers in it that are built:
	// with rows 1 to 6 and all but 5 built, 6, 4 and 3.
	for(auto row = rows.rbegin(); row != rows.rend() && builds.size() < most; ++row)
		if(row->DataStatistics == 1 && chapter.IsHaveBuild(row->ID)) builds.push_back(row->ID);
	return builds;
}

int GlobeFunction::GetRandBuildID()
{
	const vector<int> builds = AdBoxBuildList();
	vector<float> weights;
	for(const int build : builds)
	{
		// The weight is the inverse of the output, so slow products come up more often: outputs 2
		// and 4 weigh 0.5 and 0.25, which makes the first twice as likely. An output of 0 weighs 0
		// instead of being divided by.
		const float production = float(buildDataHandle::Instance().GetBuildProduction(build, false));
		weights.push_back(production > 0 ? 1 / production : 0);
	}
	// 0 means that nothing is built, and MinutesOf then falls back on the first producer.
	return builds.empty() ? 0 : builds[size_t(GetRangeIndexByWeight(weights))];
}

RewardInfo GlobeFunction::GetRandBuildPro(double itemNum) { return MinutesOf(GetRandBuildID(), itemNum); }

// While nothing that produces is built, the chapter's first product counts at the output of its first level.
RewardInfo GlobeFunction::MinutesOf(int buildID, double minutes)
{
	const BuildChapter_Data* const row = buildID ? BuildChapter_Manage::GetDataByID(buildID) : FirstProducer();
	if(!row) return {};
	// The building only picks the product: the rate is that of every building making it. At 12 a
	// minute, 10 minutes give 120. Estimates for unbuilt places are let in only for the fallback.
	return {row->OutputResources, PlayerDataManager::ItemProduct(row->OutputResources, true, buildID == 0) * minutes};
}

namespace {

template<class Weight>
int IndexAt(const vector<Weight>& weights, Weight drawn)
{
	Weight sum = 0;
	// With weights {2, 3, 5} a draw of 4 passes the running sum 2 and stops at 5, index 1. The
	// strict comparison keeps a weight of 0 from being hit. A draw that reaches the total, or an
	// empty list, gives 0.
	for(size_t i = 0; i < weights.size(); ++i)
		if((sum += weights[i]) > drawn) return int(i);
	return 0;
}

template<class Weight>
Weight Sum(const vector<Weight>& weights)
{
	Weight sum = 0;
	for(const Weight weight : weights) sum += weight;
	return sum;
}

}

int GlobeFunction::GetRangeIndexByWeight(const vector<float>& weightArr)
{
	return IndexAt(weightArr, Random::Float(0, Sum(weightArr)));
}

int GlobeFunction::GetRangeIndexByWeight(const vector<int>& weightArr)
{
	return IndexAt(weightArr, Random::Int(0, Sum(weightArr)));
}

}
