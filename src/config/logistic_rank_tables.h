#pragma once
#include "config/table.h"

namespace TessaryGame {

// Logistic mode: points, ranks, contests and the ladder.

// One row per strength grade of the rivals of the pack contest.
struct PackContest_Data
{
	int AiID = 0; // grade, 1 to 5
	double MinCoefficient = 0; // lower bound of the rival's points per minute of contest
	double MaxCoefficient = 0; // upper bound of the rival's points per minute
	int MinRandomValue = 0; // lower bound of the random points added to every score update
	int MaxRandomValue = 0; // upper bound of those points, included
	int MinIntervalTime = 0; // lower bound of the minutes between two score updates
	int MaxIntervalTime = 0; // upper bound of those minutes, excluded
	int MinHighestScore = 0; // lower bound of the rival's highest score
	int MaxHighestScore = 0; // upper bound of the rival's highest score, excluded

	void Fields(host::FieldList&);
};
using PackContest_Manage = Manage<PackContest_Data>;

// The reward for each place in the pack contest.
struct PackContestRank_Data
{
	int AiID = 0; // place, 1 to 4
	vector<int> Rank;
	vector<int> Rewards; // reward ids, paired by index with RewardsNum
	vector<int> RewardsNum; // reward amounts

	void Fields(host::FieldList&);
};
using PackContestRank_Manage = Manage<PackContestRank_Data>;

// One row per block of computer-run rivals in the activity's rank list.
struct StartRankScore_Data
{
	int ID = 0; // block number, 1 to N
	int64_t MinStartScore = 0; // lower bound of a rival's starting score
	int64_t MaxStartScore = 0; // upper bound of a rival's starting score
	int MinIntervalNum = 0; // fewest rivals in the block
	int MaxIntervalNum = 0; // most rivals in the block
	vector<double> BasicGrowthRate; // range, in percent per minute, of a rival's growth rate in the first period
	vector<double> BasicGrowthRate2; // same range for the second period
	double ScoreChangeTime = 0; // length in days of the first period
	vector<int> IntervalTime; // range of the minutes between two score updates of a rival in the first period
	vector<int> IntervalTime2; // same range in the second period
	vector<double> RandomRate; // range of the random factor drawn once per elapsed update interval
	vector<double> AttenuationFactor; // range of the exponent a of the damping factor e^(a x m ÷ 100)
	vector<int> BurstScoreMultiple; // range of the factor by which a burst multiplies the rival's burst multiplier
	int BurstScoreProbability = 0; // chance in percent of a burst at each burst check
	vector<int> BurstScoreTime; // range of the minutes between two burst checks
	double BurstScoreGrowth = 0; // percent added to the growth base per burst the rival has had
	int BurstScoreNum = 0; // most bursts a rival can have

	void Fields(host::FieldList&);
};
using StartRankScore_Manage = Manage<StartRankScore_Data>;

// One row per rank or range of ranks of the activity's rank list.
struct RankReward_Data
{
	int ID = 0;
	vector<int> EndRank; // one entry
	vector<int> RankRewardID; // reward ids, paired by index with RankRewarNum
	vector<int> RankRewarNum; // reward amounts

	void Fields(host::FieldList&);
};
using RankReward_Manage = Manage<RankReward_Data>;

// One row per step of the reward track of the activity's points, in ascending order of the points needed.
struct PointsRewards_Data
{
	int ID = 0; // reward level
	double NeedIntegral = 0; // mantissa of the points needed for the step (big number with ZeroNum)
	int ZeroNum = 0; // power-of-ten exponent of NeedIntegral
	int RewardType = 0;
	int IntegralReward = 0; // reward id
	string BeiZhu; // designer's remark
	int RewarNum = 0; // reward amount
	string IntegralIcon; // icon of the step in the atlas "integralicon"

	void Fields(host::FieldList&);
};
using PointsRewards_Manage = Manage<PointsRewards_Data>;

// One row per rung of the height ladder, in ascending order of FlyReach.
struct Flytohigh_Data
{
	int FlyId = 0;
	int FlyReach = 0; // amount of item 1010 at which the rung is reached
	string Beizhu; // designer's remark
	static constexpr int Bonus = 2; // as FlyRewardType: FlyReward is a timed bonus, not an item
	vector<int> FlyRewardType; // per reward
	vector<int> FlyReward; // per reward
	vector<int> FlyRewardNum; // per reward

	void Fields(host::FieldList&);
};
using Flytohigh_Manage = Manage<Flytohigh_Data>;

// The points track of activity 1002 as other screens show it.
struct ActivityHomepage1002_Data : PointsRewards_Data
{
};
using ActivityHomepage1002_Manage = Manage<ActivityHomepage1002_Data>;

// The points track of activity 1003 as other screens show it.
struct ActivityHomepage1003_Data : PointsRewards_Data
{
};
using ActivityHomepage1003_Manage = Manage<ActivityHomepage1003_Data>;

}
