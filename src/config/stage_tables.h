#pragma once
#include "config/table.h"

namespace TessaryGame {

// Stages and the monsters in them.

// One row per monster kind.
struct ModelMonsterInfo_Data
{
	int ID = 0; // monster id
	string Beizhu; // designer's remark
	vector<int> Name;
	string ModelName; // name of the monster's model, taken from the fight scene's object pool
	double ModelHigh = 0; // height at which the monster's health bar is placed above it
	double AttSp = 0; // cool-down of the monster's normal attack, in seconds
	double NormalAttPlaySp = 0; // play-speed factor of the normal-attack animation (parameter "normal")
	double BigSkillAttPlaySp = 0; // play-speed factor of the big-skill animation (parameter "big")
	int NormalAttSkill = 0; // monsterNormalSkillInfo id
	int BigSkillID = 0; // monsterBigSkillInfo id
	int Attack = 0; // base attack before the battle's factor
	int Defense = 0; // base defence before the battle's factor
	int HP = 0; // base HP before the battle's factor
	int monsterType = 0; // 1 ordinary monster, 2 elite, 3 boss

	void Fields(host::FieldList&);
};
using ModelMonsterInfo_Manage = Manage<ModelMonsterInfo_Data>;

// One row per check point of the fight mode.
struct CheckPoint_Data
{
	int ID = 0; // check-point id (1001 upwards)
	int Level = 0; // stage number shown in the fight's top bar, formatted into text (23, 1)
	vector<int> MonsterConfiguration; // monster group i
	vector<int> MonsterLocation; // monster group i
	vector<int> MonsterCount; // monster group i
	int LevelScience = 0; // item id of the second win reward
	int64_t LevelScienceCount = 0; // amount of the second win reward
	int LevelReward = 0; // item id of the first win reward, always granted on a win
	int64_t LevelCount = 0; // amount of the first win reward
	int HookReward = 0;
	int64_t HookCount = 0; // idle reward rate
	string SceneName; // name of the battlefield layout that the fight scene loads
	int HeroPoint = 0; // hero spawn point
	vector<double> CameraPoint; // camera position in the fight scene
	int BossCheck = 0;

	void Fields(host::FieldList&);
};
using CheckPoint_Manage = Manage<CheckPoint_Data>;

// How strong the monsters of a stage are.
struct CheckPointMonsterInfo_Data
{
	int ID = 0;
	double MonsterModulus = 0; // factor on attack, defence and HP of ordinary monsters (monsterType 1)
	double EliteModulus = 0; // factor for elite monsters (monsterType 2)
	double BossModulus = 0; // factor for bosses (monsterType 3)

	void Fields(host::FieldList&);
};
using CheckPointMonsterInfo_Manage = Manage<CheckPointMonsterInfo_Data>;

// One row per wasteland fight.
struct ExploreCheckPoint_Data
{
	int ID = 0; // wasteland fight id (the CheckID of a WasteChapter row)
	int Level = 0;
	vector<int> LevelDes;
	vector<int> MonsterConfiguration; // monster group i
	vector<int> MonsterLocation; // monster group i
	vector<int> MonsterCount; // monster group i
	vector<int> LevelReward; // win rewards
	vector<int> LevelCount; // win rewards
	string SceneName; // battlefield layout name
	int HeroPoint = 0; // hero spawn point, counted from 1
	vector<double> CameraPoint; // camera position x, y, z

	void Fields(host::FieldList&);
};
using ExploreCheckPoint_Manage = Manage<ExploreCheckPoint_Data>;

// How strong the monsters of a wasteland fight are.
struct ExploreMonsterInfo_Data : CheckPointMonsterInfo_Data
{
};
using ExploreMonsterInfo_Manage = Manage<ExploreMonsterInfo_Data>;

}
