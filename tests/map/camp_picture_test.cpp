// What the camps of all chapters look like, and what their pictures cost a phone. With GAME_PICTURES set to a folder
// the pictures are saved there.
#include "config/building_tables.h"
#include "config/haze_const.h"
#include "engine/world/carmer_manager.h"
#include "game/game_scene_manager.h"
#include "host/drawing/gl.h"
#include "host/objects/scene.h"
#include "host/steps.h"
#include "map/world/capter_camera_set.h"
#include "rules/camp/fuel.h"
#include "tests/survivors/living_camp.h"

using namespace host;
using namespace TessaryGame;

namespace {

// A function, since the fixture needs the finished options where it initialises its game.
Options WithDrawing()
{
	Options options;
	options.drawing = true;
	return options;
}

struct CampPictureTest : testing::TestWithParam<int>
{
	Game game{WithDrawing()};
	int chapter = GetParam();

	// A camp with all its buildings and people, and no tutorial.
	void SetUp() override
	{
		game.Start();
		ChapterSaveData& chapters = PlayerDataManager::chapterSaveData();
		if(!chapters.chapterDic.Has(chapter)) chapters.AddChapter(chapter);
		// The record is changed before the jump, so that the chapter's scene already finds the
		// tutorial over when it loads.
		ChapterBase& record = chapters.chapterDic[chapter];
		record.curNewbieID = -1;
		for(int guide = 1001; guide < 1100; ++guide) record.newbieDic.Set(guide, 1);
		FindFirst<TessaryEngine::GameSceneManager>()->JumpToChapter(chapter);
		// Waits for the scene in between first. If the chapter wanted is the one already open, the
		// second wait alone would end before the jump had begun.
		ASSERT_TRUE(game.WaitFor([&] { return ActiveScene() == "JumpScene"; }));
		ASSERT_TRUE(game.WaitFor([&] { return ActiveScene() == "Capter_" + std::to_string(chapter); }));
		game.Wait(1);
		BuildManager& builds = *BuildManager::Instance();
		for(const BuildChapter_Data& row : BuildChapter_Manage::DataArray())
		{
			if(!record.IsHaveBuild(row.ID)) builds.CreateNewBuild(row.ID);
			// Ends the building work at once, so that the pictures show houses instead of sites.
			builds.BuildUpGradeSpeed(row.ID, 0);
			PlayerDataManager::GetBuildDataByID(row.ID)->isOpened = true;
			builds.GetBuild(row.ID)->ShowOrHideRoof(true);
		}
		for(int i = 0; i < 16; ++i) WorkerManager::Instance()->AddNewSurvivor(0);
		// A store that does not run out during the test; without fuel the flame would go out and
		// the pictures would lack it.
		PlayerDataManager::AddItemNum(BurningFuel().item, 1e9);
		PlayerDataManager::GetCurChapter().radIsOpenMin = true;
		builds.OpenOrCloseRad(SmallFlame);
	}

	void SetHour(int hour, float wait)
	{
		// Sets the clock of the day in seconds, 18 becoming 64800. The wait gives the camp time to
		// follow.
		TimeManager::Instance()->sec = hour * 3600;
		game.Wait(wait);
	}

	// All of the camp in one picture costs most. With GAME_PICTURES it is also shown from nearer.
	void Look(const char* hour)
	{
		constexpr size_t most = 250'000; // phones manage 400 000; fights and effects need the rest
		const auto& cameras = *TessaryEngine::CarmerManager::Instance();
		// Hidden so that the counts are those of the camp alone.
		FindObject("UIRoot")->Hide();
		// The farthest view comes first because the loop ends after it when no pictures are
		// wanted. With GAME_PICTURES the limits hold for the two nearer ones as well.
		for(const auto& [name, zoom] : {std::pair{"far", 1.7f}, {"camp", 1.f}, {"near", .5f}})
		{
			CapterCameraSet::Instance()->CameraSetPos(
			    cameras.initCameraPos->WorldPosition(), cameras.initCamera * zoom);
			game.Wait(.1f);
			// LastPicture() tells of the latest Draw(), so the counts are fetched right after it.
			Draw();
			const DrawCounts counts = LastPicture();
			EXPECT_LT(counts.triangles, most) << hour << ", " << name;
			EXPECT_LT(counts.calls, 120) << hour << ", " << name;
			if(!std::getenv("GAME_PICTURES")) break;
			std::printf("%-5s %-5s %7zu triangles, %3d calls\n", hour, name, counts.triangles, counts.calls);
			game.Save(std::to_string(chapter) + "_" + hour + "_" + name + ".png");
		}
	}
};

}

TEST_P(CampPictureTest, StaysWithinWhatPhonesDraw)
{
	SetHour(10, 3);
	Look("day");
	SetHour(18, 30 + 2.5f);
	Look("dusk");
	SetHour(21, 4);
	Look("night");
	PlayerDataManager::GetCurChapter().radIsOpenMax = true;
	BuildManager::Instance()->OpenOrCloseRad(LargeFlame);
	game.Wait(1);
	Look("beams");
	// The cloud is looked at from the chapter AppConst::RampantHaze on; earlier ones are done
	// here.
	if(chapter < AppConst::RampantHaze) return;
	PlayerDataManager::GetCurChapter().radIsOpenMax = false;
	BuildManager::Instance()->OpenOrCloseRad(SmallFlame);
	SetHour(10, 3);
	// An early opening time lets the cloud come while WaitFor runs, and the seconds after that let
	// it unfold.
	PlayerDataManager::GetCurChapter().poisonOpenTime = 1;
	ASSERT_TRUE(game.WaitFor([] { return PlayerDataManager::GetCurChapter().poisonCloud; }));
	game.Wait(6);
	Look("cloud");
}

TEST(PanelPictureTest, NewIconsHoldNoFrameUp)
{
	Options options = WithDrawing();
	options.pixels = {270, 480};
	Game game(options);
	game.Start();
	PlayerDataManager::GetCurChapter().curNewbieID = -1;
	game.Wait(2);
	// Runs one frame, draws it and returns its counts, so that no frame goes by unmeasured.
	const auto draw = [&] {
		game.Wait(Time::frame);
		Draw();
		return LastPicture();
	};
	// Lets the work of the first pictures pass, which would otherwise raise what counts as usual.
	for(int frame = 0; frame < 10; ++frame) draw();
	for(const char* const button : {"statisticsBtn", "populationBtn", "setUpBtn"})
	{
		const DrawCounts usual = draw();
		game.Tap(string("HomePagePanel/") + button);
		// Each of the nine frames after the tap is held against the limits, as a single slow one
		// would be lost in an average. With 40 000 triangles as usual, 50 000 are already too
		// many.
		for(int frame = 0; frame < 9; ++frame)
		{
			const DrawCounts counts = draw();
			EXPECT_LT(counts.calls, usual.calls * 2) << button;
			EXPECT_LT(counts.triangles, usual.triangles * 5 / 4) << button;
		}
		game->Press(Key::Back);
		game.Wait(1);
	}
	// Measured when all three panels have been open, so it holds whatever icons they have left
	// behind.
	EXPECT_LT(draw().iconBytes, 10e6);
}

// Range leaves out its end: chapters 1 to 5.
INSTANTIATE_TEST_SUITE_P(Chapters, CampPictureTest, testing::Range(1, 6));
