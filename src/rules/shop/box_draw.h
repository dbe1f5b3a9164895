#pragma once
#include "engine/base.h"
#include "host/basics/ordered_map.h"

namespace TessaryGame {

struct Box_Data;

// What may be in a box, for whoever wants to know before he opens it.
struct BoxChance
{
	enum
	{
		Heroes, // of a quality
		Fragments // with so many stars
	} kind;
	int of = 0, count = 0;
	double percent = 0;
};
vector<BoxChance> ChancesOf(const Box_Data& box);

struct DiaryBoxInfo // a fragment that was drawn, and what the player gets for one that he has already
{
	int beforeId = 0, beforeNum = 0, afterId = 0, afterNum = 0;
};

// What a box holds, drawn from its row. Drawing changes nothing, so it also serves those who only look. What is drawn
// by number or quality alone shows before the box is open; heroes and fragments are chance.
struct ShopBoxAnalysis
{
	const Box_Data* boxData = nullptr;
	OrderedMap<int, int> mRewardDic; // items and their amounts, without the bonus of research
	OrderedMap<int, int> mHeroRewardDic; // heroes of each quality that are promised
	OrderedMap<int, int> mObtainHeroDic; // heroes, and how often each was drawn
	vector<int> mNewHeroList; // those among them whom the player does not have
	OrderedMap<int, int> mShowDiaryDic; // fragments of each number of stars that are promised; below 1: any
	OrderedMap<int, int> mDiaryDic; // what the fragments bring
	vector<DiaryBoxInfo> diaryBoxInfoList;
	int oddsCount = 0; // percent shown for the rare hero that comes once in a turn
	bool hasRareHero = false; // he is among them

	void OnInit(int id, int num); // num: heroes in a box of an activity

	// Further ways to draw items and heroes. The first two add to what was drawn before.
	void OnInit(const Box_Data& box);
	void OnInitHeroCard(int id, int num); // only from a box of an activity
	void OnInitMultipleBox(int id, int num);

private:
	void GiveReward(int num);
	void initCommonBox();
	void initSpTaskBox();
	void initActivityBox(int num);
	void GiveDiaryReward();
	void AddHeroReward(int quality, int count);
	void AddHero(int hero, int count);
	void AddFragments(int item);
};

}
