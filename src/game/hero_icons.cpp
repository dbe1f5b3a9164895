/*
 * Finds a hero's picture and opens his card, choosing between the heroes of an activity and those
 * of the main game. The picture's name is type followed by a path or number, which LoadIcon hands
 * to the asset manager.
 */
#include "game/hero_icons.h"
#include "config/hero_tables.h"
#include "config/logistic_hero_tables.h"
#include "engine/assets/asset_manager.h"
#include "engine/panels/ui_mgr.h"
#include "game/panels/heroes.h"
#include "game/panels/logistic.h"
#include "rules/heroes/hero_save_data.h"
#include "rules/player_data_manager.h"

namespace TessaryGame {

namespace {

Picture LoadIcon(const string& name) { return AssetManager::Instance().LoadTexture(name, name); }

}

Picture GlobeFunction::GetHeroIcon(const string& type, int heroID)
{
	const HeroData* const hero = PlayerDataManager::heroSaveData().heroDic.Find(heroID);
	// A hero the player has supplies his own path; for others the bare hero number is used.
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
	// GetHeroIcon would fall back to the hero number, so a hero the player lacks goes on to the
	// table, whose HeroIcon may differ from it.
	if(PlayerDataManager::heroSaveData().heroDic.Has(heroID)) return GetHeroIcon(type, heroID);
	const HeroInfo_Data* const row = HeroInfo_Manage::GetDataByID(heroID);
	return LoadIcon(type + std::to_string(row ? row->HeroIcon : heroID));
}

void GlobeFunction::OpenHeroUI(int heroID) { UIMgr::ShowPanel<HeroCardInfo>(HeroCardInfoData(-1, heroID)); }

void GlobeFunction::OpenActiveHeroAndMainUI(int heroID)
{
	// The card in an activity also needs the current chapter.
	if(PlayerDataManager::IsActivity())
		UIMgr::ShowPanel<ActiveHeroCardInfo>(
		    ActiveHeroCardInfoData(heroID, PlayerDataManager::GetCurChapterID(), false));
	else
		OpenHeroUI(heroID);
}

}
