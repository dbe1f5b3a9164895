#pragma once
#include "config/table.h"

namespace TessaryGame {

// Logistic mode: shop, exchange, tasks, slot machine and roulette.

// Not read by the game.
struct SlotLogisticsBase_Data
{
	int ID = 0;
	int ItemCombination = 0;
	int ItemNum = 0;
	string BeiZhu;
	int SlotReward = 0;
	vector<string> Icon;
	int SlotRewardType = 0;
	int SlotRewardNum = 0;
	double Probability = 0;

	void Fields(host::FieldList&);
};
using SlotLogisticsBase_Manage = Manage<SlotLogisticsBase_Data>;

// One row per task of the activity's task list.
struct ActivityTask_Data
{
	int ActiveTaskID = 0;
	int RewardId = 0;
	int RewardType = 0;
	int RewarNum = 0; // reward amount
	string Beizhu; // designer's remark
	int TaskType = 0;
	int UpType = 0; // for TaskType 1
	int BuilderID = 0; // building id (BuildChapter.ID) of the task, or for TaskType 7 the hero id
	double ComValue = 0;
	int CollectItemID = 0; // for TaskType 2, 13, 14 and 15
	vector<int> TaskDesc; // text: task's description
	int PreviousTask = 0; // task that must have reached its target before this one can become current
	int InfiniteTime = 0; // 1 or more = the task repeats
	int IsComplete = 0; // 0 = gains of CollectItemID count toward the task at any time
	int UpOrAdd = 0; // marker on the task icon
	string TaskIcon; // task icon in the atlas "taskicon"

	void Fields(host::FieldList&);
};
using ActivityTask_Manage = Manage<ActivityTask_Data>;

// Not read by the game.
struct ActivityMedal_Data
{
	int ID = 0;
	vector<int> MedalName;
	vector<int> MedalDes;
	vector<int> MedalTime;
	vector<double> MedalPrice;
	int MedalType = 0;
	int MedalDiamond = 0;
	vector<int> MedalDiamondDes;
	int MedalDiamondDaily = 0;
	vector<int> MedalDiamondDailyDes;
	int IsFreeAd = 0;
	vector<int> IsFreeAdDes;
	int ExtraOfflineBenefits = 0;
	int BuildingQueue = 0;
	int FightSpeed = 0;
	vector<int> ExtraOfflineBenefitsDes;
	vector<int> BuildingQueueDes;
	vector<int> FightSpeedDes;

	void Fields(host::FieldList&);
};
using ActivityMedal_Manage = Manage<ActivityMedal_Data>;

// Not read by the game.
struct ActivityDiamond_Data
{
	int ID = 0;
	int DiamondNum = 0;
	int FirstExtra = 0;
	double DiamondPrice = 0;
	string DiamondIcon;

	void Fields(host::FieldList&);
};
using ActivityDiamond_Manage = Manage<ActivityDiamond_Data>;

// One row per offer of the activity's shop, all shown in file order.
struct ActivityShop_Data
{
	int ID = 0; // offer id
	int ItemId = 0; // item granted
	int NeedDiamond = 0; // price in diamonds
	int FreeTime = 0; // free claims per day of a free offer
	int WatchAdTime = 0; // claims per day of a free offer by watching an ad
	int Value = 0; // amount granted
	int FreeCd = 0; // minutes after a free claim before the next free claim
	int WatchAdCd = 0; // minutes after an ad claim before the next ad claim
	string GunGodIcon; // offer picture in the atlas "activityshopicon"

	void Fields(host::FieldList&);
};
using ActivityShop_Manage = Manage<ActivityShop_Data>;

// One row per cell of the light-chasing roulette of activity 1003.
struct GameConsole_Data
{
	int ID = 0; // cell id, the outcome of a roll
	string BeiZhu; // designer's remark
	int ItemGameConsole = 0; // prize item of the cell
	int RewardType = 0;
	int RewardNum = 0; // prize amount
	double Probability = 0; // chance of the cell in percent

	void Fields(host::FieldList&);
};
using GameConsole_Manage = Manage<GameConsole_Data>;

// One row per outcome of the activity's slot machine.
struct Slots_Data : SlotLogisticsBase_Data
{
};
using Slots_Manage = Manage<Slots_Data>;

// One row per exchange of the chapter's time challenge, all shown in file order on the panel's exchange tab.
struct ExchangeStore_Data
{
	int ID = 0; // exchange id
	int ExchangeRewardId = 0; // item granted
	int ExchangeNum = 0; // amount granted per exchange
	int ExchangeConsumeItem = 0; // item spent
	int ExchangeConsumeNum = 0; // amount spent per exchange
	int ExchangeTime = 0; // exchanges allowed

	void Fields(host::FieldList&);
};
using ExchangeStore_Manage = Manage<ExchangeStore_Data>;

}
