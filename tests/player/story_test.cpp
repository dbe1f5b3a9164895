// Somebody who has never seen the game plays it.
#include "tests/player/player.h"
#include <filesystem>
#include <fstream>
#include <gtest/gtest.h>

TEST(Story, TheFirstHourIsFullOfNewThings)
{
	Game game;
	game.Start();
	player::Player player(game);
	player.PlayUntil([] { return false; }, 1);
	std::string diary;
	for(const std::string& line : player.Diary()) diary += line + "\n";
	EXPECT_EQ(player.Complaint(), "") << diary;
	EXPECT_GT(player.Diary().size(), 20u) << diary;
}

// Three days with a few visits each: who presses what is bright gets to the next place, and something new awaits him
// every day. With STORY_HOURS he plays on for so long and tells what he saw.
TEST(Story, WhoFollowsTheTasksComesToTheSecondChapter)
{
	const char* const more = std::getenv("STORY_HOURS");
	Game game;
	game.hasTutorial = true;
	if(const char* const from = std::getenv("STORY_FROM"))
	{
		std::filesystem::copy(from, game.folder, std::filesystem::copy_options::recursive);
		std::ifstream(std::string(from) + "/clock") >> game.now;
	}
	game.Start();
	player::Player player(game);
	const bool arrives = player.PlayUntil([] { return host::ActiveScene() == "Capter_2"; }, 24 * 5);
	if(more) player.PlayUntil([] { return false; }, std::atof(more));
	std::string diary;
	for(const std::string& line : player.Diary()) diary += line + "\n";
	if(more) std::puts(diary.c_str());
	EXPECT_TRUE(arrives) << diary;
	EXPECT_EQ(player.Complaint(), "") << diary;
}
