#pragma once
// Clouds and the small life of a chapter's scene: what others need of them until they are there.
#include "engine/singleton.h"

namespace TessaryGame {

struct CloudManager : Singleton<CloudManager>
{
	int cloudID = 0; // 0: everything is still hidden

	void CheckUnlockCloudByBuild(int) {}
};
struct SceneAnim : Singleton<SceneAnim>
{
	void PlayOrStopTree(bool, int) {}
	void SetLightShowOrHide(bool) {}
};

}
