#pragma once
// The rules of a running game without its scenes: a player's records, the real tables of a chapter, and its clock.
#include "config/local_json_data_loader.h"
#include "game/globe_function.h"
#include "host/basics/log.h"
#include "host/host.h"
#include "rules/camp/chapter_base.h"
#include "rules/player_data.h"
#include "rules/player_data_manager.h"
#include "rules/scene_data_manager.h"
#include "rules/time_data.h"
#include "rules/time_manager.h"
#include "rules/tutorial.h"
#include <filesystem>
#include <gtest/gtest.h>
#include <unistd.h>

struct Camp
{
	using Data = TessaryGame::PlayerDataManager;

	std::string folder;
	host::Host host;
	TessaryGame::TimeManager* clock = nullptr;

	// A new player who enters this chapter or activity. With a folder that has saved records, that player. `date` is
	// what the device says.
	explicit Camp(int chapter = 1, const std::string& saved = {}, host::DateTime date = {2031, 5, 1, 8})
	    : folder(saved.empty() ? NewFolder() : saved),
	      host(With(folder, date))
	{
		host::Object& managers = host::New("GameManager");
		host::KeepAcrossScenes(managers);
		auto& scene = managers.Add<TessaryGame::SceneDataManager>();
		clock = &managers.Add<TessaryGame::TimeManager>();
		managers.Add<TessaryGame::GlobeObject>();
		TessaryGame::HasGuides() = false;
		host::ShowLog(false);
		Data::LoadPlayerData();
		host::ShowLog(true);
		if(chapter > 1000)
			scene.curActiveSceneID = chapter;
		else
			Data::g_playerData().curChapterID = chapter;
		TessaryGame::LocalJsonDataLoader::LoadTables(chapter);
		Data::chapterSaveData().LateInit();
		Data::timeData().OpenChapterGameSystemTime(chapter);
		clock->StartChapter();
	}

	TessaryGame::ChapterBase& Chapter() const { return Data::GetCurChapter(); }

	// A finished building with this many survivors at work.
	TessaryGame::BuildSaveBase& Build(int buildID, int people = 0)
	{
		TessaryGame::ChapterBase& chapter = Chapter();
		if(!chapter.buildDic.Has(buildID)) chapter.AddNewBuildSave(buildID, true);
		TessaryGame::BuildSaveBase& build = *chapter.buildDic.Find(buildID);
		for(auto& [id, worker] : chapter.peopleDic)
		{
			const int place = build.GetWorkPeopleNum();
			if(place >= people) break;
			if(worker.buildID == 0) build.AddWorker(id, place, false);
		}
		return build;
	}

	void EndTutorial() { Chapter().curNewbieID = -1; }

	static std::string NewFolder()
	{
		static int count = 0;
		const std::string folder =
		    testing::TempDir() + "camp_" + std::to_string(getpid()) + "_" + std::to_string(count++) + "/";
		std::filesystem::remove_all(folder);
		return folder;
	}
	static host::Options With(const std::string& folder, host::DateTime date = {2031, 5, 1, 8})
	{
		host::Options options;
		options.dataFolder = folder;
		options.seed = 1;
		options.now = date.ticks;
		return options;
	}
};
