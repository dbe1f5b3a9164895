#pragma once
#include "engine/base.h"

namespace TessaryGame {

// Of a price, what the delivery mode's skills leave; all of it in the main chapters.
double Discounted(double price, int item = 0);

// What the levels of buildings cost, by the key building x 1000 + level, which must exist, with the delivery mode's
// skills taken off.
vector<double> GetBuildLvResource(int id);
double GetBuildWorkUpResource(int id);
double GetBuildDecoratioResource(int id);

}
