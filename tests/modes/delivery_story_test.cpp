// A player in the Parcel Yard: he comes through the entrance, spins, claims, shops, packs, and is away when it ends.
#include "config/items.h"
#include "engine/panels/ui_mgr.h"
#include "engine/texts/language_manager.h"
#include "game/game_scene_manager.h"
#include "modes/logistic/panels.h"
#include "modes/shared/token_offers.h"
#include "rules/events/activity_rotation.h"
#include "rules/logistic/claims.h"
#include "rules/logistic/profile.h"
#include "rules/logistic/save_data.h"
#include "rules/player_data_manager.h"
#include "tests/harness.h"
#include "tests/panel_texts.h"
#include "tests/player/eyes.h"
#include <fstream>
#include <gtest/gtest.h>

using namespace TessaryGame;
using Data = PlayerDataManager;

namespace {

// Begin writes the save and starts the game, Enter goes in through the buttons of the home page,
// and Close puts away the greetings that would lie over the main panel. The tests call them in
// this order.
struct DeliveryStory : testing::Test
{
	Game game;

	// The player's furthest chapter, with an activity that has just begun.
	void Begin(int activity)
	{
		// The saves have to be in the folder before the game starts. Each stream is a temporary
		// that closes at the end of its statement, so the text is written by then.
		std::ofstream(game.folder + "PlayerData.json")
		    << R"({"curChapterID":3,"maxChapterID":3,"ItemDic":{"1001":500,"7004":100,"7015":100}})";
		std::ofstream(game.folder + "ChapterSaveData.json")
		    << R"({"chapterDic":{"3":{"curNewbieID":-1},"1002":{"curNewbieID":-1},"1003":{"curNewbieID":-1}}})";
		game.Start();
		// Set after the start, in place of whatever activity the game has begun by itself.
		// Whatever is not the Parcel Yard gets 10003.
		Data::activeGameManageData().activeGameData1.emplace().Begin(activity == ParcelYard ? 10002 : 10003);
		game.Wait(2);
	}
	void Enter(const string& button)
	{
		game.Tap("HomePagePanel/" + button);
		game.Wait(1);
		game.Tap("ActivityEntrancePanel/enterBtn");
		// A failed assertion leaves only this helper; the test that called it runs on.
		ASSERT_TRUE(game.WaitFor("LogisticMainUI", 60));
		game.Wait(2);
	}
	void Close(const string& panel)
	{
		// A panel that is not there is passed over, but the second is waited for in any case.
		if(const Object* const shown = game.Find(panel)) shown->Get<UIBase>()->closeButton->Press();
		game.Wait(1);
	}
	static LogisticsBaseData& Mode() { return Data::logisticsBaseData(); }
};

}

TEST_F(DeliveryStory, TheWayInShowsTheNextRewardBehindThoseThatWereTaken)
{
	Begin(ParcelYard);
	// The numbers have to grow, as all rounds share one save and nothing gives a claimed step
	// back.
	for(const int taken : {0, 7, 22})
	{
		const PointsTrack track = ReachedPoints();
		for(int number = 1; number <= taken; ++number) track.Record(number)->rewardState = StepClaimed;
		game.Tap("HomePagePanel/logisticbtn");
		game.Wait(1);
		const Object& steps = *game.Find("ActivityEntrancePanel/content");
		const auto shows = [&](int number) {
			// With the template at 0 the number of a step is also its index: step 8 is child 8.
			const Area cell = steps.Child(size_t(number))->GetRect()->OnScreen(); // the first is the template
			const Area window = steps.Parent()->Parent()->GetRect()->OnScreen();
			// One unit of play on both sides, so that rounding at the edge does not count as cut
			// off.
			return cell.low.x > window.low.x - 1 && cell.high.x < window.high.x + 1;
		};
		EXPECT_TRUE(shows(taken + 1)) << taken;
		// Before the first reward there is no taken one that could be in sight.
		EXPECT_TRUE(taken == 0 || shows(taken)) << taken;
		game.Save("steps_" + std::to_string(taken) + ".png");
		Close("ActivityEntrancePanel");
	}
}

TEST_F(DeliveryStory, AWeekInTheParcelYard)
{
	Begin(ParcelYard);
	Enter("logisticbtn");
	EXPECT_TRUE(Mode().gameBuff.IsHaveBuff(1001)) << "the welcome";
	Close("LogisticBuffView");
	Close("PackContestStartView");
	EXPECT_EQ(Mode().activePackContestData.packContestState, ActivePackContestData::Running);

	UIMgr::Show("LogisticSlotView", {});
	game.Wait(1);
	game.Tap("LogisticSlotView/turnBtn");
	EXPECT_FALSE(game.Find("LogisticSlotView/closeBtn")) << "nobody leaves while the reels turn";
	// One spin of the slot costs 5 coins.
	EXPECT_EQ(Mode().activePiggyBankData.useCoinNum, 5);
	// Time for the reels to stop. Only then can Close take the view away.
	game.Wait(8);
	Close("LogisticSlotView");
	EXPECT_FALSE(game.Find("LogisticSlotView"));

	// Both amounts are kept from before the first glint is spent; the checks down to the shop are
	// all measured from here.
	const double glints = Data::GetItemNum(Item::Glints), gas = Data::GetItemNum(FlyFuel);
	// A spending of 10 glints, made directly, that has to bring 10 gas.
	Data::AddItemNum(Item::Glints, -10);
	game.Wait(4);
	EXPECT_EQ(Data::GetItemNum(FlyFuel), gas + 10) << "spent glints come back as gas";
	EXPECT_EQ(Data::GetItemNum(Item::Glints), glints - 10);
	UIMgr::Show("LogisticShopPanel", {});
	game.Wait(1);
	// The index below is checked, so a shop with fewer than three offers ends the test with an
	// exception.
	const auto offers = game.Find("LogisticShopPanel")->FindAll<TokenOffer>();
	game->Tap(offers.at(2)->object); // the first one is free
	game.Wait(.5f);
	game.Tap("TokenBuyPanel/diamondBtn");
	game.Wait(.5f);
	game.Save("yard_bought.png");
	game.Wait(4);
	// Counts both spendings together. An offer at 50 glints makes 60 on each side; gas given twice
	// for it would make 110 against 60.
	EXPECT_EQ(Data::GetItemNum(FlyFuel) - gas, glints - Data::GetItemNum(Item::Glints)) << "in the shop, too, and once";
	// Proves that something was bought. Without a purchase the line above would hold with 10 on
	// both sides.
	EXPECT_LT(Data::GetItemNum(Item::Glints), glints - 10);
	Close("LogisticShopPanel");

	// Just enough points for a claim, taken from the table so that the test follows its changes.
	Data::AddItemNum(7005, ActivityPoints().At(2).need);
	game.Wait(2);
	game.Tap("LogisticMainUI/rewardIconBtn");
	game.Wait(1);
	// Worked out once, so the second tap hits the same spot whatever the first one has changed
	// there.
	const vec2 prize = player::MiddleOf(*game.Find("LogisticRankView/rewardIconBtn")); // the same, over the list
	for(int tap = 0; tap < 2; ++tap) game->Tap(prize);
	game.Wait(.5f);
	game.Tap("LogisticRankView/getRewardBtn");
	EXPECT_EQ(Mode().integralData.allRwardList.Find(1)->rewardState, StepClaimed);
	game.Wait(4);
	Close("LogisticRankView");

	Data::AddItemNum(FlyFuel, 800); // and does not look after the balloon any more
	game.Restart(); // comes back to his camp; the activity ends while he is away
	// Eight days in seconds, long enough for the activity to end.
	game->PassTime(8 * 86400);
	game.Wait(3);
	ASSERT_TRUE(game.WaitFor([] { return Data::activeGameManageData().isGetEndReward; }));
	UIMgr::Show("ActivityEndRewardsPanel", {});
	game.Wait(1);
	EXPECT_TRUE(game.Find("ActivityEndRewardsPanel/flight"));
	game.Save("activity_end.png");
	const double before = Data::GetItemNum(Item::Glints);
	// A copy, not a reference: after the claim the mode already belongs to the next activity, and
	// the old steps could no longer be read from it.
	const OrderedMap<int, ActivtityRewardInfo> steps = Mode().integralData.allRwardList;
	game.Tap("ActivityEndRewardsPanel/getBtn");
	game.Wait(3);
	EXPECT_GE(Data::GetItemNum(Item::Glints), before + 70) << "glints of the balloon's stops";
	// What is left of the coins goes with the activity they belong to.
	EXPECT_EQ(Data::GetItemNum(7004), 0);
	EXPECT_FALSE(Data::activeGameManageData().isGetEndReward);
	EXPECT_EQ(Mode().activeID, ToyWorks) << "the next activity has begun";
	EXPECT_EQ(steps.Find(1)->rewardState, StepClaimed);
}

TEST_F(DeliveryStory, WhoIsThereAtTheEndIsLedHome)
{
	Begin(ToyWorks);
	Enter("toyFactorybtn");
	Close("LogisticBuffView");
	Close("PackContestStartView");
	// This time the eight days pass while he is inside, so the end has to find him in the
	// activity.
	game->PassTime(8 * 86400);
	ASSERT_TRUE(game.WaitFor("ActivityEndPanel", 30));
	game.Wait(12);
	game.Tap("ActivityEndPanel/confirmbtn");
	EXPECT_TRUE(game.WaitFor("HomePagePanel", 60));
}

TEST_F(DeliveryStory, ItsPanelsCanBeReadInAllLanguages)
{
	Begin(ParcelYard);
	Enter("logisticbtn");
	Close("LogisticBuffView");
	Close("PackContestStartView");
	Data::AddItemNum(FlyFuel, 40);
	// Points and gas let the panels show real figures while their words are measured.
	Data::AddItemNum(7005, ActivityPoints().At(5).need);
	// Only the rank view is given data of its own; the others open with an empty PanelData.
	const std::pair<const char*, PanelData> panels[]{{"LogisticSlotView", {}}, {"LogisticSlotViewHelp", {}},
	    {"LogisticSkillView", {}}, {"LogisticRankView", LogisticRankViewData(false)}, {"LogisticShopPanel", {}},
	    {"PackContestView", {}}, {"PackContestStartView", {}}, {"FlyHigherView", {}}, {"ActivityEndPanel", {}},
	    {"ActivityEntrancePanel", {}}};
	for(const auto& [panel, data] : panels) PanelTexts::Check(game, panel, data);
}

TEST_F(DeliveryStory, TheWheelTurnsAndItsPanelCanBeReadInAllLanguages)
{
	Begin(ToyWorks);
	Enter("toyFactorybtn");
	Close("LogisticBuffView");
	Close("PackContestStartView");
	const double coins = Data::GetItemNum(7015);
	PanelTexts::Check(game, "GamingConsoleView");
	UIMgr::Show("GamingConsoleView", {});
	game.Wait(1);
	game.Tap("GamingConsoleView/bet3Btn");
	game.Tap("GamingConsoleView/turnBtn");
	game.Tap("GamingConsoleView/turnBtn"); // under the mask
	// The large bet costs 15. Had the second press counted, it would be 30.
	EXPECT_EQ(Mode().activePiggyBankData.useCoinNum, 15) << "one press, one spin";
	// At least, not exactly, because the spin may have won some coins back.
	EXPECT_GE(Data::GetItemNum(7015), coins - 15);
	// The close button is missing while the wheel turns, so its return marks the end of the spin.
	EXPECT_TRUE(game.WaitFor("GamingConsoleView/closeBtn", 40));
	Close("GamingConsoleView");
	// One coin less than the large bet costs. The panel is opened anew and has to fall back to the
	// smallest bet by itself.
	Data::SetItemNum(7015, 14);
	UIMgr::Show("GamingConsoleView", {});
	game.Wait(1);
	EXPECT_TRUE(game.Find("GamingConsoleView/bet1BtnSelect")) << "too few for large bets";
}

// Panels live as long as the game: in the second activity they show nothing of the first.
TEST_F(DeliveryStory, TheToyWorksFollowTheParcelYardInOneRun)
{
	// Opens a panel, joins all its texts with bars and puts it away again. A panel that does not
	// open gives an empty string; if that happens in both activities, the strings are equal and
	// the comparison at the end fails.
	const auto wordsOf = [this](const string& panel) {
		UIMgr::Show(panel, {});
		game.Wait(1);
		const Object* const shown = game.Find(panel);
		string words;
		if(shown)
			for(const Text* const text : shown->FindAll<Text>(true)) words += text->Get() + "|";
		// The number of the activity in the name keeps the second picture from replacing the
		// first.
		game.Save(panel + std::to_string(Mode().activeID) + ".png");
		UIMgr::Hide(panel);
		game.Wait(1);
		return words;
	};
	const vector<string> panels{"LogisticSkillView", "LogisticsBaseTaskPanel"};
	vector<string> before;
	Begin(ParcelYard);
	Enter("logisticbtn");
	Close("LogisticBuffView");
	Close("PackContestStartView");
	// Kept in the order of the panels, since the comparison at the end goes by index.
	for(const string& panel : panels) before.push_back(wordsOf(panel));

	GameSceneManager::Instance()->JumpToChapter(0);
	ASSERT_TRUE(game.WaitFor("HomePagePanel", 60));
	game.Wait(2);
	UIMgr::HideAllUI(false);
	// Begins the next activity in the same running game. Starting anew would build the panels
	// afresh and prove nothing.
	Data::activeGameManageData().activeGameData1->Begin(10003);
	game.Wait(2);
	Enter("toyFactorybtn");
	Close("LogisticBuffView");
	Close("PackContestStartView");
	EXPECT_EQ(Mode().acticeScore, 0);
	EXPECT_EQ(Mode().activeID, int(ToyWorks));
	// Any difference is enough here: equal words would mean that a panel still shows the Parcel
	// Yard.
	for(size_t i = 0; i < panels.size(); ++i) EXPECT_NE(wordsOf(panels[i]), before[i]) << panels[i];
	for(const string& error : game.Errors()) ADD_FAILURE() << error;
}
