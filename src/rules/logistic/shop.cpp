/*
 * Connects the activity's shop with its saved state. FreeGoodsOf pairs the saved claims and
 * countdowns with a row's limits, while BuyGoods takes the glints and returns the goods, which the
 * caller has to hand out.
 */
#include "rules/logistic/shop.h"
#include "config/items.h"
#include "config/logistic_shop_tables.h"
#include "rules/logistic/profile.h"
#include "rules/logistic/save_data.h"
#include "rules/player_data_manager.h"
#include "rules/services/event_logger.h"

namespace TessaryGame {

FreeGoods FreeGoodsOf(const ActivityShop_Data& row)
{
	LogisticsBaseData& mode = PlayerDataManager::logisticsBaseData();
	return FreeGoods({mode.shopCoinFreeCount, mode.shopCoinADCount, mode.shopToday, mode.isFreeCountDown,
	                     mode.freeCountDownOverTime, mode.isADCountDown, mode.adCountDownOverTime},
	    {row.FreeTime, row.WatchAdTime, row.FreeCd, row.WatchAdCd});
}

OrderedMap<int, double> BuyGoods(const ActivityShop_Data& row)
{
	constexpr int firstPriced = 600002, lastTold = 600003; // only coins are reported
	if(PlayerDataManager::GetItemNum(Item::Glints) < row.NeedDiamond) return {};
	PlayerDataManager::AddItemNum(Item::Glints, -row.NeedDiamond);
	// Row 600002 is logged as FirstModeGoods and 600003 as the value after it.
	if(row.ID <= lastTold)
		NoskLogManager::Instance().LogGems(
		    row.NeedDiamond, {}, GlintsFor(int(GlintsFor::FirstModeGoods) + row.ID - firstPriced));
	// TakeGas has to follow the payment to include its gas, and it empties gasDue.
	return {{row.ItemId, double(row.Value)}, {FlyFuel, PlayerDataManager::logisticsBaseData().TakeGas()}};
}

}
