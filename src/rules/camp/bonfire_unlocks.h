#pragma once
#include "engine/base.h"

namespace TessaryGame {

// What a level of the radar car opens: buildings of one kind, or further levels of them.
struct BonfireUnlock
{
	int buildType = 0;
	int buildId = 0; // the first of that kind stands for all
	bool isNew = false; // it can be built, else raised
	int count = 0;
};

vector<BonfireUnlock> GetBonfireUnlocks(int radarCar, int level);

}
