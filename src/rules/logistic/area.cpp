#include "engine/area.h"
#include "config/activity_chapter.h"
#include "rules/logistic/save_data.h"
#include "rules/player_data_manager.h"
#include "rules/scene_data_manager.h"

namespace TessaryGame { namespace {

// Authors come without the rotation, which begins an activity for everybody else.
void BeginActivity(const string& scene)
{
	const int activity = ChapterOfScene(scene);
	LogisticsBaseData& mode = PlayerDataManager::logisticsBaseData();
	if(!IsActivityChapter(activity)) return;
	if(mode.activeID != activity) mode.Begin(activity);
	mode.InitData();
	mode.Init(); // on a new day the way home asks again
}

const Announced logistic{{.records = {Record<LogisticsBaseData>()}, .sceneBegins = BeginActivity}};

}}
