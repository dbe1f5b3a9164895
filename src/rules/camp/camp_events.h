#pragma once
#include "engine/base.h"
#include "host/basics/event.h"

namespace TessaryGame {

struct CampEvents
{
	Event<int> BuildCreateEnd;
	Event<int> BuildLevelEvent; // a building stands, or has risen
	Event<int, int> BuildUpEvent; // building, row of the new level
	Event<int, int> BuildStaffUpdateEvent; // building, +1 or -1
	Event<int, bool> OpenEmergency;
	Event<> NewBedsEvent, BadAirEvent; // there is room for more people; somebody may fall ill now
	Event<int> BonfireOpen;
	Event<> RadChangeMin;
	Event<float, float> HazeChangeEvent; // old and new haze
	Event<int, bool> PoisonCloudEvent;
	Event<> ClickWasteEvent;
	Event<int> ChapterMapEvent, BeamCameraEvent;
};

}
