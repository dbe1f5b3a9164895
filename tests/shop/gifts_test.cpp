// Gift packs as a player sees them.
#include "config/gift_tables.h"
#include "config/items.h"
#include "engine/panels/ui_mgr.h"
#include "engine/texts/language_manager.h"
#include "game/gift_triggers.h"
#include "game/panels/shop.h"
#include "host/steps.h"
#include "host/ui/ui.h"
#include "map/world/map_manager.h"
#include "rules/camp/chapter_base.h"
#include "rules/camp/fuel.h"
#include "rules/player_data_manager.h"
#include "rules/shop/gift_packs.h"
#include "tests/harness.h"
#include "tests/panel_texts.h"
#include <gtest/gtest.h>

using namespace TessaryGame;

namespace {

using Item::Glints;
enum
{
	RoadBundle = 1001,
	DiggersKit = 1002, // three times
	FullCellar = 1003
};

// SetUp fills the player's data with three direct packs, the choice of three and the chain, so a
// test has only to open the panel it is about. Purchases are then judged by the glints gained and
// by what is left of the offer in the data.
struct Gifts : testing::Test
{
	Game game;

	void SetUp() override
	{
		game.Start();
		for(const int id : {RoadBundle, DiggersKit, FullCellar}) Packs().AddGiftPackInfo(id);
		PlayerDataManager::payGiftPackData().InitMultipleChoice();
		PlayerDataManager::payGiftPackData().InitastralAccumulate();
		ShownGiftPacks() = {true, true, true};
	}
	static DirectGiftPackData& Packs() { return PlayerDataManager::payGiftPackData().directGiftPackData; }
	static double Count(int item) { return PlayerDataManager::GetItemNum(item); }

	// The middle of the screen holds this pack's words.
	bool IsInView(int id)
	{
		// The name is translated as on the panel, so the comparison works in the language the game
		// is running in.
		const string name = LanguageManager::GetTranstion(DirectGiftPack_Manage::GetDataByID(id)->Name);
		const Object& panel = *game.Find("DirectGiftPackPanel");
		// The words of several packs can be in the panel at once. The text with this name is
		// picked first, and its distance from the panel's middle then decides. If no text matches,
		// the pack is not in view.
		for(const Text* text : panel.FindAll<Text>(true))
			if(text->Get() == name) return std::abs(text->object.WorldPosition().x - panel.WorldPosition().x) < 1;
		return false;
	}
};

}

TEST_F(Gifts, TheCarouselTurnsAndSells)
{
	// The carousel opens at the pack asked for, not at its first. This one has FullCellar to its
	// right, and nothing comes after that.
	GlobeFunction::OpenGiftPack(DiggersKit, false);
	game.Wait(0.5f);
	EXPECT_TRUE(IsInView(DiggersKit));
	game.Save("carousel.png");
	game.Tap("DirectGiftPackPanel/rightBtn");
	game.Wait(0.5f);
	EXPECT_TRUE(IsInView(FullCellar));
	EXPECT_FALSE(game.Find("DirectGiftPackPanel/rightBtn")) << "the last one";
	// The finger moves from left to right, which brings back the pack before.
	game->Drag({200, 900}, {900, 900}, 0.3f);
	game.Wait(0.5f);
	EXPECT_TRUE(IsInView(DiggersKit));

	const double glints = Count(Glints);
	const Object& panel = *game.Find("DirectGiftPackPanel");
	// Other pages can have a buyBtn too, so the name alone would not do. The button in the middle
	// is told apart by the same distance of less than 1 that IsInView uses.
	for(Button* button : panel.FindAll<Button>(true))
		if(button->object.name == "buyBtn" && std::abs(button->object.WorldPosition().x - panel.WorldPosition().x) < 1)
			game->Tap(button->object);
	EXPECT_EQ(Count(Glints), glints + 100);
	// The count is what remains: one of three purchases is made, so 2 are left.
	EXPECT_EQ(Packs().Find(DiggersKit)->count, 2);
	game.Wait(1);
	EXPECT_FALSE(UIMgr::GetShowUI<DirectGiftPackPanel>());

	UIMgr::ShowPanel<DirectGiftPackPanel>();
	game.Wait(1);
	// The panel is opened before the two days pass, so it has to notice by itself that its offers
	// have ended.
	game->PassTime(2 * 86400);
	game.Wait(2);
	EXPECT_FALSE(UIMgr::GetShowUI<DirectGiftPackPanel>()) << "their time is over";
	EXPECT_TRUE(Packs().OffersHere().empty());
}

TEST_F(Gifts, OneOfThreeEndsTheOffer)
{
	UIMgr::ShowPanel<MultipleChoicePanel>();
	game.Wait(0.6f);
	game.Tap("MultipleChoicePanel/boxBtn");
	ASSERT_TRUE(game.Find("MultipleChoicePanel/BoxRewardView"));
	// One press closes just the view of the box. The panel behind it must stay, since its buyBtn
	// is tapped next.
	game->Press(Key::Back);
	EXPECT_FALSE(game.Find("MultipleChoicePanel/BoxRewardView")) << "the key closes what lies in front";

	const double glints = Count(Glints);
	game.Tap("MultipleChoicePanel/buyBtn");
	EXPECT_EQ(Count(Glints), glints + 300);
	EXPECT_TRUE(game.WaitFor("ShopPopHopelPanel")) << "there was a box in it";
	EXPECT_FALSE(PlayerDataManager::payGiftPackData().HasMultipleChoice());
	EXPECT_FALSE(UIMgr::GetShowUI<MultipleChoicePanel>());
}

TEST_F(Gifts, TheChainMovesUpAndItsEndClosesIt)
{
	// A reference, so curFirstId is read afresh at each check and shows how far the chain has
	// come.
	const auto& chain = *PlayerDataManager::payGiftPackData().astralAccumulateGiftPackData;
	UIMgr::ShowPanel<AstralAccumulatePanel>();
	game.Wait(0.6f);
	game.Save("chain.png");
	const double glints = Count(Glints);
	game.Tap("AstralAccumulatePanel/buyBtn");
	// The data moves on with the tap, the picture only later. A second tap in between must not buy
	// the next link, so the gain stays at 30. After the wait that link brings 200 more, 230 in
	// all.
	EXPECT_EQ(chain.curFirstId, 1002) << "before anything has moved";
	game.Tap("AstralAccumulatePanel/buyBtn");
	EXPECT_EQ(Count(Glints), glints + 30) << "not twice";
	game.Wait(5);
	game.Save("moved.png");
	game.Tap("AstralAccumulatePanel/buyBtn");
	EXPECT_EQ(Count(Glints), glints + 230);
	game.Wait(5);
	game->PassTime(3 * 86400);
	game.Wait(2);
	EXPECT_FALSE(UIMgr::GetShowUI<AstralAccumulatePanel>());
}

TEST_F(Gifts, WhoGoesOnTappingAfterAFreeOneBuysNothing)
{
	UIMgr::ShowPanel<AstralAccumulatePanel>();
	game.Wait(1);
	const double glints = Count(Glints);
	const vec2 thumb = *PointOf(*game.Find("AstralAccumulatePanel/buyBtn"));
	// Fourteen taps, .5 apart, last 7 in all. That is longer than the wait of 5 after which the
	// test above could buy the next link, so it is the tapping that holds the purchase back and
	// not the movement alone.
	for(int tap = 0; tap < 14; ++tap)
	{
		game->Tap(thumb);
		game.Wait(.5f);
	}
	EXPECT_EQ(Count(Glints), glints + 30);
	// With the .5 after the last tap this makes a pause of 1.5, enough for the next tap to count.
	game.Wait(1);
	game->Tap(thumb);
	EXPECT_EQ(Count(Glints), glints + 230) << "after a pause he means it";
}

TEST_F(Gifts, WhoComesBackIsOfferedOneThingAndNotAtOnce)
{
	PlayerDataManager::GetCurChapter().taskRewardNum = 1; // who has done nothing yet is offered nothing
	// Two packs are left waiting, so the end of the test can show that just one of them comes by
	// itself.
	for(const int pack : {1013, 1016}) // he left before they showed themselves
	{
		GlobeFunction::GiftOpenCheck(pack);
		GlobeFunction::GiftIsNew(pack);
	}
	PlayerDataManager::AddItemNum(BurningFuel().item, 1e6);
	PlayerDataManager::GetCurChapter().radIsOpenMin = true;
	game.Restart();
	game.Wait(8);
	EXPECT_FALSE(game.Find("DirectGiftPackPanel")) << "first he looks at his camp";
	// The finger stays on the screen for the whole 5, during which no panel may open under it.
	game->Drag(ScreenSize() * .5f, ScreenSize() * .6f, 5);
	EXPECT_FALSE(game.Find("DirectGiftPackPanel")) << "nor does it come into his hand";
	// From here one hindrance at a time is set and lifted before the next, so each absence has a
	// single cause.
	MapManager::Instance()->hazeValue = 60;
	game.Wait(6);
	EXPECT_FALSE(game.Find("DirectGiftPackPanel")) << "nor while people fall ill of the air";
	MapManager::Instance()->hazeValue = 0;
	PlayerDataManager::GetCurChapter().radIsOpenMin = false;
	game.Wait(6);
	EXPECT_FALSE(game.Find("DirectGiftPackPanel")) << "nor while the lamp is out";
	PlayerDataManager::GetCurChapter().radIsOpenMin = true;
	MapManager::Instance()->RepairBuild(1);
	ASSERT_TRUE(game.WaitFor([] { return !MapManager::Instance()->IsRepairing(); }));
	game.Wait(3);
	EXPECT_FALSE(game.Find("DirectGiftPackPanel")) << "nor over what has just been mended";
	// Nothing stands in the way any more, and no new action is needed: the offer has waited all
	// along.
	EXPECT_TRUE(game.WaitFor("DirectGiftPackPanel", 6));
	UIMgr::HideUI<DirectGiftPackPanel>();
	// The second pack is still waiting. A pause of 15, far longer than the first one needed at the
	// end, must not bring it out.
	game.Wait(15);
	for(const char* const other : {"DirectGiftPackPanel", "MultipleChoicePanel"})
		EXPECT_FALSE(game.Find(other)) << "the others have buttons";
}

TEST_F(Gifts, WordsFitInEveryLanguage)
{
	// These two panels are given the pack they show. Those in the loop below are opened without
	// data.
	PanelTexts::Check(game, "DirectGiftPackPanel", DirectGiftPackPanelData(FullCellar));
	PanelTexts::Check(game, "ActivtyBuffGift", ActivtyBuffGiftViewData(1003));
	for(const char* const panel :
	    {"MultipleChoicePanel", "AstralAccumulatePanel", "PiggyBankPanel", "PurchaseWeaponPanel"})
		PanelTexts::Check(game, panel);
}
