#pragma once

namespace TessaryGame {

struct Radarcar_Data;

constexpr int SmallFlame = 1, LargeFlame = 2; // of the Lampwagon's defence

// What the Lampwagon's defence burns in the current chapter.
struct Fuel
{
	int mode = 0; // SmallFlame, LargeFlame, 0: off
	int item = 0; // which one, also while it is off; 0: the tables have no such level
	float eachSecond = 0;
};
Fuel BurningFuel();
float BurnsEachSecond(const Radarcar_Data& level, int flame); // less what its driver saves
bool BurnFuel(); // pays for a second; without enough the lamp goes out, and the answer is no

bool IsLampOut(); // where haze lies about. While the tutorial runs, it sees to the lamp
bool HasFuelForLamp(); // for a minute at least

}
