#include "engine/area.h"
#include "pending/events.h"
#include "rules/camp/build_data_handle.h"
#include "rules/camp/build_up_manager.h"
#include "rules/camp/chapter_base.h"
#include "rules/player_data.h"
#include "rules/player_data_manager.h"
#include "rules/scene_data_manager.h"
#include "rules/time_data.h"

namespace TessaryGame { namespace {

void ReadTables()
{
	buildUpManager::Instance().LoadData();
	buildDataHandle::Instance().InitData();
	LimitedChallengeTaskManager::Instance().LoadData();
}

// A chapter that is left remembers when, unless an absence that is still to be paid began earlier.
void StampChapter(const string& scene)
{
	SceneDataManager* const state = SceneDataManager::Instance();
	const int chapter = ChapterOfScene(scene);
	if(chapter == 0 || !state) return;
	if(std::exchange(state->saveTime, true)) PlayerDataManager::timeData().SaveChapterTime(chapter);
}

void StampAbsence(const string& scene)
{
	if(const int chapter = ChapterOfScene(scene)) PlayerDataManager::timeData().SaveChapterTime(chapter);
}

const Announced camp{{.records = {Record<PlayerData>(), Record<ChapterSaveData>(), Record<TimeData>()},
    .tablesLoaded = ReadTables,
    .sceneIsGone = StampChapter,
    .playerLeaves = StampAbsence}};

}}
