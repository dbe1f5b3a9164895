/*
 * Shows the boost entry and opens its panel when pressed, reporting the tap first. Once a second
 * Refresh derives everything from the saved ad data, so nobody has to tell the entry that a boost
 * began or ran out.
 */
#include "services/ad_boost.h"
#include "config/ads_const.h"
#include "engine/panels/ui_mgr.h"
#include "engine/time_help.h"
#include "game/panels/services.h"
#include "game/ui/offers.h"
#include "host/files/fields.h"
#include "rules/player_data_manager.h"
#include "rules/services/ad_data.h"

namespace TessaryGame {

HOST_COMPONENT(AdBoostItem, adResidentBtn, adResidentObj, intervalAdDoubleObj, adResidentTimeTxt, intervalAdDoubleTxt)

void AdBoostItem::Created()
{
	adResidentBtn->onPress = [] {
		ReportAdTap(AdPlace::Boost);
		UIMgr::ShowPanel<AdResidentPanel>();
	};
	// Fills the entry at once, without waiting for the timer.
	Refresh();
	const auto refresh = [this] { Refresh(); };
	Every(1, 1, refresh, Clock::Real);
}

void AdBoostItem::Refresh()
{
	const AdData& boosts = PlayerDataManager::adData();
	// Hidden unless the ad version is on and IsHaveNewbie says no.
	object.Show(AppConst::IsOpenAdVersion == 1 && !PlayerDataManager::IsHaveNewbie(true));
	ShowFilmSign(object);
	const double left = boosts.AdResidentTime();
	adResidentObj->Show(left > 0);
	adResidentTimeTxt->Set(TimeHelp::CoverNumberToTimerColon(float(left)));
	intervalAdDoubleObj->Show(boosts.IsShowDoubleTime());
	if(boosts.IsShowDoubleTime()) intervalAdDoubleTxt->Set(boosts.GetDoubleTime());
}

}
