#include "config/stage_tables.h"
#include "host/assets.h"
#include "rules/fight/stage_fight.h"
#include "rules/heroes/hero_save_data.h"
#include "tests/rules/camp.h"

using namespace TessaryGame;

namespace {

struct Team
{
	int hero, level, star;
};

JumpFightSceneData Stage(int id)
{
	return {.fightSceneType = FightSceneType::checkpoint, .checkPointID = id, .firstMonsterIndex = 1};
}

struct Report
{
	FightResult result;
	double seconds;
	double left; // of the heroes' health
};

Report Fight(const JumpFightSceneData& data, const FightPlaces& places, const vector<Team>& team)
{
	StageFight fight(data, places);
	int slot = 0;
	for(const auto& [hero, level, star] : team)
		fight.CreateHeroModel(HeroData::CreateHeroData(hero, level, star), slot++);
	fight.BeginGame();
	while(fight.result == FightResult::none && fight.field.now < 180) fight.Step(1 / 60.f);
	double hp = 0, max = 0;
	fight.fightHeroManager.Each([&](Hero& hero) {
		hp += double(hero.info->HP);
		max += double(hero.info->maxHP);
	});
	return {fight.result, fight.field.now, max > 0 ? hp / max : 0};
}

}

TEST(Stages, TheFirstOneIsWonByThreeBeginnersAndLastsUntilABigSkillIsReady)
{
	const Camp camp(2);
	const auto scene = Load<Object>("GameFightScene", "GameFightScene");
	ASSERT_TRUE(scene);
	const FightPlaces places = FightPlaces::Of(*scene, 0);
	const Report report = Fight(Stage(1001), places, {{1001, 5, 1}, {1002, 5, 2}, {1003, 5, 1}});
	EXPECT_EQ(report.result, FightResult::won);
	EXPECT_GT(report.seconds, 10);
	EXPECT_LT(report.seconds, 60);
}
