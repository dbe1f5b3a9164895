#pragma once
#include "engine/base.h"
#include "host/basics/numbers.h"

namespace TessaryGame {

// What a button says that takes real money.
inline string PriceTag(double price) { return "$" + Shortest(price); }

// Of what is sold without a row in a table of prices.
namespace Price {
constexpr double RegularPass = 4.99, DeluxePass = 9.99, WeaponPack = 4.99, BonusStand = 4.99;
}

}
