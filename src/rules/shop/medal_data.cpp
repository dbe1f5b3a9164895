/*
 * Works out from the clock, at each question, whether a privilege card runs. Buying overwrites the
 * card's record, and EndDue later finds the cards whose time has passed, clears them and raises
 * the event. For the month card, markUpDic is also a ledger: behind the amount it collects one
 * number for each day whose glints were taken.
 */
#include "rules/shop/medal_data.h"
#include "engine/texts/span_text.h"
#include "engine/time_help.h"
#include "host/basics/log.h"
#include "host/files/fields.h"
#include "rules/shop/shop_events.h"

namespace TessaryGame {

HOST_FIELDS(MedalSaveData, markUpDic, openTime, outTime, RenewTime)
HOST_FIELDS(ShopMedalData, medalSaveDic)

namespace {

constexpr int renewDays = 3;

}

void ShopMedalData::Init()
{
	// A RenewTime in 1970 is long past, so IsRenew says no for a card that was never bought.
	// Records that exist stay as they are.
	for(const int card : {Month, NoAds, CampManager})
		if(!medalSaveDic.Has(card)) medalSaveDic.Set(card, {.RenewTime = DateTime(1970, 1, 1)});
}

void ShopMedalData::BuyMedalDay(int id, int days, const vector<int>& medalDate)
{
	// Bought at any hour of the 1st for 7 days, a card ends as the 8th begins and is offered again
	// until the 11th.
	const DateTime today = TimeHelp::GetNowTime().Date(), end = today.AddDays(days);
	medalSaveDic.Set(id, {medalDate, today.ticks, end.ticks, end.AddDays(renewDays)});
}

void ShopMedalData::CheckNoAdsOut(int id)
{
	MedalSaveData* const card = medalSaveDic.Find(id);
	// An openTime of 0 means never bought or already ended, so each end raises the event once
	// although this runs again and again.
	if(!card || card->openTime == 0 || card->outTime > TimeHelp::GetNowTime().ticks) return;
	card->RenewTime = DateTime(card->outTime).AddDays(renewDays);
	card->openTime = 0;
	card->markUpDic.clear();
	Log("!!!!!!!!!!!!!  id = " + std::to_string(id));
	Module<ShopEvents>().ShopBuyMedelEvent.Raise(id);
}

void ShopMedalData::EndDue()
{
	for(const int card : {Month, NoAds, CampManager}) CheckNoAdsOut(card);
}

bool ShopMedalData::isBuyMedal(int id) const
{
	const MedalSaveData* const card = medalSaveDic.Find(id);
	return card && card->openTime > 0 && card->outTime > TimeHelp::GetNowTime().ticks;
}

bool ShopMedalData::IsRenew(int id) const
{
	const MedalSaveData* const card = medalSaveDic.Find(id);
	return card && card->RenewTime > TimeHelp::GetNowTime();
}

vector<int> ShopMedalData::GetMedalMarkUpDic(int medalId) const
{
	constexpr int beforeFirst = Month - 1;
	// Number 1 becomes 300001, the month card, and 3 becomes 300003, the manager's.
	const int id = beforeFirst + medalId;
	return isBuyMedal(id) ? medalSaveDic.Find(id)->markUpDic : vector<int>();
}

string ShopMedalData::GetMedalTime(int id) const
{
	return isBuyMedal(id) ? SpanUntil(DateTime(medalSaveDic.Find(id)->outTime), 4) : string();
}

// --- Glints each day --------------------------------------------------------------

int ShopMedalData::DaysLeft() const
{
	// Needs a record of the month card; both callers make sure of it first.
	return (DateTime(medalSaveDic.Find(Month)->outTime) - TimeHelp::GetNowTime()).Days();
}

bool ShopMedalData::isGiveDiamondMedal() const
{
	const MedalSaveData* const card = medalSaveDic.Find(Month);
	if(!card || card->openTime == 0 || card->markUpDic.empty()) return false;
	const int today = DaysLeft(); // the first number is the amount
	// The search starts behind the amount. Otherwise an amount of 20 would pass for a day already
	// taken when 20 days are left.
	return std::find(card->markUpDic.begin() + 1, card->markUpDic.end(), today) != card->markUpDic.end();
}

bool ShopMedalData::SetGiveDiamondMedal()
{
	if(!isBuyMedal(Month) || isGiveDiamondMedal()) return false;
	medalSaveDic.Find(Month)->markUpDic.push_back(DaysLeft());
	return true;
}

}
