// Whoever leaves a panel for another one, changes something there and comes back, reads what he would read in a panel
// that has just opened.
#include "camp/buildings/build_panel_data.h"
#include "config/building_tables.h"
#include "config/hero_tables.h"
#include "config/item_tables.h"
#include "config/items.h"
#include "config/json_manager.h"
#include "config/science_tables.h"
#include "config/shop_tables.h"
#include "engine/panels/ui_mgr.h"
#include "game/game_scene_manager.h"
#include "game/panels/camp.h"
#include "game/panels/heroes.h"
#include "game/panels/home.h"
#include "game/panels/logistic.h"
#include "game/panels/shop.h"
#include "game/ui/top_bars.h"
#include "heroes/science_panel.h"
#include "host/ui/ui.h"
#include "map/buildings/build_manager.h"
#include "modes/godguns/godguns_scene.h"
#include "rules/camp/build_status.h"
#include "rules/camp/chapter_base.h"
#include "rules/events/activity_rotation.h"
#include "rules/events/seven_days.h"
#include "rules/events/war_order.h"
#include "rules/godguns/range_income.h"
#include "rules/godguns/save_data.h"
#include "rules/heroes/hero_lookup.h"
#include "rules/heroes/hero_save_data.h"
#include "rules/heroes/science_save_data.h"
#include "rules/logistic/save_data.h"
#include "rules/player_data.h"
#include "rules/player_data_manager.h"
#include "rules/shop/products.h"
#include "rules/tasks/chapter_tasks.h"
#include "tests/harness.h"
#include <gtest/gtest.h>

using namespace TessaryGame;
using Data = PlayerDataManager;

namespace {

using Item::Badges, Item::Courage, Item::Glints, Item::Insight;
// SetUp grants Odo, so the hero panels have somebody to show; Another is granted by the change of
// the HeroCardPanel case.
constexpr int Odo = 1001, Another = 1004, ManagerCard = 300003;

// Every word that can be read, and which buttons there are.
string WordsOf(const Object& panel)
{
	// One line for a text and one for a button, with the name of the part in it, so the same word
	// on another part counts as a difference.
	string look;
	panel.Visit([&](const Object& part) {
		// A part that is not live adds nothing, so showing or hiding one changes the result even
		// if no word was rewritten.
		if(!part.IsLive()) return;
		if(const Text* const text = part.Get<Text>()) look += part.name + ": " + text->Get() + "\n";
		// A button that can be pressed and one that is off both take one line. Comparing strings
		// tells them apart, counting lines does not.
		if(const Button* const button = part.Get<Button>()) look += part.name + (button->usable ? "\n" : " (off)\n");
	});
	return look;
}

void Add(int item, double amount) { Data::AddItemNum(item, amount); }
// The card must be in the table, as its row is used without a check.
void Renew(int card) { BuyCard(*Medal_Manage::GetDataByID(card)); }

// Starts in chapter 3 with one hero and with the chapter's buildings raised but for one.
// ComeBackTo reads a panel before a change, after coming back to it and after opening it afresh;
// the last two must agree.
struct PanelsInFront : testing::Test
{
	Game game;

	void SetUp() override
	{
		game.StartIn(3);
		BuildManager& builds = *BuildManager::Instance();
		for(const BuildChapter_Data& row : BuildChapter_Manage::DataArray())
		{
			// The first test opens BuildPanel for this building and hands over what it costs.
			if(row.ID == 14) continue; // it is still to be built
			// Creating is for those the new camp lacks; the call below raises those it already had
			// as well.
			if(!Data::GetBuildDataByID(row.ID)) builds.CreateNewBuild(row.ID);
			builds.BuildUpGradeSpeed(row.ID, 0);
		}
		Data::heroSaveData().GainHero(Odo, false, 1);
		game.Wait(1);
	}
	// Looks the type up in the player's data, so it can be called once the game has started, as in
	// the body of a test.
	static BuildPanelData Building(int id) { return BuildPanelData(id, Data::GetBuildType(id)); }

	struct Case
	{
		const char* panel;
		PanelData record;
		// Runs while the settings lie in front of the panel.
		Action change;
		// Runs after both openings, so that the same window is open in the readings that are
		// compared.
		Action inPanel = {}; // opens a window of it
	};
	// The cases run one after another in the same game, and what one has changed stays for the
	// next.
	void ComeBackTo(const vector<Case>& cases)
	{
		for(const auto& [panel, record, change, inPanel] : cases)
		{
			// Used for the first opening and for the one at the end, so the two differ by the
			// player's data and not by the steps.
			const auto open = [&] {
				UIMgr::Show(panel, record);
				game.Wait(1);
				if(inPanel) inPanel();
				game.Wait(1);
			};
			open();
			// Kept through Hide and the second opening: the last reading goes through this pointer
			// too, so it needs the panel to keep its object.
			const Object* const shown = game.Find(panel);
			// A failure here leaves ComeBackTo, and the remaining cases of the list are not run;
			// the test that called it goes on.
			ASSERT_TRUE(shown) << panel;
			const string before = WordsOf(*shown);
			UIMgr::ShowPanel<SettingPanel>();
			game.Wait(1);
			change();
			game->Press(Key::Back);
			game.Wait(1);
			// If the settings stayed open, the reading below would be of a panel that nobody has
			// come back to.
			EXPECT_FALSE(UIMgr::GetShowUI<SettingPanel>());
			const string after = WordsOf(*shown);
			// Without this a case whose change the panel ignores would pass: old words would equal
			// new words in the last comparison as well.
			EXPECT_NE(after, before) << panel << " does not show that change at all";
			// The panel has to be closed first, so that the opening below starts from the record
			// again instead of meeting a panel that already shows.
			UIMgr::Hide(panel);
			game.Wait(1);
			open();
			EXPECT_EQ(after, WordsOf(*shown)) << panel;
			UIMgr::HideAllUI(false);
			game.Wait(1);
		}
		// The list is emptied when a game starts, not here, so a second call in the same test
		// reports earlier errors again.
		for(const string& line : game.Errors()) ADD_FAILURE() << line;
	}
};

}

TEST_F(PanelsInFront, ShowWhatHasChangedMeanwhile)
{
	const BuildChapter_Data& workshop = *BuildChapter_Manage::GetDataByID(12);
	// A new camp may have him already, and then gaining him in the BuildUpPanel case would change
	// no word.
	Data::heroSaveData().heroDic.Remove(workshop.HeroId); // he is still to come
	ComeBackTo({
	    {"HeroCardInfo", HeroCardInfoData(-1, Odo), [] { Add(Courage, 8280); }},
	    {"HeroCardInfo", HeroCardInfoData(-1, Odo), [] { Add(Badges, 500); },
	        [&] { game.Tap("HeroCardInfo/openUpStartbtn"); }},
	    {"HeroCardPanel", {}, [] { Data::heroSaveData().GainHero(Another, false, 1); }},
	    {"BuildUpPanel", Building(workshop.ID), [&] { Data::heroSaveData().GainHero(workshop.HeroId, false, 1); }},
	    {"BuildUpPanel", Building(workshop.ID),
	        [] {
		        // Items 1 to 29 are given wholesale, so the case does not depend on which of them
		        // the upgrade asks for.
		        for(int item = 1; item < 30; ++item) Add(item, 1e7);
	        }},
	    {"BonfirePanel", Building(1), [] { Data::heroSaveData().HeroLevelUp(Odo); }},
	    {"BuildPanel", Building(14),
	        [] {
		        // The items come from the rules for building 14, so the case follows when its
		        // costs are changed.
		        for(const BuildCost& cost : BuildRules::BuildCosts(14)) Add(cost.itemID, 1e6);
	        }},
	    {"SciencePanel", {}, [] { Add(Insight, 505); },
	        [] {
		        // The panel must be open by now, as the result of GetUI is used at once;
		        // ComeBackTo waits a second before it calls this.
		        UIMgr::GetUI<SciencePanel>()->OpenUpScienceItem(ScienceItemInfoData_Manage::DataArray().front().ID);
	        }},
	    {"BuyWarOrderLevelPanel", {}, [] { Add(Glints, 77); }},
	    {"BuyItem", BuyItemData({{Badges, 10}}, 1), [] { Add(Glints, 1e6); }},
	    {"ChapterTaskPanel", {},
	        [] { Add(Glints, 1), ChapterTaskDataManager::Instance()->CompleteAllTaskByCurChapter(); }},
	    {"SevenDayPanel", {}, [] { Add(Glints, 5e6); }},
	    {"TimeChallengePanel", {}, [] { Add(Glints, 9e6); }},
	    {"WorkerManagerPanel", {}, [] { Renew(ManagerCard); }},
	    {"GetMoreView", GetMoreData(Courage, 9e9), [] { Add(Courage, 4e6); }},
	    {"RepairPanel", RepairPanelData(1),
	        [] {
		        for(int item = 11; item < 30; ++item) Add(item, 3e7);
	        }},
	    {"StatisticsPanel", {}, [] { Add(17, 5e8); }},
	});
}

TEST_F(PanelsInFront, ShowWhatHasChangedMeanwhileInSideModes)
{
	// The mode has to be begun before its panel is opened, as the panel is given no record of its
	// own.
	Data::godGunsSaveData().Begin(1001);
	// Gives just the number of points that the entry asks for, so the panel has a goal to show as
	// reached.
	ComeBackTo({{"GodGunActivityPanel", {}, [] { Add(Item::RangePoints, RangePoints().At(3).need); }}});

	Data::activeGameManageData().activeGameData1.emplace().Begin(10002);
	GameSceneManager::Instance()->JumpToChapter(1002);
	// Allows 60 seconds instead of the usual 20, and stops the test if the scene does not come,
	// since the cases below need it.
	ASSERT_TRUE(game.WaitFor("LogisticMainUI", 60));
	game.Wait(4);
	// What has come up on arrival is cleared away, so the first case meets the bare scene.
	UIMgr::HideAllUI(false);
	game.Wait(1);
	constexpr int Letters = 101, Tokens = 7004, Honour = 7006, SkillCards = 7007, Gas = 1010;
	const int hero = GlobeFunction::GetActiveHeroDic().At(1).first;
	ComeBackTo({
	    {"StoreHousePanel", StoreHousePanelData(1, false), [] { Add(Letters, 1e9); }},
	    {"ActiveHeroCardInfo", ActiveHeroCardInfoData(hero, 1002, true), [] { Add(Honour, 1e9); }},
	    {"LogisticSkillView", {}, [] { Add(SkillCards, 50); }},
	    {"LogisticSlotView", {}, [] { Add(Tokens, 1234); }},
	    {"FlyHigherView", {}, [] { Add(Gas, 300); }},
	});

	GodGunsScene::Enter();
	ASSERT_TRUE(game.WaitFor("GodGunsMainUI"));
	game.Wait(2);
	UIMgr::HideAllUI(false);
	game.Wait(1);
	ComeBackTo({
	    {"GodGunShopView", {}, [] { Add(Item::RangeGold, 1e15); }},
	    {"IntegralRewardIPanel", {}, [] { Add(Item::RangePoints, 1e15); }},
	    {"SlotView", {}, [] { Add(Item::RangeTokens, 1234); }},
	});
}

TEST_F(PanelsInFront, ASheetLeavesTheUpperBarToBePressed)
{
	const std::pair<const char*, PanelData> sheets[]{
	    {"BuildUpPanel", Building(12)}, {"BonfirePanel", Building(1)}, {"ChapterTaskPanel", {}}};
	// The button belongs to the page behind the sheet. One tap on it has to do two things: close
	// the sheet and open the shop.
	for(const auto& [sheet, record] : sheets)
	{
		UIMgr::Show(sheet, record);
		game.Wait(1);
		game.Tap("HomePagePanel/goldBtn");
		game.Wait(1);
		EXPECT_FALSE(game.Find(sheet)) << sheet;
		EXPECT_TRUE(game.Find("ShopPanel")) << "beside " << sheet;
		// Closes the shop again, so that the next sheet opens over the home page.
		game->Press(Key::Back);
		game.Wait(1);
	}
}

TEST_F(PanelsInFront, TheBackKeyClosesTheWindowFirst)
{
	const struct
	{
		// The same panel may stand here twice, once for each button that opens a window in it.
		const char* panel;
		PanelData record;
		const char* opens;
	} cases[]{{"HeroCardInfo", HeroCardInfoData(-1, Odo), "openUpStartbtn"},
	    {"HeroCardInfo", HeroCardInfoData(-1, Odo), "openCampInfo"}, {"BonfirePanel", Building(1), "btnUpgrade"},
	    {"ChapterTaskPanel", {}, "stageRewardBtn"}, {"SettingPanel", {}, "changeLanguageBtn"}};
	for(const auto& [panel, record, opens] : cases)
	{
		UIMgr::Show(panel, record);
		game.Wait(3);
		// Counts lines instead of comparing words, so a number that moves on by itself does no
		// harm. The panel must be showing, as Find is used without a check.
		const auto parts = [&] { return std::ranges::count(WordsOf(*game.Find(panel)), '\n'); };
		const auto before = parts();
		game.Tap(string(panel) + "/" + opens);
		game.Wait(1);
		// Makes sure that the tap opened something; otherwise the first Back would have no window
		// to close.
		EXPECT_NE(parts(), before) << panel << ": no window";
		game->Press(Key::Back);
		game.Wait(1);
		// Has to come before the count, which would follow a null pointer if Back had closed the
		// panel together with its window.
		ASSERT_TRUE(game.Find(panel)) << panel;
		EXPECT_EQ(parts(), before) << panel;
		game->Press(Key::Back);
		game.Wait(1);
		EXPECT_FALSE(game.Find(panel)) << panel;
		UIMgr::HideAllUI(false);
		game.Wait(1);
	}
}
