#pragma once
#include "engine/base.h"
#include "host/basics/ordered_map.h"
#include "rules/reward_info.h"

namespace TessaryGame {

// A spin is paid, drawn, counted and won in one call. Reels and lights only show it, so whoever leaves meanwhile loses
// nothing.

struct DrumSpin // of the Lucky Drum in the Parcel Yard
{
	array<int, 3> symbols{}; // by reel
	RewardInfo prize; // what they pay
	OrderedMap<int, double> won; // that, and what a bonus adds
};
optional<DrumSpin> SpinLuckyDrum(int bet); // none: too few coins

struct WheelRound // of the Wishing Wheel in the Toy Works
{
	vector<int> cells; // where its lights stop, by the rows of the table
	OrderedMap<int, double> won;
};
vector<WheelRound> SpinWishingWheel(int bet); // a skill may add a second round; empty: too few coins

}
