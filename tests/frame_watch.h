#pragma once
#include "host/base.h"

// With GAME_SLOW=16.7 each frame of a test is drawn and timed, and those that keep the main thread busy for more
// milliseconds are faults of the test. The driver draws nothing meanwhile: how long that takes is up to the chip.
// `./test --frames` plays so.
class FrameWatch
{
public:
	static bool IsAsked();
	static double Shown(); // milliseconds that all frames took on a screen, which shows at most 60 a second

	FrameWatch();
	void operator()(const host::Action& frame);

private:
	struct Tally
	{
		int frames = 0;
		double worked = 0, longest = 0, longestArrival = 0; // milliseconds
		int mostCalls = 0; // to draw one picture
		~Tally(); // tells of them
	};
	std::shared_ptr<Tally> tally = std::make_shared<Tally>();
};
