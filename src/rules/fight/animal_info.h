#pragma once
#include "engine/base.h"

namespace TessaryGame {

struct SkillData;
struct SkillSendData;

// One computed amount of damage or healing.
struct HitInfo
{
	int type = 1; // 2: a critical hit, in the shooter mode
	int64_t num = 1;
};

// The values of a fighter. Blows that are under way still ask for them when he has left the field.
struct BaseAnimalInfo
{
	string name, modelPath;
	double modelHigh = 0; // where his health bar hangs
	int camp = 0; // of a hero

	std::shared_ptr<const SkillData> normalAttSkillData, bigSkillData;
	double normalAttSkillTime = 0, bigSkillTime = 0; // when they were last used
	float normalPlaySeep = 1; // speed of the clip, and so of the attacks
	double bigSkillPlaySeep = 1;
	int skillLevel = 1;

	int64_t attack = 0, defense = 0, HP = 0, maxHP = 0;
	float critRate = 0, critValue = 0; // in the shooter mode, and so is what he leaves
	int addExp = 0, goldDrop = 0, scoreDrop = 0;

	virtual ~BaseAnimalInfo() = default;
	int64_t GetPower() const { return maxHP + attack + defense; }

	virtual std::shared_ptr<const SkillData> GetCanUseSkillData(double now) const; // the one that he wants to use
	virtual void UseSkill(const SkillData& skill, double now); // one of his own
	bool IsCanUseBigSkill(double now) const;

	// What he would suffer, or be healed by.
	virtual HitInfo HitPlayer(const SkillSendData& skill) const;
	HitInfo HitPlayer(const BaseAnimalInfo& attacker, float AddHit) const;
	virtual void Hit(int64_t hitHP);
	virtual void AddHP(int64_t addHP);
};

}
