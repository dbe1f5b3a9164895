/*
 * Gives the rows of the activity's shop, tasks, slot machine and roulette their column lists and
 * instantiates Manage for each, so other sources need only the header.
 */
#include "config/logistic_shop_tables.h"
#include "config/make_table.h"

namespace TessaryGame {

// Slots_Data inherits Fields from SlotLogisticsBase_Data, so its twin entry only instantiates
// Manage; a column added to the base list reaches both tables.
MAKE_TABLE(SlotLogisticsBase, ID, ItemCombination, ItemNum, BeiZhu, SlotReward, Icon, SlotRewardType, SlotRewardNum,
    Probability)
MAKE_TABLE(ActivityTask, ActiveTaskID, RewardId, RewardType, RewarNum, Beizhu, TaskType, UpType, BuilderID, ComValue,
    CollectItemID, TaskDesc, PreviousTask, InfiniteTime, IsComplete, UpOrAdd, TaskIcon)
MAKE_TABLE(ActivityMedal, ID, MedalName, MedalDes, MedalTime, MedalPrice, MedalType, MedalDiamond, MedalDiamondDes,
    MedalDiamondDaily, MedalDiamondDailyDes, IsFreeAd, IsFreeAdDes, ExtraOfflineBenefits, BuildingQueue, FightSpeed,
    ExtraOfflineBenefitsDes, BuildingQueueDes, FightSpeedDes)
MAKE_TABLE(ActivityDiamond, ID, DiamondNum, FirstExtra, DiamondPrice, DiamondIcon)
MAKE_TABLE(ActivityShop, ID, ItemId, NeedDiamond, FreeTime, WatchAdTime, Value, FreeCd, WatchAdCd, GunGodIcon)
MAKE_TABLE(GameConsole, ID, BeiZhu, ItemGameConsole, RewardType, RewardNum, Probability)
MAKE_TABLE(ExchangeStore, ID, ExchangeRewardId, ExchangeNum, ExchangeConsumeItem, ExchangeConsumeNum, ExchangeTime)
MAKE_TWIN_TABLE(Slots)

}
