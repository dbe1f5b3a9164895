#include "engine/area.h"
#include "modes/logistic/event_scene.h"

namespace TessaryGame { namespace {

void Clear()
{
	if(EventSceneManager* const place = EventSceneManager::Instance()) place->HideAll();
}

const Announced logisticMode{{.sceneEnds = Clear}};

}}
