/*
 * Checks that the end of a chapter leads on and never leaves the camp halted. The tests with a
 * bare Camp run its host for exact times and watch the halt that ChapterOverAnim begins, up to the
 * event that names the next chapter or to a change of scene. Those with a whole Game press their
 * way from the last claim or the summary through the story, letting PressAsTold follow the guide.
 * Some leave the game in between and expect the way on to be offered again.
 */
#include "camp/chapter_end.h"
#include "camp/chapters/chapter_cards.h"
#include "config/app_const.h"
#include "engine/panels/ui_mgr.h"
#include "game/game_scene_manager.h"
#include "host/device/input.h"
#include "host/objects/scene.h"
#include "host/steps.h"
#include "map/world/sunrise.h"
#include "rules/camp/camp_events.h"
#include "rules/camp/chapter_base.h"
#include "rules/player_data.h"
#include "rules/player_data_manager.h"
#include "rules/tasks/chapter_tasks.h"
#include "rules/time_data.h"
#include "rules/tutorial.h"
#include "start/script.h"
#include "tests/harness.h"
#include "tests/rules/camp.h"

using namespace TessaryGame;

TEST(ChapterEnd, TheChapterStandsStillUntilTheMapShowsTheNextOne)
{
	for(const int chapter : {1, 2})
	{
		Camp camp(chapter);
		// Stays 0 until the event comes, so 0 stands for a map that has not been told yet.
		int next = 0;
		const host::Subscription shown = Module<CampEvents>().ChapterMapEvent.Listen([&](int id) { next = id; });
		GlobeFunction::ChapterOverAnim();
		// The halt has to last beyond 4.5 seconds and be over by 5.5, and the event has to fall
		// into the same second.
		camp.host.RunFor(4.5f);
		EXPECT_TRUE(GlobeFunction::isStopChapter());
		EXPECT_EQ(next, 0);
		camp.host.RunFor(1);
		EXPECT_FALSE(GlobeFunction::isStopChapter());
		EXPECT_EQ(next, chapter + 1);
	}
}

// Through the summary, the cheering and the story, by presses alone: to the next place, after the last one back to
// work.
TEST(ChapterEnd, ItsStoryLeadsOn)
{
	for(const int chapter : {2, AppConst::MaxChapter})
	{
		Game game;
		game.Start();
		PlayerDataManager::g_playerData().maxChapterID = chapter;
		host::FindFirst<TessaryEngine::GameSceneManager>()->JumpToChapter(chapter);
		const auto isIn = [](int id) { return host::ActiveScene() == "Capter_" + std::to_string(id); };
		ASSERT_TRUE(game.WaitFor([&] { return isIn(chapter); }));
		game.Wait(1);
		HasGuides() = true;
		UIMgr::ShowPanel<ChapterSummaryPanel>();
		game.Wait(1);
		game.Tap("ChapterSummaryPanel/btnGoto");
		bool hasLeft = false, hasHeard = false;
		// WaitFor asks this again and again. The two flags keep what is visible only for a while:
		// the talk, and JumpScene between the chapters.
		const auto arrives = [&] {
			hasHeard = hasHeard || game.Find("GuidePanel/talkBgButton");
			hasLeft = hasLeft || host::ActiveScene() == "JumpScene";
			if(!hasLeft) PressAsTold(*game.operator->());
			if(!hasLeft && game.Find("ChapterMapPanel")) game->Press(Key::Back); // nobody stays behind
			// After the last chapter the way leads back into the same scene, hence the min. As
			// isIn would be true there from the start, hasLeft has to come first.
			return hasLeft && isIn(std::min(chapter + 1, AppConst::MaxChapter));
		};
		EXPECT_TRUE(game.WaitFor(arrives, 60)) << chapter;
		EXPECT_TRUE(hasHeard) << chapter;
		EXPECT_FALSE(GlobeFunction::isStopChapter()) << chapter;
		if(chapter < AppConst::MaxChapter) continue;
		EXPECT_GT(Sunrise::Instance()->object.Get<host::Light>()->strength, 1) << "the morning has come to stay";
		// Whole hours of the day: 110000 seconds are 30 hours, and 30 % 24 is 6. Minutes are cut
		// off, so any time from 6:00 to 6:59 passes.
		EXPECT_EQ(PlayerDataManager::timeData().GetGameSystem(true) / 3600 % 24, 6);
	}
}

// The first chapter, with only its last task left to be claimed.
struct LastClaim : testing::Test
{
	Game game;

	void SetUp() override
	{
		game.StartIn(1);
		game.Wait(2);
		HasGuides() = true;
		ChapterTaskData& tasks = *PlayerDataManager::GetCurChapter().chapterTaskData;
		// Marks all tasks as claimed first; the first one is set back below, so the order of these
		// steps matters.
		for(auto& [id, task] : tasks.allTaskList) task.taskState = TaskClaimed;
		// Leaves only a stage open whose number is not below their count: of three stages 1 and 2
		// are taken and 3 is not.
		for(auto& [stage, isTaken] : tasks.bigTaskProgressList) isTaken = stage < int(tasks.bigTaskProgressList.Size());
		auto& [last, task] = *tasks.allTaskList.begin();
		task.taskState = TaskComplete;
		tasks.curTaskList = {last};
		ASSERT_TRUE(game.WaitFor("TaskTip/completedBtn"));
	}
};

// It brings two things: first the box, then the letter that leads on.
TEST_F(LastClaim, BringsABoxThatIsOpenedInPeace)
{
	const vec2 claim = *PointOf(*game.Find("TaskTip/completedBtn"));
	game->Tap(claim);
	game.Wait(.8f);
	// Held down instead of tapped, so that the touch can be looked at while it lasts.
	game->TouchDown(0, claim);
	game.Wait(.1f);
	EXPECT_TRUE(Touches().front().overUi) << "whoever goes on claiming opens the house behind";
	game->TouchUp(0);
	ASSERT_TRUE(game.WaitFor("ShopPopHopelPanel", 6));
	game.Wait(3);
	EXPECT_FALSE(game.Find("GuidePanel")) << "somebody talks over the box";
	EXPECT_TRUE(game.WaitFor(
	    [&] {
		    // The box goes through two panels, so each try presses whichever of their buttons is
		    // there until the letter talks.
		    for(const char* const button : {"ShopPopHopelPanel/btnSkip", "ShopPopSummaryPanel/btnGive"})
			    if(Object* const shown = game.Find(button)) game->Tap(*shown);
		    return game.Find("GuidePanel/talkBgButton") != nullptr;
	    },
	    20))
	    << "no letter comes";
}

TEST_F(LastClaim, EndsTheChapterAlsoForWhoLeavesBeforeItsBox)
{
	game.Tap("TaskTip/completedBtn");
	ASSERT_TRUE(game.WaitFor("ShopPopHopelPanel", 6));
	// Goes away while the box is still open. After the return and the closing of OffLinePanel the
	// letter has to come all the same.
	game.Leave(600);
	ASSERT_TRUE(game.WaitFor("OffLinePanel"));
	game.Wait(1);
	game->Press(Key::Back);
	EXPECT_TRUE(game.WaitFor("GuidePanel/talkBgButton")) << "no letter comes";
}

TEST(ChapterEnd, WhoLeavesTheSceneEndsIt)
{
	Camp camp;
	GlobeFunction::ChapterOverAnim();
	camp.host.RunFor(1);
	EXPECT_TRUE(GlobeFunction::isStopChapter());
	host::LoadScene("JumpScene");
	// Only 1.1 seconds have passed, far less than the halt takes to end by itself, so it is the
	// change of scene that ended it.
	camp.host.RunFor(0.1f);
	EXPECT_FALSE(GlobeFunction::isStopChapter());
}

// The last words come anew, and so does the mark that leads to them.
TEST(ChapterEnd, WhoIsCalledAwayFromItComesBackToHisCamp)
{
	Game game;
	game.StartIn(2);
	PlayerDataManager::g_playerData().maxChapterID = 2;
	ChapterTaskDataManager::Instance()->CompleteAllTaskByCurChapter();
	game.Tap("HomePagePanel/taskBtn");
	game.Wait(1);
	game.Tap("ChapterTaskPanel/nextBtn");
	game.Wait(1);
	game.Tap("ChapterSummaryPanel/btnGoto");
	ASSERT_TRUE(game.WaitFor("GuidePanel/talkBgButton"));
	// Twice, because the way on has to be offered after each return and not just after the first.
	for(const int visit : {1, 2})
	{
		game.Leave(600);
		ASSERT_TRUE(game.WaitFor("OffLinePanel"));
		game.Wait(1);
		game->Press(Key::Back);
		ASSERT_TRUE(game.WaitFor("GuidePanel/talkBgButton")) << "nobody says that the way on is open: " << visit;
		// PressAsTold gives false when it finds nothing more to press, which here means that the
		// talk is over.
		const auto isTold = [&] { return !PressAsTold(*game.operator->()); };
		EXPECT_TRUE(game.WaitFor(isTold));
		game.Wait(1);
	}
	EXPECT_TRUE(game.Find("HomePagePanel/taskTip"));
	game.Tap("HomePagePanel/taskBtn");
	EXPECT_TRUE(game.WaitFor("ChapterTaskPanel/nextBtn", 2));
}
