/*
 * Runs one fighter through each frame: buffs act first, then the clip's time moves on, then he
 * either lies dead until his removal or decides and walks. Attack starts the clip of a blow, and
 * Reach runs the skill when the clip comes to its hit moment. Death, buffs and pushes hold him
 * back through animalStateType, HasBuff and pushedUntil. He needs field set before Step, and
 * useSkill set before Attack.
 */
#include "rules/fight/base_animal.h"
#include "config/fight_const.h"
#include "host/basics/random.h"
#include "rules/fight/fight_field.h"
#include "rules/fight/skill_base.h"

namespace TessaryGame {

namespace {

constexpr float pushSpeed = 10, pushSeconds = 0.3f, lyingSeconds = 1.5f, fearSteps = 3;

}

// The model is looked up through the member info, since values is already moved from, so info must
// stay declared ahead of model.
BaseAnimal::BaseAnimal(AnimalType type, std::shared_ptr<BaseAnimalInfo> values)
    : animalType(type),
      info(std::move(values)),
      model(FighterModel::Of(info->modelPath)),
      scale(float(AppConst::ModelScale))
{
}

BaseAnimal::~BaseAnimal() = default;

void BaseAnimal::Step(float dt)
{
	// Runs by index, because a tick may hit him and an override may then append to buffList. Ended
	// buffs are only marked elsewhere and leave the list right after this loop.
	for(size_t i = 0; i < buffList.size(); ++i) buffList[i]->Step(*this, field->now);
	std::erase_if(buffList, [](const auto& buff) { return buff->IsOver(); });
	StepAction(dt);
	if(IsDead())
	{
		if(field->now >= goneAt) DespawnAnimal();
		return;
	}
	if(field->isFighting) FightUpdate();
	StepWalk(dt);
}

// --- Actions ----------------------------------------------------------------------

float BaseAnimal::ActionSpeed() const
{
	switch(action)
	{
	case AnimalActionStateType::normalAttack: return info->normalPlaySeep;
	case AnimalActionStateType::bigSkill: return float(info->bigSkillPlaySeep);
	default: return 1;
	}
}

void BaseAnimal::SetSkin(AnimalActionStateType next)
{
	if(action == next) return;
	action = next;
	actionTime = 0;
	nextMoment = 0;
	++actionNumber;
}

void BaseAnimal::StepAction(float dt)
{
	if(action == AnimalActionStateType::none) return;
	actionTime += dt * ActionSpeed();
	const auto& moments = model.ActOf(action).moments;
	const int number = actionNumber;
	// Reach can start another action, which resets nextMoment and leaves moments belonging to the
	// old clip. The changed number stops the loop, and nextMoment is raised before the call so
	// that the reset holds.
	while(number == actionNumber && nextMoment < moments.size() && moments[nextMoment].first <= actionTime)
		Reach(moments[nextMoment++].second);
}

void BaseAnimal::Reach(FighterModel::Moment moment)
{
	switch(moment)
	{
	case FighterModel::AttackHit:
		// The local copy keeps the skill alive during Run, even if he dies in it and Dead clears
		// useSkill.
		if(const auto skill = useSkill; skill && skill->Run(SkillRunType::attackPlay)) useSkill.reset();
		break;
	case FighterModel::AttackGap: AttackGap(); break;
	case FighterModel::AttackComplete: AttackComplete(); break;
	case FighterModel::DeadComplete: DeadComplete(); break;
	}
}

void BaseAnimal::Idle(bool isSetStopMove)
{
	// The state attack bars him from deciding anew, so useSkill has to be cleared before Idle can
	// lead him out of it.
	if(useSkill || IsDead()) return;
	animalStateType = AnimalStateType::idle;
	if(isSetStopMove) StopMove();
	SetSkin(AnimalActionStateType::idle);
}

void BaseAnimal::Attack()
{
	if(IsDead() || !useSkill) return;
	animalStateType = AnimalStateType::attack;
	StopMove();
	if(const BaseAnimal* const target = useSkill->skillInfo.attackTarget.Get(); target && target != this)
		LookAt(target->position);
	action = AnimalActionStateType::none; // the same blow begins anew
	constexpr int bigSkill = 2;
	SetSkin(useSkill->skillInfo.skillData->attackPlay == bigSkill ? AnimalActionStateType::bigSkill
	                                                              : AnimalActionStateType::normalAttack);
}

void BaseAnimal::Cheer()
{
	if(IsDead()) return;
	animalStateType = AnimalStateType::cheer;
	SetSkin(AnimalActionStateType::cheer);
}

// --- Walking ----------------------------------------------------------------------

void BaseAnimal::Move(vec3 point)
{
	if(!IsCanMove()) return;
	animalStateType = AnimalStateType::move;
	BegiMove(point);
	SetSkin(AnimalActionStateType::move);
}

float BaseAnimal::WalkSpeed() const { return model.speed; }

void BaseAnimal::StepWalk(float dt)
{
	constexpr float aside = 0.3f; // of the pace
	const BaseAnimal* const target = useSkill ? useSkill->Target() : nullptr;
	// A push goes before everything else and leaves goal in place, so he walks on afterwards.
	if(field->now < pushedUntil)
		position = field->Inside(position + push * dt);
	else if(HasBuff(BuffType::Ice))
		return;
	else if(goal)
		field->Walk(*this, *goal, WalkSpeed() * dt);
	else if(target && target->animalType != animalType)
		field->MakeRoom(*this, target->position, WalkSpeed() * dt * aside);
}

void BaseAnimal::Repulse(vec3 direction)
{
	if(HasBuff(BuffType::Ice) || field->now < pushedUntil || IsDead()) return;
	direction.y = 0;
	const float length = glm::length(direction);
	// At speed 10 for 0.3 seconds he slides 3 units. Without a direction he stays put but still
	// cannot act for that time.
	push = length > 1e-5f ? direction / length * pushSpeed : vec3(0);
	pushedUntil = field->now + pushSeconds;
}

void BaseAnimal::Fear()
{
	const auto steps = [] { return Random::Int(0, 100) < 51 ? -fearSteps : fearSteps; };
	const float x = steps(), z = steps();
	// Both axes get 3 or -3, so he runs diagonally, about 4.2 units. Move may refuse, yet fearTime
	// is set all the same.
	Move(position + vec3(x, 0, z));
	fearTime = field->now;
}

void BaseAnimal::UpdateRoleToward(vec3 direction)
{
	if(direction.x != 0 || direction.z != 0) yaw = glm::degrees(std::atan2(direction.x, direction.z));
}

vec3 BaseAnimal::Forward() const { return {std::sin(glm::radians(yaw)), 0, std::cos(glm::radians(yaw))}; }

vec3 BaseAnimal::Point(string_view name) const
{
	// A scaled point (1, 2, 3) lies at (1, 2, 3) from him at yaw 0, and at (3, 2, -1) at yaw 90.
	const vec3 point = model.Point(name) * scale, ahead = Forward();
	return position + vec3(ahead.z, 0, -ahead.x) * point.x + vec3(0, point.y, 0) + ahead * point.z;
}

// --- Blows and buffs --------------------------------------------------------------

void BaseAnimal::Hit(const HitInfo& hit)
{
	if(IsDead()) return;
	// A shield of 30 lets 20 of a blow of 50 through. The watcher still hears of the full 50.
	int64_t rest = hit.num;
	for(const auto& buff : buffList)
		if(buff->buffData.buffType == BuffType::Shields && !buff->IsOver()) rest = buff->HitShields(rest);
	info->Hit(rest);
	field->watcher->WasHit(*this, hit);
	if(info->HP <= 0) Dead();
}

void BaseAnimal::AddHP(const HitInfo& hit)
{
	if(info->HP <= 0) return;
	info->AddHP(hit.num);
	field->watcher->WasHealed(*this, hit);
}

void BaseAnimal::Dead()
{
	if(IsDead()) return;
	animalStateType = AnimalStateType::die;
	useSkill.reset();
	StopMove();
	SetSkin(AnimalActionStateType::die);
	for(const auto& buff : buffList) buff->End();
	goneAt = field->now + lyingSeconds;
}

void BaseAnimal::DespawnAnimal() { field->Remove(*this); }

void BaseAnimal::AddBuff(std::unique_ptr<BuffInfo> buff)
{
	if(IsDead()) return;
	const BuffData& data = buff->buffData;
	const auto replaces = [&](const std::unique_ptr<BuffInfo>& old) {
		if(old->IsOver()) return false;
		const bool areShields = data.buffType == BuffType::Shields && old->buffData.buffType == data.buffType;
		return areShields || (data.isRefresh && old->buffData.buffKey == data.buffKey);
	};
	// Only the latest match ends. A new shield replaces the old one whatever its key, while other
	// buffs without isRefresh pile up.
	const auto last = std::find_if(buffList.rbegin(), buffList.rend(), replaces);
	if(last != buffList.rend()) (*last)->End();
	buffList.push_back(std::move(buff));
}

bool BaseAnimal::HasBuff(BuffType type) const
{
	return std::ranges::any_of(
	    buffList, [type](const auto& buff) { return buff->buffData.buffType == type && !buff->IsOver(); });
}

bool BaseAnimal::IsCanFightUpdate() const
{
	return !HasBuff(BuffType::Ice) && !useSkill && animalStateType != AnimalStateType::attack && !IsDead() &&
	    field->now >= pushedUntil;
}

}
