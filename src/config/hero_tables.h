#pragma once
#include "config/table.h"

namespace TessaryGame {

// Heroes, their levels, stars, looks and challenges.

// One row per hero-challenge task.
struct HeroChallenge_Data
{
	int ChallTasksID = 0;
	string Beizhu; // designer's remark
	vector<int> ChallTaskDesc;
	int ChallRewardType = 0;
	int ChallRewardNId = 0; // reward item id (or box id)
	int ChallRewardNum = 0; // reward amount
	int ChallType = 0; // task kind, values of ChapterTaskType
	int UpType = 0; // for ChallType 1
	int ChallBuilderID = 0; // for ChallType 1
	int ChallComValue = 0; // target value
	int Group = 0; // group number
	string ChallTaskIcon; // sprite name in bundle "taskicon"
	int Basecolor = 0; // background style of the task cell

	void Fields(host::FieldList&);
};
using HeroChallenge_Manage = Manage<HeroChallenge_Data>;

// One row per hero of the main chapters.
struct HeroInfo_Data
{
	int ID = 0;
	string Remark; // designer's remark
	vector<int> Name;
	string ModelName; // name of the hero's fight model
	double ModelHigh = 0;
	double AttSp = 0; // cool-down of the hero's normal attack
	double NormalAttPlaySp = 0; // play-speed factor of the normal-attack animation
	double BigSkillAttPlaySp = 0; // play-speed factor of the big-skill animation
	int NormalAttSkill = 0; // id of the hero's normal attack in HeroNormalSkillInfo
	int BigSkillID = 0; // id of the hero's big skill in HeroBigSkillInfo
	int Quality = 0; // hero grade
	int OpenChapter = 0; // chapter id from which the hero is available
	int Camp = 0; // camp of the hero, 1, 2 or 3
	vector<int> CampDes;
	int Positioning = 0; // role (position) number of the hero
	vector<int> PositioningDes;
	int Card = 0; // item id of this hero's card
	int FunctionType = 0; // kind of the bonus the hero gives to the building it is assigned to
	vector<int> FunctionDes;
	string ManageIcon; // sprite name in bundle "herocard"
	vector<int> IconDes;
	int HeroIcon = 0; // number of the hero's portrait

	void Fields(host::FieldList&);
};
using HeroInfo_Manage = Manage<HeroInfo_Data>;

// One row per look of a hero.
struct HeroSkin_Data
{
	int ID = 0;
	string Remark; // designer's remark
	string ModelName; // model name used instead of HeroInfo.ModelName (HeroData.ModelPath)
	double ModelHigh = 0;
	string HeroIcon;

	void Fields(host::FieldList&);
};
using HeroSkin_Manage = Manage<HeroSkin_Data>;

// One row per hero and level.
struct HeroLevel_Data
{
	int HeroIDLevel = 0; // composite key
	double Attack = 0; // base attack at this level
	int AttackBeizhu = 0; // designer's remark
	double Defense = 0; // base defence at this level
	int DefenseBeizhu = 0; // designer's remark
	double HP = 0; // base maximum HP at this level
	int HPBeizhu = 0; // designer's remark
	double FunctionAddition = 0; // value of the hero's building bonus at this level

	void Fields(host::FieldList&);
};
using HeroLevel_Manage = Manage<HeroLevel_Data>;

// One row per hero and star.
struct HeroStar_Data
{
	int HeroIDStar = 0; // composite key
	double Attack = 0; // factor on the level's attack at this star
	double Defense = 0; // factor on the level's defence at this star
	double HP = 0; // factor on the level's maximum HP at this star
	int LevelCap = 0; // highest level the hero may reach at this star (HeroData.GetMaxLevel)
	double StarCount = 0; // amount of item 1004 (IE_HeroStar) spent to go from this star to the next
	int CardCount = 0;

	void Fields(host::FieldList&);
};
using HeroStar_Manage = Manage<HeroStar_Data>;

// One row per level, shared by all heroes.
struct HeroLevelExp_Data
{
	int ID = 0; // hero level (not a hero id)
	int64_t exp = 0; // hero experience (item 1003) needed to go from this level to the next

	void Fields(host::FieldList&);
};
using HeroLevelExp_Manage = Manage<HeroLevelExp_Data>;

// One row per camp of the hero archive.
struct HeroArchiveReward_Data
{
	int ID = 0; // camp (1, 2 or 3, as HeroInfo.Camp)
	int RewardId = 0;
	int RewardType = 0;
	int RewarNum = 0; // reward amount

	void Fields(host::FieldList&);
};
using HeroArchiveReward_Manage = Manage<HeroArchiveReward_Data>;

}
