#pragma once
#include "config/table.h"

namespace TessaryGame {

// Items, chapter tasks and artifacts.

// One row per chapter task.
struct Task_Data
{
	int TaskID = 0; // chapter id x 1000 + task number
	int RewardID = 0; // with RewardType 1
	int RewardType = 0; // 1 = the reward is a box
	int RewarNum = 0;
	string Beizhu; // designer's remark
	int TaskType = 0;
	int BuilderID = 0; // building id for the goal kinds 1, 3 and 6
	int UpType = 0;
	double ComValue = 0; // target value of the goal (level, amount, count)
	int CollectItemID = 0;
	vector<int> TaskDesc; // text: task text
	int PreviousTask = 0; // task that must be done first
	int IsComplete = 0;
	int HeroID = 0;
	int ObstacleID = 0;
	int UpOrAdd = 0; // 1 = the task row shows the upgrade mark
	string TaskIcon; // icon in the atlas "taskicon"

	void Fields(host::FieldList&);
};
using Task_Manage = Manage<Task_Data>;

// One row per stage of the chapter's task bar.
struct TaskProgress_Data
{
	int ProgressID = 0; // stage number, from 1
	int RewardId = 0; // with RewardType 1
	int RewardType = 0; // 1 = the stage reward is an item
	int RewarNum = 0; // amount of the reward item
	int CompleteTaskNum = 0; // number of tasks to complete within this stage

	void Fields(host::FieldList&);
};
using TaskProgress_Manage = Manage<TaskProgress_Data>;

// One row per artifact a building can own.
struct Artifact_Data
{
	int ID = 0; // artifact id
	string BeiZhu; // designer's remark
	vector<int> ArtifactName; // text: artifact's name
	vector<int> ArtifactDes; // text: its description
	string ArtifactIcon; // base name of its picture
	int ArtifactFunc = 0; // what Output raises
	double Output = 0; // value of that effect (percent, or points for kind 5)
	double ShortenTime = 0; // seconds taken off the building's work cycle
	int ArtiWork = 0;

	void Fields(host::FieldList&);
};
using Artifact_Manage = Manage<Artifact_Data>;

// One row per item, currency, card, fragment or item alias.
struct Item_Data
{
	int ID = 0;
	int ResourceType = 0; // 0 = a real item
	string BeiZhu; // designer's remark
	string Icon; // icon in the atlas "icon"
	vector<int> Name; // text: item's name
	vector<int> Describe; // text: item's description
	int Diamond = 0;
	int ChapterCommon = 0;
	int RewardPos = 0; // target point of the reward panel to which the item's icon flies
	int DiaryFragment = 0; // id of the diary fragment the item is (diary id x 10000 + page x 100 + number)
	int IsBuildOutput = 0; // 1 = buildings produce the item
	int ChangeItemID = 0; // for a diary fragment
	int ChangeItemCount = 0; // amount of ChangeItemID given for such a fragment
	int ClearItem = 0; // activity id at whose end the item's count is set to 0

	void Fields(host::FieldList&);
};
using Item_Manage = Manage<Item_Data>;
bool IsCommon(int itemID); // counted whole, for all chapters; others belong to one of them

}
