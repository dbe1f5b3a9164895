#include "engine/area.h"
#include "pending/survivors.h"
#include "survivors/workers/worker_manager.h"

namespace TessaryGame {

namespace {

void Clear()
{
	if(WorkerManager* const workers = WorkerManager::Instance()) workers->HideAll();
	if(WasteManager* const waste = WasteManager::Instance()) waste->HideAll();
}

}

const Announced survivors{{.sceneEnds = Clear}};

}
