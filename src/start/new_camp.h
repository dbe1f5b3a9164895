#pragma once
#include "engine/base.h"

namespace TessaryGame {

// Writes the two records that tell where a player is: in a new camp of that chapter, past its tutorial. `more` are
// further fields of the player's record.
void WriteNewCamp(const string& folder, int chapter, string_view more = {});

}
