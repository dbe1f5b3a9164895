// Buildings on the map: building by a sign, levels, what a restart in the middle shows, and the camera.
#include "config/app_const.h"
#include "host/drawing/drawing.h"
#include "map/buildings/build_base.h"
#include "map/buildings/build_manager.h"
#include "map/buildings/wait_build.h"
#include "map/world/camera_pos.h"
#include "map/world/camera_shake.h"
#include "map/world/capter_camera_set.h"
#include "map/world/cloud_manager.h"
#include "rules/camp/build_type.h"
#include "rules/camp/chapter_base.h"
#include "rules/camp/fuel.h"
#include "rules/player_data_manager.h"
#include "tests/harness.h"
#include <fstream>
#include <gtest/gtest.h>

using namespace host;
using namespace TessaryGame;

namespace {

constexpr int woodshed = 5;

// Every test gets a game that has just started. The helpers ask for the managers and the building
// at each call instead of keeping them, so a test can go on using them after game.Restart().
struct BuildingsTest : testing::Test
{
	Game game;

	void SetUp() override
	{
		game.Start();
		game.Wait(1.2f); // the camera comes down
	}

	static BuildManager& Builds() { return *BuildManager::Instance(); }
	static CapterCameraSet& View() { return *CapterCameraSet::Instance(); }
	static BuildBase& Shed() { return *Builds().GetBuild(woodshed); }
	static bool HasScaffold() { return Shed().object.FindBelow("build_eff_1") != nullptr; }
	// Adds the price to what the player already has, so paying it once leads back to the amount
	// before.
	static void Afford(const vector<BuildCost>& costs)
	{
		for(const BuildCost& cost : costs) PlayerDataManager::AddItemNum(cost.itemID, cost.itemNum);
	}
};

}

TEST_F(BuildingsTest, ASiteBecomesABuildingAlsoAcrossARestart)
{
	ASSERT_TRUE(Builds().waitDic.Has(woodshed));
	EXPECT_FALSE(Shed().Model()->IsShown());

	// Turning the camera to an empty site swaps the two: the model appears as a preview and the
	// sign goes.
	View().CameraMoveToBuild(woodshed);
	EXPECT_TRUE(Shed().Model()->IsShown()) << "shows what would stand there";
	EXPECT_FALSE((*Builds().waitDic.Find(woodshed))->object.IsShown());
	Afford(BuildRules::BuildCosts(woodshed));
	Builds().CreateNewBuild(woodshed);
	EXPECT_FALSE(Builds().waitDic.Has(woodshed));
	EXPECT_TRUE(HasScaffold());

	game.Restart();
	EXPECT_FALSE(Builds().waitDic.Has(woodshed));
	ASSERT_TRUE(HasScaffold());
	// The clock jumps past the building time first; the frames of the Wait then let the site turn
	// into a building.
	game->PassTime(20);
	game.Wait(.3f);
	EXPECT_FALSE(HasScaffold());
	EXPECT_TRUE(Shed().Model()->IsShown());
	EXPECT_TRUE(Shed().buildSaveBase()->isBuildOk);
}

TEST_F(BuildingsTest, NothingIsPaidTwice)
{
	const vector<BuildCost> costs = BuildRules::BuildCosts(woodshed);
	const int item = costs.front().itemID;
	// Enough for two, so that a lack of items cannot be why the second call takes nothing.
	Afford(costs);
	Afford(costs);
	const double before = PlayerDataManager::GetItemNum(item);
	Builds().CreateNewBuild(woodshed);
	Builds().CreateNewBuild(woodshed);
	EXPECT_DOUBLE_EQ(PlayerDataManager::GetItemNum(item), before - costs.front().itemNum);
	Builds().BuildUpWork(woodshed, true);
	EXPECT_EQ(PlayerDataManager::GetBuildDataByID(woodshed)->workLv, 1) << "not while it is a building site";

	// With 0 as its second argument this ends the work at once, here the building and further down
	// the rise to level 2.
	Builds().BuildUpGradeSpeed(woodshed, 0);
	BuildSaveBase& build = *PlayerDataManager::GetBuildDataByID(woodshed);
	ASSERT_TRUE(build.isBuildOk);
	// The work track is put at its top by hand, so that it does not stand in the way of the next
	// level.
	build.workLv = BuildRules::MaxLv(BuildTrack::Work, build);
	for(int i = 0; i < 2; ++i) Afford(BuildRules::UpCosts(BuildTrack::Level, woodshed));
	Builds().BuildUpGrade(woodshed);
	ASSERT_TRUE(build.isUpIng);
	// The end is noted and a second goes by. Had the next call begun the work again, its end would
	// lie later.
	const DateTime end = build.buildingTime;
	game.Wait(1);
	Builds().BuildUpGrade(woodshed);
	EXPECT_EQ(build.buildingTime, end);
	Builds().BuildUpGradeSpeed(woodshed, 0);
	// Level 2 and not 3, though two rises were asked for and could be paid.
	EXPECT_EQ(build.buildLv, 2);
}

TEST_F(BuildingsTest, RoofsHideTheInsideFromAfar)
{
	constexpr int bunkhouse = 2;
	const BuildBase& house = *Builds().GetBuild(bunkhouse);
	EXPECT_FALSE(house.GetRoofShow());
	// The two pinches cancel out, .4 * 2.5 = 1: the first takes the camera away, the second brings
	// it back to where insides are seen.
	game->Pinch(.4f);
	game.Wait(.1f);
	EXPECT_TRUE(house.GetRoofShow());
	game->Pinch(2.5f);
	game.Wait(.1f);
	EXPECT_FALSE(house.GetRoofShow());

	Afford(BuildRules::BuildCosts(woodshed));
	Builds().CreateNewBuild(woodshed);
	Builds().BuildUpGradeSpeed(woodshed, 0);
	game.Wait(.1f);
	// At this distance the bunkhouse shows its inside, so here the roof stays for another reason
	// than distance.
	EXPECT_TRUE(Shed().GetRoofShow()) << "nobody has looked inside yet";
}

TEST_F(BuildingsTest, TheCameraFliesToABuildingAndBack)
{
	Camera& lens = *MainCamera();
	const vec3 start = lens.object.WorldPosition();
	game->Drag({540, 960}, {300, 960}, .3f);
	EXPECT_NE(lens.object.WorldPosition(), start);

	bool arrived = false;
	View().CameraMoveToBuild(woodshed, [&] { arrived = true; });
	game.Wait(.6f);
	EXPECT_TRUE(arrived);
	// ToView gives parts of the screen from 0 to 1, with y upwards: the building stands in the
	// middle and three quarters up.
	const vec3 shown = lens.ToView(Shed().object.WorldPosition());
	EXPECT_NEAR(shown.x, .5f, .2f);
	EXPECT_NEAR(shown.y, .75f, .08f) << "its panel covers the rest";
	const vec3 close = lens.object.WorldPosition();
	// The same drag that moved the camera at the start of the test must do nothing here.
	game->Drag({540, 960}, {300, 960}, .3f);
	EXPECT_EQ(lens.object.WorldPosition(), close) << "a panel is open";

	Shed().CloseUpShowEnd();
	View().CameraRecover();
	game.Wait(.4f);
	// Compared exactly, so the flight has to end on the goal itself and not just near it.
	EXPECT_EQ(lens.size, AppConst::BuildingRebound) << "the camp around it";
	EXPECT_EQ(lens.object.WorldPosition(), CameraPos::Instance()->GetBuildLookPos(woodshed));

	arrived = false;
	// No frame runs before the check: a flight to where the camera already is calls back before it
	// returns.
	View().CameraMoveToPos(lens.object.WorldPosition(), 0, [&] { arrived = true; });
	EXPECT_TRUE(arrived) << "it is there already";
}

TEST_F(BuildingsTest, NobodyGetsLostInTheClouds)
{
	for(int i = 0; i < 6; ++i) game->Drag({900, 960}, {100, 960}, .2f);
	game.Wait(2);
	const vec3 eye = MainCamera()->object.WorldPosition(), way = MainCamera()->object.Forward();
	// Follows the view down to the ground at y = 0. From height 20 with way.y = -.5 the quotient
	// is -40, and 40 steps along way lower the point by 20. The view must not be level, or this
	// divides by zero.
	const vec3 seen = eye - way * (eye.y / way.y);
	EXPECT_LT(glm::length(seen), 22);
}

// Uses no fixture, because the records have to lie in the folder before the game starts and reads
// them.
TEST(CloudsTest, DrawBackAsFarAsTheLampwagonHasRisen)
{
	constexpr int bunkhouse = 2;
	Game game;
	std::ofstream(game.folder + "PlayerData.json") << R"({"curChapterID":4,"maxChapterID":4})";
	std::ofstream(game.folder + "ChapterSaveData.json")
	    << R"({"chapterDic":{"4":{"curNewbieID":-1,"newbieDic":{"1":1,"1021":1}}}})";
	game.Start();
	game.Wait(1.2f);
	CloudManager& clouds = *CloudManager::Instance();
	ASSERT_EQ(clouds.cloudID, 2);
	// Both levels come without a frame between them, so the second arrives while the first is
	// still to be shown.
	for(const int level : {3, 4}) // before the camera has shown the first
	{
		PlayerDataManager::GetBuildDataByID(Lampwagon)->buildLv = level;
		clouds.CheckUnlockCloudByBuild(Lampwagon);
	}
	game.Wait(3.2f);
	// Takes the camera away while the clouds are being dealt with; they must get to 4 all the
	// same.
	CapterCameraSet::Instance()->CameraMoveToBuild(bunkhouse); // the player looks elsewhere
	game.Wait(2);
	EXPECT_EQ(clouds.cloudID, 4);
	clouds.ChangeToSize(3);
	EXPECT_EQ(clouds.cloudID, 4) << "they do not come back";
}

TEST_F(BuildingsTest, TheDefenceEndsWithItsFuel)
{
	ChapterBase& chapter = PlayerDataManager::GetCurChapter();
	chapter.radIsOpenMin = true;
	// The flag alone says what is wanted; this call, made after it, puts it into effect.
	Builds().OpenOrCloseRad(SmallFlame);
	ASSERT_GT(BurningFuel().eachSecond, 0);
	const int fuel = BurningFuel().item;
	const double eachSecond = BurningFuel().eachSecond;
	// Fuel is taken once a second and lasts for 2.4: two payments leave .4, which is too little
	// for the third. The flame then goes out and the rest stays.
	chapter.ItemDic.Set(fuel, eachSecond * 2.4);
	game.Wait(2.5f);
	EXPECT_TRUE(chapter.radIsOpenMin);
	game.Wait(1);
	EXPECT_FALSE(chapter.radIsOpenMin);
	EXPECT_NEAR(chapter.GetItemNum(fuel), eachSecond * .4, 1e-3);
}

TEST_F(BuildingsTest, AShakenCameraGoesWhereItWasGoing)
{
	const vec3 start = MainCamera()->object.Position();
	const vec3 goal = start + vec3(4, 0, 4);
	CameraShake::ShakeFor(.4f, .3f);
	// The goal is as high as the start, so a different y can come from the shaking alone. Once
	// that has ended, nothing of its offset may be left in the position.
	View().CameraMoveToPos(goal, 0);
	game.Wait(.2f);
	EXPECT_NE(MainCamera()->object.Position().y, start.y);
	game.Wait(.5f);
	EXPECT_NEAR(glm::distance(MainCamera()->object.Position(), goal), 0, 1e-3);
}
