// Somebody who has never seen the game plays it.
#include "tests/player/player.h"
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
