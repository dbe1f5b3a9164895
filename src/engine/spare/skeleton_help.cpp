/*
 * Loads a figure from an asset bundle and puts a copy of it below the component's object.
 * SkeletonHelp_Animtion does so when created; SkeletonHelp_UIAnim does so then only with
 * IsAutoPlay on, and otherwise at the first InitSkeleton or Init.
 */
#include "engine/spare/skeleton_help.h"
#include "engine/assets/asset_manager.h"
#include "host/basics/log.h"
#include "host/files/fields.h"

namespace TessaryEngine {

HOST_FIELDS(SkeletonHelp, skeletonAssetBundleName, skeletonAssetName)
HOST_COMPONENT_OF(SkeletonHelp_UIAnim, SkeletonHelp, IsAutoPlay)
HOST_COMPONENT_OF(SkeletonHelp_Animtion, SkeletonHelp)

void SkeletonHelp::LoadSkeletonDataAssetInAssetBundle()
{
	if(skeletonAssetBundleName.empty())
	{
		Log(Level::Error, object.name + "：骨骼动画的ab包名不能为空！");
		return;
	}
	// The bundle's name is lowered, also where it stands in for the asset's name; an asset name
	// that is given keeps its case.
	const string bundle = ToLower(skeletonAssetBundleName);
	LoadSkeletonDataAssetInAssetBundle(bundle, skeletonAssetName.empty() ? bundle : skeletonAssetName);
}

void SkeletonHelp::LoadSkeletonDataAssetInAssetBundle(string_view bundle, string_view name)
{
	// The old figure goes before the new one is loaded, so a failed load leaves none.
	if(figure) Destroy(figure->object);
	const Asset<Object> original = AssetManager::Instance().LoadAsset<Object>(bundle, name);
	if(!original) return;
	Object& copy = Copy(*original, &object);
	Clips* const own = copy.Get<Clips>();
	figure = own ? *own : copy.Add<Clips>();
	if(figure->file.empty()) figure->file = name;
}

void SkeletonHelp_UIAnim::Created()
{
	if(IsAutoPlay) InitSkeleton();
}

void SkeletonHelp_UIAnim::InitSkeleton()
{
	if(isInit) return;
	LoadSkeletonDataAssetInAssetBundle();
	// A failed load counts as done too; only an empty bundle name lets a later call try again.
	isInit = !skeletonAssetBundleName.empty(); // else it may still be named
}

void SkeletonHelp_UIAnim::LoadSkeletonDataAssetInEditor(string_view bundle, string_view name)
{
	LoadSkeletonDataAssetInAssetBundle(bundle, name.empty() ? bundle : name);
}

Clips* SkeletonHelp_UIAnim::Init()
{
	InitSkeleton();
	return Figure();
}

void SkeletonHelp_Animtion::Created() { LoadSkeletonDataAssetInAssetBundle(); }

}
