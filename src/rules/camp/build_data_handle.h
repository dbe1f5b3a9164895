#pragma once
#include "engine/singleton.h"
#include "rules/camp/build_rules.h"
#include <unordered_map>

namespace TessaryGame {

enum class ArtifactFunc_Enum
{
	Production = 1, // %
	Saving, // %
	Cure, // %
	WalkSpeed,
	Meal,
	WorkCD,
	Work
};

// What the buildings of the current chapter make and use at their present levels. They need not be built.
struct buildDataHandle : CSingleton<buildDataHandle>
{
	void InitData(); // after each load of the tables

	double GetBuildAddSleep(int buildID) const; // rest that a dormitory gives
	double GetBuildDesignAdd(int buildID) const; // the share of its decorations in the output
	double GetBuildProduction(int buildID, bool noZero) const; // each work cycle; noZero: as if it had its first levels
	double GetBuildExtra(int buildID) const; // each work cycle, of the extra product that an activity has
	vector<double> GetBuildConsume(int buildID) const; // each work cycle, in the order of its ConsumeResources
	double GetBuildWorkCd(int buildID) const; // seconds of a work cycle
	double GetArtifactValue(int buildID, int type) const;
	// What the next level of a track changes: rest, output of a work cycle, or seconds that it becomes shorter.
	double GetStepGain(BuildTrack track, int buildID) const;
	double GetBuildWorkZeroPro(int buildID) const; // the output at the first work level
	double GetBuildDesignZeroPro(int buildID) const;
	int peopleMax() const; // beds in finished dormitories

private:
	// What a level gives. A level that says nothing of a kind keeps what the one before it gave.
	struct Share
	{
		double sleep = 0, production = 0, workCD = 0;
	};
	struct Levels
	{
		Share work, design;
	};
	using Shares = std::unordered_map<int, vector<Share>>; // of each building, by level
	template<class Row>
	static void Read(Shares& shares, Member<Row, int> type, Member<Row, double> value);
	static Share At(const Shares& shares, int buildID, int level);
	Levels LevelsOf(int buildID, int moreWork = 0, int moreDesign = 0) const;
	double Output(int buildID, const Levels& levels, bool noZero) const;
	double WorkCd(int buildID, const Levels& levels) const;

	Shares work, design;
};

}
