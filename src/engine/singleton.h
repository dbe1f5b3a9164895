#pragma once
#include "engine/base.h"
#include "host/host.h"
#include "host/objects/scene.h"

namespace TessaryEngine {

// A manager that is placed in a scene or on one of the objects made at start-up. `Instance()` is the one on a live
// object, none while there is no such object. It never makes one.
template<class T>
class Singleton : public Component
{
public:
	static T* Instance()
	{
		Known& known = Module<Known>();
		if(!known.instance)
			for(const Ref<Singleton>& one : known.all)
				if(one && one->object.IsLive())
				{
					known.instance = static_cast<T*>(one.Get());
					break;
				}
		return known.instance.Get();
	}
	static void SetInstance(T* instance) { Module<Known>().instance = instance; }

protected:
	Singleton()
	{
		vector<Ref<Singleton>>& all = Module<Known>().all;
		std::erase_if(all, [](const Ref<Singleton>& one) { return !one; });
		all.push_back(this);
	}

private:
	struct Known
	{
		Ref<T> instance;
		vector<Ref<Singleton>> all; // in the order in which they were made, also those on hidden objects and templates
	};
};

// A component without a place in any scene: its object is made on first use and outlives scene changes.
template<class T>
class CSingletonMono : public Component
{
public:
	static T& Instance()
	{
		struct State
		{
			Ref<T> instance;
		};
		Ref<T>& instance = Module<State>().instance;
		if(!instance)
		{
			Object& object = New(NameOf<T>());
			KeepAcrossScenes(object);
			instance = object.Add<T>();
		}
		return *instance;
	}
	virtual void Sign() = 0; // empty in every class; it keeps the base itself from being made
};

// A plain object that is made on first use.
template<class T>
class CSingleton
{
public:
	static T& Instance() { return Module<T>(); }
};

}
