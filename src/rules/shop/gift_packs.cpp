/*
 * Decides which gift packs are offered, and when they end or may return. Direct packs lie in two
 * maps, one for the chapters and one for activities; they enter through AddGiftPackInfo and mostly
 * leave through RemoveGiftPackInfo. The lists of bought and finished packs outlive the offers and
 * keep some from coming back. PayGiftPackData holds the other offers as optionals that are empty
 * until their first Init call, and CheckTimes has to run regularly to end and renew what depends
 * on time.
 */
#include "rules/shop/gift_packs.h"
#include "config/app_const.h"
#include "engine/time_help.h"
#include "host/basics/log.h"
#include "host/files/fields.h"
#include "host/objects/scene.h"
#include "rules/events/activity_rotation.h"
#include "rules/player_data.h"
#include "rules/player_data_manager.h"
#include "rules/shop/shop_events.h"

namespace TessaryGame {

HOST_FIELDS(DirectGiftPackInfo, ID, count, lifetimeRestriction, endTime, IsNotCount, isPurchased)
HOST_FIELDS(
    DirectGiftPackData, giftPackInfoDic, activityGiftPackInfoDic, lifetimeRestrictionList, purchasedList, noLongerList)
HOST_FIELDS(PayGiftPackData, directGiftPackData, multipleChoiceGiftPackData, accumulateGiftPackData,
    astralAccumulateGiftPackData, encounterGiftPackData, activtyBuffGiftData)

namespace {

enum Lifetime // of a gift pack's row
{
	Once = 1,
	UntilTheHeroCame
};

// The activity whose packs are offered now, 0 in the chapters.
int ActivityHere()
{
	constexpr int shooter = 1001;
	if(ActiveScene() == "GodGuns") return shooter;
	return PlayerDataManager::IsActivity() ? PlayerDataManager::GetCurChapterID() : 0;
}

void AddOnce(vector<int>& list, int id)
{
	if(!Contains(list, id)) list.push_back(id);
}

}

// --- Offers -----------------------------------------------------------------------

vector<int> DirectGiftPackData::OffersHere() const
{
	const int activity = ActivityHere();
	vector<int> here;
	// The map alone is not enough: several activities share one, so the row has to name the
	// current one. Offers whose row is gone are left out.
	for(const auto& [id, offer] : activity ? activityGiftPackInfoDic : giftPackInfoDic)
	{
		const DirectGiftPack_Data* const row = DirectGiftPack_Manage::GetDataByID(id);
		if(row && row->ActivityId == activity) here.push_back(id);
	}
	return here;
}

const DirectGiftPackInfo* DirectGiftPackData::Find(int id) const
{
	const DirectGiftPackInfo* const ofChapters = giftPackInfoDic.Find(id);
	return ofChapters ? ofChapters : activityGiftPackInfoDic.Find(id);
}

void DirectGiftPackData::AddGiftPackInfo(int id, bool evenSwitchedOff)
{
	const DirectGiftPack_Data* const row = DirectGiftPack_Manage::GetDataByID(id);
	if(!row) return Log(Level::Error, "no gift pack " + std::to_string(id));
	// A running offer is left as it is, so asking again neither restarts its time nor refills its
	// count.
	if(Find(id) || (!evenSwitchedOff && Contains(AppConst::GiftCloseArr, id))) return;
	const DateTime now = TimeHelp::GetNowTime();
	const DateTime over = PlayerDataManager::activeGameManageData().EndOf(row->ActivityId); // with its offers
	// An empty DateTime means that the activity has no end of its own.
	const bool ends = over != DateTime();
	if(ends && over <= now) return; // the player has stayed there
	Log("add id = " + std::to_string(id));
	const bool isTimed = row->Time > 0;
	DateTime end = isTimed ? now.AddHours(row->Time) : DateTime();
	// A pack of 24 hours offered 5 hours before its activity ends gets only those 5. Packs without
	// a time limit keep the empty end and are marked IsNotCount.
	if(isTimed && ends) end = std::min(end, over);
	GiftPackOffers& offers = row->ActivityId ? activityGiftPackInfoDic : giftPackInfoDic;
	offers.Set(id, {id, row->RestrictCount, row->Lifetime, end, !isTimed});
}

bool DirectGiftPackData::Offer(int id)
{
	const DirectGiftPack_Data* const row = DirectGiftPack_Manage::GetDataByID(id);
	if(!row || row->ActivityId != ActivityHere()) return false;
	if(Contains(AppConst::GiftCloseArr, id) || Contains(lifetimeRestrictionList, id)) return false;
	AddGiftPackInfo(id);
	// Looks it up again because AddGiftPackInfo may have refused it. An offer that was running
	// already also gives true.
	return Find(id);
}

// A pack that is offered once is gone for good. That of hero 1007 may come again when it was only not taken in time.
void DirectGiftPackData::RemoveGiftPackInfo(int id, bool isTime)
{
	constexpr int comesAgain = 1008;
	const DirectGiftPackInfo* const offer = Find(id);
	if(!offer) return;
	// Must come before the removal, as offer points into the map that is about to lose it.
	if(offer->lifetimeRestriction == Once && !(id == comesAgain && isTime)) AddOnce(lifetimeRestrictionList, id);
	Log("Remove id = " + std::to_string(id));
	if(giftPackInfoDic.Remove(id)) PlayerDataManager::g_playerData().giftOpenDic.Remove(id);
	activityGiftPackInfoDic.Remove(id);
}

void DirectGiftPackData::CheckGiftPackInfoForTime()
{
	const DateTime now = TimeHelp::GetNowTime();
	vector<int> over;
	// The ids are collected first, because removing them inside the loop would change the map that
	// is being walked through.
	for(const GiftPackOffers* const offers : {&giftPackInfoDic, &activityGiftPackInfoDic})
		for(const auto& [id, offer] : *offers)
			if(!offer.IsNotCount && offer.endTime < now) over.push_back(id);
	for(const int id : over) RemoveGiftPackInfo(id, true);
}

void DirectGiftPackData::CheckChapterGiftPack()
{
	for(const DirectGiftPack_Data& row : DirectGiftPack_Manage::DataArray())
	{
		if(row.IsChapter != 1) continue;
		// Raised while the pack is still on offer, so listeners can look it up.
		if(giftPackInfoDic.Has(row.ID)) Module<ShopEvents>().CheckChapterGiftPackEvent.Raise(row.ID);
		RemoveGiftPackInfo(row.ID, false);
		// Clears the mark also for packs that were not on offer, where RemoveGiftPackInfo returns
		// early.
		PlayerDataManager::g_playerData().giftOpenDic.Remove(row.ID);
	}
}

void DirectGiftPackData::AddPurchasedGigtPack(int id) { AddOnce(purchasedList, id); }

void DirectGiftPackData::Buy(int id)
{
	// Noted even if the offer has run out in the meantime, so the purchase still counts for
	// IsAgainShow.
	AddPurchasedGigtPack(id);
	for(GiftPackOffers* const offers : {&giftPackInfoDic, &activityGiftPackInfoDic})
	{
		DirectGiftPackInfo* const offer = offers->Find(id);
		if(!offer) continue;
		offer->isPurchased = true;
		// With a count of 2 the first purchase leaves 1 and the second ends the offer. It ends as
		// bought, not as timed out, so a pack offered once is gone for good. The pointer must not
		// be used after this.
		if(--offer->count < 1) RemoveGiftPackInfo(id, false);
	}
}

DateTime DirectGiftPackData::GetMaxTime() const
{
	DateTime last; // offers without a time limit have the smallest end
	// OffersHere takes its ids from the same two maps, so Find has an answer for each. With no
	// timed offer the result stays the empty DateTime.
	for(const int id : OffersHere()) last = std::max(last, Find(id)->endTime);
	return last;
}

bool DirectGiftPackData::IsAgainShow(int id, bool isHaveHero)
{
	const DirectGiftPack_Data* const row = DirectGiftPack_Manage::GetDataByID(id);
	if(!row || row->Lifetime != UntilTheHeroCame || Find(id)) return false;
	if(Contains(noLongerList, id) || Contains(purchasedList, id)) return false;
	// A player who has the hero gets true one last time; from then on the list refuses the pack.
	// So the question itself changes the save and should be asked only when the answer is used.
	if(isHaveHero) noLongerList.push_back(id);
	return true;
}

void DirectGiftPackData::ClearActivityGift(int activity)
{
	// Removes directly and not through RemoveGiftPackInfo, so even a pack that is offered once is
	// not barred when the activity comes again.
	for(const DirectGiftPack_Data& row : DirectGiftPack_Manage::DataArray())
		if(row.ActivityId == activity) activityGiftPackInfoDic.Remove(row.ID);
}

// --- All of them ------------------------------------------------------------------

void PayGiftPackData::InitMultipleChoice()
{
	// Starts the offer only the first time; later calls leave its times and purchases alone.
	if(!multipleChoiceGiftPackData) multipleChoiceGiftPackData.emplace().Init();
}

void PayGiftPackData::InitastralAccumulate()
{
	if(!astralAccumulateGiftPackData) astralAccumulateGiftPackData.emplace().Init();
}

void PayGiftPackData::InitAccumulate()
{
	if(!accumulateGiftPackData) accumulateGiftPackData.emplace().Init();
}

void PayGiftPackData::InitEncounter()
{
	// Needs no Init, since a new one already starts at row 1001 with nothing taken.
	if(!encounterGiftPackData) encounterGiftPackData.emplace();
}

void PayGiftPackData::GetAllEncounterRewards()
{
	if(encounterGiftPackData) encounterGiftPackData->GetAllRewards();
}

void PayGiftPackData::CheckTimes()
{
	// The half-day chain and the welcome gift are not checked here: they do not renew themselves,
	// and their times are compared when someone asks.
	directGiftPackData.CheckGiftPackInfoForTime();
	if(multipleChoiceGiftPackData) multipleChoiceGiftPackData->CheckGiftPackInfoForTime();
	if(astralAccumulateGiftPackData) astralAccumulateGiftPackData->CheckGiftPackInfoForTime();
}

bool PayGiftPackData::HasMultipleChoice() const
{
	const auto& offer = multipleChoiceGiftPackData;
	return offer && !offer->isTimeOver && !offer->IsHavePurchased && !PlayerDataManager::IsActivity();
}

bool PayGiftPackData::HasAstralAccumulate() const
{
	const auto& offer = astralAccumulateGiftPackData;
	return offer && !offer->isTimeOver && !PlayerDataManager::IsActivity();
}

bool PayGiftPackData::HasAccumulate() const
{
	return accumulateGiftPackData && accumulateGiftPackData->endTime > TimeHelp::GetNowTime();
}

bool PayGiftPackData::HasEncounter() const
{
	return encounterGiftPackData && !encounterGiftPackData->isGetAllRewards && !PlayerDataManager::IsActivity();
}

// HasEncounter has to come first, as it makes sure that the optional holds a value.
bool PayGiftPackData::IsShowEncounter() const { return HasEncounter() && encounterGiftPackData->HasGift(); }

GiftPacksShown& ShownGiftPacks() { return Module<GiftPacksShown>(); }

bool PayGiftPackData::IsShowDirectGiftPack()
{
	// True only once: exchange returns the old mark and sets it, so a set mark means already
	// shown. It stands last so that the mark is not used up while there is nothing to show; the
	// two methods below rely on the same order.
	return ActivityHere() == 0 && !directGiftPackData.giftPackInfoDic.Empty() &&
	    !std::exchange(ShownGiftPacks().isFirstShowDirectGiftPack, true);
}

bool PayGiftPackData::IsShowMultipleChoiceGiftPack()
{
	return HasMultipleChoice() && !std::exchange(ShownGiftPacks().isFirstShowMultipleChoiceGiftPack, true);
}

bool PayGiftPackData::IsShowAstralAccumulateGiftPack()
{
	return HasAstralAccumulate() && !std::exchange(ShownGiftPacks().isFirstShowAstralAccumulateGiftPack, true);
}

}
