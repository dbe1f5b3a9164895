#pragma once
#include "engine/base.h"

namespace TessaryGame {

enum class BuildShowType_Enum // markers of buildings and their workplaces
{
	BT_No,
	BT_CanUp,
	BT_WorkFree,
	BT_WorkerIll,
	BT_NoHero,
	BT_WorkUnlock, // a workplace is still locked
	BT_NotEnough,
	BT_AddBed,
	BT_Working,
	BT_RadNoTime // the radar car is about to run out of fuel
};
// What markers, panels and red dots ask about the current chapter. Nothing here changes anything. A workplace of -1
// means any.
namespace GlobeFunction {

vector<BuildShowType_Enum> GetBuildShowType(int buildID); // the one marker that matters most
BuildShowType_Enum GetWorkShowType(int buildID, int workIndex);
int ItemWaitedFor(int buildID); // somebody there would work now but for this, 0: nobody

bool BuildHaveWorkFree(int buildID, int workIndex);
bool BuildHaveWorkerIll(int buildID, int workIndex);
bool WorkplaceIsLocked(int buildID, int workIndex); // it waits for the building's hero or artifact
int LevelOfWorkplace(int buildID, int place); // the work level that brings it, 0: none does
bool BuildNoHero(int buildID); // its hero is not there, though he can be had by now
bool BuildCanAddBed(int buildID);

// Whether the radar car has fuel for less than three minutes, now or after paying this.
bool RadItemNoTime(int buildID);
bool CheckRadItem(int itemID, double itemNum);
bool CheckRadItem(const vector<int>& itemIDArr, const vector<double>& itemNumArr);

// What a building's next work cycle needs.
int BuildItemIsNotEnoughID(int buildID); // the first item that falls short, 0: none
int GetBuildEnoughNum(int buildID); // cycles that the stocks cover
int ItemNotEnoughNumInBuild(int buildID); // healthy workers who wait for something
int ItemNotEnoughPeople(); // in all buildings

// The whole chapter.
bool FreeRed(); // somebody is free and so is a workplace
vector<int> getIsBuildAndBuildUp(); // buildings that are being built or upgraded
bool IsHaveMedal(); // the Camp Manager's card runs: four of them may go on at once
float GetBuildAddMoveSpeed(); // share that the guard tower and research add
int GetMaxProductId(); // the product that strikes are about
int GetCanUpLiveID(); // the dormitory to build or enlarge next

// The first of the buildings 10 to 13 whose only workplace is empty, as its tutorial wants to know.
bool GetCanAddPeople();
int GetCanAddPeopleIndex();
int GetCanAddPeopleID();

}

}
