#include "modes/logistic/shop_panel.h"
#include "config/item_tables.h"
#include "config/items.h"
#include "config/logistic_shop_tables.h"
#include "engine/assets/asset_manager.h"
#include "engine/panels/ui_mgr.h"
#include "game/reward_grant.h"
#include "game/ui/widgets.h"
#include "host/files/fields.h"
#include "host/objects/tween.h"
#include "modes/logistic/panels.h"
#include "modes/shared/token_offers.h"
#include "rules/logistic/profile.h"
#include "rules/logistic/save_data.h"
#include "rules/player_data_manager.h"
#include "rules/reward.h"
#include "rules/services/event_logger.h"
#include "shop/store/shop_tabs.h"

namespace TessaryGame {

HOST_COMPONENT_OF(LogisticShopPanel, UIBase, scroll, ShopItemContent, gameTopPlane, medalTab, diamondGirdTab)

namespace {

FreeGoods FreeOf(const ActivityShop_Data& row)
{
	LogisticsBaseData& mode = PlayerDataManager::logisticsBaseData();
	return FreeGoods({mode.shopCoinFreeCount, mode.shopCoinADCount, mode.shopToday, mode.isFreeCountDown,
	                     mode.freeCountDownOverTime, mode.isADCountDown, mode.adCountDownOverTime},
	    {row.FreeTime, row.WatchAdTime, row.FreeCd, row.WatchAdCd});
}

// Every glint that is spent here brings balloon gas, in the same reward.
void Buy(const ActivityShop_Data& row)
{
	constexpr int firstPriced = 600002, lastTold = 600003; // only tokens are reported
	if(PlayerDataManager::GetItemNum(Item::Glints) < row.NeedDiamond) return;
	GlobeFunction::OpenReward(
	    {{row.ItemId, double(row.Value)}, {FlyFuel, double(row.NeedDiamond)}}, OpenType::DataAndView);
	GlintsWithGas() = row.NeedDiamond;
	PlayerDataManager::AddItemNum(Item::Glints, -row.NeedDiamond);
	GlintsWithGas() = 0;
	if(row.ID <= lastTold)
		NoskLogManager::Instance().LogGems(
		    row.NeedDiamond, {}, GlintsFor(int(GlintsFor::FirstModeGoods) + row.ID - firstPriced));
}

void Take(const ActivityShop_Data& row, bool film)
{
	FreeGoods goods = FreeOf(row);
	if(film ? goods.TakeFilm() : goods.TakeFree())
		GlobeFunction::OpenReward({{row.ItemId, double(row.Value)}}, OpenType::DataAndView);
}

TokenGoods GoodsOf(const ActivityShop_Data& row)
{
	const Item_Data* const item = Item_Manage::GetDataByID(row.ItemId);
	const bool isTime = item && item->ResourceType > 0;
	return {.id = row.ID,
	    .reward = isTime ? GlobeFunction::GetItemNum(row.ItemId, row.Value) : RewardInfo(row.ItemId, row.Value),
	    .minutes = isTime ? row.Value : 0,
	    .price = row.NeedDiamond,
	    .icon = AssetManager::Instance().LoadTexture("activityshopicon", row.GunGodIcon),
	    .free = [row] { return FreeOf(row); },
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

void LogisticShopPanel::OnShow(UIDataBase*)
{
	const bool isYard = CurrentProfile().activity == ParcelYard;
	for(const auto& [stock, isShown] :
	    {std::pair("BaseCoin", isYard), {"Honor", isYard}, {"ToyCoin", !isYard}, {"HeroHeart", !isYard}})
		gameTopPlane->FindBelow(stock)->Show(isShown);
	ShowGoods();
	for(const auto& tab : {medalTab, diamondGirdTab}) tab->OnInit();
	const auto* const data = Data<LogisticShopPanelDdata>();
	scroll->SetAt({0, 1});
	if(data && data->shopOpenType == ShopOpenType::Diamond) To(scroll->object, property::Scroll, vec2(0, 0), .5f);
}

}
