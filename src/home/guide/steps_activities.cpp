// How the Parcel Yard and the Toy Works begin.
#include "engine/panels/ui_mgr.h"
#include "home/guide/guide_step.h"
#include "home/guide/scenes.h"
#include "host/ui/ui.h"
#include "rules/logistic/storehouse.h"
#include "rules/player_data_manager.h"
#include "survivors/workers/worker_manager.h"

namespace TessaryGame {

namespace {

using namespace Steps;

// The two activities share one table, and a step number may stand in it twice: 2004 leads to
// building 7 in the Yard and to building 8 in the Toys. Only the chapters of a row tell the two
// apart, so a new row needs its own.
constexpr GuideStep::Chapters Both{1001}, Yard{1002, 1002}, Toys{1003, 1003};

// Everybody has arrived and goes to work.
Routine BeginWork(GuidePanel&)
{
	WorkerManager* const people = WorkerManager::Instance();
	if(!people) co_return;
	// The common stop is lifted before the workers get their new states.
	people->isStopWork = false;
	for(const auto& [id, worker] : people->m_workerDic)
	{
		if(!worker) continue;
		worker->noChange = false;
		worker->isWorker = true;
		worker->SetState(WorkerState::Move);
		worker->StartSleep(true);
	}
}

// Something lies ready for the first truck.
void BuyTruck()
{
	constexpr int load = 100;
	// The goods are added before the button is pressed, so that the truck finds a load. If the
	// panel or its button is missing, the goods stay and nothing is pressed.
	PlayerDataManager::AddItemNum(Storehouse::GetItem(0), load);
	const UIBase* const depot = UIMgr::Find("StoreHousePanel");
	const Object* const buy = depot ? depot->object.FindBelow("arrangeBtn") : nullptr;
	if(buy) buy->Get<Button>()->Press();
}

// The first worker of a building.
GuideStep Staff(int step, GuideStep::Chapters in, int building, string_view closes = {})
{
	// Without `closes` the building's panel is left open, as in step 2005; step 3001 then has the
	// player shut it by its own cross.
	return {.step = step,
	    .in = in,
	    .control = "BuildUpPanel/btnAdd",
	    .building = building,
	    .press = AddWorker(),
	    .closes = closes,
	    .done = HasWorkers(building, 1),
	    .stays = true};
}

// Its cross comes when it has stopped. The back key will do as well.
GuideStep CloseMachine(int step, GuideStep::Chapters in, const char* machine)
{
	// The test keeps the bare pointer, and the table lives until the program ends, so `machine`
	// must be a literal or something else that lives as long. `control` makes its own string.
	return {.step = step, .in = in, .control = string(machine) + "/closeBtn", .comes = true, .done = [machine] {
		        return !UIMgr::IsShowing(machine);
	        }};
}

}

const vector<GuideStep>& ActivitySteps()
{
	static const vector<GuideStep> steps{
	    {.step = 1001, .in = Both, .scene = Scenes::StopWork},
	    {.step = 1002, .in = Both, .scene = Scenes::ShowActivityHero},
	    {.step = 1008, .in = Yard, .scene = BeginWork, .building = 8},
	    Staff(1009, Yard, 8, "BuildUpPanel"),
	    {.step = 1007, .in = Toys, .scene = BeginWork, .building = 10},
	    Staff(1008, Toys, 10, "BuildUpPanel"),
	    {.step = 2004, .in = Yard, .building = 7},
	    {.step = 2004, .in = Toys, .building = 8},
	    Staff(2005, Yard, 7),
	    Staff(2005, Toys, 8),
	    {.step = 3001,
	        .in = Both,
	        .control = "BuildUpPanel/closeBtn",
	        .done = [] { return !UIMgr::IsShowing("BuildUpPanel"); }},

	    {.step = 4005, .in = Yard, .building = 16},
	    {.step = 4006,
	        .in = Yard,
	        .control = "StoreHousePanel/arrangeBtn",
	        .press = BuyTruck,
	        .closes = "StoreHousePanel"},
	    {.step = 4003, .in = Toys, .building = 9},
	    Staff(4004, Toys, 9, "BuildUpPanel"),
	    {.step = 5002, .in = Both, .scene = Scenes::WaitCarGoShop},
	    {.step = 5004, .in = Toys, .building = 19},
	    {.step = 5005, .in = Toys, .control = "GamingConsoleView/turnBtn"},
	    CloseMachine(5006, Toys, "GamingConsoleView"),
	    {.step = 6005, .in = Yard, .building = 15},
	    {.step = 6006, .in = Yard, .control = "LogisticSlotView/turnBtn"},
	    CloseMachine(6007, Yard, "LogisticSlotView"),
	};
	return steps;
}

}
