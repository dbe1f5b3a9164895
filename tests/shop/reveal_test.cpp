// Boxes open before the player's eyes. Whatever happens meanwhile, he has what was in them, once.
#include "config/items.h"
#include "engine/panels/ui_mgr.h"
#include "game/game_scene_manager.h"
#include "game/panels/shop.h"
#include "game/reward_grant.h"
#include "host/objects/scene.h"
#include "host/ui/ui.h"
#include "rules/heroes/hero_save_data.h"
#include "rules/player_data_manager.h"
#include "tests/harness.h"
#include <gtest/gtest.h>

using namespace TessaryGame;

namespace {

using Item::Badges, Item::Courage;
enum
{
	PedlarsBox = 100002, // 45 minutes of courage, 8 badges, two heroes
	ScrapBox = 100101 // two fragments of the diary
};

// Open hands over a reward and starts its reveal, and ended counts the rewards whose reveal has
// been closed. Balances are compared with those from before, to show that the reveal itself adds
// nothing.
struct Reveal : testing::Test
{
	Game game;
	int ended = 0;

	void SetUp() override { game.Start(); }
	void Open(const OrderedMap<int, double>& reward)
	{
		// The callback runs long after Open has returned and uses the fixture through this. It
		// counts whole rewards, not boxes.
		GlobeFunction::OpenReward(reward, OpenType::DataAndView, [this] { ++ended; });
	}
	static double Count(int item) { return PlayerDataManager::GetItemNum(item); }
	// Without the panel the answer is empty, which differs from "0", so a reveal that has vanished
	// is not taken for one that is finished.
	string Left() // to be seen
	{
		const Object* const text = game.Find("ShopPopHopelPanel/rewardNumTxt");
		return text ? text->Get<Text>()->Get() : "";
	}
	bool IsOver() { return !UIMgr::GetShowUI<ShopPopHopelPanel>() && !UIMgr::GetShowUI<ShopPopSummaryPanel>(); }
};

}

TEST_F(Reveal, ShowsOneFindWithEachTapThenAllOfThem)
{
	const double badges = Count(Badges);
	Open({{PedlarsBox, 1}});
	EXPECT_EQ(Count(Badges), badges + 8) << "the player has it before he sees it";
	game.Wait(0.2f);
	game.Tap("ShopPopHopelPanel/BtnTouch");
	// The tap came .2 after the start, while the box was falling, and is lost. All four finds, the
	// courage, the badges and two heroes, are still to come.
	game.Wait(1.3f);
	EXPECT_EQ(Left(), "4") << "a box that falls cannot be opened";
	game.Save("box.png");
	for(const char* left : {"3", "2", "1", "0"})
	{
		game.Tap("ShopPopHopelPanel/BtnTouch");
		game.Wait(1.6f);
		game.Save("find" + string(left) + ".png");
		EXPECT_EQ(Left(), left);
	}
	// The last find may be a hero, whose picture has a button of its own. The tap goes to
	// whichever is there.
	game.Tap(game.Find("ShopPopHopelPanel/heroCell") ? "ShopPopHopelPanel/touchBtn" : "ShopPopHopelPanel/BtnTouch");
	ASSERT_TRUE(game.WaitFor("ShopPopSummaryPanel/btnGive", 4));
	game.Wait(1);
	game.Save("all.png");
	// Seeing everything does not end the reward yet. The callback waits for the button of the
	// summary.
	EXPECT_EQ(ended, 0);
	game.Tap("ShopPopSummaryPanel/btnGive");
	game.Wait(1);
	EXPECT_EQ(ended, 1);
	EXPECT_EQ(Count(Badges), badges + 8);
}

TEST_F(Reveal, GoesOnByItselfAndCanBeSkipped)
{
	Open({{PedlarsBox, 1}});
	// Nobody taps here, so each find must come by itself within 12.
	EXPECT_TRUE(game.WaitFor([&] { return Left() == "3"; }, 12));
	EXPECT_TRUE(game.WaitFor([&] { return Left() == "2"; }, 12));
	game.Tap("ShopPopHopelPanel/btnSkip");
	EXPECT_TRUE(game.WaitFor("ShopPopSummaryPanel/btnGive", 4));
}

TEST_F(Reveal, BoxesComeOneAfterTheOther)
{
	Open({{PedlarsBox, 2}});
	// The badges are no box and get no reveal. Two boxes from the first reward and one from this
	// make the three rounds below.
	Open({{ScrapBox, 1}, {Badges, 5}});
	for(int box = 0; box < 3; ++box)
	{
		game.Wait(1);
		// Before the third round the first reward is done, so ended goes 0, 0, 1 and reaches 2
		// after the last summary.
		EXPECT_EQ(ended, box == 2) << "the first reward has ended when its second box is closed";
		game.Tap("ShopPopHopelPanel/btnSkip");
		ASSERT_TRUE(game.WaitFor("ShopPopSummaryPanel/btnGive", 6));
		game.Wait(0.5f);
		game.Save("summary" + std::to_string(box) + ".png");
		game.Tap("ShopPopSummaryPanel/btnGive");
	}
	game.Wait(3);
	EXPECT_TRUE(IsOver());
	EXPECT_EQ(ended, 2);
}

TEST_F(Reveal, AJourneyInterruptsItAndNothingElse)
{
	const double badges = Count(Badges);
	Open({{PedlarsBox, 2}});
	game.Wait(1);
	// The journey closes the first box for good. On arrival the second one opens, and the reward
	// still ends once, with 2 * 8 = 16 badges in all.
	GameSceneManager::Instance()->JumpToChapter(1);
	ASSERT_TRUE(game.WaitFor([] { return ActiveScene() == "JumpScene"; }));
	EXPECT_TRUE(IsOver());
	ASSERT_TRUE(game.WaitFor([] { return ActiveScene() == "Capter_1"; }));
	ASSERT_TRUE(game.WaitFor("ShopPopHopelPanel/btnSkip")) << "the second box";
	game.Tap("ShopPopHopelPanel/btnSkip");
	ASSERT_TRUE(game.WaitFor("ShopPopSummaryPanel/btnGive"));
	game.Tap("ShopPopSummaryPanel/btnGive");
	game.Wait(2);
	EXPECT_EQ(ended, 1);
	EXPECT_EQ(Count(Badges), badges + 16);
}

TEST_F(Reveal, ANewHeroWaitsForWhoIsAway)
{
	constexpr int ivasCard = 3004;
	Open({{ivasCard, 1}});
	ASSERT_TRUE(game.WaitFor("RewardPanel"));
	// The player leaves while the reward is on screen. The hero may show herself only once the
	// scene is back.
	game.Leave(600);
	ASSERT_TRUE(game.WaitFor("GainHeroCradlPanel"));
	EXPECT_EQ(ActiveScene(), "Capter_1") << "she stands before the picture of the loading game";
}

TEST_F(Reveal, ClosingTheGameLosesNothingAndGivesNothingTwice)
{
	const double badges = Count(Badges), courage = Count(Courage);
	Open({{PedlarsBox, 2}});
	// Counted after Open, because the heroes are given at once. The restart must neither lose them
	// nor add more.
	const size_t heroes = PlayerDataManager::heroSaveData().heroDic.Size();
	const double gained = Count(Courage) - courage;
	EXPECT_GT(gained, 0);
	// The reveal is under way when the game closes. After the restart it does not go on, as
	// everything has already been given.
	game.Wait(2);
	game.Restart();
	EXPECT_EQ(Count(Badges), badges + 16);
	EXPECT_EQ(PlayerDataManager::heroSaveData().heroDic.Size(), heroes);
	EXPECT_TRUE(IsOver());
}
