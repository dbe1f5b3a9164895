/*
 * Moves projectiles and flashes frame by frame until they reach somebody or a point, then has
 * their skill place the effects and calls Finish. Begin notes the start and the aim, and Step goes
 * one frame further. Bullets that pass through enemies and flashes that leap remember animalIDs,
 * so that nobody is taken twice. Speeds are per Step, not per second.
 */
#include "rules/fight/bullets.h"
#include "rules/fight/fight_field.h"
#include "rules/fight/skill_base.h"

namespace TessaryGame {

namespace {

constexpr const char* middle = "hitPoint";

// Whether the effect has arrived; else it has come nearer by one frame's way.
bool Fly(FightEffect& bullet, vec3 to)
{
	bullet.LookAt(to);
	// moveSpeed 0.5 at distance 1.2 leaves 0.7, then 0.2, and the third call arrives without
	// moving, so position may lie a little short of the aim.
	if(glm::distance(bullet.position, to) <= bullet.info.moveSpeed) return true;
	bullet.position += bullet.forward * bullet.info.moveSpeed;
	return false;
}

}

// --- Following --------------------------------------------------------------------

void BulletStraightLine::Begin() { hitPoint = target ? target->Point(middle) : position; }

void BulletStraightLine::Step()
{
	const bool isAlive = target && !target->IsDead();
	if(!Fly(*this, isAlive ? target->Point(middle) : hitPoint)) return;
	// If the target has fallen, the effects are placed at the spot with nobody given.
	for(const SkillEffect& entry : skill->Data().effects)
		if(entry.effectTime == SkillEffect::Impact) skill->Place(entry, isAlive ? target.Get() : nullptr, position);
	Finish();
}

// --- Straight on ------------------------------------------------------------------

void HalfMonthBullet::Begin()
{
	hitPoint = skill->skillInfo.hitPoint;
	hitAnimal.clear();
	LookAt(hitPoint);
}

void HalfMonthBullet::Step()
{
	if(Fly(*this, hitPoint)) return Burst();
	field.Against(skill->side).Each([this](BaseAnimal& who) {
		const vec3 way = who.position - position;
		// Height is left out: reach 1 and radius 0.5 touch within 1.5 on the ground, however high
		// the bullet flies.
		const bool touches = glm::length(vec2(way.x, way.z)) < info.reach + who.model.radius;
		// IsOver is asked for each enemy, since HasStruck may have burst the bullet earlier in
		// this same round.
		if(IsOver() || !touches || who.IsDead() || Contains(hitAnimal, who.animalID)) return;
		skill->Strike(who, info.type);
		hitAnimal.push_back(who.animalID);
		HasStruck();
	});
}

void HalfMonthBullet::Burst()
{
	skill->PlaceAll(SkillEffect::Impact, position);
	Finish();
}

void LineBullet::Begin()
{
	HalfMonthBullet::Begin();
	hitCount = skill->skillInfo.bulletHitCount;
}

void LineBullet::HasStruck()
{
	// A count of 3 bursts at the third enemy, and 0 at the first.
	if(--hitCount <= 0) Burst();
}

// --- In an arc --------------------------------------------------------------------

namespace {

bool Follows(const SkillBase& skill)
{
	constexpr int thrownAtSomebody = 5;
	return skill.Data().skillType == thrownAtSomebody;
}

float HeightFor(float distance) { return distance < 1 ? 0.5f : distance < 5 ? 2.f : distance < 10 ? 3.f : 4.f; }

// Turns from one direction to the other and takes on its length.
vec3 Slerp(vec3 from, vec3 to, float part)
{
	const float a = glm::length(from), b = glm::length(to);
	const float angle = std::acos(std::clamp(glm::dot(from, to) / (a * b), -1.f, 1.f));
	// The negated test also catches the not-a-number angle that a zero length gives. A tiny angle
	// would divide by nearly zero below.
	if(!(angle > 1e-4f)) return glm::mix(from, to, part);
	const vec3 way = (from / a * std::sin((1 - part) * angle) + to / b * std::sin(part * angle)) / std::sin(angle);
	return way * glm::mix(a, b, part);
}

}

void ParabolaBullet::Begin()
{
	beginPoint = position;
	endPoint = !target ? position : Follows(*skill) ? target->Point(middle) : target->position;
	height = HeightFor(glm::distance(beginPoint, endPoint));
	moveTime = 0.1f;
	count = skill->skillInfo.count;
}

void ParabolaBullet::Step()
{
	constexpr float eachFrame = 0.1f; // units along the straight way
	if(Follows(*skill) && target && !target->IsDead()) endPoint = target->Point(middle);
	// At distance 5 each frame adds 0.02, so it lands after about 45 frames. Start and end in one
	// place give infinity, which the test below takes as landed.
	moveTime += eachFrame / glm::distance(beginPoint, endPoint);
	if(!(moveTime < 1)) return Land();
	// height lowers the centre of the circle: for level points 8 apart it is 3, the radius 5, and
	// the top 2 above the straight way.
	const vec3 center = (beginPoint + endPoint) / 2.f - vec3(0, height, 0);
	const vec3 next = center + Slerp(beginPoint - center, endPoint - center, moveTime);
	LookAt(next);
	position = next;
}

void ParabolaBullet::Land()
{
	Finish();
	const bool follows = Follows(*skill);
	if(follows && (!target || target->IsDead())) return;
	for(const SkillEffect& entry : skill->Data().effects)
		if(entry.effectTime == SkillEffect::Impact || entry.effectTime == SkillEffect::Struck)
			skill->Place(entry, skill->Target(), position);
	skill->CreateBuff(follows ? target.Get() : nullptr);
	Burst();
}

void ParabolaBullet::Burst()
{
	constexpr vec3 ways[]{{0, 0, 3}, {0, 0, -3}, {3, 0, 0}, {-3, 0, 0}};
	const SkillEffect* const piece = skill->Data().First(SkillEffect::Split);
	// At most four pieces come, one for each way, and their count of 0 keeps them from bursting in
	// turn.
	for(int i = 0; piece && i < std::min(count, int(std::size(ways))); ++i)
		if(auto* const one = dynamic_cast<ParabolaBullet*>(skill->Put(piece->effectPath, position, ways[i])))
		{
			one->count = 0;
			one->target = target;
			if(!Follows(*skill)) one->endPoint = position + ways[i];
			one->height = HeightFor(glm::distance(one->beginPoint, one->endPoint));
		}
}

// --- From fighter to fighter ------------------------------------------------------

void ChainLightningBullet::CreateLine(SkillBase& skill, const SkillEffect& entry, BaseAnimal& from,
    const string& fromPoint, BaseAnimal& to, std::shared_ptr<Chain> chain)
{
	auto* const line =
	    dynamic_cast<ChainLightningBullet*>(skill.Put(entry.effectPath, from.Point(fromPoint), from.Forward()));
	if(!line) return;
	line->from = from;
	line->fromPoint = fromPoint;
	line->target = to;
	line->line = &entry;
	line->chain = std::move(chain);
	if(const SkillEffect* const strike = skill.Data().First(SkillEffect::Impact))
		line->strike = skill.Place(*strike, &to, to.Point(middle));
}

void ChainLightningBullet::Step()
{
	constexpr int frames = 10;
	constexpr float leap = 5, modelLength = 6;
	// Ten frames only hold the flash between both ends, then the eleventh finishes it and leaps. A
	// way of 9 gives a stretch of 1.5.
	if(playCount++ < frames)
	{
		if(from) position = from->Point(fromPoint);
		const vec3 end = target ? target->Point(middle) : position;
		LookAt(end);
		stretch = glm::distance(position, end) / modelLength;
		return;
	}
	Finish();
	if(strike) strike->Finish();
	if(!target || chain->leaps < 1) return;
	BaseAnimal* next = nullptr;
	field.Against(skill->side).Each([&](BaseAnimal& one) {
		// Takes the first one found within 5 units, not the nearest. The first target must already
		// be in hitAnimal, or the flash could leap from him to himself.
		const bool isNear = glm::distance(one.position, target->Point(middle)) <= leap;
		if(!next && isNear && !one.IsDead() && !Contains(chain->hitAnimal, one.animalID)) next = &one;
	});
	if(!next) return;
	chain->hitAnimal.push_back(next->animalID);
	--chain->leaps;
	CreateLine(*skill, *line, *target, middle, *next, chain);
}

}
