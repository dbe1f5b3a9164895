#pragma once
#include "engine/base.h"

namespace TessaryGame {

// What differs between the activities of the delivery mode. Rules and panels ask here in place of their numbers.
struct ActivityProfile
{
	int activity = 0;
	int coin = 0; // for spins
	int score = 0; // every gain counts for the ranking
	int heroItem = 0; // raises the activity's heroes
	int spinBonus = 0; // what every fifth spin can bring besides
	string_view coinName, title; // names of texts
};
enum DeliveryActivity
{
	ParcelYard = 1002,
	ToyWorks
};
constexpr int FlyFuel = 1010;

const ActivityProfile& ProfileOf(int activity); // all zeros for everything else
const ActivityProfile& CurrentProfile(); // of the place where the player is

}
