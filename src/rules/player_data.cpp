#include "rules/player_data.h"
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

// A chapter without a camp comes from a damaged file: the player goes on in the last one that has one.
int ChapterToPlay(int chapterID)
{
	const auto& chapters = PlayerDataManager::chapterSaveData().chapterDic;
	if(chapters.Has(chapterID)) return chapterID;
	int last = 1;
	for(const auto& [id, chapter] : chapters)
		if(!PlayerDataManager::IsActivity(id)) last = std::max(last, id);
	return last;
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
	curChapterID = ChapterToPlay(curChapterID);
	Module<host::Clocks>().HasBeen(DateTime().AddSeconds(double(GameSystemTimeOut) + 1));
	const DateTime now = TimeHelp::GetNowTime();
	if(LoginTime == DateTime())
	{
		NoskLogManager::Instance().LogRegist();
		LoginTime = now;
	}
	if(radNoTimeTipsTime.Date() != now.Date())
	{
		radNoTimeTipsTime = {};
		radNoTimeTips = true;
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
