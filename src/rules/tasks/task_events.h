/*
 * Groups the events through which task code and its listeners reach each other; the struct keeps
 * no task state itself.
 */
#pragma once
#include "engine/base.h"
#include "host/basics/event.h"

namespace TessaryGame {

enum class LimitedTaskEnum
{
	BuildUp = 1,
	CollectItem,
	PromoteHero,
	VictoryInBattle
};

struct TaskEvents
{
	Event<LimitedTaskEnum, int, int> LimitedTaskEvent;
	Event<int> RemoveTaskItem;
	Event<Object&> taskFingerShow;
	Event<> taskFingerClose;
	Event<> sevenDayRefreshDay;
};

}
