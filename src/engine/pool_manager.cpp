/*
 * Hands out pooled copies of game objects by name and takes them back. Each manager class has one
 * instance, found in the scene or made on an object that is kept across scenes. Its Pool learns
 * the template of a name from the AssetManager at the first request; after that, requests are
 * served from the pool alone.
 */
#include "engine/pool_manager.h"
#include "engine/asset_manager.h"
#include "host/fields.h"
#include "host/host.h"
#include "host/scene.h"

namespace TessaryEngine {

HOST_COMPONENT(ScenePoolManager)
HOST_COMPONENT(FinghtScenePoolManager)
HOST_COMPONENT(GodGunsScenePoolManager)
HOST_COMPONENT(UIPoolManager)

template<class T>
T& PoolManager::FindOrMake()
{
	// A local type of a template function is a different type for each T, so each manager class
	// gets its own slot in the module's state.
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
		// A Pool that already sits on the same object is adopted; one is added only when there is
		// none.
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

Object* PoolManager::LoadGameobjFromPool(string_view name, const PoolInfo& info)
{
	return LoadGameobjFromABPool(name, info);
}

Object* PoolManager::LoadGameobjFromABPool(string_view name, const PoolInfo&)
{
	Pool& pool = SpawnPool();
	if(!pool.Knows(name))
	{
		AssetManager& assets = AssetManager::Instance();
		const Asset<Object> original = assets.LoadGameobjPool(name);
		// Nothing is registered when loading fails: the caller gets null, and the next request for
		// the name tries again.
		if(!original) return nullptr;
		pool.AddTemplate(name, original);
		// Must stay behind AddTemplate, which still uses the loaded original.
		assets.UnloadAsset(name, false, false);
	}
	return pool.Take(name);
}

void PoolManager::DespawnOne(Object& one) { SpawnPool().Return(one); }

void PoolManager::DespawnOne(Object& one, float delay) { SpawnPool().Return(one, delay); }

void PoolManager::DespawnOnePool(string_view name) { SpawnPool().ReturnAll(name); }

void PoolManager::DespawnAll() { SpawnPool().ReturnAll(); }

}
