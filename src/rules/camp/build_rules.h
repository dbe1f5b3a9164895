#pragma once
#include "engine/base.h"

namespace TessaryGame {

struct BuildSaveBase;

enum class UpGrade_Enum
{
	U_NoHave, // not built
	U_CanUp,
	U_LvMax,
	U_WorkNo, // another track has to rise first
	U_OtherBuild, // another building, or a piece of the wasteland, is in the way
	U_NoResource
};

// A building rises in three ways that differ only in their tables.
enum class BuildTrack
{
	Level,
	Work,
	Design
};

struct BuildCost
{
	int itemID = 0;
	double itemNum = 0;
};

// What can be built and raised in the current chapter, and what it costs.
struct BuildRules
{
	static UpGrade_Enum IsCanBuild(int buildID); // whether or not it stands already
	static UpGrade_Enum IsCanUp(BuildTrack track, int buildID);
	// The tutorial of the first chapter decides when the radar car may rise for the first time.
	static bool IsHeldByGuide(int buildID);
	static vector<BuildCost> BuildCosts(int buildID);
	static vector<BuildCost> UpCosts(BuildTrack track, int buildID); // of the next level
	static int MaxLv(BuildTrack track, const BuildSaveBase& build); // at its present building level

	static bool CanPay(const vector<BuildCost>& costs);
	static void Pay(const vector<BuildCost>& costs);

	static int GetBuildLvByType(int buildType); // the highest, 0: none
	static int GetBuildLvByID(int buildID); // 0: none
	static int GetCanteenAddHungry(); // what a meal gives
};

}
