/*
 * Turns scene names into chapter numbers and measures the offset outside the safe area once at
 * start.
 */
#include "rules/scene_data_manager.h"
#include "engine/panels/safe_area.h"
#include "host/basics/log.h"
#include "host/basics/numbers.h"
#include "host/basics/parse.h"
#include "host/files/fields.h"

namespace TessaryGame {

HOST_COMPONENT(SceneDataManager)

int ChapterOfScene(string_view scene)
{
	int64_t id = 0;
	if(!scene.starts_with("Capter")) return 0;
	// Without an underscore, npos + 1 wraps to 0 and the whole name is parsed.
	return ParseNumber(scene.substr(scene.find('_') + 1), id) ? int(id) : 0;
}

void SceneDataManager::Started()
{
	offHeight = OffHeight();
	Log("......offHeight....." + Shortest(offHeight));
}

}
