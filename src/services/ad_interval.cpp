/*
 * Shows a small button while the ad data has an offer, and a panel that plays its film and pays
 * for it. The button polls IsShowAdBtn in each frame and animates on a change; a press opens the
 * panel. OnShow opens the offer and OnHide closes it. The button goes by adIntervalId, the panel
 * by showAdIntervalId, which it reads after OpenOffer. The double-time offer has its own picture
 * and text, where the others show an item.
 */
#include "services/ad_interval.h"
#include "engine/assets/asset_manager.h"
#include "engine/panels/ui_mgr.h"
#include "engine/texts/language_manager.h"
#include "engine/texts/span_text.h"
#include "game/amount_text.h"
#include "game/number_text.h"
#include "game/reward_grant.h"
#include "game/ui/common_popups.h"
#include "game/ui/offers.h"
#include "game/ui/widgets.h"
#include "host/basics/numbers.h"
#include "host/files/fields.h"
#include "rules/player_data_manager.h"
#include "rules/services/ad_data.h"
#include "rules/services/ad_offers.h"
#include "rules/shop/shop_events.h"

namespace TessaryGame {

HOST_COMPONENT(AdIntervalItem, adItemObj, icon, adBtn)
HOST_COMPONENT_OF(AdIntervalPanel, UIBase, adBtn, icon, itemIcon, adIcon, titleTxt, desTxt, itemNumTxt, btnTxt)

namespace {

AdDataManager& Offers() { return AdDataManager::Instance(); }
bool IsDoubleTime() { return Offers().showAdIntervalId == AdDataManager::DoubleTime; }

// "x2  5m": how much more, and for how long.
string Doubling()
{
	const IntervalAds_Data* const row = IntervalAds_Manage::GetDataByID(AdDataManager::DoubleTime);
	if(!row) return "";
	return Times(IsNoAds() ? row->ObtainNoAdsNum : row->ObtainNum) + "  " + SpanText(row->EffectTime);
}

Picture DoublingIcon() { return AssetManager::Instance().LoadTexture("taskicon", "make_double"); }

// Offer ids count from 1 and follow the order of the places from Fuel on: offer 1 gives Fuel
// itself, offer 3 the place two after it. A change to either order has to be made in both.
AdPlace PlaceOf(int offer) { return AdPlace(int(AdPlace::Fuel) + offer - 1); }

}

// --- The button -------------------------------------------------------------------

void AdIntervalItem::Created()
{
	constexpr float pause = 5;
	Offers().Init();
	adItemObj->Hide();
	adBtn->onPress = [] {
		UIMgr::ShowPanel<AdIntervalPanel>();
		ReportAdTap(PlaceOf(Offers().adIntervalId));
	};
	Every(pause, pause, [this] {
		if(isShowing) PlayAni();
	});
	Keep(Module<ShopEvents>().ShopBuyMedelEvent.Listen([this](int) { ShowFilmSign(object); }));
}

void AdIntervalItem::Frame(float)
{
	// std::exchange stores the new state and returns the old one, so an animation starts only in
	// the frame of a change, and isShowing is already new when it picks which.
	if(Offers().IsShowAdBtn != std::exchange(isShowing, Offers().IsShowAdBtn)) isShowing ? ShowAni() : HideAni();
	if(!isShowing) return;
	if(Offers().adIntervalId == AdDataManager::DoubleTime)
		icon->picture = DoublingIcon();
	else
		ShowItemIcon(*icon, Offers().itemId);
}

void AdIntervalItem::ShowAni()
{
	ShowFilmSign(object);
	adItemObj->Show();
	adItemObj->SetScale(vec3(0));
	To(*adItemObj, property::Scale, vec3(1), 0.3f);
}

void AdIntervalItem::HideAni()
{
	To(*adItemObj, property::Scale, vec3(0), 0.3f).Done([this] {
		// An offer can come back within the 0.3 seconds of shrinking. Then ShowAni has the button
		// up again, and this end must not hide it.
		if(!isShowing) adItemObj->Hide();
	});
}

void AdIntervalItem::PlayAni()
{
	const auto stretch = [this](float x) {
		return To(*adItemObj, property::Scale, vec3(x, 1, 1), 0.2f).Eased(Ease::Linear);
	};
	// Four steps of 0.2 seconds take 0.8, well within the pause of 5, and the last one brings the
	// width back to 1.
	Sequence(*this).Then(stretch(1.2f)).Then(stretch(1)).Then(stretch(1.2f)).Then(stretch(1));
}

// --- The panel --------------------------------------------------------------------

void AdIntervalPanel::OnInit()
{
	adBtn->onPress = [this] { Watch(); };
}

void AdIntervalPanel::OnShow(UIDataBase*)
{
	Offers().OpenOffer();
	const IntervalAds_Data* const row = IntervalAds_Manage::GetDataByID(Offers().showAdIntervalId);
	// Without a row there is nothing to show or to pay, so the panel closes before it fills its
	// texts.
	if(!row) return UIMgr::HideUI<AdIntervalPanel>();
	adIcon->object.Show(!IsNoAds());
	titleTxt->Set(LanguageManager::GetTranstion(row->Title));
	desTxt->Set(LanguageManager::GetTranstion(row->Des));
	btnTxt->Set(FilmWords());
	itemIcon->object.Show(!IsDoubleTime());
	if(IsDoubleTime())
	{
		icon->picture = DoublingIcon();
		return itemNumTxt->Set(Doubling());
	}
	const RewardInfo gain = Offers().Gains().shown;
	ShowItemIcon(*itemIcon, gain.rewardId);
	icon->picture = BigItemIcon(gain.rewardId);
	itemNumTxt->Set(GlobeFunction::GoodsNumber(gain.rewardNum));
}

void AdIntervalPanel::Watch()
{
	OfferAd(PlaceOf(Offers().showAdIntervalId), [] {
		// The reward is granted when the film is done, not when the button is pressed. HideUI
		// comes last because OnHide closes the offer, whose id IsDoubleTime still reads here.
		const RewardInfo reward = Offers().GrantOffer();
		if(IsDoubleTime())
			UICommonPopup::Show(Doubling());
		else
			GlobeFunction::OpenReward({{reward.rewardId, reward.rewardNum}}, OpenType::DataAndView);
		UIMgr::HideUI<AdIntervalPanel>();
	});
}

void AdIntervalPanel::OnHide() { Offers().CloseOffer(); }

}
