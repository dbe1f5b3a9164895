#pragma once
// Spare: these work and are tested, but nothing in the game uses them yet.
#include "rules/camp/build_status.h"

namespace TessaryGame::GlobeFunction {

inline bool BuildHaveWorkUnlock(int buildID, int workIndex) { return WorkplaceIsLocked(buildID, workIndex); }
vector<int> GetUpBuildIDList(); // buildings that are being upgraded

}
