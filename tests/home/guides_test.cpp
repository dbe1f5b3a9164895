// Every guide of every chapter and activity plays to its end, and its hand always finds what it points at. With
// GAME_PICTURES set to a folder there is a picture of each step.
#include "camp/build_panels.h"
#include "config/building_tables.h"
#include "config/json_manager.h"
#include "engine/ui_mgr.h"
#include "game/game_scene_manager.h"
#include "home/guide/guide_panel.h"
#include "host/scene.h"
#include "map/buildings/build_manager.h"
#include "map/world/capter_camera_set.h"
#include "rules/camp/chapter_base.h"
#include "rules/heroes/hero_save_data.h"
#include "rules/player_data_manager.h"
#include "rules/tasks/chapter_tasks.h"
#include "rules/tutorial.h"
#include "start/script.h"
#include "tests/harness.h"
#include <gtest/gtest.h>

using namespace TessaryGame;

namespace {

struct GuidesTest : testing::TestWithParam<int>
{
	Game game;
	const int chapter = GetParam();

	void SetUp() override
	{
		game.hasTutorial = true;
		game.Start();
		if(chapter == 1) return;
		GameSceneManager::Instance()->JumpToChapter(chapter);
		ASSERT_TRUE(game.WaitFor([&] { return ActiveScene() == "Capter_" + std::to_string(chapter); }));
		game.Wait(1);
		if(Find("ChapterSwitchingPanel/BtnchangeChapter")) game.Tap("ChapterSwitchingPanel/BtnchangeChapter");
		game.Wait(3);
	}

	Object* Find(const string& path) { return game.Find(path); }
	int Step() const
	{
		const GuidePanel* const guide = UIMgr::GetUI<GuidePanel>();
		return guide && guide->object.IsLive() ? guide->Step() : 0;
	}

	void Read(int guide)
	{
		constexpr float longest = 200;
		int last = 0, step = 0;
		float played = 0;
		const auto goesOn = [] { return UIMgr::GetShowUI<GuidePanel>() || !CapterCameraSet::Instance(); }; // a fight
		for(; goesOn() && played < longest; played += 1)
		{
			step = Step() ? Step() : step;
			if(step != std::exchange(last, step))
			{
				game.Wait(1.2f);
				game.Save(std::to_string(chapter) + "_" + std::to_string(step) + ".png");
			}
			PressAsTold(*game.operator->());
			game.Wait(.5f);
		}
		EXPECT_LT(played, longest) << "guide " << guide << " stands at step " << step;
	}

	// What the player has done when these come.
	static void Prepare(int guide)
	{
		constexpr int dormitory = 2, oilPresser = 1003, courage = 1003;
		if(guide == int(GuideID_Enum::GE_AddBed)) GlobeFunction::ClickBuild(dormitory);
		if(guide == int(GuideID_Enum::GE_ChapterEnd1))
			ChapterTaskDataManager::Instance()->CompleteAllTaskByCurChapter();
		if(guide != int(GuideID_Enum::GE_HeroUp)) return;
		PlayerDataManager::heroSaveData().GainHero(oilPresser, false, 1);
		PlayerDataManager::SetItemNum(courage, 2000);
	}

	void BuildEverything()
	{
		BuildManager& builds = *BuildManager::Instance();
		for(const BuildChapter_Data& row : BuildChapter_Manage::DataArray())
		{
			if(!PlayerDataManager::GetBuildDataByID(row.ID)) builds.CreateNewBuild(row.ID);
			builds.BuildUpGradeSpeed(row.ID, 0);
		}
		game.Wait(1);
	}
};

}

TEST_P(GuidesTest, PlayToTheirEnd)
{
	Read(1);
	EXPECT_FALSE(PlayerDataManager::IsHaveNewbie(false));
	BuildEverything();
	vector<int> guides;
	for(const auto& [guide, rows] : JsonManager::Get().chapterGuideDic)
		if(guide > 1000) guides.push_back(guide);
	std::ranges::sort(guides);
	for(const int guide : guides)
	{
		ASSERT_TRUE(CapterCameraSet::Instance()) << "before guide " << guide << " in " << ActiveScene();
		CapterCameraSet::Instance()->StopNewbieCheck();
		UIMgr::HideAllUI(false);
		game.Wait(1);
		Prepare(guide);
		PlayerDataManager::GetCurChapter().CompleteNewbie(guide);
		UIMgr::ShowPanel<GuidePanel>(GuidePanelData(guide));
		Read(guide);
	}
	for(const string& line : game.Log())
		if(line.find("tutorial step") != string::npos) ADD_FAILURE() << line;
}
INSTANTIATE_TEST_SUITE_P(Chapters, GuidesTest, testing::Values(1, 2, 3, 4, 5, 1002, 1003));
