// What the panel of a building answers to presses.
#include "camp/build_panels.h"
#include "camp/buildings/build_up_child.h"
#include "map/buildings/build_manager.h"
#include "map/buildings/people_work.h"
#include "rules/camp/build_save_base.h"
#include "rules/player_data_manager.h"
#include "tests/harness.h"
#include <gtest/gtest.h>

using namespace host;
using namespace TessaryGame;

TEST(BuildingPanelTest, FromTheFirstPairOfHandsToTheNextLevel)
{
	constexpr int woodshed = 5;
	Game game;
	game.Start();
	game.Wait(1.2f);
	BuildManager::Instance()->CreateNewBuild(woodshed);
	BuildManager::Instance()->BuildUpGradeSpeed(woodshed, 0);
	GlobeFunction::ClickBuild(woodshed);
	game.Wait(1);
	game.Tap("BuildUpPanel/btnAdd");
	EXPECT_TRUE(game.WaitFor("PeopleWork/working")) << "a bar over whoever works";
	EXPECT_TRUE(game.WaitFor("ShowGet"));
	game.Wait(1);
	EXPECT_TRUE(game.Find("PeopleWork/working")) << "also in the next work period";
	game.Tap("BuildUpPanel/btnMinus");
	game.Wait(.5f);
	EXPECT_FALSE(game.Find("PeopleWork/working"));

	BuildSaveBase& build = *PlayerDataManager::GetBuildDataByID(woodshed);
	build.workLv = BuildRules::MaxLv(BuildTrack::Work, build);
	game.Tap("BuildUpPanel/btnAdd");
	game.Tap("BuildUpPanel/upgradeBtn");
	game.Wait(.3f);
	EXPECT_TRUE(game.Find("BonfireTips/tipText")) << "says that the building has to rise first";
	game.Tap("BuildUpPanel/btnUp");
	game.Wait(.5f);
	EXPECT_FALSE(game.Find("BonfireTips/tipText"));
	EXPECT_TRUE(game.Find("BuildUpPanel/upChild")->Get<BuildUpChild>()->UpShowStart()) << "one press is enough";
}
