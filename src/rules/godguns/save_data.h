#pragma once
#include "host/basics/datetime.h"
#include "rules/godguns/guns_tasks.h"
#include "rules/leaving.h"
#include "rules/piggy_bank.h"
#include "rules/points_track.h"

namespace TessaryGame {

struct GodGunsCheckPoint_Data;

struct GodGunsWeaponsData
{
	int ID = 0, level = 1;

	void Fields(FieldList&);
};

// What a weapon gives its hero at a level.
struct GodGunsWeaponsDataInfo
{
	int64_t HP = 0, Attack = 0, Defense = 0;
	float CritRate = 0, CritValue = 0, AttackSpeed = 1; // seconds between two shots
	int SkillID = 0;
	vector<int> SkillType, SkillVaule;
	int MondelIndex = 0; // which weapon the hero holds
};

// The player's run through the Night Range: how far he is, his weapons, and the counters of its shop and games. Stages
// are numbered from 1001, which players know as the first. All weapons have one level. The piggy bank's fields are
// saved among the others.
struct GodGunsSaveData : DataBase, ActivePiggyBankData, LeavingQuestion
{
	static constexpr int firstStage = 1001, firstWeapon = 1001, packWeapon = 1005; // the last one is sold

	int activeID = 0;
	int maxCheckPointID = firstStage; // to be played next
	int useWeaponsID = firstWeapon;
	OrderedMap<int, GodGunsWeaponsData> weaponsDic;
	int64_t GogGunTimeOut = 0; // when the player was last there, in ticks
	IntegralData integralData;
	GunGodActivtityTaskData gunGodActivtityTaskData;
	int godGunShopCoinFreeCount = 0, godGunShopCoinADCount = 0; // claims that are left today
	DateTime shopToday;
	bool isFreeCountDown = false;
	DateTime freeCountDownOverTime;
	bool isADCountDown = false;
	DateTime adCountDownOverTime;
	bool isFirstPlayGunGod = true; // no stage of this run was entered yet
	int playCount = 0; // over all runs
	int playSlotCount = 0;
	bool isDouble = false; // the weapon pack was bought: gold and points count three times

	void Init() override;
	void Begin(int activeID); // a new run
	void NextCheckPoint() { ++maxCheckPointID; }
	static int NumberOf(int checkPointID) { return checkPointID - firstStage + 1; } // as players know it
	int StageNumber() const { return NumberOf(maxCheckPointID); }
	int Triple() const { return isDouble ? 3 : 1; }

	void UpgradeWeapons(int ID); // all of them
	void UnlockWeapons(int ID);
	int GetWeaponLevelById(int id) const; // 0: not owned
	static GodGunsWeaponsDataInfo GetWeaponLevelData(int weaponId, int weaponLevel);
	static int64_t GetWeaponUpGold(int weaponLevel);

	DateTime GetGodGunTimeOut() const { return DateTime(GogGunTimeOut); }
	void SaveGodGunTimeOut();
	void Fields(FieldList&);

private:
	void SetSameLevel();
	void Reset();
};

// The row of a stage; those beyond the last row use that one. None: the table is empty.
const GodGunsCheckPoint_Data* StageRow(int checkPointID);
int StagesBeyondTable(int checkPointID);

// What the range earns in a minute at the player's stage.
struct RangeIncome
{
	double gold = 0, points = 0;
};
RangeIncome StageRate(); // as its row says: what shop and drum count minutes in
RangeIncome OfflineRate(); // while nobody is there: more with each stage beyond the table

}
