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

// What has to be there before something can be built or raised.
struct BuildNeed
{
	int id = 0; // of a building, or of a piece of the wasteland that must be cleared
	int level = 0; // 0: a piece
};

// What can be built and raised in the current chapter, and what it costs.
struct BuildRules
{
	static UpGrade_Enum IsCanBuild(int buildID); // whether or not it stands already
	static optional<BuildNeed> WaitsFor(int buildID); // before it can be built
	static optional<BuildNeed> LevelWaitsFor(int buildID); // when nothing else keeps it from rising
	static UpGrade_Enum IsCanUp(BuildTrack track, int buildID);
	// The tutorial of the first chapter decides when the radar car may rise for the first time.
	static bool IsHeldByGuide(int buildID);
	static vector<BuildCost> BuildCosts(int buildID);
	static vector<BuildCost> UpCosts(BuildTrack track, int buildID); // of the next level
	static int MaxLv(BuildTrack track, const BuildSaveBase& build); // at its present building level
	static float LevelShare(const BuildSaveBase& build); // how far its work has come to the next building level

	static bool CanPay(const vector<BuildCost>& costs);
	static void Pay(const vector<BuildCost>& costs);

	static int GetBuildLvByType(int buildType); // the highest, 0: none
	static int GetBuildLvByID(int buildID); // 0: none
	static int GetCanteenAddHungry(); // what a meal gives
	static int CanteenSeats();
};

}
