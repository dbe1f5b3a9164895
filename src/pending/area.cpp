/*
 * Announces the records of the events and, when a scene begins that is GodGuns or belongs to an
 * activity chapter, reports one visit to the seven day tasks.
 */
#include "engine/area.h"
#include "pending/events.h"
#include "rules/player_data_manager.h"
#include "rules/scene_data_manager.h"

namespace TessaryGame {

const Announced events{{.records = {Record<ActiveGameManageData>(), Record<WarOrderData>(), Record<SevenDaySaveData>()},
    .sceneBegins = [](const string& scene) {
	    const bool isSideMode = scene == "GodGuns" || IsActivityChapter(ChapterOfScene(scene));
	    SevenDaySaveData& days = PlayerDataManager::sevenDaySaveData();
	    if(isSideMode) days.AddSevenDayTaskByType(ChapterTaskType::goActivityScene, 1);
    }}};

}
