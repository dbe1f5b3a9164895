#pragma once
#include "engine/base.h"
#include "host/basics/ordered_map.h"

namespace TessaryGame {

struct DiaryData;
struct DiaryExchange_Data;
struct DiaryFragmentData_Data;

// The rules of the album: how fragments come into it, how they are lit, and what full pages and doubles bring. What
// pays something marks it as paid and answers what to give; the answer is empty when nothing is due.
struct DiaryManage
{
	using Rewards = OrderedMap<int, double>;
	enum class FragmentState
	{
		Missing,
		Owned,
		Lit
	};

	static DiaryData* GetNowDiaryData(); // both: none when nothing was begun
	static DiaryData* GetDiaryData(int diaryID);

	// Counts. Owned fragments may still be unlit.
	static int GetTotalFragmentCountByDiaryID(int diaryID);
	static int GetOwnTotalFragmentCountByDiaryID(int diaryID);
	static int GetOwnTotalFragmentCountByDiaryPageID(int diaryPageID);
	static int GetOwnTotalLightFragmentCountByDiaryPageID(int diaryPageID);
	static int GetOwnTotalNoLightFragmentCountByDiaryPageID(int diaryPageID);
	static bool IsExistNoLightFragment(); // in any diary

	// Fragments. An item that stands for one puts it into the album; the player lights it there.
	static void AddFragmentNoLight(int itemID);
	static FragmentState GetDiaryFragmentState(int fragmentID);
	static void LightIngFragment(int fragmentID);
	static void ExchangeIngFragment(int fragmentID); // lights one that the player lacks
	static bool UseWildCard(int fragmentID); // the same for one of the diary's wild cards

	// Pages pay once all of their fragments are lit, the diary once enough of them are owned.
	static bool IsCompleteByDiaryPageID(int diaryPageID); // all owned
	static bool IsCompleteLightByDiaryPageID(int diaryPageID);
	static bool IsCanReceiveRewardByDiaryPageID(int diaryPageID);
	static bool IsReceiveRewardByDiaryPageID(int diaryPageID);
	static Rewards ReceiveRewardByDiaryPageID(int diaryPageID);
	static bool IsCanReceiveFragmentBox(int diaryID);
	static Rewards ReceiveFragmentBox(int diaryID);
	static Rewards ClaimAll(int diaryID); // lights what is owned, and takes what that completes
	static bool AnythingWaits(); // to be lit, or to be taken

	// The diary's shop: what doubles bring buys boxes, items and wild cards. Some offers are limited in each diary.
	static int DiaryExchangeCount(int diaryID, int diaryExchangeID); // times that it was taken
	static void AddDiaryExchangeCount(int diaryID, int diaryExchangeID);
	static int RewardOf(const DiaryExchange_Data& offer, int diaryID);
	static bool IsCanExchange(int diaryID, int diaryExchangeID);
	static Rewards Exchange(int diaryID, int diaryExchangeID);

	// Rows that boxes draw from.
	static vector<const DiaryFragmentData_Data*> GetDiaryFragment(int diaryID);
	static vector<const DiaryFragmentData_Data*> GetDiaryFragmentStar(int diaryID, int star);
};

}
