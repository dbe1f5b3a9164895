#pragma once
// Entries whose panel nobody has made yet are hidden. This goes with the last of them.
#include "engine/base.h"
#include "host/assets.h"

namespace TessaryGame {

inline bool IsPanelBuilt(string_view name) { return HasBundle(ToLower(name)); }

}
