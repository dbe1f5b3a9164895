// An evening in the Night Range, played through its panels.
#include "config/items.h"
#include "engine/panels/ui_mgr.h"
#include "engine/texts/language_manager.h"
#include "host/objects/time.h"
#include "modes/godguns/godguns_scene.h"
#include "rules/events/activity_rotation.h"
#include "rules/godguns/range_income.h"
#include "rules/player_data_manager.h"
#include "tests/harness.h"
#include "tests/panel_texts.h"
#include "tests/player/eyes.h"
#include <gtest/gtest.h>

using namespace TessaryGame;

namespace {

GodGunsSaveData& Save() { return PlayerDataManager::godGunsSaveData(); }
double Has(int item) { return PlayerDataManager::GetItemNum(item); }

}

TEST(NightRange, AnEveningFromTheEntranceToTheWayHome)
{
	Game game;
	game.Start();
	// Begun by hand, so the evening does not depend on the day on which the test runs.
	PlayerDataManager::activeGameManageData().activeGameData1.emplace().Begin(10001);
	PlayerDataManager::AddItemNum(Item::RangeTokens, 40);
	UIMgr::Show("GodGunActivityPanel", {});
	game.Wait(1);
	game.Save("range_entrance.png");
	game.Tap("GodGunActivityPanel/enterBtn");
	ASSERT_TRUE(game.WaitFor("GodGunsMainUI"));
	game.Wait(3);
	game.Save("range_watch.png");

	// Taken before the spin, so that cost and winnings can be judged together.
	const double tokens = Has(Item::RangeTokens);
	game.Tap("GodGunsMainUI/slotsBtn");
	game.Wait(1);
	game.Tap("SlotView/turnBtn");
	game.Wait(2);
	game.Save("range_spin.png");
	game.Tap("SlotView/turnBtn"); // one press, one spin
	// The second press came while the reels were turning. Had it counted, there would be 2 spins
	// and 10 tokens here.
	EXPECT_EQ(Save().playSlotCount, 1);
	EXPECT_EQ(Save().useCoinNum, 5);
	game.Wait(6);
	game.Save("range_won.png");
	// A lower bound, since the spin may have won tokens: with 40 at the start at least 35 are
	// left.
	EXPECT_GE(Has(Item::RangeTokens), tokens - 5);
	game.Wait(3);
	game.Tap("SlotView/helpBtn");
	game.Wait(1);
	game.Save("range_help.png");
	game.Tap("SlotViewHelp/m_closeBtn");
	game.Wait(0.6f);
	game.Tap("SlotView/closeBtn");
	ASSERT_TRUE(game.WaitFor("ActivityGiftPackPanel")) << "after the first spin there is an offer";
	game.Wait(1);
	game.Tap("ActivityGiftPackPanel/closeBtn");
	// Looked for straight after the tap, while the flight is still under way.
	EXPECT_TRUE(game.Find("GodGunsMainUI/effTrans")) << "it flies to the button that opens it again";
	game.Wait(1);

	for(const auto& [button, panel] : {std::pair{"taskBtn", "GunGodTaskPanel"}, {"shopBtn", "GodGunShopView"},
	        {"rewardIconBtn", "IntegralRewardIPanel"}, {"piggyBtn", "PiggyBankPanel"},
	        {"buyWeaponBtn", "PurchaseWeaponPanel"}})
	{
		game.Tap(string("GodGunsMainUI/") + button);
		game.Wait(1);
		EXPECT_TRUE(UIMgr::IsShowing(panel)) << button;
		game.Save(string("range_") + panel + ".png");
		// Each panel has to go before the next button is tapped, or it would lie over it.
		UIMgr::Hide(panel);
		game.Wait(0.6f);
	}

	// No news before the purchase, so the mark that is found afterwards comes from the new weapon.
	EXPECT_FALSE(game.Find("GodGunsMainUI/unlockEff"));
	game.Tap("GodGunsMainUI/buyWeaponBtn");
	game.Wait(1);
	game.Tap("PurchaseWeaponPanel/buyBtn");
	game.Wait(0.7f);
	game.Save("range_new_weapon.png");
	EXPECT_TRUE(game.Find("GodGunsMainUI/unlockEff"));

	// Remembered while the button is still at rest. After the start of the hunt it slides away and
	// could not be found here.
	const host::vec2 shop = player::MiddleOf(*game.Find("GodGunsMainUI/shopBtn"));
	game.Tap("GodGunsMainUI/playBtn");
	game->Tap(shop); // the other thumb is quicker than the button slides away
	game.Wait(.5f);
	// An empty name means that no panel is open over the hunt.
	EXPECT_EQ(player::FrontPanel(), "");
	game.Wait(11.5f);
	game.Save("range_hunt.png");
	// Tapped only when a choice is offered. If none comes within a minute, the check for taken
	// talents fails.
	if(game.WaitFor("TalentSelectView", 60))
	{
		game.Save("range_talents.png");
		game.Tap("TalentSelectView/okBtn");
	}
	game.Wait(1);
	game.Save("range_talent_taken.png");
	EXPECT_FALSE(GodGunsScene::Instance()->Stage()->talents.Taken().empty());
	game.Tap("GodGunsMainUI/pauseBtn");
	game.Wait(1);
	game.Save("range_pause.png");
	game.Tap("GodGunsPause/closebtn");
	game.Wait(1);
	// The back key opens the pause and closes it again, so the hunt runs on after this loop.
	for(const bool pauses : {true, false})
	{
		game->Press(Key::Back);
		game.Wait(1);
		EXPECT_EQ(game.Find("GodGunsPause") != nullptr, pauses);
	}
	game.Tap("GodGunsMainUI/pauseBtn");
	// Fifteen minutes away with the pause open, so two panels lie over each other when he comes
	// back.
	game.Leave(900);
	// The news of his absence lies on top and the pause beneath it. Time stands still until the
	// back key has closed both.
	for(const char* const front : {"GodGunOffLinePanel", "GodGunsPause"})
	{
		game.Wait(1);
		EXPECT_EQ(player::FrontPanel(), front);
		EXPECT_EQ(Time::Scale(), 0) << "the hunt waits";
		game->Press(Key::Back);
	}
	EXPECT_EQ(Time::Scale(), 1);
	// Set right before the end, so that the win takes him from 1005 to 1006, where a new weapon is
	// due.
	Save().maxCheckPointID = 1005;
	GodGunsScene::Instance()->Stage()->EndGame();
	ASSERT_TRUE(game.WaitFor("VictoryView"));
	game.Wait(2);
	// The mark waits while the result is shown and has to appear within two seconds after it is
	// closed.
	EXPECT_FALSE(game.Find("GodGunsMainUI/unlockEff")) << "not behind the news";
	game.Save("range_won_hunt.png");
	EXPECT_EQ(Save().maxCheckPointID, 1006);
	game.Tap("VictoryView/okBtn");
	ASSERT_TRUE(game.WaitFor("playBtn"));
	EXPECT_TRUE(game.WaitFor("GodGunsMainUI/unlockEff", 2)) << "the nail gun comes with stage 6";
	game.Wait(0.3f);
	game.Save("range_nail_gun.png");
	game.Wait(1);

	// The key opens the question, takes it back and opens it again. The odd number of presses
	// leaves it open for the tap that follows.
	for(const bool asks : {true, false, true})
	{
		game->Press(Key::Back);
		game.Wait(1);
		EXPECT_EQ(game.Find("HomeTipView") != nullptr, asks);
	}
	game.Save("range_home.png");
	game.Tap("HomeTipView/okBtn");
	ASSERT_TRUE(game.WaitFor("HomePagePanel"));
	// Measured before he leaves, so the later check sees all that the hour away has brought.
	const double gold = Has(Item::RangeGold);
	game.Leave(3600);
	ASSERT_TRUE(game.WaitFor("OffLinePanel")) << "the camp comes first";
	UIMgr::HideAllUI(false);
	game.Wait(1);
	UIMgr::Show("GodGunActivityPanel", {});
	game.Wait(1);
	game.Tap("GodGunActivityPanel/enterBtn");
	ASSERT_TRUE(game.WaitFor("GodGunOffLinePanel"));
	game.Wait(1);
	game.Save("range_away.png");
	// Checked while the panel is still open: the gold is already his, and the panel only tells him
	// of it.
	EXPECT_GT(Has(Item::RangeGold), gold) << "paid before anybody looks";
	game.Tap("GodGunOffLinePanel/closeButton");
	ASSERT_TRUE(game.WaitFor("RewardPanel"));
	// The hunt is begun while the reward is still open. Whatever waits for the reward to close
	// would now come up over the hunt.
	game.Tap("GodGunsMainUI/playBtn");
	UIMgr::Hide("RewardPanel");
	game.Wait(1);
	EXPECT_EQ(player::FrontPanel(), "") << "no offer covers a hunt that has just begun";
	for(const string& error : game.Errors()) ADD_FAILURE() << error;
}

// Goes straight into the scene without the entrance panel and starts the first hunt. An assertion
// that fails here returns to the test, which then runs on.
static void BeginHunt(Game& game)
{
	game.Start();
	Save().Begin(1001);
	GodGunsScene::Enter();
	ASSERT_TRUE(game.WaitFor("GodGunsMainUI"));
	game.Wait(1);
	game.Tap("GodGunsMainUI/playBtn");
}

TEST(NightRange, AnArrowPointsAtTheBossOnlyWhenHeIsOutOfSight)
{
	constexpr float aside = 9, faraway = 40;
	// Upright and on its side, each with a game of its own.
	for(const host::ivec2 phone : {host::ivec2(1080, 1920), host::ivec2(1920, 1080)})
	{
		Game game({.pixels = phone});
		BeginHunt(game);
		GodGunsStage& hunt = *GodGunsScene::Instance()->Stage();
		// The condition also plays: each time it is asked it takes an offered talent and kills
		// everyone but the boss. Before he comes Boss() is null, so all of them fall, and the hunt
		// gets to him sooner.
		ASSERT_TRUE(game.WaitFor(
		    [&] {
			    if(host::Object* const choice = game.Find("TalentSelectView/okBtn")) game->Tap(*choice);
			    hunt.field.monsters.Each([&](BaseAnimal& murk) {
				    if(&murk != hunt.Boss()) murk.Dead();
			    });
			    return hunt.Boss() != nullptr;
		    },
		    90));
		// Puts all monsters, the boss among them, at a distance to the right of the hero, and
		// gives the place of the arrow as a share of the screen's width. 0 means that there is no
		// arrow.
		const auto arrowAt = [&](float distance) {
			hunt.field.monsters.Each(
			    [&](BaseAnimal& murk) { murk.position = hunt.hero->position + vec3(distance, 0, 0); });
			// Long enough for the arrow to follow, too short for the boss to walk far.
			game.Wait(.02f);
			const host::Object* const arrow = game.Find("GodGunsMainUI/MapItemPoint");
			return arrow ? player::MiddleOf(*arrow).x / host::ScreenSize().x : 0;
		};
		EXPECT_GT(arrowAt(faraway), .85f) << "at the edge";
		// At 9 units the boss is out of sight on the upright phone, which needs the arrow, and in
		// sight on the other, which must not show one.
		EXPECT_EQ(arrowAt(aside) == 0, phone.x > phone.y) << "a phone on its side shows more";
	}
}

// Every second stage has tokens, every fifth one glints.
TEST(NightRange, AWonHuntShowsAllThatItBrought)
{
	// The tenth stage is both a second and a fifth one, so one win brings tokens and glints
	// together.
	constexpr int tenth = 1010;
	Game game;
	game.Start();
	Save().Begin(1001);
	Save().maxCheckPointID = tenth;
	GodGunsScene::Enter();
	ASSERT_TRUE(game.WaitFor("GodGunsMainUI"));
	game.Wait(1);
	// Kept from before the win. The differences have to be the very numbers on the panel, tokens
	// first and glints second.
	const double tokens = Has(Item::RangeTokens), glints = Has(Item::Glints);
	GodGunsScene::Instance()->BeginGame();
	GodGunsScene::Instance()->Stage()->EndGame();
	ASSERT_TRUE(game.WaitFor("VictoryView"));
	game.Wait(2);
	game.Save("range_won_all.png");
	vector<double> shown;
	for(const Text* const amount : game.Find("VictoryView/alsoWon")->FindAll<Text>(true))
		shown.push_back(player::AmountIn(amount->Get()));
	EXPECT_EQ(shown, (vector{Has(Item::RangeTokens) - tokens, Has(Item::Glints) - glints}));
}

TEST(NightRange, TheWeaponInHisHandIsInSight)
{
	Game game;
	game.Start();
	Save().Begin(1001);
	for(const int weapon : {GodGunsSaveData::packWeapon, GodGunsSaveData::firstWeapon}) // the last and the first
	{
		// Unlocked and taken into the hand before the scene is entered, so that the list has to
		// open at the right card by itself.
		Save().UnlockWeapons(weapon);
		Save().useWeaponsID = weapon;
		GodGunsScene::Enter();
		ASSERT_TRUE(game.WaitFor("playBtn"));
		game.Wait(1);
		// There is no template in this list: the first weapon is child 0.
		const Object& card = *game.Find("weaponCardList")->Child(weapon - GodGunsSaveData::firstWeapon);
		EXPECT_TRUE(player::IsInReach(*card.FindBelow("upgradeBtn"))) << weapon;
	}
}

// The next hunt begins only when he has seen how this one ended.
TEST(NightRange, AThumbThatStillSteersDoesNotCloseTheResult)
{
	Game game;
	BeginHunt(game);
	game.Wait(1);
	const host::vec2 stick = player::MiddleOf(*game.Find("GodGunsMainUI/joystick"));
	// One short push of the stick: .1 seconds down and .1 up, with the same finger and at the same
	// spot.
	const auto steer = [&] {
		game->TouchDown(1, stick);
		game.Wait(.1f);
		game->TouchUp(1);
		game.Wait(.1f);
	};
	steer();
	GodGunsScene::Instance()->Stage()->EndGame();
	game.Wait(.1f);
	// The button is out of reach right after the end, so that a running push can't hit it.
	EXPECT_FALSE(player::IsInReach(*game.Find("VictoryView/okBtn"))) << "what does not answer yet does not show";
	// Three pushes take .6 seconds. About .7 seconds after the end the result still has to be in
	// front.
	for(int push = 0; push < 3; ++push) steer();
	EXPECT_EQ(player::FrontPanel(), "VictoryView");
	game.Wait(1);
	// A second later the same push counts as an answer and closes the result.
	steer();
	EXPECT_TRUE(game.WaitFor("playBtn"));
}

TEST(NightRange, TheStickComesToTheThumbWhereverItLands)
{
	Game game;
	BeginHunt(game);
	game.Wait(1);
	const host::Object& stick = *game.Find("GodGunsMainUI/joystick");
	// The resting place is kept as a value, since the stick itself is about to move. The thumb
	// lands well away from it, at a fifth of the width and two fifths of the height.
	const host::vec2 rest = player::MiddleOf(stick), thumb = host::ScreenSize() * host::vec2(.2f, .4f);
	game->TouchDown(1, thumb);
	game.Wait(.1f);
	EXPECT_LT(glm::distance(player::MiddleOf(stick), thumb), 1);
	game->TouchMove(1, thumb + host::vec2(0, 200));
	game.Wait(.1f);
	// 200 units upwards count as nearly a full push.
	EXPECT_GT(GodGunsScene::Instance()->push.y, .9f);
	game->TouchUp(1);
	game.Wait(.1f);
	// Letting go ends the push completely and sends the stick back to where it was.
	EXPECT_EQ(GodGunsScene::Instance()->push, host::vec2(0));
	EXPECT_LT(glm::distance(player::MiddleOf(stick), rest), 1);
}

TEST(NightRange, WhoWasAwayAtItsEndIsToldWhatHeHasReached)
{
	Game game;
	game.StartIn(3);
	game.Wait(2);
	// Marks him as someone who has played; the points below then count as his own.
	Save().isFirstPlayGunGod = false;
	// Just what the table asks for the third step, which the panel later shows as 3 of 24.
	PlayerDataManager::AddItemNum(Item::RangePoints, RangePoints().At(3).need);
	// Four days away are enough for the Night Range to end without him.
	game.Leave(4 * 86400);
	game.Wait(2);
	game.Tap("OffLinePanel/takeBtn");
	ASSERT_TRUE(game.WaitFor("ActivityEndRewardsPanel"));
	game.Wait(1);
	game.Save("range_over.png");
	EXPECT_EQ(game.Find("ActivityEndRewardsPanel/rewardPorgressText")->Get<Text>()->Get(), "3/24");
	// The back key does not lose the rewards: they are handed out just as with the button.
	game->Press(Key::Back);
	ASSERT_TRUE(game.WaitFor("RewardPanel"));
	EXPECT_TRUE(game.WaitFor("HomePagePanel/logisticbtn")) << "the Parcel Yard follows";
	for(const string& error : game.Errors()) ADD_FAILURE() << error;
}

TEST(NightRange, WordsFitInEveryLanguage)
{
	Game game;
	game.Start();
	Save().Begin(1001);
	PlayerDataManager::AddItemNum(Item::RangeGold, 1.23e15);
	GodGunsScene::Enter();
	ASSERT_TRUE(game.WaitFor("GodGunsMainUI"));
	GodGunsScene::Instance()->BeginGame();
	// Shows one panel, looks for words that do not fit, and puts it away before the next. If it
	// does not open, the assertion leaves only this lambda and the remaining panels are still
	// checked.
	const auto check = [&](const string& panel) {
		UIMgr::Show(panel, {});
		game.Wait(1);
		const host::Object* const shown = game.Find(panel);
		ASSERT_TRUE(shown) << panel;
		EXPECT_EQ(PanelTexts::Faults(*shown), "") << panel << " in " << LanguageManager::GetLanguageType();
		game.Save(panel + LanguageManager::GetLanguageType() + ".png");
		UIMgr::Hide(panel);
		game.Wait(0.5f);
	};
	for(const char* const language : PanelTexts::Languages)
	{
		// The language is changed while no checked panel is open, so each of them is shown anew
		// with the new words.
		LanguageManager::LoadLanguage(language);
		for(const char* const panel : {"GodGunActivityPanel", "GunGodTaskPanel", "GodGunShopView",
		        "IntegralRewardIPanel", "SlotView", "SlotViewHelp", "TalentSelectView", "HomeTipView", "VictoryView"})
			check(panel);
	}
}
