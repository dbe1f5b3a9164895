#pragma once
#include "engine/base.h"

namespace TessaryEngine {

// Numbers as the player's language writes them. All that players read goes through here; saves, tables and the log have
// Shortest. The tests look for numbers on panels that do not.
string Numeral(double number); // "0.2", "0,2"
string Numeral(float number);
string Percent(string_view number); // "50%", "50 %", of a number that is written already
string PriceTag(double price); // in real money: "$4.99", "4,99 $"

}
