// The popups that every part of the game opens: toast, questions, rewards, and buying what is missing.
#include "config/item_tables.h"
#include "config/items.h"
#include "engine/panels/ui_mgr.h"
#include "engine/texts/language_manager.h"
#include "game/ui/common_popups.h"
#include "game/ui/reward_panel.h"
#include "game/ui/top_bars.h"
#include "home/off_line_panel.h"
#include "host/objects/tree_file.h"
#include "host/ui/styles.h"
#include "host/ui/text_shape.h"
#include "host/ui/ui.h"
#include "rules/item_events.h"
#include "rules/player_data.h"
#include "rules/player_data_manager.h"
#include "rules/time_manager.h"
#include "tests/harness.h"
#include <gtest/gtest.h>

using namespace TessaryGame;

namespace {

// Each test has a game of its own in the first chapter, so items and language set in one do not
// reach another.
struct PopupsTest : testing::Test
{
	Game game;
	void SetUp() override { game.Start(); }

	// All words of a panel stand within what they are written on.
	void ExpectFits(const string& panel)
	{
		game.Wait(0.6f);
		const Object* const shown = game.Find(panel);
		ASSERT_TRUE(shown) << panel;
		const string language = LanguageManager::GetLanguageType();
		for(const Text* text : shown->FindAll<Text>(true))
		{
			// The room is the rectangle of the parent, not that of the text itself. Words of
			// 200x30 in a parent of 180x40 fail by their width alone.
			const vec2 words = text->Shape().size, room = text->object.Parent()->GetRect()->Size();
			EXPECT_TRUE(words.x <= room.x && words.y <= room.y)
			    << language << " " << panel << ": " << text->Get() << " " << words.x << "x" << words.y;
		}
		// The language is part of the name, so the nine rounds do not write over each other's
		// pictures.
		game.Save(panel + language + ".png");
	}
};

}

TEST_F(PopupsTest, WordsFitInEveryLanguage)
{
	constexpr int languages = 9;
	for(int language = 1; language <= languages; ++language)
	{
		// The number in the player's record comes first, then InitLanguage, and the panels after
		// both, so that they open with the words of this round.
		PlayerDataManager::g_playerData().gameLauguage = language;
		LanguageManager::InitLanguage();
		// With no glints BuyItem shows what it has to say to somebody who cannot pay.
		PlayerDataManager::SetItemNum(Item::Glints, 0);
		UIMgr::ShowPanel<TipDialog>(TipDialogData(Words("general.glints_missing", 1250), {}));
		ExpectFits("TipDialog");
		UIMgr::HideUI<TipDialog>();
		UIMgr::ShowPanel<RadNoTimeTips>(RadNoTimeTipsPanelData([] {}));
		ExpectFits("RadNoTimeTips");
		UIMgr::HideUI<RadNoTimeTips>();
		UIMgr::ShowPanel<BuyItem>(BuyItemData({{1004, 1250}, {3002, 48}}, 0));
		ExpectFits("BuyItem");
		UIMgr::HideUI<BuyItem>();
		UICommonPopup::Show(Words("general.cannot_buy_now"));
		ExpectFits("UICommonPopup");
		// The toast is not hidden by hand. Four seconds outlast its two, so it is gone before the
		// next language.
		game.Wait(4);
	}
}

// Counted from the first toast: the second comes at 1.5 seconds and is read at 3, when the first
// would have left; at 5 its own two seconds are over too.
TEST_F(PopupsTest, TheToastStaysTwoSecondsAndTheLastTextWins)
{
	UICommonPopup::Show("first");
	game.Wait(1.5f);
	UICommonPopup::Show("second");
	game.Wait(1.5f);
	EXPECT_EQ(game.Find("UICommonPopup/PopContent_Text")->Get<Text>()->Get(), "second");
	game.Save("toast.png");
	game.Wait(2);
	EXPECT_FALSE(UIMgr::GetShowUI<UICommonPopup>());
	// Checked .6 seconds after it was shown, long before its time is up, so the tap must have
	// closed it.
	UICommonPopup::Show("third");
	game.Wait(0.1f);
	game.Tap("UICommonPopup/CloseBtn");
	game.Wait(0.5f);
	EXPECT_FALSE(UIMgr::GetShowUI<UICommonPopup>()) << "a tap closes it";
}

TEST_F(PopupsTest, TheToastLeavesWithThePanelThatItWasSaidOver)
{
	UIMgr::ShowPanel<BuyItem>(BuyItemData({{1004, 1250}, {3002, 48}}, 0));
	game.Wait(1);
	UICommonPopup::Show("here");
	game.Wait(0.5f);
	EXPECT_TRUE(UIMgr::GetShowUI<UICommonPopup>());
	// The toast is 1.1 seconds old at the check below, so it has not simply run out; it went
	// because its panel did.
	UIMgr::HideUI<BuyItem>();
	game.Wait(0.6f);
	EXPECT_FALSE(UIMgr::GetShowUI<UICommonPopup>());

	UIMgr::Show("ChapterTaskPanel", {});
	game.Wait(1);
	UICommonPopup::Show("here");
	game.Wait(0.5f);
	// Here the panel stays and opens a window of its own. Again 1.1 seconds pass, so the toast's
	// own end is not what is seen.
	game.Tap("ChapterTaskPanel/stageRewardBtn");
	game.Wait(0.6f);
	EXPECT_FALSE(UIMgr::GetShowUI<UICommonPopup>()) << "it lies over the panel's own window";
}

TEST_F(PopupsTest, QuestionsActOnYesOnly)
{
	int answers = 0;
	// The two buttons that decline come first. The count of 1 after the loop is therefore the yes,
	// and a no that acted would make it larger.
	for(const char* button : {"cancelBtn", "closeButton", "okBtn"})
	{
		UIMgr::ShowPanel<TipDialog>(TipDialogData("Buy it?", [&] { ++answers; }));
		game.Wait(0.5f);
		game.Save("question.png");
		game.Tap("TipDialog/" + string(button));
		game.Wait(1);
		EXPECT_FALSE(UIMgr::GetShowUI<TipDialog>());
	}
	EXPECT_EQ(answers, 1);

	UIMgr::ShowPanel<RadNoTimeTips>(RadNoTimeTipsPanelData([&] { ++answers; }));
	game.Wait(0.5f);
	// Ticks the box and then says no: the tick must not reach the player's record without a yes.
	game.Tap("RadNoTimeTips/noTipBtn");
	game.Save("fuel.png");
	game.Tap("RadNoTimeTips/noBtn");
	game.Wait(1);
	EXPECT_TRUE(PlayerDataManager::g_playerData().radNoTimeTips) << "no means that nothing changes";
	UIMgr::ShowPanel<RadNoTimeTips>(RadNoTimeTipsPanelData([&] { ++answers; }));
	game.Wait(0.5f);
	game.Tap("RadNoTimeTips/okBtn");
	// From 1 to 2 by this yes; the no before it has added nothing.
	EXPECT_EQ(answers, 2);
	EXPECT_FALSE(PlayerDataManager::g_playerData().radNoTimeTips);
	// A whole day away, whatever the hour was, is sure to cross into another day. The flag is
	// waited for, as it need not be back in the first frame.
	game.Leave(24 * 60 * 60);
	EXPECT_TRUE(game.WaitFor([] { return PlayerDataManager::g_playerData().radNoTimeTips; })) << "for that day only";
}

TEST_F(PopupsTest, RewardsAreGrantedOnceAndCloseByThemselves)
{
	const double before = PlayerDataManager::GetItemNum(Item::Glints);
	UIMgr::OpenUIAndReturnThis<RewardPanel>()->ShowReward(
	    vector<RewardInfo>{{1001, 10}, {1003, 246912}, {15, 123456789}}, true);
	ExpectFits("RewardPanel");
	// Read while the panel still shows, .6 seconds after it opened: the glints are given on
	// showing, not on closing.
	EXPECT_EQ(PlayerDataManager::GetItemNum(Item::Glints), before + 10);
	// With the wait in ExpectFits this makes 2.6 seconds without a tap.
	game.Wait(2);
	EXPECT_FALSE(UIMgr::GetShowUI<RewardPanel>());
	UIMgr::OpenUIAndReturnThis<RewardPanel>()->ShowReward(RewardInfo{1001, 250}, true);
	game.Wait(0.8f);
	game.Save("big.png");
	// 10 from the list before and 250 from this reward make 260; a reward paid twice would show
	// here.
	EXPECT_EQ(PlayerDataManager::GetItemNum(Item::Glints), before + 260);

	// The listener joins .8 seconds after the reward of 250 was opened, so what that one still
	// sets off when the next replaces it is counted too.
	int told = 0;
	const auto listening = Module<ItemEvents>().AddDiamondEvent.Listen([&] { ++told; });
	UIMgr::OpenUIAndReturnThis<RewardPanel>()->ShowReward(vector<RewardInfo>{{15, 5}}, true);
	game.Wait(2.5f);
	EXPECT_EQ(told, 2) << "what follows the big reward comes after the one that took its place";
}

TEST_F(PopupsTest, MissingItemsCostTheirPriceInGlints)
{
	// Of 3.9 wanted, 3 are bought: the price below is three times that of one piece, and three
	// pieces arrive.
	const BuyItemData order({{1004, 3.9}}, 0); // parts are not to be had
	PlayerDataManager::SetItemNum(Item::Glints, 0);
	UIMgr::ShowPanel<BuyItem>(order);
	game.Wait(0.5f);
	EXPECT_FALSE(game.Find("BuyItem/buybtn")) << "nothing to pay with";
	const double price = 3. * Item_Manage::GetDataByID(1004)->Diamond;
	PlayerDataManager::AddItemNum(Item::Glints, price);
	// Adding glints does not make the button appear by itself here; opening the shop and closing
	// it brings the player back to BuyItem, which then looks again.
	UIMgr::Show("ShopPanel", {});
	UIMgr::Hide("ShopPanel"); // with more glints he comes back
	// No wait before this tap, on purpose: it lands in the moment in which the button has come up.
	game.Tap("BuyItem/buybtn");
	EXPECT_EQ(PlayerDataManager::GetItemNum(Item::Glints), price) << "a button that has just appeared spends nothing";
	game.Wait(0.6f);
	const double stars = PlayerDataManager::GetItemNum(1004);
	game.Save("buy.png");
	game.Tap("BuyItem/buybtn");
	EXPECT_EQ(PlayerDataManager::GetItemNum(1004), stars + 3);
	// Exactly the price was handed over, so 0 means that no more and no less was taken, also not
	// for the tap that came too early.
	EXPECT_EQ(PlayerDataManager::GetItemNum(Item::Glints), 0) << "the price that was shown";
}

TEST_F(PopupsTest, AReturningPlayerSeesWhatTheCampDidButGetsItOnlyOnce)
{
	const double before = PlayerDataManager::GetItemNum(Item::Glints);
	OffLinePanelData data;
	// A gain, an item without change and a loss, so that the rows below can be told apart.
	data.itemDic = {{2, 260}, {1003, 0}, {1001, -35}};
	data.offlineTime = 3600;
	UIMgr::ShowPanel<OffLinePanel>(data);
	game.Wait(0.6f);
	game.Save("away.png");
	const auto text = [&](const char* path) { return game.Find(path)->Get<Text>()->Get(); };
	const Object& rows = *game.Find("OffLinePanel/scrContent");
	ASSERT_EQ(rows.ChildCount(), 3) << "the template and two rows: what did not change is left out";
	// Child 0 is the template and child 1 the gain of 260, which leaves child 2 for the loss of
	// 35.
	EXPECT_EQ(rows.Child(2)->Child("numTxt")->Get<Text>()->colour, *StyleColour("missing")) << "it was used up";
	EXPECT_EQ(game.Find("OffLinePanel/proImg")->Get<Image>()->fill, 0.5f) << "one of two hours";
	EXPECT_NE(text("OffLinePanel/curTimeTxt").find("1"), string::npos);
	EXPECT_EQ(game.Find("OffLinePanel/privilegeNode"), nullptr) << "the first chapter offers no card";
	game.Tap("OffLinePanel/takeBtn");
	game.Wait(0.5f);
	EXPECT_TRUE(UIMgr::GetShowUI<RewardPanel>());
	// The panel tells of what has been booked before. Taking it must neither add anything nor
	// subtract the 35 again.
	EXPECT_EQ(PlayerDataManager::GetItemNum(Item::Glints), before);

	// Gives the reward panel time to close; otherwise the last check would find the old one.
	game.Wait(4);
	data.itemDic = {{1001, -35}};
	UIMgr::ShowPanel<OffLinePanel>(data);
	game.Wait(0.6f);
	game.Tap("OffLinePanel/takeBtn");
	game.Wait(0.5f);
	EXPECT_FALSE(UIMgr::GetShowUI<RewardPanel>()) << "a loss is no reward";
}

TEST_F(PopupsTest, AGainIsCountedWhereItIsKeptOnceItHasArrived)
{
	constexpr int firewood = 15;
	constexpr double gain = 400;
	PlayerDataManager::SetItemNum(firewood, 100);
	game.Wait(1);
	// Reads the number at the start of the text, so it holds for amounts that are written out; a
	// shortened one would lose its unit.
	const auto shown = [&] { return std::stod(game.Find("HomePagePanel/woodText")->Get<Text>()->Get()); };
	const auto comeBack = [&] {
		// The stock grows first, as it does while the player is away, and the panel reports it
		// afterwards. The counter has to lag behind by the gain until it is taken.
		PlayerDataManager::AddItemNum(firewood, gain);
		OffLinePanelData data;
		data.itemDic = {{firewood, gain}};
		data.offlineTime = 3600;
		UIMgr::ShowPanel<OffLinePanel>(data);
		game.Wait(1.5f);
		EXPECT_NEAR(shown(), PlayerDataManager::GetItemNum(firewood) - gain, 5) << "it still stands in the panel";
		game.Tap("OffLinePanel/takeBtn");
	};
	// The stock goes from 100 to 500 at once; the counter stays near 100 while the panel is open
	// and reaches 500 after the flight.
	comeBack();
	game.Wait(2.5f);
	EXPECT_NEAR(shown(), 100 + gain, 5);

	comeBack();
	game.Wait(.3f);
	// Cuts the flight off after .3 seconds. The counter must still come to 900, or the 400 held
	// back would stay hidden.
	UIMgr::HideUI<RewardPanel>();
	game.Wait(1.5f);
	EXPECT_NEAR(shown(), 100 + 2 * gain, 5) << "a flight that is interrupted hides nothing";

	comeBack();
	game.Wait(.5f);
	// A second gain replaces the first in mid-flight. The stock is now 1700: the counter first
	// shows 1300, and the last 400 when they have arrived.
	UIMgr::OpenUIAndReturnThis<RewardPanel>()->ShowReward(vector<RewardInfo>{{firewood, gain}}, true);
	game.Wait(.9f);
	EXPECT_NEAR(shown(), 100 + 3 * gain, 15) << "what was there before has made room by flying home";
	game.Wait(1.5f);
	EXPECT_NEAR(shown(), 100 + 4 * gain, 5);
}

TEST_F(PopupsTest, AReturningPlayerSeesWhatTimeItIsInTheCamp)
{
	constexpr int Meal = 3;
	// An hour and 31 minutes from the harness's fixed start, so the camp's clock comes to the same
	// time in every run.
	game.Leave(5460);
	ASSERT_TRUE(game.WaitFor("OffLinePanel"));
	EXPECT_EQ(TimeManager::Instance()->behaviorType, Meal) << TimeManager::Instance()->timeStr;
	EXPECT_EQ(game.Find("HomePagePanel/workDesTxt")->Get<Text>()->Get(), LanguageManager::GetTranstion(84, Meal));
}

TEST_F(PopupsTest, LinksLeadToTheirPages)
{
	const auto file = TreeReader::Read("panels/rules.xml",
	    "<text name='rules' size='700 200' text='&lt;a href=url1>The terms&lt;/a> and &lt;a href=url2>the rest&lt;/a>'>"
	    "<RichTextClick termsUrl='terms' privacyUrl='privacy' _showTestBound='true'/></text>");
	// The label hangs beside the home page, not in it, and needs no panel of its own.
	const Object& label = Copy(*file, game.Find("HomePagePanel")->Parent());
	game.Wait(0.1f);
	game.Save("links.png");
	ASSERT_EQ(label.ChildCount(), 2) << "both links are marked";
	// The log is searched from the start of the game, so the second address has to be ruled out
	// now, before its link is tapped.
	game->Tap(*label.Child(0));
	EXPECT_TRUE(game.Logged("address: terms") && !game.Logged("address: privacy"));
	game->Tap(*label.Child(1));
	EXPECT_TRUE(game.Logged("address: privacy"));
}
