#pragma once
#include "engine/saves/data_base.h"
#include "engine/saves/player_settings.h"
#include "host/basics/datetime.h"
#include "host/basics/ordered_map.h"

namespace TessaryGame {

// What belongs to the player rather than to one chapter. Items are changed through PlayerDataManager, which tells the
// rest of the game.
struct PlayerData : DataBase, PlayerSettings
{
	string gameVersion; // of the app that made the record
	int curChapterID = 1, maxChapterID = 1;
	OrderedMap<int, int64_t> ItemDic; // items common to all chapters
	OrderedMap<int, int> fistOpenActive; // activities whose tutorial was finished once
	int64_t GameSystemTimeOut = 0; // when it was last saved, in seconds
	int watchNum = 0; // ads watched to the end, or spared by the card against them
	DateTime LoginTime; // the first start
	bool radNoTimeTips = true; // warns when the radar car runs out of fuel
	DateTime radNoTimeTipsTime; // the day on which the player switched that off
	OrderedMap<int, int> giftOpenDic;
	OrderedMap<int, DateTime> giftOpenTimeDic;
	bool warOrderOpen = false;
	string playerName;
	int playerNameNum = 0; // the number in the name
	OrderedMap<int, int> radarSkinDic;
	int curUseRadarSkin = 0;
	OrderedMap<int, int> guideDic; // one-time hints
	// What was earned and is still to be received. Whatever ends leaves here all that it would have paid.
	OrderedMap<int, double> unclaimed;

	PlayerData();
	void SaveData() override;
	void Init() override;

	int64_t GetItemNum(int itemID) const;
	double AddItemNum(int itemID, int64_t itemNum); // what was applied: no count falls below 0
	void SetItemNum(int itemID, int64_t itemNum);
	// Guides of activities are remembered here, since their camps go. What was finished once does not come again.
	void FinishGuide(int activity, int guide) { guideDic.Set(activity * 1000 + guide, 1); }
	bool KnowsGuide(int activity, int guide) const
	{
		return fistOpenActive.Has(activity) || guideDic.Has(activity * 1000 + guide);
	}

	void Keep(const OrderedMap<int, double>& rewards); // as unclaimed
	OrderedMap<int, double> TakeUnclaimed() { return std::exchange(unclaimed, {}); }
	void addWatchNum() { ++watchNum; }
	int getWatchNum() const { return watchNum; }

	void Fields(FieldList&);
};

}
