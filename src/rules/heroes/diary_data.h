#pragma once
#include "engine/saves/data_base.h"
#include "host/basics/datetime.h"
#include "host/basics/ordered_map.h"

namespace TessaryGame {

// A diary has pages, a page has fragments. The number of a fragment names all three: 10010203 is the third fragment on
// page 100102 of diary 1001.
constexpr int PageOfFragment(int fragmentID) { return fragmentID / 100; }
constexpr int DiaryOfPage(int diaryPageID) { return diaryPageID / 100; }
constexpr int DiaryOfFragment(int fragmentID) { return fragmentID / 10000; }

struct FragmentData // one that the player owns
{
	int fragmentID = 0;
	int state = 0; // 1: lit

	void Init(int id) { fragmentID = id; }
	void Fields(FieldList&);
};

struct DiaryPageData
{
	OrderedMap<int, FragmentData> fragmentDatas;
	int isReceiveReward = 0;
	int diaryPageID = 0;

	void Init(int id) { diaryPageID = id; }
	int OwnTotalFragmentCount() const { return int(fragmentDatas.Size()); }
	int OwnTotalLightFragmentCount() const;
	int OwnTotalNoLightFragmentCountByDiaryPageID() const
	{
		return OwnTotalFragmentCount() - OwnTotalLightFragmentCount();
	}
	void Fields(FieldList&);
};

struct DiaryData
{
	int diaryID = 0;
	int rewardFragment1 = 0; // 1: the box for many fragments was taken
	int rewardFragment2 = 0;
	OrderedMap<int, DiaryPageData> diaryPageDatas; // pages of which the player has something
	OrderedMap<int, int> diaryExchange; // how often each offer was taken

	void Init(int id) { diaryID = id; }
	int OwnTotalFragmentCount() const;
	void Fields(FieldList&);
};

enum class DiaryType // of a diary among all others
{
	Now = 1,
	Over,
	ToCome
};

// The album. Diaries take turns: one after the other is the current one for some days. What was collected stays.
struct DiaryManageData : DataBase
{
	int nowDiaryID = 0; // 0: none has begun yet
	DateTime playTime; // end of the current diary
	bool isEnd = false; // it has ended, and none came after it
	OrderedMap<int, DiaryData> diaryDatas;

	void Update();
	void Begin(int diaryid);
	void CheckEnd();
	void Settle(); // diaries that are over leave to the player what he has completed there
	DiaryType GetDiaryType(int id) const;
	DiaryData& Diary(int diaryID); // begins a record when there is none
	DiaryPageData& Page(int diaryPageID);
	const DiaryPageData* FindPage(int diaryPageID) const;
	void Fields(FieldList&);
};

}
