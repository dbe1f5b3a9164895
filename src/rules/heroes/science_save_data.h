#pragma once
#include "engine/saves/data_base.h"
#include "host/basics/datetime.h"
#include "host/basics/ordered_map.h"

namespace TessaryGame {

struct ScienceItemLevelData_Data;
struct ScienceTypeInfoData_Data;

enum class ScienceItemType // what research can improve; values are per cent unless said otherwise
{
	none = 0,
	science = 101, // insight each minute
	addSpeed = 102, // of people's walk
	subWorkCD = 103, // shorter work cycles
	addPro = 201, // output of buildings
	diligence = 202, // idle courage
	study = 203, // cheaper levels of heroes
	lucky = 301, // rewards of ads
	development = 302, // what boxes hold
	noSubSatis = 303, // chance that a loss leaves people content
	offlineAddPro = 401,
	offlineAddTime = 402, // minutes
	struggle = 403, // minutes of idle courage
	attack = 501, // of heroes
	defense = 502,
	HP = 503
};
enum class ScienceType // branches
{
	epidemicPrevention = 1,
	logistics,
	resources,
	potential,
	offline
};

struct ScienceItemSaveData
{
	int ID = 0;
	int level = 1;
	bool isUP = false; // it is on the way to the next level
	DateTime beginUPTime;

	void Fields(FieldList&);
};

// What the player has researched. An item is unlocked when it has an entry in its branch. What it costs and when it may
// be done is the matter of Research.
struct ScienceSaveData : DataBase
{
	OrderedMap<int, OrderedMap<int, ScienceItemSaveData>> scienceDic; // branch, then item
	DateTime getSciencePointTime; // day of the counter below
	int getSciencePointCount = 0;

	void Init() override;

	// The bonus that the rest of the game reads. Nothing in the activities.
	double GetScienceItemAddValue(ScienceItemType scienceItemID) const;

	ScienceItemSaveData* GetScienceItemData(int ScienceItemID); // none: still locked
	const ScienceItemSaveData* GetScienceItemData(int ScienceItemID) const;
	const ScienceItemLevelData_Data* GetScienceItemLevelData(int ScienceItemID) const; // of its present level
	static int GetMaxLevelScienceItem(int scienceItemID);
	int GetScienceLevel(int scienceType) const; // the levels of all items of a branch

	// A branch opens when another one has reached some level.
	bool IsUnlockScienceTypeByScienceTypeID(int scienceTypeID) const;
	bool IsUnlockScienceTypeByScienceItemID(int scienceItemID) const;
	static const ScienceTypeInfoData_Data* GetUnLockScienceTypeInfoByScienceItemID(int scienceItemID);

	void UnlockScience(int scienceItemID);
	void BeginLevelUP(int scienceItemID);
	void LevelUP(int scienceItemID); // at once
	bool UpdateLevelTimeByUP(); // ends what is due, however long ago; whether some level rose
	bool IsCanLevelUP() const; // the player could begin something
	void UpdateGetSciencePointCount(); // a new day begins at 0

	void Fields(FieldList&);
};

}
