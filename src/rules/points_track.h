#pragma once
#include "engine/data_base.h"
#include "host/ordered_map.h"

namespace TessaryGame {

enum RewardStep
{
	StepWaits = 1, // its points are not reached
	StepOpen, // can be claimed
	StepClaimed
};

// One reward on a side mode's way of points. It only goes forward.
struct ActivtityRewardInfo
{
	int ID = 0, rewardID = 0; // an item or a box
	int rewardState = StepWaits;
	int rewardNum = 0;

	void Fields(FieldList&);
};

// All of them, by the rows of the mode's table.
struct IntegralData : DataBase
{
	OrderedMap<int, ActivtityRewardInfo> allRwardList;

	template<class Row>
	void InitData(const vector<Row>& rows)
	{
		for(const Row& row : rows) allRwardList[row.ID] = {row.ID, row.IntegralReward, StepWaits, row.RewarNum};
	}
	void Fields(FieldList&);
};

}
