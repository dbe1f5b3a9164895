/*
 * Hands out copies of named templates and takes them back for reuse. Take prefers a returned copy
 * and makes a new one only when none is left; Return hides the object, drops its routines, timers
 * and tweens and parks it under the pool's own object. A mark on each copy records its pool and
 * whether it is out, and Owns, Return and Discard go by that mark.
 */
#include "host/basics/log.h"
#include "host/files/assets.h"
#include "host/files/fields.h"
#include "host/objects/clips.h"
#include "host/objects/tree.h"
#include "host/objects/tween.h"

namespace host {

namespace {

// Marks an object that belongs to a pool.
struct Pooled : Component
{
	Ref<Pool> pool;
	bool taken = false;
	int stay = 0; // counts how often it was taken
};

// The clip that an object begins with waits for next time.
void EndClips(const Object& object)
{
	for(Clips* clips : object.FindAll<Clips>())
	{
		clips->Stop();
		if(!clips->play.empty()) clips->Play(clips->play);
	}
}

}

void StopAll(Object& tree)
{
	KillTweens(tree);
	for(const auto& component : tree.Components())
	{
		DropTasks(*component, true);
		DropSequences(*component);
	}
	for(Object* child : tree.Children()) StopAll(*child);
}

struct Pool::Kind
{
	string name;
	Asset<Object> original;
	vector<Ref<Object>> free, taken;
};

Pool::Kind* Pool::Find(string_view name) const
{
	for(const auto& kind : kinds)
		if(kind->name == name) return kind.get();
	return nullptr;
}

bool Pool::Knows(string_view name) const { return Find(name) != nullptr; }

void Pool::AddTemplate(string_view name, Asset<Object> original)
{
	// The first template of a name wins, and an empty asset is passed over.
	if(original && !Knows(name)) kinds.push_back(std::make_shared<Kind>(Kind{string(name), std::move(original)}));
}

Object* Pool::Take(string_view name)
{
	Kind* kind = Find(name);
	if(!kind)
	{
		Log(Level::Error, "pool " + object.name + ": no template " + string(name));
		return nullptr;
	}
	Ref<Object> free;
	// Objects destroyed while they lay free have left empty references: these are popped until a
	// live one turns up or the list ends.
	while(!free && !kind->free.empty())
	{
		free = kind->free.back();
		kind->free.pop_back();
	}
	Object& one = free ? *free : Copy(*kind->original, &object);
	Pooled* mark = free ? one.Get<Pooled>() : &one.Add<Pooled>();
	mark->pool = this;
	mark->taken = true;
	++mark->stay;
	std::erase_if(kind->taken, [](const auto& taken) { return !taken; });
	kind->taken.push_back(one);
	one.SetIndex(-1);
	one.Show();
	return &one;
}

bool Pool::Owns(const Object& object) const
{
	const Pooled* mark = object.Get<Pooled>();
	return mark && mark->pool == this && mark->taken;
}

void Pool::Return(Object& one, float after)
{
	if(!Owns(one)) return;
	Pooled& mark = *one.Get<Pooled>();
	if(after > 0)
	{
		// The late return counts only for this stay: asked at stay 1 and taken again meanwhile,
		// the mark says 2 and nothing happens.
		After(after, [this, mark = Ref<Pooled>(mark), stay = mark.stay] {
			if(mark && mark->stay == stay) Return(mark->object);
		});
		return;
	}
	// Cleared before the hooks run, so that a Hidden which returns the same object fails Owns.
	// Tasks are dropped after hiding, which catches timers those hooks start.
	mark.taken = false;
	one.Hide();
	StopAll(one);
	EndClips(one);
	one.SetParent(&object);
	for(const auto& kind : kinds)
		if(std::erase(kind->taken, &one)) kind->free.push_back(one);
}

void Pool::ReturnAll(string_view name)
{
	// Both lists are copied, since Return moves entries and runs hooks that may change them.
	for(const auto& kind : vector(kinds))
		if(name.empty() || kind->name == name)
		{
			const vector<Object*> taken = Taken(kind->name);
			for(auto one = taken.rbegin(); one != taken.rend(); ++one) Return(**one);
		}
}

vector<Object*> Pool::Taken(string_view name) const
{
	vector<Object*> taken;
	if(const Kind* kind = Find(name))
		for(const auto& one : kind->taken)
			if(one) taken.push_back(one.Get());
	return taken;
}

void Discard(Object& object)
{
	const Pooled* mark = object.Get<Pooled>();
	if(mark && mark->pool)
		mark->pool->Return(object);
	else
		Destroy(object);
}

HOST_COMPONENT(Pool)

}
