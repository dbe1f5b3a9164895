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

	void Started() override;
	void Fields(FieldList&) override;
};

}
