#pragma once
#include "engine/base.h"
#include "host/files/assets.h"

namespace TessaryEngine {

enum class PoolPolicy // how many of a kind are expected
{
	Little,
	Much,
	Huge
};

// How a pool may shrink. It never does: what was made once is kept for reuse.
struct PoolInfo
{
	bool cullDespawned = false;
	int cullAbove = 0, cullDelay = 0, cullMaxPerPass = 0;
};

// One kind of object in a pool.
struct PrefabPool
{
	string name; // by which it is asked for
	Asset<Object> prefab;
	PoolInfo info;
};

// Gives out objects that come and go often, and takes them back. The template of each kind is loaded when it is first
// asked for. There is one manager for each kind of scene, beside a Pool in that scene.
class PoolManager : public Component
{
public:
	// Shown, below the pool; the caller places it. None when the asset is missing.
	Object* LoadGameobjFromPool(string_view name, PoolPolicy policy = PoolPolicy::Little);
	Object* LoadGameobjFromABPool(string_view name, const PoolInfo& info);
	Object* LoadGameobjFromPool(string_view name, const PoolInfo& info); // the template's bundle stays open
	static PoolInfo CreatePoolInfo(PoolPolicy policy);
	static PrefabPool GetPrefabPool(string_view name, Asset<Object> prefab, const PoolInfo& info);
	void CreatePool(string_view name, Asset<Object> prefab, const PoolInfo& info);

	virtual void DespawnOne(Object& one); // nothing when it is not from here
	virtual void DespawnOne(Object& one, float delay);
	virtual void DespawnOnePool(string_view name);
	virtual void DespawnAll();

protected:
	// The first manager of its class in the scene; else a new one that stays.
	template<class T>
	static T& FindOrMake();

private:
	Pool& SpawnPool();
	Ref<Pool> spawnPool;
};

struct ScenePoolManager : PoolManager // chapter scenes
{
	static ScenePoolManager& Instance();
	void Fields(FieldList&) override;
};
struct FinghtScenePoolManager : PoolManager // fights
{
	static FinghtScenePoolManager& Instance();
	void Fields(FieldList&) override;
};
struct GodGunsScenePoolManager : PoolManager // the shooter mode
{
	static GodGunsScenePoolManager& Instance();
	void Fields(FieldList&) override;
};
struct UIPoolManager : PoolManager // effects inside panels
{
	static UIPoolManager& Instance();
	void Fields(FieldList&) override;
};

}
