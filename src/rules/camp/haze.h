#pragma once
#include "engine/base.h"

namespace TessaryGame {

struct ChapterBase;

// What the haze depends on.
struct HazeState
{
	int radarLv = 1;
	bool isDay = true, isSmallDefence = false, isLargeDefence = false;
	int hour = 0;
	bool poisonCloud = false;
	int poisonIndex = 0;
	double poisonOpenTime = 0; // until it goes
	int people = 0;
};

struct HazeRules
{
	static HazeState StateOf(const ChapterBase& chapter, bool isDay, int hour); // now, as the current chapter
	static int GetHazeIndex(bool isDay, int hour); // stage of the day or night
	static int GetPoisonIndex(int poisonIndex, double poisonOpenTime); // stage of the poison cloud
	static optional<double> ComputeHaze(const HazeState& state); // none when the tables lack that level
};

}
