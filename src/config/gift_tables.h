#pragma once
#include "config/table.h"

namespace TessaryGame {

// Gift packs.

// One row per limited offer of the shop.
struct LimitedGift_Data
{
	int ID = 0; // offer id
	int OpenChapter = 0;
	vector<int> OpenType;
	vector<int> OpenCondition;
	vector<int> ConditionValue;
	int ChapterQuota = 0;
	int QuotaNum = 0; // purchase quota shown with text (43, 2)
	double QuotaTime = 0;
	vector<int> GiftName;
	double GiftPrice = 0; // price shown as "${0}"
	vector<int> GiftReward; // contents
	vector<int> GiftRewardType;
	vector<int> GiftRewardNum; // contents

	void Fields(host::FieldList&);
};
using LimitedGift_Manage = Manage<LimitedGift_Data>;

// The multiple-choice pack: row 1001.
struct MultipleChoice_Data
{
	int ID = 0; // offer id (1001)
	int Time = 0; // hours the offer runs, counted from 00:00 of the day it starts
	int Reduced = 0; // discount in percent, shown as "{0}%\n" inside text (88, 4)
	double Price = 0;
	double Price1001 = 0;
	double Price1002 = 0;
	double Price1003 = 0;
	int IntervalTime = 0;

	void Fields(host::FieldList&);
};
using MultipleChoice_Manage = Manage<MultipleChoice_Data>;

// What the first choice of the multiple-choice pack holds.
struct MultipleChoiceReward1001_Data
{
	int ID = 0; // period of the pack
	vector<int> itemId; // contents
	vector<int> Num; // contents

	void Fields(host::FieldList&);
};
using MultipleChoiceReward1001_Manage = Manage<MultipleChoiceReward1001_Data>;

// What the second choice holds.
struct MultipleChoiceReward1002_Data : MultipleChoiceReward1001_Data
{
};
using MultipleChoiceReward1002_Manage = Manage<MultipleChoiceReward1002_Data>;

// What the third choice holds.
struct MultipleChoiceReward1003_Data : MultipleChoiceReward1001_Data
{
};
using MultipleChoiceReward1003_Manage = Manage<MultipleChoiceReward1003_Data>;

// One row per bank level.
struct PiggyBank_Data
{
	int ID = 0; // bank level
	int CollectNum = 0; // coins of the mode that must have been spent before the bank can be bought
	int Restitution = 0; // coins the bank pays out when bought (the shooter mode's coin is item 7002)
	double Price = 0;
	int Discount = 0;

	void Fields(host::FieldList&);
};
using PiggyBank_Manage = Manage<PiggyBank_Data>;

// One row per direct gift pack.
struct DirectGiftPack_Data
{
	int ID = 0;
	vector<int> Name;
	vector<int> Name2;
	string Beiz; // designer's remark
	vector<int> ItemId; // contents
	vector<int> ItemNum; // contents
	double Time = 0; // hours the offer stays open once it has been opened
	int Reduced = 0; // discount in percent, shown as "{0}%\n" inside text (88, 4)
	int RestrictCount = 0; // purchases allowed while the offer is open
	int IsChapter = 0;
	int Lifetime = 0;
	double Price = 0;
	string Unlock;
	string Popup;
	int Type = 0; // layout kind
	int ActivityId = 0;
	string Title; // name of the title element of the layout to show (holding the two title lines)
	string TopBg; // sprite name in bundle "giftPackTopBg"
	string RoleImg; // sprite name in bundle "giftPackRole"
	string RewardBg; // name of the reward background element of the layout to show
	string TimeBg; // name of the timer background element of the layout to show
	int Order = 0; // priority among the open packs
	int HeroId = 0; // hero of a hero pack
	int DayOpen = 0;

	void Fields(host::FieldList&);
};
using DirectGiftPack_Manage = Manage<DirectGiftPack_Data>;

// The accumulated gift pack: row 1001.
struct AccumulateGiftPack_Data
{
	int ID = 0; // offer id (1001)
	int Time = 0; // hours the offer runs, counted from 00:00 of the day it starts
	int Discount = 0; // number shown in the offer panel's discount label
	int IntervalTime = 0; // days from the date the offer ends until it starts again

	void Fields(host::FieldList&);
};
using AccumulateGiftPack_Manage = Manage<AccumulateGiftPack_Data>;

// One row per pack of the accumulated-purchase chain.
struct AstralAccumulateReward_Data
{
	int ID = 0;
	double Price = 0;
	vector<int> Rewards; // contents
	vector<int> RewardNums; // contents
	int Freeornot = 0;

	void Fields(host::FieldList&);
};
using AstralAccumulateReward_Manage = Manage<AstralAccumulateReward_Data>;

// One row per stage of the encounter pack.
struct EncounterGiftReward_Data
{
	int ID = 0;
	string Beizhu; // designer's remark
	double Price = 0;
	vector<int> Rewards; // contents
	vector<int> RewardNums; // contents
	int Freeornot = 0;

	void Fields(host::FieldList&);
};
using EncounterGiftReward_Manage = Manage<EncounterGiftReward_Data>;

}
