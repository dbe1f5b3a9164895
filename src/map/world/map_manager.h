#pragma once
#include "engine/singleton.h"
#include "host/basics/ordered_map.h"
#include "rules/camp/bad_air.h"
#include "rules/camp/haze.h"
#include "rules/camp/scene_ad_box.h"

namespace TessaryGame {

class CampRepair;

// The state of the map itself: how bad the air is, what lies on empty building ground, what is broken and can be
// repaired, and the reward box that turns up now and then.
class MapManager : public Singleton<MapManager>
{
public:
	double hazeValue = -1; // below 0: not yet known
	bool IsAirBad() const; // people fall ill of it

	void CalculateHaze(bool isDay, bool isCheck); // isCheck: smoke drifts by when it rises
	void RefreshHaze(); // something in the camp has changed
	double ComputeHaze(bool isDay) const;
	void HideObstacle(int buildID, bool show); // the debris, else the ground that was cleared of it
	void HideAll() { object.Hide(); }

	// The bridge of the first chapter. It breaks behind the Lampwagon.
	Ref<Object> qiaoObj, poqiaoObj, propObj; // whole, broken, and what lies about afterwards
	void QiaoHide();

	// Repairs, by their number from 1.
	void ShowKnownRepairs(); // the buttons of those that the player has come across by now
	void ShowCampRepair(int repairID);
	void OpenRepair(int repairID); // a tap on what is broken
	void PointAtRepair(int repairID);
	void RepairBuild(int index); // the record says already that it is done
	bool IsRepairing() const;

	// Reward boxes. Each has a time of waiting, and stays for a while when it has come.
	OrderedMap<int, SceneADBox> sceneADBoxDic; // those that are there
	int openBoxID = 0; // whose panel is open: its time stands still
	void OpenAllBox(); // their waiting begins
	void OpenSceneAdBox(int boxID, bool isUse); // it begins anew when the box was used, else only if it does not run
	void UseBox(int boxID); // its reward was taken

	void Created() override;
	void Started() override;
	void Frame(float dt) override;
	void Fields(FieldList&) override;

private:
	void FindBridge();
	void FindRepairs();
	void ShowRepaired(int repairID, bool isDone);
	void StepBoxes(float dt);
	void AddSceneBox(int boxID);
	void DeleteSceneBox(int boxID);

	struct RepairPlace
	{
		Ref<Object> broken, repaired;
		Ref<CampRepair> button; // none: it is only scenery
		Ref<Object> tools; // none: nobody is mending it
	};
	vector<RepairPlace> repairList;
	struct BoxTimer
	{
		float sceneBoxCD = -1; // until the box comes or goes; it does not run at or below 0
		Ref<Object> model; // none: it is not there
	};
	std::array<BoxTimer, 3> boxes; // by their number from 1

	OrderedMap<int, Ref<Object>> obstacleDic, buildDic;
	BadAir air;
};

}
