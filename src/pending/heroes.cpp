/*
 * Gives heroes to the player and finds heroes of a quality. A hero's first copy becomes his entry
 * in heroDic and raises AddHeroEvent; further copies turn into cards among the player's items.
 */
#include "pending/heroes.h"
#include "config/hero_tables.h"
#include "host/fields.h"
#include "rules/globe_events.h"
#include "rules/player_data.h"
#include "rules/player_data_manager.h"

namespace TessaryGame {

HOST_FIELDS(HeroData, heroID, star, level)
HOST_FIELDS(HeroSaveData, heroDic)
HOST_FIELDS(ScienceSaveData)
HOST_FIELDS(HeroArchiveData)
HOST_FIELDS(DiaryManageData)
HOST_FIELDS(DiarySaveData)

void HeroData::Create(int heroID, int star, int level)
{
	this->heroID = heroID;
	this->star = star;
	this->level = level;
}

string HeroData::HeroIconPath() const { return std::to_string(heroID); }

void HeroSaveData::GainHero(int heroID, bool isShow, int addNum)
{
	if(!heroDic.Has(heroID))
	{
		heroDic[heroID].Create(heroID, 1, 1);
		// The hero himself uses up one: 3 of a new hero give him and 2 cards, 3 of an owned one
		// give 3 cards.
		--addNum;
		// Raised when the entry is complete, but before the cards are added.
		GlobeFunction::Events().AddHeroEvent.Raise(heroID, isShow);
	}
	// Without a table row the card is unknown, so the remaining copies give nothing.
	const HeroInfo_Data* hero = HeroInfo_Manage::GetDataByID(heroID);
	if(addNum > 0 && hero) PlayerDataManager::AddItemNum(hero->Card, addNum);
}

vector<int> HeroSaveData::GetHeroByQuality(int quality) const
{
	vector<int> heroes;
	// Goes through the table and not heroDic, so heroes the player does not own are found too.
	for(const HeroInfo_Data& hero : HeroInfo_Manage::DataArray())
		if(hero.Quality == quality && hero.OpenChapter <= PlayerDataManager::g_playerData().maxChapterID)
			heroes.push_back(hero.ID);
	return heroes;
}

}
