/*
 * Sets the global daylight and haze from the component's fields when it is created.
 */
#include "engine/scene_mood.h"
#include "host/drawing.h"
#include "host/fields.h"

namespace TessaryEngine {

HOST_COMPONENT(SceneMood, night, centre, hazeBegin, hazeFull)

void SceneMood::Created()
{
	SetDaylight(night);
	Haze& haze = WorldHaze();
	haze.centre = centre;
	haze.begin = hazeBegin;
	haze.full = hazeFull;
}

}
