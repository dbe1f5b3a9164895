#include "game/scene_data_manager.h"
#include "host/device.h"
#include "host/fields.h"
#include "host/log.h"
#include "host/numbers.h"

namespace TessaryGame {

HOST_COMPONENT(SceneDataManager)

void SceneDataManager::Started()
{
	const Area safe = SafeArea();
	offHeight = ScreenSize().y - (safe.high.y - safe.low.y);
	Log("......offHeight....." + Shortest(offHeight));
}

}
