/*
 * Ties workers and ruins to the game's events: at the end of a scene both managers hide what they
 * show, and a tap on a piece tagged Waste goes to the waste manager with its BuildID.
 */
#include "engine/area.h"
#include "map/buildings/click_build_id.h"
#include "survivors/wasteland/waste_manager.h"
#include "survivors/workers/worker_manager.h"

namespace TessaryGame {

namespace {

void Clear()
{
	if(WorkerManager* const workers = WorkerManager::Instance()) workers->HideAll();
	if(WasteManager* const waste = WasteManager::Instance()) waste->HideAll();
}

void ClickPiece(Object& piece)
{
	WasteManager* const waste = WasteManager::Instance();
	const ClickBuildID* const click = piece.Get<ClickBuildID>();
	if(waste && click) waste->ClickWaste(click->BuildID);
}

}

const Announced survivors{{.sceneEnds = Clear, .taps = {{TagType::Waste, ClickPiece}}}};

}
