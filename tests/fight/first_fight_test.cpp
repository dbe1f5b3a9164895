// The tutorial leads a player through his first fight: from the camp to the stages, to a victory, and home.
#include "engine/panels/ui_mgr.h"
#include "fight/fight_scene.h"
#include "game/game_scene_manager.h"
#include "game/panels/home.h"
#include "home/guide/guide_panel.h"
#include "host/objects/scene.h"
#include "rules/camp/chapter_base.h"
#include "rules/fight/check_point_save_data.h"
#include "rules/heroes/hero_save_data.h"
#include "rules/player_data.h"
#include "rules/player_data_manager.h"
#include "start/script.h"
#include "tests/harness.h"
#include <gtest/gtest.h>

using namespace TessaryGame;
using Data = PlayerDataManager;

namespace {

// The number of a step is that of its guide times 1000 plus its place: 1009 * 1000 + 5 = 1009005.
constexpr int fightGuide = 1009, chooseStage = 1009005, bigSkill = 1009008, victory = 1009009, talkInCamp = 1009010;

struct FirstFightTest : testing::Test
{
	Game game;
	std::vector<int> steps;

	// Gives 0 when there is no guide panel or its object is gone, which lets FollowTo(0) wait for
	// the end of the guidance.
	static int Step()
	{
		const GuidePanel* const guide = UIMgr::GetUI<GuidePanel>();
		return guide && guide->object.IsLive() ? guide->Step() : 0;
	}
	// Chapter 2 must stand and its home page be there before the guide opens over it. If one of
	// the waits fails, GoogleTest does not run the body of the test.
	void SetUp() override
	{
		game.Start();
		Data::heroSaveData().heroDic[1003].Create(1003, 1, 5);
		Data::g_playerData().maxChapterID = 2;
		GameSceneManager::Instance()->JumpToChapter(2);
		ASSERT_TRUE(game.WaitFor([] { return ActiveScene() == "Capter_2"; }));
		ASSERT_TRUE(game.WaitFor("HomePagePanel/mapBtn"));
		Data::GetCurChapter().CompleteNewbie(fightGuide);
		UIMgr::ShowPanel<GuidePanel>(GuidePanelData(fightGuide));
	}
	// Does what the guide asks until the goal is shown. The goal itself is left unpressed, so a
	// test can act at that very step.
	void FollowTo(int goal)
	{
		const auto isThere = [&] {
			const int step = Step();
			// Steps are noted when they change: 5, 5, 0, 6 becomes 5, 6. A step that came back
			// after another would be noted again and spoil the order.
			if(step > 0 && (steps.empty() || steps.back() != step)) steps.push_back(step);
			if(step == goal) return true;
			if(game.Find("GuidePanel/clickBtn")) game.Save("first_fight_" + std::to_string(step) + ".png");
			PressAsTold(*game.operator->());
			return false;
		};
		EXPECT_TRUE(game.WaitFor(isThere, 120)) << "stuck at step " << (steps.empty() ? 0 : steps.back());
	}
};

}

TEST_F(FirstFightTest, TheTutorialLeadsThroughItAndBack)
{
	FollowTo(victory);
	EXPECT_EQ(ActiveScene(), "GameFightScene");
	FollowTo(talkInCamp);
	EXPECT_EQ(Data::checkPointSaveData().maxCheckPoint, 1001);
	// Neighbours in the list differ, so a sorted list of ten means ten different steps without a
	// way back.
	EXPECT_TRUE(std::ranges::is_sorted(steps) && steps.size() == 10) << testing::PrintToString(steps);
}

TEST_F(FirstFightTest, TheBigSkillIsShownWhileThereAreMurks)
{
	for(int hero = 1004; hero < 1009; ++hero) Data::heroSaveData().heroDic[hero].Create(hero, 1, 1);
	FollowTo(bigSkill);
	ASSERT_TRUE(game.WaitFor("GuidePanel/clickBtn"));
	// The step would have little to show if the fight were nearly over when it comes.
	EXPECT_GT(FightScene::Instance()->Fight()->field.monsters.Count(), 3);
}

TEST_F(FirstFightTest, AnAbsenceBeforeItAndTheBackKeyAfterItLeadOn)
{
	FollowTo(chooseStage);
	game.Leave(3600);
	FollowTo(victory);
	ASSERT_TRUE(game.WaitFor("FightWin"));
	game.Wait(1);
	// The key replaces the tap on the victory panel, and the guide has to find its next step in
	// the camp all the same.
	game->Press(Key::Back);
	FollowTo(talkInCamp);
	FollowTo(0);
	EXPECT_TRUE(game.WaitFor("OffLinePanel")) << "as soon as nobody speaks";
}

TEST_F(FirstFightTest, AnAbsenceInItIsPaidAfterTheTalkInCamp)
{
	FollowTo(victory);
	game.Leave(3600);
	FollowTo(talkInCamp);
	// The panel for the absence is expected only once the guide has gone.
	FollowTo(0);
	EXPECT_TRUE(game.WaitFor("OffLinePanel"));
}
