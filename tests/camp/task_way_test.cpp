// Whoever asks where a task is done gets an answer, in an empty camp as in a full one.
#include "camp/buildings/bonfire_panel.h"
#include "camp/people/statistics_panel.h"
#include "camp/task_way.h"
#include "config/building_tables.h"
#include "config/item_tables.h"
#include "engine/panels/ui_mgr.h"
#include "game/game_scene_manager.h"
#include "game/panels/heroes.h"
#include "game/ui/common_popups.h"
#include "game/ui/widgets.h"
#include "host/objects/scene.h"
#include "host/ui/ui.h"
#include "map/buildings/build_manager.h"
#include "map/world/capter_camera_set.h"
#include "rules/camp/build_rules.h"
#include "rules/camp/build_status.h"
#include "rules/camp/build_type.h"
#include "rules/camp/chapter_base.h"
#include "rules/camp/worker_save_base.h"
#include "rules/player_data_manager.h"
#include "rules/tasks/chapter_tasks.h"
#include "survivors/workers/worker_manager.h"
#include "tests/harness.h"
#include <gtest/gtest.h>

using namespace TessaryGame;

namespace {

// The parameter is the chapter. HasAnswer brings camera and panels into a known state, goes to one
// task and looks at what has changed; AskForAll repeats that for the tasks still open, so that one
// camp can be asked at several stages of its growth.
struct TaskWayTest : testing::TestWithParam<int>
{
	Game game;
	const int chapter = GetParam();

	void SetUp() override
	{
		game.Start();
		// Chapter 1 is used as Start leaves it. The others are jumped to, which takes a while, so
		// the test waits for the scene's name and then four seconds more.
		if(chapter == 1) return;
		GameSceneManager::Instance()->JumpToChapter(chapter);
		// A failed ASSERT in SetUp keeps GoogleTest from running the test's body, so no task is
		// asked for in the wrong chapter.
		ASSERT_TRUE(game.WaitFor([&] { return ActiveScene() == "Capter_" + std::to_string(chapter); }));
		game.Wait(4);
	}

	static vec3 View() { return CapterCameraSet::Instance()->touchCamera->object.WorldPosition(); }

	// The camera looks there; for heroes a panel opens, or words say that they come later.
	bool HasAnswer(const TaskRow& task)
	{
		// A panel left from the task before would otherwise count as the answer to this one.
		UIMgr::HideAllUI(false);
		game.Wait(.6f);
		// The camera is put aside first, so that a task whose place it already looked at still
		// moves it. The view is read after that, and the comparison below measures GoToTask alone.
		CapterCameraSet::Instance()->CameraSetPos(vec3(40, 40, -40), 0);
		const vec3 before = View();
		GoToTask(task);
		game.Wait(.6f);
		if(task.type != ChapterTaskType::upHeroLv) return View() != before;
		return UIMgr::GetShowUI<HeroCardInfo>() || UIMgr::GetShowUI<UICommonPopup>();
	}

	// Whoever can pay for everything gets no hand on a grey button.
	bool ShowsSomethingGrey() const
	{
		const Object* const finger = game.Find("taskFinger");
		const Object* const panel = finger ? finger->Parent() : nullptr;
		// Without a finger the loop runs over an empty list and the answer is false. The finger is
		// taken to point at the button whose middle lies within .1 of it, and the first such
		// button decides. Grey means that it cannot be used or that its picture's name ends in
		// "isabled", which fits a capital and a small d alike.
		for(const Button* const button : panel ? panel->FindAll<Button>(true) : vector<Button*>())
			if(const Image* const face = button->object.Get<Image>();
			    face && face->picture && glm::distance(MiddleOf(button->object), finger->WorldPosition()) < .1f)
				return !button->usable || string_view(face->picture.Name()).ends_with("isabled");
		return false;
	}

	// The text only goes into the messages. With canPay unset the check for grey buttons is not
	// even made, because a player without means may well be led to one.
	void AskForAll(const char* when, bool canPay = false)
	{
		const ChapterTaskDataManager& tasks = *ChapterTaskDataManager::Instance();
		for(const Task_Data& row : Task_Manage::DataArray())
		{
			// Complete tasks are passed over, so the later rounds may ask for fewer than the
			// first.
			if(tasks.CheckTaskComplete(row.TaskID)) continue;
			// EXPECT lets the loop go on, so one run names each task without an answer. This line
			// has to come before the next one, which looks at the screen that HasAnswer leaves
			// behind.
			EXPECT_TRUE(HasAnswer(tasks.GetTaskRow(row.TaskID))) << "task " << row.TaskID << " " << when;
			EXPECT_FALSE(canPay && ShowsSomethingGrey()) << "task " << row.TaskID << " " << when;
		}
	}
};

}

TEST_P(TaskWayTest, EveryTaskLeadsSomewhere)
{
	// It fits into an int, whose largest value is 2147483647, and leaves room for 147483647 more
	// before a gain would overflow.
	constexpr int plenty = 2000000000;
	AskForAll("at the beginning");
	BuildManager& builds = *BuildManager::Instance();
	// What is already there is not begun a second time. The new buildings are still under
	// construction when the tasks are asked for again.
	for(const BuildChapter_Data& row : BuildChapter_Manage::DataArray())
		if(!PlayerDataManager::GetBuildDataByID(row.ID)) builds.CreateNewBuild(row.ID);
	AskForAll("while all is being built");
	// This ends the construction at once, so the last round meets finished buildings.
	for(const BuildChapter_Data& row : BuildChapter_Manage::DataArray()) builds.BuildUpGradeSpeed(row.ID, 0);
	// Stocks are only raised, never lowered, and nothing is short when the buttons are checked for
	// grey.
	for(const Item_Data& item : Item_Manage::DataArray())
		if(PlayerDataManager::GetItemNum(item.ID) < plenty) PlayerDataManager::SetItemNum(item.ID, plenty);
	AskForAll("when all stands", true);
}

// The twins are freed once the lamp shows them, not while they stand in the mist; so is the signpost mended.
TEST(TaskWay, WhatLiesInTheMistLeadsToWhatLiftsIt)
{
	constexpr int hunter = 73, waterTower = 1, signpost = 2, whole = -1;
	Game game;
	game.Start();
	PlayerDataManager::GetCurChapter().WasteRepair(waterTower, whole);
	GoToPiece(hunter);
	game.Wait(.6f);
	EXPECT_TRUE(UIMgr::GetShowUI<BonfirePanel>());
	// Closed before the next question, or the panel opened for the first piece would pass for the
	// answer to the second.
	UIMgr::HideAllUI(false);
	GoToTask({.type = ChapterTaskType::repairBuild, .building = signpost});
	game.Wait(.6f);
	EXPECT_TRUE(UIMgr::GetShowUI<BonfirePanel>());
	UIMgr::HideAllUI(false);
	// The test itself changes nothing but the lamp's level between the first and the last question
	// about the hunter, so the different answer comes from that level.
	PlayerDataManager::GetBuildDataByID(Lampwagon)->buildLv = 3;
	GoToPiece(hunter);
	game.Wait(.6f);
	EXPECT_FALSE(UIMgr::GetShowUI<BonfirePanel>());
}

TEST(TaskWay, WhoeverIsToBeSentToWorkIsFreedElsewhereWhileNobodyIsFree)
{
	constexpr int woodshed = 5;
	const TaskRow task{.type = ChapterTaskType::SurvivorWork, .building = woodshed};
	Game game;
	game.Start();
	BuildManager::Instance()->CreateNewBuild(woodshed);
	// Construction takes time; without the finished woodshed both questions below would be about
	// something else, hence ASSERT.
	ASSERT_TRUE(game.WaitFor([] { return PlayerDataManager::GetCurChapter().IsHaveBuild(woodshed); }, 60));
	GoToTask(task);
	EXPECT_FALSE(game.Find("WorkerManagerPanel"));
	// The sick do not count as free, so this leaves nobody to send without having to find work for
	// each of them. The same task must now open the panel that it did not open before.
	for(auto& [id, person] : PlayerDataManager::GetCurChapter().peopleDic) person.isSick = true;
	GoToTask(task);
	EXPECT_TRUE(game.Find("WorkerManagerPanel"));
}

// Whoever lacks herbs that the ropemakers take faster than they grow is not sent round in a circle.
TEST(TaskWay, WhatOthersUseUpLeadsToTheMapOfDeliveries)
{
	constexpr int glasshouse = 12, ropeWalk = 13, herbs = 23;
	Game game;
	game.StartIn(5);
	WorkerManager& people = *WorkerManager::Instance();
	// Puts up a building with the best tools and design its level allows and fills its workplaces.
	// The loop ends when the building is full or when GetOneFreeWorkerId returns 0, so an earlier
	// building takes its people first.
	const auto build = [&](int id, int level) {
		PlayerDataManager::GetCurChapter().AddNewBuildSave(id, true);
		BuildSaveBase& made = *PlayerDataManager::GetBuildDataByID(id);
		// The level is set before MaxLv is asked, as that gets the building itself.
		made.buildLv = level;
		made.workLv = BuildRules::MaxLv(BuildTrack::Work, made);
		made.designLv = BuildRules::MaxLv(BuildTrack::Design, made);
		while(GlobeFunction::BuildHaveWorkFree(id, -1) && people.GetOneFreeWorkerId())
			people.AddWorkerToBuild(id, people.GetOneFreeWorkerId());
	};
	build(glasshouse, 1);
	GoToMaker(herbs);
	game.Wait(.6f);
	EXPECT_FALSE(UIMgr::GetShowUI<StatisticsPanel>()) << "nobody takes any";
	UIMgr::HideAllUI(false);
	build(ropeWalk, 4);
	// The list is made once, before the first round, so writing workLv below does not change it.
	// The first round keeps the best tools, the second goes back to level 1, where better ones
	// could still be had.
	for(const int tools : {PlayerDataManager::GetBuildDataByID(glasshouse)->workLv, 1}) // which cost herbs, too
	{
		PlayerDataManager::GetBuildDataByID(glasshouse)->workLv = tools;
		GoToMaker(herbs);
		game.Wait(.6f);
		EXPECT_TRUE(UIMgr::GetShowUI<StatisticsPanel>()) << tools;
		UIMgr::HideAllUI(false);
	}
}

// Whoever lacks logs for a better yard of sawyers sees what brings more of them, not the arrow he came from.
TEST(TaskWay, WhoSavesForABetterWorkshopSeesItsOtherTools)
{
	constexpr int sawyers = 7, logs = 13;
	Game game;
	game.StartIn(4);
	PlayerDataManager::GetCurChapter().AddNewBuildSave(sawyers, true);
	BuildSaveBase& yard = *PlayerDataManager::GetBuildDataByID(sawyers);
	yard.buildLv = 4;
	PlayerDataManager::GetBuildDataByID(Lampwagon)->buildLv = 5;
	yard.workLv = BuildRules::MaxLv(BuildTrack::Work, yard);
	WorkerManager& people = *WorkerManager::Instance();
	while(GlobeFunction::BuildHaveWorkFree(sawyers, -1) && people.GetOneFreeWorkerId())
		people.AddWorkerToBuild(sawyers, people.GetOneFreeWorkerId());
	// Exactly the first cost of the next design, so that this step could be paid.
	PlayerDataManager::SetItemNum(logs, BuildRules::UpCosts(BuildTrack::Design, sawyers).front().itemNum);
	GoToMaker(logs);
	game.Wait(1);
	const Object* const finger = game.Find("BuildUpPanel/taskFinger");
	ASSERT_TRUE(finger);
	// World y grows upwards, so the finger must lie below the large button. The margin of .1 keeps
	// it from resting on that button itself.
	EXPECT_LT(finger->WorldPosition().y, MiddleOf(*game.Find("BuildUpPanel/btnUp")).y - .1f);
	// Now better tools are open again, but there are no logs: the panel may open, yet a finger
	// would point at something that cannot be paid.
	--yard.workLv;
	PlayerDataManager::SetItemNum(logs, 0);
	GoToMaker(logs);
	game.Wait(1);
	EXPECT_TRUE(game.Find("BuildUpPanel"));
	EXPECT_FALSE(game.Find("BuildUpPanel/taskFinger")) << "nothing can be paid there";
}

// GoogleTest numbers the cases from 0, so chapter 3 is reported as
// Chapters/TaskWayTest.EveryTaskLeadsSomewhere/2.
INSTANTIATE_TEST_SUITE_P(Chapters, TaskWayTest, testing::Values(1, 2, 3, 4, 5));
