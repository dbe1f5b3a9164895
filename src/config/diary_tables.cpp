/*
 * Lists the fields of the diary rows, table by table, for the shared table macro.
 */
#include "config/diary_tables.h"
#include "config/make_table.h"

namespace TessaryGame {

// Fragment ids carry their page: fragment 3 of page 7 is 703, so numbers within a page must stay
// below 100.
MAKE_TABLE(DiaryData, ID, DiaryExchangeItem, Name, PageCount, Box1Content, FragmentCount1, FragmentCount2, FragmentBox1,
    RewardNum1, FragmentBox2, RewardNum2, Illustration, Icon, WildCard)
MAKE_TABLE(DiaryOpen, ID, DiaryContinueTime, NextDiaryOpen)
MAKE_TABLE(DiaryPageData, ID, Name, DiaryPageIcon, FragmentCount, beizhu, RewardId, RewardType, RewardNum, Instructions)
MAKE_TABLE(DiaryExchange, ID, Scoring, RewardId, RewardType, ExchangeCount)
MAKE_TABLE(DiaryFragmentData, ID, Icon, Star, Weight, ItemId)

}
