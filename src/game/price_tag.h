#pragma once
#include "engine/texts/numerals.h"

namespace TessaryGame {

// Of what is sold without a row in a table of prices.
namespace Price {
constexpr double RegularPass = 4.99, DeluxePass = 9.99, WeaponPack = 4.99, BonusStand = 4.99;
}

}
