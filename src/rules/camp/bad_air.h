#pragma once

namespace TessaryGame {

// Counts the time until somebody may fall ill of the air. It runs while the haze is dangerous.
struct BadAir
{
	int illNeedTime = 0; // seconds from one time to the next; 0: the air is good
	float illCD = 0; // that have passed

	void HazeIs(double haze); // has changed to
	bool Pass(float seconds); // whether it is time
};

}
