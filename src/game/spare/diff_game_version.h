#pragma once
// Spare: nothing in the game uses it yet.
#include "engine/base.h"

namespace TessaryGame {

struct PlayerData;

// Turns a version such as 1.2.3 into the number 123.
struct DiffGameVersion
{
	static int GetVersionCode(const string& version);
	static void HandleDiffGameVersion(const PlayerData& player);
};

}
