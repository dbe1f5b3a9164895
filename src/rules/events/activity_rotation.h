#pragma once
#include "engine/saves/data_base.h"
#include "host/basics/datetime.h"

namespace TessaryGame {

enum ActiveGameID
{
	GodGunsEm = 1001,
	LogisticBaseEm,
	ToyFactoryEm
};
enum class ActiveGameType
{
	play = 1,
	end = 3
};

struct MinGameInfo // one run of a side mode
{
	DateTime endTime; // a midnight
	int activtityID = 0;
	bool isEnd = false; // its end rewards were taken

	void Fields(FieldList&);
};

// A chain of side modes, each for some days. The next one begins when the end rewards of the last were taken.
struct ActiveGameData
{
	int minGameChainUD = 1; // which table tells the order
	int activtityLinkOpenID = 0; // its row; 0: not begun
	optional<MinGameInfo> minGameInfo;

	void Update();
	void Begin(int activtityLinkOpenid);
	ActiveGameType GetActivitiesType(int activitiesID) const;
	int GetNextActivitiesID() const; // from the last day on, else 0
	void Fields(FieldList&);
};

// Which side mode can be played, and until when. Whoever is in such a mode keeps it until he leaves.
struct ActiveGameManageData : DataBase
{
	optional<ActiveGameData> activeGameData1, activeGameData2, activeGameData3; // the others are for more chains
	bool isGetEndReward = false; // one is over, and its end rewards wait

	void Update(); // once a second, while the home page shows
	void Follow(int chain); // that one decides from now on, from its start
	ActiveGameType GetActivitiesType(int activitiesID) const;
	const ActiveGameData* GetActivitieGameData(int activitiesID) const; // none unless it is the current one
	DateTime EndOf(int activitiesID) const; // long ago unless it is the current one
	int GetAnyActivitiesID() const; // the one that can be played, 0: none
	int GetNextActivitiesID() const;
	void EndActivity(); // the end rewards were taken

	void Fields(FieldList&);
};

}
