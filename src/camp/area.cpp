#include "engine/area.h"
#include "camp/build_panels.h"
#include "camp/people/worker_manager_panel.h"
#include "engine/ui_mgr.h"
#include "map/buildings/click_build_id.h"

namespace TessaryGame {

namespace {

void OpenBuilding(Object& building)
{
	if(const ClickBuildID* const click = building.Get<ClickBuildID>()) GlobeFunction::ClickBuild(click->BuildID);
}

// Of a workshop that stands empty.
Object* AddButton()
{
	const WorkerManagerPanel* const panel = UIMgr::GetUI<WorkerManagerPanel>();
	return panel && UIMgr::GetShowUI<WorkerManagerPanel>() ? panel->SetPanel().ShowAddButton() : nullptr;
}

}

const Announced camp{{.taps = {{TagType::Build, OpenBuilding}}, .fingers = {{1026005, AddButton}}}};

}
