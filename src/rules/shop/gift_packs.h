#pragma once
#include "engine/saves/data_base.h"
#include "host/basics/ordered_map.h"
#include "rules/shop/gift_offers.h"

namespace TessaryGame {

// A gift pack that is on offer.
struct DirectGiftPackInfo
{
	int ID = 0;
	int count = 0; // purchases that are left
	int lifetimeRestriction = 0; // 1: it is offered once only
	DateTime endTime;
	bool IsNotCount = false; // without a time limit
	bool isPurchased = false;

	void Fields(FieldList&);
};
using GiftPackOffers = OrderedMap<int, DirectGiftPackInfo>;

// The gift packs that can be had now, those of chapters and of activities apart. An offer ends when its time is over,
// when it is bought up, or when it is taken back.
struct DirectGiftPackData
{
	GiftPackOffers giftPackInfoDic, activityGiftPackInfoDic;
	vector<int> lifetimeRestrictionList; // never offered again
	vector<int> purchasedList; // bought at least once
	vector<int> noLongerList; // packs of a hero who has come; they were offered one last time

	vector<int> OffersHere() const; // those of the chapters, or of the activity that is played
	const DirectGiftPackInfo* Find(int id) const;

	void AddGiftPackInfo(int id, bool evenSwitchedOff = false); // authors see those as well
	bool Offer(int id); // makes the offer where it may be made here and now; whether it stands
	void RemoveGiftPackInfo(int id, bool isTime); // isTime: its time is over
	void CheckGiftPackInfoForTime();
	void CheckChapterGiftPack(); // the player goes on: packs of this part of the chapter are taken back
	void Buy(int id); // counts a purchase; the last one ends the offer

	DateTime GetMaxTime() const; // when the last one here ends, year 1 when none is timed
	bool IsAgainShow(int id, bool isHaveHero); // whether a hero's pack may be offered when his building is closed
	void AddPurchasedGigtPack(int id);
	void ClearActivityGift(int activity); // it is over
	void Fields(FieldList&);
};

// All gift packs of the player. Offers that come and go are there from the first time on.
struct PayGiftPackData : DataBase
{
	DirectGiftPackData directGiftPackData;
	optional<MultipleChoiceGiftPackData> multipleChoiceGiftPackData;
	optional<AccumulateGiftPackData> accumulateGiftPackData;
	optional<AstralAccumulateGiftPackData> astralAccumulateGiftPackData;
	optional<EncounterGiftPackData> encounterGiftPackData;
	ActivtyBuffGiftData activtyBuffGiftData;

	void InitMultipleChoice();
	void InitastralAccumulate();
	void InitAccumulate();
	void InitEncounter();
	void CheckTimes(); // ends and begins offers; once a second
	bool IsPurchasedActivtyBuffGift(int id) const { return activtyBuffGiftData.IsPurchased(id); }
	void GetAllEncounterRewards();

	bool HasMultipleChoice() const; // it can be had now
	bool HasAstralAccumulate() const;
	bool HasAccumulate() const;
	bool HasEncounter() const; // today's gift, or tomorrow's

	// Whether a chapter's start shows the offer by itself. Each says yes once in a run of the game, and not when the
	// player has seen it already.
	bool IsShowDirectGiftPack();
	bool IsShowMultipleChoiceGiftPack();
	bool IsShowAstralAccumulateGiftPack();
	bool IsShowEncounter() const; // as long as it has something to give
	void Fields(FieldList&);
};

// Which offers have shown themselves in this run.
struct GiftPacksShown
{
	bool isFirstShowDirectGiftPack = false, isFirstShowMultipleChoiceGiftPack = false;
	bool isFirstShowAstralAccumulateGiftPack = false;
};
GiftPacksShown& ShownGiftPacks();

}
