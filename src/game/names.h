#pragma once
#include "engine/base.h"

// What things are called, in the player's language. Empty for what isn't in the tables.
namespace TessaryGame {

string BuildingName(int buildID); // with its number where there are several
string ItemName(int itemID);

}
