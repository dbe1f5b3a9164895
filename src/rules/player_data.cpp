/*
 * Repairs the player's record when it is taken into use, stamps it with the time at each save, and
 * counts common items and unclaimed rewards. Init checks both chapter numbers against the chapter
 * record, so that record has to be loaded by then. Item changes report what was really applied,
 * and PlayerDataManager passes that figure on.
 */
#include "rules/player_data.h"
#include "config/app_const.h"
#include "engine/time_help.h"
#include "host/basics/log.h"
#include "host/basics/random.h"
#include "host/device/clocks.h"
#include "host/device/device.h"
#include "host/files/fields.h"
#include "rules/camp/chapter_base.h"
#include "rules/player_data_manager.h"
#include "rules/services/event_logger.h"

namespace TessaryGame {

HOST_FIELDS(PlayerData, gameLauguage, gameVersion, curChapterID, maxChapterID, soundType, musicType, ItemDic,
    fistOpenActive, GameSystemTimeOut, watchNum, LoginTime, radNoTimeTips, radNoTimeTipsTime, giftOpenDic,
    giftOpenTimeDic, warOrderOpen, playerName, playerNameNum, radarSkinDic, curUseRadarSkin, guideDic, unclaimed)

namespace {

bool IsChapter(int id) { return id >= 1 && id <= AppConst::MaxChapter; }

// The last chapter that has a camp.
int LastChapter()
{
	int last = 1;
	for(const auto& [id, chapter] : PlayerDataManager::chapterSaveData().chapterDic)
		if(IsChapter(id)) last = std::max(last, id);
	return last;
}

// One wrong digit in a damaged file gives a camp the number of no chapter: then it is the one that has lost its camp.
void FindLostCamp(int chapterID)
{
	auto& chapters = PlayerDataManager::chapterSaveData().chapterDic;
	if(!IsChapter(chapterID) || chapters.Has(chapterID)) return;
	// Set changes the dictionary being walked, so the camp is copied first and the loop ends at
	// once.
	for(const auto& [id, chapter] : chapters)
		if(!IsChapter(id) && !PlayerDataManager::IsActivity(id)) return chapters.Set(chapterID, ChapterBase(chapter));
}

}

PlayerData::PlayerData() : gameVersion(AppVersion()) {}

void PlayerData::SaveData()
{
	GameSystemTimeOut = TimeHelp::CoverDateToSecond(TimeHelp::GetNowTime());
	DataBase::SaveData();
}

void PlayerData::Init()
{
	Use();
	// This comes before the checks below: a camp found again lets the player stay in his chapter
	// instead of being moved to the last one.
	FindLostCamp(curChapterID);
	if(!IsChapter(maxChapterID)) maxChapterID = LastChapter();
	if(!IsChapter(curChapterID) || !PlayerDataManager::chapterSaveData().chapterDic.Has(curChapterID))
		curChapterID = LastChapter();
	Module<host::Clocks>().HasBeen(DateTime().AddSeconds(double(GameSystemTimeOut) + 1));
	if(LoginTime == DateTime())
	{
		NoskLogManager::Instance().LogRegist();
		LoginTime = TimeHelp::GetNowTime();
	}
	if(playerName.empty())
	{
		playerNameNum = Random::Int(100, 10000);
		playerName = "Hero_" + std::to_string(playerNameNum);
	}
	if(radarSkinDic.Empty()) radarSkinDic.Set(1, 1);
	if(curUseRadarSkin == 0) curUseRadarSkin = 1;
	Log("PlayerData");
}

int64_t PlayerData::GetItemNum(int itemID) const
{
	const int64_t* count = ItemDic.Find(itemID);
	return count ? *count : 0;
}

double PlayerData::AddItemNum(int itemID, int64_t itemNum)
{
	int64_t& count = ItemDic[itemID];
	// The lower bound stops at an empty count: with 5 held, -8 applies -5. The upper bound keeps
	// the sum within int64_t. A negative count from a file is lifted to 0 by any smaller change,
	// as -count is then positive.
	const int64_t applied =
	    std::clamp(itemNum, -count, std::numeric_limits<int64_t>::max() - std::max<int64_t>(count, 0));
	count += applied;
	return double(applied);
}

void PlayerData::Keep(const OrderedMap<int, double>& rewards)
{
	for(const auto& [id, amount] : rewards) unclaimed[id] += amount;
}

void PlayerData::SetItemNum(int itemID, int64_t itemNum) { ItemDic.Set(itemID, std::max<int64_t>(itemNum, 0)); }

}
