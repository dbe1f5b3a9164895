#pragma once
#include "engine/base.h"

namespace TessaryGame {

// A hero that the player owns, or one made up to show what a hero can become. All of a hero's numbers come from here:
// those of the level times those of the star, raised by research.
struct HeroData
{
	int level = 1;
	int start = 1; // stars
	int ID = 0;
	bool isNew = true; // until the player has looked at the hero in the archive
	int skinID = 0; // a row of HeroSkin; 0: the hero's own look

	void Create(int heroID, int st, int lv);
	static HeroData CreateHeroData(int heroID, int level, int start);
	static HeroData Newcomer(int heroID); // as he joins: the better kind has two stars
	static HeroData CreateMaxHeroData(int heroID); // what a hero that the player lacks may become

	// Levels and stars. Each star allows more levels.
	int GetMaxLevel() const { return GetMaxLevel(start); }
	int GetMaxLevel(int startNum) const;
	int64_t LevelUpExp() const; // price of the next level, in courage
	double NeedUpStartCount() const; // price of the next star, in badges
	int NeedUpStartCardCount() const; // and in cards of the hero
	void UPLevel(); // nothing at the star's highest level
	void UPStart(); // nothing at the top star

	int64_t GetAttack() const { return GetAttackByLevelStart(level, start); }
	int64_t GetDefense() const { return GetDefenseByLevelStart(level, start); }
	int64_t GetMaxHP() const { return GetMaxHPByLevelStart(level, start); }
	int64_t GetAttackByLevelStart(int levelNum, int startNum) const;
	int64_t GetDefenseByLevelStart(int levelNum, int startNum) const;
	int64_t GetMaxHPByLevelStart(int levelNum, int startNum) const;
	int64_t GetPower() const { return GetAttack() + GetDefense() + GetMaxHP(); }
	double GetFunctionAddition() const; // what the hero brings to his or her building

	// The great skill rises at certain levels of the hero.
	int BigSkillID() const;
	int GetMaxSkillLevel() const;
	int GetSkillLevel() const { return GetSkillByLevel(level); }
	int GetSkillByLevel(int levelNum) const;
	bool IsUpSkillByNextLevel(int levelNum) const; // whether that level raises it

	string ModelPath() const;
	string HeroIconPath() const;

	// Whether this hero comes before the other: in the list of heroes, in the choice for a fight, and in the line-up of
	// a suggested formation, where those who reach less far stand in front.
	bool OwnedSort(const HeroData& other) const;
	bool OwnedFormationSort(const HeroData& other) const;
	bool SkillDicSort(const HeroData& other) const;

	void Fields(FieldList&);
};

}
