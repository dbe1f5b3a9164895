#pragma once
#include "config/table.h"

namespace TessaryGame {

// Diaries, their pages and fragments.

// One row per diary.
struct DiaryData_Data
{
	int ID = 0; // diary id
	int DiaryExchangeItem = 0; // item id of the diary's exchange points
	vector<int> Name;
	int PageCount = 0; // number of pages
	vector<int> Box1Content;
	int FragmentCount1 = 0; // first milestone
	int FragmentCount2 = 0; // second milestone
	int FragmentBox1 = 0; // first milestone reward
	int RewardNum1 = 0; // amount of the first milestone reward
	int FragmentBox2 = 0; // 0 hides the second marker
	int RewardNum2 = 0;
	string Illustration; // sprite name in bundle "diary"
	string Icon; // sprite name in bundle "diary"
	int WildCard = 0; // item id of the diary's wild card

	void Fields(host::FieldList&);
};
using DiaryData_Manage = Manage<DiaryData_Data>;

// One row per diary in the rotation.
struct DiaryOpen_Data
{
	int ID = 0; // diary id
	int DiaryContinueTime = 0; // days the diary runs
	int NextDiaryOpen = 0; // diary that begins when this one has ended

	void Fields(host::FieldList&);
};
using DiaryOpen_Manage = Manage<DiaryOpen_Data>;

// One row per page.
struct DiaryPageData_Data
{
	int ID = 0;
	vector<int> Name;
	string DiaryPageIcon; // sprite name in bundle "diary"
	int FragmentCount = 0; // number of fragments on the page
	string beizhu; // designer's remark
	int RewardId = 0; // page reward
	int RewardType = 0;
	int RewardNum = 0; // amount of the page reward
	vector<int> Instructions;

	void Fields(host::FieldList&);
};
using DiaryPageData_Manage = Manage<DiaryPageData_Data>;

// One row per exchange offer.
struct DiaryExchange_Data
{
	int ID = 0; // offer id
	int Scoring = 0; // price in the current diary's exchange points (DiaryData.DiaryExchangeItem)
	int RewardId = 0; // one unit of this is given
	int RewardType = 0;
	int ExchangeCount = 0; // how many times the offer can be taken per diary

	void Fields(host::FieldList&);
};
using DiaryExchange_Manage = Manage<DiaryExchange_Data>;

// One row per fragment.
struct DiaryFragmentData_Data
{
	int ID = 0; // fragment id, page id x 100 + n
	string Icon; // sprite name in bundle "fragment"
	int Star = 0; // rarity of the fragment
	int Weight = 0; // draw weight of the fragment in diary boxes
	int ItemId = 0; // item that stands for the fragment in rewards and counts

	void Fields(host::FieldList&);
};
using DiaryFragmentData_Manage = Manage<DiaryFragmentData_Data>;

}
