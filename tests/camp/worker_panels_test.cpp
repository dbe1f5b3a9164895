// The panel about the people of the camp, as a player uses it.
#include "config/haze_const.h"
#include "host/ui/ui.h"
#include "map/buildings/build_manager.h"
#include "map/world/map_manager.h"
#include "rules/camp/chapter_base.h"
#include "rules/player_data.h"
#include "rules/player_data_manager.h"
#include "tests/harness.h"
#include <gtest/gtest.h>

using namespace TessaryGame;
using Data = PlayerDataManager;

namespace {

constexpr int Woodshed = 5;

// Each test begins with a finished woodshed and the panel of the people open, so the tests can tap
// at once.
struct WorkerPanelsTest : testing::Test
{
	Game game;

	void SetUp() override
	{
		game.Start();
		BuildManager::Instance()->CreateNewBuild(Woodshed);
		// Construction runs in game time, here for 60 seconds at most. Without the building there
		// would be no row to tap, so a failure ends the test.
		ASSERT_TRUE(game.WaitFor([] { return Data::GetCurChapter().IsHaveBuild(Woodshed); }, 60));
		game.Tap("HomePagePanel/populationBtn");
		game.Wait(1);
	}
	// Joins the free, the unable and the working, then the places of the row. "4 0 0 0/1" means
	// four free, nobody unable, nobody at work and none of one place taken.
	string Counts()
	{
		string text;
		for(const char* name : {"freeText", "unableText", "workText"})
			text += game.Find(string("WorkerManagerPanel/") + name)->Get<host::Text>()->Get() + " ";
		return text + game.Find("WorkerInfoItem/countText")->Get<host::Text>()->Get();
	}
};

}

TEST_F(WorkerPanelsTest, GivesWorkAndTakesItAway)
{
	EXPECT_EQ(Counts(), "4 0 0 0/1");
	game.Tap("WorkerInfoItem/btnAdd");
	EXPECT_EQ(Counts(), "3 0 1 1/1");
	// The texts could be right while the save is not, so the save is asked as well.
	EXPECT_EQ(Data::GetBuildDataByID(Woodshed)->GetWorkPeopleNum(), 1);
	game.Wait(.1f);
	game.Tap("WorkerInfoItem/btnMinus");
	EXPECT_EQ(Counts(), "4 0 0 0/1");
}

TEST_F(WorkerPanelsTest, OvertimeOpensWithTheThirdChapter)
{
	const host::Object& tabs = *game.Find("WorkerManagerPanel")->FindBelow("tabs");
	game->Tap(*tabs.Child(2));
	EXPECT_TRUE(game.Find("WorkerInfoItem")) << "the page stays";
	game.Wait(3);
	// Raised while the panel is open: the same tab that was refused a moment ago must now open, so
	// the chapter has to be checked at the tap.
	Data::g_playerData().maxChapterID = 3;
	game->Tap(*tabs.Child(2));
	game.Wait(.5f);
	game.Save("overtime.png");
	ASSERT_TRUE(game.Find("EmergencyItem/m_openBtn"));
	game.Tap("EmergencyItem/m_openBtn");
	EXPECT_TRUE(Data::GetBuildDataByID(Woodshed)->isOpenMustWork);
}

TEST_F(WorkerPanelsTest, DangerousAirLeadsToTheRadarCar)
{
	// Set to the limit itself and not above it.
	MapManager::Instance()->hazeValue = AppConst::DangerousHealthHaze;
	game.Tap("WorkerManagerPanel/attrTab");
	game.Tap("WorkerManagerPanel/survivorBtn");
	game.Wait(.5f);
	game.Save("survivors.png");
	game.Tap("SurvivorPanel/gotoBtn");
	game.Wait(1);
	EXPECT_TRUE(game.Find("BonfirePanel"));
	// The way to the other panel must also close this one, or it would stay in front or behind.
	EXPECT_FALSE(game.Find("WorkerManagerPanel"));
}
