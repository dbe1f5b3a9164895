#pragma once
#include "engine/singleton.h"
#include "host/ordered_map.h"
#include "rules/camp/haze.h"

namespace TessaryGame {

// The state of the map itself: how bad the air is, and what lies on empty building ground.
class MapManager : public Singleton<MapManager>
{
public:
	double hazeValue = -1; // below 0: not yet known

	void CalculateHaze(bool isDay, bool isCheck); // isCheck: smoke drifts by when it rises
	double ComputeHaze(bool isDay) const;
	void HideObstacle(int buildID, bool show); // the debris, else the ground that was cleared of it
	void OpenSceneAdBox(int, bool) {} // boxes on the map come with the shop
	void HideAll() { object.Hide(); }

	void Created() override;
	void Frame(float dt) override;
	void Fields(FieldList&) override;

private:
	OrderedMap<int, Ref<Object>> obstacleDic, buildDic;
	int illNeedTime = 0; // seconds until somebody may fall ill; 0: the air is good
	float illCD = 0;
};

}
