/*
 * Puts an item offered for a film on a home page entry, and pays it out from a panel. The entry
 * rereads the offer every second and, when pressed, passes its id and amount to the panel as
 * AdRewardData. The panel shows and pays just that data, so what the player saw is what the player
 * gets.
 */
#include "services/ad_window.h"
#include "engine/panels/ui_mgr.h"
#include "engine/texts/language_manager.h"
#include "game/number_text.h"
#include "game/panels/shop.h"
#include "game/reward_grant.h"
#include "game/ui/offers.h"
#include "game/ui/widgets.h"
#include "host/basics/numbers.h"
#include "host/files/fields.h"
#include "rules/player_data_manager.h"
#include "rules/services/ad_data.h"
#include "rules/shop/medal_data.h"

namespace TessaryGame {

HOST_COMPONENT(AdNode, itemicon, itemnum, bgbtn)
HOST_COMPONENT_OF(AdWindowPanel, UIBase, buybtn, watchbtn, numtxt, watchtxt, buytxt, adIcon, itemIcon)

void AdNode::Created()
{
	bgbtn->onPress = [] {
		// Asked anew at the press, since the entry's own picture and number can be up to a second
		// old.
		const RewardInfo offer = AdData::WindowOffer();
		UIMgr::ShowPanel<AdWindowPanel>(AdRewardData(offer.rewardId, offer.rewardNum));
		ReportAdTap(AdPlace::Window);
	};
	// Fills the entry at once, so that it does not show the layout's contents until the timer
	// first runs.
	updateNode();
	const auto update = [this] { updateNode(); };
	Every(1, 1, update, Clock::Real);
}

void AdNode::updateNode()
{
	const RewardInfo offer = AdData::WindowOffer();
	object.Show(PlayerDataManager::adData().HasWindowOffer());
	ShowFilmSign(object);
	ShowItemIcon(*itemicon, offer.rewardId);
	itemnum->Set(GlobeFunction::NumberExtension(offer.rewardNum, 2));
}

void AdWindowPanel::OnInit()
{
	buybtn->onPress = [] { UIMgr::ShowPanel<ShopAdMedalPanel>(ShopPopMedalData(ShopMedalData::NoAds)); };
	watchbtn->onPress = [this] { Watch(); };
}

void AdWindowPanel::OnShow(UIDataBase*)
{
	const AdRewardData& reward = *Data<AdRewardData>();
	ShowItemIcon(*itemIcon, reward.rewardID);
	numtxt->Set(GlobeFunction::NumberExtension(reward.rewardNum, 2));
	Refresh();
}

void AdWindowPanel::Refresh()
{
	const bool isSpared = IsNoAds();
	adIcon->object.Show(!isSpared);
	watchtxt->Set(FilmWords());
	// Owners of the card cannot buy it twice: the button stops working and its text says that the
	// card is active.
	buybtn->usable = !isSpared;
	buytxt->Set(Words(isSpared ? "general.active" : "general.drop_the_ads"));
}

void AdWindowPanel::Watch()
{
	// The reward is copied into the callback, which does not touch the panel, so it can still pay
	// if the panel has gone by the end of the film.
	OfferAd(AdPlace::Window, [reward = *Data<AdRewardData>()] {
		PlayerDataManager::adData().TakeWindowOffer();
		GlobeFunction::OpenReward({{reward.rewardID, reward.rewardNum}}, OpenType::DataAndView);
		NoskLogManager::Instance().LogGems(ToInt64(reward.rewardNum), GlintsFrom::Film);
		UIMgr::HideUI<AdWindowPanel>();
	});
}

}
