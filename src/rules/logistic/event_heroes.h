#pragma once
#include "engine/base.h"
#include "host/basics/ordered_map.h"

namespace TessaryGame {

struct ActiveHeroData
{
	int level = 1, start = 1; // stars
	int ID = 0, activeID = 0;

	int64_t LevelUpExp() const; // price of the next level
	int LevelUpItemID() const; // in this item
	int GetMaxLevel() const;
	double GetFunctionAddition() const; // for the building that the hero leads

	void UPLevel(); // up to the highest
	bool CanTrain() const;
	bool Train(); // pays for a level; false when that can't be paid

	void Fields(FieldList&);
};

// The heroes who help in this activity. All of them are there from the start, and they go when it ends.
struct ActiveHeroSaveData
{
	OrderedMap<int, ActiveHeroData> heroDic;
	int activeID = 0;

	void InitHero(); // fills an empty record
	void Fields(FieldList&);
};

}
