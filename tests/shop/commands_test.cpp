// What authors can open of the shop and its offers, each by its command and seen at work.
#include "config/items.h"
#include "engine/area.h"
#include "engine/panels/ui_mgr.h"
#include "game/panels/shop.h"
#include "host/ui/ui.h"
#include "rules/events/activity_rotation.h"
#include "rules/player_data_manager.h"
#include "rules/shop/gift_packs.h"
#include "shop/store/shop_panel.h"
#include "tests/harness.h"
#include "tests/panel_texts.h"
#include "tests/player/eyes.h"
#include <gtest/gtest.h>

using namespace TessaryGame;
using Data = PlayerDataManager;

namespace {

using Item::Badges, Item::Glints;
// The 8 badges in one box are the unit of the sums below: four boxes bring 4 * 8 = 32.
constexpr int PedlarsBox = 100002; // 8 badges, two heroes

// Each test drives a running game through Press and judges the result twice: by the player's data,
// read before and after so that the starting amounts do not matter, and by the panel, which Look
// examines and photographs.
struct Commands : testing::Test
{
	Game game;

	void SetUp() override
	{
		game.StartIn(3);
		game.Wait(1);
	}
	// The typed values are set first because run() takes no arguments. An omitted one is written
	// as empty, so no number from an earlier press stays behind. The first command of that name
	// ends the search, and an unknown name fails the test without stopping it.
	void Press(std::string_view name, optional<double> id = {}, optional<double> amount = {})
	{
		Typed() = {id, amount};
		for(const GameArea& area : Areas())
			for(const GameArea::Command& command : area.commands)
				if(command.name == name) return command.run();
		ADD_FAILURE() << "no command " << name;
	}
	static double Count(int item) { return Data::GetItemNum(item); }
	void Look(const char* panel, const char* picture)
	{
		// ASSERT_TRUE leaves only this helper, not the test that called it. It keeps the
		// dereference of Find below from meeting a panel that never came.
		ASSERT_TRUE(game.WaitFor(panel)) << picture;
		game.Wait(1);
		EXPECT_EQ(PanelTexts::Faults(*game.Find(panel)), "") << picture;
		game.Save(picture);
	}
};

}

TEST_F(Commands, BoxesOpenInARowOrOnlyShowADraw)
{
	const double badges = Count(Badges);
	Press("boxRowBtn", PedlarsBox, 4);
	// All four boxes are in the player's hands at once, while their opening has yet to be watched.
	EXPECT_EQ(Count(Badges), badges + 4 * 8);
	game.Wait(2);
	game.Save("boxRow.png");
	ASSERT_TRUE(game.WaitFor("ShopPopSummaryPanel/btnGive", 12));
	Look("ShopPopSummaryPanel", "boxRowEnd.png");
	game.Tap("ShopPopSummaryPanel/btnGive");
	game.Wait(1);

	// Six boxes would bring 48 badges if they were given. The balance must stay at the 32 from the
	// boxes before.
	Press("drawBtn", PedlarsBox, 6);
	ASSERT_TRUE(game.WaitFor("ShopPopSummaryPanel/btnGive", 12));
	Look("ShopPopSummaryPanel", "draw.png");
	EXPECT_EQ(Count(Badges), badges + 4 * 8) << "only shown";
}

TEST_F(Commands, TheShopHasAnotherLookAClockAndItsOdds)
{
	Press("showcaseBtn");
	Look("ShopPanel", "showcase.png");
	// The typed 3 lies between the two looks: after a wait of 1 the clock still runs, and after 4
	// more it has run out.
	Press("useTimeBtn", {}, 3);
	game.Wait(1);
	game.Save("useTime.png");
	EXPECT_FALSE(game.Find("ShopPanel/over"));
	game.Wait(4);
	EXPECT_TRUE(game.Find("ShopPanel/over"));
	game.Save("useTimeOver.png");
	game.Tap("ShopPanel/over");
	EXPECT_FALSE(game.Find("ShopPanel/useTime"));
	Press("shopDetailsBtn");
	Look("ShopQuestionDetailsPanel", "odds.png");
	Press("showcaseBtn");
}

TEST_F(Commands, TheLongChainAndTheWelcomeGiveWhatTheyShow)
{
	Press("addMainDirectGiftPackBtn");
	Look("AccumulatePanel", "accumulated.png");
	double glints = Count(Glints);
	// The point is taken once, before the first tap, so the second tap lands on the same spot of
	// the screen even if the chain has begun to move.
	const vec2 offer = player::MiddleOf(*game.Find("AccumulatePanel/buyBtn"));
	for(int taps = 0; taps < 2; ++taps)
	{
		game->Tap(offer);
		game.Wait(.2f);
	}
	EXPECT_EQ(Count(Glints), glints + 30) << "the next one costs money";
	game.Wait(3);
	game.Save("accumulatedNext.png");
	// Thirteen hours, one more than the offer lasts.
	game->PassTime(13 * 3600);
	game.Wait(2);
	EXPECT_FALSE(UIMgr::GetShowUI<AccumulatePanel>()) << "half a day is over";

	UIMgr::HideAllUI(false);
	UIMgr::ShowPanel<EncounterGiftPackPanel>();
	Look("EncounterGiftPackPanel", "welcome.png");
	const double badges = Count(Badges);
	game.Tap("EncounterGiftPackPanel/buyBtn");
	EXPECT_EQ(Count(Badges), badges + 60);
	game.Wait(3);
	game->Press(Key::Back); // the hero whose cards were in it has said hello
	game.Wait(1);
	EXPECT_FALSE(game.Find("EncounterGiftPackPanel/buyBtn")) << "the rest comes tomorrow";
	game.Save("welcomeTaken.png");
	// A full day changes the date whatever the hour at which the test runs.
	game->PassTime(86400);
	game.Wait(2);
	game.Save("welcomeTomorrow.png");
	glints = Count(Glints);
	game.Tap("EncounterGiftPackPanel/buyBtn");
	EXPECT_EQ(Count(Glints), glints + 200);
	game.Wait(3);
	// The second reward is the last, so both the panel and its button on the home page must go.
	EXPECT_FALSE(UIMgr::GetShowUI<EncounterGiftPackPanel>());
	EXPECT_FALSE(game.Find("HomePagePanel/encounterBtn"));
}

TEST_F(Commands, WhatIsSwitchedOffCanBeSeen)
{
	// firstGlints is passed as the amount. Zero is a value like others there, and differs from
	// leaving the amount out.
	constexpr int switchedOff = 1015, firstGlints = 0;
	Press("viewBtn");
	Look("UIView", "view.png");
	game->Press(Key::Back);
	game.Wait(1);
	EXPECT_FALSE(game.Find("UIView"));

	Press("giftBtn", switchedOff);
	Look("DirectGiftPackPanel", "gift.png");
	EXPECT_TRUE(Data::payGiftPackData().directGiftPackData.Find(switchedOff));
	UIMgr::HideAllUI(false);
	const double glints = Count(Glints);
	Press("buyBtn", {}, firstGlints);
	EXPECT_EQ(Count(Glints), glints + 160);

	// After the first press another event is already under way, so the loop also shows that a
	// press replaces it.
	for(const auto& [chain, mode] : {std::pair(2, LogisticBaseEm), std::pair(3, ToyFactoryEm), std::pair(1, GodGunsEm)})
	{
		Press("chainBtn", {}, chain);
		EXPECT_EQ(Data::activeGameManageData().GetAnyActivitiesID(), mode) << chain;
	}
	UIMgr::Show("HomePagePanel", {});
	game.Wait(1);
	Press("maskBtn");
	game.Wait(2);
	game.Save("mask.png");
	// The tap must go nowhere, as the mask lets through just the task button. That one then takes
	// the mask away as well.
	game.Tap("HomePagePanel/shopBtn");
	game.Wait(1);
	EXPECT_FALSE(game.Find("ShopPanel")) << "only the tasks can be pressed";
	game.Tap("HomePagePanel/taskBtn");
	game.Wait(1);
	EXPECT_TRUE(game.Find("ChapterTaskPanel"));
	EXPECT_FALSE(game.Find("GuideMask"));
}
