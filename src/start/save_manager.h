#pragma once
#include "engine/singleton.h"

namespace TessaryEngine {

// Decides when the player's state reaches the disk: on two timers and when the app loses focus. When the player comes
// back to a chapter after a long time, the game loads again, which pays for the absence.
class SaveManager : public Singleton<SaveManager>
{
public:
	void Init();
	void SaveGameData();
	void SaveBackUpGameData();

	void Started() override;
	void Frame(float dt) override;
	void Focus(bool focus) override;
	void Fields(FieldList&) override;

private:
	void Tell(bool isWritten);
	void Leave();
	void Return();
	void PayAbsence();
	bool isInit = false;
	bool canSave = true; // as far as the player knows
};

}
