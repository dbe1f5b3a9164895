/*
 * Decides which gift packs to offer when the game reports a moment. Notice walks the offers table:
 * a row whose arises moment has come arms its pack through GiftOpenCheck, and a row whose at
 * moment has come either opens its pack at once or marks it as due through GiftIsNew. ShowDue
 * later opens what is due, after first trying the pack of the hero tied to the building last
 * closed. The steps of a trigger are kept in the player's saved data, the last building and the
 * pause in modules.
 */
#include "game/gift_moments.h"
#include "config/app_const.h"
#include "config/building_tables.h"
#include "config/json_manager.h"
#include "game/gift_triggers.h"
#include "game/globe_function.h"
#include "rules/camp/build_save_base.h"
#include "rules/heroes/hero_save_data.h"
#include "rules/heroes/hero_training.h"
#include "rules/player_data_manager.h"
#include "rules/services/ad_offers.h"
#include "rules/shop/gift_packs.h"

namespace TessaryGame {

namespace {

using enum Moment;

struct Pause
{
	double until = 0;
};
struct LastVisited
{
	int building = 0; // whose panel the player has closed
};

// A single number stands for itself, since last defaults to first: {3} is chapter 3 alone, while
// {3, 999} leaves out chapters 1002 and 1003.
struct Range
{
	int first = 0, last = first; // 0: any

	constexpr bool Has(int number) const { return first == 0 || (number >= first && number <= last); }
};

// --- Needs ------------------------------------------------------------------------

const HeroData* Hero(int id) { return PlayerDataManager::heroSaveData().heroDic.Find(id); }
bool HasOwnPack(int hero) { return hero == 1001 || hero == 1003 || hero == 1004; }
constexpr int SoonRaised = 9;

// With HasGrown this catches a hero passing level 9 while his card is open: opened at 9 arms pack
// 1005, closed at 10 offers it, closed still at 9 forgets it.
bool IsYoung(int hero) { return HasOwnPack(hero) && Hero(hero) && Hero(hero)->level <= SoonRaised; }
bool HasGrown(int hero) { return HasOwnPack(hero) && Hero(hero) && Hero(hero)->level > SoonRaised; }
bool IsStuck(int hero)
{
	return Hero(hero) && Hero(hero)->level >= Hero(hero)->GetMaxLevel() &&
	    !HeroTraining::MissingForStart(*Hero(hero)).empty();
}
// The number is ignored; the parameter is there to fit GiftOffer::needed.
bool IsItsTurn(int) { return AdDataManager::Instance().TakeGiftTurn(); }

// --- The table --------------------------------------------------------------------

// Some needs arise before their pack is offered; what passes by then is forgotten. Packs that are switched off
// (AppConst::GiftCloseArr) have their rows too.
struct GiftOffer
{
	int pack;
	Moment at;
	// chapters is held against the current chapter, about against the number given to Notice. Only
	// packs 2004 and 2010 have an about of several numbers; this must agree with
	// IsForEachBuilding, which gives these packs a saved state for each building.
	Range chapters = {}, about = {};
	optional<Moment> arises = {};
	int level = 1; // of the building, which has been missing or lower until now
	bool opensAtOnce = false; // but not during a tutorial; the others wait until no panel is open
	bool isDaily = false, passes = false;
	// When set, it replaces the level test in Arises, whereas needed is a condition on top of the
	// level test in IsNeeded.
	bool (*arisesIf)(int) = nullptr;
	bool (*needed)(int) = nullptr;
};
constexpr GiftOffer offers[]{
    {.pack = 1001, .at = HeroesOpen, .opensAtOnce = true},
    {.pack = 1002, .at = TicketsShort, .opensAtOnce = true},
    {.pack = 1003, .at = BuildingRises, .chapters = {3, 999}, .about = {2}},
    {.pack = 1004, .at = RangeOpens, .opensAtOnce = true},
    {.pack = 1004, .at = FirstSpin, .opensAtOnce = true},
    {.pack = 1005, .at = HeroCloses, .arises = HeroOpens, .passes = true, .arisesIf = IsYoung, .needed = HasGrown},
    {.pack = 1006, .at = MaterialsShort, .chapters = {1, 999}, .opensAtOnce = true, .needed = IsItsTurn},
    {.pack = 1006, .at = StarsShort},
    {.pack = 1007, .at = HeroCloses, .arises = HeroRises, .passes = true, .needed = IsStuck},
    {.pack = 1010, .at = BuildingBegins, .chapters = {3}, .about = {17}, .arises = ChapterBegins},
    {.pack = 1011, .at = PackCloses, .chapters = {4, 999}, .about = {1003}, .arises = GuidesEnd},
    {.pack = 1012, .at = WagonCloses, .chapters = {4, 999}, .about = {1}, .arises = ChapterBegins, .level = 2},
    {.pack = 1013, .at = RelicOpens, .isDaily = true},
    {.pack = 1014, .at = BuildingCloses, .chapters = {2}, .about = {15}, .arises = ChapterBegins},
    {.pack = 1016, .at = ResearchOpens, .isDaily = true},
    {.pack = 1017, .at = BuildingCloses, .chapters = {2}, .about = {2}, .arises = ChapterBegins, .level = 2},
    {.pack = 1018, .at = BuildingCloses, .chapters = {2}, .about = {16}, .arises = ChapterBegins},
    {.pack = 2001, .at = BuildingCloses, .chapters = {1002}, .about = {8}, .arises = BuildingOpens},
    {.pack = 2002, .at = CourageShort, .chapters = {1002}, .isDaily = true},
    {.pack = 2003, .at = SkillCardsShort, .chapters = {1002}, .isDaily = true},
    {.pack = 2004, .at = BuildingCloses, .chapters = {1002}, .about = {10, 14}, .arises = BuildingOpens},
    {.pack = 2005, .at = BuildingCloses, .chapters = {1003}, .about = {10}, .arises = BuildingOpens},
    {.pack = 2006, .at = CourageShort, .chapters = {1003}, .isDaily = true},
    {.pack = 2007, .at = BuildingCloses, .chapters = {1003}, .about = {11}, .arises = BuildingOpens},
    {.pack = 2008, .at = BuildingCloses, .chapters = {1003}, .about = {12}, .arises = BuildingOpens},
    {.pack = 2009, .at = BuildingCloses, .chapters = {1003}, .about = {13}, .arises = BuildingOpens},
    {.pack = 2010, .at = BuildingCloses, .chapters = {1003}, .about = {14, 18}, .arises = BuildingOpens},
    {.pack = 1001001, .at = BuildingCloses, .chapters = {3}, .about = {18}, .arises = ChapterBegins},
    {.pack = 10001001, .at = BuildingCloses, .chapters = {3}, .about = {20}, .arises = ChapterBegins},
};

bool IsAboutBuilding(const GiftOffer& row) { return row.at == BuildingCloses || row.at == WagonCloses; }

bool HasLevel(int building, int level)
{
	const BuildSaveBase* const build = PlayerDataManager::GetBuildDataByID(building);
	return build && build->buildLv >= level;
}

// The level is looked at only when a chapter begins. Pack 1012 is armed if building 1 is then
// below level 2; if it is already there, nothing was achieved later that could call for the pack.
bool Arises(const GiftOffer& row, int about)
{
	if(row.arisesIf) return row.arisesIf(about);
	return row.arises != ChapterBegins || !HasLevel(row.about.first, row.level);
}

// Tests the building that was closed and not about.first, so in a row for several buildings each
// one counts by its own level.
bool IsNeeded(const GiftOffer& row, int about)
{
	if(row.needed && !row.needed(about)) return false;
	return !IsAboutBuilding(row) || HasLevel(about, row.level);
}

bool Offer(const GiftOffer& row, int about)
{
	// Asking also uses up the day, so this comes after IsNeeded in Notice: a moment without a need
	// leaves the day's offer untouched.
	if(row.isDaily && !GlobeFunction::GiftIsNextDay(row.pack)) return false;
	if(row.opensAtOnce) return GlobeFunction::OpenGiftPack(row.pack, true);
	// Without an earlier moment the need arises here, and both steps are taken in one go. With
	// one, GiftIsNew does nothing unless the pack was armed before.
	if(!row.arises) GlobeFunction::GiftOpenCheck(row.pack, about);
	GlobeFunction::GiftIsNew(row.pack, about);
	return false;
}

// The hero whom a building waits for asks to join.
bool OfferHero(int building)
{
	const BuildChapter_Data* const row = BuildChapter_Manage::GetDataByID(building);
	const auto& packs = JsonManager::Get().heroGiftDic;
	const auto pack = row ? packs.find(row->HeroId) : packs.end();
	return pack != packs.end() &&
	    PlayerDataManager::payGiftPackData().directGiftPackData.IsAgainShow(pack->second, Hero(row->HeroId)) &&
	    GlobeFunction::OpenGiftPack(pack->second, true);
}

}

bool Offers::Notice(Moment moment, int about)
{
	const int chapter = PlayerDataManager::GetCurChapterID();
	// While this holds, opening a building arms nothing, so closing it later finds no need to turn
	// into an offer.
	if(moment == BuildingOpens && PlayerDataManager::IsHaveNewbie(false)) return false;
	bool isShown = false;
	for(const GiftOffer& row : offers)
	{
		if(!row.chapters.Has(chapter) || Contains(AppConst::GiftCloseArr, row.pack)) continue;
		// An about of 0 fits every row, even those that name a building.
		const bool isMeant = about == 0 || row.about.Has(about);
		if(isMeant && row.arises == moment && Arises(row, about)) GlobeFunction::GiftOpenCheck(row.pack, about);
		if(!isMeant || row.at != moment) continue;
		// The call stands on the right of |=, so later rows still take their steps after a pack
		// has opened.
		if(IsNeeded(row, about)) isShown |= Offer(row, about);
		// Must follow Offer: a need that was just met is already past Armed and stays, and only an
		// unmet one is dropped.
		if(row.passes) GlobeFunction::GiftForget(row.pack);
	}
	if(moment == BuildingCloses) Module<LastVisited>().building = about;
	return isShown;
}

void Offers::HoldBack()
{
	constexpr double aVisit = 15 * 60;
	// Calling this again starts the pause anew from now; pauses don't add up.
	Module<Pause>().until = Time::Now() + aVisit;
}

// Notice and ShowDue don't ask this themselves.
bool Offers::AreHeldBack() { return Time::Now() < Module<Pause>().until; }

void Offers::ShowDue()
{
	// The building is cleared as it is read, so one visit gives the hero one chance. If his pack
	// opens, the due offers wait for the next call.
	if(OfferHero(std::exchange(Module<LastVisited>().building, 0))) return;
	for(const GiftOffer& row : offers)
	{
		// For {10, 14} this tries buildings 10 to 14, each with its own saved state; for {2} it
		// asks once with 0, as such a pack has one state whatever the building.
		const bool isEach = row.about.last > row.about.first; // a pack for each of these buildings
		for(int about = isEach ? row.about.first : 0; about <= (isEach ? row.about.last : 0); ++about)
			GlobeFunction::GiftIsOpenUI(row.pack, true, about);
	}
}

}
