#pragma once
#include "engine/base.h"
#include "host/basics/ordered_map.h"

namespace TessaryGame {

// While the player is away his camp lives on by the rules of play. Only its workshops take their time: they make half
// as much, of half the material.
constexpr double AwayPace = .5;

// What a camp did meanwhile. The player has it already.
struct OfflineIncome
{
	int away = 0, paid = 0; // seconds: only the first hours count
	OrderedMap<int, double> items; // by how much each stock has changed: below 0 more was used than made
	int lampOut = 0; // seconds after he left at which the lamp had burnt its last fuel; 0: it did not go out
};
optional<OfflineIncome> PayAbsence(); // from the current chapter; none: it was too short
void HearBell(); // after such a short one: what it has rung for meanwhile, a meal or work on the fields, begins now

namespace GlobeFunction {

int LongestAbsence(bool fromCamp = true); // that is paid, in seconds; research counts only for camps

}

}
