/*
 * Copies its fields once, on creation, into the world's haze, ambient light, daylight and place
 * tints, so a field changed later has no effect by itself.
 */
#include "engine/world/scene_mood.h"
#include "host/drawing/drawing.h"
#include "host/files/fields.h"

namespace TessaryEngine {

HOST_COMPONENT(SceneMood, night, lamps, centre, hazeBegin, hazeFull, hazeTint, plants, ruins)

void SceneMood::Created()
{
	Haze& haze = WorldHaze();
	haze.centre = centre;
	haze.begin = hazeBegin;
	haze.full = hazeFull;
	haze.tint = hazeTint;
	WorldAmbient().leastLamps = lamps;
	WorldAmbient().clearSky = 1;
	SetDaylight(night);
	TintPlace("plant", plants);
	TintPlace("ruin", ruins);
}

}
