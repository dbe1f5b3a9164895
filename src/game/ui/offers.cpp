/*
 * Trades things for watched films and draws the button that says how something can be had. A grant
 * is joined with the season's film task, then runs at once for holders of the card or else when
 * the film manager calls back. The button keeps a function that describes the offer, asks it again
 * on a timer and dresses itself by the answer, so its owner need not report a change.
 */
#include "game/ui/offers.h"
#include "engine/panels/ui_mgr.h"
#include "engine/texts/language_manager.h"
#include "game/number_text.h"
#include "game/panels/home.h"
#include "game/ui/common_popups.h"
#include "game/ui/widgets.h"
#include "host/files/fields.h"
#include "rules/events/pass_tasks.h"
#include "rules/player_data.h"
#include "rules/player_data_manager.h"
#include "rules/services/ad_data.h"
#include "rules/services/rewarded_ads.h"

namespace TessaryGame {

// --- Films ------------------------------------------------------------------------

// A film may take a moment to cover the screen. Until then nobody takes by hand what it pays, or asks for another one.
static void CoverUntilItPlays()
{
	// Does nothing unless a film is beginning, so it has to come after PlayAd. The wait runs on
	// the film manager, not on the panel that it hides.
	AdMediationManager& films = AdMediationManager::Instance();
	if(!films.IsBeginning()) return;
	UIMgr::ShowPanel<MaskPanel>();
	films.Run([]() -> Routine {
		co_await Until([] { return !AdMediationManager::Instance().IsBeginning(); });
		UIMgr::HideUI<MaskPanel>();
	});
}

void OfferAd(AdPlace place, Action grant)
{
	const auto finish = [grant = std::move(grant)] {
		grant();
		VidudodIdadeWarOrderTaskManger* const season = VidudodIdadeWarOrderTaskManger::Instance();
		if(season) season->WatchVedio();
	};
	if(IsNoAds()) // counts as watched, since tasks ask for films with or without the card
	{
		finish();
		return PlayerDataManager::g_playerData().addWatchNum();
	}
	PlayAdMgr::Instance().PlayAd(
	    [place, finish] {
		    finish();
		    NoskLogManager::Instance().WatchAD(int(place), 0, 1);
	    },
	    [](EADShowResult result) {
		    if(result != EADShowResult::Closed) UICommonPopup::Show(Words("general.no_ad_now"));
	    });
	CoverUntilItPlays();
}

void ReportAdTap(AdPlace place) { NoskLogManager::Instance().WatchAD(int(place), 1, 0); }

string FilmWords() { return IsNoAds() ? Words("boxes.free") : Words("general.watch"); }

void ShowFilmSign(const Object& offer) { offer.FindBelow("filmSign")->Show(!IsNoAds()); }

// --- Offers -----------------------------------------------------------------------

HOST_COMPONENT(OfferButton, row)

void OfferButton::Show(function<Offer()> ask)
{
	offer = std::move(ask);
	Refresh();
	// One timer serves the button: a second Show swaps the function that Refresh reads and starts
	// no other.
	if(std::exchange(asking, true)) return;
	const auto refresh = [this] { Refresh(); };
	Every(0.5f, 0.5f, refresh, Clock::Real);
}

void OfferButton::Refresh()
{
	// Indexed by state, so the order must follow Offer::State.
	static constexpr struct
	{
		const char *face, *look, *rowLook;
	} looks[]{{"free", "yes", "rowYes"}, {"film", "main", "rowMain"}, {"wait", "disabled", "rowDisabled"},
	    {"price", "main", "rowMain"}};
	const Offer now = offer();
	Button* const button = object.Get<Button>();
	// Renew runs on the change into Price, not at each half-second refresh that finds Price again;
	// state must therefore be stored afterwards.
	if(button && now.state == Offer::Price && state != now.state) button->Renew();
	state = now.state;
	for(const auto& look : looks) object.FindBelow(look.face)->Show(&look == &looks[state]);
	object.Get<Image>()->picture = StylePicture(row ? looks[state].rowLook : looks[state].look);
	if(button) button->usable = state != Offer::Wait;
	if(state == Offer::Wait) object.FindBelow("wait")->Find<Countdown>()->Until(now.until);
	if(state == Offer::Price)
		object.FindBelow("price")->Find<Text>()->Set(GlobeFunction::NumberExtension(now.price, 2));
}

}
