// `./test --frames` times each frame of an ordinary day, and of all panels in the album.
#include "game/game_scene_manager.h"
#include "host/objects/scene.h"
#include "rules/events/activity_rotation.h"
#include "tests/frame_watch.h"
#include "tests/panels/album.h"
#include "tests/player/player.h"

// Skipping in SetUp keeps the bodies of these tests from running, so an ordinary run doesn't spend
// minutes on them.
struct Frames : Album
{
	void SetUp() override
	{
		if(!FrameWatch::IsAsked()) GTEST_SKIP() << "./test --frames plays it";
	}
};

TEST_F(Frames, NobodyWaitsLongForAPlace)
{
	constexpr double start = 800, journey = 1000;
	Start(5, "");
	FillCamp();
	game.Close();
	// Shown is read before loading begins, and only the difference is judged, so frames from the
	// preparation don't count.
	double before = FrameWatch::Shown();
	game.StartLoading();
	ASSERT_TRUE(game.WaitFor("HomePagePanel"));
	EXPECT_LT(FrameWatch::Shown() - before, start) << "from the start to the home page";
	for(const int chapter : {3, 1002, 1003, 5})
	{
		// The second of rest comes before the new reading and so isn't charged to the next
		// journey.
		game.Wait(1);
		before = FrameWatch::Shown();
		TessaryEngine::GameSceneManager::Instance()->JumpToChapter(chapter);
		ASSERT_TRUE(game.WaitFor([=] { return host::ActiveScene() == "Capter_" + std::to_string(chapter); }));
		EXPECT_LT(FrameWatch::Shown() - before, journey) << "to chapter " << chapter;
	}
}

TEST_F(Frames, TenMinutesInTheLastChapter)
{
	Start(5, "");
	FillCamp();
	player::Player player(game, {.firstMinutes = 10});
	// The condition is never true, so it can't end the play early.
	player.PlayUntil([] { return false; }, 1. / 6);
	EXPECT_EQ(player.Complaint(), "") << player.GetDiary().Text();
}

TEST_F(Frames, TenMinutesInTheParcelYard)
{
	constexpr int yard = 10002, minutes = 10;
	Start(3, "");
	// emplace puts a fresh event in place of any that was there, so Begin starts from a clean
	// state.
	Data::activeGameManageData().activeGameData1.emplace().Begin(yard);
	game.Wait(2);
	// The hand has to outlive the reveller, which is given it to play with.
	player::Hand hand(game);
	player::Reveller reveller(game, hand, minutes);
	EXPECT_TRUE(reveller.TakePart([](const std::string&) {}));
	EXPECT_EQ(reveller.Complaint(), "");
}
