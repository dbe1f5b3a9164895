// How chapters 2 to 5 begin.
#include "camp/buildings/bonfire_panel.h"
#include "camp/people/worker_manager_panel.h"
#include "engine/panels/ui_mgr.h"
#include "home/guide/guide_step.h"
#include "home/guide/scenes.h"
#include "rules/tutorial.h"

namespace TessaryGame {

namespace {

constexpr GuideStep::Chapters Second{2, 2}, City{5, 5};

void ShowNeeds()
{
	// The press goes to a panel inside the workers' panel, so it does nothing when that one is not
	// found.
	if(const WorkerManagerPanel* const panel = UIMgr::GetUI<WorkerManagerPanel>())
		panel->AttrPanel().ClickSurivorBtn(false);
}

void LightLamp()
{
	if(BonfirePanel* const panel = UIMgr::GetUI<BonfirePanel>()) panel->ClickBtnSwitch(0);
	// The cloud opens even if the panel is not found; only the switch depends on it.
	Steps::OpenCloudOf(OpeningGuide, 2.6f);
}

}

const vector<GuideStep>& LaterChapterSteps()
{
	// The chapters of a row are a range with both ends in it. Chapter 5 falls under {3, 5} and
	// under City, so it has steps 1001 and 1008, while 3 and 4 have LineUp alone. Step 1001 stands
	// twice, but no chapter falls under both rows.
	static const vector<GuideStep> steps{
	    {.step = 1001, .in = Second, .scene = Scenes::Chapter2PlayStep1_1},
	    {.step = 1006, .in = Second, .scene = Scenes::ShowHero},
	    {.step = 1014, .in = Second, .control = "HomePagePanel/populationBtn"},
	    {.step = 1015, .in = Second, .control = "WorkerManagerPanel/attrTab"},
	    {.step = 1016, .in = Second, .control = "WorkerManagerPanel/survivorBtn", .press = ShowNeeds},
	    {.step = 1017, .in = Second, .control = "SurvivorPanel/gotoBtn"},
	    {.step = 1018,
	        .in = Second,
	        .control = "BonfirePanel/btnSwitch",
	        .building = 1,
	        .press = LightLamp,
	        .closes = "BonfirePanel"},

	    {.step = 1001, .in = {3, 5}, .scene = Scenes::LineUp},
	    {.step = 1008, .in = City, .scene = Scenes::Chapter5PlayStep1_2},
	};
	return steps;
}

}
