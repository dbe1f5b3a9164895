#pragma once
// Opens panels of the running game, one after the other, and looks at each: all words have room and stand out from what
// is behind them, and phones can draw it quickly. With GAME_PICTURES each one is saved; `./panels` makes a sheet of
// them.
#include "engine/panels/ui_mgr.h"
#include "map/buildings/build_manager.h"
#include "rules/player_data_manager.h"
#include "tests/harness.h"
#include <gtest/gtest.h>

struct Album : testing::Test
{
	using Data = TessaryGame::PlayerDataManager;
	struct Page
	{
		std::string panel; // what is looked at, by its path; a word behind it tells its state
		std::function<void(Album&)> open; // else it is opened without a record
	};

	Game game;

	Album();
	void StartLoading(std::string part); // of the very first start, up to its notice
	void Start(int chapter, std::string part); // of a player who is through with the tutorial
	void FillCamp(); // all buildings of the chapter, and people in them
	void Open(const std::string& panel, TessaryEngine::PanelData data = {}); // and waits until it stands
	void Tap(const std::string& path);
	void Look(const std::vector<Page>& pages);
	void LookAt(const std::string& panel); // as it stands

private:
	void GoBack(const std::string& panel);
	std::string part;
	int pages = 10;
};
