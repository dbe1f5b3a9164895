/*
 * Ties the map to the engine: when the scene ends it hides buildings and map and halts the camera,
 * and a tap on an object with one of two tags opens a panel or a repair for the building id found
 * on it.
 */
#include "engine/area.h"
#include "engine/panels/ui_mgr.h"
#include "game/panels/services.h"
#include "map/buildings/build_manager.h"
#include "map/buildings/click_build_id.h"
#include "map/world/capter_camera_set.h"
#include "map/world/map_manager.h"

namespace TessaryGame {

namespace {

void Clear()
{
	if(BuildManager* const builds = BuildManager::Instance()) builds->HideAll();
	if(MapManager* const map = MapManager::Instance()) map->HideAll();
	if(CapterCameraSet* const camera = CapterCameraSet::Instance())
	{
		camera->StopRoutines();
		camera->isStopUpdate = true;
	}
}

void OpenBox(Object& box)
{
	// A box without an id does nothing.
	if(const ClickBuildID* const click = box.Get<ClickBuildID>())
		UIMgr::ShowPanel<ScenceADBoxPanel>(ScenceADBoxPanelData(click->BuildID));
}

void OpenRepair(Object& ruin)
{
	MapManager* const map = MapManager::Instance();
	const ClickBuildID* const click = ruin.Get<ClickBuildID>();
	if(map && click) map->OpenRepair(click->BuildID);
}

}

const Announced map{{.sceneEnds = Clear, .taps = {{TagType::AdBox, OpenBox}, {TagType::RepairBuild, OpenRepair}}}};

}
