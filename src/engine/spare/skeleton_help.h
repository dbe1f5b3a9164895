#pragma once
// Spare: it works and is tested, but nothing in the game uses it yet.
#include "engine/base.h"
#include "host/objects/clips.h"

namespace TessaryEngine {

// Loads a figure with its clips from a bundle and puts it below its object, where it replaces the one before. Figures
// are made of parts that clips turn and move.
class SkeletonHelp : public Component
{
public:
	string skeletonAssetBundleName;
	string skeletonAssetName; // empty: as the bundle

	Clips* Figure() const { return figure.Get(); }
	void LoadSkeletonDataAssetInAssetBundle();
	void LoadSkeletonDataAssetInAssetBundle(string_view bundle, string_view name);

	void Fields(FieldList&) override;

private:
	Ref<Clips> figure;
};

// In the UI. With IsAutoPlay off the figure is loaded when somebody asks for it.
class SkeletonHelp_UIAnim : public SkeletonHelp
{
public:
	bool IsAutoPlay = true;

	void InitSkeleton(); // once
	void LoadSkeletonDataAssetInEditor(string_view bundle, string_view name); // an empty name: as the bundle
	Clips* Init();

	void Created() override;
	void Fields(FieldList&) override;

private:
	bool isInit = false;
};

// In the world.
class SkeletonHelp_Animtion : public SkeletonHelp
{
public:
	void Created() override;
	void Fields(FieldList&) override;
};

}
