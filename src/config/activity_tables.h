#pragma once
#include "config/table.h"

namespace TessaryGame {

// Limited challenges and the rotation of activities.

// One row per side activity: 1001 the GodGuns mode, 1002 and 1003 the Logistic mode's activities.
struct ActiveGameData_Data
{
	int ID = 0; // activity id
	vector<int> ActiveName; // text: activity's name (hero honour list titles)
	int UpHeroItem = 0; // item id that levels the activity's heroes (their experience item)

	void Fields(host::FieldList&);
};
using ActiveGameData_Manage = Manage<ActiveGameData_Data>;

// One row per link of rotation chain 1.
struct ActiveGameOpen1_Data
{
	int ID = 0;
	int OpenActiveId = 0; // activity id that runs during this link (1001, 1002 or 1003)
	int ActiveContinueTime = 0;
	int NextIntervalTime = 0; // length of the link in days
	int NextActiveOpen = 0; // link id that follows

	void Fields(host::FieldList&);
};
using ActiveGameOpen1_Manage = Manage<ActiveGameOpen1_Data>;

// Rotation chain 2.
struct ActiveGameOpen2_Data : ActiveGameOpen1_Data
{
};
using ActiveGameOpen2_Manage = Manage<ActiveGameOpen2_Data>;

// Rotation chain 3.
struct ActiveGameOpen3_Data : ActiveGameOpen1_Data
{
};
using ActiveGameOpen3_Manage = Manage<ActiveGameOpen3_Data>;

// One row per task of the limited challenge.
struct LimitedChallengeTask_Data
{
	int ID = 0;
	int LimitedChallengeType = 0; // kind, values of LimitedTaskEnum
	int LimitedChallengeProgress = 0; // step number of the task within its kind, counted from 1
	int LimitedChallengeValue = 0; // target value of the task
	int LimitedChallengeItemId = 0;
	int LimitedChallengeHeroId = 0;
	vector<int> LimitedChallengeDes;
	int LimitedChallengeRewardId = 0; // item id of the task's reward
	int LimitedChallengeRewarNum = 0; // amount of the reward
	int IsCompleted = 0; // 1 = the task is active from the start, beside the others

	void Fields(host::FieldList&);
};
using LimitedChallengeTask_Manage = Manage<LimitedChallengeTask_Data>;

}
