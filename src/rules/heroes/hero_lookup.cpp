/*
 * Answers questions about heroes by id, whichever part of the game is being played. The functions
 * that serve both ask IsActivity first and then read either the activity's heroes or those of the
 * main game, from the save for what the player owns and from the config tables for what is fixed.
 * A hero or row that cannot be found gives a neutral value such as 0.
 */
#include "rules/heroes/hero_lookup.h"
#include "config/activity_tables.h"
#include "config/hero_tables.h"
#include "config/logistic_hero_tables.h"
#include "engine/texts/language_manager.h"
#include "rules/heroes/hero_save_data.h"
#include "rules/logistic/save_data.h"
#include "rules/player_data_manager.h"

namespace TessaryGame {

namespace {

// Points into the saved map itself; null when the player does not own the hero.
const HeroData* MainHero(int heroID) { return PlayerDataManager::heroSaveData().heroDic.Find(heroID); }

}

bool GlobeFunction::IsHaveHero(int heroID)
{
	return PlayerDataManager::IsActivity() ? GetActiveHeroDic().Has(heroID) : MainHero(heroID) != nullptr;
}

bool GlobeFunction::IsActiveAndMainExistHero(int heroID) { return PlayerDataManager::IsActivity() || MainHero(heroID); }

int GlobeFunction::GetActiveAndMainHeroLevel(int heroID)
{
	if(PlayerDataManager::IsActivity())
	{
		const ActiveHeroData* const hero = GetActiveHeroData(heroID);
		return hero ? hero->level : 0;
	}
	const HeroData* const hero = MainHero(heroID);
	return hero ? hero->level : 0;
}

int GlobeFunction::GetActiveAndMainHeroFunctionType(int heroID)
{
	if(PlayerDataManager::IsActivity())
	{
		// The type comes from the config table, so it is known for heroes that the player does not
		// own, unlike the level above.
		const ActivityHeroInfo_Data* const row = ActivityHeroInfo_Manage::GetDataByID(heroID);
		return row ? row->FunctionType : 0;
	}
	const HeroInfo_Data* const row = HeroInfo_Manage::GetDataByID(heroID);
	return row ? row->FunctionType : 0;
}

double GlobeFunction::GetActiveAndMainHeroFunctionAddition(int heroID)
{
	if(PlayerDataManager::IsActivity())
	{
		const ActiveHeroData* const hero = GetActiveHeroData(heroID);
		// A hero who is not owned adds nothing to a building.
		return hero ? hero->GetFunctionAddition() : 0;
	}
	const HeroData* const hero = MainHero(heroID);
	return hero ? hero->GetFunctionAddition() : 0;
}

string GlobeFunction::GetHeroName(int heroID)
{
	// The camp's own heroes are talked to in the activities as well.
	const ActivityHeroInfo_Data* const guest =
	    PlayerDataManager::IsActivity() ? ActivityHeroInfo_Manage::GetDataByID(heroID) : nullptr;
	if(guest) return LanguageManager::GetTranstion(guest->Name);
	const HeroInfo_Data* const row = HeroInfo_Manage::GetDataByID(heroID);
	// An id that is in neither table is passed on as an empty list.
	return LanguageManager::GetTranstion(row ? row->Name : vector<int>());
}

OrderedMap<int, ActiveHeroData>& GlobeFunction::GetActiveHeroDic()
{
	// This is the saved map itself, so whatever a caller changes in it changes the player's data.
	return PlayerDataManager::logisticsBaseData().activeHeroSaveData.heroDic;
}

ActiveHeroData* GlobeFunction::GetActiveHeroData(int heroID) { return GetActiveHeroDic().Find(heroID); }

int GlobeFunction::GetActiveHeroExpItemID(int activeID)
{
	const ActiveGameData_Data* const activity = ActiveGameData_Manage::GetDataByID(activeID);
	return activity ? activity->UpHeroItem : 0;
}

}
