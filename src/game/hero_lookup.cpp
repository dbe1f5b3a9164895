/*
 * Answers questions about a hero by number, whichever kind of chapter the player is in.
 * PlayerDataManager::IsActivity picks the side: activity heroes come from GetActiveHeroDic and
 * ActivityHeroInfo, the others from heroSaveData and HeroInfo. Levels and additions are read from
 * saved heroes, function types and names from the tables. Missing heroes or rows give 0, or an
 * empty list of name parts.
 */
#include "game/hero_lookup.h"
#include "config/activity_tables.h"
#include "config/hero_tables.h"
#include "config/logistic_hero_tables.h"
#include "engine/asset_manager.h"
#include "engine/language_manager.h"
#include "engine/player_data_manager.h"
#include "engine/ui_mgr.h"
#include "pending/heroes.h"
#include "pending/logistic.h"

namespace TessaryGame {

namespace {

// Null when the player doesn't have the hero.
const HeroData* MainHero(int heroID) { return PlayerDataManager::heroSaveData().heroDic.Find(heroID); }

Picture LoadIcon(const string& name) { return AssetManager::Instance().LoadTexture(name, name); }

}

bool GlobeFunction::IsHaveHero(int heroID)
{
	return PlayerDataManager::IsActivity() ? GetActiveHeroDic().Has(heroID) : MainHero(heroID) != nullptr;
}

// Unlike IsHaveHero, this is true for any number during an activity, whether or not the hero is
// there.
bool GlobeFunction::IsActiveAndMainExistHero(int heroID) { return PlayerDataManager::IsActivity() || MainHero(heroID); }

int GlobeFunction::GetActiveAndMainHeroLevel(int heroID)
{
	if(PlayerDataManager::IsActivity())
	{
		const ActiveHeroData* const hero = GetActiveHeroData(heroID);
		// 0 tells that the hero is not there.
		return hero ? hero->level : 0;
	}
	const HeroData* const hero = MainHero(heroID);
	return hero ? hero->level : 0;
}

// Read from the tables, so it also answers for heroes the player doesn't have yet.
int GlobeFunction::GetActiveAndMainHeroFunctionType(int heroID)
{
	if(PlayerDataManager::IsActivity())
	{
		const ActivityHeroInfo_Data* const row = ActivityHeroInfo_Manage::GetDataByID(heroID);
		return row ? row->FunctionType : 0;
	}
	const HeroInfo_Data* const row = HeroInfo_Manage::GetDataByID(heroID);
	return row ? row->FunctionType : 0;
}

// Needs the saved hero, so without him it is 0 even if the tables know him.
double GlobeFunction::GetActiveAndMainHeroFunctionAddition(int heroID)
{
	if(PlayerDataManager::IsActivity())
	{
		const ActiveHeroData* const hero = GetActiveHeroData(heroID);
		return hero ? hero->GetFunctionAddition() : 0;
	}
	const HeroData* const hero = MainHero(heroID);
	return hero ? hero->GetFunctionAddition() : 0;
}

string GlobeFunction::GetHeroName(int heroID)
{
	if(PlayerDataManager::IsActivity())
	{
		const ActivityHeroInfo_Data* const row = ActivityHeroInfo_Manage::GetDataByID(heroID);
		return LanguageManager::GetTranstion(row ? row->Name : vector<int>());
	}
	const HeroInfo_Data* const row = HeroInfo_Manage::GetDataByID(heroID);
	return LanguageManager::GetTranstion(row ? row->Name : vector<int>());
}

Picture GlobeFunction::GetHeroIcon(const string& type, int heroID)
{
	const HeroData* const hero = MainHero(heroID);
	// The saved hero names his own picture; without him the hero number ends the name.
	return LoadIcon(type + (hero ? hero->HeroIconPath() : std::to_string(heroID)));
}

Picture GlobeFunction::GetActiveHeroIcon(const string& type, int heroID)
{
	const ActivityHeroInfo_Data* const row = ActivityHeroInfo_Manage::GetDataByID(heroID);
	return LoadIcon(type + std::to_string(row ? row->HeroIcon : heroID));
}

Picture GlobeFunction::GetActiveAndMainHeroIcon(const string& type, int heroID)
{
	if(PlayerDataManager::IsActivity()) return GetActiveHeroIcon(type, heroID);
	// Only a hero the player has goes to GetHeroIcon. Others take HeroIcon from the table, which
	// GetHeroIcon doesn't look at.
	if(MainHero(heroID)) return GetHeroIcon(type, heroID);
	const HeroInfo_Data* const row = HeroInfo_Manage::GetDataByID(heroID);
	return LoadIcon(type + std::to_string(row ? row->HeroIcon : heroID));
}

// A reference into the saved data: changes made through it change the player's heroes.
OrderedMap<int, ActiveHeroData>& GlobeFunction::GetActiveHeroDic()
{
	return PlayerDataManager::logisticsBaseData().activeHeroSaveData.heroDic;
}

// Null if the hero is missing; otherwise it points into that same dictionary.
ActiveHeroData* GlobeFunction::GetActiveHeroData(int heroID) { return GetActiveHeroDic().Find(heroID); }

// Takes the number of an activity, not of a hero. 0 means that the activity is not in the table.
int GlobeFunction::GetActiveHeroExpItemID(int activeID)
{
	const ActiveGameData_Data* const activity = ActiveGameData_Manage::GetDataByID(activeID);
	return activity ? activity->UpHeroItem : 0;
}

void GlobeFunction::OpenHeroUI(int heroID) { UIMgr::ShowPanel<HeroCardInfo>(HeroCardInfoData(-1, heroID)); }

void GlobeFunction::OpenActiveHeroAndMainUI(int heroID)
{
	if(PlayerDataManager::IsActivity())
		UIMgr::ShowPanel<ActiveHeroCardInfo>(
		    ActiveHeroCardInfoData(heroID, PlayerDataManager::GetCurChapterID(), false));
	else
		OpenHeroUI(heroID);
}

}
