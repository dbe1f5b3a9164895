/*
 * Sells a mode's tokens in two steps: an offer on the counter shows the price or the free state,
 * and a panel asks before anything is bought. A tap on TokenOffer packs its goods and the kind of
 * purchase into TokenBuyData, from which TokenBuyPanel shows the fitting button and calls
 * goods.buy or goods.take. What is free is read anew through goods.free() at each refresh and tap,
 * and a loop with a pause of one second keeps the countdown going.
 */
#include "modes/shared/token_offers.h"
#include "config/items.h"
#include "engine/panels/ui_mgr.h"
#include "engine/texts/language_manager.h"
#include "engine/texts/span_text.h"
#include "engine/time_help.h"
#include "game/amount_text.h"
#include "game/names.h"
#include "game/number_text.h"
#include "game/ui/offers.h"
#include "game/ui/widgets.h"
#include "host/basics/log.h"
#include "host/device/input.h"
#include "host/files/fields.h"
#include "rules/player_data_manager.h"
#include "rules/services/ad_data.h"

namespace TessaryGame {

HOST_COMPONENT(TokenOffer, buyBtn, icon, rewardNumTxt, priceNumTxt, countdownTxt, tipTxt, adTxt, priceObj, freeObj,
    adObj, freeTxt, adIcon, red)
HOST_COMPONENT_OF(TokenBuyPanel, UIBase, diamondBtn, freeBtn, adBtn, diamondTxt, titleTxt, itemNumTxt, adTxt, icon,
    rewardIcon, adIcon)

namespace {

// Minutes tell what they are worth now.
string Told(const TokenGoods& goods)
{
	const string amount = GlobeFunction::GoodsNumber(goods.reward.rewardNum);
	return goods.minutes ? SpanText(goods.minutes * 60) + " = " + amount : amount;
}

}

// --- On the counter -------------------------------------------------------------------

void TokenOffer::Init(TokenGoods sold)
{
	goods = std::move(sold);
	icon->picture = goods.icon;
	icon->NativeSize();
	rewardNumTxt->Set(Told(goods));
	priceNumTxt->Set(std::to_string(goods.price));
	priceObj->Show(goods.price > 0);
	freeObj->Show(goods.price == 0);
	buyBtn->onPress = [this] { OnBuyClick(); };
	// Fills in the free state at once, as the loop in Watch may get to it only a second later.
	if(goods.price == 0) RefreshFree();
}

void TokenOffer::Shown()
{
	Run([this] { return Watch(); });
}

Routine TokenOffer::Watch()
{
	while(true)
	{
		// Before Init the price is 0 as well, so goods.free is tested too: calling an empty
		// function would throw.
		if(goods.free && goods.price == 0) RefreshFree();
		co_await Seconds(1);
	}
}

void TokenOffer::RefreshFree()
{
	FreeGoods free = goods.free();
	// Refill comes first, so that the state and the counts below are read after it.
	free.Refill();
	const FreeGoods::State state = free.Now();
	// Goes by what is left and not by the state: during a wait the tip still counts the free ones
	// while there are some, and the films after that.
	const bool isFree = free.FreeLeft() > 0;
	freeTxt->Show(state == FreeGoods::Free);
	adObj->Show(state == FreeGoods::Film);
	adIcon->Show(!IsNoAds());
	adTxt->Set(FilmWords());
	countdownTxt->object.Show(state == FreeGoods::Waits || state == FreeGoods::Over);
	const double left = (free.When() - TimeHelp::GetNowTime()).TotalSeconds();
	// The cast drops fractions of a second, so 59.8 left are told as 59.
	countdownTxt->Set(state == FreeGoods::Over ? Words("range.nothing_left_today")
	                                           : TimeHelp::CoverNumberToTimerColon(float(int(left))));
	tipTxt->object.Show(state != FreeGoods::Over);
	tipTxt->Set(Words(isFree ? "range.free" : "range.ads", isFree ? free.FreeLeft() : free.FilmsLeft()));
	// This object may be unbound; the others are used without a test and must be there.
	if(red) red->Show(state == FreeGoods::Free);
}

// Reads the state anew, since the last refresh may be a second old. Waiting goods only write to
// the log, and those that are over do nothing.
void TokenOffer::OnBuyClick()
{
	if(goods.price > 0) return Ask(GodGunShopBuyType::Diamond);
	FreeGoods free = goods.free();
	const FreeGoods::State state = free.Now();
	if(state == FreeGoods::Free) Ask(GodGunShopBuyType::Free);
	if(state == FreeGoods::Waits) Log(free.FreeLeft() > 0 ? "在CD中" : "广告免费CD中");
	if(state != FreeGoods::Film) return;
	// Counts the tap that opens the question, whether or not a film is watched afterwards.
	ReportAdTap(AdPlace::ModeShop);
	Ask(GodGunShopBuyType::AD);
}

// The panel gets its own copy of the goods, callbacks included, and does not read this offer
// again.
void TokenOffer::Ask(GodGunShopBuyType type) { UIMgr::ShowPanel<TokenBuyPanel>(TokenBuyData(goods, type)); }

// --- The question ---------------------------------------------------------------------

void TokenBuyPanel::OnInit()
{
	// The handlers fetch the data when they are pressed, so setting them once serves whatever
	// goods the panel is shown with later.
	diamondBtn->onPress = [this] { Buy(Data<TokenBuyData>()->goods.buy); };
	freeBtn->onPress = [this] {
		Buy([this] { Data<TokenBuyData>()->goods.take(false); });
		// Prices come to light where one goes on tapping.
		for(const char* const shop : {"GodGunShopView", "LogisticShopPanel"})
			if(UIMgr::IsShowing(shop)) AwaitsPause(*UIMgr::Find(shop)->object.FindBelow("stall"));
	};
	adBtn->onPress = [this] {
		// Copies take at the tap, so the film pays for the goods shown then, even if the panel's
		// data has changed when it ends.
		OfferAd(AdPlace::ModeShop, [take = Data<TokenBuyData>()->goods.take] {
			take(true);
			UIMgr::HideUI<TokenBuyPanel>();
		});
	};
}

// The action may refer into the panel's data, so it runs before the panel is hidden. It returns
// nothing, so the panel closes whatever came of it.
void TokenBuyPanel::Buy(const Action& buy)
{
	buy();
	UIMgr::HideUI<TokenBuyPanel>();
}

void TokenBuyPanel::OnShow(UIDataBase*)
{
	const TokenBuyData* const data = Data<TokenBuyData>();
	if(!data) return;
	const TokenGoods& goods = data->goods;
	icon->picture = goods.icon;
	icon->NativeSize();
	rewardIcon->picture = ItemIcon(goods.reward.rewardId);
	itemNumTxt->Set(goods.minutes ? Told(goods) : Times(goods.reward.rewardNum));
	titleTxt->Set(ItemName(goods.reward.rewardId));
	diamondBtn->object.Show(data->type == GodGunShopBuyType::Diamond);
	freeBtn->object.Show(data->type == GodGunShopBuyType::Free);
	adBtn->object.Show(data->type == GodGunShopBuyType::AD);
	adIcon->Show(!IsNoAds());
	adTxt->Set(FilmWords());
	diamondTxt->Set(std::to_string(goods.price));
	// Having exactly the price is enough. This is worked out when the panel is shown, so glints
	// gained while it is open do not wake the button.
	const bool isEnough = PlayerDataManager::GetItemNum(Item::Glints) >= goods.price;
	diamondBtn->usable = isEnough;
	if(Image* const face = diamondBtn->object.Get<Image>()) face->grey = !isEnough;
}

}
