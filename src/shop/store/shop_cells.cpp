/*
 * Fills and drives the cells on the shop's shelves, each from one row of a config table. OnInit
 * gives a cell its row, and the cell holds on to the address for later presses, so the rows must
 * outlive the cells. A press either opens a panel with the row's id or buys at once and then shows
 * the reward. ShopUseTime differs: it needs no row, only a moment and an action.
 */
#include "shop/store/shop_cells.h"
#include "config/gift_tables.h"
#include "config/item_tables.h"
#include "config/shop_tables.h"
#include "engine/assets/asset_manager.h"
#include "engine/panels/ui_mgr.h"
#include "engine/texts/language_manager.h"
#include "engine/texts/span_text.h"
#include "game/panels/shop.h"
#include "game/price_tag.h"
#include "game/reward_grant.h"
#include "game/ui/reward_panel.h"
#include "game/ui/widgets.h"
#include "host/files/fields.h"
#include "rules/item_events.h"
#include "rules/player_data_manager.h"
#include "rules/services/event_logger.h"
#include "rules/shop/medal_data.h"
#include "rules/shop/products.h"
#include "rules/shop/shop_data.h"
#include "shop/boxes/reward_cells.h"

namespace TessaryGame {

// --- Cards ------------------------------------------------------------------------

HOST_COMPONENT(ShopMedalBox, itemIcon, nameText, priceMsText, btnBotton, redIcon)

void ShopMedalBox::Created()
{
	btnBotton->onPress = [this] { Open(); };
}

void ShopMedalBox::OnInit(const Medal_Data& card)
{
	medalData = &card;
	itemIcon->picture =
	    AssetManager::Instance().LoadTexture("shop", "img_shop_privilege_" + std::to_string(card.MedalType));
	nameText->Set(LanguageManager::GetTranstion(card.MedalName));
	priceMsText->Set(LanguageManager::GetTranstion(card.MedalDes));
	Refresh();
}

void ShopMedalBox::Refresh()
{
	ShopMedalData& cards = PlayerDataManager::shopMedalData();
	const int id = medalData->ID;
	// The dot needs all three: the month card, still running, with today's glints not yet taken.
	// Other cards never show it.
	redIcon->Show(id == ShopMedalData::Month && cards.isBuyMedal(id) && !cards.isGiveDiamondMedal());
}

void ShopMedalBox::Open()
{
	const ShopPopMedalData data(medalData->ID);
	// A card with any other id opens nothing, so a new row in the table needs a case here.
	switch(data.medalId)
	{
	case ShopMedalData::Month: return UIMgr::ShowPanel<ShopDiamondMedalPanel>(data);
	case ShopMedalData::NoAds: return UIMgr::ShowPanel<ShopAdMedalPanel>(data);
	case ShopMedalData::CampManager: return UIMgr::ShowPanel<ShopCityMedalPanel>(data);
	}
}

// --- Crates -----------------------------------------------------------------------

HOST_COMPONENT(ShopSupplyCrateBoxCell, crateImg, countMs, timeMs, addMs, priceMs, owned, priced, redPoint, btnBuy)

void ShopSupplyCrateBoxCell::Created()
{
	btnBuy->onPress = [this] {
		UIMgr::ShowPanel<ShopSupplyCratelBoxPanel>(ShopSupplyCratelBoxData(mSupplyCrateData->ID));
	};
	// The stock can change while the cell is in view, so its count follows the item event. The
	// listener is set up before OnInit has given a row, hence the null test.
	Keep(Module<ItemEvents>().AddItemNumEvent.Listen([this](int item, double) {
		if(mSupplyCrateData && item == mSupplyCrateData->ItemId) Refresh();
	}));
}

void ShopSupplyCrateBoxCell::OnInit(const SupplyCrate_Data& crate)
{
	mSupplyCrateData = &crate;
	const Item_Data* const item = Item_Manage::GetDataByID(crate.ItemId);
	if(!item) return;
	crateImg->picture = BigItemIcon(item->ID);
	countMs->Set(LanguageManager::GetTranstion(item->Name));
	timeMs->Set(SpanText(crate.SupplyTime * 60));
	priceMs->Set(std::to_string(item->Diamond));
	Refresh();
}

void ShopSupplyCrateBoxCell::Refresh()
{
	const int count = int(PlayerDataManager::GetItemNum(mSupplyCrateData->ItemId));
	addMs->Set(std::to_string(count));
	for(const Ref<Object>& part : {Ref<Object>(&addMs->object), owned, redPoint}) part->Show(count > 0);
	priced->Show(count == 0);
}

// --- Limited gifts ----------------------------------------------------------------

HOST_COMPONENT(ShopDiamondGift, titleText, goldText, purchaseText, shopItemGB, btnTouch)

void ShopDiamondGift::OnInit(const LimitedGift_Data& gift, Action bought)
{
	titleText->Set(LanguageManager::GetTranstion(gift.GiftName));
	goldText->Set(PriceTag(gift.GiftPrice));
	purchaseText->Set(Words("limited.left", GiftsLeft(gift)));
	FillRows(*shopItemGB, int(gift.GiftReward.size()), [&](Object& cell, int i) {
		cell.Get<ShopItemCell>()->OnInitPromise(gift.GiftReward[size_t(i)], gift.GiftRewardNum[size_t(i)]);
	});
	// The handler holds the row by reference but copies bought. That callback runs even when the
	// purchase gave nothing, while the reward opens only for contents that are not empty.
	btnTouch->onPress = [&gift, bought] {
		const OrderedMap<int, double> contents = BuyLimitedGift(gift);
		if(!contents.Empty()) GlobeFunction::OpenReward(contents, OpenType::DataAndView);
		if(bought) bought();
	};
	btnTouch->Renew(); // the gift before may have been bought, and this one has moved up
}

// --- Glints -----------------------------------------------------------------------

HOST_COMPONENT(ShopDiamondCell, countMs, promoMs, diamondIcon, btnBuy)

void ShopDiamondCell::OnInit(const Diamond_Data& pack)
{
	mDiamondData = &pack;
	countMs->Set(std::to_string(pack.DiamondNum));
	diamondIcon->picture = AssetManager::Instance().LoadTexture("shop", pack.DiamondIcon);
	btnBuy->object.Find<Text>()->Set(PriceTag(pack.DiamondPrice));
	btnBuy->onPress = [this] { Buy(); };
	RunAciton();
}

void ShopDiamondCell::Buy()
{
	btnBuy->Renew(); // whoever taps twice means to pay once
	const double glints = BuyDiamonds(*mDiamondData);
	RunAciton();
	if(RewardPanel* const panel = UIMgr::OpenUIAndReturnThis<RewardPanel>())
		panel->ShowReward(RewardInfo{1001, glints}, false);
	NoskLogManager::Instance().LogGems(int64_t(glints), GlintsFrom::Packs);
}

// The first purchase is the best one: until then the bonus takes turns with the words that say so.
void ShopDiamondCell::RunAciton()
{
	const double more = DiamondBonus(*mDiamondData);
	const string bonus = more > 0 ? Words("glints.bonus", more) : "";
	const bool isFirst = !PlayerDataManager::shopData().isBuyDiamond(mDiamondData->ID);
	// One hop: two seconds of rest, a rise of 50 in a tenth of a second, then back to zero with
	// the new words. They are captured by value because the call runs after RunAciton has
	// returned.
	const auto hopTo = [this](const string& words) {
		sequence.Wait(2).Then(To(promoMs->object, property::Position, vec3(0, 50, 0), 0.1f)).Call([this, words] {
			promoMs->object.SetPosition(vec3(0));
			promoMs->Set(words);
		});
	};
	// The old sequence has to stop before a new one takes over the same text. Killed halfway
	// through a hop it would leave the text raised, so the position is reset too.
	sequence.Kill();
	promoMs->object.SetPosition(vec3(0));
	promoMs->Set(bonus);
	sequence = Sequence(*this);
	if(isFirst) hopTo(Words("glints.first_time_bonus"));
	// The loop ends on the bonus, the text it started with. Before the first purchase a round has
	// two hops and takes 4.2 seconds; later the bonus hops alone every 2.1 seconds and is replaced
	// by itself.
	hopTo(bonus);
	sequence.Repeat(Forever);
}

// --- Later ------------------------------------------------------------------------

HOST_COMPONENT(ShopUseTime, timeMs)

void ShopUseTime::OnInit(int64_t time, Action action)
{
	btnAction = std::move(action);
	object.Child(2)->Get<Button>()->onPress = [this] {
		object.Hide();
		if(btnAction) btnAction();
	};
	// A time of zero or less neither shows the cell nor starts the countdown, though the press is
	// already wired.
	if(time <= 0) return;
	object.Show();
	SetButtonStart(true);
	timeMs->onEnd = [this] { SetButtonStart(false); };
	timeMs->Until(DateTime(time));
}

void ShopUseTime::SetButtonStart(bool isWaiting)
{
	object.Child(1)->Show(isWaiting);
	object.Child(2)->Show(!isWaiting);
}

}
