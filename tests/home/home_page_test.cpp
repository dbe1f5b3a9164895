/*
 * Plays the real game through the test harness and checks how the home page behaves among other
 * panels: its news, claims, button positions and what it hides. Each test starts its own Game,
 * brings about a state by tapping elements by path or by changing the save and the panels
 * directly, and then looks at what is on the screen. Time passes only through waits, so the pauses
 * between steps are part of what is tested. Several checks depend on a second tap coming soon or
 * late after the first.
 */
#include "camp/build_panels.h"
#include "engine/panels/ui_mgr.h"
#include "engine/world/gives_way.h"
#include "engine/world/screen_to_world_manager.h"
#include "game/panels/home.h"
#include "game/ui/widgets.h"
#include "home/home_page_panel.h"
#include "host/objects/scene.h"
#include "host/steps.h"
#include "host/ui/rect.h"
#include "host/ui/ui.h"
#include "rules/camp/build_type.h"
#include "rules/camp/chapter_base.h"
#include "rules/player_data_manager.h"
#include "rules/screen_events.h"
#include "rules/tasks/chapter_tasks.h"
#include "rules/tutorial.h"
#include "tests/harness.h"
#include <gtest/gtest.h>

using namespace TessaryGame;

TEST(HomePageTest, NewsComeOneByOneAndOnlyFromHere)
{
	Game game;
	game.Start();
	game.Wait(1);
	const auto tell = [](const string& news) { Module<ScreenEvents>().HomeTips.Raise(news); };
	// Its own half second counts as well: "one", "two" and "three" are looked for about .5, 2.7
	// and 4.9 seconds after they were raised together. An absent text object gives "" too.
	const auto shown = [&] {
		game.Wait(.5f);
		const Object* const text = game.Find("HomePagePanel/survivorText");
		return text ? text->Get<Text>()->Get() : "";
	};
	for(const char* const news : {"one", "two", "three"}) tell(news);
	EXPECT_EQ(shown(), "one");
	game.Wait(1.7f);
	EXPECT_EQ(shown(), "two");
	game.Wait(1.7f);
	ASSERT_EQ(shown(), "three");

	// "three" is still on when somebody speaks. Being covered must hide it without using it up, so
	// it is back afterwards and then runs out.
	UIMgr::ShowPanel<GuidePanel>(GuidePanelData(int(GuideID_Enum::GE_WokerState)));
	ASSERT_TRUE(game.WaitFor("GuidePanel/talkTxt"));
	EXPECT_EQ(shown(), "") << "behind whoever speaks";
	UIMgr::HideUI<GuidePanel>();
	EXPECT_EQ(shown(), "three");
	game.Wait(2);
	EXPECT_EQ(shown(), "");

	GlobeFunction::ClickBuild(Lampwagon);
	game.Wait(1);
	// Raised while the sheet is already open, so it has to wait for its first showing until the
	// sheet is closed.
	tell("four");
	EXPECT_EQ(shown(), "") << "behind a sheet, with its edge above it";
	game.Tap("BonfirePanel/closeBtn");
	game.Wait(.5f);
	EXPECT_EQ(shown(), "four");
	// "four" has been seen once by now. The first round covers it and it returns, the second
	// covers it again and it stays away, so an interrupted message cannot come back without end.
	for(const char* const next : {"four", ""})
	{
		GlobeFunction::ClickBuild(Lampwagon);
		game.Wait(1);
		game.Tap("BonfirePanel/closeBtn");
		game.Wait(.5f);
		EXPECT_EQ(shown(), next) << "once more is enough";
	}

	for(const char* const panel : {"SettingPanel", "ChapterMapPanel"})
	{
		UIMgr::Show(panel, {});
		tell("five");
		EXPECT_EQ(shown(), "") << "behind " << panel;
		UIMgr::Hide(panel);
		EXPECT_EQ(shown(), "five");
		// Lets "five" run out. Otherwise the next round could find the old message instead of the
		// one it has raised itself.
		game.Wait(2);
	}

	// Without an open page the news is dropped rather than kept, so nothing old appears when the
	// player comes home.
	UIMgr::HideUI<HomePagePanel>();
	game.Wait(1);
	tell("from an activity");
	UIMgr::ShowPanel<HomePagePanel>();
	EXPECT_EQ(shown(), "");
	tell("home again");
	EXPECT_EQ(shown(), "home again");
	game.Wait(2);
	tell("Tailleur d’engrenages n’en pouvait plus et nous a quittés");
	// Called for its half second alone, so that the box has taken the long text before it is
	// measured.
	shown();
	const auto placeOf = [&](const string& part) { return game.Find("HomePagePanel/" + part)->GetRect()->OnScreen(); };
	// However long the text is, the right edge of its box has to end before the left edge of the
	// settings button.
	EXPECT_LT(placeOf("survivorTips").high.x, placeOf("setUpBtn").low.x);
}

TEST(HomePageTest, EachClaimIsHeardAndBringsTheNextTaskAtOnce)
{
	Game game;
	game.StartIn(2);
	game.Wait(2);
	// The reference matters: the states are changed in the save itself, so that one claim after
	// another is possible without playing.
	for(auto& [id, task] : PlayerDataManager::GetCurChapter().chapterTaskData->allTaskList)
		task.taskState = TaskComplete;
	game.Wait(1);
	for(int claim = 1; claim <= 6; ++claim)
	{
		const auto sounds = [&] { return std::ranges::count(game.Log(), "sound reward"); };
		const auto before = sounds();
		// The next task's button takes the same place, and the taps are only .2 seconds apart.
		// None of them may be swallowed as a repetition of the one before.
		game.Tap("TaskTip/completedBtn");
		game.Wait(.2f);
		EXPECT_EQ(sounds(), before + 1) << "claim " << claim;
		EXPECT_EQ(ChapterTaskDataManager::Instance()->getTaskCompleteNum(), claim);
	}
}

// A cross lies behind another, and the way to the next task where the last one was claimed. A mere second tap still
// means the first.
TEST(HomePageTest, WhoKnowsWhatComesNextIsHeard)
{
	// Seconds between two taps, and whether the second one counts. After .15 it still belongs to
	// the first, after .33 it is meant for what has come since.
	constexpr std::pair<float, bool> pauses[]{{.15f, false}, {.33f, true}};
	Game game;
	game.StartIn(3);
	game.Wait(2);
	// The second tap goes to a point that was fixed beforehand, because the first tap changes what
	// lies there.
	const auto tapBoth = [&](const char* first, vec2 second, float pause) {
		game->Tap(*PointOf(*game.Find(first)));
		game.Wait(pause);
		game->Tap(second);
		game.Wait(1);
	};
	for(const auto& [pause, isHeard] : pauses)
	{
		game.Tap("HomePagePanel/heroBtn");
		game.Wait(1);
		// Measured before the next panel opens in front of it and covers this cross.
		const vec2 cross = *PointOf(*game.Find("HeroCardPanel/m_closeBtn"));
		game.Tap("HeroCardPanel/showHeroInfoBtn");
		game.Wait(1);
		tapBoth("HeroCardInfo/m_closeBtn", cross, pause);
		EXPECT_FALSE(game.Find("HeroCardInfo"));
		EXPECT_EQ(!game.Find("HeroCardPanel"), isHeard);
		// After the short pause HeroCardPanel is still open, so both rounds have to be brought
		// back to the same start.
		UIMgr::HideAllUI(false);
		game.Wait(1);
	}
	int ways = 0;
	// Counting replaces what the button would do, so that a press leads nowhere and the page stays
	// as it is.
	game.Find("TaskTip")->FindBelow("uncompletedBtn")->Get<Button>()->onPress = [&] { ++ways; };
	for(const auto& [pause, isHeard] : pauses)
	{
		const int task = ChapterTaskDataManager::Instance()->GetCurTaskList().front();
		PlayerDataManager::GetCurChapter().chapterTaskData->allTaskList[task].taskState = TaskComplete;
		game.Wait(1);
		tapBoth("TaskTip/completedBtn", *PointOf(*game.Find("TaskTip/completedBtn")), pause);
		// The count runs over both rounds: 0 after the short pause, 1 after the longer one.
		EXPECT_EQ(ways, isHeard);
	}
}

// They come up anew when one of them opens, however the phone is held.
TEST(HomePageTest, TheLowerButtonsComeBackToTheirPlace)
{
	Game game;
	game.StartIn(2);
	game.Wait(2);
	for(const ivec2 screen : {ivec2(1080, 1920), ivec2(1920, 1080), ivec2(1080, 2400)})
	{
		game->Resize(screen);
		game.Wait(1);
		// Measured anew for each screen, since the button's place depends on the shape of the
		// screen.
		const vec3 place = MiddleOf(*game.Find("HomePagePanel/mapBtn"));
		UIMgr::GetUI<HomePagePanel>()->BottomMoveUp();
		game.Wait(1.5f);
		EXPECT_LT(glm::distance(MiddleOf(*game.Find("HomePagePanel/mapBtn")), place), .01f) << screen.x;
	}
}

// The map's button stands where people speak, and somebody who reads fast presses once more than they do.
TEST(HomePageTest, WhoReadsFastStaysInHisCamp)
{
	constexpr int tamsinStays = 1020;
	Game game;
	game.StartIn(1);
	ASSERT_TRUE(game.WaitFor("HomePagePanel/mapBtn"));
	// Taken while nobody speaks, because the guide covers the button later.
	const Area button = game.Find("HomePagePanel/mapBtn")->GetRect()->OnScreen();
	const vec2 thumb = (button.low + button.high) / 2.f;
	for(const float pace : {.3f, .7f})
	{
		UIMgr::ShowPanel<GuidePanel>(GuidePanelData(tamsinStays));
		ASSERT_TRUE(game.WaitFor("GuidePanel/talkBgButton"));
		// Taps until the guide has gone, but at most 40 times, so that a guide that never ends
		// cannot hang the test.
		for(int i = 0; i < 40 && UIMgr::GetShowUI<GuidePanel>(); ++i)
		{
			game->Tap(thumb);
			game.Wait(pace);
		}
		// The press too many. It lands on the map's button, which has just come free, and must not
		// open the map.
		game->Tap(thumb);
		game.Wait(1);
		EXPECT_FALSE(game.Find("ChapterMapPanel")) << pace;
	}
	// A second later the same point does open the map, which proves that the thumb was over the
	// button all along.
	game->Tap(thumb);
	EXPECT_TRUE(game.WaitFor("ChapterMapPanel"));
}

TEST(HomePageTest, EventsMakeRoomForABuildingsPanel)
{
	Game game;
	game.Start();
	EXPECT_TRUE(game.WaitFor("HomePagePanel/rightUp"));
	UIMgr::Show("ChapterTaskPanel", {});
	game.Wait(2);
	EXPECT_FALSE(game.Find("HomePagePanel/rightUp"));
	EXPECT_TRUE(game.Find("HomePagePanel/diamondText")) << "the stocks stay";
	UIMgr::Show("SciencePanel", {}); // it has its own
	EXPECT_FALSE(game.Find("HomePagePanel/diamondText"));
	UIMgr::Hide("SciencePanel");
	EXPECT_TRUE(game.Find("HomePagePanel/diamondText"));
	// What is shown depends on the panels that are still open, not on the one closed last:
	// ChapterTaskPanel keeps the events away.
	EXPECT_FALSE(game.Find("HomePagePanel/rightUp"));
	UIMgr::Hide("ChapterTaskPanel");
	EXPECT_TRUE(game.Find("HomePagePanel/rightUp"));
}

TEST(HomePageTest, TheWordBelowAButtonBelongsToIt)
{
	Game game;
	game.StartIn(2);
	// Taps the label, a child of the button, and not the middle of the button itself.
	game->Tap(*game.Find("HomePagePanel/taskBtn")->Child("label"));
	game.Wait(1);
	EXPECT_TRUE(game.Find("ChapterTaskPanel"));
}

TEST(HomePageTest, ABuildingsTimeIsNeverReadAsThatOfAButton)
{
	Game game;
	game.StartIn(2);
	game.Wait(1);
	Object& time = New("time");
	time.Add<Rect>().SetSize({190, 90});
	time.Add<GivesWay>();
	ScreenToWorldManager::Instance()->AddChild(time, FollowParent_Enum::F_BuildTypeTag);
	const auto alphaAt = [&](vec3 place) {
		time.SetWorldPosition(place);
		// Gives the fading time to end, so that alpha is compared at 0 or 1 and not in between.
		game.Wait(.5f);
		return time.Get<Group>()->alpha;
	};
	EXPECT_EQ(alphaAt(vec3(0)), 1) << "the middle of the screen is free";
	EXPECT_EQ(alphaAt(game.Find("HomePagePanel/mapBtn")->WorldPosition() - vec3(0, 1.3f, 0)), 0) << "below its word";
	EXPECT_EQ(alphaAt(vec3(0)), 1);
}
