#pragma once
#include "engine/saves/data_base.h"
#include "host/basics/datetime.h"
#include "host/basics/ordered_map.h"
#include "rules/tasks/task_row.h"

namespace TessaryGame {

enum class RewardType_Enum
{
	RT_canRe = 1,
	RT_notRe, // there is more to do
	RT_haveRed // claimed
};

// Seven days of challenges, once for each player. A day passes with each change of date that the player sees, so who is
// away for a day loses none. All is over ten days after the opening, and not before.
struct SevenDaySaveData : DataBase
{
	static constexpr int Days = 7, Points = 1009; // the item in which challenges pay

	bool isOpen = false;
	int curDay = 0; // from 1; 8: over
	OrderedMap<int, bool> receiveTask, receiveReward; // what was claimed: challenges, steps of points
	DateTime endTime, dayChangeTime;
	OrderedMap<int, int> taskProDic; // by challenge
	OrderedMap<int, double> unclaimed; // of older saves: the player has one list for all

	void Init() override;
	void OpenActivity();
	bool ActivityIsOpen() const { return isOpen && curDay != Days + 1; }
	void AddCheckTime(); // the days are counted once a second from now on
	void CheckDayChange();

	// Whatever challenges may ask for is told here by whoever does it. `num` is the amount; for boxes, which one.
	void AddSevenDayTaskByType(ChapterTaskType taskType, int num);
	int GetTaskPro(int taskID) const;
	RewardType_Enum TaskCanReward(int taskID) const;
	vector<int> TasksOf(int day) const; // those that can be claimed first, the claimed ones last

	// Whether this call claimed it; the caller gives what it pays.
	bool ReceiveTaskFun(int taskID);
	bool CanClaimStep(int stepID) const;
	bool ReceiveRewardFun(int stepID); // the last step is a look of the Lampwagon, which the player then has
	int LookIsOwed(); // claims it when all is over; 0: there is none to show
	static bool IsLastStep(int stepID);

	// Red dots.
	bool DayWaits(int day) const;
	bool StepWaits() const;
	bool AnythingWaits() const;

	void Fields(FieldList&);

private:
	void End();
	void CountLamp();
	void AddSevenDayTaskPro(int taskID, int num, bool adds);
};

}
