/*
 * Names the fields of the activity tables for the table macros. The second and third rotation
 * chains derive from the first and add no fields, so they need no list.
 */
#include "config/activity_tables.h"
#include "config/make_table.h"

namespace TessaryGame {

MAKE_TABLE(ActiveGameData, ID, ActiveName, UpHeroItem)
MAKE_TABLE(ActiveGameOpen1, ID, OpenActiveId, ActiveContinueTime, NextIntervalTime, NextActiveOpen)
MAKE_TABLE(LimitedChallengeTask, ID, LimitedChallengeType, LimitedChallengeProgress, LimitedChallengeValue,
    LimitedChallengeItemId, LimitedChallengeHeroId, LimitedChallengeDes, LimitedChallengeRewardId,
    LimitedChallengeRewarNum, IsCompleted)
MAKE_TWIN_TABLE(ActiveGameOpen2)
MAKE_TWIN_TABLE(ActiveGameOpen3)

}
