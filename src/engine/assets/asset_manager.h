#pragma once
#include "engine/base.h"
#include "host/files/assets.h"
#include <map>

namespace TessaryEngine {

enum class AssetLoadMode
{
	EditorMode, // tables and texts come from their folders as files, so that an author need not pack them
	AssetBundleMode
};

// Bundles that are loaded whole before all others and stay.
struct ShareAssetABName
{
	static constexpr string_view shaders = "shaders", sharetextures = "sharetextures", materials = "materials";
};

// How the game gets everything that it shows and plays: panels, models, pictures, sounds, tables and texts. Each load
// from a bundle adds a reference to it, each UnloadAsset takes one; the last one closes it. What is in use stays
// usable.
class AssetManager
{
public:
	static AssetManager& Instance();
	static void CreateAssetManager(AssetLoadMode mode);

	// T is Object, Picture, SoundData or string. What is missing is logged and empty.
	template<class T>
	Asset<T> LoadAsset(string_view bundle, string_view name);
	template<class T>
	vector<std::pair<string, Asset<T>>> LoadAllAssets(string_view bundle);

	// A copy of the model or effect in the bundle of its name, in the scene.
	Object* LoadGameobj(string_view name, bool isSetPrefabName = false);
	Asset<Object> LoadGameobjPool(string_view name); // the template itself
	Picture LoadTexture(string_view bundle, string_view texture);
	std::map<string, Picture> LoadAllTexture(string_view bundle);

	// The callbacks come in a later frame; those of a failed load get nothing.
	void LoadTextureAsync(string_view bundle, string_view texture, function<void(Picture)> callback);
	void LoadAllTextureAsync(string_view bundle, function<void(const vector<Picture>&)> callback);
	void LoadAssetAsync(string_view bundle, string_view asset, function<void(Asset<Object>)> callback);

	void UnloadAsset(string_view bundle, bool unloadAllLoadedAssets, bool forceUnload);
	int GetRefenceCount(string_view bundle) const; // 0: not open

private:
	bool Open(const string& bundle);
	void LoadShareAssets();
	void Later(const string& key, Action load);
	std::map<string, int> assetBundleCachesDic; // references by bundle
	std::map<string, vector<Action>> waiting; // requests that were made in this frame
};

}
