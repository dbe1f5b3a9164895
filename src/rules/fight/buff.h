#pragma once
#include "config/godguns_stage_tables.h"
#include "config/skill_tables.h"
#include "rules/fight/animal_info.h"

namespace TessaryGame {

class BaseAnimal;

enum class BuffType
{
	continueHitHP = 1,
	continueAddHP,
	Shields, // takes damage first
	coma, // neither walks nor fights
	unmatched, // takes no damage, in the shooter mode
	Fear, // runs about
	Ice // stands still
};

struct BuffData
{
	int buffID = 0;
	float value = 0; // a part of an attack
	bool isRefresh = false; // ends the one with the same key
	float buffTime = 0, intervalTime = 0;
	BuffType buffType{};
	int buffKey = 0;
	string effectPointName, effectPath; // how it is seen
	int buffHitType = 0; // 1 the struck friend, 3 the whole own side, 5 the struck enemy

	void InitHeroBuff(const HeroBuff_Data& row, int level);
	void InitHeroBuff(const GodGunsHeroBuff_Data& row, int level);
	void InitMonsetrBuff(const MonsterBuff_Data& row);
};

// A buff on a fighter, from the moment he gets it until it is over.
class BuffInfo
{
public:
	const int ID;
	const BuffData buffData;
	int64_t shieldsValue = 0; // what a shield can still take

	BuffInfo(BuffData data, const BaseAnimal& target, std::shared_ptr<const BaseAnimalInfo> senderInfo, double now);
	void Step(BaseAnimal& target, double now);
	int64_t HitShields(int64_t hit); // returns what passes
	bool IsOver() const { return isOver; }
	void End() { isOver = true; }

private:
	void Tick(BaseAnimal& target) const;
	std::shared_ptr<const BaseAnimalInfo> senderInfo;
	double endTime, nextTime;
	bool isEnd = false, isLastTick = false, isOver = false;
};

}
