// Buildings on the map: building by a sign, levels, what a restart in the middle shows, and the camera.
#include "engine/language_manager.h"
#include "engine/screen_to_world_manager.h"
#include "host/drawing.h"
#include "host/rect.h"
#include "host/scene.h"
#include "map/buildings/build_base.h"
#include "map/buildings/build_manager.h"
#include "map/buildings/wait_build.h"
#include "map/world/camera_pos.h"
#include "map/world/capter_camera_set.h"
#include "tests/game/camp.h"

using namespace host;
using namespace TessaryGame;

namespace {

constexpr int woodshed = 5;

struct BuildingsTest : testing::Test
{
	std::optional<Camp> camp;

	void SetUp() override { Enter(); }

	void Enter(const string& folder = {})
	{
		camp.emplace(1, folder);
		LanguageManager::LoadLanguage("EN");
		Object& canvas = New("canvas");
		canvas.Add<Canvas>();
		Object& tags = New("tags", &canvas);
		tags.Add<Rect>().Stretch();
		Object& layer = New("layer", &tags);
		layer.Add<Rect>().Stretch();
		tags.Add<ScreenToWorldManager>().FollowParentRectTrans = layer;
		KeepAcrossScenes(canvas);
		LoadScene("capter_1");
		camp->host.RunFor(1.5f);
	}
	void Restart()
	{
		PlayerDataManager::SaveData();
		const string folder = camp->folder;
		Enter(folder);
	}

	static BuildManager& Builds() { return *BuildManager::Instance(); }
	static CapterCameraSet& View() { return *CapterCameraSet::Instance(); }
	static BuildBase& Shed() { return *Builds().GetBuild(woodshed); }
	static bool HasScaffold() { return Shed().object.FindBelow("build_eff_1") != nullptr; }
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

	View().CameraMoveToBuild(woodshed);
	EXPECT_TRUE(Shed().Model()->IsShown()) << "shows what would stand there";
	EXPECT_FALSE((*Builds().waitDic.Find(woodshed))->object.IsShown());
	Afford(BuildRules::BuildCosts(woodshed));
	Builds().CreateNewBuild(woodshed);
	EXPECT_FALSE(Builds().waitDic.Has(woodshed));
	EXPECT_TRUE(HasScaffold());

	Restart();
	EXPECT_FALSE(Builds().waitDic.Has(woodshed));
	ASSERT_TRUE(HasScaffold());
	camp->host.PassTime(20);
	camp->host.RunFor(.3f);
	EXPECT_FALSE(HasScaffold());
	EXPECT_TRUE(Shed().Model()->IsShown());
	EXPECT_TRUE(Shed().IsBuilt());
}

TEST_F(BuildingsTest, NothingIsPaidTwice)
{
	const vector<BuildCost> costs = BuildRules::BuildCosts(woodshed);
	const int item = costs.front().itemID;
	Afford(costs);
	Afford(costs);
	const double before = PlayerDataManager::GetItemNum(item);
	Builds().CreateNewBuild(woodshed);
	Builds().CreateNewBuild(woodshed);
	EXPECT_DOUBLE_EQ(PlayerDataManager::GetItemNum(item), before - costs.front().itemNum);
	Builds().BuildUpWork(woodshed, true);
	EXPECT_EQ(PlayerDataManager::GetBuildDataByID(woodshed)->workLv, 1) << "not while it is a building site";

	Builds().BuildUpGradeSpeed(woodshed, 0);
	BuildSaveBase& build = *PlayerDataManager::GetBuildDataByID(woodshed);
	ASSERT_TRUE(build.isBuildOk);
	build.workLv = BuildRules::MaxLv(BuildTrack::Work, build);
	for(int i = 0; i < 2; ++i) Afford(BuildRules::UpCosts(BuildTrack::Level, woodshed));
	Builds().BuildUpGrade(woodshed);
	ASSERT_TRUE(build.isUpIng);
	const DateTime end = build.buildingTime;
	camp->host.RunFor(1);
	Builds().BuildUpGrade(woodshed);
	EXPECT_EQ(build.buildingTime, end);
	Builds().BuildUpGradeSpeed(woodshed, 0);
	EXPECT_EQ(build.buildLv, 2);
}

TEST_F(BuildingsTest, RoofsHideTheInsideFromAfar)
{
	constexpr int bunkhouse = 2;
	const BuildBase& house = *Builds().GetBuild(bunkhouse);
	EXPECT_FALSE(house.GetRoofShow());
	camp->host.Pinch(.4f);
	camp->host.RunFor(.1f);
	EXPECT_TRUE(house.GetRoofShow());
	camp->host.Pinch(2.5f);
	camp->host.RunFor(.1f);
	EXPECT_FALSE(house.GetRoofShow());

	Afford(BuildRules::BuildCosts(woodshed));
	Builds().CreateNewBuild(woodshed);
	Builds().BuildUpGradeSpeed(woodshed, 0);
	camp->host.RunFor(.1f);
	EXPECT_TRUE(Shed().GetRoofShow()) << "nobody has looked inside yet";
}

TEST_F(BuildingsTest, TheCameraFliesToABuildingAndBack)
{
	Camera& lens = *MainCamera();
	const vec3 start = lens.object.WorldPosition();
	camp->host.Drag({540, 960}, {300, 960}, .3f);
	EXPECT_NE(lens.object.WorldPosition(), start);

	bool arrived = false;
	View().CameraMoveToBuild(woodshed, [&] { arrived = true; });
	camp->host.RunFor(.6f);
	EXPECT_TRUE(arrived);
	const vec3 shown = lens.ToView(Shed().object.WorldPosition());
	EXPECT_NEAR(shown.x, .5f, .2f);
	EXPECT_NEAR(shown.y, .5f, .2f);
	const vec3 close = lens.object.WorldPosition();
	camp->host.Drag({540, 960}, {300, 960}, .3f);
	EXPECT_EQ(lens.object.WorldPosition(), close) << "a panel is open";

	Shed().CloseUpShowEnd();
	View().CameraRecover();
	camp->host.RunFor(.4f);
	EXPECT_EQ(lens.size, 17);
	EXPECT_EQ(lens.object.WorldPosition(), CameraPos::Instance()->GetBuildLookPos(woodshed));

	arrived = false;
	View().CameraMoveToPos(lens.object.WorldPosition(), 0, [&] { arrived = true; });
	EXPECT_TRUE(arrived) << "it is there already";
}

TEST_F(BuildingsTest, TheDefenceEndsWithItsFuel)
{
	ChapterBase& chapter = camp->Chapter();
	chapter.radIsOpenMin = true;
	Builds().OpenOrCloseRad(1);
	ASSERT_GT(Builds().radarCarCustomNum, 0);
	const int fuel = Builds().radarCarCustomID;
	const double eachSecond = Builds().radarCarCustomNum;
	chapter.ItemDic.Set(fuel, eachSecond * 2.4);
	camp->host.RunFor(2.5f);
	EXPECT_TRUE(chapter.radIsOpenMin);
	camp->host.RunFor(1);
	EXPECT_FALSE(chapter.radIsOpenMin);
	EXPECT_NEAR(chapter.GetItemNum(fuel), eachSecond * .4, 1e-3);
}
