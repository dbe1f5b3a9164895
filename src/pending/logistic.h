/*
 * Lets other code ask about the Logistic mode while it does not run. Amounts come back as 0, lists
 * are empty and checks say no, while boosts are 1 so that what they multiply stays the same.
 * HideAll is the one method that acts on the scene.
 */
#pragma once
// The Logistic mode: what others need of it until src/modes/logistic is there.
#include "engine/data_base.h"
#include "engine/singleton.h"
#include "host/ordered_map.h"

namespace TessaryGame {

struct BuildSaveBase;

enum class E_ActiveSkillType
{
	MasterBuilder = 1001,
	ProductionIncrease = 2001,
	BuildingStrengthening = 2004
};
enum class GameBuffType
{
	ToyFactoryResUp = 1006,
	HeroHeartUp
};

struct ActiveHeroData
{
	int level = 1;

	double GetFunctionAddition() const { return 0; }
	void Fields(FieldList&);
};
struct ActiveHeroSaveData
{
	OrderedMap<int, ActiveHeroData> heroDic;
	void Fields(FieldList&);
};
struct LogisticsIntegralData : DataBase
{
	int curLevel = 0;
	void Fields(FieldList&);
};
struct LogisticsBaseData : DataBase
{
	ActiveHeroSaveData activeHeroSaveData;
	// Empty until somebody fills it, which InitData does not do, so test it before reading the
	// level.
	optional<LogisticsIntegralData> integralData;
	bool isInit = false;

	// Leaves isInit false, so the flag cannot tell whether this was called.
	void InitData() {}
	bool IsFreeCoin() const { return false; }
	void Fields(FieldList&);
};

struct StoreGetScore
{
	int index_ = 0;
};
struct EventSceneManager : Singleton<EventSceneManager>
{
	int storeBuildID = 0;
	double carGoTime = 0;
	vector<Ref<Object>> carList; // trucks on their way

	void OnInit() {}
	void AddHeroMode(int) {}
	// Always null, so callers must test the result before using it.
	BuildSaveBase* GetStoreBuildData() { return nullptr; }
	vector<StoreGetScore> IsCanShop(bool) const { return {}; }
	double GetCapacity(int, bool, bool) const { return 0; }
	double GetStoreUnitPrice(int) const { return 0; }
	double StoreScoreMinPro() const { return 0; }
	void HideAll() { object.Hide(); }
};

// Bonuses of the activities; 1 changes nothing.
struct LogisticBaseManager
{
	static float GetBuffBoost(GameBuffType) { return 1; }
	static float GetSkillRatio(E_ActiveSkillType) { return 1; }
	// Always no, so whatever depends on having enough coins stays closed.
	static bool IsEnoughGameCoin() { return false; }
	static void AddBuff(int) {} // starts a bonus
};

}
