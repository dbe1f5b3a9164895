/*
 * Plays a ranking in which the player meets invented rivals. InitRankData draws them from blocks
 * of a table, adds the player, sorts, and numbers the rivals. After that UpdateRank counts the
 * scores of those whose time has come, and Finish does so a last time for the moment of the end.
 * Both go through CountScores, which sorts again if a rival was counted. Each sort also sets the
 * places and stores the reward for the player's place, so the three stay in step.
 */
#include "rules/logistic/ranking.h"
#include "config/local_json_data_loader.h"
#include "config/logistic_rank_tables.h"
#include "engine/time_help.h"
#include "host/basics/log.h"
#include "host/basics/numbers.h"
#include "host/basics/random.h"
#include "host/files/fields.h"
#include "rules/heroes/hero_archive_data.h"
#include "rules/logistic/rival_names.h"
#include "rules/logistic/save_data.h"
#include "rules/player_data.h"
#include "rules/player_data_manager.h"
#include <numeric>

namespace TessaryGame {

HOST_FIELDS(ScoreRankData, id, blockIndex, initScore, totalScore, avatar, rank, name, intervalTime, nextUpdateTime,
    increaseRate, increaseRate2, burstCount, nextCheckBurstTime, burstScoreMultiple, scoreChangeTime, isPlayer)
HOST_FIELDS(RankDebugInfo, blockIndex, count, totalScore, initScore, BaseScore, increaseRate, BurstScoreGrowth,
    burstCount, timeMin, DynamicMultiplier, AttenuationFactor, DecayCompensation, burstScoreMultiple, scoreChangeTime,
    intervalTime)
HOST_FIELDS(ActiveRankData, isTest, isInit, activeOpenTime, playerRank, logisticRankDataList, rankShowTotalNum,
    avatarNum, rankDebugCurInfoDic, rankRewardDic)

namespace {

float Between(const vector<double>& range)
{
	// A range with fewer than two numbers counts as 0.
	return range.size() < 2 ? 0 : Random::Float(float(range[0]), float(range[1]));
}

// Never below 1, because CountScore divides by it.
int Minutes(const vector<int>& range) { return range.size() < 2 ? 1 : std::max(Random::Int(range[0], range[1]), 1); }

DateTime NextBurstCheck(const StartRankScore_Data& block, DateTime now)
{
	const vector<int>& range = block.BurstScoreTime;
	// Without a range the next check lies in the year 9999, which in practice means none.
	return range.size() < 2 ? DateTime(9999, 12, 31) : now.AddMinutes(Random::IntTo(range[0], range[1]));
}

void CheckBurst(ScoreRankData& rival, const StartRankScore_Data& block, DateTime now)
{
	// Set before the draw, so that a check without luck also waits for its next turn.
	rival.nextCheckBurstTime = NextBurstCheck(block, now);
	const float drawn = Random::Float(1, 100);
	// With a probability of 30, a draw of 30 or less succeeds. BurstScoreNum limits how many
	// bursts a rival can have.
	if(rival.burstCount >= block.BurstScoreNum || drawn > float(block.BurstScoreProbability)) return;
	++rival.burstCount;
	// Bursts multiply each other: a 2 followed by a 3 makes 6.
	if(const vector<int>& range = block.BurstScoreMultiple; range.size() > 1)
		rival.burstScoreMultiple *= Random::IntTo(range[0], range[1]);
}

}

// --- The rivals -----------------------------------------------------------------------

void ActiveRankData::Init()
{
	rankShowTotalNum = 150;
	isInit = false;
	playerRank = 0;
	// With an empty list UpdateRank and Finish do nothing until InitRankData has run.
	logisticRankDataList.clear();
}

vector<int> ActiveRankData::GetIntervalNum() const
{
	const auto& blocks = StartRankScore_Manage::DataArray();
	vector<int> counts;
	for(const StartRankScore_Data& block : blocks)
		counts.push_back(Random::IntTo(block.MinIntervalNum, block.MaxIntervalNum));
	// The draws rarely add up to the wanted total. If they give 130 for 150, missing is 20, and
	// the passes below add one to each block in turn until it is used up. A negative number takes
	// away in the same manner.
	int missing = rankShowTotalNum - std::reduce(counts.begin(), counts.end());
	for(bool changes = true; missing != 0 && changes;)
	{
		// A pass that changes nothing means that all blocks are at their limit. The loop then
		// ends, even if the total isn't reached.
		changes = false;
		for(size_t i = 0; i < counts.size() && missing != 0; ++i)
		{
			const int step = missing > 0 ? 1 : -1;
			// Comparing for equality is enough, since each count begins within its limits and
			// moves by one.
			if(counts[i] == (step > 0 ? blocks[i].MaxIntervalNum : blocks[i].MinIntervalNum)) continue;
			counts[i] += step;
			missing -= step;
			changes = true;
		}
	}
	return counts;
}

void ActiveRankData::AddRival(const StartRankScore_Data& block, const string& name, DateTime now)
{
	ScoreRankData& rival = logisticRankDataList.emplace_back();
	rival.name = name;
	rival.avatar = Random::IntTo(1, avatarNum);
	rival.blockIndex = block.ID;
	// The table has per cent, the record a fraction: 5 becomes 0.05.
	rival.increaseRate = Between(block.BasicGrowthRate) / 100;
	rival.increaseRate2 = Between(block.BasicGrowthRate2) / 100;
	rival.intervalTime = Minutes(block.IntervalTime);
	rival.nextUpdateTime = now.AddMinutes(rival.intervalTime);
	rival.scoreChangeTime = now.AddDays(block.ScoreChangeTime);
	rival.nextCheckBurstTime = NextBurstCheck(block, now);
	rival.initScore = rival.totalScore = Random::Float(float(block.MinStartScore), float(block.MaxStartScore));
}

void ActiveRankData::InitRankData(const vector<string>& names)
{
	constexpr int playerAvatar = 2;
	const DateTime now = TimeHelp::GetNowTime();
	isInit = true;
	// Midnight of the first day, from which the minutes of all scores are counted.
	activeOpenTime = now.Date();
	logisticRankDataList.clear();
	rankDebugCurInfoDic.Clear();
	const vector<int> counts = GetIntervalNum();
	// Names are used up block by block. If there are fewer names than places, the later blocks get
	// fewer rivals.
	for(size_t block = 0; block < counts.size(); ++block)
		for(int i = 0; i < counts[block]; ++i)
			if(const size_t number = logisticRankDataList.size(); number < names.size())
				AddRival(StartRankScore_Manage::DataArray()[block], names[number], now);

	ScoreRankData& player = logisticRankDataList.emplace_back();
	player.name = PlayerDataManager::g_playerData().playerName;
	player.avatar = playerAvatar;
	player.isPlayer = true;
	player.totalScore = PlayerDataManager::logisticsBaseData().acticeScore;
	// Gives the places from which the ids are taken next. A rival keeps his id when later sorts
	// move him, and CountScore files its figures under it, so ids must be there before UpdateRank.
	SortRnakData();
	for(ScoreRankData& rival : logisticRankDataList)
		if(!rival.isPlayer) rival.id = rival.rank;
	// With true, all rivals get a check for luck and a count at once, whatever their times say.
	UpdateRank(true);
}

// --- Scores -----------------------------------------------------------------------------

// No activity lasts that long. Luck is drawn for each step, so a record with an impossible date would never be done.
static constexpr int aMonth = 30 * 24 * 60;

bool ActiveRankData::UpdateRank(bool isInit, int testTime)
{
	if(logisticRankDataList.empty()) return false;
	// Time stands still at the end of the activity, so rivals don't gain after it. In a test the
	// given minutes replace the clock.
	const DateTime now = isTest ? activeOpenTime.AddMinutes(testTime)
	                            : PlayerDataManager::logisticsBaseData().AtMostEnd(TimeHelp::GetNowTime());
	return CountScores(
	    now, isTest ? testTime : TimeHelp::DiffMinuteByTwoDateTime(now, activeOpenTime, aMonth) + 1, isInit);
}

void ActiveRankData::Finish(DateTime end)
{
	if(logisticRankDataList.empty()) return;
	// CountScores needs the blocks and the sort needs the rewards, so both tables have to be there
	// first.
	LocalJsonDataLoader::LoadAlso(PlayerDataManager::logisticsBaseData().activeID, {"StartRankScore", "RankReward"});
	CountScores(end, TimeHelp::DiffMinuteByTwoDateTime(end, activeOpenTime, aMonth), false);
}

bool ActiveRankData::CountScores(DateTime now, int minutes, bool isInit)
{
	if(minutes >= aMonth) return false;
	bool changed = false;
	for(ScoreRankData& rival : logisticRankDataList)
	{
		if(rival.isPlayer)
		{
			// This alone doesn't count as a change. The new score moves the player at the next
			// sort.
			rival.totalScore = PlayerDataManager::logisticsBaseData().acticeScore;
			continue;
		}
		// Luck and score have separate clocks, and either can be due without the other.
		const bool isLucky = isInit || now > rival.nextCheckBurstTime, isDue = isInit || now > rival.nextUpdateTime;
		if(!isLucky && !isDue) continue;
		const StartRankScore_Data* const block = StartRankScore_Manage::GetDataByID(rival.blockIndex);
		if(!block) continue;
		// Before the score, so that a burst drawn now is already in it.
		if(isLucky) CheckBurst(rival, *block, now);
		if(isDue) CountScore(rival, *block, now, minutes);
		// A burst alone changes no score yet, so it calls for no sort.
		changed |= isDue;
	}
	if(changed) SortRnakData();
	return changed;
}

// Scores are counted anew from the first day each time, so it does not matter how often somebody looks.
void ActiveRankData::CountScore(ScoreRankData& rival, const StartRankScore_Data& block, DateTime now, int minutes)
{
	const bool isLater = now > rival.scoreChangeTime;
	rival.intervalTime = Minutes(isLater ? block.IntervalTime2 : block.IntervalTime);
	rival.nextUpdateTime = now.AddMinutes(rival.intervalTime);

	// The pace changes a number of days after the midnight of the opening day, while
	// scoreChangeTime, used above for the interval, runs from the moment the rival was made.
	const double rate = now > activeOpenTime.AddDays(block.ScoreChangeTime) ? rival.increaseRate2 : rival.increaseRate;
	const float growth = float(1 + rate + block.BurstScoreGrowth / 100 * rival.burstCount);
	// Growth is compounded each minute: 1000 points at 1.02 are about 1219 after 10 minutes.
	const double base = rival.initScore * std::pow(growth, float(minutes));
	double luck = 1;
	// One draw for each full interval: 60 minutes at an interval of 7 make 8 factors.
	for(int i = minutes / rival.intervalTime; i > 0; --i) luck *= Between(block.RandomRate);
	const float factor = Between(block.AttenuationFactor);
	// A negative factor slows the rival: -0.5 over 60 minutes gives exp(-0.3), about 0.74. A
	// positive one speeds him up.
	const double decay = std::exp(factor * float(minutes) / 100);
	const double score = base * luck * rival.burstScoreMultiple * decay;
	// Luck is drawn anew each time, so a result may be below the last one, and then the old score
	// stays. Powers that overflow are left out, since an infinite score would stay on top for
	// good.
	if(std::isfinite(score)) rival.totalScore = std::max(rival.totalScore, score);

	RankDebugInfo& last = rankDebugCurInfoDic[rival.id];
	// The right side is built before the assignment, so count still reads the old number.
	last = {rival.blockIndex, last.count + 1, rival.totalScore, rival.initScore, base, rate, block.BurstScoreGrowth,
	    rival.burstCount, minutes, luck, factor, decay, rival.burstScoreMultiple, rival.scoreChangeTime,
	    rival.intervalTime};
}

void ActiveRankData::SetPlayerScore(double score)
{
	const auto player = std::ranges::find(logisticRankDataList, true, &ScoreRankData::isPlayer);
	if(player == logisticRankDataList.end()) return;
	player->totalScore = score;
	SortRnakData();
}

void ActiveRankData::SortRnakData()
{
	std::ranges::stable_sort(logisticRankDataList, [](const ScoreRankData& a, const ScoreRankData& b) {
		// A tie goes to the player. Rivals with equal scores keep their order, because the sort is
		// stable.
		return a.totalScore != b.totalScore ? a.totalScore > b.totalScore : a.isPlayer && !b.isPlayer;
	});
	for(size_t i = 0; i < logisticRankDataList.size(); ++i)
	{
		logisticRankDataList[i].rank = int(i) + 1;
		if(logisticRankDataList[i].isPlayer) playerRank = int(i) + 1;
	}
	SaveRankRewardsData();
}

const ScoreRankData* ActiveRankData::GetPlayerScoreRankData() const
{
	// A place of 0, before the first sort, wraps round to a huge number and fails the check below.
	const size_t place = size_t(playerRank) - 1;
	return place < logisticRankDataList.size() ? &logisticRankDataList[place] : nullptr;
}

// --- What a place is worth ----------------------------------------------------------------

const RankReward_Data* RankRewardOf(int place)
{
	const auto& rows = RankReward_Manage::DataArray();
	// Searched from the back, so the last row that fits wins. The first and last numbers of
	// EndRank are its limits: {4, 10} covers places 4 to 10, {1} only the first.
	const auto row = std::find_if(rows.rbegin(), rows.rend(), [place](const RankReward_Data& one) {
		return !one.EndRank.empty() && place >= one.EndRank.front() && place <= one.EndRank.back();
	});
	return row == rows.rend() ? nullptr : &*row;
}

// Who falls out of the list keeps what he had.
void ActiveRankData::SaveRankRewardsData()
{
	const RankReward_Data* const row = RankRewardOf(playerRank);
	if(!row) return;
	rankRewardDic.Clear();
	// If a row names an item twice, the first amount stands.
	for(size_t i = 0; i < std::min(row->RankRewardID.size(), row->RankRewarNum.size()); ++i)
		if(!rankRewardDic.Has(row->RankRewardID[i])) rankRewardDic[row->RankRewardID[i]] = row->RankRewarNum[i];
}

void ActiveRankData::SetHeroHonor() const
{
	// Without a started ranking and a place there is no honour to record.
	if(!isInit || playerRank < 1) return;
	PlayerDataManager::heroArchiveData().SetHonor(PlayerDataManager::logisticsBaseData().activeID, playerRank);
	Log("   玩家的最终排名为  " + std::to_string(playerRank));
}

// --- For authors --------------------------------------------------------------------------

void ActiveRankData::SetTestTime(int minutes)
{
	// Stays set until ResetRank, and meanwhile UpdateRank goes by the minutes it is given.
	isTest = true;
	UpdateRank(false, minutes);
}

void ActiveRankData::ResetRank()
{
	// Cleared first, because InitRankData ends with an UpdateRank that should go by the clock
	// again.
	isTest = false;
	InitRankData(GetAIName(rankShowTotalNum));
}

void ActiveRankData::DebugRankCurInfo(int id) const
{
	// A rival has figures here once CountScore has counted him. Other ids print nothing.
	const RankDebugInfo* const last = rankDebugCurInfoDic.Find(id);
	if(!last) return;
	const auto text = [](auto value) { return Shortest(double(value)); };
	Log(" --- id = " + text(id) + "  第" + text(last->count) + "次, 总积分 totalScore = " + text(last->totalScore) +
	    ", 变化的时间是" + text(last->timeMin) + "分钟 ,在第" + text(last->blockIndex) +
	    "个区间\n 初始积分 initScore = " + text(last->initScore) + " , 基础积分 BaseScore = " + text(last->BaseScore) +
	    " ,  基础增长率 increaseRate = " + text(last->increaseRate) + "  \n 动态变化随机系数 DynamicMultiplier = " +
	    text(last->DynamicMultiplier) + " \n 爆发积分倍数 burstScoreMultiple = " + text(last->burstScoreMultiple) +
	    " , 爆发次数 burstCount = " + text(last->burstCount) +
	    " \n 衰减补偿因子 AttenuationFactor = " + text(last->AttenuationFactor) +
	    "  衰减补偿 DecayCompensation = " + text(last->DecayCompensation) + " \n 积分变化间隔时间 " +
	    text(last->intervalTime) + "    间隔时间变化的时间 " + last->scoreChangeTime.Format("yyyy-MM-dd HH:mm:ss"));
}

}
