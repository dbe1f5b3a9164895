/*
 * Runs a fight frame by frame: time moves on, fighters act, effects follow and strike, delayed
 * calls fire, and last of all those who left and what is over are dropped. That order lets
 * fighters and effects come and go in the middle of a frame without breaking the loops. The second
 * half steers walkers on the level plane, around enemies and beside friends. The watcher is told
 * of what comes and goes but decides nothing here.
 */
#include "rules/fight/fight_field.h"
#include "host/host.h"

namespace TessaryGame {

// --- Sides ------------------------------------------------------------------------

void Fighters::Add(std::unique_ptr<BaseAnimal> one)
{
	if(freed.empty()) return places.push_back(std::move(one));
	places[freed.back()] = std::move(one);
	freed.pop_back();
}

// The place stays behind empty instead of being erased, so a running Each keeps its index. The
// caller becomes the owner; null means that he is not on this side, or no longer.
std::unique_ptr<BaseAnimal> Fighters::Remove(const BaseAnimal& one)
{
	const auto place = std::ranges::find(places, &one, &std::unique_ptr<BaseAnimal>::get);
	if(place == places.end()) return nullptr;
	freed.push_back(size_t(place - places.begin()));
	return std::move(*place);
}

BaseAnimal* Fighters::Find(int animalID) const
{
	for(const auto& one : places)
		if(one && one->animalID == animalID) return one.get();
	return nullptr;
}

// --- Time -------------------------------------------------------------------------

namespace {

// Stands in when nobody watches, so that the field can call its watcher without a check.
FightWatcher& Nobody()
{
	static FightWatcher nobody;
	return nobody;
}

// The count lies outside the field, so a new field does not start again at 1.
int NextAnimalID()
{
	struct State
	{
		int maxAnimalID = 0;
	};
	return ++Module<State>().maxAnimalID;
}

}

FightField::FightField() : watcher(&Nobody()) {}
FightField::~FightField() = default;

void FightField::Step(float dt)
{
	now += dt;
	for(const AnimalType side : {AnimalType::hero, AnimalType::monster})
		SideOf(side).Each([dt](BaseAnimal& one) { one.Step(dt); });
	// Fighters have stepped by now, so an effect that one of them placed in this frame is counted
	// and gets its first step at once.
	const size_t known = effects.size(); // those that come now begin in the next frame
	for(size_t i = 0; i < known; ++i)
	{
		effects[i]->FollowCarrier();
		if(!effects[i]->IsOver()) effects[i]->Step();
	}
	// Going by index lets an action call After while the list grows. The entry is emptied before
	// its action runs, and what is added with a delay of 0 still runs in this same loop.
	for(size_t i = 0; i < calls.size(); ++i)
		if(calls[i].action && now >= calls[i].time) std::exchange(calls[i].action, nullptr)();
	std::erase_if(calls, [](const Call& call) { return !call.action; });
	// Those who left are destroyed only here, so whoever still refers to them within the frame
	// finds them alive. It has to precede the clearing of effects, because a lost carrier is what
	// ends the effects he carries.
	gone.clear();
	std::erase_if(effects, [this](const auto& effect) {
		if(effect->IsOver()) watcher->IsOver(*effect);
		return effect->IsOver();
	});
}

void FightField::After(double seconds, Action action) { calls.push_back({now + seconds, std::move(action)}); }

// --- Coming and going -------------------------------------------------------------

BaseAnimal& FightField::Add(std::unique_ptr<BaseAnimal> one)
{
	// The reference is taken before the pointer is given away. Field and ID are set before Idle,
	// so that he starts with both.
	BaseAnimal& added = *one;
	added.field = this;
	added.animalID = NextAnimalID();
	SideOf(added.animalType).Add(std::move(one));
	added.Idle(false);
	return added;
}

void FightField::Remove(BaseAnimal& one)
{
	watcher->HasLeft(one);
	if(auto leaving = SideOf(one.animalType).Remove(one)) gone.push_back(std::move(leaving));
}

FightEffect& FightField::Add(std::unique_ptr<FightEffect> effect)
{
	FightEffect& added = *effects.emplace_back(std::move(effect));
	// It has begun before the watcher sees it, and its place and target must be set before it is
	// added.
	added.Begin();
	watcher->WasPlaced(added);
	return added;
}

// Null if nobody on that side has at least 1 HP left.
BaseAnimal* FightField::Nearest(const Fighters& side, vec3 place) const
{
	BaseAnimal* nearest = nullptr;
	float least = 0;
	side.Each([&](BaseAnimal& one) {
		const float distance = glm::distance(one.position, place);
		if(one.info->HP < 1 || (nearest && distance >= least)) return;
		nearest = &one;
		least = distance;
	});
	return nearest;
}

// --- Walking ----------------------------------------------------------------------

namespace {

// The distance between their middles at which the two just touch.
float Width(const BaseAnimal& a, const BaseAnimal& b) { return a.model.radius + b.model.radius; }

vec3 Level(vec3 way) { return {way.x, 0, way.z}; }

template<class Do>
void EachOther(const FightField& field, const BaseAnimal& one, Do&& action)
{
	for(const Fighters* const side : {&field.heroes, &field.monsters})
		side->Each([&](const BaseAnimal& other) {
			if(&other != &one && !other.IsDead()) action(other);
		});
}

}

// Each direction has its own limit, and half.y bounds z: with half (10, 0) x stays within -10 and
// 10 while z is free.
vec3 FightField::Inside(vec3 place) const
{
	if(half.x > 0) place.x = std::clamp(place.x, -half.x, half.x);
	if(half.y > 0) place.z = std::clamp(place.z, -half.y, half.y);
	return place;
}

// Friends let each other through: only half of them is in the way.
float FightField::Room(const BaseAnimal& a, const BaseAnimal& b) const
{
	// Two fighters of radius 0.35 need 0.7 as enemies, but 0.35 plus apart as friends.
	return a.animalType == b.animalType ? Width(a, b) / 2 + apart : Width(a, b);
}

// Past the nearest enemy who stands in the way, on the side that is shorter.
vec3 FightField::AroundOthers(const BaseAnimal& one, vec3 goal, vec3 way) const
{
	constexpr float lookAhead = 0.6f;
	const BaseAnimal* obstacle = nullptr;
	float nearest = 0;
	EachOther(*this, one, [&](const BaseAnimal& other) {
		const vec3 to = Level(other.position - one.position);
		// way has length 1, so this is how far along it the other stands; the cross product below
		// is how far he stands beside it.
		const float room = Room(one, other), ahead = glm::dot(to, way);
		// Whoever stands at the goal is the one to walk up to, not an obstacle.
		const bool isGoal = glm::distance(Level(other.position), Level(goal)) < room / 2;
		if(one.animalType == other.animalType) return;
		if(isGoal || ahead <= 0 || ahead > room + lookAhead || std::abs(to.x * way.z - to.z * way.x) >= room) return;
		if(obstacle && ahead >= nearest) return;
		obstacle = &other;
		nearest = ahead;
	});
	if(!obstacle) return way;
	const vec3 to = Level(obstacle->position - one.position);
	const float room = Room(one, *obstacle), distance = std::max(glm::length(to), 1e-3f);
	// Turns from the straight line to the obstacle onto the tangent of its circle. With an enemy 1
	// ahead and room 0.7 the turn is asin(0.7), about 44 degrees, which passes him at exactly 0.7.
	// If he is already nearer than room, the ratio is held at 1 and the way leads square to him.
	const float side = to.x * way.z - to.z * way.x >= 0 ? -1.f : 1.f;
	const float turn = side * std::asin(std::min(room / distance, 1.f));
	const vec3 straight = to / distance;
	return {straight.x * std::cos(turn) + straight.z * std::sin(turn), 0,
	    straight.z * std::cos(turn) - straight.x * std::sin(turn)};
}

// Out of those he has run into, but not faster than he walks. Friends make him step aside and never hold him up.
vec3 FightField::ApartFromOthers(const BaseAnimal& one, vec3 way, float most) const
{
	vec3 apart(0);
	const vec3 right(way.z, 0, -way.x);
	EachOther(*this, one, [&](const BaseAnimal& other) {
		const vec3 from = Level(one.position - other.position);
		const float distance = glm::length(from), missing = Room(one, other) - distance;
		if(missing <= 0) return;
		// A friend pushes only sideways, to the side on which one already stands, so it costs no
		// headway. An enemy pushes straight away, or to the right if both stand on the same spot.
		if(one.animalType == other.animalType)
			apart += right * (glm::dot(from, right) < 0 ? -missing : missing);
		else
			apart += (distance > 1e-3f ? from / distance : right) * missing;
	});
	const float length = glm::length(apart);
	return length > most ? apart * (most / length) : apart;
}

// The step never overshoots the goal, and the push away from others is limited to length
// separately, so both together move him at most twice length. Within 0.001 of the goal nothing
// happens, as there is no direction left.
void FightField::Walk(BaseAnimal& one, vec3 goal, float length) const
{
	const vec3 to = Level(goal - one.position);
	const float distance = glm::length(to);
	if(distance < 1e-3f) return;
	const vec3 way = AroundOthers(one, goal, to / distance);
	one.UpdateRoleToward(way);
	one.position = Inside(one.position + way * std::min(length, distance) + ApartFromOthers(one, way, length));
}

// Slides him along a circle around the target, so that his distance to it stays the same. Nothing
// changes if no friend is too near.
void FightField::MakeRoom(BaseAnimal& one, vec3 target, float most) const
{
	constexpr float room = 0.9f, near = 0.1f; // the last bit is slow, so that nobody trembles between two others
	const vec3 way = Level(one.position - target);
	const float distance = glm::length(way);
	if(distance < 1e-3f) return;
	const vec3 right = vec3(-way.z, 0, way.x) / distance;
	float aside = 0;
	EachOther(*this, one, [&](const BaseAnimal& other) {
		if(one.animalType != other.animalType) return;
		const vec3 from = Level(one.position - other.position);
		// Asks for a little less than the full room: with radii of 0.35 and apart 0 it is 0.63, so
		// friends 0.5 from each other miss 0.13.
		const float missing = std::max(Width(one, other), Room(one, other)) * room - glm::length(from);
		if(missing <= 0) return;
		const float side = glm::dot(from, right);
		// Two who stand in one line with the target have no clear side; the lower ID goes right
		// and the other left, so they part.
		const bool isRight = std::abs(side) > 0.01f ? side > 0 : one.animalID < other.animalID;
		aside += isRight ? missing : -missing;
	});
	if(aside == 0) return;
	// From 0.1 missing on he moves by the full most, with 0.05 by half of it.
	const vec3 next = way + right * std::clamp(aside / near, -1.f, 1.f) * most;
	// one.position - way is the target's place at his own height. The sideways step would lead
	// outwards, so it is scaled back to the old distance.
	one.position = Inside(one.position - way + next * (distance / glm::length(next)));
	one.LookAt(target);
}

}
