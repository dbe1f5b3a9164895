/*
 * Builds the object that acts out an effect and keeps it in place on the fighter who carries it.
 * Aim turns a field position and heading into values seen from the carrier, and FollowCarrier
 * turns them back. A position written directly into a carried effect therefore lasts only until
 * the next FollowCarrier; Aim makes it last.
 */
#include "rules/fight/bullets.h"
#include "rules/fight/fight_field.h"
#include "rules/fight/hit_effects.h"
#include "rules/fight/skill_base.h"

namespace TessaryGame {

// The argument is emptied by the move, so field is read through the member skill, which is
// declared before it and thus set first.
FightEffect::FightEffect(const EffectInfo& info, std::shared_ptr<SkillBase> skillOfIt, End end)
    : info(info),
      skill(std::move(skillOfIt)),
      end(end),
      field(skill->field)
{
}

std::unique_ptr<FightEffect> FightEffect::Make(const EffectInfo& info, std::shared_ptr<SkillBase> skill, bool isKept)
{
	// isKept matters only to kinds that would otherwise fade; bullets and axes are TakenAway
	// either way.
	const End fades = isKept ? End::Kept : End::ByItself, flies = End::TakenAway;
	switch(info.kind)
	{
	case EffectShape::EffectHit: return std::make_unique<EffectHit>(info, std::move(skill), fades);
	case EffectShape::Colliding: return std::make_unique<Colliding>(info, std::move(skill), fades);
	case EffectShape::PlayBackAddEffect: return std::make_unique<PlayBackAddEffect>(info, std::move(skill), fades);
	case EffectShape::AxeEffect: return std::make_unique<AxeEffect>(info, std::move(skill), flies);
	case EffectShape::BulletStraightLine: return std::make_unique<BulletStraightLine>(info, std::move(skill), flies);
	case EffectShape::HalfMonthBullet: return std::make_unique<HalfMonthBullet>(info, std::move(skill), flies);
	case EffectShape::LineBullet: return std::make_unique<LineBullet>(info, std::move(skill), flies);
	case EffectShape::ParabolaBullet: return std::make_unique<ParabolaBullet>(info, std::move(skill), flies);
	case EffectShape::ChainLightningBullet:
		return std::make_unique<ChainLightningBullet>(info, std::move(skill), flies);
	case EffectShape::Seen: break;
	}
	return std::make_unique<FightEffect>(info, std::move(skill), fades);
}

void FightEffect::SetCarrier(BaseAnimal& one)
{
	carrier = one;
	Aim(position, forward);
}

void FightEffect::Aim(vec3 place, vec3 way)
{
	position = place;
	// A zero way keeps the old heading.
	if(way != vec3(0)) forward = way;
	if(!carrier) return;
	// The offset is sideways, up and ahead of the carrier. If he faces +x and the effect is 2
	// units further along x, it becomes (0, 0, 2) and stays 2 ahead of him however he turns.
	const vec3 ahead = carrier->Forward(), from = position - carrier->position;
	offset = {from.x * ahead.z - from.z * ahead.x, from.y, from.x * ahead.x + from.z * ahead.z};
	turn = std::atan2(forward.x, forward.z) - glm::radians(carrier->yaw);
}

void FightEffect::FollowCarrier()
{
	if(!carrier) return;
	const vec3 ahead = carrier->Forward(), right(ahead.z, 0, -ahead.x);
	position = carrier->position + right * offset.x + vec3(0, offset.y, 0) + ahead * offset.z;
	const float angle = turn + glm::radians(carrier->yaw);
	// The heading comes back level: a slope in forward is lost here.
	forward = {std::sin(angle), 0, std::cos(angle)};
}

void FightEffect::LookAt(vec3 point)
{
	// Too short a way has no direction and would divide by almost nothing, so the old heading
	// stays.
	const vec3 way = point - position;
	const float length = glm::length(way);
	if(length > 1e-5f) forward = way / length;
}

}
