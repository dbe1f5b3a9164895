#pragma once
#include "engine/base.h"
#include "host/basics/datetime.h"
#include "host/basics/ordered_map.h"

namespace TessaryGame {

struct RankReward_Data;
struct StartRankScore_Data;

// One place of the ranking.
struct ScoreRankData
{
	int id = 0; // of a rival: the place at the start
	int blockIndex = 0; // how strong a rival is: a row of its table
	double initScore = 0, totalScore = 0; // the latter never falls
	int avatar = 0;
	int rank = 0; // from 1
	string name;
	int intervalTime = 0; // minutes between two changes of the score
	DateTime nextUpdateTime;
	double increaseRate = 0, increaseRate2 = 0; // growth in a minute, at first and later
	int burstCount = 0; // lucky moments, which multiply the score
	DateTime nextCheckBurstTime;
	int burstScoreMultiple = 1;
	DateTime scoreChangeTime; // `later` begins
	bool isPlayer = false;

	void Fields(FieldList&);
};

// How a rival's score came about, for authors.
struct RankDebugInfo
{
	int blockIndex = 0, count = 0;
	double totalScore = 0, initScore = 0, BaseScore = 0, increaseRate = 0, BurstScoreGrowth = 0;
	int burstCount = 0, timeMin = 0;
	double DynamicMultiplier = 0, AttenuationFactor = 0, DecayCompensation = 0;
	int burstScoreMultiple = 0;
	DateTime scoreChangeTime;
	int intervalTime = 0;

	void Fields(FieldList&);
};

// The ranking of an activity: the player among 150 rivals, whose scores follow from the time that has passed since it
// opened. The list is always sorted.
struct ActiveRankData
{
	bool isTest = false; // an author looks at another moment
	bool isInit = false;
	DateTime activeOpenTime; // midnight of the first day
	int playerRank = 0; // 0: there is no list yet
	vector<ScoreRankData> logisticRankDataList;
	int rankShowTotalNum = 150, avatarNum = 19;
	OrderedMap<int, RankDebugInfo> rankDebugCurInfoDic;
	OrderedMap<int, int> rankRewardDic; // for the player's place

	void Init(); // an empty list
	void InitRankData(const vector<string>& names); // of the rivals
	vector<int> GetIntervalNum() const; // rivals in each block

	bool UpdateRank(bool isInit = false, int testTime = 0); // whether some score was counted anew
	void Finish(DateTime end); // counts all scores until then, wherever the player is
	void SortRnakData();
	void SetPlayerScore(double score);
	bool IsOnList() const { return playerRank > 0 && playerRank <= rankShowTotalNum; }
	const ScoreRankData* GetPlayerScoreRankData() const; // none without a list
	void SetHeroHonor() const; // the final place; only a list that was built has one

	// For authors.
	void SetTestTime(int minutes);
	void ResetRank();
	void DebugRankCurInfo(int id) const; // into the log

	void Fields(FieldList&);

private:
	bool CountScores(DateTime now, int minutes, bool isInit);
	void AddRival(const StartRankScore_Data& block, const string& name, DateTime now);
	void CountScore(ScoreRankData& rival, const StartRankScore_Data& block, DateTime now, int minutes);
	void SaveRankRewardsData();
};

const RankReward_Data* RankRewardOf(int place); // none for places beyond the list

}
