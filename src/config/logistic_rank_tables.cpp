/*
 * Binds the columns of the contest, ranking and points-reward tables to their row structs. In
 * PointsRewards, NeedIntegral and ZeroNum belong together: JsonManager widens the pair into the
 * one amount of points that a reward needs, so neither is the goal by itself. The two homepage
 * tables list no columns of their own.
 */
#include "config/logistic_rank_tables.h"
#include "config/make_table.h"

namespace TessaryGame {

MAKE_TABLE(PackContest, AiID, MinCoefficient, MaxCoefficient, MinRandomValue, MaxRandomValue, MinIntervalTime,
    MaxIntervalTime, MinHighestScore, MaxHighestScore)
MAKE_TABLE(PackContestRank, AiID, Rank, Rewards, RewardsNum)
MAKE_TABLE(StartRankScore, ID, MinStartScore, MaxStartScore, MinIntervalNum, MaxIntervalNum, BasicGrowthRate,
    BasicGrowthRate2, ScoreChangeTime, IntervalTime, IntervalTime2, RandomRate, AttenuationFactor, BurstScoreMultiple,
    BurstScoreProbability, BurstScoreTime, BurstScoreGrowth, BurstScoreNum)
MAKE_TABLE(RankReward, ID, EndRank, RankRewardID, RankRewarNum)
MAKE_TABLE(PointsRewards, ID, NeedIntegral, ZeroNum, RewardType, IntegralReward, BeiZhu, RewarNum, IntegralIcon)
MAKE_TABLE(Flytohigh, FlyId, FlyReach, Beizhu, FlyRewardType, FlyReward, FlyRewardNum)
MAKE_TWIN_TABLE(ActivityHomepage1002)
MAKE_TWIN_TABLE(ActivityHomepage1003)

}
