#pragma once
#include "engine/game_manager.h"

namespace TessaryGame {

// What the game does when the framework calls: it begins a chapter, and says what a tap on the map means.
class GameEngineInterfaceManager : public EngineInterfaceManager
{
public:
	void StartGame() override;
	void ReloadGame() override;
	void HandleCompareTag(Object& hitTrans) override;
	void HandleDown(Object& hitTrans) override;
	void CheckNewbie(); // shows the tutorial step that is due, or the chapter's introduction

	void Fields(FieldList&) override;

private:
	void OpenMainPanel(int chapter);
	void SkipKnownTutorial(int activity);
};

}
