#pragma once
#include "engine/singleton.h"
#include "host/objects/clips.h"

namespace TessaryGame {

// The small life of a chapter's scene: street lamps, bad air, trees that are felled, and the mist over unknown land.
class SceneAnim : public Singleton<SceneAnim>
{
public:
	Ref<Object> duWuObj, luDengObj, treeTrans, mistTrans, slotAnim;

	void MistInit(); // over every area that is not open yet
	void MoveToMist(int mistID, Action myAction = {}); // the camera flies there
	void HideMist(int mistID, Action myAction); // it fades
	void SetLightShowOrHide(bool isDay);
	void ChangRadMin(); // the radar car's small defence was switched
	void PlayOrStopTree(bool isPlay, int index);

	void Started() override;
	void Fields(FieldList&) override;

private:
	vector<Ref<Clips>> treeAnimDic; // by workplace of the sawyers
};

}
