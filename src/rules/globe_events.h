#pragma once
#include "engine/base.h"
#include "host/event.h"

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
	Event<int, double> ShowItemEvent; // the same, when the player is to be told of it
	Event<> ConsumeDiamondEvent, AddDiamondEvent;
	Event<bool> ChangeDayNight; // day has begun
	Event<int, int> ChangeTimeType; // old and new period
	Event<> RadChangeMin;
	Event<int> RemoveTaskItem, GunGodRemoveTaskItem, LogisticsBaseRemoveTaskItem;
	Event<int, int> BuildAddWorker, BuildSubWorker; // building, worker
	Event<int> HeroLevelUp;
	Event<int, int> BuildUpEvent; // building, row of the new level
	Event<int, int> BuildStaffUpdateEvent; // building, +1 or -1
	Event<int> BuildCreateEnd, BonfireOpen;
	Event<int> BuildLevelEvent; // a building stands, or has risen
	Event<> NewBedsEvent, BadAirEvent; // there is room for more people; somebody may fall ill now
	Event<int, bool> OpenEmergency;
	Event<> GameTopPlane;
	Event<int> HideFightUIEffectEvent;
	Event<bool> VidudodIdadeUIEffectEvent;
	Event<LimitedTaskEnum, int, int> LimitedTaskEvent;
	Event<float, float> HazeChangeEvent; // old and new haze
	Event<int, bool> AddHeroEvent; // hero, whether it is shown
	Event<> ClickWasteEvent;
	Event<int> ShopBuyMedelEvent, ChapterMapEvent, BeamCameraEvent;
	Event<GodGunsEventEnum> GodGunsEvent;
	Event<int> CheckChapterGiftPackEvent;
	Event<vec3> PlayGiftPackCloseEffect;
	Event<const string&> AddScienceEvent;
	Event<int> OpenShopBoxEvent;
	Event<int, bool> PoisonCloudEvent;
	Event<> sevenDayRefreshDay, taskFingerClose;
	Event<const string&> HomeTips; // news that slide over the home page
	Event<Object&> taskFingerShow;

	void EndAtQuit(); // ends all listeners but those of task rows and task fingers
};

namespace GlobeFunction {

GlobeEvents& Events();

}

}
