#pragma once
#include "engine/base.h"
#include "host/basics/event.h"

namespace TessaryGame {

struct HeroEvents
{
	Event<int> HeroLevelUp;
	Event<int, bool> AddHeroEvent; // hero, whether it is shown
};

}
