#include "rules/camp/fuel.h"
#include "config/map_tables.h"
#include "rules/camp/build_rules.h"
#include "rules/camp/build_type.h"
#include "rules/camp/chapter_base.h"
#include "rules/player_data_manager.h"

namespace TessaryGame {

Fuel BurningFuel()
{
	constexpr int saving = 2;
	const auto* const row = Radarcar_Manage::GetDataByID(Lampwagon * 1000 + BuildRules::GetBuildLvByID(Lampwagon));
	if(PlayerDataManager::IsActivity() || !row) return {};
	const ChapterBase& chapter = PlayerDataManager::GetCurChapter();
	const int mode = chapter.radIsOpenMax ? LargeFlame : chapter.radIsOpenMin ? SmallFlame : 0;
	const int eachMinute = mode == LargeFlame ? row->ConsumeMaxNum : mode == SmallFlame ? row->ConsumeMinNum : 0;
	const double saved = PlayerDataManager::GetHeroAdd(Lampwagon, saving) / 100;
	return {mode, row->ConsumeId, eachMinute / 60.f * float(1 - saved)};
}

bool BurnFuel()
{
	const Fuel fuel = BurningFuel();
	const bool isEnough = PlayerDataManager::GetItemNum(fuel.item) >= fuel.eachSecond;
	if(isEnough)
		PlayerDataManager::AddItemNum(fuel.item, -fuel.eachSecond);
	else
		PlayerDataManager::GetCurChapter().PutOutLamp();
	return isEnough;
}

}
