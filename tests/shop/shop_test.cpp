// The shop as a player uses it.
#include "config/gift_tables.h"
#include "config/items.h"
#include "config/shop_tables.h"
#include "engine/panels/ui_mgr.h"
#include "engine/texts/language_manager.h"
#include "game/panels/shop.h"
#include "game/ui/widgets.h"
#include "host/steps.h"
#include "host/ui/ui.h"
#include "rules/heroes/diary_data.h"
#include "rules/player_data.h"
#include "rules/player_data_manager.h"
#include "rules/shop/shop_data.h"
#include "shop/boxes/shop_boxes.h"
#include "shop/store/shop_cells.h"
#include "tests/harness.h"
#include "tests/panel_texts.h"
#include <gtest/gtest.h>

using namespace TessaryGame;

namespace {

using Item::Badges, Item::Glints;

// Drives the shop's panels in a running game and checks what purchases leave in the player's
// records: item counts, the list of bought gifts, the state of the free box. SetUp starts a new
// Game for each test, which then steers it by taps and waits. Some taps find a widget by its path;
// others go to a point of the screen that was measured beforehand and stay there while panels come
// and go, as a hasty thumb does. The waits are part of each case, because whether a repeated tap
// counts depends on the time between taps.
struct Shop : testing::Test
{
	Game game;

	void SetUp() override { game.Start(); }
	static double Count(int item) { return PlayerDataManager::GetItemNum(item); }
	string Said(const string& path)
	{
		const Object* const text = game.Find(path);
		return text ? text->Find<Text>()->Get() : "";
	}
	// Goes through the two panels that follow an opened box. A failed ASSERT leaves only this
	// helper, so the test is marked as failed but runs on in its caller.
	void CloseBox()
	{
		ASSERT_TRUE(game.WaitFor("ShopPopHopelPanel/btnSkip"));
		game.Tap("ShopPopHopelPanel/btnSkip");
		ASSERT_TRUE(game.WaitFor("ShopPopSummaryPanel/btnGive"));
		game.Tap("ShopPopSummaryPanel/btnGive");
		game.Wait(1);
	}
	void OpenFreeBox()
	{
		UIMgr::ShowPanel<ShopPopBoxPanel>(ShopPopBoxData(100001));
		game.Wait(0.6f);
	}
};

}

// Three openings of one box meet three states: free, for a film, and waiting. The first two pay 3
// badges each, so the count goes from n to n + 3 to n + 6.
TEST_F(Shop, TheFreeBoxFromThePressToTheCountedItems)
{
	const double badges = Count(Badges);
	OpenFreeBox();
	game.Tap("ShopPopBoxPanel/btnTouch");
	// Counted before the box is closed and again after it: the press itself pays, and closing must
	// not pay a second time.
	EXPECT_EQ(Count(Badges), badges + 3);
	CloseBox();
	EXPECT_EQ(Count(Badges), badges + 3);

	OpenFreeBox();
	EXPECT_TRUE(game.Find("ShopPopBoxPanel/film")) << "once more for a film";
	game.Tap("ShopPopBoxPanel/btnTouch");
	ASSERT_TRUE(game.WaitFor("fakeAd"));
	EXPECT_EQ(Count(Badges), badges + 3);
	game.Wait(6.2f);
	EXPECT_EQ(Count(Badges), badges + 6) << "after the film";
	CloseBox();

	OpenFreeBox();
	EXPECT_TRUE(game.Find("ShopPopBoxPanel/wait"));
	game.Tap("ShopPopBoxPanel/closeButton");
	// Four hours are far more than the five minutes after which the game loads again, so it gets
	// three seconds to come back before the flag is read.
	game.Leave(4 * 3600);
	game.Wait(3);
	EXPECT_TRUE(PlayerDataManager::shopData().openSaveBox.isFreeOpenbox);
}

TEST_F(Shop, GlintsBuyBoxesAndCrates)
{
	PlayerDataManager::SetItemNum(Glints, 99);
	UIMgr::ShowPanel<ShopPopBoxSpecialPanel>(ShopPopBoxData(100002));
	game.Wait(0.6f);
	game.Tap("ShopPopBoxSpecialPanel/btnTouch");
	EXPECT_EQ(Count(Glints), 99) << "one is missing";
	EXPECT_TRUE(UIMgr::GetShowUI<ShopPopBoxSpecialPanel>());
	// One glint more than before makes up the price of 100, and the same button now takes them
	// all.
	PlayerDataManager::SetItemNum(Glints, 100);
	game.Tap("ShopPopBoxSpecialPanel/btnTouch");
	EXPECT_EQ(Count(Glints), 0);
	CloseBox();

	const double courage = Count(1003);
	// The glints are at 0 by now, so the crate can only be paid for with this one item.
	PlayerDataManager::AddItemNum(3121, 1);
	UIMgr::ShowPanel<ShopSupplyCratelBoxPanel>(ShopSupplyCratelBoxData(400001));
	game.Wait(0.6f);
	game.Tap("ShopSupplyCratelBoxPanel/BtnBuy");
	EXPECT_GT(Count(1003), courage);
	EXPECT_EQ(Count(3121), 0);
}

// The shelf lies below “Claim”: the next tap opens the same crate again, now with its price under the thumb.
TEST_F(Shop, WhoGoesOnTappingAfterClaimingACrateDoesNotPayForAnother)
{
	PlayerDataManager::SetItemNum(Glints, 1000);
	PlayerDataManager::AddItemNum(3121, 1);
	UIMgr::ShowPanel<ShopSupplyCratelBoxPanel>(ShopSupplyCratelBoxData(400001));
	game.Wait(0.6f);
	game.Tap("ShopSupplyCratelBoxPanel/BtnBuy");
	game.Wait(0.5f);
	EXPECT_EQ(Count(3121), 0);
	// The item is used up, so from here on the button would take glints; 1000 of them are there to
	// be lost.
	UIMgr::ShowPanel<ShopSupplyCratelBoxPanel>(ShopSupplyCratelBoxData(400001));
	game.Wait(0.5f);
	const vec2 thumb = *PointOf(*game.Find("ShopSupplyCratelBoxPanel/BtnBuy"));
	// These taps come half a second apart and must not count. The one after the loop comes 1.5
	// seconds after the last of them, 0.5 from the loop and 1 from the pause, and buys.
	for(int tap = 0; tap < 3; ++tap)
	{
		game->Tap(thumb);
		game.Wait(0.5f);
	}
	EXPECT_EQ(Count(Glints), 1000);
	game.Wait(1);
	game->Tap(thumb);
	game.Wait(0.2f);
	EXPECT_LT(Count(Glints), 1000) << "after a pause he means it";
}

TEST_F(Shop, WhoGoesOnTappingAfterClaimingACrateBuysNoGlintsBelowIt)
{
	PlayerDataManager::AddItemNum(3121, 1);
	UIMgr::ShowPanel<ShopPanel>(ShopPanelData(true));
	game.Wait(2);
	const double before = Count(Glints);
	// Measured before the crate's panel covers the shop, so that the later taps hit the button for
	// glints beneath it.
	const vec2 price = *PointOf(*game.Find("diamondGirdTab/btnBuy"));
	UIMgr::ShowPanel<ShopSupplyCratelBoxPanel>(ShopSupplyCratelBoxData(400001));
	game.Wait(1);
	game.Tap("ShopSupplyCratelBoxPanel/BtnBuy");
	for(int tap = 0; tap < 4; ++tap)
	{
		// The taps fall 0.2, 0.7, 1.2 and 1.7 seconds after the crate was claimed.
		game.Wait(tap == 0 ? .2f : .5f);
		game->Tap(price);
	}
	game.Wait(.2f);
	EXPECT_EQ(Count(Glints), before);
	game.Wait(1);
	game->Tap(price);
	game.Wait(2);
	EXPECT_GT(Count(Glints), before) << "after a pause he means it";
}

// On the shelf and in their window.
TEST_F(Shop, CratesLookLikeThoseThatAreWon)
{
	UIMgr::ShowPanel<ShopPanel>(ShopPanelData(ShopOpenType::Supply));
	game.Wait(1);
	const auto shelf = game.Find("ShopPanel/supplyCrateTab")->FindAll<ShopSupplyCrateBoxCell>(true);
	const auto& crates = SupplyCrate_Manage::DataArray();
	// The loop pairs cells with table rows by their index, so a different number has to stop the
	// test here.
	ASSERT_EQ(shelf.size(), crates.size());
	for(size_t i = 0; i < crates.size(); ++i)
	{
		const string won = BigItemIcon(crates[i].ItemId).Name();
		EXPECT_EQ(shelf[i]->object.FindBelow("crateImg")->Get<Image>()->picture.Name(), won);
		UIMgr::ShowPanel<ShopSupplyCratelBoxPanel>(ShopSupplyCratelBoxData(crates[i].ID));
		EXPECT_EQ(game.Find("ShopSupplyCratelBoxPanel/crateImg")->Get<Image>()->picture.Name(), won);
		UIMgr::HideUI<ShopSupplyCratelBoxPanel>();
	}
}

TEST_F(Shop, TwoTapsBuyOnePackOfGlints)
{
	UIMgr::ShowPanel<ShopPanel>(ShopPanelData(true));
	game.Wait(2);
	// Taps one place the given number of times, 0.2 seconds apart, and returns how many glints
	// that brought.
	const auto buy = [&](int taps) {
		const double before = Count(Glints);
		const vec2 pack = *PointOf(*game.Find("diamondGirdTab/btnBuy"));
		for(int i = 0; i < taps; ++i)
		{
			game->Tap(pack);
			game.Wait(.2f);
		}
		game.Wait(2);
		return Count(Glints) - before;
	};
	// A first purchase brings 80 + 80 = 160. If the second tap bought as well, it would be 160 +
	// 80 = 240.
	EXPECT_EQ(buy(2), 160) << "80, and as many for the first time";
	EXPECT_EQ(buy(1), 80);
}

TEST_F(Shop, WhoTapsTwiceOnItsButtonsOnlyOpensIt)
{
	for(const char* const button : {"HomePagePanel/shopBtn", "HomePagePanel/goldBtn"})
	{
		// Measured before the shop opens: the second tap lands on whatever the shop shows at that
		// place a quarter of a second later.
		const vec2 thumb = *PointOf(*game.Find(button));
		game->Tap(thumb);
		game.Wait(0.25f);
		game->Tap(thumb);
		game.Wait(1);
		EXPECT_TRUE(UIMgr::GetShowUI<ShopPanel>());
		EXPECT_FALSE(game.Find("ShopQuestionPanel")) << "its help";
		EXPECT_TRUE(PlayerDataManager::shopData().giftDic.empty()) << "a gift for 8.99 lies there";
		UIMgr::HideUI<ShopPanel>();
		game.Wait(1);
	}
}

// The glints of the home page lie behind its cross, and they lead back here.
TEST_F(Shop, TwoTapsOnItsCrossCloseIt)
{
	// Two rhythms, since the second tap may meet the closing shop or what lies behind it.
	for(const float between : {0.1f, 0.35f})
	{
		UIMgr::ShowPanel<ShopPanel>();
		game.Wait(1);
		const vec2 cross = *PointOf(*game.Find("ShopPanel/btnBack"));
		game->Tap(cross);
		game.Wait(between);
		game->Tap(cross);
		game.Wait(1);
		EXPECT_FALSE(UIMgr::GetShowUI<ShopPanel>()) << between;
	}
}

TEST_F(Shop, TwoTapsOnAGiftLeaveTheNextOneThatMovesUp)
{
	UIMgr::ShowPanel<ShopPanel>(ShopPanelData(ShopOpenType::Supply));
	game.Wait(1);
	// The list has to be moved and at rest before the gift is measured, or the taps would go to a
	// place it has left.
	game.Find("ShopPanel/scroll")->Get<Scroll>()->SetAt({0, 0.4f});
	game.Wait(0.5f);
	const auto gifts = game.Find("ShopPanel/limitedGiftTab")->FindAll<ShopDiamondGift>(true);
	const vec2 second = *PointOf(*gifts.at(1)->object.FindBelow("btnTouch"));
	// The first tap buys 200002, and the next gift takes its place. The second tap, a tenth of a
	// second later, must not buy that one; after two seconds the same place sells it.
	for(int tap = 0; tap < 2; ++tap)
	{
		game->Tap(second);
		game.Wait(0.1f);
	}
	EXPECT_EQ(PlayerDataManager::shopData().giftDic, std::vector<int>{200002});
	game.Wait(2);
	game->Tap(second);
	EXPECT_EQ(PlayerDataManager::shopData().giftDic.size(), 2u);
}

TEST_F(Shop, ACardHasABadgeThatPaysOnceADay)
{
	UIMgr::ShowPanel<ShopDiamondMedalPanel>(ShopPopMedalData(300001));
	game.Wait(0.6f);
	game.Tap("ShopDiamondMedalPanel/btnTouch");
	game.Wait(2);
	UIMgr::HideUI<ShopDiamondMedalPanel>();
	game.Wait(1.5f);
	// Read only after the card has been bought, so that whatever the purchase brings is not mixed
	// with the 60 of the badge.
	const double glints = Count(Glints);
	game.Tap("diamondMedal/iconBtn");
	game.Wait(0.6f);
	game.Save("badge.png");
	game.Tap("HomePagePanel/getBtn");
	EXPECT_EQ(Count(Glints), glints + 60);
	game.Wait(3);
	EXPECT_FALSE(game.Find("HomePagePanel/getBtn"));
	game->Tap({540, 500});
	game.Wait(0.2f);
	EXPECT_FALSE(game.Find("HomePagePanel/BgObj")) << "a press beside it closes it";
}

// Every shelf in every language, on the shortest screen.
TEST_F(Shop, WordsFitInEveryLanguage)
{
	PlayerDataManager::AddItemNum(Glints, 5000);
	PlayerDataManager::g_playerData().curChapterID = 4;
	PlayerDataManager::diaryManageData().nowDiaryID = 1001;
	// Each panel goes with the data it is opened with; the help takes none.
	const std::pair<const char*, PanelData> panels[]{{"ShopPanel", ShopPanelData()},
	    {"ShopPopBoxPanel", ShopPopBoxData(100001)}, {"ShopDiaryBoxPanel", ShopPopBoxData(100103)},
	    {"ShopSupplyCratelBoxPanel", ShopSupplyCratelBoxData(400003)}, {"ShopQuestionPanel", {}},
	    {"ShopDiamondMedalPanel", ShopPopMedalData(300001)}, {"ShopAdMedalPanel", ShopPopMedalData(300002)},
	    {"ShopCityMedalPanel", ShopPopMedalData(300003)}};
	for(const auto& [panel, data] : panels) PanelTexts::Check(game, panel, data);
}
