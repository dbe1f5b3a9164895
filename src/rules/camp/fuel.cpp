/*
 * Works out what the lamp burns and takes it from the stock. BurningFuel reads the flame from the
 * chapter's two flags and the rates from the row for the Lampwagon's level; BurnFuel spends one
 * second's worth or puts the lamp out.
 */
#include "rules/camp/fuel.h"
#include "config/map_tables.h"
#include "rules/camp/build_rules.h"
#include "rules/camp/build_type.h"
#include "rules/camp/chapter_base.h"
#include "rules/player_data_manager.h"

namespace TessaryGame {

namespace {

// Activities have no lamp that burns anything.
const Radarcar_Data* Lamp()
{
	if(PlayerDataManager::IsActivity()) return nullptr;
	return Radarcar_Manage::GetDataByID(Lampwagon * 1000 + BuildRules::GetBuildLvByID(Lampwagon));
}

}

float BurnsEachSecond(const Radarcar_Data& level, int flame)
{
	constexpr int saving = 2;
	const int eachMinute = flame == LargeFlame ? level.ConsumeMaxNum : flame == SmallFlame ? level.ConsumeMinNum : 0;
	// The hero's bonus is a percentage: 30 a minute with 20 saved is 0.5 * 0.8 = 0.4 a second.
	const double saved = PlayerDataManager::GetHeroAdd(Lampwagon, saving) / 100;
	return eachMinute / 60.f * float(1 - saved);
}

Fuel BurningFuel()
{
	const Radarcar_Data* const row = Lamp();
	if(!row) return {};
	const ChapterBase& chapter = PlayerDataManager::GetCurChapter();
	// The large flame wins when both flags are set.
	const int mode = chapter.radIsOpenMax ? LargeFlame : chapter.radIsOpenMin ? SmallFlame : 0;
	return {mode, row->ConsumeId, BurnsEachSecond(*row, mode)};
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

bool IsLampOut()
{
	const Radarcar_Data* const row = Lamp();
	// A level that burns nothing on the small flame never counts as out.
	return row && row->ConsumeMinNum > 0 && !PlayerDataManager::GetCurChapter().radIsOpenMin &&
	    !PlayerDataManager::IsHaveNewbie(false);
}

bool HasFuelForLamp()
{
	const Radarcar_Data* const row = Lamp();
	// Asks for a full minute of the small flame.
	return row && PlayerDataManager::GetItemNum(row->ConsumeId) >= row->ConsumeMinNum;
}

}
