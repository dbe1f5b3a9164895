/*
 * Decides when effects strike and whom. Begin sets the clock and counters back, since a kept
 * effect can be shown again, and Step compares them with the field's time each frame. The blows
 * themselves, the buffs and any further effects go through the skill, which knows the amounts.
 * AxeEffect reuses the time windows of Colliding and changes only their times and the test for
 * touching.
 */
#include "rules/fight/hit_effects.h"
#include "rules/fight/fight_field.h"
#include "rules/fight/skill_base.h"

namespace TessaryGame {

// --- One target -------------------------------------------------------------------

void EffectHit::Begin()
{
	isHitCompleteCount = 0;
	nextTime = field.now + (info.checkTime.empty() ? 0 : info.checkTime.front());
}

// The first time counts twice: once before the first strike, once between it and the second.
void EffectHit::Step()
{
	// With times 0.2 and 0.5 it strikes about 0.2 and 0.4 seconds after it began, and finishes in
	// the frame after the second strike.
	if(isHitCompleteCount >= info.checkTime.size()) return Finish();
	if(field.now < nextTime) return;
	// A dead or lost target is spared, but the times run on.
	if(target && !target->IsDead()) skill->Strike(*target, info.type);
	nextTime = field.now + info.checkTime[isHitCompleteCount++];
}

// --- Everybody inside -------------------------------------------------------------

void Colliding::Begin()
{
	// A derived class may have put in its own times before; those win over the table.
	if(hitCheckTime.empty()) hitCheckTime = info.checkTime;
	window = 0;
	isOpen = false;
	hitAnimal.clear();
	nextTime = field.now + (hitCheckTime.empty() ? 0 : hitCheckTime.front());
	lastTime = field.now + info.seconds;
}

void Colliding::Step()
{
	if(!isShown) return;
	StepWindow();
	if(!isOpen) return;
	const auto meet = [this](BaseAnimal& who) {
		// Whoever was met in this window is passed over until the next one clears the list.
		if(!Contains(hitAnimal, who.animalID) && Touches(who)) Meet(who);
	};
	constexpr int enemies = 1, friends = 2;
	if(info.isSameCamp == enemies) field.Against(skill->side).Each(meet);
	if(info.isSameCamp == friends) field.SideOf(skill->side).Each(meet);
}

// The first opening does not count window up. Times 0.1 and 0.3 open it at 0.1 and anew at 0.2,
// and end it at 0.5. A looping effect stays at the first time and strikes again at that interval,
// until its seconds are over or, if it is kept, without end.
void Colliding::StepWindow()
{
	if(info.loop && end != End::Kept && field.now > lastTime) return Finish();
	if(hitCheckTime.empty() || field.now < nextTime) return;
	if(isOpen && !info.loop && ++window >= hitCheckTime.size())
	{
		// Closed as well as finished, because Step goes on after this call and would strike once
		// more.
		isOpen = false;
		return Finish();
	}
	isOpen = true;
	hitAnimal.clear();
	nextTime = field.now + hitCheckTime[window];
}

bool Colliding::Touches(const BaseAnimal& who) const
{
	// The nearest point of the beam: with length 5, somebody 7 ahead is measured from 5 and so is
	// 2 away. Length 0 makes it a plain circle.
	const float ahead = std::clamp(glm::dot(who.position - position, forward), 0.f, info.length);
	const vec3 way = who.position - position - forward * ahead;
	return glm::length(vec2(way.x, way.z)) < info.reach + who.model.radius;
}

void Colliding::Meet(BaseAnimal& who)
{
	hitAnimal.push_back(who.animalID);
	if(who.IsDead()) return;
	skill->Strike(who, info.type);
	// An entry that places no effect strikes the skill's target directly instead.
	for(const SkillEffect& entry : skill->Data().effects)
		if(entry.effectTime == SkillEffect::Struck && !skill->Place(entry, skill->Target(), position))
			skill->StrikeTarget();
	const BaseAnimal* const sender = skill->Sender();
	// Away from the sender, or from the effect if he is gone.
	if(info.isRepulse) who.Repulse(who.position - (sender ? sender->position : position));
	skill->CreateBuff(&who);
}

// --- Others, one after the other --------------------------------------------------

void PlayBackAddEffect::Begin()
{
	playIndex = 0;
	nextTime = field.now + (info.checkTime.empty() ? 0 : info.checkTime.front());
}

void PlayBackAddEffect::Step()
{
	if(playIndex >= info.checkTime.size()) return Finish();
	if(field.now < nextTime) return;
	const BaseAnimal* const main = skill->Target();
	for(const SkillEffect& entry : skill->Data().effects)
		if(entry.effectTime == SkillEffect::PlayBack &&
		    !skill->Place(entry, skill->Target(), main ? main->position : position))
			skill->StrikeTarget();
	// Here each time counts once: 0.1 and 0.3 give batches at 0.1 and 0.4 seconds. The check keeps
	// the index inside the list after the last batch.
	if(++playIndex < info.checkTime.size()) nextTime = field.now + info.checkTime[playIndex];
}

// --- Axes -------------------------------------------------------------------------

void AxeEffect::Begin()
{
	// Must be filled before Colliding::Begin, which would otherwise take the table's times. The
	// leading 0 opens the first window at once.
	hitCheckTime.assign(10, 0.2f);
	hitCheckTime.front() = 0;
	angular = 0;
	Colliding::Begin();
}

void AxeEffect::Step()
{
	constexpr float degreesEachFrame = 5;
	// 5 degrees a frame make 72 frames of striking, whatever the game time does.
	if(angular >= 360) return Finish();
	Colliding::Step();
	angular += degreesEachFrame;
}

vec3 AxeEffect::LeftAxe() const
{
	// With r = 1 it starts at the owner, is at (-1, 0, 1) after 90 degrees, at (0, 0, 2) after
	// 180, and then comes back on the other side.
	const float angle = glm::radians(angular);
	return {-std::sin(angle) * info.r, 0, (1 - std::cos(angle)) * info.r};
}

bool AxeEffect::Touches(const BaseAnimal& who) const
{
	const vec3 right(forward.z, 0, -forward.x), left = LeftAxe();
	// Both axes are equally far ahead, so only the sign of the sideways part differs.
	return std::ranges::any_of(array{left.x, -left.x}, [&](float aside) {
		const vec3 way = who.position - position - right * aside - forward * left.z;
		return glm::length(vec2(way.x, way.z)) < info.reach + who.model.radius;
	});
}

}
