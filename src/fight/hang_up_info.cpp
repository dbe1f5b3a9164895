/*
 * Shows the idle income that has piled up and pays it out as Courage, once or multiplied after an
 * ad. Shown sets up the buttons for players with and without ads and starts a timer that calls
 * Refresh each second. Refresh reads the figures from the checkpoint save data and passes the
 * times to ShowTime. The payout goes through TakeIncome, and the panel closes after a payment.
 */
#include "fight/hang_up_info.h"
#include "config/ads_const.h"
#include "config/fight_const.h"
#include "config/items.h"
#include "engine/texts/language_manager.h"
#include "engine/texts/span_text.h"
#include "game/amount_text.h"
#include "game/number_text.h"
#include "game/reward_grant.h"
#include "game/ui/offers.h"
#include "host/files/fields.h"
#include "rules/fight/check_point_save_data.h"
#include "rules/heroes/science_save_data.h"
#include "rules/player_data_manager.h"
#include "rules/services/ad_data.h"

namespace TessaryGame {

HOST_COMPONENT(HangUPInfo, closeBtn, getHangUPExp, adGetHangUPExp, adDoubleGetHangUPExp, hangUPTimeExpText,
    hangUPTimeText, hangUPMaxTimeText, productionSpeedText, nextlevelproductionSpeedText, hangUPTimeIamge, timetip,
    nextlevel, AD, NoAD, ADbtnObj, noADbtnObj)

namespace {

CheckPointSaveData& Record() { return PlayerDataManager::checkPointSaveData(); }

string EachMinute(int64_t amount)
{
	return GlobeFunction::NumberExtension(double(amount), 2) + "/" + Words("general.minutes");
}

// So many times what has piled up; false when there is nothing.
bool TakeIncome(double times)
{
	// Read before the record is reset, as the reward is worked out from this amount.
	const int64_t exp = Record().GetBeginHangUPExp();
	if(exp <= 0) return false;
	Record().ReSetHangUPExp();
	OrderedMap<int, double> reward;
	reward[Item::Courage] = double(ToInt64(double(exp) * times));
	GlobeFunction::OpenReward(reward, OpenType::DataAndView);
	return true;
}

}

void HangUPInfo::Created()
{
	closeBtn->onPress = [this] { onClose(); };
	for(const Ref<Button>& button : {getHangUPExp, adGetHangUPExp})
		button->onPress = [this] {
			if(TakeIncome(1)) onClose();
		};
	adDoubleGetHangUPExp->onPress = [this] {
		// The ad may end after the panel is gone, hence the Ref in the capture. TakeIncome stands
		// first in the condition, so the reward is paid even then, and the panel is tested just
		// for closing.
		OfferAd(AdPlace::IdleIncome, [panel = Ref<HangUPInfo>(*this)] {
			// A percentage on top of the doubling: with 10 the factor is (10 / 100 + 1) * 2 = 2.2,
			// and 150 piled up pay 330.
			const double lucky = PlayerDataManager::scienceSaveData().GetScienceItemAddValue(ScienceItemType::lucky);
			if(TakeIncome((lucky / 100 + 1) * 2) && panel) panel->onClose();
		});
	};
	const bool hasAds = AppConst::IsOpenAdVersion == 1;
	AD->Show(hasAds);
	NoAD->Show(!hasAds);
}

void HangUPInfo::Shown()
{
	const bool isSpared = IsNoAds();
	ADbtnObj->Show(!isSpared);
	noADbtnObj->Show(isSpared);
	// Otherwise a second showing would add another timer to the one still running.
	StopTimers();
	Refresh();
	Every(1, 1, [this] { Refresh(); });
}

void HangUPInfo::Refresh()
{
	const CheckPointSaveData& record = Record();
	// No income has begun to count, so texts and buttons stay as they are.
	if(record.hangUPTime == 0) return;
	const int64_t earned = record.GetBeginHangUPExp(); // nothing in the first minute
	for(const Ref<Button>& button : {getHangUPExp, adGetHangUPExp, adDoubleGetHangUPExp}) button->usable = earned > 0;
	hangUPTimeExpText->Set(GlobeFunction::NumberExtension(double(earned), 2));
	ShowTime(record.GetBeginHangUPExpTimeSecond(), record.GetHangUPTimeSecond());
	const int64_t now = record.GetBeginHangUPExpCheckPoint();
	// At the last level there is no next rate; 0 is never above a rate of 0 or more, which hides
	// the hint below.
	const int64_t next = record.maxCheckPoint < AppConst::MaxFightLevel
	    ? CheckPointSaveData::GetBeginHangUPExpCheckPoint(record.maxCheckPoint + 1)
	    : 0;
	productionSpeedText->Set(EachMinute(now));
	nextlevelproductionSpeedText->Set(EachMinute(next));
	nextlevel->Show(next > now); // the first stages pay alike
}

void HangUPInfo::ShowTime(int seconds, int cap)
{
	hangUPTimeText->Set(SpanText(seconds));
	hangUPMaxTimeText->Set(Labelled(Words("road.at_most"), SpanText(cap)));
	// The tip is placed from the middle of the bar. With 10800 of 43200 seconds the fill is 0.25,
	// and on a bar 400 wide the tip stands at (0.25 - 0.5) * 400 = -100; when full, at 200.
	const float fill = float(seconds) / float(cap), bar = hangUPTimeIamge->object.GetRect()->Size().x;
	hangUPTimeIamge->fill = fill;
	timetip->SetPosition({(fill - .5f) * bar, timetip->Position().y, 0});
}

}
