/*
 * Lets the player pay for levels and stars, and sorts the heroes into the sections of the list.
 * LevelUp and StartUp follow the same path: find the hero, check the limits and the price, take
 * the payment, have the save data raise the hero, then report it to the tasks. The list functions
 * combine the config table with what is owned and with the furthest chapter reached.
 */
#include "rules/heroes/hero_training.h"
#include "config/fight_const.h"
#include "config/hero_tables.h"
#include "config/items.h"
#include "rules/events/seven_days.h"
#include "rules/heroes/hero_save_data.h"
#include "rules/player_data_manager.h"
#include "rules/tasks/task_events.h"
#include <tuple>

namespace TessaryGame {

namespace {

HeroSaveData& Heroes() { return PlayerDataManager::heroSaveData(); }

vector<RewardInfo> PriceOfStart(const HeroData& hero)
{
	// Badges come first, then the hero's own cards, whose item id is in the hero's row.
	const HeroInfo_Data* const row = HeroInfo_Manage::GetDataByID(hero.ID);
	return {{Item::Badges, hero.NeedUpStartCount()}, {row ? row->Card : 0, double(hero.NeedUpStartCardCount())}};
}

}

// --- Levels -----------------------------------------------------------------------

bool HeroTraining::CanPayLevel(const HeroData& hero)
{
	return PlayerDataManager::GetItemNum(Item::Courage) >= double(hero.LevelUpExp());
}

HeroTraining::Answer HeroTraining::LevelUp(int heroID)
{
	HeroData* const hero = Heroes().heroDic.Find(heroID);
	if(!hero) return Answer::NotOwned;
	// The overall top is asked before the star's cap, because a hero at the very top would gain no
	// level from another star.
	if(hero->level >= AppConst::HeroLevelMax) return Answer::TopLevel;
	if(hero->level >= hero->GetMaxLevel()) return Answer::NeedsStar;
	if(!CanPayLevel(*hero)) return Answer::Short;
	// The price depends on the present level, so it must be taken before the level rises;
	// afterwards it would be that of the following level. The checks above already cover the cap
	// at which UPLevel would do nothing.
	PlayerDataManager::AddItemNum(Item::Courage, -double(hero->LevelUpExp()));
	Heroes().HeroLevelUp(heroID);
	Module<TaskEvents>().LimitedTaskEvent.Raise(LimitedTaskEnum::PromoteHero, heroID, hero->level);
	return Answer::Done;
}

// --- Stars ------------------------------------------------------------------------

vector<RewardInfo> HeroTraining::MissingForStart(const HeroData& hero)
{
	vector<RewardInfo> missing;
	// For a price of 100 badges and 20 cards, a player with 60 badges and 25 cards gets one entry:
	// 40 badges.
	for(const RewardInfo& price : PriceOfStart(hero))
		if(const double lack = price.rewardNum - PlayerDataManager::GetItemNum(price.rewardId); lack > 0)
			missing.push_back({price.rewardId, lack});
	return missing;
}

bool HeroTraining::CanStartUp(const HeroData& hero)
{
	return hero.start < AppConst::HeroStarMax && MissingForStart(hero).empty();
}

bool HeroTraining::StartUp(int heroID)
{
	HeroData* const hero = Heroes().heroDic.Find(heroID);
	if(!hero || !CanStartUp(*hero)) return false;
	// The price list is made once, before the star rises, since it depends on the present star.
	for(const RewardInfo& price : PriceOfStart(*hero)) PlayerDataManager::AddItemNum(price.rewardId, -price.rewardNum);
	Heroes().HeroStartUp(heroID);
	PlayerDataManager::sevenDaySaveData().AddSevenDayTaskByType(ChapterTaskType::allHeroUpStar, 1);
	return true;
}

// --- The list ---------------------------------------------------------------------

HeroSection SectionOf(int heroID)
{
	// Owning a hero counts before the chapter does, so an owned hero of a later chapter is still
	// listed as owned.
	if(Heroes().heroDic.Has(heroID)) return HeroSection::Owned;
	const HeroInfo_Data* const row = HeroInfo_Manage::GetDataByID(heroID);
	return row && row->OpenChapter > PlayerDataManager::GetMaxChapterID() ? HeroSection::Locked
	                                                                      : HeroSection::Collectable;
}

vector<int> HeroesOf(HeroSection section)
{
	vector<int> heroes;
	for(const HeroInfo_Data& row : HeroInfo_Manage::DataArray())
		if(SectionOf(row.ID) == section) heroes.push_back(row.ID);
	// Locked heroes go by the chapter that opens them, then by id: hero 7 of chapter 3 comes
	// before hero 5 of chapter 4. For collectable ones the first value is 0, which leaves the id
	// to decide.
	const auto order = [](int hero) {
		const HeroInfo_Data& row = *HeroInfo_Manage::GetDataByID(hero);
		return std::tuple(SectionOf(hero) == HeroSection::Locked ? row.OpenChapter : 0, hero);
	};
	// Each id here passed SectionOf as owned, so Find cannot give null. The stable sort keeps
	// heroes who compare as equal in the order of the table.
	if(section == HeroSection::Owned)
		std::ranges::stable_sort(
		    heroes, [](int a, int b) { return Heroes().heroDic.Find(a)->OwnedSort(*Heroes().heroDic.Find(b)); });
	else
		std::ranges::sort(heroes, {}, order);
	return heroes;
}

}
