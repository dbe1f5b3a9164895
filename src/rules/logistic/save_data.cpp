/*
 * Holds the state of one run of an activity. Begin clears it under a new number, InitData fills
 * the lists at the first visit, and End notes the final place before it empties them. In between,
 * ItemHasChanged turns gains and spending into ranking score, balloon gas and piggy bank coins.
 */
#include "rules/logistic/save_data.h"
#include "config/items.h"
#include "config/logistic_shop_tables.h"
#include "engine/time_help.h"
#include "host/basics/numbers.h"
#include "host/files/fields.h"
#include "rules/camp/chapter_base.h"
#include "rules/events/activity_rotation.h"
#include "rules/logistic/manager.h"
#include "rules/logistic/profile.h"
#include "rules/logistic/rival_names.h"
#include "rules/player_data_manager.h"
#include "rules/shop/gift_packs.h"
#include "rules/time_data.h"

namespace TessaryGame {

HOST_FIELDS(LogisticsBaseData, activeID, isInit, isFirstOpenUI, acticeScore, gameBuff, activeRankData, isTipGoHome,
    noTipHomeTime, activeSkillData, activePiggyBankData, playSlotCount, activePackContestData, activeFlyHighestData,
    integralData, activeHeroSaveData, logisticsBaseActivtityTaskData, shopCoinFreeCount, shopCoinADCount, shopToday,
    isFreeCountDown, freeCountDownOverTime, isADCountDown, adCountDownOverTime, gasDue)

// --- A run ------------------------------------------------------------------------------

void LogisticsBaseData::Begin(int activeId)
{
	isInit = false;
	isFirstOpenUI = true;
	activeID = activeId;
	// activeID has to be set by now, since Reset passes it on to the pack contest.
	Reset();
	activeHeroSaveData = {.activeID = activeId};
	integralData = {};
}

// Leaves activeID, isInit, the heroes and integralData alone; Begin and End deal with the latter
// two themselves, each in its own way.
void LogisticsBaseData::Reset()
{
	acticeScore = 0;
	activeRankData = {};
	activeSkillData = {};
	activePackContestData.Init(activeID);
	gameBuff = {};
	activeFlyHighestData = {};
	gasDue = 0;
	activePiggyBankData = {};
	playSlotCount = 0;
	logisticsBaseActivtityTaskData.resetTask();
	PayGiftPackData& gifts = PlayerDataManager::payGiftPackData();
	gifts.directGiftPackData.activityGiftPackInfoDic.Clear();
	gifts.activtyBuffGiftData.PurchasedIdList.clear();
}

void LogisticsBaseData::InitData()
{
	if(isInit || activeID == 0) return;
	isInit = true;
	activeRankData.Init();
	// The list asks for 150 names by default, which GetAIName treats as a very long list with a
	// larger share of numbered names.
	activeRankData.InitRankData(GetAIName(activeRankData.rankShowTotalNum));
	integralData.Init();
	InitActiveShopData();
	activeHeroSaveData.InitHero();
	logisticsBaseActivtityTaskData.InitData(activeID);
}

void LogisticsBaseData::End()
{
	// Must come before Reset, which replaces the ranking and with it the player's place.
	activeRankData.SetHeroHonor();
	activeHeroSaveData.heroDic.Clear();
	Reset();
	integralData.allRwardList.Clear();
	PlayerDataManager::ClearActiveData(activeID);
	// Without an activity there is no camp whose chapter and times could be deleted.
	if(activeID == 0) return;
	PlayerDataManager::chapterSaveData().DeleteChapter(activeID);
	PlayerDataManager::timeData().DeleteChapterTime(activeID);
}

// --- Days -------------------------------------------------------------------------------

DateTime LogisticsBaseData::AtMostEnd(DateTime time) const
{
	const DateTime end = PlayerDataManager::activeGameManageData().EndOf(activeID);
	// A default DateTime stands for an activity without a known end, so the time is then returned
	// unchanged.
	return end == DateTime() ? time : std::min(time, end);
}

bool LogisticsBaseData::HasEnded() const
{
	const DateTime now = TimeHelp::GetNowTime();
	// The limit lowers `now` only when the end lies before it; at the exact moment of the end this
	// is still false.
	return AtMostEnd(now) < now;
}

void LogisticsBaseData::InitActiveShopData()
{
	constexpr int freeCoins = 600001;
	const ActivityShop_Data* const row = ActivityShop_Manage::GetDataByID(freeCoins);
	shopCoinFreeCount = row ? row->FreeTime : 0;
	freeCountDownOverTime = {};
}

bool LogisticsBaseData::IsFreeCoin() const
{
	const DateTime now = TimeHelp::GetNowTime();
	// On a new day the stored count is still that of the last visit, so a changed date is enough
	// here. The countdown must be over in both cases.
	const bool isNewDay = isInit && shopToday != now.Date(); // the shop counts them when it opens
	return (isNewDay || shopCoinFreeCount >= 1) && now > freeCountDownOverTime;
}

void LogisticsBaseData::InitPackContestData()
{
	activePackContestData.Update();
	if(activePackContestData.packContestState == ActivePackContestData::Ready)
		activePackContestData.InitPackContestData(GetAIName(activePackContestData.packContestAICount + 1));
}

// --- Items ------------------------------------------------------------------------------

void LogisticsBaseData::ItemHasChanged(int item, double amount)
{
	const ActivityProfile& profile = ProfileOf(activeID);
	// The amount is negative, so this adds: spending 30 glints raises gasDue by 30, until TakeGas
	// hands it out.
	if(item == Item::Glints && amount < 0) gasDue -= amount;
	if(item == FlyFuel) activeFlyHighestData.UpdateData();
	if(item == profile.coin && amount < 0)
		activePiggyBankData.useCoinNum = ToInt(activePiggyBankData.useCoinNum + std::trunc(-amount));
	// Spending the score item stops here, so purchases never lower acticeScore or the player's
	// place.
	if(item != profile.score || amount <= 0) return;
	acticeScore += amount;
	activeRankData.SetPlayerScore(acticeScore);
	LogisticBaseManager::Instance().RefreshRankViewEvent.Raise();
}

}
