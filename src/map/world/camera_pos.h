#pragma once
#include "engine/singleton.h"
#include "host/basics/ordered_map.h"

namespace TessaryGame {

// Knows where the chapter's camera stands to show something. A marker's name is the size of its view.
class CameraPos : public Singleton<CameraPos>
{
public:
	Ref<Object> mistPra, guidePra, repairCamPos, buildLookPos, cheerCamPos;
	OrderedMap<int, Ref<Object>> mistTransDic; // by cloud, from 0
	OrderedMap<int, vector<Ref<Object>>> guideTransDic; // by guide

	void LookAtRepair(int repairID, float up = 0); // so far above the middle
	vec3 GetBuildLookPos(int buildID) const; // where the camera goes back to
	static float SizeOf(const Object& marker);

	void Created() override;
	void Fields(FieldList&) override;
};

}
