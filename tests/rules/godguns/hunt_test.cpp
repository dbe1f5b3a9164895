// The hunts of the Night Range, played by the real rules.
#include "config/godguns_stage_tables.h"
#include "tests/rules/camp.h"
#include "tests/rules/godguns/hunter.h"

using namespace TessaryGame;

namespace {

GodGunsSaveData& Save() { return PlayerDataManager::godGunsSaveData(); }

void SpendGold()
{
	constexpr int weapon = GodGunsSaveData::firstWeapon;
	while(true)
	{
		const auto price = double(GodGunsSaveData::GetWeaponUpGold(Save().GetWeaponLevelById(weapon)));
		if(PlayerDataManager::GetItemNum(GodGunsSaveData::Gold) < price) return;
		PlayerDataManager::AddItemNum(GodGunsSaveData::Gold, -price);
		Save().UpgradeWeapons(weapon);
	}
}

}

TEST(Hunt, WhoSpendsHisGoldGetsOnAndMeetsNoWall)
{
	const Camp camp{3};
	Save().Begin(1001);
	Hunter hunter;
	int lost = 0, lostInARow = 0;
	for(int hunt = 0; hunt < 25; ++hunt)
	{
		const Hunter::Report report = hunter.Hunt(Save().maxCheckPointID);
		if(getenv("HUNT_STEPS"))
			printf("%d %d %s %.0f s, level %d\n", Save().maxCheckPointID, Save().GetWeaponLevelById(1001),
			    report.isWon ? "won" : "lost", report.seconds, report.level);
		EXPECT_GT(report.seconds, 10) << "stage " << Save().maxCheckPointID;
		EXPECT_LT(report.seconds, 890) << "stage " << Save().maxCheckPointID << " has no end";
		lostInARow = report.isWon ? 0 : lostInARow + 1;
		lost += !report.isWon;
		ASSERT_LT(lostInARow, 6) << "stage " << Save().maxCheckPointID << " is a wall";
		SpendGold();
	}
	EXPECT_GT(Save().StageNumber(), 12);
	EXPECT_GT(lost, 0) << "a hunt can be lost";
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
		if(stage.row.LevelReward[i] == GodGunsSaveData::Gold) gold += 3 * (stage.row.LevelCount[i] + 150);
	EXPECT_GT(gold, 0);
	EXPECT_EQ(stage.Gold, gold) << "paid once";
	EXPECT_EQ(PlayerDataManager::GetItemNum(GodGunsSaveData::Gold), double(gold));
	EXPECT_EQ(Save().maxCheckPointID, 1002);
}

// Before the hunt the hunter keeps watch: he earns, and nothing can harm him.
TEST(Hunt, TheWatchIsSafeAndPays)
{
	const Camp camp{3};
	Save().Begin(1001);
	GodGunsStage stage(1001);
	for(int frame = 0; frame < 60 * 60; ++frame) stage.Step(1 / 60.f);
	EXPECT_EQ(stage.hero->info->HP, stage.hero->info->maxHP);
	EXPECT_GT(PlayerDataManager::GetItemNum(GodGunsSaveData::Gold), 0);
	EXPECT_EQ(stage.hero->heroInfo.exp, 0);
	EXPECT_EQ(stage.Progress(), 0);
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
