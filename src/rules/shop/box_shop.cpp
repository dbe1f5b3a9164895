/*
 * Opens a box the way the shop does: it uses up the free or film opening or takes the glints, lets
 * OpenBox give the content, and then counts and reports it.
 */
#include "rules/shop/box_shop.h"
#include "config/items.h"
#include "config/shop_tables.h"
#include "rules/events/seven_days.h"
#include "rules/player_data_manager.h"
#include "rules/services/event_logger.h"
#include "rules/shop/shop_data.h"
#include "rules/shop/shop_events.h"
#include "rules/tasks/task_row.h"

namespace TessaryGame {

namespace {

void Pay(const Box_Data& box)
{
	PlayerDataManager::AddItemNum(Item::Glints, -box.BoxDiamond);
	if(box.ID == 100002) NoskLogManager::Instance().LogGems(box.BoxDiamond, {}, GlintsFor::PedlarBox);
	if(box.ID == 100003) NoskLogManager::Instance().LogGems(box.BoxDiamond, {}, GlintsFor::CaptainBox);
}

}

BoxTimers* TimersOf(const Box_Data& box)
{
	ShopData& shop = PlayerDataManager::shopData();
	if(box.BoxDiamond > 0) return nullptr;
	// The two timers are of different classes, so one is cast to their common base to give both
	// branches one type.
	return box.Is(BoxType::DiaryBox) ? static_cast<BoxTimers*>(&shop.diarySaveData) : &shop.openSaveBox;
}

OpenedBox OpenShopBox(const Box_Data& box, BoxOpening by)
{
	switch(by)
	{
	// Free and film openings need a box without a price, as TimersOf returns null for the others.
	case BoxOpening::Free: TimersOf(box)->SetFreeData(box.BoxAdCd); break;
	case BoxOpening::Film: TimersOf(box)->SetWatchData(box.BoxAdCd); break;
	case BoxOpening::Glints: Pay(box); break;
	}
	OpenedBox opened = OpenBox(box.ID);
	// Diary boxes have no turn, and OpenBox has already counted their task.
	if(box.Is(BoxType::DiaryBox)) return opened;
	// Must follow OpenBox: moved on earlier, the twentieth opening would be drawn as the first of
	// a new turn and lose its certain hero.
	if(by != BoxOpening::Glints) PlayerDataManager::shopData().openSaveBox.NextOfTurn();
	Module<ShopEvents>().OpenShopBoxEvent.Raise(box.ID);
	PlayerDataManager::sevenDaySaveData().AddSevenDayTaskByType(ChapterTaskType::openBox, box.ID);
	NoskLogManager::Instance().OpenBox(box.ID, int(by));
	return opened;
}

}
