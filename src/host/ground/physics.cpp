/*
 * Finds out which colliders touch and what a ray hits, both by way of Volume. Colliders enter one
 * shared list when shown and leave it when hidden. StepContacts tells the components beside a
 * trigger about each other collider inside it, in every step that the two overlap; Cast looks only
 * at those that are no triggers.
 */
#include "host/files/fields.h"
#include "host/ground/volume.h"
#include "host/host.h"
#include "host/steps.h"

namespace host {

HOST_COMPONENT(Collider, shape, centre, size, trigger)

namespace {

struct Colliders
{
	vector<Collider*> live;
};

// Holds Refs, since a Contact may remove either side before its pair has its turn.
struct Pair
{
	Ref<Object> trigger;
	Ref<Collider> other;
};

// All pairs are found before anybody hears of one, since what they do may change everything.
vector<Pair> FindPairs()
{
	struct Placed
	{
		Collider* collider;
		Volume volume;
	};
	vector<Placed> triggers, others;
	for(Collider* collider : Module<Colliders>().live)
		if(collider->enabled) (collider->trigger ? triggers : others).push_back({collider, {}});
	// Volumes are worked out only when there is a trigger to test them against.
	if(triggers.empty()) return {};
	for(auto* list : {&triggers, &others})
		for(Placed& placed : *list) placed.volume = Volume(*placed.collider);
	vector<Pair> pairs;
	// Triggers do not notice one another, nor the colliders on their own object.
	for(const Placed& trigger : triggers)
		for(const Placed& other : others)
			if(&trigger.collider->object != &other.collider->object && trigger.volume.Meets(other.volume))
				pairs.push_back({trigger.collider->object, *other.collider});
	return pairs;
}

}

void Collider::Shown() { Module<Colliders>().live.push_back(this); }
void Collider::Hidden() { std::erase(Module<Colliders>().live, this); }

void StepContacts()
{
	for(const Pair& pair : FindPairs())
	{
		if(!pair.trigger) continue;
		// The list is copied first, because a Contact may add or remove components of this object.
		vector<Ref<Component>> beside;
		for(const auto& component : pair.trigger->Components())
			if(component->Type().hooks & HookContact) beside.push_back(*component);
		for(const Ref<Component>& component : beside)
		{
			// Asked anew before each call, as the one before may have hidden or disabled
			// something.
			const bool live = component && component->enabled && component->object.IsLive();
			if(live && pair.other && pair.other->object.IsLive()) component->Contact(*pair.other);
		}
	}
}

vector<Hit> Cast(const Ray& ray, float length)
{
	vector<Hit> hits;
	if(glm::length(ray.direction) < 1e-6f) return hits;
	// With a direction of length 1, distances along the ray are in world units and compare with
	// length.
	const Ray unit{ray.from, glm::normalize(ray.direction)};
	for(Collider* collider : Module<Colliders>().live)
	{
		if(collider->trigger || !collider->enabled) continue;
		const optional<float> distance = Volume(*collider).Hit(unit);
		if(distance && *distance <= length)
			hits.push_back({&collider->object, unit.from + unit.direction * *distance, *distance});
	}
	std::ranges::stable_sort(hits, {}, &Hit::distance);
	return hits;
}

}
