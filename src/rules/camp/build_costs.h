#pragma once
#include "engine/base.h"

namespace TessaryGame {

// What the levels of buildings cost, by the key building x 1000 + level, which must exist, with the delivery mode's
// skills taken off.
vector<double> GetBuildLvResource(int id);
double GetBuildWorkUpResource(int id);
double GetBuildDecoratioResource(int id);

}
