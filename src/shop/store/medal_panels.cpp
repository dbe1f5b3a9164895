/*
 * Sells timed cards and shows how long a running one still lasts. OnShow finds the card by the id
 * in the panel's data, labels the buttons with its prices and calls Refresh, which switches
 * between the buttons and the remaining time. Frame repeats Refresh, so a card that is bought or
 * runs out changes the panel by itself. The three concrete panels share this code; btnWeek and
 * btnGive are tested before use because a panel may lack them.
 */
#include "shop/store/medal_panels.h"
#include "config/items.h"
#include "config/shop_tables.h"
#include "engine/panels/ui_mgr.h"
#include "engine/texts/language_manager.h"
#include "game/panels/shop.h"
#include "game/price_tag.h"
#include "game/ui/reward_panel.h"
#include "host/files/fields.h"
#include "rules/player_data_manager.h"
#include "rules/shop/medal_data.h"
#include "rules/shop/products.h"

namespace TessaryGame {

void ShopPopMedalBase::Fields(FieldList& fields)
{
	UIBase::Fields(fields);
	fields.Add("timeMs", timeMs);
	fields.Add("btnNode", btnNode);
	fields.Add("timeNode", timeNode);
	fields.Add("btnTouch", btnTouch);
	fields.Add("btnWeek", btnWeek, true);
	fields.Add("btnGive", btnGive, true);
	fields.Add("msText", msText, true);
}
HOST_COMPONENT_OF(ShopDiamondMedalPanel, ShopPopMedalBase)
HOST_COMPONENT_OF(ShopAdMedalPanel, ShopPopMedalBase)
HOST_COMPONENT_OF(ShopCityMedalPanel, ShopPopMedalBase)

void ShopPopMedalBase::OnInit()
{
	// The last entry of MedalTime is bought here and the first by btnWeek: with two entries that
	// is lengths 1 and 0. OnShow takes the back and front of MedalPrice for the same buttons, so
	// both lists must keep the same order.
	btnTouch->onPress = [this] { Buy(int(mMedaldata->MedalTime.size()) - 1); };
	if(btnWeek) btnWeek->onPress = [this] { Buy(0); };
	if(btnGive)
		btnGive->onPress = [] {
			const double glints = TakeDailyDiamonds();
			RewardPanel* const panel = glints > 0 ? UIMgr::OpenUIAndReturnThis<RewardPanel>() : nullptr;
			if(panel) panel->ShowReward(vector<RewardInfo>{{Item::Glints, glints}}, false);
		};
}

void ShopPopMedalBase::OnShow(UIDataBase*)
{
	const auto* const data = Data<ShopPopMedalData>();
	mMedaldata = data ? Medal_Manage::GetDataByID(data->medalId) : nullptr;
	if(!mMedaldata) return;
	const auto& prices = mMedaldata->MedalPrice;
	btnTouch->object.Find<Text>()->Set(Words("cards.buy_month") + "\n" + PriceTag(prices.back()));
	if(btnWeek) btnWeek->object.Find<Text>()->Set(Words("cards.buy_week") + "\n" + PriceTag(prices.front()));
	Refresh();
}

void ShopPopMedalBase::Frame(float) { Refresh(); }

void ShopPopMedalBase::Refresh()
{
	if(!mMedaldata) return;
	ShopMedalData& cards = PlayerDataManager::shopMedalData();
	const bool runs = cards.isBuyMedal(mMedaldata->ID);
	btnNode->Show(!runs);
	timeNode->Show(runs);
	if(!runs) return;
	timeMs->Set(Words("general.time_left") + " " + cards.GetMedalTime(mMedaldata->ID));
	// msText is needed only along with btnGive, so a panel without the button stops here.
	if(!btnGive) return;
	const bool isTaken = cards.isGiveDiamondMedal();
	msText->Set(Words(isTaken ? "claim.claimed" : "claim.claim"));
	btnGive->usable = !isTaken;
}

void ShopPopMedalBase::Buy(int length)
{
	const double glints = BuyCard(*mMedaldata, length);
	Refresh();
	RewardPanel* const panel = UIMgr::OpenUIAndReturnThis<RewardPanel>();
	if(!panel) return;
	if(glints > 0)
		panel->ShowReward(RewardInfo{Item::Glints, glints}, false);
	else
		panel->ShowReward(mMedaldata->MedalType);
}

}
