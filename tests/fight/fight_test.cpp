// Fights as a player goes through them: from the list of stages to the next stage, and back to the camp.
#include "engine/ui_mgr.h"
#include "fight/check_point_ui.h"
#include "fight/fight_scene.h"
#include "fight/formation.h"
#include "game/jump_fight.h"
#include "host/scene.h"
#include "host/time.h"
#include "rules/fight/check_point_save_data.h"
#include "rules/heroes/hero_save_data.h"
#include "rules/player_data_manager.h"
#include "rules/scene_data_manager.h"
#include "tests/harness.h"
#include <gtest/gtest.h>

using namespace TessaryGame;
using Data = PlayerDataManager;

namespace {

constexpr int Courage = 1003;

struct FightTest : testing::Test
{
	Game game;

	void Start(int level = 5)
	{
		game.Start();
		for(const auto& [hero, star] : {std::pair{1001, 1}, {1002, 2}, {1003, 1}})
			Data::heroSaveData().heroDic[hero].Create(hero, star, level);
	}
	StageFight& Fight() const { return *FightScene::Instance()->Fight(); }
	static bool IsInFight() { return ActiveScene() == "GameFightScene" && FightScene::Instance(); }
	static bool IsInCamp() { return ActiveScene() == "Capter_1"; }

	void Enter(int stage)
	{
		JumpFight::JumpFightScene(stage < 1000 ? FightSceneType::wasteClean : FightSceneType::checkpoint, stage);
		ASSERT_TRUE(game.WaitFor(IsInFight));
		ASSERT_TRUE(game.WaitFor("Formation/fightbtn"));
		game.Wait(1);
	}
	void BeginWithQuickLineUp()
	{
		game.Tap("Formation/fastbtn");
		game.Tap("Formation/fightbtn");
	}
};

}

TEST_F(FightTest, FromTheStageListToTheNextStage)
{
	Start();
	UIMgr::Show("CheckPointUI", {});
	game.Wait(1);
	game->Tap(UIMgr::GetUI<CheckPointUI>()->GetFirstPoint()->object);
	ASSERT_TRUE(game.WaitFor(IsInFight));
	ASSERT_TRUE(game.WaitFor("Formation/fightbtn"));
	game.Wait(1);
	game.Tap("Formation/fightbtn");
	EXPECT_EQ(Fight().fightStateType, FightSceneStateType::formation) << "nobody is there to fight";

	BeginWithQuickLineUp();
	ASSERT_TRUE(game.WaitFor("FightWin/nextbtn", 60));
	EXPECT_EQ(Data::checkPointSaveData().maxCheckPoint, 1001);
	EXPECT_EQ(Data::GetItemNum(Courage), 250);
	game.Wait(1);
	game.Tap("FightWin/nextbtn");
	ASSERT_TRUE(game.WaitFor([] { return IsInFight() && FightScene::Instance()->Fight()->data.checkPointID == 1002; }));
	EXPECT_EQ(Fight().field.heroes.Count(), 3) << "the line-up stays";
}
