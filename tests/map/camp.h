#pragma once
// A camp without a scene: the game's own tables and a player's records in a folder of their own.
#include "config/local_json_data_loader.h"
#include "engine/player_data_manager.h"
#include "game/player_data.h"
#include "host/host.h"
#include "map/record/chapter_base.h"
#include <filesystem>
#include <gtest/gtest.h>
#include <unistd.h>

struct Camp : testing::Test
{
	std::string folder = testing::TempDir() + "camp_" + std::to_string(getpid());
	std::optional<host::Host> host;

	Camp()
	{
		std::filesystem::remove_all(folder);
		Open();
	}
	~Camp() override
	{
		host.reset();
		std::filesystem::remove_all(folder);
	}

	// The game starts at this moment of the scripted clock.
	void Open(double seconds = 0)
	{
		host::Options options;
		options.dataFolder = folder;
		options.seed = 1;
		options.now = 638000000000000000 + int64_t(seconds * 1e7);
		host.emplace(options);
		TessaryGame::PlayerDataManager::LoadPlayerData();
		TessaryGame::LocalJsonDataLoader::LoadTables();
	}
	// Closes it and starts it again.
	void Reopen(double seconds)
	{
		TessaryGame::PlayerDataManager::SaveData();
		host.reset();
		Open(seconds);
		TessaryGame::PlayerDataManager::chapterSaveData().LateInit();
	}
	static TessaryGame::ChapterBase& Chapter() { return TessaryGame::PlayerDataManager::GetCurChapter(); }
};
