// The hunts of the Night Range, played by the real rules.
#include "config/godguns_const.h"
#include "config/godguns_hero_tables.h"
#include "config/godguns_stage_tables.h"
#include "config/items.h"
#include "rules/events/activity_rotation.h"
#include "rules/godguns/range_income.h"
#include "rules/logistic/claims.h"
#include "tests/rules/camp.h"
#include "tests/rules/godguns/hunter.h"
#include <ctime>

using namespace TessaryGame;

namespace {

GodGunsSaveData& Save() { return PlayerDataManager::godGunsSaveData(); }

// As players do: the better weapon in hand, the rest for its level.
void SpendGold()
{
	constexpr int nailGun = 1002, boltThrower = 1003, sparkRifle = 1004;
	UnlockReachedWeapons();
	BuyWeapon(boltThrower);
	if(Save().StageNumber() > 20) BuyWeapon(sparkRifle);
	for(const int weapon : {nailGun, boltThrower, sparkRifle})
		if(Save().weaponsDic.Has(weapon)) Save().useWeaponsID = weapon;
	while(UpgradeWeapon()) {}
}

}

TEST(Hunt, EveryStageCanBeWonAndHasAnEnd)
{
	const Camp camp{3};
	Save().Begin(1001);
	PlayerDataManager::AddItemNum(Item::Glints, 480); // the spark rifle's price, saved by then
	Hunter hunter;
	constexpr double pause = 20; // minutes between two hunts, in which the range earns by itself
	int hunts = 0, lost = 0, lostInARow = 0;
	for(; Save().maxCheckPointID <= AppConst::GodGunsMaxLv; ++hunts)
	{
		const int stage = Save().maxCheckPointID;
		const Hunter::Report report = hunter.Hunt(stage);
		if(std::getenv("HUNT_STEPS"))
			std::printf("%d %d %s %.0f s, level %d\n", stage, Save().GetWeaponLevelById(1001),
			    report.isWon ? "won" : "lost", report.seconds, report.level);
		EXPECT_GT(report.seconds, 10) << "stage " << stage;
		EXPECT_LT(report.seconds, 890) << "stage " << stage << " has no end";
		lostInARow = report.isWon ? 0 : lostInARow + 1;
		lost += !report.isWon;
		ASSERT_LT(lostInARow, 20) << "stage " << stage << " is a wall";
		PlayerDataManager::AddItemNum(Item::RangeGold, OfflineRate().gold * pause);
		SpendGold();
	}
	EXPECT_GT(lost, hunts / 8) << "hunts are at risk";
	EXPECT_LT(hunts, 200);
}

// Stages beyond the table are that much harder and richer; three times as rich with the weapon pack.
TEST(Hunt, StagesGoOnBeyondTheTable)
{
	const Camp camp{3};
	Save().Begin(1001);
	Save().isDouble = true;
	GodGunsStage stage(1053), last(1050);
	EXPECT_EQ(&stage.row, &last.row);
	GodGunsMonsterInfo murk, before;
	const int kind = stage.row.BOSS.back();
	murk.Init(kind, stage);
	before.Init(kind, last);
	EXPECT_NEAR(double(murk.maxHP - before.maxHP), 1.5, 0.6);
	stage.BeginGame();
	stage.EndGame();
	stage.EndGame();
	int64_t gold = 0;
	for(size_t i = 0; i < stage.row.LevelReward.size(); ++i)
		if(stage.row.LevelReward[i] == Item::RangeGold) gold += 3 * (stage.row.LevelCount[i] + 150);
	EXPECT_GT(gold, 0);
	EXPECT_EQ(stage.Gold, gold) << "paid once";
	EXPECT_EQ(PlayerDataManager::GetItemNum(Item::RangeGold), double(gold));
	EXPECT_EQ(Save().maxCheckPointID, 1002);
	Save().maxCheckPointID = 1053;
	EXPECT_EQ(OfflineRate().gold - StageRate().gold, 60) << "and while nobody is there";
}

// Before the hunt the hunter keeps watch: he earns, and nothing can harm him.
TEST(Hunt, TheWatchIsSafeAndPays)
{
	const Camp camp{3};
	Save().Begin(1001);
	GodGunsStage stage(1001);
	for(int frame = 0; frame < 60 * 60; ++frame) stage.Step(1 / 60.f);
	EXPECT_EQ(stage.hero->info->HP, stage.hero->info->maxHP);
	EXPECT_GT(PlayerDataManager::GetItemNum(Item::RangeGold), 0);
	EXPECT_EQ(stage.hero->heroInfo.exp, 0);
	EXPECT_EQ(stage.Progress(), 0);
}

namespace {

struct HuntTest : testing::Test, HuntWatcher
{
	const Camp camp{3};
	std::unique_ptr<GodGunsStage> stage;
	int offered = 0;
	optional<bool> won;

	void Begin()
	{
		stage = std::make_unique<GodGunsStage>(1010);
		stage->watcher = this;
		stage->BeginGame();
		offered = 0;
		won.reset();
	}
	void MayChoose() override { ++offered; }
	void HasEnded(bool isWon) override { won = isWon; }
	void Wait(double seconds)
	{
		for(const double end = stage->field.now + seconds; stage->field.now < end;) stage->Step(1 / 60.f);
	}
	int64_t HealthWith(int weapon)
	{
		Save().useWeaponsID = weapon;
		stage->hero->RefreshWeapon(true);
		return stage->hero->info->HP;
	}
};

}

TEST_F(HuntTest, NoWeaponHealsOrRaisesTheHunter)
{
	Save().Begin(1001);
	Save().UnlockWeapons(1002);
	Begin();
	GodGunsHero& hero = *stage->hero;
	hero.Hit({.num = 134});
	for(int i = 0; i < 9; ++i)
		for(const auto& [weapon, left] : {std::pair{1002, 145}, {1001, 126}}) EXPECT_EQ(HealthWith(weapon), left);
	hero.Hit({.num = 125});
	for(const int weapon : {1002, 1001}) EXPECT_EQ(HealthWith(weapon), 1);
	hero.Hit({.num = 1});
	EXPECT_EQ(HealthWith(1002), 0);
	Wait(5);
	EXPECT_EQ(won, false);
}

TEST_F(HuntTest, WhoWillRiseAgainHasWonWhenTheLastBossFalls)
{
	for(const int revives : {0, 1})
	{
		Save().Begin(1001);
		Begin();
		stage->hero->heroInfo.reviveCount = revives;
		stage->hero->Hit({.num = 1'000'000});
		stage->EndGame();
		EXPECT_EQ(won, revives > 0);
		EXPECT_EQ(Save().maxCheckPointID, revives > 0 ? 1002 : 1001);
	}
}

TEST_F(HuntTest, EachLevelBringsAChoice)
{
	Save().Begin(1001);
	Begin();
	const auto info = std::make_shared<GodGunsMonsterInfo>();
	info->Init(2001, *stage);
	info->addExp = 1000;
	const GodGunsMonster murk(info, *stage);
	for(int i = 0; i < 3; ++i) stage->HasFallen(murk);
	for(const int due : {1, 2, 3, 3})
	{
		Wait(2.5);
		stage->hero->heroInfo.FullHP();
		EXPECT_EQ(offered, due);
		stage->GetTalent(1001);
	}
}

TEST(Hunt, AllWeaponsShareTheirLevel)
{
	const Camp camp{3};
	Save().Begin(1001);
	Save().weaponsDic = {{1001, {1001, 3}}, {1002, {1002, 5}}};
	Save().Init();
	EXPECT_EQ(Save().GetWeaponLevelById(1001), 5);
	Save().UnlockWeapons(1003);
	Save().UpgradeWeapons(1002);
	EXPECT_EQ(Save().GetWeaponLevelById(1003), 6);
	EXPECT_EQ(Save().GetWeaponLevelById(1004), 0) << "not owned";
	Save().playCount = 7;
	Save().Begin(1001);
	EXPECT_EQ(Save().GetWeaponLevelById(1001), 1);
	EXPECT_EQ(Save().weaponsDic.Size(), 1u);
	EXPECT_EQ(Save().playCount, 7);
}

// Whatever a talent has brought him, he shoots at all that his weapon reaches.
TEST_F(HuntTest, NoTalentSilencesAWeapon)
{
	struct Struck : FightWatcher
	{
		int blows = 0;
		void WasHit(const BaseAnimal&, const HitInfo&) override { ++blows; }
	};
	Save().Begin(1001);
	for(const Talent_Data& talent : Talent_Manage::DataArray())
		for(const float distance : {3.f, 6.f, 8.9f})
		{
			Begin();
			stage->GetTalent(talent.ID);
			const auto info = std::make_shared<GodGunsMonsterInfo>();
			info->Init(2001, *stage);
			info->HP = info->maxHP = 1'000'000'000;
			BaseAnimal& murk = stage->field.Add(std::make_unique<BaseAnimal>(AnimalType::monster, info));
			Struck struck;
			stage->field.watcher = &struck;
			for(int frame = 0; frame < 20 * 60; ++frame)
			{
				murk.position = stage->hero->position + vec3(0, 0, distance); // it is pushed, and comes again
				stage->field.Step(1 / 60.f);
			}
			EXPECT_GT(struck.blows, 25) << "talent " << talent.ID << " at " << distance;
		}
}

TEST(Hunt, NoLevelMakesAWeaponWorse)
{
	const Camp camp{3};
	for(int weapon = GodGunsSaveData::firstWeapon; weapon <= GodGunsSaveData::packWeapon; ++weapon)
		for(int level = 1; level < 250; ++level)
		{
			const auto now = GodGunsSaveData::GetWeaponLevelData(weapon, level);
			const auto next = GodGunsSaveData::GetWeaponLevelData(weapon, level + 1);
			EXPECT_TRUE(next.Attack > now.Attack && next.HP > now.HP && next.Defense >= now.Defense)
			    << "weapon " << weapon << " at level " << level;
		}
}

TEST(Hunt, NobodyFleesFromABossForGood)
{
	const Camp camp{3};
	Save().Begin(1001);
	GodGunsStage stage(1003);
	stage.BeginGame();
	const auto info = std::make_shared<GodGunsMonsterInfo>();
	info->Init(stage.row.BOSS.back(), stage);
	ASSERT_EQ(info->monsterType, GodGunsMonsterInfo::Boss);
	info->HP = info->maxHP = 1'000'000'000;
	BaseAnimal& boss = stage.field.Add(std::make_unique<GodGunsMonster>(info, stage));
	boss.position = stage.hero->position + vec3(0, 0, 8);
	float farthest = 0, nearest = 100;
	for(int second = 0; second < 120; ++second)
	{
		for(int frame = 0; frame < 30; ++frame)
		{
			stage.hero->heroInfo.FullHP();
			stage.hero->HeroControl({0, -1}, 1 / 30.f);
			stage.Step(1 / 30.f);
		}
		const float distance = glm::distance(boss.position, stage.hero->position);
		if(std::getenv("HUNT_STEPS")) std::printf("%d s: %.1f m\n", second, distance);
		farthest = std::max(farthest, distance);
		if(second >= 60) nearest = std::min(nearest, distance);
	}
	EXPECT_LT(farthest, 25);
	EXPECT_LT(nearest, 11) << "it comes into sight again";
}

// However many have gathered, the phone keeps its sixty frames.
TEST(Hunt, TwoHundredMurksAreNoBurden)
{
	const Camp camp{3};
	Save().Begin(1001);
	GodGunsStage stage(1030);
	stage.BeginGame();
	for(int i = 0; i < 200; ++i)
	{
		const auto info = std::make_shared<GodGunsMonsterInfo>();
		info->Init(stage.row.BOSS.back(), stage);
		BaseAnimal& murk = stage.field.Add(std::make_unique<GodGunsMonster>(info, stage));
		murk.position = vec3(float(i % 20) - 10, 0, float(i / 20) + 4);
	}
	constexpr int frames = 120;
	const std::clock_t begun = std::clock(); // of this process alone: others may be busy
	for(int i = 0; i < frames; ++i) stage.Step(1 / 60.f);
	const double spent = double(std::clock() - begun) * 1000 / CLOCKS_PER_SEC / frames;
	if(std::getenv("HUNT_STEPS")) std::printf("%.3f ms a frame\n", spent);
	EXPECT_LT(spent, 16.7 / 2);
}

TEST(Hunt, WhatWasReachedAndNotTakenIsGivenWhenTheRangeCloses)
{
	const Camp camp{3};
	PlayerDataManager::activeGameManageData().activeGameData1.emplace().Begin(10001);
	PlayerDataManager::AddItemNum(Item::RangePoints, RangePoints().At(3).need);
	PointsTrack points = RangePoints();
	points.OpenReached();
	ASSERT_TRUE(points.Claim(1));
	std::map<int, double> expected, rewards;
	for(const int step : {2, 3}) expected[points.Record(step)->rewardID] += points.Record(step)->rewardNum;
	PlayerDataManager::activeGameManageData().isGetEndReward = true;
	for(const auto& [item, amount] : TakeEndRewards()) rewards[item] += amount;
	EXPECT_EQ(rewards, expected);
	EXPECT_TRUE(TakeEndRewards().Empty());
}
