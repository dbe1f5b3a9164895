// What a phone has to draw in the largest fight.
#include "fight/fight_scene.h"
#include "game/jump_fight.h"
#include "host/drawing/gl.h"
#include "host/host.h"
#include "host/objects/scene.h"
#include "host/steps.h"
#include "rules/heroes/hero_save_data.h"
#include "rules/player_data_manager.h"
#include "tests/harness.h"
#include <gtest/gtest.h>

using namespace TessaryGame;

// The field is filled up to thirty monsters, nobody is meant to fall, and the costliest of 25
// pictures is held against the limits.
TEST(FightPictureTest, FiveHeroesAndThirtyMurksAreNoMoreThanACamp)
{
	Options options;
	options.drawing = true;
	options.pixels = {270, 480};
	Game game(options);
	game.Start();
	HeroSaveData& heroes = PlayerDataManager::heroSaveData();
	int slot = 0;
	// The order of this list is the order of the slots: 1007 stands in slot 0 and 1016 in slot 4.
	for(const int hero : {1007, 1002, 1012, 1001, 1016})
	{
		heroes.heroDic[hero].Create(hero, 3, 30);
		heroes.checkpointHero.Set(slot++, hero);
	}
	heroes.attackOperation = 2;
	JumpFight::JumpFightScene(FightSceneType::checkpoint, 1006);
	ASSERT_TRUE(game.WaitFor([] { return ActiveScene() == "GameFightScene"; }));
	game.Wait(.5f);
	StageFight& fight = *FightScene::Instance()->Fight();
	// The condition asks the field, so monsters that the stage has already put there count towards
	// the thirty. The index counts the added ones: i = 7 gives id 2002 at x -3 and z 7/6, in rows
	// of six.
	for(int i = 0; fight.field.monsters.Count() < 30; ++i)
	{
		const auto info = std::make_shared<MonsterInfo>();
		info->InitCheckPointMonster(2001 + i % 6, 1030, 0);
		fight.field.Add(std::make_unique<Animal>(AnimalType::monster, info)).position = {i % 6 - 4.f, 0, i / 6.f};
	}
	// So much health keeps the crowd from thinning out while it is measured; 1 << 30 still fits an
	// int.
	const auto endure = [](BaseAnimal& one) { one.info->HP = one.info->maxHP = 1 << 30; };
	fight.field.heroes.Each(endure);
	fight.field.monsters.Each(endure);
	FightScene::Instance()->BeginGame();
	size_t triangles = 0;
	int calls = 0;
	for(int second = 0; second < 25; ++second)
	{
		game.Wait(1);
		Draw();
		// Both maxima are kept apart, so they may come from different seconds.
		triangles = std::max(triangles, LastPicture().triangles);
		calls = std::max(calls, LastPicture().calls);
	}
	EXPECT_LT(triangles, 250'000u);
	EXPECT_LT(calls, 120);
}
