/*
 * Sets up a playable camp without scenes. The constructor picks a data folder, starts the host on
 * it, registers the managers, loads the player's records, then the tables of the chapter, and
 * starts the clock last. After that a test reaches the current chapter through the static player
 * data and staffs buildings with Build().
 */
#include "tests/rules/camp.h"
#include "config/local_json_data_loader.h"
#include "game/globe_function.h"
#include "host/basics/log.h"
#include "rules/camp/chapter_base.h"
#include "rules/camp/worker_save_base.h"
#include "rules/player_data.h"
#include "rules/scene_data_manager.h"
#include "rules/time_data.h"
#include "rules/time_manager.h"
#include "rules/tutorial.h"
#include <filesystem>
#include <unistd.h>

using namespace TessaryGame;

// The folder is declared before the host, so it already has its value when With() reads it.
Camp::Camp(int chapter, const std::string& saved, host::DateTime date)
    : folder(saved.empty() ? NewFolder() : saved),
      host(With(folder, date))
{
	host::Object& managers = host::New("GameManager");
	host::KeepAcrossScenes(managers);
	auto& scene = managers.Add<SceneDataManager>();
	clock = &managers.Add<TimeManager>();
	managers.Add<GlobeObject>();
	HasGuides() = false;
	host::ShowLog(false);
	Data::LoadPlayerData();
	host::ShowLog(true);
	// An id above 1000 becomes the active scene and leaves the saved chapter number alone; 3 would
	// replace that number.
	if(chapter > 1000)
		scene.curActiveSceneID = chapter;
	else
		Data::g_playerData().curChapterID = chapter;
	LocalJsonDataLoader::LoadTables(chapter);
	Data::chapterSaveData().LateInit();
	Data::timeData().OpenChapterGameSystemTime(chapter);
	clock->StartChapter();
}

BuildSaveBase& Camp::Build(int buildID, int people)
{
	ChapterBase& chapter = Chapter();
	if(!chapter.buildDic.Has(buildID)) chapter.AddNewBuildSave(buildID, true);
	BuildSaveBase& build = *chapter.buildDic.Find(buildID);
	// The head count is also the next free seat: two people in an empty building take seats 0 and
	// 1. Too few idle workers simply leave seats empty.
	for(auto& [id, worker] : chapter.peopleDic)
	{
		const int place = build.GetWorkPeopleNum();
		if(place >= people) break;
		if(worker.buildID == 0) build.AddWorker(id, place, false);
	}
	return build;
}
void Camp::EndTutorial() { Chapter().curNewbieID = -1; }

std::string Camp::NewFolder()
{
	static int count = 0;
	const std::string folder =
	    testing::TempDir() + "camp_" + std::to_string(getpid()) + "_" + std::to_string(count++) + "/";
	std::filesystem::remove_all(folder);
	return folder;
}
host::Options Camp::With(const std::string& folder, host::DateTime date)
{
	host::Options options;
	options.dataFolder = folder;
	options.seed = 1;
	options.now = date.ticks;
	return options;
}
