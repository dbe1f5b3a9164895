#pragma once
#include "config/table.h"

namespace TessaryGame {

// Shooter mode: weapons, the hero and talents.

// One row per level of the mode's hero, who starts every run at level 1 with 0 experience.
struct GodGunsHeroExp_Data
{
	int ID = 0; // hero level
	int Exp = 0; // experience needed at this level to reach the next one

	void Fields(host::FieldList&);
};
using GodGunsHeroExp_Manage = Manage<GodGunsHeroExp_Data>;

// One row per talent that the hero can be offered at a level-up.
struct Talent_Data
{
	int ID = 0; // talent id
	vector<int> Name; // text: talent's name (card, tip after the choice)
	vector<int> Introduction; // text: card's description, with one format argument
	string beizhu; // designer's remark
	int Weight = 0; // draw weight among the talents still on offer
	int FrontTalent = 0;
	int SkillID = 0;
	int Rare = 0; // rarity, counted from 1
	int MaxLv = 0; // highest level
	string Icon; // card picture
	int Type = 0; // 2 = the talent gives the hero a skill (see TalentUP)

	void Fields(host::FieldList&);
};
using Talent_Manage = Manage<Talent_Data>;

// One row per talent and level.
struct TalentUP_Data
{
	int ID = 0; // talent id x 100 + level
	vector<double> Value;

	void Fields(host::FieldList&);
};
using TalentUP_Manage = Manage<TalentUP_Data>;

// One row per weapon.
struct GodGunsWeapons_Data
{
	int ID = 0; // weapon id, 1001 to 1005
	vector<int> Name; // text: weapon's name, shown on its card
	string Icon; // weapon icon in the atlas "GodGunWeaponIcons"
	int Model = 0;
	int UnlockType = 0;
	double UnlockVaule = 0; // for UnlockType 1 and 3 the price

	void Fields(host::FieldList&);
};
using GodGunsWeapons_Manage = Manage<GodGunsWeapons_Data>;

// One row per weapon and level band.
struct GodGunsWeaponsInfo_Data
{
	int ID = 0;
	int WeaponsId = 0; // weapon id (GodGunsWeapons.ID)
	int WeaponsLv = 0; // first level of the band
	int MondelIndex = 0;
	double CritRate = 0; // chance of a critical hit, from 0 to 1
	double CritValue = 0; // extra damage of a critical hit as a fraction
	double AttackSpeed = 0; // seconds between two normal attacks of the hero
	int SkillID = 0; // godGunsSkill row of the weapon's normal attack
	vector<int> SkillType; // kinds of the shot modifiers of the normal attack
	vector<int> SkillVaule; // values paired with SkillType
	int UpGold = 0;

	void Fields(host::FieldList&);
};
using GodGunsWeaponsInfo_Manage = Manage<GodGunsWeaponsInfo_Data>;

// One row per level band, common to all five weapons.
struct GodGunsWeaponsLevel_Data
{
	int Id = 0;
	int WeaponsLv = 0; // first level of the band
	int MaxWeaponsLv = 0; // last level of the band
	int AddAttack = 0; // attack added per level above WeaponsLv, for every weapon
	int AddDefense = 0; // defence added per level above WeaponsLv
	int AddHp = 0; // hit points added per level above WeaponsLv
	int WeaponsAttack1 = 0; // attack of weapon 1001 at WeaponsLv
	int WeaponsDefense1 = 0; // defence of weapon 1001 at WeaponsLv
	int WeaponsHp1 = 0; // hit points of weapon 1001 at WeaponsLv
	int WeaponsAttack2 = 0; // attack of weapon 1002 at WeaponsLv
	int WeaponsDefense2 = 0; // defence of weapon 1002
	int WeaponsHp2 = 0; // hit points of weapon 1002
	int WeaponsAttack3 = 0; // attack of weapon 1003
	int WeaponsDefense3 = 0; // defence of weapon 1003
	int WeaponsHp3 = 0; // hit points of weapon 1003
	int WeaponsAttack4 = 0; // attack of weapon 1004
	int WeaponsDefense4 = 0; // defence of weapon 1004
	int WeaponsHp4 = 0; // hit points of weapon 1004
	int WeaponsAttack5 = 0; // attack of weapon 1005
	int WeaponsDefense5 = 0; // defence of weapon 1005
	int WeaponsHp5 = 0; // hit points of weapon 1005

	void Fields(host::FieldList&);
};
using GodGunsWeaponsLevel_Manage = Manage<GodGunsWeaponsLevel_Data>;

// One row per level band of the upgrade price.
struct GodGunsWeaponsGold_Data
{
	int Id = 0;
	int Lv = 0; // first level of the band
	int MaxLv = 0; // last level of the band
	int Add = 0; // gold added to the price per level above Lv
	int StarGold = 0; // gold price of the upgrade from level Lv to the next level

	void Fields(host::FieldList&);
};
using GodGunsWeaponsGold_Manage = Manage<GodGunsWeaponsGold_Data>;

}
