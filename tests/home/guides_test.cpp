// Every guide of every chapter and activity plays to its end, whatever the player does meanwhile, and its hand always
// finds what it points at. With GAME_PICTURES set to a folder there is a picture of each step.
#include "camp/build_panels.h"
#include "config/building_tables.h"
#include "config/items.h"
#include "config/json_manager.h"
#include "engine/panels/ui_mgr.h"
#include "game/game_scene_manager.h"
#include "game/panels/events.h"
#include "home/guide/guide_panel.h"
#include "home/guide/guide_step.h"
#include "host/objects/scene.h"
#include "host/ui/ui.h"
#include "map/buildings/build_manager.h"
#include "map/world/capter_camera_set.h"
#include "map/world/cloud_manager.h"
#include "modes/logistic/event_scene.h"
#include "rules/camp/build_rules.h"
#include "rules/camp/chapter_base.h"
#include "rules/camp/fuel.h"
#include "rules/camp/wasteland.h"
#include "rules/events/activity_rotation.h"
#include "rules/heroes/hero_save_data.h"
#include "rules/player_data_manager.h"
#include "rules/tasks/chapter_tasks.h"
#include "rules/tutorial.h"
#include "start/script.h"
#include "survivors/workers/worker_manager.h"
#include "tests/harness.h"
#include <fstream>
#include <gtest/gtest.h>
#include <set>

using namespace TessaryGame;

namespace {

enum class Habit
{
	Obedient,
	Unruly, // presses everything else at every step, and the back key
	Busy, // is away for an hour at every step
	Leaves, // closes the game at every other step, and comes again
	LeavesBetween // at the steps between those
};

struct GuidesTest : testing::TestWithParam<std::tuple<int, Habit>>
{
	Game game;
	const int chapter = std::get<0>(GetParam());
	const Habit habit = std::get<1>(GetParam());
	const bool isActivity = PlayerDataManager::IsActivity(chapter);
	std::set<int> seen; // steps at which the player has shown his habit
	vector<string> faults; // of all his visits

	void SetUp() override
	{
		const string home = std::to_string(isActivity ? 3 : chapter), guide = isActivity ? "-1" : "1";
		std::ofstream(game.folder + "PlayerData.json")
		    << R"({"maxChapterID":)" + home + R"(,"curChapterID":)" + home + "}";
		std::ofstream(game.folder + "ChapterSaveData.json")
		    << R"({"chapterDic":{")" + home + R"(":{"curNewbieID":)" + guide + "}}}";
		game.hasTutorial = true;
		game.Start();
		if(isActivity)
		{
			PlayerDataManager::activeGameManageData().activeGameData1.emplace().Begin(chapter == 1002 ? 10002 : 10003);
			for(const auto& [guide, rows] : JsonManager::Get().chapterGuideDic)
				PlayerDataManager::GetCurChapter().CompleteNewbie(guide);
		}
		Enter();
	}

	// By the doors that players use.
	void Enter()
	{
		game.Wait(1);
		if(isActivity)
		{
			if(Find("GuidePanel")) Read(0, 60);
			game.Tap(chapter == 1002 ? "HomePagePanel/logisticbtn" : "HomePagePanel/toyFactorybtn");
			for(int second = 0; second < 60 && !Find("LogisticMainUI"); ++second)
			{
				game.Wait(1);
				if(!PressAsTold(*game.operator->()) && Find("ActivityEntrancePanel/enterBtn"))
					game.Tap("ActivityEntrancePanel/enterBtn");
			}
			ASSERT_TRUE(Find("LogisticMainUI"));
		}
		else if(Find("ChapterSwitchingPanel/BtnchangeChapter"))
			game.Tap("ChapterSwitchingPanel/BtnchangeChapter");
		game.Wait(3);
	}

	Object* Find(const string& path) { return game.Find(path); }
	int Step() const
	{
		const GuidePanel* const guide = UIMgr::GetUI<GuidePanel>();
		return guide && guide->object.IsLive() ? guide->Step() : 0;
	}

	// All over the screen, but not on what is asked for.
	void PressElsewhere()
	{
		const Object* const wanted = Find("GuidePanel/clickBtn");
		const int step = Step();
		for(float y = .04f; y < 1; y += .23f)
			for(float x = .08f; x < 1 && Step() == step; x += .28f)
				if(const vec2 place = ScreenSize() * vec2(x, y); !wanted || !wanted->GetRect()->Contains(place))
					game->Tap(place);
	}

	void NoteFaults()
	{
		faults.insert(faults.end(), game.Errors().begin(), game.Errors().end());
		for(const string& line : game.Log())
			if(line.find("tutorial step") != string::npos) faults.push_back(line);
	}

	void ShowHabit(int guide, int step)
	{
		if(habit == Habit::Unruly)
		{
			PressElsewhere();
			const GuideStep* const entry = FindGuideStep(step);
			if(entry && entry->HasHand()) game.WaitFor("GuidePanel/clickBtn"); // some come late
			for(int i = 0; i < 2; ++i)
			{
				game->Press(Key::Back);
				game.Wait(.5f);
			}
		}
		if(habit == Habit::Busy) game.Leave(3600);
		if(habit != (step % 2 ? Habit::Leaves : Habit::LeavesBetween)) return;
		NoteFaults();
		game.Restart();
		Enter();
		if(guide > 1000) Begin(guide); // else it goes on by itself
	}

	// Nothing else happens while it comes and goes.
	static void SeeFirstTruck()
	{
		const EventSceneCar& truck = *EventSceneManager::Instance()->carList.at(0);
		EXPECT_TRUE(CapterCameraSet::Instance()->ObjIsInCamera(truck.object));
	}

	void Read(int guide, float longest)
	{
		int last = 0, step = 0;
		float played = 0;
		const auto goesOn = [] { return UIMgr::GetShowUI<GuidePanel>() || !CapterCameraSet::Instance(); }; // a fight
		for(; goesOn() && played < longest; played += 1)
		{
			step = Step() ? Step() : step;
			if(step != std::exchange(last, step))
			{
				game.Wait(1.2f);
				game.Save(std::to_string(chapter) + "_" + std::to_string(step) + ".png");
				if(chapter == 1002 && step == 5002) SeeFirstTruck();
				if(guide && Step() == step && seen.insert(step).second) ShowHabit(guide, step);
				if(Step() != step) continue;
			}
			PressAsTold(*game.operator->());
			game.Wait(.5f);
		}
		EXPECT_LT(played, longest) << "guide " << guide << " stands at step " << step;
	}

	// What the player has done when these come.
	static void Prepare(int guide)
	{
		constexpr int dormitory = 2, oilPresser = 1003;
		if(guide == int(GuideID_Enum::GE_AddBed)) GlobeFunction::ClickBuild(dormitory);
		if(guide == int(GuideID_Enum::GE_ChapterEnd1))
			ChapterTaskDataManager::Instance()->CompleteAllTaskByCurChapter();
		if(guide != int(GuideID_Enum::GE_HeroUp)) return;
		PlayerDataManager::heroSaveData().GainHero(oilPresser, false, 1);
		PlayerDataManager::SetItemNum(Item::Courage, 2000);
	}

	void Begin(int guide)
	{
		ASSERT_TRUE(CapterCameraSet::Instance()) << "before guide " << guide << " in " << ActiveScene();
		CapterCameraSet::Instance()->StopNewbieCheck();
		UIMgr::HideAllUI(false);
		game.Wait(1);
		Prepare(guide);
		PlayerDataManager::GetCurChapter().CompleteNewbie(guide);
		UIMgr::ShowPanel<GuidePanel>(GuidePanelData(guide));
	}

	void BuildEverything()
	{
		BuildManager& builds = *BuildManager::Instance();
		for(const BuildChapter_Data& row : BuildChapter_Manage::DataArray())
		{
			if(!PlayerDataManager::GetBuildDataByID(row.ID)) builds.CreateNewBuild(row.ID);
			builds.BuildUpGradeSpeed(row.ID, 0);
		}
		game.Wait(1);
	}
};

}

TEST_P(GuidesTest, PlayToTheirEnd)
{
	const bool comesAgain = habit >= Habit::Leaves;
	Read(1, comesAgain ? 2000 : 400);
	EXPECT_FALSE(PlayerDataManager::IsHaveNewbie(false));
	BuildEverything();
	vector<int> guides;
	for(const auto& [guide, rows] : JsonManager::Get().chapterGuideDic)
		if(guide > 1000) guides.push_back(guide);
	std::ranges::sort(guides);
	for(const int guide : guides)
	{
		Begin(guide);
		Read(guide, comesAgain ? 600 : 200);
	}
	NoteFaults();
	for(const string& line : faults) ADD_FAILURE() << line;
}
static string ParameterName(const testing::TestParamInfo<GuidesTest::ParamType>& info)
{
	constexpr const char* habits[]{"Obedient", "Unruly", "Busy", "Leaves", "LeavesBetween"};
	return std::to_string(std::get<0>(info.param)) + habits[size_t(std::get<1>(info.param))];
}
INSTANTIATE_TEST_SUITE_P(Chapters, GuidesTest,
    testing::Combine(testing::Values(1, 2, 3, 4, 5, 1002, 1003),
        testing::Values(Habit::Obedient, Habit::Unruly, Habit::Busy, Habit::Leaves, Habit::LeavesBetween)),
    ParameterName);

namespace {

// In a camp where only this one is still to come.
void KnowAllBut(GuideID_Enum guide)
{
	for(const auto& [id, rows] : JsonManager::Get().chapterGuideDic)
		if(id != int(guide)) PlayerDataManager::GetCurChapter().CompleteNewbie(id);
}

}

// The twins call for help from a Murk. Who has beaten it already is not told, but their land opens all the same.
TEST(Guides, NobodySpeaksOfWhatIsOver)
{
	constexpr int murk = 73, lampwagon = 1, theirLand = 3;
	Game game;
	game.hasTutorial = true;
	game.StartIn(1);
	KnowAllBut(GuideID_Enum::GE_Cloud2);
	PlayerDataManager::GetBuildDataByID(lampwagon)->buildLv = 3;
	Wasteland::Clear(murk);
	const auto isKnown = [] { return PlayerDataManager::GetCurChapter().newbieDic.Has(int(GuideID_Enum::GE_Cloud2)); };
	ASSERT_TRUE(game.WaitFor(isKnown));
	game.Wait(1);
	EXPECT_FALSE(game.Find("GuidePanel"));
	EXPECT_EQ(CloudManager::Instance()->cloudID, theirLand);
}

// Whoever has just done something sees what comes of it before somebody speaks. But nobody is too busy for a lesson,
// not even for one about something that is over soon, as a meal is.
TEST(Guides, ALessonLetsThePlayerLook)
{
	constexpr int lampwagon = 1;
	Game game;
	game.hasTutorial = true;
	game.StartIn(1);
	KnowAllBut(GuideID_Enum::GE_Cloud2);
	int& level = PlayerDataManager::GetBuildDataByID(lampwagon)->buildLv;
	const auto look = [&] {
		UIMgr::ShowPanel<ChapterTaskPanel>();
		level = 3; // now it could begin
		game.Wait(1);
		game->Press(Key::Back);
		game.Wait(2);
		level = 1;
		game.Wait(.1f);
		return game.Find("GuidePanel") != nullptr;
	};
	EXPECT_FALSE(look());
	int looks = 1;
	while(looks < 20 && !look()) ++looks;
	EXPECT_LT(looks, 20);
}

// The brighter lamp itself brings the next lesson.
TEST(Guides, WhoWaitsForHisLampSeesItFinished)
{
	constexpr int lampwagon = 1;
	Game game;
	game.hasTutorial = true;
	game.StartIn(1);
	KnowAllBut(GuideID_Enum::GE_Cloud2);
	BuildSaveBase& wagon = *PlayerDataManager::GetBuildDataByID(lampwagon);
	wagon.buildLv = 2;
	wagon.StartUpGradeLv();
	ASSERT_TRUE(game.WaitFor([&] { return wagon.buildLv == 3; }, 90));
	game.Wait(2);
	EXPECT_FALSE(game.Find("GuidePanel"));
	EXPECT_TRUE(game.WaitFor("GuidePanel", 5));
}

// Once: nobody is held by a lesson that he does not want.
TEST(Guides, ALessonThatWasBrokenOffComesAgainOnce)
{
	constexpr int lampwagon = 1;
	Game game;
	game.hasTutorial = true;
	game.StartIn(1);
	KnowAllBut(GuideID_Enum::GE_Cloud2);
	PlayerDataManager::GetBuildDataByID(lampwagon)->buildLv = 3;
	for(int visit = 0; visit < 2; ++visit)
	{
		EXPECT_TRUE(game.WaitFor("GuidePanel/talkBgButton")) << visit;
		game.Restart();
	}
	EXPECT_FALSE(game.WaitFor("GuidePanel/talkBgButton", 10));
}

// The doctor brings what her sickbay costs, also to somebody who closes the game while she speaks.
TEST(Guides, GiftsAreNotLost)
{
	constexpr int sickbay = 14, doctorsGuide = 1029;
	Game game;
	game.hasTutorial = true;
	game.StartIn(2);
	PlayerDataManager::GetCurChapter().CompleteNewbie(doctorsGuide);
	UIMgr::ShowPanel<GuidePanel>(GuidePanelData(doctorsGuide));
	ASSERT_TRUE(game.WaitFor("GuidePanel/talkBgButton"));
	game.Restart();
	for(const BuildCost& cost : BuildRules::BuildCosts(sickbay))
		EXPECT_GE(PlayerDataManager::GetItemNum(cost.itemID), cost.itemNum) << cost.itemID;
}

// Pell's lesson ends when his courage is spent, also for somebody who left it and gave that to others.
TEST(Guides, ALessonThatComesAgainCanBePaidAgain)
{
	constexpr int oilPress = 12, pell = 1003, lessonCosts = 2000;
	Game game;
	game.hasTutorial = true;
	game.StartIn(2);
	KnowAllBut(GuideID_Enum::GE_HeroUp);
	PlayerDataManager::heroSaveData().GainHero(pell, false, 1);
	BuildSaveBase& press = PlayerDataManager::GetCurChapter().AddNewBuildSave(oilPress, true);
	press.workLv = 30;
	press.GetWorkList();
	for(int visit = 0; visit < 2; ++visit)
	{
		PlayerDataManager::SetItemNum(Item::Courage, 0);
		PlayerDataManager::GetCurChapter().radIsOpenMin = true; // a lamp that is out comes first
		game.Restart();
		ASSERT_TRUE(game.WaitFor("GuidePanel/talkBgButton")) << visit;
		EXPECT_EQ(PlayerDataManager::GetItemNum(Item::Courage), lessonCosts) << visit;
	}
}

// Nobody has come yet while the lamp is dark, also when somebody closes the game before he has lit it.
TEST(Guides, StrangersComeToTheLight)
{
	Game game;
	game.hasTutorial = true;
	std::ofstream(game.folder + "ChapterSaveData.json") << R"({"chapterDic":{"1":{"curNewbieID":2}}})";
	game.Start();
	ASSERT_TRUE(game.WaitFor("GuidePanel/talkBgButton"));
	game.Wait(1);
	const auto& people = WorkerManager::Instance()->m_workerDic;
	EXPECT_FALSE(people.Empty());
	for(const auto& [id, worker] : people) EXPECT_FALSE(worker->object.IsLive()) << id;
}

// Who has burnt everything in the first night is not asked for a flame that cannot burn.
TEST(Guides, ALampWithoutFuelIsNotAskedFor)
{
	for(const GuideID_Enum guide : {GuideID_Enum::GE_OpenBigRad, GuideID_Enum::GE_CloseBigRad})
	{
		Game game;
		game.hasTutorial = true;
		game.StartIn(1);
		KnowAllBut(guide);
		CapterCameraSet::Instance()->StopNewbieCheck();
		PlayerDataManager::SetItemNum(BurningFuel().item, 0);
		PlayerDataManager::GetCurChapter().PutOutLamp();
		UIMgr::ShowPanel<GuidePanel>(GuidePanelData(int(guide)));
		for(int i = 0; i < 40 && UIMgr::GetShowUI<GuidePanel>(); ++i)
		{
			PressAsTold(*game.operator->());
			game.Wait(.5f);
			EXPECT_FALSE(game.Find("BonfirePanel")) << int(guide);
		}
		EXPECT_FALSE(UIMgr::GetShowUI<GuidePanel>()) << int(guide);
	}
}
