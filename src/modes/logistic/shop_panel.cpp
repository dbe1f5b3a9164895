/*
 * Fills the mode's shop with goods from a table and sets up two further tabs. Each table row
 * becomes a TokenGoods whose callbacks hold their own copy of the row, and both buying and taking
 * for free end in Give, which grants and shows the goods. OnShow chooses the stocks to display,
 * fills the shop and only then sets the scroll.
 */
#include "modes/logistic/shop_panel.h"
#include "config/item_tables.h"
#include "config/logistic_shop_tables.h"
#include "engine/assets/asset_manager.h"
#include "engine/panels/ui_mgr.h"
#include "game/reward_grant.h"
#include "game/ui/widgets.h"
#include "host/device/input.h"
#include "host/files/fields.h"
#include "host/objects/tween.h"
#include "modes/logistic/panels.h"
#include "modes/shared/token_offers.h"
#include "rules/logistic/profile.h"
#include "rules/logistic/shop.h"
#include "rules/reward.h"
#include "shop/store/shop_tabs.h"

namespace TessaryGame {

HOST_COMPONENT_OF(LogisticShopPanel, UIBase, scroll, ShopItemContent, gameTopPlane, medalTab, diamondGirdTab)

namespace {

// The cards, for money, come to light where one goes on tapping.
void Give(const OrderedMap<int, double>& goods)
{
	GlobeFunction::OpenReward(goods, OpenType::DataAndView);
	if(const LogisticShopPanel* const shop = UIMgr::GetUI<LogisticShopPanel>())
		AwaitsPause(*shop->object.FindBelow("medalTab"));
}

void Buy(const ActivityShop_Data& row)
{
	const OrderedMap<int, double> goods = BuyGoods(row);
	// Empty goods mean that the purchase didn't take place, so there is nothing to show.
	if(!goods.Empty()) Give(goods);
}

void Take(const ActivityShop_Data& row, bool film)
{
	FreeGoods goods = FreeGoodsOf(row);
	// The goods are granted only if the matching take succeeds, so a refused one gives nothing.
	if(film ? goods.TakeFilm() : goods.TakeFree()) Give({{row.ItemId, double(row.Value)}});
}

TokenGoods GoodsOf(const ActivityShop_Data& row)
{
	const Item_Data* const item = Item_Manage::GetDataByID(row.ItemId);
	// For an item with a ResourceType the row's value is minutes, which GetItemNum turns into a
	// reward; for others it is the amount itself, and minutes stays 0. An unknown item counts as
	// the latter.
	const bool isTime = item && item->ResourceType > 0;
	return {.id = row.ID,
	    .reward = isTime ? GlobeFunction::GetItemNum(row.ItemId, row.Value) : RewardInfo(row.ItemId, row.Value),
	    .minutes = isTime ? row.Value : 0,
	    .price = row.NeedDiamond,
	    .icon = AssetManager::Instance().LoadTexture("activityshopicon", row.GunGodIcon),
	    .free = [row] { return FreeGoodsOf(row); },
	    .buy = [row] { Buy(row); },
	    .take = [row](bool film) { Take(row, film); }};
}

}

void LogisticShopPanel::ShowGoods()
{
	const auto& rows = ActivityShop_Manage::DataArray();
	FillRows(*ShopItemContent, int(rows.size()), [&](Object& cell, int index) {
		cell.Show();
		cell.Get<TokenOffer>()->Init(GoodsOf(rows[size_t(index)]));
	});
}

void LogisticShopPanel::Refresh()
{
	// Sets up the tabs only; the goods of the mode are filled by ShowGoods.
	for(const auto& tab : {medalTab, diamondGirdTab}) tab->OnInit();
}

void LogisticShopPanel::OnShow(UIDataBase*)
{
	const bool isYard = CurrentProfile().activity == ParcelYard;
	for(const auto& [stock, isShown] :
	    {std::pair("BaseCoin", isYard), {"Honor", isYard}, {"ToyCoin", !isYard}, {"HeroHeart", !isYard}})
		gameTopPlane->FindBelow(stock)->Show(isShown);
	ShowGoods();
	Refresh();
	const auto* const data = Data<LogisticShopPanelDdata>();
	// Back to the top first, wherever the last visit ended. For Diamond the view then glides from
	// there to the bottom in half a second.
	scroll->SetAt({0, 1});
	if(data && data->shopOpenType == ShopOpenType::Diamond) To(scroll->object, property::Scroll, vec2(0, 0), .5f);
}

}
