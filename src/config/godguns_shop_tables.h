#pragma once
#include "config/table.h"

namespace TessaryGame {

// Shooter mode: tasks, points, shop and slot machine.

// One row per step of the reward track of the mode's points.
struct GunGodIntegral_Data
{
	int ID = 0; // reward level
	int64_t NeedIntegral = 0; // points needed for the step
	int RewardType = 0;
	int IntegralReward = 0; // item id or box id of the reward
	string BeiZhu; // designer's remark
	int RewarNum = 0; // reward amount
	string IntegralIcon; // icon of the step in the atlas "integralicon"

	void Fields(host::FieldList&);
};
using GunGodIntegral_Manage = Manage<GunGodIntegral_Data>;

// One row per outcome of the mode's slot machine.
struct Slot_Data
{
	int ID = 0; // outcome id
	int ItemCombination = 0; // symbol that the reels show for this outcome (an item id)
	int ItemNum = 0; // how the reels line up
	string BeiZhu; // designer's remark
	int SlotReward = 0; // prize item id
	vector<string> Icon; // four pictures of the help line, in the atlas "godgunsicon"
	int SlotRewardType = 0; // how the help line shows the prize
	int SlotRewardNum = 0; // prize per bet unit
	double Probability = 0; // chance of the outcome in percent

	void Fields(host::FieldList&);
};
using Slot_Manage = Manage<Slot_Data>;

// One row per task of the mode's task list.
struct GodGunTask_Data
{
	int ActiveTaskID = 0;
	int RewardId = 0;
	int RewardType = 0;
	int RewarNum = 0; // reward amount
	string Beizhu; // designer's remark
	int TaskType = 0;
	int WeaponID = 0; // for TaskType 12
	int UpType = 0;
	double ComValue = 0;
	int CollectItemID = 0;
	vector<int> TaskDesc; // text: task's description, with two format arguments
	int PreviousTask = 0; // task that must be complete before this one can become current
	int InfiniteTime = 0; // 1 or more = the task repeats
	int IsComplete = 0;
	int UpOrAdd = 0; // marker on the task icon
	string TaskIcon; // task icon in the atlas "taskicon"
	int HeroID = 0;

	void Fields(host::FieldList&);
};
using GodGunTask_Manage = Manage<GodGunTask_Data>;

// One row per offer of the mode's shop.
struct GunGodSupply_Data
{
	int ID = 0; // offer id (600001 to 600005)
	int ItemId = 0; // item granted
	int NeedDiamond = 0; // price in diamonds
	int FreeTime = 0; // free claims per day of a free offer
	int WatchAdTime = 0; // claims per day of a free offer by watching an ad
	int Value = 0; // amount granted by a coin offer
	int FreeCd = 0; // minutes after a free claim before the next free claim
	int WatchAdCd = 0; // minutes after an ad claim before the next ad claim
	string GunGodIcon; // offer picture in the atlas "godgunsShop"

	void Fields(host::FieldList&);
};
using GunGodSupply_Manage = Manage<GunGodSupply_Data>;

}
