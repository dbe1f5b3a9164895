// The panels of timed events and of films: fresh, half full, complete and over, in every language.
#include "config/building_tables.h"
#include "config/season_tables.h"
#include "engine/panels/ui_mgr.h"
#include "engine/texts/language_manager.h"
#include "engine/time_help.h"
#include "events/season/pass_task_list.h"
#include "events/season/treasure_view.h"
#include "game/names.h"
#include "game/panels/events.h"
#include "game/panels/services.h"
#include "game/ui/offers.h"
#include "host/steps.h"
#include "rules/camp/build_type.h"
#include "rules/camp/chapter_base.h"
#include "rules/events/activity_rotation.h"
#include "rules/events/pass_tasks.h"
#include "rules/events/seven_days.h"
#include "rules/events/time_challenge.h"
#include "rules/events/war_order.h"
#include "rules/logistic/save_data.h"
#include "rules/player_data.h"
#include "rules/player_data_manager.h"
#include "rules/shop/medal_data.h"
#include "rules/tasks/chapter_tasks.h"
#include "tests/harness.h"
#include "tests/panel_texts.h"
#include "tests/player/eyes.h"
#include <gtest/gtest.h>

using namespace TessaryGame;
using Data = PlayerDataManager;

namespace {

// Plays through the event panels in a running game. The tests set the saved data to a wanted
// state, open a panel by name or by its button, let time run, and then check what stands on the
// screen or what the data has become. Check takes one panel through every language, while single
// tests follow taps, claims, purchases, restarts and days that pass. Data and screen are linked
// only through frames, so a change made directly in the data shows after a wait, or after the
// panel or tab is opened anew.
struct EventPanels : testing::Test
{
	Game game;

	void SetUp() override
	{
		game.StartIn(3, R"("warOrderOpen":true,"ItemDic":{"1001":500,"9001":20})");
		game.Wait(2);
	}

	void Check(const string& panel, const string& state, const std::function<void()>& show = {})
	{
		for(const char* const language : PanelTexts::Languages)
		{
			// The language comes before the panel, so that the panel is built with its texts.
			LanguageManager::LoadLanguage(language);
			UIMgr::Show(panel, {});
			game.Wait(.6f);
			// Runs once the panel is open, since what it touches, such as a tab, does not exist
			// before.
			if(show) show();
			const Object* const shown = game.Find(panel);
			ASSERT_TRUE(shown) << panel;
			EXPECT_EQ(PanelTexts::Faults(*shown), "") << panel << " " << state << " in " << language;
			// A code is looked for inside "DE JP", so only these two languages leave a picture;
			// the others are checked without one.
			if(string("DE JP").find(language) != string::npos) game.Save(panel + "_" + state + "_" + language + ".png");
			// Closing by the back key is part of the check, and it also clears the screen for the
			// next language.
			game->Press(Key::Back);
			game.Wait(.6f);
			EXPECT_FALSE(game.Find(panel)) << "the back key does not close " << panel;
		}
	}
	void ShowTab(int tab)
	{
		game.Find("WarOrderPanel/tabs")->Child(tab)->Get<Switch>()->Set(true);
		game.Wait(.6f);
	}
};

}

TEST_F(EventPanels, TheSevenDays)
{
	SevenDaySaveData& event = Data::sevenDaySaveData();
	event.OpenActivity();
	Check("SevenDayPanel", "fresh");
	event.curDay = 4;
	for(const SevenDayChallenge_Data& row : SevenDayChallenge_Manage::DataArray())
		event.taskProDic[row.SevenTasksID] = row.SevenTasksID % 2 ? row.SevenComValue : 1;
	Data::SetItemNum(SevenDaySaveData::Points, 130);
	Check("SevenDayPanel", "half");
	// The bare lookup is there for its effect: it enters the task among the claimed ones, where
	// Has finds it.
	for(const SevenDayChallenge_Data& row : SevenDayChallenge_Manage::DataArray()) event.receiveTask[row.SevenTasksID];
	event.curDay = 7;
	Data::SetItemNum(SevenDaySaveData::Points, 280);
	Check("SevenDayPanel", "complete");
}

TEST_F(EventPanels, TheSevenDaysBeginWithTheBuildingThatTheirButtonNames)
{
	game.Tap("HomePagePanel/celebrationBtn");
	game.Wait(.5f);
	const string words = game.Find("UICommonPopup")->Find<Text>()->Get();
	// The popup itself says which building is wanted, so the test reads it there and builds
	// whatever chapter building it names. It keeps working when the tables ask for another.
	for(const BuildChapter_Data& row : BuildChapter_Manage::DataArray())
		if(words.find(BuildingName(row.ID)) != string::npos) Data::GetCurChapter().AddNewBuildSave(row.ID, true);
	EXPECT_TRUE(game.WaitFor([] { return Data::sevenDaySaveData().isOpen; }, 10)) << words;
}

TEST_F(EventPanels, ALampThatHasRisenCountsOnEachOfTheSevenDays)
{
	constexpr int risen = 5;
	SevenDaySaveData& event = Data::sevenDaySaveData();
	event.OpenActivity();
	// The level is raised once, on the first day. The building tasks of days 2 and 3 must take it
	// from the building as it stands, or they would begin at nothing.
	Data::GetBuildDataByID(Lampwagon)->buildLv = risen;
	for(int day = 2; day <= 3; ++day)
	{
		game.Restart();
		game->PassTime(86400);
		game.Wait(2);
		// Fetched anew in each round, because the restart has loaded the save again since the
		// reference above was taken.
		const SevenDaySaveData& now = Data::sevenDaySaveData();
		ASSERT_EQ(now.curDay, day);
		const vector<int> tasks = now.TasksOf(day);
		const auto lamp = std::ranges::find(tasks, int(ChapterTaskType::UpBuild),
		    [](int task) { return SevenDayChallenge_Manage::GetDataByID(task)->SevenType; });
		EXPECT_EQ(now.GetTaskPro(*lamp), risen) << "day " << day;
	}
}

TEST_F(EventPanels, WhatIsInTheLastChestStaysOnTheScreen)
{
	UIMgr::Show("WarOrderPanel", {});
	game.Wait(.6f);
	ShowTab(0);
	const Object& panel = *game.Find("WarOrderPanel");
	// Scrolled to the far right, the last chest stands at the edge, where its bubble is most
	// likely to run off the screen.
	game.Find("WarOrderPanel/scrollView")->Get<Scroll>()->SetAt({1, 0});
	game.Wait(.3f);
	game->Tap(panel.FindAll<TicketsTreasureItem>(true).back()->btnOpenTicketsItemBox->object);
	ASSERT_TRUE(game.WaitFor("ticketsItemBoxTips/bubble"));
	EXPECT_LE(PanelTexts::AreaOf(*game.Find("ticketsItemBoxTips/bubble"), panel).high.x, panel.GetRect()->Size().x);
}

// The next task stands at the same place, with the way to it.
TEST_F(EventPanels, ASecondTapOnClaimLeadsNowhere)
{
	const auto tapTwice = [this](const string& panel, const string& claim) {
		game.Wait(1.2f);
		const Object* const button = game.Find(claim);
		ASSERT_TRUE(button) << panel;
		// The spot is taken once, before the first tap. The second tap must land there whatever
		// stands there by then; if it were read as the way to the next task, the panel would be
		// gone.
		const vec2 place = *PointOf(*button);
		game->Tap(place);
		game.Wait(.25f);
		game->Tap(place);
		game.Wait(.5f);
		EXPECT_TRUE(game.Find(panel));
		UIMgr::Hide(panel);
		// Leaves time for whatever the claim set going to run out before the next panel opens.
		game.Wait(3);
	};
	SevenDaySaveData& days = Data::sevenDaySaveData();
	days.OpenActivity();
	days.taskProDic[days.TasksOf(1).front()] = 1000;
	UIMgr::Show("SevenDayPanel", {});
	tapTwice("SevenDayPanel", "taskItem/rewardBtn");

	Data::GetCurChapter().chapterTaskData->allTaskList.begin()->second.taskState = TaskComplete;
	UIMgr::Show("ChapterTaskPanel", {});
	tapTwice("ChapterTaskPanel", "ChapterTaskPanel/receiveBtn");

	for(auto& [id, task] : Data::warOrderData().vidudodIdadeWarOrderTaskData->allTaskList)
		if(VidudodIdadeWarOrderTask_Manage::GetDataByID(id)->CompleteNum > 1) task.taskState = TaskComplete;
	UIMgr::Show("WarOrderPanel", {});
	game.Wait(.6f);
	ShowTab(2);
	tapTwice("WarOrderPanel", "WarOrderPanel/m_receiveBtn");
}

TEST_F(EventPanels, WhoClaimsOneTaskAfterTheOtherFindsEachWhereHeSawIt)
{
	const auto claimTwo = [this](const string& panel, const string& list, const string& name) {
		UIMgr::Show(panel, {});
		game.Wait(1);
		// Both spots are noted before the first tap. If the first claim moved the rows, the second
		// tap would miss its task and the checks after the call would fail.
		vector<vec2> claims;
		for(const Button* const button : game.Find(list)->FindAll<Button>(true))
			if(button->object.name == name) claims.push_back(*PointOf(button->object));
		ASSERT_EQ(claims.size(), 2u);
		for(const vec2 claim : claims)
		{
			game->Tap(claim);
			game.Wait(.3f);
		}
		EXPECT_TRUE(game.Find(panel));
		UIMgr::Hide(panel);
	};
	auto& tasks = Data::GetCurChapter().chapterTaskData->allTaskList;
	for(int i = 0; i < 2; ++i) std::next(tasks.begin(), i)->second.taskState = TaskComplete;
	// For this panel the search for buttons covers the panel as a whole; the seven days below
	// narrow it to their list.
	claimTwo("ChapterTaskPanel", "ChapterTaskPanel", "receiveBtn");
	for(int i = 0; i < 2; ++i) EXPECT_EQ(std::next(tasks.begin(), i)->second.taskState, TaskClaimed);

	SevenDaySaveData& days = Data::sevenDaySaveData();
	days.OpenActivity();
	const vector<int> ofDay = days.TasksOf(1);
	for(int i = 0; i < 2; ++i) days.taskProDic[ofDay[size_t(i)]] = 1000;
	claimTwo("SevenDayPanel", "SevenDayPanel/tasks", "rewardBtn");
	for(int i = 0; i < 2; ++i) EXPECT_TRUE(days.receiveTask.Has(ofDay[size_t(i)]));
}

TEST_F(EventPanels, TheSeasonPass)
{
	WarOrderData& pass = Data::warOrderData();
	Check("WarOrderPanel", "fresh");
	pass.AddExp(1450);
	pass.GrantPass(PassType::Regular);
	for(const auto& [tab, name] : {std::pair{0, "field"}, {1, "half"}, {2, "tasks"}})
		Check("WarOrderPanel", name, [this, tab = tab] { ShowTab(tab); });
	pass.AddExp(3000);
	pass.GrantPass(PassType::Deluxe);
	// Claiming comes after both the experience and the better pass, so that the rewards they open
	// are taken as well.
	pass.ClaimAll();
	Check("WarOrderPanel", "complete");
	for(const char* const panel :
	    {"BuyWarOrderLevelPanel", "WarOrderRewardHelpPanel", "VidudodIdadeCoreRewardPlane", "VidudodIdadeHelpPanel"})
		Check(panel, "open");
}

TEST_F(EventPanels, TheBackKeyClosesAnOfferBeforeThePass)
{
	UIMgr::ShowPanel<WarOrderPanel>();
	game.Wait(1);
	game->Tap(*game.Find("WarOrderPanel/offers")->Child(1));
	EXPECT_TRUE(game.WaitFor("WarOrderPanel/deluxeTitle"));
	// The offer opens inside the pass panel, so the first press must take away the offer alone and
	// only the second the panel.
	game->Press(Key::Back);
	game.Wait(1);
	EXPECT_FALSE(game.Find("WarOrderPanel/deluxeTitle"));
	EXPECT_TRUE(game.Find("WarOrderPanel"));
	game->Press(Key::Back);
	game.Wait(1);
	EXPECT_FALSE(game.Find("WarOrderPanel"));
}

TEST_F(EventPanels, APassBoughtAtTheLastLevelOpensItsTrackAtOnce)
{
	// Enough experience for the last level, so the purchase has no levels left to give. It must
	// still open the track and take its own offer away.
	Data::warOrderData().AddExp(WarOrderData::LastLevel * WarOrderData::LevelExp);
	UIMgr::ShowPanel<WarOrderPanel>();
	game.Wait(1);
	game->Tap(*game.Find("WarOrderPanel/offers")->Child(1));
	ASSERT_TRUE(game.WaitFor("WarOrderPanel/deluxeTitle"));
	game.Tap("WarOrderPanel/buyBtn");
	game.Wait(1);
	EXPECT_TRUE(Data::warOrderData().tracks[size_t(PassType::Deluxe)].isHeld);
	EXPECT_FALSE(game.Find("WarOrderPanel/offers")->Child(1)->IsShown());
	game.Save("pass_bought_last.png");
}

// A season has thirty levels, and a pass that is bought late brings fewer than ten.
TEST_F(EventPanels, APassPromisesNoLevelsThatTheSeasonDoesNotHave)
{
	WarOrderData& pass = Data::warOrderData();
	// The experience for 27 levels leads from level 1 to 28. Of the thirty that leaves 2, and this
	// is what the offer has to name.
	pass.AddExp(27 * WarOrderData::LevelExp);
	UIMgr::ShowPanel<WarOrderPanel>();
	game.Wait(1);
	game->Tap(*game.Find("WarOrderPanel/offers")->Child(1));
	ASSERT_TRUE(game.WaitFor("WarOrderPanel/levelNumTxt"));
	EXPECT_EQ(game.Find("WarOrderPanel/levelNumTxt")->Get<Text>()->Get(), "2");
	game.Tap("WarOrderPanel/buyBtn");
	game.Wait(1);
	EXPECT_EQ(pass.curLevel, WarOrderData::LastLevel);
	// The first purchase has used up the levels that were left, so the other offer must not
	// promise any.
	game->Tap(*game.Find("WarOrderPanel/offers")->Child(0));
	ASSERT_TRUE(game.WaitFor("WarOrderPanel/regularTitle"));
	EXPECT_FALSE(game.Find("WarOrderPanel/moreLevels")) << "there are none left";
}

TEST_F(EventPanels, TheTasksOfThePassBeginAnewWhileThePlayerLooksAtThem)
{
	// Counts the rows that show their tick. It looks them up anew at each call, since the rows may
	// have been rebuilt when the day changed.
	const auto done = [this] {
		const auto rows = game.Find("WarOrderPanel")->FindAll<VidudodIdadeWarOrderTaskItem>();
		return std::ranges::count_if(rows, [](auto* row) { return row->object.FindBelow("taskComImage")->IsLive(); });
	};
	UIMgr::ShowPanel<WarOrderPanel>();
	game.Wait(1);
	ShowTab(2);
	// There is something to claim without playing, because coming by is itself a task.
	VidudodIdadeWarOrderTaskManger::Instance()->ClaimAll();
	game.Wait(1.5f);
	EXPECT_GT(done(), 0);
	game->PassTime(86400);
	game.Wait(2.5f);
	// The new day must clear every tick while the panel stays open, and the visit counts again at
	// once, so the claim button is back.
	EXPECT_EQ(done(), 0);
	EXPECT_TRUE(game.Find("WarOrderPanel/m_receiveBtn")) << "who looks on has come by on the new day, too";
}

TEST_F(EventPanels, ThePassClosesWhenTheSeasonEnds)
{
	UIMgr::ShowPanel<WarOrderPanel>();
	game.Wait(1);
	// Fifteen days lead past the end of the season. The open panel has to close by itself, and its
	// button leaves the home page.
	game->PassTime(15 * 86400);
	game.Wait(2);
	EXPECT_FALSE(game.Find("WarOrderPanel"));
	EXPECT_FALSE(game.Find("HomePagePanel/warOrderBtn"));
}

TEST_F(EventPanels, TheOthers)
{
	for(const char* const panel : {"TimeChallengePanel", "PrepareActivityEntrancePanel", "AdResidentPanel"})
		Check(panel, "open");
}

TEST_F(EventPanels, TheChallengeShowsItsTasks)
{
	UIMgr::Show("TimeChallengePanel", {});
	game.Wait(.6f);
	EXPECT_FALSE(game.Find("TimeChallengePanel/chains"));
	// The chains belong to the second tab, so they may be found only after the switch.
	game.Find("TimeChallengePanel/tabs")->Child(1)->Get<Switch>()->Set(true);
	game.Wait(.6f);
	EXPECT_TRUE(game.Find("TimeChallengePanel/chains"));
}

TEST_F(EventPanels, ScrollsCanStillBeSpentWhenTheChallengeIsOver)
{
	// Four days later the challenge is over, and only the scrolls left over keep its button. Once
	// they are down to 0, the button goes too.
	Data::SetItemNum(TimeChallengeData::Scroll, 1000);
	game->PassTime(4 * 86400);
	game.Wait(2);
	EXPECT_TRUE(game.Find("HomePagePanel/timeChallengeBtn"));
	Data::SetItemNum(TimeChallengeData::Scroll, 0);
	game.Wait(2);
	EXPECT_FALSE(game.Find("HomePagePanel/timeChallengeBtn"));
}

TEST_F(EventPanels, TheButtonOfAnActivityTellsHowFarThePlayerIs)
{
	constexpr int parcelYard = 10002; // in the rotation
	Data::activeGameManageData().activeGameData1->Begin(parcelYard);
	game.Wait(2);
	EXPECT_TRUE(game.Find("logisticbtn/goObj"));
	EXPECT_FALSE(game.Find("logisticbtn/scoreObj"));
	game.Save("activity_new.png");
	// Until this is set the activity counts as not begun, and the button invites the player to go;
	// afterwards it shows the level instead.
	Data::logisticsBaseData().isInit = true;
	Data::logisticsBaseData().integralData.curLevel = 7;
	game.Wait(2);
	EXPECT_FALSE(game.Find("logisticbtn/goObj"));
	ASSERT_TRUE(game.Find("logisticbtn/scoreTxt"));
	// Only the part up to the slash is compared, since the number after it depends on the tables.
	EXPECT_EQ(game.Find("logisticbtn/scoreTxt")->Get<Text>()->Get().substr(0, 2), "7/");
	game.Save("activity_begun.png");
}

// Some tasks of the season ask for films, and so do some trials.
TEST_F(EventPanels, WhoIsSparedFilmsCanDoTheirTasksToo)
{
	const auto& tasks = *VidudodIdadeWarOrderTaskManger::Instance();
	const auto isOfFilms = [&](int task) { return tasks.GetTaskRow(task).type == ChapterTaskType::films; };
	const vector<int> all = tasks.AllTasks();
	const auto films = std::ranges::find_if(all, isOfFilms);
	ASSERT_NE(films, all.end());
	// With this medal no film is shown, so the reward must come within the call itself. It still
	// counts as one film, both for the task and for the player.
	Data::shopMedalData().BuyMedalDay(ShopMedalData::NoAds, 7, {});
	bool isPaid = false;
	OfferAd(AdPlace::ShopBox, [&] { isPaid = true; });
	EXPECT_TRUE(isPaid) << "without a film";
	EXPECT_EQ(tasks.GetTaskValue(*films), 1);
	EXPECT_EQ(Data::g_playerData().getWatchNum(), 1);
}

TEST_F(EventPanels, ADigIsKeptThoughTheGameEndsInIt)
{
	const double before = Data::GetItemNum(VidudodIdadeData::Ticket);
	UIMgr::ShowPanel<WarOrderPanel>();
	game.Wait(1);
	ShowTab(0);
	game.Tap("WarOrderPanel/btnOpenCircle");
	// The ticket is gone at once, without a wait, and the find is already noted as unclaimed. So
	// ending the game here loses neither.
	EXPECT_EQ(Data::GetItemNum(VidudodIdadeData::Ticket), before - 1);
	const OrderedMap<int, double> found = Data::g_playerData().unclaimed;
	ASSERT_FALSE(found.Empty());
	game.Restart();
	game.Wait(3);
	// Three seconds after the start the find is still held back; five more and it has been handed
	// over. The one open place in the ring shows that the dig itself was saved as well.
	EXPECT_FALSE(Data::g_playerData().unclaimed.Empty()) << "first he looks at his camp";
	game.Wait(5);
	EXPECT_TRUE(Data::g_playerData().unclaimed.Empty()) << "it comes to the player at the next start";
	EXPECT_EQ(int(Data::warOrderData().vidudodIdadeData->rings[0].open.Size()), 1);
}

TEST_F(EventPanels, OpenStandsOnTheChestThatItOpens)
{
	const char* const openBtn = "WarOrderPanel/btnOpenTicketsTreasureChest";
	VidudodIdadeData& field = *Data::warOrderData().vidudodIdadeData;
	// As many tickets used as the last chest asks for, so every chest can be opened and only their
	// order decides which is next.
	field.useTickets = VidudodIdadeTicketsTreasure_Manage::DataArray().back().Tickets;
	UIMgr::ShowPanel<WarOrderPanel>();
	game.Wait(1);
	ShowTab(0);
	// Chest numbers run along with the children of chestItems, beginning at 1. NextChest gives 0
	// when none is left, which ends the loop.
	for(int chest = 1; field.NextChest() != 0; ++chest)
	{
		const Object* const open = game.Find(openBtn);
		ASSERT_TRUE(open) << chest;
		EXPECT_EQ(open->Position().x, game.Find("WarOrderPanel/chestItems")->Child(chest)->Position().x);
		// Standing at the right x is not enough: the button must also lie where the player can tap
		// it, without scrolling to it first.
		EXPECT_TRUE(player::IsInReach(*open)) << chest;
		field.OpenChest(field.NextChest());
		// The chest was opened in the data, past the panel. Leaving the tab and coming back makes
		// the panel draw the new state.
		ShowTab(1);
		ShowTab(0);
	}
	EXPECT_FALSE(game.Find(openBtn)) << "all are open";
}

TEST_F(EventPanels, AFullStagePaysWhenThePlayerIsBackHome)
{
	const ChapterTaskDataManager& tasks = *ChapterTaskDataManager::Instance();
	int left = tasks.StageNeeds();
	for(auto& [id, task] : Data::GetCurChapter().chapterTaskData->allTaskList)
		if(left-- > 0) task.taskState = TaskClaimed;
	UIMgr::Show("SettingPanel", {});
	game.Wait(4);
	// While the settings lie over the home page, the reward has to wait, however long that takes.
	// The back key clears the way, and the box follows within three seconds.
	EXPECT_TRUE(tasks.StageIsDue()) << "a box opened over something else";
	game->Press(Key::Back);
	ASSERT_TRUE(game.WaitFor("ShopPopHopelPanel/whyTxt", 3));
	EXPECT_NE(game.Find("ShopPopHopelPanel/whyTxt")->Get<Text>()->Get(), "") << "nobody knows what it is for";
}
