#pragma once
#include "config/godguns_stage_tables.h"
#include "config/hero_tables.h"
#include "config/skill_tables.h"
#include "config/stage_tables.h"
#include "rules/fight/fight_models.h"

namespace TessaryGame {

// One effect of a skill: when it comes, which one, and where.
struct SkillEffect
{
	enum Time
	{
		AtHit = 1, // when the blow lands
		Shot, // a bullet or beam
		Impact, // where a bullet lands, or lightning strikes
		PlayBack, // set off by another effect
		Struck, // on everybody whom an area hits
		AtStart, // when the attack begins
		Flash, // of lightning
		Split // what a bullet bursts into
	};
	enum Whose
	{
		Own = 0, // where the effect that sets it off is
		Sender,
		Target
	};
	enum Parent
	{
		OnField = 1,
		OnSender,
		OnTarget
	};
	int effectTime = 0;
	string effectPointName; // of the fighter's model
	EffectInfo effectPath;
	int effectPointTargeter = 0, effectDir = 0, effectAdd = 0; // effectDir 1: turned like the sender
};

// A skill of a fighter. It is built once, with the fighter.
struct SkillData
{
	int skillID = 0;
	float dis = 0; // reach
	double cdTime = 0; // seconds until it can be used again
	int skillType = 0; // its kind, from 1
	int attackPlay = 1; // 2: a big skill
	vector<SkillEffect> effects;
	float skillAddHit = 1; // the part of the attack that it deals
	vector<int> buff; // rows of the buffs that it gives
	int hitTargetType = 0; // 1 the other side, 2 the own one, 3 the fighter himself
	int createSkillType = 0; // in the shooter mode: 1 of a weapon, 2 of a talent
	int count = 0; // bullets

	void InitNormalAttData(const HeroNormalSkillInfo_Data& row, const HeroInfo_Data& hero);
	void InitNormalAttData(const MonsterNormalSkillInfo_Data& row, const ModelMonsterInfo_Data& model);
	void InitNormalAttData(const GodGunsMonsterNormalSkillInfo_Data& row, const GodGunsModelMonsterInfo_Data& model);
	void InitBigSkillData(const HeroBigSkillInfo_Data& row, int level);
	void InitBigSkillData(const MonsterBigSkillInfo_Data& row);
	void InitBigSkillData(const GodGunsMonsterBigSkillInfo_Data& row);
	void InitGodGunsSkillData(const GodGunsSkill_Data& row); // of a weapon
	void InitGodGunsSkillData(const GodGunsSkill_Data& row, float multiplier, int shots); // of a talent

	const SkillEffect* First(SkillEffect::Time time) const; // none when it has no such effect
};

}
