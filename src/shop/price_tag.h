#pragma once
#include "engine/base.h"
#include "host/basics/numbers.h"

namespace TessaryGame {

// What a button says that takes real money.
inline string PriceTag(double price) { return "$" + Shortest(price); }

}
