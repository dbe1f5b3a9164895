#pragma once
#include "config/table.h"

namespace TessaryGame {

// Skills, buffs and effects of fights.

// One row per timed bonus buff of the activity scenes.
struct buff_Data
{
	int BuffId = 0; // buff id, a value of GameBuffType
	string Beizhu; // designer's remark
	double BuffNum = 0; // value of the buff while it is active (the boost the mode asks for)
	int BuffTime = 0; // duration in minutes from the moment the buff is granted
	int IsTips = 0;
	vector<int> Des;
	string BuffIcon; // sprite name in bundle "activityui"
	int InitNum = 0; // value the mode uses when the buff is not active

	void Fields(host::FieldList&);
};
using buff_Manage = Manage<buff_Data>;

// What every skill of a fight has.
struct SkillColumns
{
	int ID = 0;
	double Distance = 0; // reach in world units
	vector<double> Value; // only the first counts: how many times its attack it deals
	int Type = 0; // a kind of skill
	int HitTargetType = 0;
	// Its effects, a place in each list: when it begins (EffectTimeType), the row of FightEffect, the unit and its part
	// where it is placed, which way it looks, and what it then belongs to.
	vector<int> EffectTime;
	vector<int> EffectPath;
	vector<int> EffectPointTargeter;
	vector<string> EffectPointName;
	vector<int> EffectDir;
	vector<int> EffectAdd;

	void Fields(host::FieldList&);
};

// Normal attacks of monsters.
struct MonsterNormalSkillInfo_Data : SkillColumns
{
};
using MonsterNormalSkillInfo_Manage = Manage<MonsterNormalSkillInfo_Data>;

// Big skills of monsters.
struct MonsterBigSkillInfo_Data : SkillColumns
{
	int SkillCD = 0; // cool-down in seconds
	vector<int> Buff; // ids of MonsterBuff rows applied on hit
	int Count = 0; // how often it is repeated

	void Fields(host::FieldList&);
};
using MonsterBigSkillInfo_Manage = Manage<MonsterBigSkillInfo_Data>;

// Buffs that big skills of monsters apply.
struct MonsterBuff_Data
{
	int ID = 0;
	int BUFFHitType = 0;
	int Key = 0;
	vector<double> Value;
	int Refresh = 0;
	double ContinueTime = 0;
	double IntervalTime = 0;
	int Type = 0;
	string EffectPointName;
	string EffectPath;

	void Fields(host::FieldList&);
};
using MonsterBuff_Manage = Manage<MonsterBuff_Data>;

// Normal attacks of heroes.
struct HeroNormalSkillInfo_Data : SkillColumns
{
	string Sound;

	void Fields(host::FieldList&);
};
using HeroNormalSkillInfo_Manage = Manage<HeroNormalSkillInfo_Data>;

// Big skills of heroes.
struct HeroBigSkillInfo_Data : SkillColumns
{
	vector<int> Name;
	vector<int> Des;
	vector<int> Buff; // ids of HeroBuff rows that a hit of this skill applies
	vector<int> UnlockHeroLv; // hero level at which each skill level unlocks, ascending; Value has one for each
	int SkillCD = 0; // cool-down in seconds

	void Fields(host::FieldList&);
};
using HeroBigSkillInfo_Manage = Manage<HeroBigSkillInfo_Data>;

// Buffs that big skills of heroes apply.
struct HeroBuff_Data : MonsterBuff_Data
{
};
using HeroBuff_Manage = Manage<HeroBuff_Data>;

// One row per effect object a skill can spawn.
struct FightEffect_Data
{
	int ID = 0; // effect id (the EffectPath elements of the skill tables)
	string EffectName; // name of the effect object
	int Loop = 0;
	vector<double> CheckTime; // delays in seconds before the effect's hit checks (see Loop)
	int type = 0; // what a hit of this effect does to a unit
	int IsSameCamp = 0; // which units an area collider affects
	int IsRepulse = 0;
	string Sound; // sound played by the effect
	double PlayTime = 0; // delay in seconds before that sound plays

	void Fields(host::FieldList&);
};
using FightEffect_Manage = Manage<FightEffect_Data>;

}
