// The authors' panel: it opens wherever its author is, over everything else, and each command does what it says.
#include "config/app_const.h"
#include "config/building_tables.h"
#include "config/json_manager.h"
#include "config/science_tables.h"
#include "engine/area.h"
#include "engine/game_manager.h"
#include "engine/panels/ui_mgr.h"
#include "fight/fight_use_skill.h"
#include "game/game_scene_manager.h"
#include "game/jump_fight.h"
#include "game/ui/widgets.h"
#include "home/guide/guide_panel.h"
#include "host/drawing/drawing.h"
#include "host/objects/scene.h"
#include "host/steps.h"
#include "host/ui/ui.h"
#include "map/buildings/build_manager.h"
#include "map/world/capter_camera_set.h"
#include "modes/logistic/event_scene.h"
#include "modes/logistic/panels.h"
#include "rules/camp/chapter_base.h"
#include "rules/camp/worker_save_base.h"
#include "rules/events/activity_rotation.h"
#include "rules/events/war_order.h"
#include "rules/godguns/save_data.h"
#include "rules/heroes/science_save_data.h"
#include "rules/logistic/save_data.h"
#include "rules/player_data.h"
#include "rules/player_data_manager.h"
#include "rules/scene_data_manager.h"
#include "rules/services/ad_data.h"
#include "rules/shop/gift_packs.h"
#include "rules/shop/shop_data.h"
#include "rules/tasks/chapter_tasks.h"
#include "rules/tasks/task_events.h"
#include "rules/time_manager.h"
#include "survivors/workers/worker_manager.h"
#include "tests/harness.h"
#include <fstream>
#include <gtest/gtest.h>

using namespace TessaryGame;
using Data = PlayerDataManager;

namespace {

// Drives the authors' panel through its own buttons, in a game that Begin starts from save files
// written for the test. The tests open the panel with F1, press buttons by name through Command,
// and compare the game's data before and after. One test tries nearly all commands in each scene,
// one goes through a table of commands and their effects, and two follow commands that need a
// certain place or change the view. An ASSERT in a helper only leaves that helper, so the test
// itself goes on after it.
struct AuthorsTest : testing::Test
{
	Game game;

	void Begin(int chapter, bool hasTutorial)
	{
		const string id = std::to_string(chapter), curNewbieID = hasTutorial ? "1" : "-1";
		// Each stream is a temporary that closes at the end of its statement, so both files are
		// complete before loading starts. Begin(3, false) writes chapter 3 as highest and current,
		// and -1 as its curNewbieID.
		std::ofstream(game.folder + "PlayerData.json") << R"({"maxChapterID":)" + id + R"(,"curChapterID":)" + id + "}";
		std::ofstream(game.folder + "ChapterSaveData.json")
		    << R"({"chapterDic":{")" + id + R"(":{"curNewbieID":)" + curNewbieID + "}}}";
		game.hasTutorial = hasTutorial;
		game.StartLoading();
		// Set before the wait below, so the flag is already up when the chapter scene arrives.
		GameManager::IsAuthoring() = true;
		ASSERT_TRUE(game.WaitFor([] { return GameSceneManager::IsChapter(ActiveScene()); }));
		game.Wait(2);
	}
	bool IsOpen() { return game.Find("DebugManager/debugPanel"); }
	void Command(std::string_view name)
	{
		Object* const button = game.Find("DebugManager/" + string(name));
		ASSERT_TRUE(button) << name;
		// The list of commands scrolls, so the button is brought into view first; the tap goes to
		// the place on the screen where it then stands.
		game.Find("DebugManager/commandsScroll")->Get<Scroll>()->Bring(*button);
		game->Tap(*button);
	}
	void Type(const char* entry, const string& number)
	{
		game.Find(string("DebugManager/") + entry)->Get<Entry>()->Set(number);
	}
	void ExpectNoErrors(const string& where)
	{
		for(const string& line : game.Errors()) ADD_FAILURE() << where << ": " << line;
	}

	// Whatever else stands on the screen.
	void TryAll(const string& where)
	{
		// These three would carry the game away from the scene under test.
		// CommandsOfOnePlaceWorkThere and TakesPicturesWithoutPanelsAndFromAnywhere press them
		// instead.
		constexpr std::string_view leaveTheScene[]{"languageButton", "changeBtn1", "godGunsButton"};
		game->Press(Key::F1);
		game.Wait(.5f);
		ASSERT_TRUE(IsOpen()) << where;
		const float speed = SceneDataManager::Instance()->moveSpeed;
		Command("addSpeedBtn");
		// Proves that taps reach the panel before the loop relies on it, since the loop checks no
		// effects and would pass even if something above the panel swallowed every press.
		EXPECT_EQ(SceneDataManager::Instance()->moveSpeed, speed + .5f) << where << ": the press does not arrive";
		for(const GameArea& area : Areas())
			for(const GameArea::Command& command : area.commands)
			{
				if(std::ranges::count(leaveTheScene, command.name)) continue;
				// Some commands close the panel, as uibtn does, and the next button could not be
				// found then.
				if(!IsOpen()) game.Tap("DebugManager/openDebugBtn");
				Command(command.name);
				game.Wait(.1f);
			}
		// F1 opens a closed panel and closes an open one. If the last command had closed it, the
		// press below would open it again and the check after it would fail.
		if(!IsOpen()) game.Tap("DebugManager/openDebugBtn");
		game->Press(Key::F1);
		game.Wait(.5f);
		EXPECT_FALSE(IsOpen());
		ExpectNoErrors(where);
	}
};

double Have(int item) { return Data::GetItemNum(item); }
ChapterBase& Chapter() { return Data::GetCurChapter(); }

}

TEST_F(AuthorsTest, ThePanelOpensInEveryScene)
{
	Begin(1, true);
	ASSERT_TRUE(UIMgr::GetShowUI<GuidePanel>());
	TryAll("tutorial");
	// The next Begin writes new save files and starts loading again, so the first game has to end
	// before that.
	game.Close();

	Begin(3, false);
	TryAll("chapter");
	JumpFight::JumpFightScene(FightSceneType::checkpoint, 1001);
	ASSERT_TRUE(game.WaitFor("FightTop"));
	game.Wait(2);
	TryAll("fight");
	JumpFight::JumpFightScene(FightSceneType::godGuns, 1001);
	ASSERT_TRUE(game.WaitFor("GodGunsMainUI"));
	game.Wait(2);
	TryAll("range");
	// The activity has to be running before the jump to its chapter, 1002.
	Data::activeGameManageData().activeGameData1.emplace().Begin(10002);
	GameSceneManager::Instance()->JumpToChapter(1002);
	ASSERT_TRUE(game.WaitFor("LogisticMainUI"));
	game.Wait(2);
	TryAll("yard");
}

TEST_F(AuthorsTest, EachCommandDoesWhatItSays)
{
	Begin(3, false);
	game->Press(Key::F1);
	game.Wait(.5f);
	int promoted = 0, won = 0;
	// The subscription is declared after the two counters, so it is destroyed before them and the
	// listener never writes to a counter that is gone. A comparison that holds adds 1, one that
	// fails adds 0.
	const Subscription tasks = Module<TaskEvents>().LimitedTaskEvent.Listen([&](LimitedTaskEnum kind, int, int) {
		promoted += kind == LimitedTaskEnum::PromoteHero;
		won += kind == LimitedTaskEnum::VictoryInBattle;
	});
	Data::g_playerData().warOrderOpen = true;
	Data::warOrderData().Update();
	// Waits a second on both readings, since the command's effect on behaviorType is looked for
	// only after the game has run on.
	const auto period = [this] {
		game.Wait(1);
		return TimeManager::Instance()->behaviorType;
	};
	const auto& people = WorkerManager::Instance()->m_workerDic;
	// The checks below capture this by reference, so the loop must set it before each command.
	// With 100 of item 15 before, the first row expects 102.5.
	double before = 0;
	const struct
	{
		const char *command, *id, *amount;
		// Runs twice for each row, so a reading may also prepare the command. For ClearAdResident
		// the first reading returns the index and leaves it one higher: from 0 it becomes 1, and
		// only a command that sets it back gives 0 at the second reading. In the same way
		// clearFreeBoxTimeButton finds isFreeOpenbox false and has to make it true.
		function<double()> value; // before and after
		// Rows that compare with before want a change, the others a fixed result. The rows run in
		// order in one game, so later ones start from what earlier ones left: deleteAllButton
		// empties what addAllButton filled, and ResetRankBtn ends the test mode that
		// ActiveRankTestBtn began. The counts for goSleep1Button and goSleep2Button run from the
		// start of the test, so an earlier row that raised those events would spoil them.
		function<bool(double now)> isRight;
	} cases[]{
	    {"itemButton", "15", "2.5", [] { return Have(15); }, [&](double now) { return now == before + 2.5; }},
	    {"guideButton", "", "", [] { return Have(1001); }, [&](double now) { return now == before + 10000; }},
	    {"openButton", "", "", [] { return Chapter().newbieDic.Size(); },
	        [this](double now) {
		        // Every guide in the tables has to be marked as known, and the home page has to
		        // show its hero button as well.
		        return now == double(JsonManager::Get().chapterGuideDic.size()) && game.Find("HomePagePanel/heroBtn");
	        }},
	    {"comTaskbtn", "", "", [] { return ChapterTaskDataManager::Instance()->IsAllTaskCom(); },
	        [](double now) { return now == 1; }},
	    {"addAllButton", "", "", [] { return Have(15); }, [](double now) { return now >= 1e12; }},
	    {"deleteAllButton", "", "", [] { return Have(15) + Have(1001); }, [](double now) { return now == 0; }},
	    {"buildAll", "", "",
	        [] {
		        // Counts the buildings that are still missing, so the goal is 0 however long the
		        // table is.
		        return std::ranges::count_if(BuildChapter_Manage::DataArray(),
		            [](const BuildChapter_Data& row) { return !Data::GetBuildDataByID(row.ID); });
	        },
	        [](double now) { return now == 0; }},
	    {"strikeButton", "", "", [] { return Chapter().satisfaction; }, [](double now) { return now <= 1; }},
	    {"strikeEndButton", "", "", [] { return Chapter().satisfaction; },
	        [](double now) { return now >= AppConst::Satisfaction; }},
	    {"deathpeople", "", "", [&] { return people.Size(); }, [&](double now) { return now == before - 1; }},
	    {"goSleepButton", "", "", period, [](double now) { return now == 1; }},
	    {"goWorkButton", "", "", period, [](double now) { return now == 2; }},
	    {"goEatButton", "", "", period, [](double now) { return now == 3; }},
	    {"addSpeedBtn", "", "", [] { return SceneDataManager::Instance()->moveSpeed; },
	        [&](double now) { return now == before + .5; }},
	    {"subSpeedBtn", "", "", [] { return SceneDataManager::Instance()->moveSpeed; },
	        [&](double now) { return now == before - .5; }},
	    {"openScienceButton", "", "",
	        [] {
		        // Adds up the levels of all items that the save data holds. The goal is 10 for
		        // each row of the table, so with 30 rows it would be 300, and one item that is
		        // missing would leave the sum at 290.
		        double levels = 0;
		        for(const auto& [branch, items] : Data::scienceSaveData().scienceDic)
			        for(const auto& [id, item] : items) levels += item.level;
		        return levels;
	        },
	        [](double now) { return now == 10. * double(ScienceItemInfoData_Manage::DataArray().size()); }},
	    {"goSleep1Button", "", "", [&] { return promoted; }, [](double now) { return now == 5; }},
	    {"goSleep2Button", "", "", [&] { return won; }, [](double now) { return now == 1; }},
	    {"addWarOrderExpBtn", "", "", [] { return Data::warOrderData().curExp; },
	        [&](double now) { return now == before + 30; }},
	    {"ggbtn", "", "1007", [] { return Data::godGunsSaveData().maxCheckPointID; },
	        [](double now) { return now == 1007; }},
	    {"ActiveRankTestBtn", "", "", [] { return Data::logisticsBaseData().activeRankData.isTest; },
	        [](double now) { return now == 1; }},
	    {"ResetRankBtn", "", "", [] { return Data::logisticsBaseData().activeRankData.isTest; },
	        [](double now) { return now == 0; }},
	    {"fightSkipButton", "", "", [] { return FightUseSkill::isFightSkipButton(); },
	        [](double now) { return now == 1; }},
	    {"ClearAdResident", "", "",
	        [] { return std::exchange(Data::adData().adResidentIndex, Data::adData().adResidentIndex + 1); },
	        [](double now) { return now == 0; }},
	    {"addMainDirectGiftPackBtn", "", "",
	        [] { return Data::payGiftPackData().directGiftPackData.giftPackInfoDic.Size(); },
	        [](double now) { return now > 5; }},
	    {"clearFreeBoxTimeButton", "", "",
	        [] { return std::exchange(Data::shopData().openSaveBox.isFreeOpenbox, false); },
	        [](double now) { return now == 1; }},
	    {"openDbButton", "", "", [this] { return game.Logged("opens "); }, [](double now) { return now == 1; }},
	    {"fpsButton", "", "", [this] { return game.Find("DebugManager/fps") != nullptr; },
	        [&](double now) { return now != before; }},
	    {"logViewBtn", "", "", [this] { return game.Find("DebugManager/debugLogView") != nullptr; },
	        [&](double now) { return now != before; }},
	    {"guideGotoButton", "1017", "", [] { return UIMgr::GetShowUI<GuidePanel>(); },
	        [](double now) { return now == 1 && UIMgr::GetUI<GuidePanel>()->Guide() == 1017; }},
	};
	for(const auto& [command, id, amount, value, isRight] : cases)
	{
		// Both fields are set for every row, so no command works with numbers typed for the one
		// before.
		Type("itemInput", id);
		Type("itemNumInput", amount);
		// Read as late as possible, so that little but the command itself lies between the two
		// readings.
		before = double(value());
		Command(command);
		const double now = double(value());
		EXPECT_TRUE(isRight(now)) << command << ": " << before << ", then " << now;
	}
	// The last row leaves guide 1017 open.
	UIMgr::GetUI<GuidePanel>()->CloseGuide();
	ExpectNoErrors("commands");
}

TEST_F(AuthorsTest, CommandsOfOnePlaceWorkThere)
{
	constexpr int bunkhouse = 2, kitchen = 6;
	const auto open = [this] {
		game->Press(Key::F1);
		game.Wait(.5f);
	};
	Begin(3, false);
	BuildManager& builds = *BuildManager::Instance();
	builds.CreateNewBuild(kitchen);
	builds.BuildUpGradeSpeed(kitchen, 0);
	WorkerManager& people = *WorkerManager::Instance();
	// The kitchen has to exist before somebody can be sent to work in it.
	people.AddWorkerToBuild(kitchen, people.GetOneFreeWorkerId());
	open();
	// Nobody may be ill yet, or the single patient below would not prove that the command made him
	// so.
	ASSERT_TRUE(Chapter().illList.empty());
	Chapter().buildDic.Find(1)->buildLv = 3; // before that the air spares everybody
	Command("illBtn");
	// Stops the test here when the list is empty, because front() on an empty list is undefined.
	ASSERT_EQ(Chapter().illList.size(), 1u);
	EXPECT_EQ(Data::GetWorkerDataByID(Chapter().illList.front())->bedRoomId, bunkhouse);

	Command("godGunsButton");
	EXPECT_TRUE(game.WaitFor("GodGunsMainUI"));
	game.Wait(1);
	open();
	Command("changeBtn1");
	EXPECT_TRUE(game.WaitFor([] { return ActiveScene() == "Loading"; })) << "the game begins anew";
	// The restart passes through Loading, and the activity must not be begun before a chapter is
	// there again.
	ASSERT_TRUE(game.WaitFor([] { return GameSceneManager::IsChapter(ActiveScene()); }));
	game.Wait(2);

	Data::activeGameManageData().activeGameData1.emplace().Begin(10002);
	GameSceneManager::Instance()->JumpToChapter(1002);
	ASSERT_TRUE(game.WaitFor("LogisticMainUI"));
	game.Wait(2);
	UIMgr::HideAllUI(false);
	EventSceneManager& yard = *EventSceneManager::Instance();
	ASSERT_TRUE(yard.AddNewCar());
	game.Wait(.1f);
	const Object& truck = yard.carList.front()->object;
	const vec3 gate = truck.WorldPosition();
	// The truck has to be well away from the gate first, or its return could not be told from
	// never having left. It gets up to 30 seconds for more than 5 units.
	ASSERT_TRUE(game.WaitFor([&] { return glm::distance(truck.WorldPosition(), gate) > 5; }, 30));
	open();
	Command("CarMove");
	EXPECT_LT(glm::distance(truck.WorldPosition(), gate), .5f) << "the first truck is back behind the gate";
	Command("addActiveGiftPackBtn");
	EXPECT_TRUE(game.WaitFor("ActivtyBuffGift"));
	ExpectNoErrors("places");
}

TEST_F(AuthorsTest, TakesPicturesWithoutPanelsAndFromAnywhere)
{
	Begin(3, false);
	// A copy, not a reference, so it keeps the starting point while the camera moves.
	const vec3 place = MainCamera()->object.WorldPosition();
	// Reads the alpha of the group that holds the bottom panels: 0 when they are hidden, 1 when
	// they are seen.
	const auto seen = [] { return UIPanelManager::Instance()->GetPanelParen(UILevel::Bottom)->Get<Group>()->alpha; };
	game->Press(Key::F1);
	game.Wait(.5f);
	Command("uibtn");
	EXPECT_EQ(seen(), 0);
	// The command has closed the authors' panel too. Opening it again also brings the game's
	// panels back.
	game.Tap("DebugManager/openDebugBtn");
	EXPECT_EQ(seen(), 1);

	Command("freePerspectiveBtn");
	const vec2 stick = *PointOf(*game.Find("DebugManager/moveJoystick"));
	// Holds the stick 120 to the right for 1.5 seconds, which has to carry the camera more than 5
	// units. Closing the panel then has to bring it back to within .1 of where it was.
	game->Drag(stick, stick + vec2(120, 0), 1.5f);
	EXPECT_GT(glm::distance(MainCamera()->object.WorldPosition(), place), 5);
	game->Press(Key::F1);
	game.Wait(.5f);
	EXPECT_LT(glm::distance(MainCamera()->object.WorldPosition(), place), .1f);
	EXPECT_EQ(seen(), 1) << "who closes the panel sees his game again";
	game->Press(Key::F1);
	game.Wait(.5f);
	// Comes last because it sends the game back to Loading, away from the camera and panels
	// checked above.
	Command("languageButton");
	EXPECT_TRUE(game.WaitFor([] { return ActiveScene() == "Loading"; }));
	EXPECT_EQ(Data::g_playerData().gameLauguage, 1);
}
