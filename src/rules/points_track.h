#pragma once
#include "engine/saves/data_base.h"
#include "host/basics/ordered_map.h"
#include "rules/reward_info.h"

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

// The step that the player works on, from 1, and the points that count for it.
struct ActivtityIntegralInfo
{
	int curLv = 1;
	double curIntegral = 0;
};

// The way of points of a side mode, as it stands now: what each step needs, and the player's records of them.
class PointsTrack
{
public:
	struct Step
	{
		int id = 0;
		double need = 0;
		string_view icon;
	};
	PointsTrack(vector<Step> steps, OrderedMap<int, ActivtityRewardInfo>& records, double points);

	int Count() const { return int(steps.size()); }
	const Step& At(int number) const { return steps[size_t(number - 1)]; } // from 1
	ActivtityRewardInfo* Record(int number) const { return records.Find(At(number).id); }
	ActivtityIntegralInfo getInfo() const;
	int Below() const; // steps that need less than the player has
	int Passed() const; // steps that the player has behind him
	int ShownStep() const; // whose reward draws the eye: the first that waits, else the next
	bool isGetReward() const; // one can be claimed

	void OpenReached(); // steps whose points are there can be claimed
	optional<RewardInfo> Claim(int number); // what the player gets, once

private:
	int FirstOpen() const;
	vector<Step> steps;
	OrderedMap<int, ActivtityRewardInfo>& records;
	double points;
};

}
