// The Parcel Yard in the running game.
#include "config/gift_tables.h"
#include "engine/panels/ui_mgr.h"
#include "engine/texts/language_manager.h"
#include "game/game_scene_manager.h"
#include "game/panels/logistic.h"
#include "host/objects/scene.h"
#include "map/buildings/build_base.h"
#include "map/buildings/build_manager.h"
#include "map/buildings/build_tag.h"
#include "map/buildings/wait_build.h"
#include "modes/logistic/event_scene.h"
#include "rules/camp/build_rules.h"
#include "rules/camp/build_save_base.h"
#include "rules/camp/build_type.h"
#include "rules/events/activity_rotation.h"
#include "rules/heroes/hero_lookup.h"
#include "rules/heroes/hero_save_data.h"
#include "rules/logistic/event_heroes.h"
#include "rules/logistic/manager.h"
#include "rules/logistic/save_data.h"
#include "rules/logistic/storehouse.h"
#include "rules/player_data_manager.h"
#include "survivors/wasteland/waste_manager.h"
#include "tests/harness.h"
#include "tests/panel_texts.h"
#include "tests/player/eyes.h"
#include <gtest/gtest.h>

using namespace TessaryGame;
using Data = PlayerDataManager;

namespace {

constexpr int Merit = 7005, Honour = 7006, Letters = 101;

// A game that is already in the yard. Activity 1002 is the Parcel Yard and 1003 the Toy Works; the
// activity has to have begun before the jump to its chapter.
struct Yard : Game
{
	explicit Yard(int activity = 1002)
	{
		constexpr int yardLink = 10002;
		Start();
		// The two numberings run side by side: 1002 gives 10002 and 1003 gives 10003.
		Data::activeGameManageData().activeGameData1.emplace().Begin(yardLink + activity - 1002);
		GameSceneManager::Instance()->JumpToChapter(activity);
		// An assertion that returns can't be used in a constructor, so a failure here is noted and
		// the test goes on.
		EXPECT_TRUE(WaitFor([=] { return host::ActiveScene() == "Capter_" + std::to_string(activity); }));
		// Three rounds, as a greeting may come up only after the one before it has gone.
		for(int greeting = 0; greeting < 3; ++greeting)
		{
			Wait(2);
			UIMgr::HideAllUI(false);
		}
		Wait(0.5f);
	}
};

}

TEST(ParcelYard, TrucksThatAreBoughtSellWhatLiesThere)
{
	Yard yard;
	Data::AddItemNum(Letters, 1000);
	UIMgr::ShowPanel<StoreHousePanel>(StoreHousePanelData(1, false));
	yard.Wait(.5f);
	constexpr double second = 30000; // the first one costs nothing
	// Exactly the price of the second truck. If the second tap bought one, nothing would be left,
	// and the check below would see it.
	Data::AddItemNum(Merit, second);
	// Taken before the first tap, so both hit the same spot even if the panel changes in between.
	const vec2 buy = player::MiddleOf(*yard.Find("StoreHousePanel/arrangeBtn"));
	for(int tap = 0; tap < 2; ++tap)
	{
		yard->Tap(buy);
		yard.Wait(.2f);
	}
	EXPECT_EQ(Data::GetItemNum(Merit), second) << "whoever taps twice means one truck";
	Data::SetItemNum(Merit, 0);
	yard.Tap("StoreHousePanel/arrangeBtn"); // too dear now
	// One truck after three taps: the first was free, the second was held back and the third could
	// not be paid.
	EXPECT_EQ(EventSceneManager::Instance()->carList.size(), 1u);
	yard.Save("storehouse.png");
	yard.Tap("StoreHousePanel/closeButton");
	ASSERT_TRUE(yard.WaitFor([] { return Data::GetItemNum(Merit) > 0; }, 60));
	yard.Save("yard.png");
	const double first = Data::GetItemNum(Merit);
	// The first sale might be a single trip; a second rise shows that the truck goes on working.
	EXPECT_TRUE(yard.WaitFor([=] { return Data::GetItemNum(Merit) > first; }, 70)) << "it comes back";
}

TEST(ParcelYard, ASiteLightsUpAtThePriceThatSkillsLeave)
{
	constexpr int masterBuilder = 1001;
	Yard yard;
	const auto& [site, sign] = BuildManager::Instance()->waitDic.At(0);
	const BuildCost price = BuildRules::BuildCosts(site).at(0);
	// Adds the difference, so that he owns exactly 70 percent of the price. At a price of 100 with
	// 20 in hand, 50 are added.
	Data::AddItemNum(price.itemID, price.itemNum * 0.7 - Data::GetItemNum(price.itemID));
	yard.Wait(.1f);
	EXPECT_FALSE(sign->lightObj->IsShown());
	ActiveSkillData& skills = Data::logisticsBaseData().activeSkillData;
	skills.UnlockSkill(masterBuilder);
	// Unlocking and five more levels have to bring the price down to what he has. The amount stays
	// as it is, so only the skill can light the sign.
	for(int i = 0; i < 5; ++i) skills.UpgradeSkill(masterBuilder);
	yard.Wait(.1f);
	EXPECT_TRUE(sign->lightObj->IsShown());
}

TEST(ParcelYard, ItsPanelsTellWhatThePlayerHas)
{
	Yard yard;
	for(const int item : {Merit, Honour}) Data::AddItemNum(item, 12345);
	UIMgr::ShowPanel<StoreHousePanel>(StoreHousePanelData(2, true));
	yard.Wait(1);
	yard.Save("door.png");
	yard.Tap("StoreHousePanel/constructBtn");
	// Here true means that the door has been built.
	EXPECT_TRUE(Storehouse::StoreIsLock(2)) << "its door is open";
	yard.Tap("StoreHousePanel/closeButton");
	yard.Wait(.5f);

	// The second hero of the list, so that the check further down can see the upgraded one come
	// first.
	const int hero = GlobeFunction::GetActiveHeroDic().At(1).first;
	UIMgr::Show("ActiveHeroCardPanel", {});
	yard.Wait(.5f);
	yard.Save("heroes.png");
	UIMgr::ShowPanel<ActiveHeroCardInfo>(ActiveHeroCardInfoData(hero, 1002, true));
	yard.Wait(.5f);
	yard.Tap("ActiveHeroCardInfo/UpdateLevelbtn");
	yard.Wait(.3f);
	yard.Save("hero.png");
	EXPECT_EQ(GlobeFunction::GetActiveHeroData(hero)->level, 2);
	// The list lies behind the card that is still open, and has to show the new level without
	// being opened again.
	const Object* const best = yard.Find("ActiveHeroCardPanel/heroContent")->Child(1); // behind the template
	EXPECT_EQ(best->FindBelow("levelTxt")->Get<Text>()->Get(), Words("general.level", 2));
	yard.Tap("ActiveHeroCardInfo/pageUP");
	yard.Tap("ActiveHeroCardInfo/m_closeBtn");
	yard.Tap("ActiveHeroCardPanel/m_closeBtn");
	yard.Wait(.5f);

	int next = 0;
	// The bonus view is about to open, and the callback stands in for a panel that waits behind
	// it.
	LogisticBaseManager::AddBuff(1001);
	LogisticBaseManager::Instance().ToBeOpenedUI.push_back([&] { ++next; });
	UIMgr::ShowPanel<LogisticBuffView>(LogisticBuffViewData(1001));
	yard.Wait(.5f);
	yard.Save("bonus.png");
	yard.Tap("LogisticBuffView/closeButton");
	yard.Wait(.5f);
	// Exactly 1: closing the view runs the waiting callback, and runs it once.
	EXPECT_EQ(next, 1) << "what waited opens now";
}

TEST(ParcelYard, TasksPigAndWayHomeAnswer)
{
	constexpr int Coins = 7004;
	Yard yard;
	// The bonus has to be there before the reward is taken, as it doubles the reward.
	LogisticBaseManager::AddBuff(1001);
	// Written straight into the save before the panel opens, so that a task is already fulfilled
	// when the button is tapped.
	Data::GetBuildDataByID(8)->workLv = 5;
	UIMgr::Show("LogisticsBaseTaskPanel", {});
	yard.Wait(1);
	yard.Save("tasks.png");
	const double before = Data::GetItemNum(Coins), fuel = Data::GetItemNum(1010);
	yard.Tap("LogisticsBaseTaskPanel/receiveBtn");
	EXPECT_EQ(Data::GetItemNum(Coins) - before, 20) << "twice as much, as it shows";
	EXPECT_EQ(Data::GetItemNum(1010) - fuel, 2);
	yard.Wait(3);
	UIMgr::HideAllUI(true);

	Data::AddItemNum(Coins, 300);
	Data::AddItemNum(Coins, -200);
	UIMgr::Show("LogisticPiggyBankView", {});
	yard.Wait(.5f);
	yard.Save("piggy.png");
	// Measured after the coins above were added and spent, so the difference is the pig's alone.
	const double coins = Data::GetItemNum(Coins);
	yard.Tap("LogisticPiggyBankView/buyBtn");
	yard.Tap("LogisticPiggyBankView/buyBtn");
	// The refund comes from the first row of the table, so the test follows its changes. Two taps
	// have to give it one time.
	EXPECT_EQ(Data::GetItemNum(Coins) - coins, PiggyBank_Manage::DataArray().front().Restitution)
	    << "at once, and once";
	yard.Wait(4);
	UIMgr::HideAllUI(true);

	UIMgr::Show("LogisticHomeTipView", {});
	yard.Wait(.5f);
	// Has to come before the way home: the next tap leaves the panel. The last check sees that the
	// choice was kept.
	yard.Tap("LogisticHomeTipView/noTipBtn");
	yard.Save("home.png");
	yard.Tap("LogisticHomeTipView/okBtn");
	EXPECT_TRUE(yard.WaitFor([] { return host::ActiveScene() == "Capter_1"; }));
	EXPECT_FALSE(Data::logisticsBaseData().AsksBeforeLeaving());
}

TEST(ParcelYard, WordsFitInEveryLanguage)
{
	Yard yard;
	LogisticBaseManager::AddBuff(1001);
	// A very large number makes the longest amounts that have to fit.
	Data::AddItemNum(Merit, 1.23e15);
	const int hero = GlobeFunction::GetActiveHeroDic().At(0).first;
	// These three need data to open, the ones in the loop below do not.
	PanelTexts::Check(yard, "StoreHousePanel", StoreHousePanelData(1, false));
	PanelTexts::Check(yard, "ActiveHeroCardInfo", ActiveHeroCardInfoData(hero, 1002, true));
	PanelTexts::Check(yard, "LogisticBuffView", LogisticBuffViewData(1001));
	for(const char* const panel :
	    {"ActiveHeroCardPanel", "LogisticsBaseTaskPanel", "LogisticPiggyBankView", "LogisticHomeTipView"})
		PanelTexts::Check(yard, panel);
	for(const char* const language : PanelTexts::Languages)
	{
		LanguageManager::LoadLanguage(language);
		// Tags are shown again after each change of language, so that their words are those of the
		// language being checked.
		for(const auto& [id, build] : BuildManager::Instance()->buildDic) build->ShowOrHideTag(true);
		yard.Wait(.1f);
		for(const Object* const root : Roots())
			for(const BuildTag* const tag : root->FindAll<BuildTag>(true))
				EXPECT_EQ(PanelTexts::Faults(tag->object), "") << "over the map in " << language;
	}
}

TEST(ToyWorks, ItsHeroesWorkBesideTheirHalls)
{
	Yard works(1003);
	const EventSceneManager* const place = EventSceneManager::Instance();
	ASSERT_TRUE(place);
	// The heroes are children of the scene object, so at least one has to be there.
	EXPECT_GT(place->object.ChildCount(), 0);
	EXPECT_EQ(place->storeBuildID, 0) << "and there is no storehouse";
	works.Save("works.png");
	Data::heroSaveData().GainHero(1007, false, 1); // he joins the camp at home, too
	// With an activity at home and a hero who joined both, the place at his hall must not be given
	// to him a second time by the wasteland.
	EXPECT_FALSE(WasteManager::Instance()->GetHero(B_event3_block)) << "twice at the same place";
}
