#pragma once
#include "rules/fight/stage_fighters.h"
#include "rules/godguns/save_data.h"

namespace TessaryGame {

class GodGunsStage;

// The hunter's values: his weapon's, and what the talents of this hunt make of them.
struct GodGunsHeroInfo : BaseAnimalInfo
{
	GodGunsWeaponsDataInfo weapon;
	float moveSpeed = 0, shotPause = 1; // seconds between two shots
	int level = 1, exp = 0;
	int reviveCount = 0;

	explicit GodGunsHeroInfo(GodGunsStage& stage);
	void RefreshInfo(); // the weapon in use and the talents; his health stays
	void FullHP() { HP = maxHP; }
	bool AddExp(int addExp); // whether he has risen
	float ExpShare() const; // of the way to the next level
	void AddBigSkill(int talentUpId); // or its next level, ready at once

	// The first one that is ready and reaches as far as the next Murk; else his weapon's.
	std::shared_ptr<const SkillData> SkillFor(float distance, double now) const;
	void UseSkill(const SkillData& skill, double now) override;
	HitInfo HitPlayer(const SkillSendData& skill) const override;
	void Hit(int64_t hitHP) override;

private:
	struct Granted
	{
		std::shared_ptr<const SkillData> skill;
		double lastUse = -1e9;
	};
	bool GoesOn(const SkillData& skill, double now); // a beam that still burns
	GodGunsStage& stage;
	OrderedMap<int, Granted> bigSkills; // by skill, in the order in which talents gave them
	double lasersTime = 0; // when the beam that burns began
};

// He walks where the player pushes him, and shoots by himself.
class GodGunsHero : public BaseAnimal
{
public:
	GodGunsHeroInfo& heroInfo;
	Ref<BaseAnimal> attackTarget;
	optional<vec3> farTarget; // the next Murk, when it is too far to be seen

	GodGunsHero(std::shared_ptr<GodGunsHeroInfo> info, GodGunsStage& stage);
	void HeroControl(vec2 push, float dt); // of the stick: right and forward, up to 1
	void RefreshWeapon(bool isFullHP); // the player has taken another one
	void RemoveAttackEffect(); // flames and beams

protected:
	void FightUpdate() override;
	void DeadComplete() override;
	void DespawnAnimal() override {} // he stays where he fell

private:
	void Shoot(std::shared_ptr<const SkillData> skill, BaseAnimal& target);
	void Revive();
	GodGunsStage& stage;
	double nextShot = 0;
};

struct GodGunsMonsterInfo : BaseAnimalInfo
{
	enum Type
	{
		Normal = 1,
		Elite,
		Boss
	};
	int monsterType = 0;
	vector<int> Name; // a text

	void Init(int monsterID, const GodGunsStage& stage);
	HitInfo HitPlayer(const SkillSendData& skill) const override;
};

class GodGunsMonster : public Animal
{
public:
	const GodGunsMonsterInfo& monsterInfo;

	GodGunsMonster(std::shared_ptr<GodGunsMonsterInfo> info, GodGunsStage& stage);
	void Dead() override;

protected:
	void FightUpdate() override;
	float WalkSpeed() const override;

private:
	GodGunsStage& stage;
	double nextLook = 0, lastSight = 0; // of the hunter
};

}
