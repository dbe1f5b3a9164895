// The kinds of skills: what each puts on the field when it begins, when its blow lands, and when it is done.
#include "host/basics/random.h"
#include "rules/fight/bullets.h"
#include "rules/fight/fight_field.h"
#include "rules/fight/skill_base.h"

namespace TessaryGame {

namespace {

using enum SkillEffect::Time;

// Hands out references into the skill's own list, in the order of the row. ThunderStrikes keeps
// such a reference beyond the call.
template<class Do>
void EachEntry(SkillBase& skill, SkillEffect::Time time, Do&& action)
{
	for(const SkillEffect& entry : skill.Data().effects)
		if(entry.effectTime == time) action(entry);
}

void ShowStart(SkillBase& skill)
{
	EachEntry(skill, AtStart, [&](const SkillEffect& entry) { skill.Show(entry); });
}

void ShowCast(SkillBase& skill)
{
	EachEntry(skill, AtHit, [&](const SkillEffect& entry) { skill.Show(entry); });
}

// --- Attacks on one fighter, and on all around ------------------------------------

void NormalAttackLands(SkillBase& skill)
{
	const BaseAnimal* const target = skill.Target();
	// A skill without effects has nothing on the field that could strike, so the blow is dealt
	// directly. The same happens below for an entry that Place can't put there.
	if(skill.Data().effects.empty()) skill.StrikeTarget();
	EachEntry(skill, AtHit, [&](const SkillEffect& entry) {
		const vec3 own = target ? target->position : vec3(0);
		if(!skill.Place(entry, skill.Target(), own)) skill.StrikeTarget();
	});
}

void ScopeLands(SkillBase& skill)
{
	skill.PlaceAll(AtHit);
	skill.CreateBuff(nullptr);
}

// --- Bullets ----------------------------------------------------------------------

void ShootLands(SkillBase& skill)
{
	ShowCast(skill);
	skill.PlaceAll(Shot);
}

// 0, 15, -15, 30, -30 ... degrees
float FanAngle(int shot) { return 15.f * float((shot + 1) / 2) * (shot % 2 ? 1 : -1); }

// Turns a direction about the vertical axis and drops its height: (0, 0, 1) by 90 degrees becomes
// (1, 0, 0).
vec3 Turned(vec3 way, float degrees)
{
	const float s = std::sin(glm::radians(degrees)), c = std::cos(glm::radians(degrees));
	return {way.x * c + way.z * s, 0, way.z * c - way.x * s};
}

// The direction on the ground, of length 1. Points that lie almost above one another give zero
// instead of a division by nearly nothing.
vec3 LevelWay(vec3 from, vec3 to)
{
	const vec3 way(to.x - from.x, 0, to.z - from.z);
	const float length = glm::length(way);
	return length > 1e-5f ? way / length : vec3(0);
}

void FanLands(SkillBase& skill)
{
	// Comes before the check of the target, so the cast is seen even if the target is gone by now.
	ShowCast(skill);
	const BaseAnimal* const target = skill.Target();
	if(!target) return;
	EachEntry(skill, Shot, [&](const SkillEffect& entry) {
		for(int shot = 0; shot < skill.skillInfo.count; ++shot)
		{
			const vec3 from = skill.GetEffectPoint(entry, skill.Target());
			const vec3 way = Turned(LevelWay(from, target->position), FanAngle(shot));
			// Must be set before Place, as it tells the next bullet where to fly. The point lies
			// at full reach, however near the target is: with a reach of 6 and three shots, the
			// points are 6 away at 0, 15 and -15 degrees.
			skill.skillInfo.hitPoint = from + way * skill.Data().dis;
			skill.Place(entry, skill.Target());
		}
	});
}

// --- Flames and beams that stay with their fighter --------------------------------

FightEffect* ShowKept(SkillBase& skill, const SkillEffect& entry, int key)
{
	// Keeps one effect per key with the sender. The first use places it, later ones show it again
	// and restart it, so that repeated attacks don't pile up effects. Gives null without a sender,
	// for an entry without an effect, or when Place makes none.
	BaseAnimal* const sender = skill.Sender();
	if(!sender || entry.effectPath.id == 0) return nullptr;
	if(FightEffect* const kept = sender->effectDic[key].Get())
	{
		kept->isShown = true;
		kept->Begin();
		return kept;
	}
	const BaseAnimal* const target = skill.Target();
	FightEffect* const made =
	    skill.Place(entry, skill.Target(), target ? optional(target->position) : optional<vec3>(), true);
	sender->effectDic.Set(key, made);
	return made;
}

// Takes the entries of AtStart, though it runs when the blow lands. FlameEnds looks them up by the
// same key, so the two have to change together.
void FlameLands(SkillBase& skill)
{
	EachEntry(skill, AtStart, [&](const SkillEffect& entry) { ShowKept(skill, entry, entry.effectPath.id); });
}

void FlameEnds(SkillBase& skill)
{
	EachEntry(skill, AtStart, [&](const SkillEffect& entry) {
		BaseAnimal* const sender = skill.Sender();
		const Ref<FightEffect>* const kept = sender ? sender->effectDic.Find(entry.effectPath.id) : nullptr;
		// Hidden, not removed: the next FlameLands finds it in effectDic and shows it again.
		if(kept && *kept) (*kept)->isShown = false;
	});
}

void LasersLand(SkillBase& skill)
{
	// Leaves room for the beam's number in the key: beam 3 of effect 7 is kept under 703. A
	// hundredth beam would take the first key of the next effect.
	constexpr int beams = 100; // at most, each with an effect of its own
	EachEntry(skill, AtHit, [&](const SkillEffect& entry) { ShowKept(skill, entry, entry.effectPath.id); });
	EachEntry(skill, Shot, [&](const SkillEffect& entry) {
		// Kept beams are aimed anew with each blow, since sender and target may have moved. The
		// sender needs no check here, because ShowKept returns nothing without one.
		for(int beam = 0; beam < skill.skillInfo.count; ++beam)
			if(FightEffect* const one = ShowKept(skill, entry, entry.effectPath.id * beams + beam))
				one->Aim(skill.GetEffectPoint(entry, skill.Target()),
				    Turned(LevelWay(skill.Sender()->position, one->position), FanAngle(beam)));
	});
}

// --- Lightning and thunder --------------------------------------------------------

void LightningLands(SkillBase& skill)
{
	skill.PlaceAll(AtHit);
	BaseAnimal* const target = skill.Target();
	if(!target || !skill.Sender()) return;
	EachEntry(skill, Flash, [&](const SkillEffect& entry) {
		// The main target counts as the first one struck, so a count of 4 leaves 3 for the chain.
		// It is entered in hitAnimal before the first line is drawn. An entry of Flash gets a
		// chain of its own.
		auto chain = std::make_shared<ChainLightningBullet::Chain>(skill.skillInfo.count - 1);
		chain->hitAnimal.push_back(target->animalID);
		ChainLightningBullet::CreateLine(skill, entry, *skill.Sender(), entry.effectPointName, *target, chain);
	});
}

struct Thunder
{
	// Strikes begun so far, including one that still waits for its moment.
	int count = 0;
	// The animalID of those already chosen. Ids stay usable after a fighter has left the field.
	vector<int> hitAnimalDic;
};

// Strikes one after the other, each time somebody else near the sender.
void ThunderStrikes(SkillBase& skill, const SkillEffect& entry, std::shared_ptr<Thunder> thunder)
{
	// Chooses somebody now, strikes him after this wait and then calls itself for the next. With a
	// count of 3 and one entry, the strikes come 0.2, 0.4 and 0.6 seconds after the blow. It stops
	// early when the sender is gone or nobody new is within reach.
	constexpr float wait = 0.2f;
	const BaseAnimal* const sender = skill.Sender();
	if(!sender || thunder->count >= skill.skillInfo.count) return;
	++thunder->count;
	vector<BaseAnimal*> near;
	skill.field.Against(skill.side).Each([&](BaseAnimal& one) {
		const bool isNear = glm::distance(one.position, sender->position) < skill.Data().dis;
		if(isNear && !one.IsDead() && !Contains(thunder->hitAnimalDic, one.animalID)) near.push_back(&one);
	});
	if(near.empty()) return;
	BaseAnimal& struck = *near[size_t(Random::Int(0, int(near.size())))];
	thunder->hitAnimalDic.push_back(struck.animalID);
	// The shared pointer keeps the skill alive while it waits, and with it the list that entry
	// refers to. The target is held by a Ref, as he may be gone by then: his strike is dropped,
	// but the series goes on.
	skill.field.After(wait, [kept = skill.shared_from_this(), &entry, thunder, one = Ref<BaseAnimal>(struck)] {
		if(one) kept->Place(entry, one.Get(), one->position);
		ThunderStrikes(*kept, entry, thunder);
	});
}

void ThunderLands(SkillBase& skill)
{
	// One record for all entries: they share the count, and nobody is chosen twice even if the row
	// has several.
	const auto thunder = std::make_shared<Thunder>();
	EachEntry(skill, Impact, [&](const SkillEffect& entry) { ThunderStrikes(skill, entry, thunder); });
}

// --- All of them ------------------------------------------------------------------

struct SkillKind
{
	void (*begins)(SkillBase&);
	void (*lands)(SkillBase&);
	void (*ends)(SkillBase&);
};

// Fills the steps that a kind doesn't use, so that Run can call them without a check for null.
void Nothing(SkillBase&) {}
void PlaceStart(SkillBase& skill) { skill.PlaceAll(AtStart); }

// The place in this table is the skillType, so a new kind goes at the end and none may be moved.
constexpr SkillKind kinds[]{
    {Nothing, Nothing, Nothing}, {ShowStart, NormalAttackLands, Nothing}, // 1 a blow
    {Nothing, ScopeLands, Nothing}, // 2 an area
    {Nothing, ShootLands, Nothing}, // 3 thrown to a place
    {PlaceStart, ShootLands, Nothing}, // 4 a bullet that follows
    {Nothing, ShootLands, Nothing}, // 5 thrown at somebody
    {ShowStart, FanLands, Nothing}, // 6 a fan of bullets
    {Nothing, FlameLands, FlameEnds}, // 7
    {Nothing, LightningLands, Nothing}, // 8
    {Nothing, ThunderLands, Nothing}, // 9
    {Nothing, LasersLand, Nothing}, // 10
};

}

bool SkillBase::Run(SkillRunType type)
{
	const size_t number = size_t(Data().skillType);
	// A type outside the table falls back to entry 0, which does nothing. A negative one becomes a
	// huge number as size_t and ends there too.
	const SkillKind& kind = kinds[number < std::size(kinds) ? number : 0];
	if(type == SkillRunType::createSkill)
	{
		// The sender attacks whatever the kind is, even one that puts nothing on the field.
		if(BaseAnimal* const sender = Sender()) sender->Attack();
		kind.begins(*this);
	}
	if(type == SkillRunType::attackPlay) kind.lands(*this);
	// The other steps, updateSkill among them, leave the skill running.
	if(type != SkillRunType::attackComplete) return false;
	kind.ends(*this);
	return true;
}

}
