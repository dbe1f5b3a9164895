/*
 * Draws the content of a box from its table row into a ShopBoxAnalysis and only reads the player's
 * save while doing so. Diary boxes go through fragments; the others take their fixed items first
 * and then heroes in the way UseType names. ChancesOf reads the same columns but draws nothing.
 * Whoever really opens the box has to hand out the results and record the rare hero, since later
 * draws of the turn depend on that.
 */
#include "rules/shop/box_draw.h"
#include "config/app_const.h"
#include "config/diary_tables.h"
#include "config/item_tables.h"
#include "config/shop_tables.h"
#include "host/basics/log.h"
#include "host/basics/random.h"
#include "rules/heroes/diary_manage.h"
#include "rules/heroes/hero_save_data.h"
#include "rules/player_data_manager.h"
#include "rules/shop/shop_data.h"
#include "rules/weight_compute.h"

namespace TessaryGame {

namespace {

// In a diary box the same column holds the number of the diary, so these values count for the
// other boxes only.
enum UseType // who the heroes of a box are
{
	GivenHeroes = 2,
	Activity
};
constexpr int Ordinary = 1; // kind of a hero entry

// In the last part of a turn the rare hero comes by chance, and at its end for certain.
bool RareHeroComes()
{
	constexpr int neverUntil = 10, percent = 9;
	const BoxSaveData& turn = PlayerDataManager::shopData().openSaveBox;
	// With 20 openings in a turn, 1 to 10 never bring him, 11 to 19 need a roll of 9 or less, and
	// 20 brings him unless he was there before.
	if(turn.isGetCurTurn || turn.turnCount <= neverUntil) return false;
	return Random::Int(1, 100) <= percent || turn.turnCount == turn.turnTotalCount;
}

vector<const DiaryFragmentData_Data*> Fragments(int diary, int star)
{
	return star < 1 ? DiaryManage::GetDiaryFragment(diary) : DiaryManage::GetDiaryFragmentStar(diary, star);
}

}

// Clears every result except oddsCount, whose old value is read before the assignment replaces it.
// An unknown id leaves boxData null, which has to be tested before the result is used.
void ShopBoxAnalysis::OnInit(int id, int num)
{
	*this = {.boxData = Box_Manage::GetDataByID(id), .oddsCount = oddsCount};
	if(!boxData) return Log(Level::Error, "no box " + std::to_string(id));
	if(boxData->Is(BoxType::DiaryBox))
		GiveDiaryReward();
	else if(boxData->BoxType > 0 && boxData->BoxType < int(BoxType::DiaryBox))
		GiveReward(num);
}

void ShopBoxAnalysis::OnInit(const Box_Data& box)
{
	boxData = &box;
	GiveReward(0);
}

void ShopBoxAnalysis::OnInitHeroCard(int id, int num)
{
	boxData = Box_Manage::GetDataByID(id);
	if(!boxData || boxData->UseType != Activity) return Log("不是只获得英雄卡片奖励");
	GiveReward(num);
}

// Items and heroes start anew for each box, while the fragments gathered so far are moved into the
// fresh object and kept.
void ShopBoxAnalysis::OnInitMultipleBox(int id, int num)
{
	*this = {.boxData = Box_Manage::GetDataByID(id),
	    .mShowDiaryDic = std::move(mShowDiaryDic),
	    .mDiaryDic = std::move(mDiaryDic),
	    .diaryBoxInfoList = std::move(diaryBoxInfoList),
	    .oddsCount = oddsCount};
	if(boxData) GiveReward(num);
}

// --- Items and heroes -------------------------------------------------------------

void ShopBoxAnalysis::GiveReward(int num)
{
	// Both columns are read with one index, so each item needs its amount at the same place.
	for(size_t i = 0; i < boxData->BoxReward.size(); ++i)
		if(boxData->BoxRewardNum[i] >= 1) mRewardDic.Set(boxData->BoxReward[i], boxData->BoxRewardNum[i]);
	switch(boxData->UseType)
	{
	case GivenHeroes: return initSpTaskBox();
	case Activity: return initActivityBox(num);
	default: return initCommonBox();
	}
}

void ShopBoxAnalysis::initCommonBox()
{
	for(size_t i = 0; i < boxData->BoxHeroNum.size(); ++i)
	{
		const int quality = boxData->BoxHeroReward[i], count = boxData->BoxHeroNum[i];
		if(boxData->BoxHeroType[i] == Ordinary)
		{
			mHeroRewardDic[quality] += count;
			AddHeroReward(quality, count);
			continue;
		}
		// Set even when he does not come, because the chance is shown either way.
		oddsCount = AppConst::FreeBoxProbability;
		// Once he is drawn, further rare entries of the row do not roll again.
		if(hasRareHero || !RareHeroComes()) continue;
		hasRareHero = true;
		AddHeroReward(quality, count);
	}
}

void ShopBoxAnalysis::initSpTaskBox()
{
	// Here the columns mean something else: BoxHeroNum holds the hero and BoxHeroType the copies.
	// 1001 beside 3 gives hero 1001 three times, and 0 copies skip the entry.
	for(size_t i = 0; i < boxData->BoxHeroNum.size(); ++i)
		if(const int copies = boxData->BoxHeroType[i]) AddHero(boxData->BoxHeroNum[i], copies);
}

void ShopBoxAnalysis::initActivityBox(int num)
{
	// Only the first entry counts, and the number of heroes comes from the caller, so 0 draws
	// none.
	if(!boxData->BoxHeroType.empty() && boxData->BoxHeroType[0] == Ordinary)
		AddHeroReward(boxData->BoxHeroReward[0], num);
}

// The keeper of the tower is not met before chapter 3; until then the driver comes in her place.
void ShopBoxAnalysis::AddHeroReward(int quality, int count)
{
	constexpr int driver = 1001, keeper = 1004, keeperFrom = 3;
	const vector<int> heroes = PlayerDataManager::heroSaveData().GetHeroByQuality(quality);
	if(heroes.empty()) return Log(Level::Error, "no hero of quality " + std::to_string(quality));
	for(; count > 0; --count)
	{
		const int hero = heroes[size_t(Random::Int(0, int(heroes.size())))];
		AddHero(hero == keeper && PlayerDataManager::GetMaxChapterID() < keeperFrom ? driver : hero, 1);
	}
}

void ShopBoxAnalysis::AddHero(int hero, int count)
{
	// The save does not change during a draw, so the list itself must be searched to name a new
	// hero only once.
	if(!PlayerDataManager::heroSaveData().heroDic.Has(hero) && !Contains(mNewHeroList, hero))
		mNewHeroList.push_back(hero);
	mObtainHeroDic[hero] += count;
}

// --- Fragments of the diary -------------------------------------------------------

void ShopBoxAnalysis::GiveDiaryReward()
{
	const vector<int>&stars = boxData->BoxDiaryType, &counts = boxData->BoxDiaryNum;
	if(stars.size() != counts.size()) return Log(Level::Error, "配置数据异常：BoxDiaryType与BoxDiaryNum长度不一致");
	for(size_t i = 0; i < stars.size(); ++i)
	{
		mShowDiaryDic[stars[i]] += counts[i];
		// Fragments are settled one by one, so that a second copy in the same draw already finds
		// the first.
		for(const auto* const row : WeightCompute::Compute(Fragments(boxData->UseType, stars[i]), counts[i], false))
			AddFragments(row->ItemId);
	}
}

// Whoever has the fragment, be it by a wild card or from this very box, gets what it can be changed for.
void ShopBoxAnalysis::AddFragments(int item)
{
	const Item_Data* const row = Item_Manage::GetDataByID(item);
	// If fragment 501 can be changed for 10 of item 7 and is drawn twice by a player without it,
	// mDiaryDic ends with one 501 and ten of 7. A double that has no item to change for is given
	// as itself.
	const bool isDouble = row &&
	    (mDiaryDic.Has(item) ||
	        DiaryManage::GetDiaryFragmentState(row->DiaryFragment) != DiaryManage::FragmentState::Missing);
	const bool isChanged = isDouble && row->ChangeItemID > 0;
	const DiaryBoxInfo info{item, 1, isChanged ? row->ChangeItemID : item, isChanged ? row->ChangeItemCount : 1};
	mDiaryDic[info.afterId] += info.afterNum;
	diaryBoxInfoList.push_back(info);
}

// --- Chances ----------------------------------------------------------------------

namespace {

void AddFragmentChances(const Box_Data& box, int star, int count, vector<BoxChance>& chances)
{
	if(star > 0) return chances.push_back({BoxChance::Fragments, star, count, 100});
	// Weights are summed for each number of stars: 30 with one star and 10 + 10 with two become 60
	// and 40 percent. Without rows there are no entries, and nothing is divided by zero.
	std::map<int, double> weights;
	double all = 0;
	for(const auto* const row : Fragments(box.UseType, star))
	{
		weights[row->Star] += row->Weight;
		all += row->Weight;
	}
	for(const auto& [stars, weight] : weights)
		chances.push_back({BoxChance::Fragments, stars, count, 100 * weight / all});
}

}

vector<BoxChance> ChancesOf(const Box_Data& box)
{
	vector<BoxChance> chances;
	if(box.Is(BoxType::DiaryBox))
		for(size_t i = 0; i < box.BoxDiaryNum.size(); ++i)
			AddFragmentChances(box, box.BoxDiaryType[i], box.BoxDiaryNum[i], chances);
	else if(box.UseType != GivenHeroes)
		for(size_t i = 0; i < box.BoxHeroNum.size(); ++i)
		{
			const double percent = box.BoxHeroType[i] == Ordinary ? 100 : AppConst::FreeBoxProbability;
			chances.push_back({BoxChance::Heroes, box.BoxHeroReward[i], box.BoxHeroNum[i], percent});
		}
	return chances;
}

}
