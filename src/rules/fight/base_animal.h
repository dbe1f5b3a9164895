#pragma once
#include "host/basics/ordered_map.h"
#include "host/basics/ref.h"
#include "rules/fight/animal_info.h"
#include "rules/fight/buff.h"
#include "rules/fight/fight_models.h"

namespace TessaryGame {

class FightEffect;
class FightField;
class SkillBase;

// A fighter on the field: where he is, what he does and what lies on him. Who he fights and how he decides is said by
// the classes of each kind of fight.
class BaseAnimal : public Tracked
{
public:
	const AnimalType animalType;
	const std::shared_ptr<BaseAnimalInfo> info;
	const FighterModel& model;
	float scale;

	FightField* field = nullptr; // set with the id when he enters it
	int animalID = 0; // never used again
	vec3 position{0};
	float yaw = 0;
	AnimalStateType animalStateType = AnimalStateType::none;
	std::shared_ptr<SkillBase> useSkill; // the one in progress
	vector<std::unique_ptr<BuffInfo>> buffList;
	OrderedMap<int, Ref<FightEffect>> effectDic; // flames and beams that he keeps

	BaseAnimal(AnimalType type, std::shared_ptr<BaseAnimalInfo> info);
	virtual ~BaseAnimal();
	void Step(float dt); // one frame

	// What he is seen doing. The number changes whenever it begins, also anew.
	AnimalActionStateType Action() const { return action; }
	int ActionNumber() const { return actionNumber; }
	float ActionSpeed() const;
	void SetSkin(AnimalActionStateType action);

	virtual void Move(vec3 point);
	void BegiMove(vec3 point) { goal = point; }
	void StopMove() { goal.reset(); }
	void Idle(bool isSetStopMove);
	void Attack(); // begins the blow of the skill in progress
	void Cheer();
	void Fear(); // runs some steps anywhere
	void Repulse(vec3 direction);
	void UpdateRoleToward(vec3 direction);
	void LookAt(vec3 point) { UpdateRoleToward(point - position); }
	vec3 Forward() const;
	vec3 Point(string_view name) const; // of his model, on the field

	virtual void Hit(const HitInfo& hit);
	virtual void AddHP(const HitInfo& hit);
	virtual void Dead();
	void AddBuff(std::unique_ptr<BuffInfo> buff);
	bool HasBuff(BuffType type) const;

	bool IsDead() const { return animalStateType == AnimalStateType::die; }
	bool IsCanFightUpdate() const;
	virtual bool IsCanMove() const { return IsCanFightUpdate() && !HasBuff(BuffType::coma); }

protected:
	virtual void FightUpdate() {} // decides what to do next
	virtual void AttackComplete() {}
	virtual void AttackGap() {}
	virtual void DeadComplete() {}
	virtual void DespawnAnimal(); // some time after his death
	virtual float WalkSpeed() const; // metres in a second
	double fearTime = 0;

private:
	void StepAction(float dt);
	void StepWalk(float dt);
	void Reach(FighterModel::Moment moment);

	AnimalActionStateType action = AnimalActionStateType::none;
	int actionNumber = 0;
	float actionTime = 0;
	size_t nextMoment = 0;
	optional<vec3> goal;
	vec3 push{0};
	double pushedUntil = 0, goneAt = 0;
};

}
