/*
 * Runs the packers' contest between the player and rivals whose points come from tables and
 * chance. InitPackContestData begins it and deals out places and strengths. Update then moves it
 * along: it counts rivals that are due, ends the contest, and makes it ready again on the next
 * day. Claim pays for the place and empties the list. The state decides what each of these steps
 * may do.
 */
#include "rules/logistic/pack_contest.h"
#include "config/logistic_rank_tables.h"
#include "engine/texts/span_text.h"
#include "engine/time_help.h"
#include "host/basics/log.h"
#include "host/basics/numbers.h"
#include "host/basics/random.h"
#include "host/files/fields.h"
#include "rules/player_data.h"
#include "rules/player_data_manager.h"
#include "rules/reward.h"
#include <numeric>

namespace TessaryGame {

HOST_FIELDS(PackContestData, isPlayer, gear, name, avatar, pos, score, maxScore, nextUpdateTime)
HOST_FIELDS(ActivePackContestData, activeGameID, playerIndex, packContestAICount, packContestDataList, packContestState,
    packContestStartTime, packContestEndTime, packContestNextOpenTime, IsGetPackRewards, avatarNum)

namespace {

int GetIntervalTime(int gear) // minutes until a rival's points are counted again
{
	const PackContest_Data* const row = PackContest_Manage::GetDataByID(gear);
	// At least one minute, so that the next count lies ahead.
	return row ? std::max(Random::Int(row->MinIntervalTime, row->MaxIntervalTime), 1) : 1;
}

}

void ActivePackContestData::Init(int activity)
{
	*this = {};
	// Comes after the reset, which would wipe it.
	activeGameID = activity;
}

// --- A contest --------------------------------------------------------------------------

void ActivePackContestData::InitPackContestData(const vector<string>& names)
{
	constexpr int playerAvatar = 2;
	constexpr double hours = 2;
	const DateTime now = TimeHelp::GetNowTime();
	IsGetPackRewards = false;
	packContestStartTime = now;
	packContestNextOpenTime = now.Date().AddDays(1);
	// The earlier of the two: a start at 10:00 ends at 12:00, one at 23:00 ends at midnight.
	packContestEndTime = std::min(now.AddHours(hours), packContestNextOpenTime);
	packContestState = Running;
	packContestDataList.clear();
	playerIndex = Random::IntTo(0, packContestAICount);
	// Numbers from 1 up, one for each rival, shuffled and then dealt from the back. So no strength
	// comes twice, and the list is empty when the last rival has his.
	vector<int> gears(packContestAICount);
	std::iota(gears.begin(), gears.end(), 1);
	Random::Shuffle(gears);
	for(int pos = 0; pos <= packContestAICount; ++pos)
	{
		PackContestData packer{.pos = pos};
		if(pos == playerIndex)
		{
			packer.isPlayer = true;
			packer.name = PlayerDataManager::g_playerData().playerName;
			packer.avatar = playerAvatar;
		}
		else
		{
			packer.gear = gears.back();
			gears.pop_back();
			packer.avatar = Random::IntTo(1, avatarNum);
			if(size_t(pos) < names.size()) packer.name = names[size_t(pos)];
			if(const PackContest_Data* const row = PackContest_Manage::GetDataByID(packer.gear))
				packer.maxScore = Random::Int(row->MinHighestScore, row->MaxHighestScore);
			packer.nextUpdateTime = now.AddMinutes(GetIntervalTime(packer.gear));
			// Comes last, because it reads the gear, the highest score and the contest's times set
			// above.
			packer.score = GetPackContestScore(packer);
		}
		packContestDataList.push_back(packer);
	}
}

// Rivals pack until the end, also when nobody has looked at them meanwhile.
int ActivePackContestData::GetPackContestScore(const PackContestData& packer) const
{
	const PackContest_Data* const row = PackContest_Manage::GetDataByID(packer.gear);
	if(!row) return packer.score;
	// Minutes after the end don't count, however late somebody looks.
	const DateTime until = std::min(TimeHelp::GetNowTime(), packContestEndTime);
	const float minutes = float(TimeHelp::DiffMinuteByTwoDateTime(until, packContestStartTime)) + 1;
	// A random start plus a random pace: a start of 10 and a pace of 2 over 31 minutes make 72.
	const float points = float(Random::IntTo(row->MinRandomValue, row->MaxRandomValue)) +
	    Random::Float(float(row->MinCoefficient), float(row->MaxCoefficient)) * minutes;
	// The new draw may be lower, but a score never falls, and it stops at maxScore. With a score
	// of 50 and a limit of 60, a draw of 40 leaves 50 and one of 72 gives 60.
	return std::min(std::max(ToInt(points), packer.score), std::max(packer.maxScore, packer.score));
}

void ActivePackContestData::Update()
{
	const DateTime now = TimeHelp::GetNowTime();
	if(packContestState == Claimed && IsCanStartPackContest()) packContestState = Ready;
	if(packContestState != Running) return;
	const bool isOver = now >= packContestEndTime;
	for(PackContestData& packer : packContestDataList)
	{
		// At the end all rivals are counted once more, due or not. The state changes after the
		// loop, and later calls return before it, so the scores then stand.
		if(packer.isPlayer || (!isOver && now <= packer.nextUpdateTime)) continue;
		packer.score = GetPackContestScore(packer);
		packer.nextUpdateTime = now.AddMinutes(GetIntervalTime(packer.gear));
	}
	if(isOver) packContestState = Ended;
}

void ActivePackContestData::AddPlayerScore(int bet)
{
	Update(); // a bet after the end is too late
	if(packContestState != Running) return;
	if(PackContestData* const player = GetPlayerPackContestData()) player->score += bet;
}

bool ActivePackContestData::IsCanStartPackContest() const { return TimeHelp::GetNowTime() > packContestNextOpenTime; }

string ActivePackContestData::GetPackContestCountdown() const
{
	// After the end this is the span from now to now, not a negative one.
	return SpanUntil(std::max(packContestEndTime, TimeHelp::GetNowTime()));
}

// --- Places -----------------------------------------------------------------------------

PackContestData* ActivePackContestData::GetPlayerPackContestData()
{
	// As size_t a negative index becomes huge, so one comparison covers both ends.
	return size_t(playerIndex) < packContestDataList.size() ? &packContestDataList[size_t(playerIndex)] : nullptr;
}

// The player wins every tie; among rivals the weaker one does.
int ActivePackContestData::GetPackContestRank(int pos) const
{
	// An unknown position gets the last place, which is 0 while the list is empty.
	if(size_t(pos) >= packContestDataList.size()) return int(packContestDataList.size());
	const PackContestData& packer = packContestDataList[size_t(pos)];
	// The smaller pair is ahead, hence the minus. A player with 40 gives (-40, 0), a rival of gear
	// 2 with 40 gives (-40, 2), and one of gear 5 with 50 gives (-50, 5): the player is second.
	const auto order = [](const PackContestData& one) { return std::pair(-one.score, one.isPlayer ? 0 : one.gear); };
	return 1 + int(std::ranges::count_if(packContestDataList, [&](const PackContestData& other) {
		return order(other) < order(packer);
	}));
}

OrderedMap<int, double> ActivePackContestData::Claim()
{
	constexpr int lastRow = 4; // for all places from there on
	if(packContestState != Ended) return {};
	// The place must be read before EndPackContest empties the list. Places 5 and 6 use row 4 as
	// well.
	const PackContestRank_Data* const row = PackContestRank_Manage::GetDataByID(std::min(PlayerRank(), lastRow));
	EndPackContest();
	return row ? RewardOf(row->Rewards, row->RewardsNum) : OrderedMap<int, double>();
}

void ActivePackContestData::EndPackContest()
{
	packContestDataList.clear();
	packContestState = Claimed;
	IsGetPackRewards = true;
	Log("packContestState = " + std::to_string(packContestState));
}

}
