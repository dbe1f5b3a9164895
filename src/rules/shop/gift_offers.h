#pragma once
#include "config/gift_tables.h"
#include "engine/base.h"
#include "host/basics/datetime.h"

namespace TessaryGame {

// An offer that comes again: it runs for some hours from the midnight before, then rests for some days.
struct OfferCycle
{
	DateTime endTime, nextTime;
	bool isTimeOver = false;
	int showCount = 0; // how often it has come
	bool isShow = true; // this is the first time

protected:
	void Begin(int hours, int daysBetween);
};

// Three packs of which the player takes one, or all at once.
struct MultipleChoiceGiftPackData : OfferCycle
{
	bool IsHavePurchased = false; // one of them was taken, or the time is over
	int curId = 0; // row of what the packs hold
	MultipleChoice_Data multipleChoice_Data; // as it was when the offer began

	void Init(); // it comes
	void CheckGiftPackInfoForTime();
	void SetNextTime(); // it ends today
	void Fields(FieldList&);
};

// A chain of gifts of which the next one can be taken; after the last comes the first again.
struct AstralAccumulateGiftPackData : OfferCycle
{
	int curFirstId = 0; // row of the gift that can be taken
	AccumulateGiftPack_Data accumulateGiftPack_Data; // as it was when the offer began

	void Init();
	void CheckGiftPackInfoForTime();
	int StepAfter(int steps) const; // row of a later gift
	void Advance() { curFirstId = StepAfter(1); } // the gift was taken
	void Fields(FieldList&);
};

// The steps of that chain all at once, for half a day.
struct AccumulateGiftPackData
{
	DateTime endTime;
	int curFirstId = 0; // the next one that can be taken

	void Init();
	void Fields(FieldList&);
};

// A welcome gift of two days.
struct EncounterGiftPackData
{
	DateTime nextTime; // when the second day's gift can be taken
	int64_t nextTimeTicks = 0;
	bool isGetAllRewards = false;
	int curId = 1001; // row of the day's gift

	void Init();
	void SetNextTime(); // the first one was taken
	bool IsCanGetNextReward() const;
	bool HasGift() const; // that can be taken now
	string GetCountdownTime() const;
	void GetAllRewards() { isGetAllRewards = true; }
	void Fields(FieldList&);
};

// The bonus stands of activities that were paid for.
struct ActivtyBuffGiftData
{
	vector<int> PurchasedIdList;

	void AddPurchasedId(int id) { PurchasedIdList.push_back(id); }
	bool IsPurchased(int id) const { return Contains(PurchasedIdList, id); }
	void Fields(FieldList&);
};

}
