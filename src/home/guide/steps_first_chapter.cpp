// The player's first quarter of an hour: light the lamp, build a woodshed, a kitchen and a farm, give everybody work.
#include "camp/buildings/bonfire_panel.h"
#include "config/items.h"
#include "engine/panels/ui_mgr.h"
#include "engine/texts/language_manager.h"
#include "game/panels/events.h"
#include "game/panels/home.h"
#include "game/stories.h"
#include "game/ui/common_popups.h"
#include "home/guide/guide_panel.h"
#include "home/guide/guide_step.h"
#include "home/guide/scenes.h"
#include "map/buildings/build_manager.h"
#include "rules/camp/camp_events.h"
#include "rules/camp/chapter_base.h"
#include "rules/player_data_manager.h"
#include "rules/time_manager.h"
#include "survivors/workers/worker_manager.h"

namespace TessaryGame {

namespace {

using namespace Steps;

constexpr int Woodshed = 5, Kitchen = 6, Farm = 8;
// Step 1001 stands in the tables of other chapters too; this range keeps the rows here to chapter
// 1.
constexpr GuideStep::Chapters First{1, 1};

void LightLamp()
{
	constexpr int smallFlame = 0, guide = 2;
	BonfirePanel* const panel = UIMgr::GetUI<BonfirePanel>();
	// The switch is pressed only while the small flame is off, so doing this step again leaves a
	// burning lamp as it is. The cloud opens either way, even without the panel.
	if(panel && !PlayerDataManager::GetCurChapter().radIsOpenMin) panel->ClickBtnSwitch(smallFlame);
	OpenCloudOf(guide, 2.6f);
}

int WorkLevel(int building)
{
	const BuildSaveBase* const build = PlayerDataManager::GetBuildDataByID(building);
	// A building without saved data counts as level 0, so step 5003, which wants 5, is simply not
	// done yet.
	return build ? build->workLv : 0;
}

void SharpenAxes()
{
	BuildManager* const builds = BuildManager::Instance();
	if(!builds) return;
	builds->BuildUpWork(Woodshed, true);
	// The level is read after the upgrade has been ordered. The event carries the building's
	// number times 1000 plus that level: 5003 for the woodshed, which is 5, at level 3.
	Module<CampEvents>().BuildUpEvent.Raise(Woodshed, Woodshed * 1000 + WorkLevel(Woodshed));
}

// Everybody without work goes home; until now they stood about and listened.
void SendRestHome()
{
	// AddWorker() gives back the action, and the second brackets carry it out. It must come before
	// the count below, which is to include the worker just added.
	AddWorker()();
	WorkerManager* const people = WorkerManager::Instance();
	// After the first press the woodshed has one worker, and the others must stay free for the
	// second. Once it has two, the rest can go.
	if(!people || !HasWorkers(Woodshed, 2)()) return;
	// Only those in state Free are sent to sleep; whoever has work keeps it.
	for(const auto& [id, worker] : people->m_workerDic)
		if(worker && worker->GetState() == WorkerState::Free) worker->StartSleep(true);
}

bool SomebodyCooks()
{
	const BuildSaveBase* const kitchen = PlayerDataManager::GetBuildDataByID(Kitchen);
	const WorkerManager* const people = WorkerManager::Instance();
	// To be on the kitchen's list is not enough: the worker must have reached state Work. A number
	// that no worker answers to is passed over, and an empty list gives false.
	return kitchen && people && std::ranges::any_of(kitchen->workPeopleList, [=](int id) {
		const Worker* const worker = people->GetWorker(id);
		return worker && worker->GetState() == WorkerState::Work;
	});
}

bool ThereIsFoodForAll()
{
	// One meal for each: 8 people need 8 meals, and 7 are too few. Step 9001 is done by this or
	// when somebody cooks, step 9002 by this alone.
	return PlayerDataManager::GetItemNum(Item::Meals) >= PlayerDataManager::GetCurChapter().toolPeople;
}

Routine StartDay(GuidePanel& guide)
{
	// Time runs again before the camp is shown, not after. Without a time manager the scene still
	// plays.
	if(TimeManager* const time = TimeManager::Instance()) time->SetTimeStop(false);
	co_await Scenes::ShowWholeCamp(guide);
}

Routine FarewellToGuide(GuidePanel& guide)
{
	co_await ShowSite(guide);
	UICommonPopup::Show(Words("tutorial.we_have_a_camp"));
	// Nothing waits for the message itself, so the routine gives it two seconds before the step
	// ends.
	co_await Seconds(2);
}

Routine OpenTasks(GuidePanel& guide)
{
	co_await ShowSite(guide);
	co_await Seconds(1.5f);
	// FO_task belongs to the tasks: the home page's PlaceOf names `guideTaskPos` for it, the same
	// place that step 14002 points at next.
	co_await ShowAndWait<FunctionOpenPanel>(FunctionOpenPanelData(FunctionOpen_Enum::FO_task));
}

}

const vector<GuideStep>& FirstChapterSteps()
{
	// Woodshed, kitchen and farm go the same way: choose the site, put the building there, watch
	// until it is built, open it and give it workers. The two rows for the site share one HasSite
	// test, so a site that exists already settles both. The woodshed alone is also improved before
	// its workers come.
	static const vector<GuideStep> steps{
	    {.step = 1001, .in = First, .scene = Scenes::ShowRadarCar},
	    {.step = 1006, .in = First, .scene = Scenes::BombedBridge},
	    {.step = 1009, .in = First, .scene = Scenes::RadarCarRunIn},
	    {.step = 2002, .in = First, .building = 1},
	    {.step = 2003,
	        .in = First,
	        .control = "BonfirePanel/btnSwitch",
	        .building = 1,
	        .press = LightLamp,
	        .closes = "BonfirePanel"},
	    {.step = 3001, .in = First, .scene = Scenes::MeetSurvivor},

	    {.step = 4004, .in = First, .building = Woodshed, .done = HasSite(Woodshed)},
	    {.step = 4005,
	        .in = First,
	        .control = "BuildPanel/putBtn",
	        .building = Woodshed,
	        .press = Build(Woodshed),
	        .done = HasSite(Woodshed)},
	    {.step = 5001, .in = First, .scene = ShowSite, .done = IsBuilt(Woodshed)},
	    {.step = 5002, .in = First, .building = Woodshed},
	    {.step = 5003,
	        .in = First,
	        .control = "BuildUpPanel/upgradeBtn",
	        .building = Woodshed,
	        .press = SharpenAxes,
	        .done = [] { return WorkLevel(Woodshed) >= 5; },
	        .stays = true},
	    {.step = 5004,
	        .in = First,
	        .control = "BuildUpPanel/btnAdd",
	        .building = Woodshed,
	        .press = SendRestHome,
	        .closes = "BuildUpPanel",
	        .done = HasWorkers(Woodshed, 2),
	        .stays = true},

	    {.step = 6001, .in = First, .scene = Scenes::LookOverRuins},
	    {.step = 7001, .in = First, .scene = ShowSite},
	    {.step = 7002, .in = First, .building = Kitchen, .done = HasSite(Kitchen)},
	    {.step = 7003,
	        .in = First,
	        .control = "BuildPanel/putBtn",
	        .building = Kitchen,
	        .press = Build(Kitchen),
	        .done = HasSite(Kitchen)},
	    {.step = 8001, .in = First, .scene = ShowSite, .done = IsBuilt(Kitchen)},
	    {.step = 8002, .in = First, .building = Kitchen},
	    {.step = 8003,
	        .in = First,
	        .control = "BuildUpPanel/btnAdd",
	        .building = Kitchen,
	        .press = AddWorker(),
	        .done = HasWorkers(Kitchen, 1),
	        .stays = true},
	    {.step = 8004,
	        .in = First,
	        .building = Kitchen,
	        .rings = {"BuildUpPanel/BuildIconNum", "BuildUpPanel/BuildIconNum:3"},
	        .anywhere = true,
	        .closes = "BuildUpPanel"},
	    {.step = 9001, .in = First, .scene = ShowSite, .done = [] { return SomebodyCooks() || ThereIsFoodForAll(); }},
	    {.step = 9002,
	        .in = First,
	        .scene = [](GuidePanel& guide) { return Stage::FlyTo(guide.Guide(), 1, .5f); },
	        .done = ThereIsFoodForAll},
	    {.step = 10001, .in = First, .scene = StartDay},

	    {.step = 11002, .in = First, .building = Farm, .done = HasSite(Farm)},
	    {.step = 11003,
	        .in = First,
	        .control = "BuildPanel/putBtn",
	        .building = Farm,
	        .press = Build(Farm),
	        .done = HasSite(Farm)},
	    {.step = 12001, .in = First, .scene = ShowSite, .done = IsBuilt(Farm)},
	    {.step = 12002, .in = First, .building = Farm},
	    {.step = 12003,
	        .in = First,
	        .control = "BuildUpPanel/btnAdd",
	        .building = Farm,
	        .press = AddWorker(),
	        .closes = "BuildUpPanel",
	        .done = HasWorkers(Farm, 1),
	        .stays = true},

	    {.step = 13001, .in = First, .scene = FarewellToGuide},
	    {.step = 14001, .in = First, .scene = OpenTasks},
	    {.step = 14002,
	        .in = First,
	        .control = "HomePagePanel/guideTaskPos",
	        .press = [] { UIMgr::ShowPanel<ChapterTaskPanel>(); }},
	};
	return steps;
}

}
