#pragma once
#include "engine/base.h"

namespace TessaryGame {

// What the player has agreed to, in a small file of its own beside the saves. Its bytes follow a fixed layout; a file
// with anything else in it counts as none.
struct NoskSDKData
{
	bool hasNotice = false; // the privacy notice was accepted
	bool hasGDRP = false; // the questions of the consent popup were answered

	static NoskSDKData& Get(); // of this run
	static void Load();
	static void Save(); // a disk that is full changes nothing for this run
	static void Accept(); // the notice
};

}
