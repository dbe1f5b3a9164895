#pragma once
#include "host/base.h"

namespace host {

// The time of the frames: game time follows the time scale, real time does not. Both stand without focus.
struct Time
{
	static constexpr float frame = 1 / 60.f; // real seconds of one frame
	static constexpr float step = 0.02f; // for movers that are told to use a fixed step

	static double Now();
	static double RealNow();
	static float Scale(); // 0 while it is held
	static void SetScale(float scale);
	static void Hold(bool isHeld); // it stands, and then goes on at its scale
};

enum class Clock
{
	Game,
	Real
};

}
