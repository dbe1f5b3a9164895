#include "engine/area.h"
#include "map/buildings/build_manager.h"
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

}

const Announced map{{.sceneEnds = Clear}};

}
