// What the panel of a building answers to presses.
#include "camp/build_panels.h"
#include "camp/buildings/build_up_child.h"
#include "config/map_tables.h"
#include "engine/panels/ui_mgr.h"
#include "game/game_scene_manager.h"
#include "game/ui/widgets.h"
#include "host/basics/numbers.h"
#include "host/objects/scene.h"
#include "host/ui/ui.h"
#include "map/buildings/build_manager.h"
#include "map/buildings/people_work.h"
#include "rules/camp/build_data_handle.h"
#include "rules/camp/build_save_base.h"
#include "rules/camp/camp_events.h"
#include "rules/events/activity_rotation.h"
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
	EXPECT_EQ(game.Find("BuildUpPanel/gainTxt")->Get<Text>()->Get(), "Sharper axes up to level 20");
	EXPECT_TRUE(game.Find("BuildUpPanel/upChild")->Get<BuildUpChild>()->UpShowStart()) << "one press is enough";

	UIMgr::HideAllUI(false);
	GlobeFunction::ClickBuild(woodshed, OpenPanelType_Enum::OP_BuildWork1);
	game.Wait(1);
	for(const ivec2 screen : {ivec2(1080, 1920), ivec2(1920, 1080)}) // the phone is turned
	{
		game->Resize(screen);
		game.Wait(.1f);
		const vec3 finger = game.Find("BuildUpPanel/taskFinger")->WorldPosition();
		EXPECT_LT(glm::distance(finger, MiddleOf(*game.Find("BuildUpPanel/btnUp"))), .1f)
		    << "a task shows what has to come first, " << screen.x;
	}
}

namespace {

constexpr int DriftHarbour = 3, ToyWorks = 1003;

// A finished building of another chapter, with its panel open.
BuildSaveBase& OpenIn(Game& game, int chapter, int building)
{
	GameSceneManager::Instance()->JumpToChapter(chapter);
	game.WaitFor([&] { return ActiveScene() == "Capter_" + std::to_string(chapter) && BuildManager::Instance(); });
	game.Wait(1);
	if(!PlayerDataManager::GetBuildDataByID(building)) BuildManager::Instance()->CreateNewBuild(building);
	BuildManager::Instance()->BuildUpGradeSpeed(building, 0);
	GlobeFunction::ClickBuild(building);
	game.Wait(1);
	return *PlayerDataManager::GetBuildDataByID(building);
}

string TextOf(const Game& game, const string& name)
{
	const Object* const element = game.Find(name);
	return element ? element->Get<Text>()->Get() : "";
}

}

TEST(BuildingPanelTest, TheWatchtowerCanRiseWhenItsBarIsFull)
{
	constexpr int watchtower = 14;
	Game game;
	game.Start();
	BuildSaveBase& build = OpenIn(game, DriftHarbour, watchtower);
	const auto press = [&](int workLevel) {
		build.workLv = workLevel;
		Module<CampEvents>().BuildUpEvent.Raise(watchtower, 0);
		game.Tap("BuildUpPanel/btnUp");
		game.Wait(.5f);
		return game.Find("BuildUpPanel/upChild")->Get<BuildUpChild>()->UpShowStart();
	};
	const int last = BuildRules::MaxLv(BuildTrack::Work, build);
	EXPECT_FALSE(press(last - 1));
	EXPECT_TRUE(press(last));
	game.Save("watchtower.png");
}

TEST(BuildingPanelTest, DecorationsInAnActivityMultiplyWhatAStepBrings)
{
	constexpr int workshop = 10, toyWeek = 10003;
	Game game;
	game.Start();
	PlayerDataManager::activeGameManageData().activeGameData1.emplace().Begin(toyWeek);
	BuildSaveBase& build = OpenIn(game, ToyWorks, workshop);
	build.designLv = 6;
	Module<CampEvents>().BuildUpEvent.Raise(workshop, 0);
	game.Save("toy_workshop.png");
	const double promised = std::atof(TextOf(game, "BuildUpPanel/outputText").c_str());
	const auto made = [] { return buildDataHandle::Instance().GetBuildProduction(workshop, false); };
	const double before = made();
	++build.workLv;
	EXPECT_NEAR(promised, made() - before, .01);
	EXPECT_EQ(TextOf(game, "activityLoadObj/numText"),
	    "×" + Shortest(Round(buildDataHandle::Instance().GetBuildDesignAdd(workshop), 2)));
}

// In the side modes nobody leads the kitchen.
TEST(BuildingPanelTest, AKitchenTellsOfItsCookWhereItHasOne)
{
	constexpr int toyWeek = 10003;
	Game game;
	game.Start();
	PlayerDataManager::activeGameManageData().activeGameData1.emplace().Begin(toyWeek);
	for(const auto& [chapter, hasCook] : {std::pair(DriftHarbour, true), std::pair(ToyWorks, false)})
	{
		OpenIn(game, chapter, Chapter_Manage::GetDataByID(chapter)->CanteenId);
		EXPECT_EQ(game.Find("BuildUpPanel/skillBtn") != nullptr, hasCook) << chapter;
		UIMgr::HideAllUI(false);
	}
}

// Only who presses anew, without anything to pay with, is asked whether he wants more.
TEST(BuildingPanelTest, AHeldButtonEndsInANotice)
{
	constexpr int turfCut = 4;
	Game game;
	game.Start();
	OpenIn(game, 2, turfCut);
	const BuildCost cost = BuildRules::UpCosts(BuildTrack::Work, turfCut).front();
	PlayerDataManager::SetItemNum(cost.itemID, 3 * cost.itemNum);
	const Area button = game.Find("BuildUpPanel/upgradeBtn")->GetRect()->OnScreen();
	game->Drag((button.low + button.high) / 2.f, (button.low + button.high) / 2.f, 3);
	EXPECT_LT(PlayerDataManager::GetItemNum(cost.itemID), cost.itemNum);
	EXPECT_TRUE(game.Find("UICommonPopup"));
	EXPECT_FALSE(game.Find("GetMoreView"));
	game.Tap("BuildUpPanel/upgradeBtn");
	game.Wait(.5f);
	EXPECT_TRUE(game.Find("GetMoreView"));
}

TEST(BuildingPanelTest, ALeapIsCountedWhenItsSignHasArrived)
{
	constexpr int sawyers = 4;
	Game game;
	game.Start();
	BuildSaveBase& build = OpenIn(game, 1, sawyers);
	build.workLv = 9;
	for(const BuildCost& cost : BuildRules::UpCosts(BuildTrack::Work, sawyers))
		PlayerDataManager::SetItemNum(cost.itemID, 100 * cost.itemNum);
	game.Tap("BuildUpPanel/btnAdd");
	game.Wait(1);
	const auto output = [&] { return std::atof(TextOf(game, "product/numText").c_str()); };
	const double before = output();
	game.Tap("BuildUpPanel/upgradeBtn");
	game.Wait(.6f);
	EXPECT_EQ(output(), before);
	game.Save("leap.png");
	game.Wait(.5f);
	game.Save("leap_counts.png");
	EXPECT_GT(output(), before);
	game.Wait(.5f);
	EXPECT_GE(output(), 2 * before);
}

TEST(BuildingPanelTest, TenBedsFitTheirRow)
{
	constexpr int bunkhouse = 2, beds = 10;
	constexpr float halfCard = 516, halfBed = 43;
	Game game;
	game.Start();
	BuildSaveBase& build = OpenIn(game, ToyWorks, bunkhouse);
	build.workPeopleList.resize(beds);
	game.Wait(.3f);
	const Object& panel = *game.Find("BuildUpPanel");
	const auto row = game.Find("BuildUpPanel/workLayout")->Children();
	ASSERT_EQ(row.size(), beds + 1u) << "behind the template";
	for(const Object* const bed : {row[1], row.back()})
		EXPECT_LT(std::abs(panel.ToLocal(MiddleOf(*bed)).x) + halfBed, halfCard);
}
