#include "engine/area.h"
#include "rules/player_data_manager.h"
#include "rules/shop/gift_packs.h"
#include "rules/shop/medal_data.h"
#include "rules/shop/shop_data.h"

namespace TessaryGame { namespace {

void StartTimers()
{
	ShopData& shop = PlayerDataManager::shopData();
	shop.openSaveBox.CheckNoWatchOutFunc();
	shop.diarySaveData.CheckNoWatchOutFunc();
}

const Announced shop{
    {.records = {Record<ShopMedalData>(), Record<ShopData>(), Record<PayGiftPackData>()}, .gameStarts = StartTimers}};

}}
