/*
 * Shows how far a timed production boost has come and lets the player raise it with a film. OnShow
 * sets what stays the same while the panel is open; Refresh runs in every frame and rereads the
 * boost, its time and the wait for the next film. Watch raises the boost, starts that wait and
 * closes the panel a moment later.
 */
#include "services/ad_resident_panel.h"
#include "config/ad_tables.h"
#include "config/ads_const.h"
#include "engine/panels/ui_mgr.h"
#include "engine/texts/language_manager.h"
#include "engine/time_help.h"
#include "game/amount_text.h"
#include "game/panels/shop.h"
#include "game/ui/offers.h"
#include "host/basics/numbers.h"
#include "host/files/fields.h"
#include "rules/camp/build_status.h"
#include "rules/player_data_manager.h"
#include "rules/services/ad_data.h"
#include "rules/shop/medal_data.h"

namespace TessaryGame {

HOST_COMPONENT_OF(AdResidentPanel, UIBase, privilegeBtn, openAdbtn, privilegeBtnTxt, adResidentTimeTxt,
    adResidentShowEffTxt, playADTimeCDtxt, adResidentProgress, openAdobj, AdCDbtn, openADbtnObj, openNoADbtnObj,
    ADbtnObj, noADbtnObj, showEffImg, showEfftxt)

void AdResidentPanel::OnInit()
{
	openAdbtn->onPress = [this] { Watch(); };
	privilegeBtn->onPress = [] {
		if(!GlobeFunction::IsHaveMedal())
			UIMgr::ShowPanel<ShopCityMedalPanel>(ShopPopMedalData(ShopMedalData::CampManager));
	};
}

void AdResidentPanel::OnShow(UIDataBase*)
{
	leaving.Stop(); // who comes back to look may stay
	const bool isSpared = IsNoAds();
	for(const Ref<Object>& look : {openNoADbtnObj, noADbtnObj}) look->Show(isSpared);
	for(const Ref<Object>& look : {openADbtnObj, ADbtnObj}) look->Show(!isSpared);
	const AdResident_Data* const row = AdResident_Manage::GetDataByID(1);
	// Stops at the shorter of the two lists, so a layout and a table of different lengths do no
	// harm. Without a row it does not run at all.
	for(size_t step = 0; row && step < std::min(showEfftxt.size(), row->ShowEff.size()); ++step)
		showEfftxt[step]->Set(Times(row->ShowEff[step]));
	Refresh();
}

void AdResidentPanel::Refresh()
{
	const AdResident_Data* const row = AdResident_Manage::GetDataByID(1);
	const AdData& boost = PlayerDataManager::adData();
	if(!row) return;
	const double left = boost.AdResidentTime();
	privilegeBtnTxt->Set(Words(GlobeFunction::IsHaveMedal() ? "general.active" : "general.hire_the_manager"));
	// Steps count from 1 and pictures from 0: step 3 shows only showEffImg[2], and step 0 shows
	// none.
	for(int i = 0; i < int(showEffImg.size()); ++i) showEffImg[size_t(i)]->Show(boost.AdResidentStep() == i + 1);
	adResidentProgress->fill = float(left / row->CumulativeTime);
	adResidentTimeTxt->Set(TimeHelp::CoverNumberToTimerColon(float(left)));
	adResidentShowEffTxt->Set(Words("ads.production", Round(boost.ShownEff() * 100, 2)));
	// The wait is never longer than one full pause, even if the clock has been set back since the
	// last film.
	const double wait =
	    std::min<double>((playADTimeCD - TimeHelp::GetNowTime()).TotalSeconds(), AppConst::AdResidentTime);
	openAdobj->Show(wait <= 0);
	AdCDbtn->Show(wait > 0);
	if(wait > 0) playADTimeCDtxt->Set(TimeHelp::CoverNumberToTimerColon(float(wait)));
}

void AdResidentPanel::Watch()
{
	OfferAd(AdPlace::Boost, [this, panel = Ref<Object>(object)] {
		PlayerDataManager::adData().LevelUPADResident();
		// The boost belongs to the player data and is raised first, whether or not the panel still
		// exists. All that follows touches the panel, so it needs this test.
		if(!panel) return; // the player has chosen another language meanwhile
		playADTimeCD = TimeHelp::GetNowTime().AddSeconds(AppConst::AdResidentTime);
		constexpr float aLook = 1.2f; // at what it has brought
		Refresh();
		// The handle is kept so that OnShow can stop this closing when the panel is opened again
		// within the 1.2 seconds.
		leaving = After(aLook, [] { UIMgr::HideUI<AdResidentPanel>(); });
	});
}

}
