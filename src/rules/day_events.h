#pragma once
#include "engine/base.h"
#include "host/basics/event.h"

namespace TessaryGame {

struct DayEvents
{
	Event<bool> ChangeDayNight; // day has begun
	Event<int, int> ChangeTimeType; // old and new period
};

}
