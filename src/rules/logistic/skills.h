#pragma once
#include "engine/base.h"
#include "host/basics/ordered_map.h"

namespace TessaryGame {

enum class E_ActiveSkillType // rows of the activities' tables of skills
{
	MasterBuilder = 1001, // these two make buildings, trucks and doors cheaper
	HeroExp, // honour
	Transporta, // what goods sell for, in three groups
	TransportA,
	TransportD,
	CarryingCapacity, // of trucks
	ProductionIncrease = 2001,
	HeroHeart,
	ToyScore,
	BuildingStrengthening,
	RewardALot // of the wishing wheel, in per cent
};

// What the player has learned in this activity. A skill that is not open changes nothing.
struct ActiveSkillData
{
	OrderedMap<int, int> logisticSkillDataDic; // levels of those that are open

	bool IsUnlockedSkill(int id) const { return logisticSkillDataDic.Has(id); }
	int GetSkillLevel(int id) const; // 1 while it is locked
	void UnlockSkill(int id);
	void UpgradeSkill(int id);
	float GetSkillRatio(E_ActiveSkillType type) const;

	double CostOf(int id) const; // of its next step, in the item that its row names; below 0: there is none
	bool CanBuy(int id) const;
	bool Buy(int id); // opens it or raises it by a level; false when that can't be paid
	bool IsShowRed() const; // some skill can be bought

	void Fields(FieldList&);
};

}
