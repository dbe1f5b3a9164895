#pragma once
#include "engine/base.h"

namespace TessaryGame {

struct ChapterBase;

// Several people share a figure: its number says what they are, such as a miner. Hair, skin and clothes are their own.
// Look 0 is the model survivor_NUMBER, look 1 the model survivor_NUMBER_1.
namespace Looks {

constexpr int Known = 0; // whom the player has met

bool Exists(int modelID, int look);
// Who comes by himself. Those who greet the player in the current chapter come first.
vector<int> Newcomers();
// The one that fewest people of the current chapter wear.
int Rarest(const ChapterBase& chapter, int modelID);

}

}
