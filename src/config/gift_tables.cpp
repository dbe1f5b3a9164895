/*
 * Lists the fields of the gift pack rows for the shared table macro.
 */
#include "config/gift_tables.h"
#include "config/make_table.h"

namespace TessaryGame {

// The two twin tables at the end take no field list: their row structs add nothing to
// MultipleChoiceReward1001_Data and inherit its Fields, so a column added there belongs to all
// three choices.
MAKE_TABLE(LimitedGift, ID, OpenChapter, OpenType, OpenCondition, ConditionValue, ChapterQuota, QuotaNum, QuotaTime,
    GiftName, GiftPrice, GiftReward, GiftRewardType, GiftRewardNum)
MAKE_TABLE(MultipleChoice, ID, Time, Reduced, Price, Price1001, Price1002, Price1003, IntervalTime)
MAKE_TABLE(MultipleChoiceReward1001, ID, itemId, Num)
MAKE_TABLE(PiggyBank, ID, CollectNum, Restitution, Price, Discount)
MAKE_TABLE(DirectGiftPack, ID, Name, Name2, Beiz, ItemId, ItemNum, Time, Reduced, RestrictCount, IsChapter, Lifetime,
    Price, Unlock, Popup, Type, ActivityId, Title, TopBg, RoleImg, RewardBg, TimeBg, Order, HeroId, DayOpen)
MAKE_TABLE(AccumulateGiftPack, ID, Time, Discount, IntervalTime)
MAKE_TABLE(AstralAccumulateReward, ID, Price, Rewards, RewardNums, Freeornot)
MAKE_TABLE(EncounterGiftReward, ID, Beizhu, Price, Rewards, RewardNums, Freeornot)
MAKE_TWIN_TABLE(MultipleChoiceReward1002)
MAKE_TWIN_TABLE(MultipleChoiceReward1003)

}
