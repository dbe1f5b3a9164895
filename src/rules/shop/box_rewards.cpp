/*
 * Turns a drawn box into what the player gets and sees, and queues opened boxes until they are
 * shown. OpenBox draws, lets LookInto settle the amounts, and only then changes the save, so the
 * new heroes are judged by what he had before. BoxRewardManager opens through it at once, and
 * taking a box from the queue gives nothing more.
 */
#include "rules/shop/box_rewards.h"
#include "config/hero_tables.h"
#include "config/items.h"
#include "config/shop_tables.h"
#include "host/basics/numbers.h"
#include "rules/events/seven_days.h"
#include "rules/heroes/hero_save_data.h"
#include "rules/heroes/science_save_data.h"
#include "rules/player_data_manager.h"
#include "rules/reward.h"
#include "rules/shop/shop_data.h"

namespace TessaryGame {

namespace {

double WithResearch(int amount)
{
	const double percent = PlayerDataManager::scienceSaveData().GetScienceItemAddValue(ScienceItemType::development);
	// Rounds up, so 30 with 5 percent become 32. Going through float drops the tiny excess of
	// double: 100 with 10 percent would otherwise come out just above 110 and be raised to 111.
	return std::ceil(float((1 + percent / 100) * amount));
}

// What stands for minutes of production or for another draw is settled here, once.
OpenedBox::Item Settle(int id, int amount)
{
	const RewardInfo given = GlobeFunction::GetItemNum(id, WithResearch(amount));
	return {given.rewardId, given.rewardNum};
}

// Of a hero who is new, one is the hero himself and the rest are his cards.
void GiveHero(int hero, int count)
{
	HeroSaveData& heroes = PlayerDataManager::heroSaveData();
	// Three copies of a new hero give him and two cards; if he is owned already, they give three
	// cards.
	if(!heroes.heroDic.Has(hero))
	{
		heroes.GainHero(hero, false, 1);
		--count;
	}
	const HeroInfo_Data* const row = HeroInfo_Manage::GetDataByID(hero);
	if(count > 0 && row) PlayerDataManager::AddItemNum(row->Card, count);
}

}

void OpenedBox::Add(const OpenedBox& other)
{
	for(const Item& item : other.items)
	{
		// Items with the same id are summed, while new heroes and fragments are appended in order.
		// Icon, stars and reason stay those of this box.
		const auto known = std::ranges::find(items, item.id, &Item::id);
		if(known == items.end())
		{
			items.push_back(item);
			continue;
		}
		known->amount += item.amount;
	}
	for(const auto& [hero, count] : other.heroDic) heroDic[hero] += count;
	newHeroList.insert(newHeroList.end(), other.newHeroList.begin(), other.newHeroList.end());
	diaryBoxInfoList.insert(diaryBoxInfoList.end(), other.diaryBoxInfoList.begin(), other.diaryBoxInfoList.end());
}

OpenedBox LookInto(const ShopBoxAnalysis& drawn)
{
	// boxData must be set here; OpenBox returns before this call when the id is unknown.
	OpenedBox box{drawn.boxData->BoxIcon};
	for(const auto& [item, amount] : drawn.mRewardDic) box.items.push_back(Settle(item, amount));
	box.heroDic = drawn.mObtainHeroDic;
	box.newHeroList = drawn.mNewHeroList;
	box.diaryBoxInfoList = drawn.diaryBoxInfoList;
	if(drawn.boxData->Is(BoxType::DiaryBox)) box.starRating = GetStarRating(drawn.boxData->ID);
	return box;
}

OpenedBox OpenBox(int id, int num)
{
	ShopBoxAnalysis drawn;
	drawn.OnInit(id, num);
	if(!drawn.boxData) return {};
	OpenedBox box = LookInto(drawn);
	// Takes the settled items instead of settling them again, so that he receives exactly what is
	// shown.
	for(const OpenedBox::Item& item : box.items) PlayerDataManager::AddItemNum(item.id, item.amount);
	for(const auto& [hero, count] : drawn.mObtainHeroDic) GiveHero(hero, count);
	for(const auto& [item, amount] : drawn.mDiaryDic) PlayerDataManager::AddItemNum(item, amount);
	// Has to be recorded before the shop moves the turn on, since the last opening clears this
	// mark for the next turn.
	if(drawn.hasRareHero) PlayerDataManager::shopData().openSaveBox.isGetCurTurn = true;
	if(box.IsDiary()) PlayerDataManager::sevenDaySaveData().AddSevenDayTaskByType(ChapterTaskType::openPintuBox, id);
	return box;
}

int GetStarRating(int id)
{
	const Box_Data* const box = Box_Manage::GetDataByID(id);
	if(!box) return 0;
	int place = 0;
	for(const Box_Data& other : Box_Manage::DataArray())
	{
		// Counts in the order of the table up to the box itself: if 11, 12 and 13 share type and
		// use, 12 gets 2.
		if(other.BoxType == box->BoxType && other.UseType == box->UseType) ++place;
		if(other.ID == id) break;
	}
	return place;
}

void BoxRewardManager::AddRewards(int id, int num)
{
	for(; num > 0; --num) AddReward(id);
}

void BoxRewardManager::AddBoxRewardsForList(const vector<RewardInfo>& boxList)
{
	for(const RewardInfo& box : boxList) AddRewards(box.rewardId, ToInt(box.rewardNum));
}

optional<OpenedBox> BoxRewardManager::GetBoxReward()
{
	if(boxRewardQueue.empty()) return {};
	OpenedBox next = std::move(boxRewardQueue.front());
	boxRewardQueue.pop_front();
	return next;
}

}
