#include "engine/area.h"
#include "engine/time_help.h"
#include "rules/camp/build_data_handle.h"
#include "rules/camp/build_up_manager.h"
#include "rules/camp/camp_day.h"
#include "rules/camp/chapter_base.h"
#include "rules/player_data.h"
#include "rules/player_data_manager.h"
#include "rules/scene_data_manager.h"
#include "rules/tasks/chapter_tasks.h"
#include "rules/time_data.h"

namespace TessaryGame {

namespace {

void ReadTables()
{
	buildUpManager::Instance().LoadData();
	buildDataHandle::Instance().InitData();
	CampDay::Instance().ReadTable();
}

// Whoever wants no warnings of the fuel wants none that day. The game may have been open since.
void WarnAgain(const string&)
{
	PlayerData& player = PlayerDataManager::g_playerData();
	if(player.radNoTimeTipsTime.Date() == TimeHelp::GetNowTime().Date()) return;
	player.radNoTimeTipsTime = {};
	player.radNoTimeTips = true;
}

// Until now this chapter's time was played. Where an absence is still to be paid, it began earlier.
void StampTime(const string& scene)
{
	const SceneDataManager* const state = SceneDataManager::Instance();
	const int chapter = ChapterOfScene(scene);
	if(chapter != 0 && state && state->saveTime) PlayerDataManager::timeData().SaveChapterTime(chapter);
}

void Begin(const string& scene)
{
	WarnAgain(scene);
	if(scene != "Loading") return;
	if(SceneDataManager* const state = SceneDataManager::Instance())
		state->saveTime = true; // the game begins anew and pays the absence
	if(ChapterTaskDataManager* const tasks = ChapterTaskDataManager::Instance())
		tasks->redTipIsShow = false, tasks->toldToBeDone = 0; // whoever was called away finds the way on again
}

}

const Announced camp{{.records = {Record<PlayerData>(), Record<ChapterSaveData>(), Record<TimeData>()},
    .tablesLoaded = ReadTables,
    .sceneBegins = Begin,
    .sceneIsGone = StampTime,
    .beforeSave = StampTime}};

}
