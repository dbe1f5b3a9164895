/*
 * Loads pictures, sounds, texts and objects out of named bundles and counts how often each bundle
 * was opened. Loads go through Open, which adds one to the count under the bundle's lower-case
 * name; UnloadAsset takes one off and releases the bundle at zero. The asynchronous loads wait in
 * a list by key and then run the ordinary loads, so they count in the same way.
 */
#include "engine/assets/asset_manager.h"
#include "engine/game_manager.h"
#include "engine/saves/game_path.h"
#include "host/basics/log.h"
#include "host/host.h"
#include "host/objects/object.h"

namespace TessaryEngine {

namespace {

struct Loader
{
	std::unique_ptr<AssetManager> instance = std::make_unique<AssetManager>();
};

// A name may carry the ending of its file.
string_view WithoutEnding(string_view name)
{
	// Takes off one ending at most, and in lower case: "click.ogg" becomes "click", "a.xml.txt"
	// becomes "a.xml".
	for(const string_view ending : {".txt", ".xml", ".ogg"})
		if(name.ends_with(ending)) return name.substr(0, name.size() - ending.size());
	return name;
}

}

AssetManager& AssetManager::Instance() { return *Module<Loader>().instance; }

void AssetManager::CreateAssetManager(AssetLoadMode)
{
	// The new manager starts with no counts and no waiting requests, and references to the old one
	// are dead from here on.
	Module<Loader>().instance = std::make_unique<AssetManager>();
	Instance().LoadShareAssets();
}

void AssetManager::LoadShareAssets()
{
	// Bundles that do not exist are passed over here, since Open would log an error for them.
	for(const string_view bundle :
	    {ShareAssetABName::shaders, ShareAssetABName::sharetextures, ShareAssetABName::materials})
		if(HasBundle(bundle)) LoadAllAssets<string>(bundle);
}

bool AssetManager::Open(const string& bundle)
{
	if(const auto cache = assetBundleCachesDic.find(bundle); cache != assetBundleCachesDic.end())
	{
		// Two loads from one bundle make the count 2, so it takes two plain unloads to let it go.
		++cache->second;
		return true;
	}
	if(!HasBundle(bundle))
	{
		Log(Level::Error, "加载 " + bundle + " 出错！ path=" + GamePath::GetAssetBundleDirPath() + bundle);
		return false;
	}
	assetBundleCachesDic[bundle] = 1;
	return true;
}

template<class T>
Asset<T> AssetManager::LoadAsset(string_view bundle, string_view name)
{
	const string from = ToLower(bundle);
	if(!Open(from)) return nullptr;
	Asset<T> asset = Load<T>(from, WithoutEnding(name));
	if(!asset) Log(Level::Error, "加载:" + string(bundle) + ":" + string(name) + "错误！！");
	return asset;
}

template<class T>
vector<std::pair<string, Asset<T>>> AssetManager::LoadAllAssets(string_view bundle)
{
	const string from = ToLower(bundle);
	if(Open(from)) return LoadAll<T>(from);
	Log(Level::Error, "加载:" + string(bundle) + "错误！！");
	return {};
}

// The template bodies are in this file, so other files can link against just the types
// instantiated here.
template Asset<string> AssetManager::LoadAsset(string_view, string_view);
template Asset<Object> AssetManager::LoadAsset(string_view, string_view);
template Asset<Picture> AssetManager::LoadAsset(string_view, string_view);
template Asset<SoundData> AssetManager::LoadAsset(string_view, string_view);
template vector<std::pair<string, Asset<string>>> AssetManager::LoadAllAssets(string_view);
template vector<std::pair<string, Asset<Object>>> AssetManager::LoadAllAssets(string_view);
template vector<std::pair<string, Asset<Picture>>> AssetManager::LoadAllAssets(string_view);
template vector<std::pair<string, Asset<SoundData>>> AssetManager::LoadAllAssets(string_view);

// An object here has a bundle of its own, named like it in lower case: "Tower" is looked up as
// "Tower" in bundle "tower".
Asset<Object> AssetManager::LoadGameobjPool(string_view name)
{
	const string bundle = ToLower(name);
	Asset<Object> original = Open(bundle) ? Load<Object>(bundle, name) : nullptr;
	if(!original) Log(Level::Error, "加载:" + string(name) + "错误！！");
	return original;
}

Object* AssetManager::LoadGameobj(string_view name, bool isSetPrefabName)
{
	const Asset<Object> original = LoadGameobjPool(name);
	if(!original) return nullptr;
	Object& copy = Copy(*original);
	if(isSetPrefabName) copy.name = name;
	return &copy;
}

Picture AssetManager::LoadTexture(string_view bundle, string_view texture)
{
	const Asset<Picture> picture = LoadAsset<Picture>(bundle, texture);
	return picture ? *picture : Picture();
}

std::map<string, Picture> AssetManager::LoadAllTexture(string_view bundle)
{
	std::map<string, Picture> pictures;
	// The map sorts by name, and emplace keeps the first of two pictures with the same name.
	for(const auto& [name, picture] : LoadAllAssets<Picture>(bundle)) pictures.emplace(name, *picture);
	return pictures;
}

// Loads a frame later; requests for the same thing share it.
void AssetManager::Later(const string& key, Action load)
{
	vector<Action>& requests = waiting[key];
	requests.push_back(std::move(load));
	// The first request has already posted the run that will serve this one too.
	if(requests.size() > 1) return;
	Post([key] {
		const auto requests = Instance().waiting.extract(key); // what a callback asks for is a new request
		// Looks up the manager anew: if it was replaced meanwhile, the old requests, which hold a
		// pointer to it, went with it and must not run.
		if(requests.empty()) return;
		for(const Action& request : requests.mapped()) request();
	});
}

void AssetManager::LoadTextureAsync(string_view bundle, string_view texture, function<void(Picture)> callback)
{
	// The separators "/" and ":" keep requests for a picture and for an object of the same name
	// apart. Requests that share a run still load one by one, so three of them raise the bundle's
	// count by three.
	Later(string(bundle) + "/" + string(texture),
	    [=, this, from = string(bundle), name = string(texture)] { callback(LoadTexture(from, name)); });
}

void AssetManager::LoadAllTextureAsync(string_view bundle, function<void(const vector<Picture>&)> callback)
{
	Later(string(bundle), [=, this, from = string(bundle)] {
		vector<Picture> pictures;
		for(const auto& one : LoadAllAssets<Picture>(from)) pictures.push_back(*one.second);
		callback(pictures);
	});
}

void AssetManager::LoadAssetAsync(string_view bundle, string_view asset, function<void(Asset<Object>)> callback)
{
	Later(string(bundle) + ":" + string(asset),
	    [=, this, from = string(bundle), name = string(asset)] { callback(LoadAsset<Object>(from, name)); });
}

void AssetManager::UnloadAsset(string_view bundle, bool, bool forceUnload)
{
	const string name = ToLower(bundle);
	const auto cache = assetBundleCachesDic.find(name);
	if(cache == assetBundleCachesDic.end())
	{
		Log("找不到ab包:" + name + "的缓存");
		return;
	}
	// With a count of 2 the first call leaves 1 and keeps the bundle, the second reaches 0 and
	// goes on. A forced unload skips the counting altogether.
	if(!forceUnload && --cache->second > 0)
	{
		Log("卸载ab包:" + name + "失败，还有" + std::to_string(cache->second) + "次引用");
		return;
	}
	assetBundleCachesDic.erase(cache);
	Release(name);
}

int AssetManager::GetRefenceCount(string_view bundle) const
{
	const auto cache = assetBundleCachesDic.find(ToLower(bundle));
	return cache == assetBundleCachesDic.end() ? 0 : cache->second;
}

}
