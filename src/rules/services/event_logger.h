#pragma once
#include "engine/singleton.h"
#include "host/basics/ordered_map.h"

namespace TessaryGame {

// Where films are offered, by the number under which the place is reported.
enum class AdPlace
{
	Window = 1,
	ShopBox,
	ModeShop, // of the side modes
	Boost,
	Fuel, // what the small button of the home page offers
	Meals,
	Materials,
	HeroItem,
	DoubleTime,
	ItemBox, // boxes on the map
	ScienceBox,
	SurpriseBox,
	OfflineIncome,
	IdleIncome // of the stages
};

// Where glints come from and what they go for, by the numbers under which they are reported.
enum class GlintsFrom
{
	Film = 1,
	Tasks,
	Drum = 5, // of the side modes
	Packs, // of glints
	Gifts, // packs of goods, and what reaching something brings
	TreasureField,
	SeasonPass,
	Card
};

enum class GlintsFor
{
	MissingItems = 2,
	PedlarBox,
	CaptainBox,
	FirstCrate, // one number for each of the three
	FirstModeGoods = 8, // one for each that the shops of the side modes sell for glints
	SeasonLevel = 12,
	BuildingTime,
	Relic
};

// Every notable moment of the game is told here. Three of them are reported to the analytics service; the others are
// only named, for a service that wants them.
struct NoskLogManager : CSingletonMono<NoskLogManager>
{
	NoskLogManager();
	void LogBuild(int id); // a new building stands
	void WatchAD(int adID, int click, int accept); // a place of films was tapped, or its film was paid for
	void TaskComplete(int taskID); // the reward of a chapter's task was taken
	void LogGemsIn(const OrderedMap<int, double>& rewards, GlintsFrom getway); // those that are among them

	void LogRegist() {}
	void LogLogin() {}
	void Loginout(const string& /*sceneName*/) {}
	void LogItem(int /*itemID*/, int64_t /*num*/) {}
	void LogGems(int64_t /*num*/, GlintsFrom /*getway*/, GlintsFor /*consumeway*/ = {}) {}
	void LogWaste(int /*id*/, int /*explore*/, int /*digNum*/) {}
	void LogHero(int /*id*/, int /*heroLv*/) {}
	void LogSurvivor(int /*dieNum*/, int /*dieType*/, int /*strikeNum*/) {}
	void LogGuide(int /*guideID*/) {}
	void CheckPointBattle(int /*checkID*/, int /*start*/, int /*success*/, int /*fail*/) {}
	void LogArtifact(int /*weaponID*/) {}
	void GodGunsBattle(int /*checkID*/, int /*success*/, int /*fail*/, int /*usetime*/) {}
	void ChapterActivate(int /*chapterId*/, int /*enter*/) {}
	void ChapterStart(int /*stepNum*/) {}
	void OpenBox(int /*boxId*/, int /*openBoxType*/) {}
	void OpenGunGod(int /*count*/, int /*level*/) {}
	void LogOpenShop(int /*open*/) {}
	void Sign() override {}
};

}
