// The map of chapters: where the camp may go, and the way there.
#include "camp/chapters/chapter_map_panel.h"
#include "engine/panels/ui_mgr.h"
#include "host/objects/scene.h"
#include "host/ui/ui.h"
#include "map/movers/local_navigate.h"
#include "rules/camp/chapter_base.h"
#include "rules/player_data.h"
#include "rules/player_data_manager.h"
#include "tests/harness.h"
#include "tests/rules/camp.h"
#include <gtest/gtest.h>

using namespace TessaryGame;
using Data = PlayerDataManager;

TEST(LocalNavigate, FollowsItsPathInTheGivenTimeAndTellsTheEnd)
{
	Camp camp;
	Object& marker = New("marker");
	auto& mover = marker.Add<LocalNavigate>();
	int ends = 0;
	mover.callback = [&] { ++ends; };
	// The path is 200 long and is to take 2 seconds, so after one second the marker should be at
	// the corner, where x is 100. The 8 allow for the length of a step.
	mover.MoveToPointListByTime({{0, 0, 0}, {100, 0, 0}, {100, 100, 0}}, 2);
	camp.host.RunFor(1);
	EXPECT_NEAR(marker.Position().x, 100, 8);
	camp.host.RunFor(1.1f);
	EXPECT_EQ(marker.Position(), vec3(100, 100, 0));
	EXPECT_EQ(ends, 1);
	EXPECT_FALSE(mover.IsMoving());

	// A looped path has no end: after a minute the mover still moves and the callback has not been
	// called a second time.
	mover.IsLoop = true;
	mover.MoveToPointList({{0, 0, 0}, {1, 0, 0}});
	camp.host.RunFor(60);
	EXPECT_TRUE(mover.IsMoving());
	EXPECT_EQ(ends, 1);
}

TEST(ChapterMap, LeadsToOpenChaptersOnlyAndWhoClosesItStays)
{
	Game game;
	game.Start();
	Data::GetCurChapter().curNewbieID = -1;
	// Opens chapters 1 and 2, so 3 is the first that must not answer.
	Data::g_playerData().maxChapterID = 2;
	// Chapters count from 1 and the cells from 0, so choose(3) taps child 2. It opens the map each
	// time, whether or not an earlier step has closed it.
	const auto choose = [&](int chapter) {
		UIMgr::ShowPanel<ChapterMapPanel>();
		game.Wait(.5f);
		Object* const cells = game.Find("ChapterMapPanel/mapNode");
		ASSERT_TRUE(cells);
		game->Tap(cells->Child(chapter - 1)->Find<Button>()->object);
		game.Wait(.3f);
	};
	choose(3);
	EXPECT_FALSE(game.Find("ChapterMapTips")) << "unknown land";
	choose(1);
	EXPECT_TRUE(game.Find("ChapterMapTips"));
	game.Tap("ChapterMapPanel/closeBtn");
	game.Wait(1);
	EXPECT_FALSE(game.Find("ChapterMapTips"));
	EXPECT_FALSE(game.Find("ChapterMapPanel")) << "one press closes both";
	choose(1);
	game.Tap("ChapterMapTips/joinBtn");
	game.Wait(3);
	EXPECT_EQ(ActiveScene(), "Capter_1") << "the camp is there already";

	choose(2);
	game.Save("chapter_map_card.png");
	game.Tap("ChapterMapTips/joinBtn");
	game.Wait(1);
	game.Save("chapter_map_drive.png");
	// Closed in the middle of the drive, which has to call it off: three seconds later the camp is
	// still in its old chapter.
	game.Tap("ChapterMapPanel/closeBtn");
	game.Wait(3);
	EXPECT_EQ(ActiveScene(), "Capter_1");

	choose(2);
	game.Tap("ChapterMapTips/joinBtn");
	// The same drive, left alone this time, has to arrive within 12 seconds.
	EXPECT_TRUE(game.WaitFor([] { return ActiveScene() == "Capter_2"; }, 12));
	EXPECT_EQ(Data::g_playerData().curChapterID, 2);
}
