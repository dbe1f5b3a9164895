#pragma once
#include "host/basics/event.h"
#include "host/basics/ref.h"
#include "host/objects/routine.h"

namespace host {

class Rect;
struct Collider;
struct Touch;
struct ComponentType;
template<class T>
const ComponentType& TypeOfComponent();

// A part of the scene, the UI or a model: a named place in the tree that owns its children and its components.
// Destroying it acts at once: hooks run, it leaves its parent, references turn empty; the memory stays until
// the frame ends, so that it may be done from its own handlers.
class Object final : public Tracked
{
public:
	string name, tag;

	// Place relative to the parent. A UI element's position is its pivot, seen from the parent's pivot.
	vec3 Position() const;
	void SetPosition(vec3 position);
	vec3 Angles() const { return angles; } // degrees: pitch, yaw, roll
	void SetAngles(vec3 angles);
	vec3 Scale() const { return scale; }
	void SetScale(vec3 scale);

	vec3 WorldPosition() const;
	void SetWorldPosition(vec3 position);
	vec3 WorldAngles() const;
	void SetWorldAngles(vec3 angles);
	vec3 Right() const;
	vec3 Up() const;
	vec3 Forward() const;
	void SetUp(vec3 direction);
	void SetForward(vec3 direction);
	void LookAt(vec3 worldPoint);
	void TurnBy(vec3 ownAxis, float degrees);
	vec3 ToWorld(vec3 local) const;
	vec3 ToLocal(vec3 world) const;
	const mat4& World() const; // from its own space to the world

	Object* Parent() const { return parent; }
	void SetParent(Object* parent); // keeps position, angles and scale; none: the scene itself
	int Index() const;
	void SetIndex(int index); // place among its siblings, -1: last; later ones are drawn over earlier ones
	int ChildCount() const { return int(children.size()); }
	Object* Child(int index) const; // none when there is no such child
	Object* Child(string_view path) const; // names joined by "/"; "." is the object itself
	span<Object* const> Children() const { return children; }

	void Show(bool shown = true);
	void Hide() { Show(false); }
	bool IsShown() const { return shown; }
	bool IsLive() const { return live; } // it and all above it are shown

	// The first component of this type, none when there is none. Looks at each component: keep the result.
	template<class T>
	T* Get() const
	{
		for(const auto& component : components)
			if(auto* found = dynamic_cast<T*>(component.get())) return found;
		return nullptr;
	}
	template<class T>
	T& Add()
	{
		return static_cast<T&>(Add(TypeOfComponent<T>()));
	}
	Component& Add(const ComponentType& type);
	void Remove(Component& component);
	span<const std::unique_ptr<Component>> Components() const { return components; }

	// Here and below, in tree order, hidden ones too.
	template<class T>
	T* Find() const
	{
		if(T* own = Get<T>()) return own;
		for(Object* child : children)
			if(T* found = child->Find<T>()) return found;
		return nullptr;
	}
	template<class T>
	vector<T*> FindAll(bool onlyLive = false) const
	{
		vector<T*> found;
		Visit(
		    [&](const Object& object) {
			    for(const auto& component : object.components)
				    if(auto* one = dynamic_cast<T*>(component.get())) found.push_back(one);
		    },
		    onlyLive);
		return found;
	}
	Object* FindBelow(string_view name) const; // the first object of that name below this one, in tree order
	void Visit(const function<void(const Object&)>& visit, bool onlyLive = false) const;

	Rect* GetRect() const { return rect; } // none for what is no UI element
	unsigned WorldVersion() const; // changes whenever World() does

private:
	friend class Rect;
	friend class Tree;
	friend struct Component;
	Object() = default;
	~Object();
	void Moved() const;

	vec3 position{0}, angles{0}, scale{1};
	Object* parent = nullptr;
	vector<Object*> children;
	vector<std::unique_ptr<Component>> components;
	Rect* rect = nullptr;
	bool shown = true, live = false, destroyed = false;
	unsigned hooks = 0; // which frame hooks the components have
	mutable bool worldStale = true;
	mutable unsigned worldVersion = 0;
	mutable mat4 world{1};
};

// Behaviour or looks of an object. The host calls the hooks of every component whose object is live.
struct Component : Tracked
{
	Object& object;
	bool enabled = true; // off: no frame hooks, drawing or input; routines go on

	Component();
	virtual ~Component();

	virtual void Created() {} // once, when the object is first live, inside the call that makes or shows it
	virtual void Shown() {} // after Created, and at every later showing
	virtual void Started() {} // once, before the first Frame
	virtual void Frame(float) {}
	virtual void LateFrame(float) {}
	virtual void Hidden() {} // at every hiding, and before Destroyed
	virtual void Destroyed() {} // only where Created ran
	virtual void Focus(bool) {}
	virtual void Quit() {}
	virtual void Resized() {}
	virtual void Contact(Collider&) {} // another collider is inside this object's trigger volume

	virtual void Pressed(const Touch&) {}
	virtual void Released(const Touch&) {}
	virtual void Tapped(const Touch&) {}
	virtual void Dragged(const Touch&) {}
	virtual void DragEnded(const Touch&) {}
	virtual bool Catches(vec2) { return true; } // false leaves a hole for touches at that screen point

	virtual void Fields(FieldList&) {} // made by HOST_COMPONENT: what files set and copies keep

	// Starts a timed routine, which runs up to its first wait inside this call and ends when the object is hidden.
	// On an object that is not live it does nothing.
	Handle Run(function<Routine()> body);
	void StopRoutines();
	// Calls that go on while the object is hidden and end with it. Every catches up when the period is short.
	Handle After(float seconds, Action action, Clock clock = Clock::Game);
	Handle Every(float first, float period, Action action, Clock clock = Clock::Game);
	void StopTimers();

	void Keep(Subscription subscription)
	{
		subscriptions.push_back(std::move(subscription));
	} // ends with this component
	const ComponentType& Type() const { return *type; }
	bool HasTasks() const { return hasTasks; } // it has started a routine or timer in its life

private:
	friend class Object;
	friend class Tree;
	const ComponentType* type = nullptr;
	bool created = false, started = false, visible = false, gone = false, hasTasks = false;
	vector<Subscription> subscriptions;
};

Object& New(string_view name, Object* parent = nullptr);
// The copy keeps values, settings and hidden state; references inside the original point into the copy.
// The copy of a hidden template runs no hook until it is shown, so it may be filled first.
Object& Copy(const Object& original, Object* parent = nullptr);
void Destroy(Object& object, float after = 0);
void DestroyChildren(Object& object);
void Discard(Object& object); // back to its pool, destroyed when it has none

void StopAll(Object& tree); // drops the routines, delayed calls and tweens of all below it, as its pool does

Object* FindObject(string_view name); // anywhere in the scene, hidden ones too, none when absent
const vector<Object*>& Roots();
template<class T>
T* FindFirst()
{
	for(Object* root : Roots())
		if(T* found = root->Find<T>()) return found;
	return nullptr;
}

// Which hooks a component type has: only these are called.
enum Hook : unsigned
{
	HookFrame = 1,
	HookLateFrame = 2,
	HookPress = 4,
	HookDrag = 8,
	HookContact = 16
};

struct ComponentType
{
	string name;
	std::unique_ptr<Component> (*make)(Object& object);
	unsigned hooks;
};

// Component types by name, as scene and panel files use them.
const ComponentType* FindComponentType(string_view name);
const ComponentType& RegisterComponent(ComponentType type);

template<class T>
constexpr unsigned HooksOf()
{
	unsigned hooks = 0;
	if(!std::is_same_v<decltype(&T::Frame), void (Component::*)(float)>) hooks |= HookFrame;
	if(!std::is_same_v<decltype(&T::LateFrame), void (Component::*)(float)>) hooks |= HookLateFrame;
	if(!std::is_same_v<decltype(&T::Contact), void (Component::*)(Collider&)>) hooks |= HookContact;
	using TouchHook = void (Component::*)(const Touch&);
	if(!std::is_same_v<decltype(&T::Pressed), TouchHook> || !std::is_same_v<decltype(&T::Released), TouchHook> ||
	    !std::is_same_v<decltype(&T::Tapped), TouchHook>)
		hooks |= HookPress;
	if(!std::is_same_v<decltype(&T::Dragged), TouchHook> || !std::is_same_v<decltype(&T::DragEnded), TouchHook>)
		hooks |= HookDrag;
	return hooks;
}

string TypeName(const char* mangled); // a class's name without its namespace

// Tells the constructor of a component which object it belongs to.
class MakingComponent
{
public:
	explicit MakingComponent(Object& object);
	~MakingComponent();

private:
	Object* before;
};

template<class T>
std::unique_ptr<Component> MakeComponent(Object& object)
{
	const MakingComponent making(object);
	return std::unique_ptr<Component>(new T);
}

template<class T>
const ComponentType& TypeOfComponent()
{
	static const ComponentType& type = RegisterComponent({TypeName(typeid(T).name()), MakeComponent<T>, HooksOf<T>()});
	return type;
}

}
