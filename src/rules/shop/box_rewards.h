#pragma once
#include "host/basics/ordered_map.h"
#include "rules/reward_info.h"
#include "rules/shop/box_draw.h"
#include <deque>

namespace TessaryGame {

// What was in a box that the player has opened. He has it already: this is for showing only.
struct OpenedBox
{
	struct Item
	{
		int id = 0;
		double amount = 0; // with the bonus of research
	};
	string icon; // by which it was promised
	vector<Item> items;
	OrderedMap<int, int> heroDic; // and how often each was there
	vector<int> newHeroList; // those who have come by it
	int starRating = 0; // of a diary box, from 1
	vector<DiaryBoxInfo> diaryBoxInfoList;
	string why; // what it was won for, empty: the player knows

	bool IsDiary() const { return starRating > 0; }
	void Add(const OpenedBox& other); // equal things become one
};

// Draws a box and gives the player all that is in it. This is the only place that does so.
OpenedBox OpenBox(int id, int num = 1);
OpenedBox LookInto(const ShopBoxAnalysis& drawn); // the same without giving anything
int GetStarRating(int id); // place of a box among those of its type, from 1

// The boxes of one reward. They are opened as soon as they are added; then each waits for its turn to be shown.
class BoxRewardManager
{
public:
	void Add(OpenedBox box) { boxRewardQueue.push_back(std::move(box)); }
	void AddReward(int id) { Add(OpenBox(id)); }
	void AddRewards(int id, int num);
	void AddBoxRewardsForList(const vector<RewardInfo>& boxList);
	optional<OpenedBox> GetBoxReward(); // the next one to be shown
	bool IsEmpty() const { return boxRewardQueue.empty(); }

private:
	std::deque<OpenedBox> boxRewardQueue;
};

}
