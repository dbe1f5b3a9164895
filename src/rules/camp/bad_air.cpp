/*
 * Draws a random waiting time that depends on the haze, and counts seconds until it is reached.
 */
#include "rules/camp/bad_air.h"
#include "config/haze_const.h"
#include "host/basics/random.h"

namespace TessaryGame {

// Leaves illCD alone, so time already counted still holds when one bad level changes to another.
void BadAir::HazeIs(double haze)
{
	const auto draw = [](const auto& range) { return host::Random::Int(range[0], range[1]); };
	illNeedTime = haze >= AppConst::ZeroHealthHaze ? draw(AppConst::ZeroHealthIllTime)
	    : haze >= AppConst::DangerousHealthHaze    ? draw(AppConst::DangerousHealthIllTime)
	                                               : 0;
}

bool BadAir::Pass(float seconds)
{
	// Good air wipes the count, so the next bad spell starts from nothing.
	if(illNeedTime < 1) illCD = 0;
	if(illNeedTime < 1 || (illCD += seconds) < float(illNeedTime)) return false;
	// Starts over from 0 and drops the excess: with 10 needed, 9.5 + 0.6 is due and the 0.1 is
	// lost.
	illCD = 0;
	return true;
}

}
