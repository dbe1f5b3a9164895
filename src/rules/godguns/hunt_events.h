/*
 * Carries news of a hunt to its listeners, such as the task manager.
 */
#pragma once
#include "engine/base.h"
#include "host/basics/event.h"

namespace TessaryGame {

enum class GodGunsEventEnum
{
	monsterDead = 1
};

struct HuntEvents
{
	Event<GodGunsEventEnum> GodGunsEvent;
};

}
