#pragma once
#include "engine/base.h"

namespace TessaryGame {

// A reward box on the map. What it holds is drawn once, when it appears.
struct SceneADBox
{
	int boxID = 0; // 1 goods, 2 research, 3 a surprise
	int boxIndex = 0; // which variant
	int rewardID = 0;
	double rewardNum = 0;
	int buildID = 0; // whose goods they are

	SceneADBox() = default;
	explicit SceneADBox(int boxID);
	static string GetAdBoxName(int boxID, int boxIndex); // its model
	static int SecondsUntilNext(int boxID); // 0: there is no such box

private:
	void SetRewardInfo();
};

}
