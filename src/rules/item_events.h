#pragma once
#include "engine/base.h"
#include "host/basics/event.h"

namespace TessaryGame {

struct ItemEvents
{
	Event<int, double> AddItemNumEvent; // item, amount that was applied
	Event<int, double> ShowItemEvent; // the same, when the player is to be told of it
	Event<> ConsumeDiamondEvent, AddDiamondEvent;
};

}
