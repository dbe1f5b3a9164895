#pragma once
#include "engine/base.h"

namespace TessaryGame {

// One survivor, as saved in the chapter. His work and his bed are places in the records of those buildings too.
struct WorkerSaveBase
{
	int workerId = 0;
	double hungryValue = 0, tiredValue = 0; // high is well fed and well rested
	int buildID = 0, buildPos = 0; // where he works: 0, -1 when nowhere
	int bedPos = 0, bedRoomId = 0;
	bool isSick = false, isStrike = false;
	bool isHaveEat = false; // in the present meal period
	int modelID = 0;
	int look = -1; // of that figure; -1: he has not got one yet
	double healthValue = 0; // how far an illness has healed
	double hungryCD = 0, tiredCD = 0; // seconds without any food or rest left
	int illID = 0;
	int clinicIndex = 0; // bed in the clinic, -1: none
	double eatTime = 0; // seconds left of the meal before him

	void Init(int id, int bedID, int index, int model);
	bool IsWell() const { return !isSick && !isStrike; } // and willing
	void SetSick(bool sick, int illID);
	void SetHaveEat(bool eat);
	void SetStrike(bool strike) { isStrike = strike; }
	void AddHungryValue(double add);
	void AddTiredValue(double add);
	void WorkerToBuild(int buildID, int workIndex);
	bool Settle(int buildType, int building, int place); // his bed, his work or his sickbed; false when he has one
	void Fields(FieldList&);
};

}
