/*
 * Lists the columns of the seven-day event, the treasure grid and the war-order pass and
 * instantiates Manage for each row type.
 */
#include "config/season_tables.h"
#include "config/make_table.h"

namespace TessaryGame {

// Keys must be unique within a table: if key 5 comes twice, MakeIndex fails with "row 5 is there
// twice", SetData leaves the known table as it was and Parse returns an empty action.
MAKE_TABLE(SevenDayInfo, SevenInfoID, RequirementProgress, ProgressRewardItem, ProgressRewards, RewardType)
MAKE_TABLE(SevenDayChallenge, SevenTasksID, Beizhu, SevenTaskDes, SevenRewardId, SevenRewardNum, SevenType,
    SevenComValue, ValueType, IsChapterID, ShopBoxId, DayGroup, SceneColor, SevenTaskIcon)
MAKE_TABLE(VidudodIdadeCheck, ID, Tickets, Circle, CircleRewardType1, CircleReward1, CircleRewardWeight1,
    CircleRewardCount1, CircleRewardType2, CircleReward2, CircleRewardWeight2, CircleRewardCount2, CircleRewardType3,
    CircleReward3, CircleRewardWeight3, CircleRewardCount3)
MAKE_TABLE(VidudodIdadeTicketsTreasure, ID, Tickets, TicketsType, Box, RewarNum)
MAKE_TABLE(WarOrderReward, ID, BeiZhu, FreeRewardID, FreeRewardNum, FreeIcon, RegularRewardID, RegularRewardNum,
    RegularIcon, DeluxeRewardID, DeluxeRewardNum, DeluxeIcon)
MAKE_TABLE(WarOrder, ID, RegularPass, AdvancedPass)
MAKE_TABLE(VidudodIdadeWarOrderTask, WarOrderID, Beizhu, TaskDesc, ExpNum, TaskType, ActNumID, ComValue, NewTime,
    PreviousTask, CompleteNum, WarOrderTaskIcon)

}
