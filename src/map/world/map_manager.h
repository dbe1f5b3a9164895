#pragma once
#include "engine/singleton.h"
#include "host/ordered_map.h"

namespace TessaryGame {

// What the haze depends on.
struct HazeState
{
	int radarLv = 1;
	bool isDay = true, isSmallDefence = false, isLargeDefence = false;
	int hour = 0;
	bool poisonCloud = false;
	int poisonIndex = 0;
	double poisonOpenTime = 0; // until it goes
	int people = 0;
};

struct HazeRules
{
	static int GetHazeIndex(bool isDay, int hour); // stage of the day or night
	static int GetPoisonIndex(int poisonIndex, double poisonOpenTime); // stage of the poison cloud
	static optional<double> ComputeHaze(const HazeState& state); // none when the tables lack that level
};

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
