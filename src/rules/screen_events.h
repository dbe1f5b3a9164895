#pragma once
#include "engine/base.h"
#include "host/basics/event.h"

namespace TessaryGame {

struct ScreenEvents
{
	Event<const string&> HomeTips; // news that slide over the home page
	Event<int> HideFightUIEffectEvent;
	Event<bool> VidudodIdadeUIEffectEvent;
};

}
