#pragma once
#include "engine/base.h"

namespace TessaryGame {

enum class workerType_Enum // what is at a workplace
{
	W_Null = -1,
	W_Health,
	W_NoWork,
	W_Ill,
	W_Strike,
	W_NoHero, // nobody: it is locked
	W_Free // nobody
};

// What panels ask about the people as they are on the map.
namespace GlobeFunction {

// The workplaces as a list shows them, locked ones last. GetRealIndex leads from a place in that list to the workplace.
vector<workerType_Enum> GetWorkTypeInBuild(int buildID);
int GetRealIndex(int buildID, int nowIndex);
int CountWell(int buildID); // who works there and is well

bool SurvivorNoNormal(); // the air is dangerous, or somebody too hungry or tired
string HowToFreeSomebody(); // for a workplace, while nobody without a job can work

}

}
