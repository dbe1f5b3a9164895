#pragma once
#include "config/table.h"

namespace TessaryGame {

// Logistic mode: heroes, skills and gifts of timed buffs.

// One row per activity with a paid buff gift.
struct ActivityPayBonus_Data
{
	int ActivityId = 0; // activity id (1002 or 1003)
	string Beizhu; // designer's remark
	vector<int> TitleName; // text: gift panel's title
	vector<int> SubtitleName; // text: its subtitle
	vector<int> BonusBuffType; // buffs the gift grants
	string ActivityIcon; // background picture of the gift panel in the atlas "activityui"

	void Fields(host::FieldList&);
};
using ActivityPayBonus_Manage = Manage<ActivityPayBonus_Data>;

// One row per activity skill.
struct ActivitySkillinfo_Data
{
	int ActivitySkillID = 0;
	string Beizhu; // designer's remark
	vector<int> ActivitySkillTitle; // text: skill's name
	vector<int> ActivitySkillDes; // text: skill's description, with one format argument
	string ActivitySkillIcon; // icon of an unlocked skill in the atlas "logisticbaseicon"
	string LockActivitySkillIcon; // icon of a locked skill in the same atlas
	int ActivitySkillLevelMax = 0; // highest level
	int ActivitySkillItem = 0; // item spent to unlock and upgrade the skill

	void Fields(host::FieldList&);
};
using ActivitySkillinfo_Manage = Manage<ActivitySkillinfo_Data>;

// One row per skill and level.
struct ActivitySkillLevel_Data
{
	int ActivitySkillLevel = 0; // skill id x 1000 + level
	double ActivitySkillRatio = 0; // skill's value r at this level
	double ActivitySkillExpend = 0; // amount of ActivitySkillItem spent to go from this level to the next

	void Fields(host::FieldList&);
};
using ActivitySkillLevel_Manage = Manage<ActivitySkillLevel_Data>;

// One row per hero of the activity.
struct ActivityHeroInfo_Data
{
	int ID = 0; // hero id within the activity (the id that a building's HeroId names)
	string Remark; // designer's remark
	vector<int> Name; // text: hero's name
	int OpenChapter = 0;
	string ManageIcon; // icon of the hero's function kind in the atlas "herocard"
	vector<int> IconDes; // text: text describing the hero's function
	int FunctionType = 0;
	vector<int> FunctionDes; // text: function kind's name
	int HeroMaxLv = 0; // highest level
	int HeroIcon = 0; // number of the hero's pictures

	void Fields(host::FieldList&);
};
using ActivityHeroInfo_Manage = Manage<ActivityHeroInfo_Data>;

// One row per level, common to all heroes of the activity.
struct ActivityHeroUp_Data
{
	int ID = 0; // hero level
	int64_t exp = 0;
	double A1 = 0; // function value v at this level of a hero whose FunctionType is not 4
	double A2 = 0; // function value at this level of a hero whose FunctionType is 4

	void Fields(host::FieldList&);
};
using ActivityHeroUp_Manage = Manage<ActivityHeroUp_Data>;

}
