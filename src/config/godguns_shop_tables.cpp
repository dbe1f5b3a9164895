/*
 * Lists the fields of the shooter mode's reward, slot, task and shop rows for the shared table
 * macro.
 */
#include "config/godguns_shop_tables.h"
#include "config/make_table.h"

namespace TessaryGame {

// Names keep the structs' spelling, such as RewarNum; task rows begin with ActiveTaskID instead of
// ID.
MAKE_TABLE(GunGodIntegral, ID, NeedIntegral, RewardType, IntegralReward, BeiZhu, RewarNum, IntegralIcon)
MAKE_TABLE(Slot, ID, ItemCombination, ItemNum, BeiZhu, SlotReward, Icon, SlotRewardType, SlotRewardNum, Probability)
MAKE_TABLE(GodGunTask, ActiveTaskID, RewardId, RewardType, RewarNum, Beizhu, TaskType, WeaponID, UpType, ComValue,
    CollectItemID, TaskDesc, PreviousTask, InfiniteTime, IsComplete, UpOrAdd, TaskIcon, HeroID)
MAKE_TABLE(GunGodSupply, ID, ItemId, NeedDiamond, FreeTime, WatchAdTime, Value, FreeCd, WatchAdCd, GunGodIcon)

}
