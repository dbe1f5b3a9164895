#pragma once
#include "config/skill_tables.h"

namespace TessaryGame {

// Shooter mode: stages, monsters, skills and buffs.

// One row per stage.
struct GodGunsCheckPoint_Data
{
	int ID = 0; // check point id, 1001 for stage 1
	int Level = 0;
	vector<string> SceneName; // names of the pooled map-tile assets
	vector<int> LevelReward; // item ids granted when the stage is cleared, paired by index with LevelCount
	vector<int> LevelCount; // amounts of the clear reward
	vector<string> MonsterConfiguration; // per wave
	vector<int> SkillMonsterCount; // per wave
	vector<int> BOSS; // per wave, the boss's monster id
	vector<double> MonsterModulus; // per wave
	vector<double> EliteModulus; // per wave, the same factor for elite monsters (type 2)
	vector<double> BossModulus; // per wave, the same factor for bosses (type 3)
	double AddExp = 0;
	double GoldDrop = 0; // factor on a monster's GoldDrop
	double ScoreDrop = 0; // same factor for points
	double OffineGold = 0; // gold per minute of offline income
	double OffineScore = 0; // points per minute of offline income

	void Fields(host::FieldList&);
};
using GodGunsCheckPoint_Manage = Manage<GodGunsCheckPoint_Data>;

// One row per monster.
struct GodGunsModelMonsterInfo_Data
{
	int ID = 0; // monster id
	string Beizhu; // designer's remark
	vector<int> Name; // text: monster's name
	string ModelName; // name of the pooled model asset of the monster
	double ModelHigh = 0; // height above the monster at which its hit-point bar is drawn
	double AttSp = 0; // stored as the cooldown of the monster's normal attack
	double NormalAttPlaySp = 0; // copied into the monster's data
	double BigSkillAttPlaySp = 0; // copied into the monster's data
	int NormalAttSkill = 0; // godGunsMonsterNormalSkillInfo row of the monster's normal attack
	int BigSkillID = 0; // godGunsMonsterBigSkillInfo row of the monster's big skill
	int Attack = 0; // base attack
	int Defense = 0; // base defence
	int HP = 0; // base hit points
	int monsterType = 0;
	int AddExp = 0; // experience the hero gains when it kills the monster
	int GoldDrop = 0; // base gold drop (see GodGunsCheckPoint.GoldDrop)
	int ScoreDrop = 0; // base point drop

	void Fields(host::FieldList&);
};
using GodGunsModelMonsterInfo_Manage = Manage<GodGunsModelMonsterInfo_Data>;

// One row per monster normal attack.
struct GodGunsMonsterNormalSkillInfo_Data : SkillColumns
{
};
using GodGunsMonsterNormalSkillInfo_Manage = Manage<GodGunsMonsterNormalSkillInfo_Data>;

// One row per monster big skill.
struct GodGunsMonsterBigSkillInfo_Data : SkillColumns
{
	int SkillCD = 0; // cooldown in seconds
	vector<int> Buff; // buffs the skill puts on its targets

	void Fields(host::FieldList&);
};
using GodGunsMonsterBigSkillInfo_Manage = Manage<GodGunsMonsterBigSkillInfo_Data>;

// Not read by the game.
struct GodGunsMonsterMonsterBuff_Data : MonsterBuff_Data
{
};
using GodGunsMonsterMonsterBuff_Manage = Manage<GodGunsMonsterMonsterBuff_Data>;

// One row per skill of the hero: the normal attack of each weapon.
struct GodGunsSkill_Data : SkillColumns
{
	double SkillCD = 0; // cooldown in seconds of a talent skill

	void Fields(host::FieldList&);
};
using GodGunsSkill_Manage = Manage<GodGunsSkill_Data>;

// One row per buff that the mode puts on its hero.
struct GodGunsHeroBuff_Data : GodGunsMonsterMonsterBuff_Data
{
};
using GodGunsHeroBuff_Manage = Manage<GodGunsHeroBuff_Data>;

}
