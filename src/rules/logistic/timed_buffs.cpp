/*
 * Holds the granted buffs, each with the moment at which it ends, and answers what they are worth
 * now. Every question about a single buff goes through Find, which hides those that have ended, so
 * the callers fall back to their defaults.
 */
#include "rules/logistic/timed_buffs.h"
#include "config/skill_tables.h"
#include "engine/texts/span_text.h"
#include "engine/time_help.h"
#include "host/basics/log.h"
#include "host/basics/numbers.h"
#include "host/files/fields.h"
#include "rules/logistic/save_data.h"
#include "rules/player_data_manager.h"

namespace TessaryGame {

HOST_FIELDS(GameBuffInfo, id, gameBuffType, buffNum, buffTime, endTime, count)
HOST_FIELDS(GameBuffData, gameBuffList)

const GameBuffInfo* GameBuffData::Find(int id) const
{
	const auto found = std::ranges::find(gameBuffList, id, &GameBuffInfo::id);
	return found == gameBuffList.end() || !found->IsRunning() ? nullptr : &*found;
}

// The moment of the end itself still counts as running.
bool GameBuffInfo::IsRunning() const { return buffTime == 0 || endTime >= TimeHelp::GetNowTime(); }

void GameBuffData::AddBuff(int id)
{
	// Ended buffs must go first, or a new grant would lengthen one from its old end and lose
	// minutes.
	std::erase_if(gameBuffList, [](const GameBuffInfo& buff) { return !buff.IsRunning(); });
	if(const auto running = std::ranges::find(gameBuffList, id, &GameBuffInfo::id); running != gameBuffList.end())
	{
		// Time is added to the end, not to now: with 10 minutes left, a grant of 30 leaves 40.
		if(running->buffTime != 0) running->endTime = running->endTime.AddMinutes(running->buffTime);
		return;
	}
	const buff_Data* const row = buff_Manage::GetDataByID(id);
	if(!row) return Log(Level::Error, "no buff " + std::to_string(id));
	const bool isNamed = id <= int(GameBuffType::SlotAddSkillCount);
	gameBuffList.push_back({id, isNamed ? GameBuffType(id) : GameBuffType(), row->BuffNum, double(row->BuffTime),
	    TimeHelp::GetNowTime().AddMinutes(row->BuffTime)});
}

string GameBuffData::GetBuffTime(int id) const
{
	const GameBuffInfo* const buff = Find(id);
	return buff ? SpanUntil(PlayerDataManager::logisticsBaseData().AtMostEnd(buff->endTime)) : string();
}

float GameBuffData::GetBuffBoost(GameBuffType type) const
{
	// Without a running buff the table's InitNum applies, and without a row 1, which changes
	// nothing as a factor.
	if(const GameBuffInfo* const buff = Find(int(type))) return float(buff->buffNum);
	const buff_Data* const row = buff_Manage::GetDataByID(int(type));
	return row ? float(row->InitNum) : 1;
}

void GameBuffData::AddSlotCount(int count)
{
	for(GameBuffInfo& buff : gameBuffList)
		if(buff.gameBuffType == GameBuffType::SlotAddSkillCount) buff.count += count;
}

int GameBuffData::GetBuffSlotCount() const
{
	constexpr int slotRewadCount = 5;
	const GameBuffInfo* const buff = Find(int(GameBuffType::SlotAddSkillCount));
	// Counts of 5 and 10 pay, 7 does not. A count of 0 would also divide evenly, so it is
	// excluded.
	return buff && buff->count >= 1 && buff->count % slotRewadCount == 0 ? ToInt(buff->buffNum) : 0;
}

}
