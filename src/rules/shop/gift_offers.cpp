/*
 * Runs the offers that come and go by the clock. Init starts each one at the first row, and the
 * periodic checks end it and start it again from the stored times.
 */
#include "rules/shop/gift_offers.h"
#include "engine/time_help.h"
#include "host/files/fields.h"

namespace TessaryGame {

HOST_FIELDS(MultipleChoiceGiftPackData, IsHavePurchased, endTime, nextTime, isTimeOver, curId, multipleChoice_Data,
    showCount, isShow)
HOST_FIELDS(
    AstralAccumulateGiftPackData, endTime, nextTime, isTimeOver, curFirstId, accumulateGiftPack_Data, showCount, isShow)
HOST_FIELDS(AccumulateGiftPackData, endTime, curFirstId)
HOST_FIELDS(EncounterGiftPackData, nextTime, nextTimeTicks, isGetAllRewards, curId)
HOST_FIELDS(ActivtyBuffGiftData, PurchasedIdList)

namespace {

constexpr int firstRow = 1001;

DateTime Today() { return TimeHelp::GetNowTime().Date(); }

}

void OfferCycle::Begin(int hours, int daysBetween)
{
	endTime = Today().AddHours(hours);
	// Begun on day 1 at 15:00 with 48 hours and 3 days between, it ends at midnight opening day 3
	// and returns at midnight opening day 6.
	nextTime = endTime.Date().AddDays(daysBetween);
	isTimeOver = false;
	isShow = showCount++ == 0;
}

// --- Three packs ------------------------------------------------------------------

void MultipleChoiceGiftPackData::Init()
{
	// The row is copied first, because Begin takes its hours and days from the copy.
	if(const MultipleChoice_Data* const row = MultipleChoice_Manage::GetDataByID(firstRow)) multipleChoice_Data = *row;
	IsHavePurchased = false;
	curId = firstRow;
	Begin(multipleChoice_Data.Time, multipleChoice_Data.IntervalTime);
}

void MultipleChoiceGiftPackData::SetNextTime()
{
	nextTime = Today().AddDays(multipleChoice_Data.IntervalTime);
	isTimeOver = IsHavePurchased = true;
}

void MultipleChoiceGiftPackData::CheckGiftPackInfoForTime()
{
	const DateTime now = TimeHelp::GetNowTime();
	// Without the test of isTimeOver each check would push nextTime further ahead, and the offer
	// would not come back. The rest is counted from the day on which the end is noticed.
	if(!isTimeOver && endTime < now) SetNextTime();
	if(nextTime < now) Init();
}

// --- A chain ----------------------------------------------------------------------

void AstralAccumulateGiftPackData::Init()
{
	const AccumulateGiftPack_Data* const row = AccumulateGiftPack_Manage::GetDataByID(firstRow);
	if(row) accumulateGiftPack_Data = *row;
	curFirstId = firstRow;
	Begin(accumulateGiftPack_Data.Time, accumulateGiftPack_Data.IntervalTime);
}

void AstralAccumulateGiftPackData::CheckGiftPackInfoForTime()
{
	const DateTime now = TimeHelp::GetNowTime();
	// Here nextTime stays as Begin set it, so after a long absence the chain restarts at once.
	if(endTime < now) isTimeOver = true;
	if(nextTime < now) Init();
}

int AstralAccumulateGiftPackData::StepAfter(int steps) const
{
	const int count = int(AstralAccumulateReward_Manage::DataArray().size());
	// Rows must be numbered without gaps from 1001. With 5 of them, 3 steps after 1004 lead to
	// 1002; an empty table gives 1001 and avoids a division by zero.
	return count ? firstRow + (curFirstId - firstRow + steps) % count : firstRow;
}

void AccumulateGiftPackData::Init()
{
	constexpr int hours = 12;
	endTime = TimeHelp::GetNowTime().AddHours(hours);
	curFirstId = firstRow;
}

// --- Two days ---------------------------------------------------------------------

void EncounterGiftPackData::Init()
{
	isGetAllRewards = false;
	curId = firstRow;
}

void EncounterGiftPackData::SetNextTime()
{
	// Counts from midnight, not 24 hours: a gift taken at 23:00 is followed by the next an hour
	// later.
	nextTime = Today().AddDays(1);
	nextTimeTicks = nextTime.ticks;
	curId = firstRow + 1;
}

bool EncounterGiftPackData::IsCanGetNextReward() const
{
	return curId == firstRow + 1 && nextTime < TimeHelp::GetNowTime();
}

bool EncounterGiftPackData::HasGift() const { return !isGetAllRewards && (curId == firstRow || IsCanGetNextReward()); }

string EncounterGiftPackData::GetCountdownTime() const
{
	return TimeHelp::CoverTimeToStr(DateTime(nextTimeTicks), true, false);
}

}
