/*
 * Turns config rows into buff data and lets a buff act on its wearer at intervals. Step calls Tick
 * when nextTime is due, and Tick damages or heals by the sender's values. Shields act in
 * HitShields instead, when a blow comes, and other types only have to be present for the fighter
 * to ask about.
 */
#include "rules/fight/buff.h"
#include "host/basics/numbers.h"
#include "host/host.h"
#include "rules/fight/base_animal.h"
#include "rules/fight/fight_models.h"

namespace TessaryGame {

namespace {

template<class Row>
BuffData FromRow(const Row& row, int level)
{
	// Five values and level 7 give the last one, level 0 the first.
	const size_t step = size_t(std::clamp(level, 1, std::max(int(row.Value.size()), 1)) - 1);
	return {row.ID, row.Value.empty() ? 0 : float(row.Value[step]), row.Refresh == 1, float(row.ContinueTime),
	    float(row.IntervalTime), BuffType(row.Type), row.Key, row.EffectPointName, row.EffectPath, row.BUFFHitType};
}

int NextBuffID()
{
	struct State
	{
		int maxBuffID = 0;
	};
	return ++Module<State>().maxBuffID;
}

}

void BuffData::InitHeroBuff(const HeroBuff_Data& row, int level) { *this = FromRow(row, level); }
void BuffData::InitHeroBuff(const GodGunsHeroBuff_Data& row, int level) { *this = FromRow(row, level); }
void BuffData::InitMonsetrBuff(const MonsterBuff_Data& row) { *this = FromRow(row, 1); }

BuffInfo::BuffInfo(
    BuffData data, const BaseAnimal& target, std::shared_ptr<const BaseAnimalInfo> senderInfo, double now)
    : ID(NextBuffID()),
      buffData(std::move(data)),
      senderInfo(std::move(senderInfo)),
      endTime(now + buffData.buffTime),
      nextTime(now + EffectInfo::ShapeOf(buffData.effectPath).beginTime)
{
	// Value 0.5 on a wearer with attack 200 takes 100; the sender's attack doesn't count.
	if(buffData.buffType == BuffType::Shields) shieldsValue = ToInt(buffData.value * float(target.info->attack));
}

// After its time is up it acts once more, and it is gone an interval later.
void BuffInfo::Step(BaseAnimal& target, double now)
{
	if(isOver || now < nextTime) return;
	if(isEnd && !isLastTick) return End();
	if(!isEnd && now > endTime)
	{
		// With beginTime 0, buffTime 3 and interval 1 it acts at 0, 1, 2 and 3, again just after
		// 4, and is over at about 5.
		isEnd = isLastTick = true;
		return;
	}
	isLastTick = false;
	nextTime = now + buffData.intervalTime;
	Tick(target);
}

void BuffInfo::Tick(BaseAnimal& target) const
{
	if(buffData.buffType == BuffType::continueHitHP)
		target.Hit(target.info->HitPlayer(*senderInfo, buffData.value));
	else if(buffData.buffType == BuffType::continueAddHP)
		target.AddHP(target.info->HitPlayer(*senderInfo, buffData.value));
}

int64_t BuffInfo::HitShields(int64_t hit)
{
	const int64_t taken = std::min(shieldsValue, hit);
	shieldsValue -= taken;
	// isEnd without isLastTick makes the next due Step end it without a further tick.
	if(shieldsValue <= 0) isEnd = true;
	return hit - taken;
}

}
