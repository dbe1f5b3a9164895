/*
 * Matches a building against tables of gift packs and calls a gift function for each row that
 * fits. Arming uses only the first table, and does nothing while IsHaveNewbie holds; offering goes
 * through both tables and then turns to the pack of the building's hero.
 */
#include "camp/buildings/building_gifts.h"
#include "config/building_tables.h"
#include "config/json_manager.h"
#include "game/gift_triggers.h"
#include "rules/camp/build_save_base.h"
#include "rules/heroes/hero_save_data.h"
#include "rules/player_data_manager.h"
#include "rules/shop/gift_packs.h"

namespace TessaryGame {

namespace {

struct BuildingGift
{
	// Both ends of the range count: {1003, 14, 18, 2010} fits buildings 14 to 18. With a fifth
	// number, as in {2, 2, 2, 1017, 2}, building 2 fits only from level 2 on.
	int chapter, firstBuild, lastBuild, gift;
	int fromLevel = 0;
};
constexpr BuildingGift atOpening[]{{1002, 8, 8, 2001}, {1002, 10, 14, 2004}, {1003, 10, 10, 2005}, {1003, 11, 11, 2007},
    {1003, 12, 12, 2008}, {1003, 13, 13, 2009}, {1003, 14, 18, 2010}};
// Those of chapters are armed when the chapter begins.
constexpr BuildingGift atClosing[]{
    {2, 15, 15, 1014}, {2, 16, 16, 1018}, {2, 2, 2, 1017, 2}, {3, 18, 18, 1001001}, {3, 20, 20, 10001001}};

template<size_t count>
void ForEach(const BuildingGift (&gifts)[count], int buildID, void (*act)(int gift, int build))
{
	// A building without a save fits no row.
	const BuildSaveBase* const build = PlayerDataManager::GetBuildDataByID(buildID);
	for(const BuildingGift& row : gifts)
		if(row.chapter == PlayerDataManager::GetCurChapterID() && buildID >= row.firstBuild &&
		    buildID <= row.lastBuild && build && build->buildLv >= row.fromLevel)
			act(row.gift, buildID);
}

// The hero whom a building waits for asks to join.
void OfferHero(int buildID)
{
	const BuildChapter_Data* const row = BuildChapter_Manage::GetDataByID(buildID);
	const auto& packs = JsonManager::Get().heroGiftDic;
	// A missing row gives the same end as a missing pack, so one check covers both.
	const auto pack = row ? packs.find(row->HeroId) : packs.end();
	if(pack == packs.end()) return;
	const bool isHaveHero = PlayerDataManager::heroSaveData().heroDic.Has(row->HeroId);
	if(PlayerDataManager::payGiftPackData().directGiftPackData.IsAgainShow(pack->second, isHaveHero))
		GlobeFunction::OpenGiftPack(pack->second, true);
}

}

void ArmBuildingGifts(int buildID)
{
	if(!PlayerDataManager::IsHaveNewbie(false)) ForEach(atOpening, buildID, GlobeFunction::GiftOpenCheck);
}

void OfferBuildingGifts(int buildID)
{
	ForEach(atOpening, buildID, GlobeFunction::GiftIsNew);
	ForEach(atClosing, buildID, GlobeFunction::GiftIsNew);
	OfferHero(buildID);
}

}
