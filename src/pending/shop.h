#pragma once
// Shop, boxes and gift packs: what others need of them until src/shop is there.
#include "engine/data_base.h"
#include "engine/singleton.h"
#include "rules/heroes/diary_save_data.h"
#include "rules/reward.h"
#include <map>

namespace TessaryGame {

struct BoxSaveData // timers of the boxes
{
	void CheckNoWatchOutFunc() {}
	void Fields(FieldList&);
};
struct ShopData : DataBase
{
	BoxSaveData openSaveBox;
	DiarySaveData diarySaveData;
	void Fields(FieldList&);
};
struct ShopMedalData : DataBase // no card can be bought yet
{
	bool isBuyMedal(int) { return false; }
	bool IsRenew(int) const { return false; }
	bool isGiveDiamondMedal() { return false; }
	bool SetGiveDiamondMedal() { return false; }
	vector<int> GetMedalMarkUpDic(int) const { return {}; }
	string GetMedalTime(int) const { return {}; }
	void Fields(FieldList&);
};
struct DirectGiftPackData
{
	void AddGiftPackInfo(int) {}
	void OpenGiftPack(int, bool) {}
	void Fields(FieldList&);
};
struct PayGiftPackData : DataBase
{
	DirectGiftPackData directGiftPackData;

	void InitMultipleChoice() {}
	void InitastralAccumulate() {}
	bool IsShowDirectGiftPack() const { return false; }
	bool IsPurchasedActivtyBuffGift(int) const { return false; }
	bool IsShowMultipleChoiceGiftPack() const { return false; }
	bool IsShowAstralAccumulateGiftPack() const { return false; }
	void Fields(FieldList&);
};

// Opens the boxes of a reward one after the other.
struct BoxRewardManager : CSingleton<BoxRewardManager>
{
	void AddBoxRewardsForList(const vector<RewardInfo>&) {}
	void GetBoxReward(OpenType, Action action) { action(); }
};

// What a box holds.
struct ShopBoxAnalysis
{
	std::map<int, int> mRewardDic, mObtainHeroDic, mHeroRewardDic, mShowDiaryDic;
	vector<int> mNewHeroList;

	void OnInit(int, int) {}
};

}
