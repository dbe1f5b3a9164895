#pragma once
#include "engine/singleton.h"
#include "host/ui/ui.h"

namespace TessaryGame {

// The controller of the scene "Loading", where the game starts and through which it passes when it loads again. Behind
// the bar it starts the framework in ten steps, one a frame; then it enters the current chapter.
class SceneLoadingManager : public Singleton<SceneLoadingManager>
{
public:
	Ref<Image> loadImage;
	Ref<Object> anim; // travels along the bar
	Ref<Text> versionTxt;
	Ref<Object> notice; // for a player who starts for the first time

	// Leaves for the current chapter, once. Nothing happens before the bar is full and the privacy notice is accepted;
	// whoever brings the last of the two calls this.
	void EnterGame();
	static bool& IsNoticeAccepted();

	void Created() override;
	void Fields(FieldList&) override;

private:
	void LoadScene();
	Routine RunInit();
	void InitAllSDK();

	float curLoadedValue = 0; // percent
	vector<Action> actions;
	bool entered = false;
};

}
