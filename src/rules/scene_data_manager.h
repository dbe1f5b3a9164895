#pragma once
#include "engine/singleton.h"

namespace TessaryGame {

// Chapters and activities have scenes of their own: "Capter_3". 0: another scene.
int ChapterOfScene(string_view scene);

// What must outlive one scene but is never saved.
class SceneDataManager : public Singleton<SceneDataManager>
{
public:
	int wasteFightID = 0; // piece of the wasteland whose fight is running
	bool wasteIsWin = false;
	bool isHaveGuide = false; // a guide goes on when the home page shows
	bool saveTime = true; // a chapter scene that unloads stamps its clock
	float moveSpeed = 1; // of all walkers
	int curActiveSceneID = 0; // the current activity, 0 in a main chapter
	float offHeight = 0; // of the screen that lies outside the safe area

	// Red dots of the seven-day event: a step of its points, and a task of each day, can be claimed. A dot that is on
	// stays on until a check is asked for.
	bool sevenDayTopCanReward = false;
	vector<bool> sevenDayBottomCanReward; // from day 1
	void InitSevenDayBottomReward(bool isCheck);
	void CheckSevenDayBottomRed(int index, bool needCheck);
	void CheckSevenDayTopRed(bool needCheck);

	void Started() override;
	void Fields(FieldList&) override;
};

}
