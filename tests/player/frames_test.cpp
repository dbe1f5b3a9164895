// `./test --frames` times each frame of an ordinary day, and of all panels in the album.
#include "rules/events/activity_rotation.h"
#include "tests/frame_watch.h"
#include "tests/panels/album.h"
#include "tests/player/player.h"

struct Frames : Album
{
	void SetUp() override
	{
		if(!FrameWatch::IsAsked()) GTEST_SKIP() << "./test --frames plays it";
	}
};

TEST_F(Frames, TenMinutesInTheLastChapter)
{
	Start(5, "");
	FillCamp();
	player::Player player(game, {.firstMinutes = 10});
	player.PlayUntil([] { return false; }, 1. / 6);
	EXPECT_EQ(player.Complaint(), "") << player.GetDiary().Text();
}

TEST_F(Frames, TenMinutesInTheParcelYard)
{
	constexpr int yard = 10002, minutes = 10;
	Start(3, "");
	Data::activeGameManageData().activeGameData1.emplace().Begin(yard);
	game.Wait(2);
	player::Hand hand(game);
	player::Reveller reveller(game, hand, minutes);
	EXPECT_TRUE(reveller.TakePart([](const std::string&) {}));
	EXPECT_EQ(reveller.Complaint(), "");
}
