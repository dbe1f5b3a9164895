#pragma once
#include "rules/fight/base_animal.h"

namespace TessaryGame {

struct HeroData;

// Values of a hero: those of his record, and what his camp adds.
struct HeroInfo : BaseAnimalInfo
{
	int formationID = 0, heroID = 0, quality = 0;
	bool isUseBigSkll = false; // the player asks for it
	int64_t initAttack = 0, initDefense = 0, initMaxHP = 0; // without the camp

	void Init(const HeroData& heroData, double now);
	void ComputeProperty(int computeType); // the tier of the line-up
	int64_t GetInitPower() const { return initAttack + initMaxHP + initDefense; }
	std::shared_ptr<const SkillData> GetCanUseSkillData(double now) const override;
	void UseSkill(const SkillData& skill, double now) override;
};

// Values of a Murk: his kind's, times the strength of the fight.
struct MonsterInfo : BaseAnimalInfo
{
	void InitCheckPointMonster(int monsterID, int checkpointID, double now);
	void InitExploreMonster(int monsterID, int checkpointID, double now);
};

// Fights by himself: takes the nearest enemy, walks up to him, and strikes until one of them falls.
class Animal : public BaseAnimal
{
public:
	using BaseAnimal::BaseAnimal;
	virtual BaseAnimal* GetHitAnimal(const SkillData& skillData) const;
	virtual void UseSkill(std::shared_ptr<const SkillData> skillData, BaseAnimal& attackTarget);

protected:
	void FightUpdate() override;
	void AttackComplete() override;
	void AttackGap() override;
	virtual bool IsUseBigSkill() const { return false; }

private:
	void GoOnWith(BaseAnimal* target); // strikes again at once when it can
	double nextPass = 0;
};

class Hero : public Animal
{
public:
	HeroInfo& heroInfo;
	int bigSkills = 0; // that he has used

	explicit Hero(std::shared_ptr<HeroInfo> info);
	BaseAnimal* GetHitAnimal(const SkillData& skillData) const override;
	void UseSkill(std::shared_ptr<const SkillData> skillData, BaseAnimal& attackTarget) override;

protected:
	bool IsUseBigSkill() const override { return heroInfo.isUseBigSkll; }
};

}
