#pragma once

namespace TessaryEngine {

// What the player has set for the whole app. It is saved in his record, which makes itself known with Use.
struct PlayerSettings
{
	int gameLauguage = 2; // 0: the device's
	bool soundType = true, musicType = true;

	static const PlayerSettings& Get(); // as new while there is no record yet
	void Use() const;
};

}
