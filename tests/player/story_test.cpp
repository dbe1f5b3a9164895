// Somebody who has never seen the game plays it.
#include "game/game_scene_manager.h"
#include "host/device/device.h"
#include "host/objects/scene.h"
#include "rules/player_data.h"
#include "rules/player_data_manager.h"
#include "tests/player/player.h"
#include <filesystem>
#include <fstream>
#include <gtest/gtest.h>

using player::Habits;
using player::Player;

namespace {

const auto never = [] { return false; };
constexpr double newsWithin = 8 / 60.; // hours, in the first chapter

bool IsInChapter(int chapter) { return host::ActiveScene() == "Capter_" + std::to_string(chapter); }

}

// In one go and reading everything: his first fight comes soon, and there is news until the road leads on.
TEST(Story, WhoFollowsTheTasksComesToTheSecondChapter)
{
	Game game(player::Luck());
	game.hasTutorial = true;
	game.Start();
	Player player(game, {.firstMinutes = 180, .patience = newsWithin, .listens = true, .seconds = 3});
	EXPECT_TRUE(player.PlayUntil([] { return IsInChapter(2); }, 3)) << player.GetDiary().Text();
	EXPECT_EQ(player.Complaint(), "") << player.GetDiary().Text();
	EXPECT_LT(player.GetDiary().When("GameFightScene"), .5) << player.GetDiary().Text();
}

// The first hour of somebody who reads nothing: he finds his way by what he can press, and there is news all the time.
TEST(Story, WhoSkipsAllTalkIsNeverLost)
{
	Game game(player::Luck());
	game.hasTutorial = true;
	game.Start();
	Player player(game, {.patience = newsWithin, .skipsTalk = true, .listens = true});
	player.PlayUntil([] { return IsInChapter(2); }, 1);
	EXPECT_EQ(player.Complaint(), "") << player.GetDiary().Text();
	for(const std::string& button : player.SilentButtons()) ADD_FAILURE() << "nobody says why not: " << button;
}

// Each later chapter, as if the road had just led there.
class StoryHour : public testing::TestWithParam<int>
{
};
TEST_P(StoryHour, IsFullOfNewThings)
{
	Game game;
	game.hasTutorial = true;
	game.Start();
	TessaryGame::PlayerDataManager::g_playerData().maxChapterID = GetParam();
	TessaryEngine::GameSceneManager::Instance()->JumpToChapter(GetParam());
	ASSERT_TRUE(game.WaitFor([] { return IsInChapter(GetParam()); }));
	Player player(game);
	player.PlayUntil(never, 1);
	EXPECT_EQ(player.Complaint(), "") << player.GetDiary().Text();
	EXPECT_GT(player.GetDiary().Lines().size(), 40u) << player.GetDiary().Text();
}
INSTANTIATE_TEST_SUITE_P(Chapters, StoryHour, testing::Range(2, 6));

// The whole story takes minutes, so it is only played when somebody asks for it: STORY names the days that he has.
// With STORY_FROM he goes on from a moment that another player has kept.
class WholeStory : public testing::TestWithParam<std::string>
{
};
Habits HabitsOf(const std::string& player)
{
	const Habits lazy{.firstMinutes = 30, .visitMinutes = 10, .pauses = {10.2, 13.5}, .patience = 26};
	return player == "lazy" ? lazy : Habits();
}
TEST_P(WholeStory, EndsInTheMorning)
{
	const char* const days = std::getenv("STORY");
	if(!days) GTEST_SKIP() << "./test --story plays it";
	Game game(player::Luck());
	game.hasTutorial = true;
	if(const char* const from = std::getenv("STORY_FROM"))
	{
		std::filesystem::copy(from, game.folder, std::filesystem::copy_options::recursive);
		std::ifstream(std::string(from) + "/clock") >> game.now;
	}
	game.Start();
	Player player(game, HabitsOf(GetParam()));
	const bool arrives = player.PlayUntil([&] { return player.HasSeenTheMorning(); }, 24 * std::atof(days));
	std::printf("\nWhat the events have brought\n%s\n%ssteps: %s\n", player.Events().Summary().c_str(),
	    player.GetDiary().Table().c_str(), player.Events().Steps().c_str());
	EXPECT_TRUE(arrives);
	EXPECT_EQ(player.Complaint(), "");
}
INSTANTIATE_TEST_SUITE_P(
    Players, WholeStory, testing::Values("steady", "lazy"), [](const auto& info) { return info.param; });
