// What panels show follows the camp while they are open, as if they were opened anew. When it ends, they close.
#include "camp/build_panels.h"
#include "config/item_tables.h"
#include "engine/panels/ui_mgr.h"
#include "engine/time_help.h"
#include "game/game_scene_manager.h"
#include "game/panels/logistic.h"
#include "game/panels/shop.h"
#include "game/reward_grant.h"
#include "map/world/map_manager.h"
#include "rules/camp/chapter_base.h"
#include "rules/events/activity_rotation.h"
#include "rules/logistic/manager.h"
#include "rules/logistic/profile.h"
#include "rules/logistic/save_data.h"
#include "rules/player_data_manager.h"
#include "rules/shop/gift_packs.h"
#include "rules/shop/medal_data.h"
#include "tests/harness.h"
#include <gtest/gtest.h>

using namespace TessaryGame;
using Data = PlayerDataManager;

namespace {

// Flattens a panel into one string, its texts first and then the names of its pictures, so that
// two moments can be compared. A panel that is not found gives an empty string.
string Shown(const Game& game, const string& panel)
{
	string all;
	const host::Object* const shown = game.Find(panel);
	if(!shown) return all;
	for(const host::Text* const text : shown->FindAll<host::Text>(true)) all += text->Get() + "\n";
	for(const host::Image* const image : shown->FindAll<host::Image>(true))
		if(image->picture) all += image->picture.Name() + "\n";
	return all;
}

// Adds the difference to what is there, so each good below the limit ends at the amount: 5000
// wanted with 1200 there adds 3800, and 0 wanted takes the 1200 away.
void SetGoods(double amount)
{
	constexpr int firstOfHeroes = 10000;
	for(const Item_Data& item : Item_Manage::DataArray())
		if(item.ID < firstOfHeroes) Data::AddItemNum(item.ID, amount - Data::GetItemNum(item.ID));
}

// Reads the panel three times: before the change, after it while the panel is still open, and once
// more after hiding and opening it anew. The last two have to be the same.
void ExpectFresh(
    Game& game, const string& panel, const Action& open, const Action& change = [] { SetGoods(5000); })
{
	SetGoods(0);
	const auto show = [&] {
		open();
		game.Wait(1);
	};
	show();
	const string before = Shown(game, panel);
	change();
	game.Wait(1);
	const string kept = Shown(game, panel);
	UIMgr::Hide(panel);
	game.Wait(1);
	show();
	// Without this, a change that shows nowhere would let the next check pass for nothing.
	EXPECT_NE(before, kept) << panel;
	EXPECT_EQ(kept, Shown(game, panel)) << panel;
	UIMgr::HideAllUI(false);
	game.Wait(1);
}

// Has to return void for ASSERT_TRUE, which leaves only this function when it fails; the test that
// called it goes on.
void Enter(Game& game, int mode)
{
	game.StartIn(3);
	Data::activeGameManageData().activeGameData1.emplace().Begin(9000 + mode);
	GameSceneManager::Instance()->JumpToChapter(mode);
	ASSERT_TRUE(game.WaitFor("LogisticMainUI", 60));
	for(int greeting = 0; greeting < 3; ++greeting)
	{
		game.Wait(2);
		UIMgr::HideAllUI(false);
	}
}

// Valid only once Enter or Hold has filled the optional.
ActiveGameData& SideMode() { return *Data::activeGameManageData().activeGameData1; }

auto Hold(int mode) // until then
{
	return [mode](DateTime end) {
		Data::activeGameManageData().activeGameData1.emplace().Begin(mode);
		SideMode().minGameInfo->endTime = end;
	};
}

void Contest(DateTime end)
{
	ActivePackContestData& contest = Data::logisticsBaseData().activePackContestData;
	contest.InitPackContestData({});
	contest.packContestEndTime = end;
}

// One panel and how to start what it depends on. ExpectToClose calls begin four times for each, so
// it has to work again on what an earlier call left behind.
struct Ending
{
	const char* panel;
	std::function<void(DateTime)> begin; // what it shows, and when that ends
	PanelData data = {};
};

void ExpectToClose(Game& game, const vector<Ending>& endings)
{
	for(const Ending& one : endings)
		for(const bool isAway : {false, true})
		{
			one.begin(TimeHelp::GetNowTime().AddSeconds(1)); // the last time it ended without anybody looking
			UIMgr::Show(one.panel, one.data);
			UIMgr::HideAllUI(false);
			game.Wait(2);
			// The end lies 3 seconds ahead: after 1.5 the panel must still be there, and after 2
			// more, or 100 away, the end is past. The last 1.5 seconds give it time to close.
			one.begin(TimeHelp::GetNowTime().AddSeconds(3));
			UIMgr::Show(one.panel, one.data);
			game.Wait(1.5f);
			EXPECT_TRUE(game.Find(one.panel)) << one.panel;
			isAway ? game.Leave(100) : game.Wait(2);
			game.Wait(1.5f);
			EXPECT_FALSE(game.Find(one.panel)) << one.panel << (isAway ? ", the player was away" : "");
		}
}

}

TEST(OpenPanels, CloseWithWhatEndsInTheCamp)
{
	Game game;
	game.StartIn(3);
	game.Wait(2);
	PayGiftPackData& gifts = Data::payGiftPackData();
	const auto restart = [](auto& offer, DateTime end) {
		// This replaces the offer of the round before. The end is set last, so that Init has no
		// say in it.
		offer.emplace().Init();
		offer->endTime = end;
	};
	ExpectToClose(game,
	    {{"GodGunActivityPanel", Hold(10001)}, {"ActivityEntrancePanel", Hold(10002)},
	        {"ActivityEntrancePanel", Hold(10003)},
	        {"MultipleChoicePanel", [&](DateTime end) { restart(gifts.multipleChoiceGiftPackData, end); }},
	        {"AstralAccumulatePanel", [&](DateTime end) { restart(gifts.astralAccumulateGiftPackData, end); }},
	        {"AccumulatePanel", [&](DateTime end) { restart(gifts.accumulateGiftPackData, end); }},
	        {"DirectGiftPackPanel",
	            [&](DateTime end) {
		            gifts.directGiftPackData.AddGiftPackInfo(1002);
		            gifts.directGiftPackData.giftPackInfoDic.Find(1002)->endTime = end;
	            }},
	        {"StrikePanel", [](DateTime end) {
		         Data::GetCurChapter().OpenStrike();
		         Data::GetCurChapter().strikeTime = end;
	         }}});
}

TEST(OpenPanels, CloseWithWhatEndsInTheParcelYard)
{
	Game game;
	Enter(game, ParcelYard);
	constexpr int bonus = int(GameBuffType::TaskAddCoin);
	// Enter has already begun the mode, so only its end moves; a new one as in Hold would replace
	// the mode being played.
	const auto endMode = [](DateTime end) { SideMode().minGameInfo->endTime = end; };
	ExpectToClose(game,
	    {{"LogisticBuffView",
	         [](DateTime end) {
		         LogisticBaseManager::AddBuff(bonus);
		         for(GameBuffInfo& buff : Data::logisticsBaseData().gameBuff.gameBuffList) buff.endTime = end;
	         },
	         LogisticBuffViewData(bonus)},
	        {"PackContestStartView", Contest}, {"PackContestView", Contest}, {"LogisticShopPanel", endMode},
	        {"LogisticSlotView", endMode}});
}

// Its prizes are the player's from the beginning, and there is no window left that could show them.
TEST(OpenPanels, ShowNoPrizeWhenTheWheelStillTurnsAtTheEnd)
{
	Game game;
	Enter(game, ToyWorks);
	Data::SetItemNum(CurrentProfile().coin, 1000);
	for(const double turns : {1.5, 1.6, 1.7, 1.8}) // until the lights stand still
	{
		// A day ahead again, since the round before let the mode run out.
		SideMode().minGameInfo->endTime = TimeHelp::GetNowTime().AddDays(1);
		UIMgr::HideAllUI(false);
		game.Wait(1);
		UIMgr::Show("GamingConsoleView", {});
		game.Wait(1);
		game.Tap("GamingConsoleView/turnBtn");
		// Moved only after the tap, so that the turn starts while the mode is still running. Even
		// the latest end, 1.8 seconds, is past after the 2.2 waited below.
		SideMode().minGameInfo->endTime = TimeHelp::GetNowTime().AddSeconds(turns);
		game.Wait(2.2f);
		EXPECT_TRUE(game.Find("ActivityEndPanel")) << turns;
		EXPECT_FALSE(game.Find("RewardPanel")) << turns;
	}
}

TEST(OpenPanels, WhatWasJustWonIsSeenBeforeTheParcelYardCloses)
{
	Game game;
	Enter(game, ParcelYard);
	constexpr int box = 100003;
	SideMode().minGameInfo->endTime = TimeHelp::GetNowTime().AddSeconds(2);
	UIMgr::Show("LogisticShopPanel", {});
	// The mode ends after 2 of the 5 seconds waited below, while the player is still looking at
	// his reward. The closing panel is awaited only once that window is hidden.
	GlobeFunction::OpenReward({{box, 1}}, OpenType::DataAndView);
	game.Wait(5);
	EXPECT_TRUE(game.Find("ShopPopHopelPanel")) << "he still looks at what was in it";
	UIMgr::Hide("ShopPopHopelPanel");
	EXPECT_TRUE(game.WaitFor("ActivityEndPanel", 10));
	game.Wait(1);
	EXPECT_FALSE(game.Find("LogisticShopPanel")) << "what it sells is worth nothing now";
}

// Whoever goes on tapping while an offer opens by itself has not seen it yet.
TEST(OpenPanels, StayWhenATapWasOnItsWay)
{
	Game game;
	game.StartIn(3);
	game.Wait(2);
	Data::payGiftPackData().directGiftPackData.AddGiftPackInfo(1002);
	UIMgr::Show("DirectGiftPackPanel", {});
	// Both rounds use the same opened panel: a tap after .25 seconds must leave it open, and the
	// next, about 1.25 seconds after opening, must close it.
	for(const bool isSeen : {false, true})
	{
		game.Wait(isSeen ? .5f : .25f);
		game->Tap(ScreenSize() * vec2(.5f, .97f));
		game.Wait(.5f);
		EXPECT_EQ(!game.Find("DirectGiftPackPanel"), isSeen);
	}
}

TEST(OpenPanels, FollowTheCamp)
{
	Game game;
	game.StartIn(1);
	game.Wait(2);
	ExpectFresh(game, "BonfirePanel", [] { GlobeFunction::ClickBuild(1); });
	ExpectFresh(
	    game, "PoisonHighPanel", [] { UIMgr::Show("PoisonHighPanel", {}); },
	    [] { MapManager::Instance()->hazeValue = 64; });
}

TEST(OpenPanels, FollowTheParcelYard)
{
	Game game;
	Enter(game, ParcelYard);
	ExpectFresh(game, "ActiveHeroCardPanel", [] { UIMgr::Show("ActiveHeroCardPanel", {}); });

	Data::shopMedalData().BuyMedalDay(ShopMedalData::Month, 30, {10, 5});
	UIMgr::Show("LogisticShopPanel", {});
	game.Wait(1);
	EXPECT_TRUE(game.Find("LogisticShopPanel/redIcon")) << "today's glints wait";
	UIMgr::Show("ShopDiamondMedalPanel", ShopPopMedalData(ShopMedalData::Month));
	game.Wait(1);
	game.Tap("ShopDiamondMedalPanel/btnGive");
	game.Wait(3);
	UIMgr::Hide("ShopDiamondMedalPanel");
	game.Wait(1);
	// The shop was opened before the medal panel and never hidden. Finding its tab proves that it
	// is still there, so the missing icon below is not just a missing panel.
	EXPECT_TRUE(game.Find("LogisticShopPanel/medalTab"));
	EXPECT_FALSE(game.Find("LogisticShopPanel/redIcon")) << "they are taken";
}
