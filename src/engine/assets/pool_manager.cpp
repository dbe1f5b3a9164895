/*
 * Gives each manager class one shared instance and passes its requests on to the Pool beside it.
 * The first request for a name loads the template through AssetManager and registers it; later
 * ones go straight to Take. Objects go back through the Despawn methods, which hand them to the
 * same Pool.
 */
#include "engine/assets/pool_manager.h"
#include "engine/assets/asset_manager.h"
#include "host/files/fields.h"
#include "host/host.h"
#include "host/objects/scene.h"

namespace TessaryEngine {

HOST_COMPONENT(ScenePoolManager)
HOST_COMPONENT(FinghtScenePoolManager)
HOST_COMPONENT(GodGunsScenePoolManager)
HOST_COMPONENT(UIPoolManager)

template<class T>
T& PoolManager::FindOrMake()
{
	// Local to the template, so each manager class has a State type, and with it an instance, of
	// its own.
	struct State
	{
		Ref<T> instance;
	};
	Ref<T>& instance = Module<State>().instance;
	if(!instance) instance = FindFirst<T>();
	if(!instance)
	{
		Object& object = New(NameOf<T>());
		KeepAcrossScenes(object);
		instance = object.Add<T>();
	}
	return *instance;
}

ScenePoolManager& ScenePoolManager::Instance() { return FindOrMake<ScenePoolManager>(); }
FinghtScenePoolManager& FinghtScenePoolManager::Instance() { return FindOrMake<FinghtScenePoolManager>(); }
GodGunsScenePoolManager& GodGunsScenePoolManager::Instance() { return FindOrMake<GodGunsScenePoolManager>(); }
UIPoolManager& UIPoolManager::Instance() { return FindOrMake<UIPoolManager>(); }

Pool& PoolManager::SpawnPool()
{
	if(!spawnPool)
	{
		Pool* beside = object.Get<Pool>();
		spawnPool = beside ? *beside : object.Add<Pool>();
	}
	return *spawnPool;
}

PoolInfo PoolManager::CreatePoolInfo(PoolPolicy policy)
{
	switch(policy)
	{
	case PoolPolicy::Little: return {false, 4, 10, 2};
	case PoolPolicy::Much: return {false, 8, 7, 4};
	case PoolPolicy::Huge: return {false, 16, 5, 8};
	}
	return {};
}

Object* PoolManager::LoadGameobjFromPool(string_view name, PoolPolicy policy)
{
	return LoadGameobjFromABPool(name, CreatePoolInfo(policy));
}

Object* PoolManager::LoadGameobjFromABPool(string_view name, const PoolInfo& info)
{
	// Asked before the load, which makes the name known. Only the first load took a reference to
	// the bundle, so only then is one given back; a further UnloadAsset would take a reference
	// that belongs to someone else.
	const bool isNew = !SpawnPool().Knows(name);
	Object* const one = LoadGameobjFromPool(name, info);
	if(isNew && one) AssetManager::Instance().UnloadAsset(name, false, false);
	return one;
}

Object* PoolManager::LoadGameobjFromPool(string_view name, const PoolInfo& info)
{
	if(!SpawnPool().Knows(name))
	{
		const Asset<Object> prefab = AssetManager::Instance().LoadGameobjPool(name);
		// Nothing is registered on failure, so the next request tries to load again.
		if(!prefab) return nullptr;
		CreatePool(name, prefab, info);
	}
	return SpawnPool().Take(name);
}

PrefabPool PoolManager::GetPrefabPool(string_view name, Asset<Object> prefab, const PoolInfo& info)
{
	return {string(name), std::move(prefab), info};
}

// Doesn't ask whether the name is known already; LoadGameobjFromPool does that first.
void PoolManager::CreatePool(string_view name, Asset<Object> prefab, const PoolInfo& info)
{
	const PrefabPool kind = GetPrefabPool(name, std::move(prefab), info);
	SpawnPool().AddTemplate(kind.name, kind.prefab);
}

void PoolManager::DespawnOne(Object& one) { SpawnPool().Return(one); }

void PoolManager::DespawnOne(Object& one, float delay) { SpawnPool().Return(one, delay); }

void PoolManager::DespawnOnePool(string_view name) { SpawnPool().ReturnAll(name); }

void PoolManager::DespawnAll() { SpawnPool().ReturnAll(); }

}
