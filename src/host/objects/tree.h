#pragma once
// How the host keeps its tree of objects. Only the host's own modules include this.

#include "host/objects/object.h"

namespace host {

class Tree
{
public:
	vector<Object*> roots; // the scene and what was kept across scenes
	bool changed = true; // the order of frame hooks has to be made again

	void Clear(); // destroys everything

	// A tree of objects that is not part of the scene: a template. It ends with its last holder.
	static std::shared_ptr<Object> NewTemplate(string_view name);
	static Object& NewDetached(string_view name);
	static void Free(Object* detached);

	void Attach(Object& object, Object* parent);
	void Detach(Object& object);
	void SetLive(Object& object, bool live);
	void Destroy(Object& object);
	void AddComponent(Object& object, Component& component);
	void RemoveComponent(Object& object, Component& component);

	void Start(); // Started where it is due
	void Frame(float dt);
	void LateFrame(float dt);
	void Bury(); // frees what was destroyed in this frame
	// All live components in tree order, or all that have ever been live.
	void Tell(const function<void(Component&)>& message, bool alsoHidden = false);

	static void CopyPlace(const Object& original, Object& copy);
	static void Adopt(Object& parent, Object& child); // both outside the scene

private:
	static void Destroy(Component& component);
	void Collect();
	static void ListBelow(Object& object, bool onlyShown, vector<Object*>& list);
	void Create(span<Object* const> objects);

	vector<Component*> frames, lateFrames, waiting;
	vector<Object*> dead;
	vector<std::unique_ptr<Component>> deadComponents;
};

vec3 AnglesOf(const mat4& matrix); // of one that turns and scales
void DropTasks(Component& component, bool alsoTimers);
void DropSequences(const Component& owner);

}
