#pragma once
#include "host/basics/ordered_map.h"
#include "rules/points_track.h"

namespace TessaryGame {

// What the player can take in the delivery mode.

PointsTrack ActivityPoints(); // the way of points of the activity that runs, or ran last, as it stands now

// Marks the balloon's lowest stop whose reward waits, begins its bonuses, and answers what to give besides.
OrderedMap<int, double> ClaimFlight(int stop);

// The steps of the side mode whose turn it is, the Night Range too, with those that are reached.
PointsTrack ReachedPoints();

bool WasVisited(); // the side mode whose turn it is, or was last

// What is left when an activity is over, for home: steps that were reached, the reward of the player's place, what the
// balloon has reached, and complete tasks. Coins and cards of the activity go with it.
OrderedMap<int, double> EndRewards();
OrderedMap<int, double> FlightEndRewards(); // the balloon's part of them
OrderedMap<int, double> TakeEndRewards(); // once, which closes the activity
void CloseActivity(); // its items and records go, and the next one can begin

}
