/*
 * Keeps two paid-for boosts and the window's cooldown as end times and works out the rest by
 * comparing them with the present. The standing boost pairs a step with its end: AdResidentStep
 * gives 0 once the end has passed, and the remaining time and the factors go through that method.
 * Rows of the ad tables supply lengths and factors; a missing row leaves the factors at 1.
 */
#include "rules/services/ad_data.h"
#include "config/ad_tables.h"
#include "config/ads_const.h"
#include "config/items.h"
#include "engine/time_help.h"
#include "host/files/fields.h"
#include "rules/features.h"
#include "rules/player_data_manager.h"
#include "rules/shop/medal_data.h"

namespace TessaryGame {

HOST_FIELDS(AdData, adResidentIndex, endADResidentTime, adDoubleTime, nextWindow)

namespace {

constexpr int DoubleTimeRow = 5;

const AdResident_Data* Boost() { return AdResident_Manage::GetDataByID(1); }

// A save may name a step that does not exist.
double AtStep(const vector<double>& factors, int step)
{
	// Steps count from 1, so step 2 reads factors[1]; step 0 and steps past the table give 1.
	return step > 0 && step <= int(factors.size()) ? factors[size_t(step) - 1] : 1;
}

}

bool IsNoAds() { return PlayerDataManager::shopMedalData().isNoAds(); }

// --- The standing boost -------------------------------------------------------------

void AdData::LevelUPADResident()
{
	constexpr int highest = 6;
	const AdResident_Data* const row = Boost();
	if(!row) return;
	// Read before the step changes: ClearAdResident keeps the old end time, so a cleared boost
	// would otherwise count its leftover seconds again.
	const double left = AdResidentTime();
	// An expired boost starts again at step 1, whatever index is still stored; at step 6 a film
	// can only add time.
	adResidentIndex = std::clamp(AdResidentStep() + 1, 1, highest);
	// With 100 seconds left, a Duration of 600 and a CumulativeTime of 650, the result is 650, not
	// 700.
	const double time = left <= 0 ? row->Duration : std::min<double>(left + row->Duration, row->CumulativeTime);
	endADResidentTime = TimeHelp::GetNowTime().AddSeconds(time);
}

void AdData::ClearAdResident() { adResidentIndex = 0; }

int AdData::AdResidentStep() const { return TimeHelp::GetNowTime() < endADResidentTime ? adResidentIndex : 0; }

double AdData::AdResidentTime() const
{
	return AdResidentStep() == 0 ? 0 : (endADResidentTime - TimeHelp::GetNowTime()).TotalSeconds();
}

double AdData::AdResidentWorkEff() const
{
	const AdResident_Data* const row = Boost();
	if(AppConst::IsOpenAdVersion == 0 || !row) return 1;
	return AtStep(IsNoAds() ? row->NoAddIncWorkEff : row->IncWorkEff, AdResidentStep());
}

double AdData::ShownEff() const { return Boost() ? AtStep(Boost()->ShowEff, AdResidentStep()) : 1; }

// --- Double time --------------------------------------------------------------------

void AdData::SetDoubleTime()
{
	if(const IntervalAds_Data* const row = IntervalAds_Manage::GetDataByID(DoubleTimeRow))
		adDoubleTime = TimeHelp::GetNowTime().AddSeconds(row->EffectTime);
}

bool AdData::IsShowDoubleTime() const { return adDoubleTime > TimeHelp::GetNowTime(); }

string AdData::GetDoubleTime() const
{
	return TimeHelp::CoverNumberToTimerColon(float((adDoubleTime - TimeHelp::GetNowTime()).TotalSeconds()));
}

double AdData::IntervalObtainNum() const
{
	const IntervalAds_Data* const row = IntervalAds_Manage::GetDataByID(DoubleTimeRow);
	if(!row || !IsShowDoubleTime()) return 1;
	return IsNoAds() ? row->ObtainNoAdsNum : row->ObtainNum;
}

// --- The window ---------------------------------------------------------------------

bool AdData::HasWindowOffer() const
{
	return AppConst::IsOpenAdVersion == 1 && IsOpen(Feature::Films) && nextWindow <= TimeHelp::GetNowTime();
}

RewardInfo AdData::WindowOffer() { return {Item::Glints, AppConst::WatchDiamond}; }

// Index 0 is the wait in hours for holders of the card, 1 for everyone else.
void AdData::TakeWindowOffer() { nextWindow = TimeHelp::GetNowTime().AddHours(AppConst::WatchCD[IsNoAds() ? 0 : 1]); }

}
