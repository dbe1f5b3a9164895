/*
 * Runs the life of objects and components: SetLive passes showing and hiding down the tree and
 * calls the hooks, and Start, Frame and LateFrame serve the components that are visible and
 * enabled. Changes to the tree only set a flag, on which Collect rebuilds the frame lists. Destroy
 * runs the last hooks and unlinks at once but leaves the memory to Bury, so pointers held during a
 * frame stay readable. Copies are built detached, get their references redirected and only then
 * are attached, so hooks meet a finished tree.
 */
#include "host/objects/tree.h"
#include "host/files/fields.h"
#include "host/host.h"
#include "host/objects/tween.h"
#include "host/ui/rect.h"
#include <algorithm>

namespace host {

// Looks up the last root anew each round, because hooks may add or destroy roots.
void Tree::Clear()
{
	while(!roots.empty()) Destroy(*roots.back());
	Bury();
}

Object& Tree::NewDetached(string_view name)
{
	Object& object = *new Object;
	object.name = name;
	return object;
}

// When the last owner lets go, Free deletes the whole tree without running hooks.
std::shared_ptr<Object> Tree::NewTemplate(string_view name) { return {&NewDetached(name), Free}; }

void Tree::Free(Object* detached)
{
	for(Object* child : detached->children) Free(child);
	delete detached;
}

void Tree::Attach(Object& object, Object* parent)
{
	object.parent = parent;
	(parent ? parent->children : roots).push_back(&object);
	object.worldStale = false;
	object.Moved();
	if(parent && parent->rect) parent->rect->Invalidate();
	if(object.rect) object.rect->Invalidate();
	// Comes last, when the object is linked in, because SetLive asks the parent or the root list
	// whether it can be live.
	SetLive(object, object.shown);
}

void Tree::Detach(Object& object)
{
	Object* const parent = object.parent;
	auto& siblings = parent ? parent->children : roots;
	std::erase(siblings, &object);
	object.parent = nullptr;
	if(parent && parent->rect) parent->rect->Invalidate();
	changed = true;
}

void Tree::ListBelow(Object& object, bool onlyShown, vector<Object*>& list)
{
	// A hidden object cuts off everything below it, even children whose own flag says shown.
	if(onlyShown && !object.shown) return;
	list.push_back(&object);
	for(Object* child : object.children) ListBelow(*child, onlyShown, list);
}

// Runs the hooks of a change between hidden and live. All objects of the tree change first, then the hooks run,
// parents before children.
void Tree::SetLive(Object& object, bool live)
{
	// Showing something below a hidden parent, or something not attached at all, makes nothing
	// live.
	if(live) live = object.parent ? object.parent->live : std::ranges::find(roots, &object) != roots.end();
	if(live == object.live) return;
	changed = true;
	vector<Object*> objects{&object};
	for(Object* child : object.children) ListBelow(*child, true, objects);
	for(Object* one : objects) one->live = live;
	if(live) return Create(objects);
	// Indexed, since a hook may add components and so move the array; the loop leaves an object as
	// soon as a hook makes it live again.
	for(Object* one : objects)
		for(size_t i = 0; i < one->components.size() && !one->live; ++i)
		{
			Component& component = *one->components[i];
			DropTasks(component, false); // Created may have started some before anything was shown
			if(std::exchange(component.visible, false)) component.Hidden();
		}
}

void Tree::Create(span<Object* const> objects)
{
	// Two passes: every Created of the group comes before its first Shown, so that Shown may count
	// on what the others set up. An object hidden by one of these hooks drops out.
	for(Object* one : objects)
		for(size_t i = 0; i < one->components.size() && one->live; ++i)
			if(Component& component = *one->components[i]; !std::exchange(component.created, true)) component.Created();
	for(Object* one : objects)
		for(size_t i = 0; i < one->components.size() && one->live; ++i)
		{
			Component& component = *one->components[i];
			// Already visible means that a change made inside another hook has shown it.
			if(std::exchange(component.visible, true)) continue;
			if(!component.started) waiting.push_back(&component);
			component.Shown();
		}
}

void Tree::AddComponent(Object& object, Component& component)
{
	changed = true;
	// Set before the hook runs, so that a showing from within Created does not run it twice. If
	// Created hides the object, visible is cleared and Shown is left out.
	component.created = component.visible = true;
	waiting.push_back(&component);
	component.Created();
	if(object.live && component.visible) component.Shown();
}

void Tree::RemoveComponent(Object& object, Component& component)
{
	changed = true;
	Destroy(component);
	// Searched for only now, because the hooks run by Destroy may have changed the list. The
	// memory is kept for Bury, as a component may be removing itself.
	const auto place = std::ranges::find(object.components, &component, &std::unique_ptr<Component>::get);
	if(place == object.components.end()) return;
	deadComponents.push_back(std::move(*place));
	object.components.erase(place);
}

// A hook may destroy what is above its object: then everything here is already on its way.
void Tree::Destroy(Component& component)
{
	// Set before the hooks, which stops a second round from within them and makes Run and Every
	// refuse new tasks.
	if(std::exchange(component.gone, true)) return;
	if(std::exchange(component.visible, false)) component.Hidden();
	if(component.created) component.Destroyed();
	DropTasks(component, true);
	component.subscriptions.clear();
	component.Forget();
}

void Tree::Destroy(Object& object)
{
	if(object.destroyed) return;
	SetLive(object, false);
	if(object.destroyed) return; // its own Hidden has done it
	vector<Object*> objects;
	ListBelow(object, false, objects);
	// All are marked before the first Destroyed runs, so that a hook which destroys one of them
	// again returns at once.
	for(Object* one : objects) one->destroyed = true;
	for(Object* one : objects)
		for(size_t i = 0; i < one->components.size(); ++i) Destroy(*one->components[i]);
	// Unlinked only after the hooks, which can therefore still reach the parent.
	Detach(object);
	for(Object* one : objects)
	{
		KillTweens(*one);
		one->Forget();
	}
	// Only the top is listed, since Free reaches what is below. A child destroyed earlier has left
	// its parent's list and has its own entry, so nothing is freed twice.
	dead.push_back(&object);
}

void Tree::Bury()
{
	// These are bare pointers and must go before the memory they point to.
	std::erase_if(waiting, [](const Component* component) { return component->gone; });
	vector<Object*> objects = std::move(dead);
	dead.clear();
	for(Object* object : objects) Free(object);
	deadComponents.clear();
}

void Tree::Collect()
{
	if(!std::exchange(changed, false)) return;
	frames.clear();
	lateFrames.clear();
	const auto visit = [this](auto& visit, Object& object) -> void {
		if(!object.live) return;
		// The object's combined hooks spare a look at components that have no frame hook.
		if(object.hooks & (HookFrame | HookLateFrame))
			for(const auto& component : object.components)
			{
				if(component->type->hooks & HookFrame) frames.push_back(component.get());
				if(component->type->hooks & HookLateFrame) lateFrames.push_back(component.get());
			}
		for(Object* child : object.children) visit(visit, *child);
	};
	for(Object* root : roots) visit(visit, *root);
}

void Tree::Start()
{
	// Moved out first: components that hooks add during the loop wait for the next call.
	vector<Component*> due = std::move(waiting);
	waiting.clear();
	for(Component* component : due)
	{
		// A component hidden before its start may be dropped here, since Create queues it again
		// when it is next shown. A disabled one stays queued below.
		if(component->gone || component->started || !component->visible) continue;
		if(!component->enabled)
		{
			waiting.push_back(component);
			continue;
		}
		component->started = true;
		component->Started();
	}
}

// Hooks may destroy anything: the memory of what is gone stays until the frame ends, and the list is made anew only
// between the steps.
void Tree::Frame(float dt)
{
	Collect();
	for(Component* component : frames)
		if(component->visible && component->enabled && component->started) component->Frame(dt);
}

void Tree::LateFrame(float dt)
{
	Collect();
	for(Component* component : lateFrames)
		if(component->visible && component->enabled && component->started) component->LateFrame(dt);
}

void Tree::Tell(const function<void(Component&)>& message, bool alsoHidden)
{
	// Gathered up front, because a message may change the tree.
	vector<Object*> objects;
	for(Object* root : roots) ListBelow(*root, !alsoHidden, objects);
	for(Object* object : objects)
		for(size_t i = 0; i < object->components.size(); ++i)
			if(Component& component = *object->components[i];
			    !component.gone && (alsoHidden ? component.created : component.visible))
				message(component);
}

// --- Copies ---------------------------------------------------------------------

namespace {

// Remembers which copy belongs to which original.
class Copies : public CopyMap
{
public:
	Object& Make(const Object& original)
	{
		Object& copy = Tree::NewDetached(original.name);
		objects[&original] = &copy;
		copy.tag = original.tag;
		Tree::CopyPlace(original, copy);
		for(const auto& component : original.Components())
		{
			Component& added = copy.Add(component->Type());
			added.enabled = component->enabled;
			components.emplace_back(component.get(), &added);
			// The cast to void gives the start of the complete object, from which the field
			// offsets count; a base pointer may lie elsewhere in it.
			const char* const from = reinterpret_cast<const char*>(dynamic_cast<const void*>(component.get()));
			char* const to = reinterpret_cast<char*>(dynamic_cast<void*>(&added));
			for(const FieldList::Entry& field : FieldsOf(added))
				field.type->copy(from + field.offset, to + field.offset);
		}
		for(const Object* child : original.Children()) Tree::Adopt(copy, Make(*child));
		return copy;
	}

	// Needs the finished maps: a field of the first object may refer to its last child, whose copy
	// does not exist until Make has returned.
	void Redirect() const
	{
		for(const auto& [original, copy] : components)
		{
			char* const record = reinterpret_cast<char*>(dynamic_cast<void*>(copy));
			for(const FieldList::Entry& field : FieldsOf(*copy))
				if(field.type->remap) field.type->remap(record + field.offset, *this);
		}
	}

	Object* Find(Object* original) const override
	{
		const auto found = objects.find(original);
		// What lies outside the copied tree maps to itself, so such references stay as they are.
		return found == objects.end() ? original : found->second;
	}

	Component* Find(Component* original) const override
	{
		const auto found = std::ranges::find(components, original, &std::pair<Component*, Component*>::first);
		return found == components.end() ? original : found->second;
	}

private:
	std::unordered_map<const Object*, Object*> objects;
	vector<std::pair<Component*, Component*>> components;
};

}

void Tree::CopyPlace(const Object& original, Object& copy)
{
	copy.position = original.position;
	copy.angles = original.angles;
	copy.scale = original.scale;
	// Only the wish to be shown is copied, not the live state, so a hidden template's copy runs no
	// hooks when attached.
	copy.shown = original.shown;
}

void Tree::Adopt(Object& parent, Object& child)
{
	child.parent = &parent;
	parent.children.push_back(&child);
}

Object& Copy(const Object& original, Object* parent)
{
	Copies copies;
	Object& copy = copies.Make(original);
	copies.Redirect();
	Module<Tree>().Attach(copy, parent);
	return copy;
}

}
