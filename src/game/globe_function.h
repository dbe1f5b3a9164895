#pragma once
#include "engine/singleton.h"
#include "game/reward_info.h"
#include "host/event.h"
#include "pending/buildings_ui.h"

namespace TessaryGame {

enum class LimitedTaskEnum
{
	BuildUp = 1,
	CollectItem,
	PromoteHero,
	VictoryInBattle
};
enum class GodGunsEventEnum
{
	monsterDead = 1
};

// How the parts of the game learn of each other's changes. Whoever owns a state raises its event.
struct GlobeEvents
{
	Event<int, double> AddItemNumEvent; // item, amount that was applied
	Event<> ConsumeDiamondEvent, AddDiamondEvent;
	Event<bool> ChangeDayNight; // day has begun
	Event<int, int> ChangeTimeType; // old and new period
	Event<> RadChangeMin, RefreshArtifact;
	Event<int> RemoveTaskItem, GunGodRemoveTaskItem, LogisticsBaseRemoveTaskItem;
	Event<int, int> BuildAddWorker, BuildSubWorker; // building, worker
	Event<int> HeroLevelUp;
	Event<int, int> BuildUpEvent; // building, row of the new level
	Event<int, int> BuildStaffUpdateEvent; // building, +1 or -1
	Event<int> BuildCreateEnd, BonfireOpen;
	Event<int, bool> OpenEmergency;
	Event<> BuyItemEvent, GameTopPlane;
	Event<int> HideFightUIEffectEvent;
	Event<bool> VidudodIdadeUIEffectEvent;
	Event<LimitedTaskEnum, int, int> LimitedTaskEvent;
	Event<float, float> HazeChangeEvent; // old and new haze
	Event<int, bool> AddHeroEvent; // hero, whether it is shown
	Event<vec3> GuideFingerEvent;
	Event<> GuideGotoNextEvent, ClickWasteEvent;
	Event<int> ShopBuyMedelEvent, ChapterMapEvent, BeamCameraEvent;
	Event<GodGunsEventEnum> GodGunsEvent;
	Event<int> CheckChapterGiftPackEvent;
	Event<vec3> PlayGiftPackCloseEffect;
	Event<const string&> AddScienceEvent;
	Event<int> PurchasedGiftPackEvent, PurchasedDiaryPackEvent, OpenShopBoxEvent;
	Event<int, bool> PoisonCloudEvent;
	Event<> sevenDayRefreshDay, taskFingerClose;
	Event<Object&> taskFingerShow;
};

// The helpers that every part of the game uses.
class GlobeFunction : public Singleton<GlobeFunction>
{
public:
	static GlobeEvents& Events();
	static bool& isStopChapter(); // while the chapter's end is played

	static RewardInfo GetItemNum(int itemID, double itemNum); // the real item and amount that this one stands for
	static void ClickBuild(int buildID, OpenPanelType_Enum openPanelType, int yunshukou, bool isOpenYunshukouFinger);
	static void OfflineHandle(bool isSceneInit); // pays for the time away
	static void GiftOpenCheck(int giftID, int buildID);
	static void ChapterIsOver(); // plays the chapter's end when all is done

	static bool IsActiveAndMainExistHero(int heroID);
	static int GetActiveAndMainHeroLevel(int heroID);
	static int GetActiveAndMainHeroFunctionType(int heroID);
	static double GetActiveAndMainHeroFunctionAddition(int heroID);

	void Fields(FieldList&) override;
};

}
