/*
 * Looks after the player's heroes and the five places of the formation. Init brings loaded data
 * into a valid shape, and the other methods rely on it, above all on every place having an entry.
 * Heroes come in through GainHero, which also tells listeners, while the formation methods just
 * write hero ids into places, with 0 for an empty one.
 */
#include "rules/heroes/hero_save_data.h"
#include "config/fight_const.h"
#include "config/hero_tables.h"
#include "host/basics/log.h"
#include "host/files/fields.h"
#include "rules/heroes/hero_events.h"
#include "rules/player_data_manager.h"
#include "rules/services/event_logger.h"
#include "rules/shop/medal_data.h"

namespace TessaryGame {

HOST_FIELDS(HeroSaveData, heroDic, checkpointHero, attackSpeed, attackOperation, clickSpeed2, clickSpeed4)

// Whatever a damaged file held: levels and stars that there are, and five places for heroes who are there.
void HeroSaveData::Init()
{
	constexpr int places = 5;
	// The id is set from the map's key, so the two agree afterwards. Whether the hero is new and
	// which skin is worn stay as loaded.
	for(auto& [id, hero] : heroDic)
		hero.Create(
		    id, std::clamp(hero.start, 1, AppConst::HeroStarMax), std::clamp(hero.level, 1, AppConst::HeroLevelMax));
	const auto before = std::exchange(checkpointHero, {});
	for(int place = 0; place < places; ++place)
	{
		// A place that is missing or names a hero who is not owned becomes empty, and places
		// outside 0 to 4 are gone.
		const int* const hero = before.Find(place);
		checkpointHero[place] = hero && heroDic.Has(*hero) ? *hero : 0;
	}
	Log("HeroData");
}

// --- Heroes -----------------------------------------------------------------------

void HeroSaveData::GainHero(int heroID, bool isShow, int addNum)
{
	const HeroInfo_Data* const row = HeroInfo_Manage::GetDataByID(heroID);
	if(!row) return Log(Level::Error, "HeroInfo has no hero " + std::to_string(heroID));
	if(!heroDic.Has(heroID))
	{
		// Three copies of a hero not yet owned give the hero and two cards; three of an owned one
		// give three cards. The hero is stored before the event, so listeners can find him or her.
		heroDic[heroID] = HeroData::Newcomer(heroID);
		Module<HeroEvents>().AddHeroEvent.Raise(heroID, isShow);
		NoskLogManager::Instance().LogHero(heroID, 1);
		--addNum;
	}
	if(addNum > 0) PlayerDataManager::AddItemNum(row->Card, addNum);
}

void HeroSaveData::HeroLevelUp(int heroID)
{
	// Nothing is charged here or in HeroStartUp; HeroTraining takes the price before it calls
	// them.
	if(HeroData* const hero = heroDic.Find(heroID)) hero->UPLevel();
}

void HeroSaveData::HeroStartUp(int heroID)
{
	if(HeroData* const hero = heroDic.Find(heroID)) hero->UPStart();
}

bool HeroSaveData::IsExistNewHero() const
{
	return std::ranges::any_of(heroDic, [](const auto& hero) { return hero.second.isNew; });
}

vector<int> HeroSaveData::GetHeroByQuality(int quality) const
{
	vector<int> heroes;
	for(const HeroInfo_Data& hero : HeroInfo_Manage::DataArray())
		if(hero.Quality == quality && hero.OpenChapter <= PlayerDataManager::GetMaxChapterID())
			heroes.push_back(hero.ID);
	return heroes;
}

bool HeroSaveData::IsBuySpeed4() const
{
	return PlayerDataManager::shopMedalData().isBuyMedal(ShopMedalData::CampManager);
}

// --- The formation ----------------------------------------------------------------

int HeroSaveData::UpFormationHero(int heroID)
{
	for(auto& [place, hero] : checkpointHero)
		if(hero == 0)
		{
			// Whether the hero already stands in another place is not looked at; IsFormationHero
			// tells that.
			hero = heroID;
			return place;
		}
	return -1;
}

void HeroSaveData::DownFormationHero(int heroID)
{
	for(auto& [place, hero] : checkpointHero)
		if(hero == heroID) hero = 0;
}

void HeroSaveData::DownFormationAllHero()
{
	for(auto& [place, hero] : checkpointHero) hero = 0;
}

void HeroSaveData::ChangeCheckpointFormation(int formationID, int toFormationID)
{
	// Both places must be from 0 to 4, since the results of Find are used unchecked; Init has made
	// an entry for each.
	std::swap(*checkpointHero.Find(formationID), *checkpointHero.Find(toFormationID));
}

bool HeroSaveData::IsFormationHero(int heroID) const
{
	// An id of 0 matches any empty place, so ask with a real hero's id.
	return std::ranges::any_of(checkpointHero, [=](const auto& place) { return place.second == heroID; });
}

int HeroSaveData::GetFormationHeroCount() const
{
	return int(std::ranges::count_if(checkpointHero, [](const auto& place) { return place.second != 0; }));
}

}
