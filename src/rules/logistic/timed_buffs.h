#pragma once
#include "engine/base.h"
#include "host/basics/datetime.h"

namespace TessaryGame {

enum class GameBuffType // rows of the table of buffs
{
	TaskAddCoin = 1001,
	CoinConsumeReduced,
	SlotAddSkillCount,
	MeritPointUp,
	HonorUp,
	ToyFactoryResUp,
	HeroHeartUp,
	ToyPointsUp
};

struct GameBuffInfo
{
	int id = 0;
	GameBuffType gameBuffType{}; // only the first three kinds name theirs
	double buffNum = 0;
	double buffTime = 0; // minutes that each grant lasts, 0: until the activity ends
	DateTime endTime;
	int count = 0; // coins bet while it lasts

	bool IsRunning() const;
	void Fields(FieldList&);
};

// The bonuses that were granted. They go on while the game is closed, and one that has ended stays until the next one
// begins: an absence may still have to be paid.
struct GameBuffData
{
	vector<GameBuffInfo> gameBuffList;

	void AddBuff(int id); // one that is running lasts longer
	bool IsHaveBuff(int id) const { return Find(id) != nullptr; }
	string GetBuffTime(int id) const; // that is left; empty without the buff
	float GetBuffBoost(GameBuffType type) const;

	// Every fifth coin that is bet pays something extra while a buff says so.
	void AddSlotCount(int count);
	int GetBuffSlotCount() const; // what the last bet pays besides

	void Fields(FieldList&);

private:
	const GameBuffInfo* Find(int id) const;
};

}
