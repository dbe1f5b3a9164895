#pragma once
#include "config/activity_chapter.h"
#include "engine/base.h"
#include "host/basics/ordered_map.h"

namespace TessaryGame {

struct ActiveGameManageData;
struct AdData;
struct BuildSaveBase;
struct ChapterBase;
struct ChapterSaveData;
struct CheckPointSaveData;
struct DiaryManageData;
struct GodGunsSaveData;
struct HeroArchiveData;
struct HeroSaveData;
struct LogisticsBaseData;
struct PayGiftPackData;
struct PlayerData;
struct ScienceSaveData;
struct SevenDaySaveData;
struct ShopData;
struct ShopMedalData;
struct TimeChallengeData;
struct TimeData;
struct WarOrderData;
struct WorkerSaveBase;

// The hub of the player's saved state: it names the records, and answers what nearly every part of the game asks. All
// items are counted, added and spent here: some belong to the player, others to the current chapter.
class PlayerDataManager
{
public:
	// The records, from start-up on. Each has a file of its own.
	static PlayerData& g_playerData();
	static HeroSaveData& heroSaveData();
	static ChapterSaveData& chapterSaveData();
	static TimeData& timeData();
	static CheckPointSaveData& checkPointSaveData();
	static ShopMedalData& shopMedalData();
	static ShopData& shopData();
	static GodGunsSaveData& godGunsSaveData();
	static ActiveGameManageData& activeGameManageData();
	static WarOrderData& warOrderData();
	static PayGiftPackData& payGiftPackData();
	static ScienceSaveData& scienceSaveData();
	static SevenDaySaveData& sevenDaySaveData();
	static AdData& adData();
	static LogisticsBaseData& logisticsBaseData();
	static HeroArchiveData& heroArchiveData();
	static DiaryManageData& diaryManageData();

	void InitPlayerData() { LoadPlayerData(); }
	static void LoadPlayerData();
	static void SaveData();
	static void SaveBackUpData();

	// What the last absence still has to show.
	struct Offline
	{
		bool isShowoffLin = false; // the next chapter start shows the offline panel
		bool mainSceneOpenOff = false, activitySceneOpenOff = false; // it was shown in this run
	};
	static Offline& OfflineState();

	// Chapters. In an activity scene that activity's chapter is the current one.
	static int GetGameChaperId();
	static int GetCurChapterID();
	static int GetMaxChapterID(); // the furthest that was reached
	static bool IsActivity() { return IsActivity(GetCurChapterID()); }
	static bool IsActivity(int chapterID) { return IsActivityChapter(chapterID); }
	static ChapterBase& GetCurChapter();
	static ChapterBase& GetTaskChapter(bool isActivity);
	static TimeChallengeData& GetTimeChallengeData();

	// Buildings and people of the current chapter.
	static BuildSaveBase* GetBuildDataByID(int buildID); // none while nothing was built there
	static WorkerSaveBase* GetWorkerDataByID(int workID);
	static int GetBuildType(int buildId);
	static int GetBuildIDByType(int buildType); // 0: none
	static int GetWorkLvByType(int buildType);
	static int GetBuildWorkAreaId(int buildId); // key of the row of its work level
	static int GetBuildDesignAreaId(int buildId); // and of its decoration level
	struct Bed
	{
		int bedroom = 0, index = 0;
	};
	static Bed GetEmptyBedroom(bool isMust); // none free: the first dormitory when it must be, else 0
	static int GetEmptyCure(); // a bed of the infirmary, -1: none free
	static int GetBedroomMaxWorkerNum(int buildId); // 0: of all dormitories
	static int GetBedroomCurWorkerNum(int buildId);

	// Heroes in buildings.
	static int GetBuildHeroLv(int buildID);
	static bool HeroIsWork(int heroID); // he is here, and so is a building that he leads
	static double GetHeroAdd(int buildID, int addTypeEnum);

	// Items. A negative amount spends, at most what is there.
	static double GetItemNum(int itemID); // how many there are
	static void AddItemNum(int itemID, double itemNum, bool isShow = false);
	static void SetItemNum(int itemID, int itemNum);
	static void ClearActiveData(int activeId);

	// Production and consumption of the current chapter, each minute.
	static double CyclesOfFirstPlace(int buildID);
	static double BuildProductNum(int buildID, bool isMax, bool noZero);
	static double ItemProduct(int itemID, bool isMax, bool noZero);
	static OrderedMap<int, double> GetAllBuildProduct(bool haveStar);
	static double BuildConsumeItem(int buildID, int itemID);
	static double ProductConsumeNum(int buildID, int toBuild);
	static double ItemConsumeNum(int itemID);

	// Tutorial.
	static bool IsHaveNewbie(bool isChapter1);
	static bool IsDoNewbie(int newbieID);
};

}
