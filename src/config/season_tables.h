#pragma once
#include "config/table.h"

namespace TessaryGame {

// The seven-day event, the war-order pass and the treasure grid.

// One row per point reward of the seven-day event, in rising order of points.
struct SevenDayInfo_Data
{
	int SevenInfoID = 0; // reward id
	int RequirementProgress = 0; // seven-day coins (item 1009) the player must hold to claim the reward
	int ProgressRewardItem = 0; // with RewardType 1 a box id, otherwise an item id
	int ProgressRewards = 0; // amount granted
	int RewardType = 0; // 1 = the reward is a box (shown with the box's icon)

	void Fields(host::FieldList&);
};
using SevenDayInfo_Manage = Manage<SevenDayInfo_Data>;

// One row per task of the seven-day event.
struct SevenDayChallenge_Data
{
	int SevenTasksID = 0;
	string Beizhu; // designer's remark
	vector<int> SevenTaskDes; // text: task text
	int SevenRewardId = 0; // item id of the task's reward
	int SevenRewardNum = 0; // amount of the reward
	int SevenType = 0; // goal kind, a value of ChapterTaskType
	int SevenComValue = 0; // target value of the goal
	int ValueType = 0; // 1 = each report adds to the progress
	int IsChapterID = 0; // 1 or more = only reports made while this chapter is played count
	int ShopBoxId = 0; // kinds 19 and 21
	int DayGroup = 0; // day of the event (1 to 7) on whose tab the task stands
	int SceneColor = 0; // 1 = the task row uses the first background
	string SevenTaskIcon;

	void Fields(host::FieldList&);
};
using SevenDayChallenge_Manage = Manage<SevenDayChallenge_Data>;

// One row per stage of the treasure grid.
struct VidudodIdadeCheck_Data
{
	int ID = 0; // stage number
	int Tickets = 0; // tickets (item 9001) that opening the next ring of this stage costs
	vector<int> Circle; // rings this stage has (values 1, 2, 3)
	vector<int> CircleRewardType1; // per reward of ring 1
	vector<int> CircleReward1; // per reward of ring 1
	vector<double> CircleRewardWeight1; // per reward of ring 1
	vector<int> CircleRewardCount1; // per reward of ring 1
	vector<int> CircleRewardType2; // as CircleRewardType1, for ring 2
	vector<int> CircleReward2; // as CircleReward1, for ring 2
	vector<double> CircleRewardWeight2; // as CircleRewardWeight1, for ring 2
	vector<int> CircleRewardCount2; // as CircleRewardCount1, for ring 2
	vector<int> CircleRewardType3; // as CircleRewardType1, for ring 3
	vector<int> CircleReward3; // as CircleReward1, for ring 3
	vector<double> CircleRewardWeight3; // as CircleRewardWeight1, for ring 3
	vector<int> CircleRewardCount3; // as CircleRewardCount1, for ring 3

	void Fields(host::FieldList&);
};
using VidudodIdadeCheck_Manage = Manage<VidudodIdadeCheck_Data>;

// One row per ticket chest of the treasure-grid event.
struct VidudodIdadeTicketsTreasure_Data
{
	int ID = 0; // chest id
	int Tickets = 0; // used tickets needed to open the chest
	vector<int> TicketsType; // per reward
	vector<int> Box; // per reward
	vector<int> RewarNum; // per reward

	void Fields(host::FieldList&);
};
using VidudodIdadeTicketsTreasure_Manage = Manage<VidudodIdadeTicketsTreasure_Data>;

// One row per level of the war-order pass.
struct WarOrderReward_Data
{
	int ID = 0; // 1000 + level
	string BeiZhu; // designer's remark
	int FreeRewardID = 0; // item id of the free track's reward for the level
	int FreeRewardNum = 0; // its amount
	string FreeIcon; // copied into the level's reward record
	int RegularRewardID = 0; // item id of the regular pass's reward
	int RegularRewardNum = 0; // its amount
	string RegularIcon; // as FreeIcon
	int DeluxeRewardID = 0; // item id of the deluxe pass's reward
	int DeluxeRewardNum = 0; // its amount
	string DeluxeIcon; // as FreeIcon

	void Fields(host::FieldList&);
};
using WarOrderReward_Manage = Manage<WarOrderReward_Data>;

// Not read by the game.
struct WarOrder_Data
{
	int ID = 0;
	double RegularPass = 0;
	double AdvancedPass = 0;

	void Fields(host::FieldList&);
};
using WarOrder_Manage = Manage<WarOrder_Data>;

// One row per task of the treasure-grid pass.
struct VidudodIdadeWarOrderTask_Data
{
	int WarOrderID = 0;
	string Beizhu; // designer's remark
	vector<int> TaskDesc; // text: task text
	int ExpNum = 0;
	int TaskType = 0; // goal kind: from 1, as the season pass' goals in ChapterTaskType
	int ActNumID = 0; // with NewTime 1
	int ComValue = 0; // target count
	int NewTime = 0; // renewal of the task
	int PreviousTask = 0; // task that must be done first
	int CompleteNum = 0; // how often the task can be claimed in one renewal period
	string WarOrderTaskIcon; // icon in the atlas "taskicon"

	void Fields(host::FieldList&);
};
using VidudodIdadeWarOrderTask_Manage = Manage<VidudodIdadeWarOrderTask_Data>;

}
