// A keen player takes part in everything that is held for a time.
#include "tests/player/player.h"
#include <filesystem>
#include <fstream>
#include <gtest/gtest.h>

// Plays on from a saved moment for EVENTS_DAYS and tells what the events have brought. EVENTS_TO keeps the files for
// the next time.
TEST(Events, AWeekOfThem)
{
	const char *const days = std::getenv("EVENTS_DAYS"), *const from = std::getenv("EVENTS_FROM");
	if(!days || !from) GTEST_SKIP() << "takes minutes; set EVENTS_DAYS, and EVENTS_FROM to the files of a player";
	Game game;
	game.hasTutorial = true;
	std::filesystem::copy(from, game.folder, std::filesystem::copy_options::recursive);
	std::ifstream(std::string(from) + "/clock") >> game.now;
	game.Start();
	player::Player player(game, {.firstMinutes = 12, .patience = 1e6}); // he is here for the events
	player.PlayUntil([] { return false; }, 24 * std::atof(days));
	for(const std::string& line : player.Diary()) std::puts(line.c_str());
	std::printf("\nWhat a week of events gives\n%s", player.Events().c_str());
	EXPECT_EQ(player.Complaint(), "");
	if(!game.Errors().empty())
		for(size_t i = 0; i < game.Log().size(); ++i)
			if(game.Log()[i] == game.Errors().front())
				for(size_t j = i > 15 ? i - 15 : 0; j <= i; ++j) std::puts(game.Log()[j].c_str());
	if(const char* const to = std::getenv("EVENTS_TO"))
	{
		game.Close();
		std::filesystem::copy(game.folder, to, std::filesystem::copy_options::recursive);
		std::ofstream(std::string(to) + "/clock") << game.now;
	}
}
