#pragma once
#include "engine/saves/data_base.h"
#include "rules/leaving.h"
#include "rules/logistic/event_heroes.h"
#include "rules/logistic/pack_contest.h"
#include "rules/logistic/ranking.h"
#include "rules/logistic/skills.h"
#include "rules/logistic/tasks.h"
#include "rules/logistic/timed_buffs.h"
#include "rules/logistic/tracks.h"
#include "rules/piggy_bank.h"

namespace TessaryGame {

// Everything of the activity that runs, the Parcel Yard or the Toy Works, but for its camp: that is a chapter like any
// other, with the activity's number. It begins with the rotation, is filled when the player first comes, and is emptied
// when the end rewards were taken.
struct LogisticsBaseData : DataBase, LeavingQuestion
{
	int activeID = 0; // 0: there was none yet
	bool isInit = false; // the player has come
	bool isFirstOpenUI = false; // the welcome is still to be shown
	double acticeScore = 0; // everything that was earned of the activity's score
	GameBuffData gameBuff;
	ActiveRankData activeRankData;
	ActiveSkillData activeSkillData;
	ActivePiggyBankData activePiggyBankData;
	int playSlotCount = 0; // spins
	ActivePackContestData activePackContestData;
	ActiveFlyHighestData activeFlyHighestData;
	double gasDue = 0; // balloon gas for spent glints, which the player has still to get
	LogisticsIntegralData integralData;
	ActiveHeroSaveData activeHeroSaveData;
	LogisticsBaseActivtityTaskData logisticsBaseActivtityTaskData;
	int shopCoinFreeCount = 0, shopCoinADCount = 0; // claims that are left today
	DateTime shopToday;
	bool isFreeCountDown = false;
	DateTime freeCountDownOverTime;
	bool isADCountDown = false;
	DateTime adCountDownOverTime;

	void Begin(int activeId);
	void InitData(); // at every start of its scene; only the first one fills the lists
	void End(); // the final place is kept, all else goes

	void InitActiveShopData();
	void InitPackContestData(); // begins the day's contest when it can begin
	DateTime AtMostEnd(DateTime time) const; // the activity's, if that is earlier
	bool HasEnded() const; // also while the player is still there
	bool IsFreeCoin() const; // a free pack of coins can be taken now

	// What the player gains and spends here counts for the ranking, the balloon and the piggy bank.
	void ItemHasChanged(int item, double amount);
	double TakeGas() { return std::exchange(gasDue, 0); }

	void Fields(FieldList&);

private:
	void Reset();
};

}
