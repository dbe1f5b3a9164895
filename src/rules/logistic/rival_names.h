#pragma once
#include "engine/base.h"

namespace TessaryGame {

// Names for the player's rivals, none of them twice. Some never chose one and have a number. In a long list these are
// as many as among real players, in a short one they come by chance.
vector<string> GetAIName(int nameCount);

}
