// Illness and strike on the map, in camps of later chapters.
#include "camp/people/strike_panel.h"
#include "config/haze_const.h"
#include "engine/panels/ui_mgr.h"
#include "engine/texts/language_manager.h"
#include "game/panels/camp.h"
#include "map/world/capter_camera_set.h"
#include "map/world/map_manager.h"
#include "map/world/point_manager.h"
#include "rules/camp/build_type.h"
#include "rules/camp/illness.h"
#include "rules/camp/strike.h"
#include "rules/camp/worker_save_base.h"
#include "survivors/heroes/hero_walk.h"
#include "survivors/wasteland/waste_manager.h"
#include "tests/panel_texts.h"
#include "tests/survivors/full_camp.h"

using namespace TessaryGame;

namespace {

struct TroublesPlay : FullCamp
{
	static constexpr int Sickbay2 = 14;

	static WasteManager& Waste() { return *WasteManager::Instance(); }
	// An alarm of the home page. News of the camp may lie over it at first.
	void OpenBy(const string& alarm, const string& panel)
	{
		ASSERT_TRUE(game.WaitFor("HomePagePanel/" + alarm));
		// A tap may only close what lies over the alarm, so it is repeated up to five times until
		// the panel is there.
		for(int tries = 0; tries < 5 && !game.Find(panel); ++tries)
		{
			game.Tap("HomePagePanel/" + alarm);
			game.Wait(1);
		}
		game.Save("trouble.png");
		EXPECT_TRUE(game.Find(panel));
	}
	void FallIll(int count)
	{
		Chapter().buildDic.Find(1)->buildLv = 3; // before that the air spares everybody
		for(int i = 0; i < count; ++i) People().SetWorkerSick();
	}
};

}

// Three fall ill where two beds are, so the third one has to wait at home. The test follows the
// doctor from the first bed to the second, closes the game in the middle of the cure and finally
// heals the first one to see the third move up.
TEST_F(TroublesPlay, TheIllLieInTheSickbayAndTheDoctorGoesFromBedToBed)
{
	GoTo(2);
	FallIll(3);
	// A copy, because the list of the camp changes when somebody gets well, while the test still
	// needs all three ids.
	const vector<int> ill = Chapter().illList;
	ASSERT_EQ(ill.size(), 3u);
	ASSERT_TRUE(WaitForState(ill[0], WorkerState::illInCure));
	ASSERT_TRUE(WaitForState(ill[2], WorkerState::illInBed)) << "there are only two beds";
	const HeroWalk& doctor = *Waste().GetHero(B_medical);
	// Beds are counted from 0.
	ASSERT_TRUE(game.WaitFor([&] { return doctor.TreatedBed() == 0; }, 20));
	// Ten in the evening, as the clock counts seconds from midnight. The doctor has to go on to
	// the next bed at this hour too.
	TimeManager::Instance()->sec = 22 * 3600;
	ASSERT_TRUE(game.WaitFor([&] { return doctor.TreatedBed() == 1; }, 20));
	BuildBase& sickbay = *BuildManager::Instance()->GetBuild(Sickbay2);
	sickbay.ShowOrHideRoof(false);
	CapterCameraSet::Instance()->CameraMoveToPos(sickbay.object.WorldPosition(), 8);
	game.Wait(5);
	game.Save("sickbay.png");
	UIMgr::ShowPanel<PatientListPanel>();
	game.Wait(1);
	game.Save("patients.png");

	const double health = Data::GetWorkerDataByID(ill[0])->healthValue;
	// Shows that the cure has begun. Otherwise the comparison after the restart could hold with no
	// progress at all.
	EXPECT_GT(health, 5);
	game.Restart();
	EXPECT_GE(Data::GetWorkerDataByID(ill[0])->healthValue, health) << "he goes on getting well";
	// Far more than a cure needs, so he is well as soon as his health is looked at again.
	Data::GetWorkerDataByID(ill[0])->healthValue = 1000;
	EXPECT_TRUE(game.WaitFor([&] { return !Contains(Chapter().illList, ill[0]); }, 20));
	EXPECT_TRUE(WaitForState(ill[2], WorkerState::illInCure)) << "and leaves his bed to the next";
}

TEST_F(TroublesPlay, PeopleStrikeOnTheSquareUntilTheyAreHeardOrTired)
{
	GoTo(3);
	game.Wait(3);
	// Takes away so much satisfaction that the strike breaks out by itself.
	Chapter().SubSatisfaction(100);
	ASSERT_TRUE(game.WaitFor("StrikePanel"));
	game.Wait(1);
	game.Save("strike.png");
	UIMgr::HideUI<StrikePanel>();
	CapterCameraSet::Instance()->SetInitCamera();
	game.Wait(3);
	game.Save("square.png");
	// Kept for the whole test, so that the same people can be asked again after the strike, when
	// the camp has no strikers to list.
	const vector<int> strikers = Strike::Strikers();
	EXPECT_EQ(int(strikers.size()), Chapter().toolPeople);
	for(const int id : strikers) EXPECT_EQ(StateOf(id), WorkerState::Strike);

	game.Restart();
	game.Wait(1);
	EXPECT_EQ(StateOf(strikers[0]), WorkerState::Strike) << "they are still there";
	OpenBy("strikeBtn", "StrikePanel");
	game.Wait(1);
	game.Tap("options/StrikeOption/button");
	game.Wait(1);
	game.Save("talk.png");
	EXPECT_NE(StateOf(strikers.back()), WorkerState::Strike) << "the last one has been heard";
	// Almost the whole strike passes while the game is closed, and the last of it in play: 290
	// seconds and at most 20 more.
	game.Leave(290);
	EXPECT_TRUE(game.WaitFor([] { return !Chapter().isStrike; }, 20));
	game.Wait(1);
	for(const int id : strikers) EXPECT_NE(StateOf(id), WorkerState::Strike);
	EXPECT_FALSE(UIMgr::GetShowUI<StrikePanel>());
	const HeroWalk& keeper = *Waste().GetHero(B_guardtower);
	const vec3 post = PointManager::Instance()->GetBuildPos(keeper.buildID, 0, BuildPosType_Enum::BP_hero);
	const auto isAtTower = [&] { return glm::distance(keeper.object.WorldPosition(), post) < .5f; };
	// He must still be away when the strike ends, or his arrival below would not prove that he
	// walked.
	EXPECT_FALSE(isAtTower());
	EXPECT_TRUE(game.WaitFor(isAtTower, 60)) << "the keeper walks home";
}

TEST_F(TroublesPlay, TheLastMinuteOfAStrikeIsToldInSeconds)
{
	GoTo(3);
	ASSERT_TRUE(Chapter().OpenStrike());
	// Both readings come a few seconds later, at about 37 and 36, so the first digit is a 3 with
	// time to spare.
	Chapter().strikeTime = TimeHelp::GetNowTime().AddSeconds(39);
	ASSERT_TRUE(game.WaitFor("strikeBtn/tells"));
	UIMgr::ShowPanel<StrikePanel>();
	game.Wait(1.5f);
	EXPECT_EQ(game.Find("StrikePanel/timeTxt")->Get<Text>()->Get()[0], '3');
	UIMgr::HideUI<StrikePanel>();
	game.Wait(1);
	// On the alarm the time stands in a line of its own, so the digit is looked for right after
	// the line break.
	EXPECT_NE(game.Find("strikeBtn/tells")->Get<Text>()->Get().find("\n3"), string::npos);
}

TEST_F(TroublesPlay, TheCloudGoesOnWhereTheGameWasClosed)
{
	GoTo(3);
	// One field serves both ways: it counts down to the cloud, then to its end, and is then filled
	// again for the next pause.
	Chapter().poisonOpenTime = 2;
	ASSERT_TRUE(game.WaitFor([] { return Chapter().poisonCloud; }));
	game.Wait(10);
	game.Save("cloud.png");
	EXPECT_GE(MapManager::Instance()->hazeValue, AppConst::DangerousHealthHaze);
	const double left = Chapter().poisonOpenTime;
	game.Restart();
	EXPECT_TRUE(Chapter().poisonCloud);
	EXPECT_NEAR(Chapter().poisonOpenTime, left, 1);
	OpenBy("poisonTipsBtn", "PoisonCloudPanel");
	Chapter().poisonOpenTime = 1;
	EXPECT_TRUE(game.WaitFor([] { return !Chapter().poisonCloud; }));
	EXPECT_GT(Chapter().poisonOpenTime, 300) << "and stays away for some time";
}

TEST_F(TroublesPlay, WhoStarvesIsReplacedBeforeLong)
{
	GoTo(2);
	const int people = Chapter().toolPeople, lost = People().m_workerDic.begin()->first;
	// This reference may be used only until the wait below, in which the record is removed.
	WorkerSaveBase& record = *Data::GetWorkerDataByID(lost);
	record.hungryValue = 0;
	// One second short of a full day of 720, so the end comes within moments instead of after a
	// day of play.
	record.hungryCD = 719;
	EXPECT_TRUE(game.WaitFor([&] { return Data::GetWorkerDataByID(lost) == nullptr; }, 10));
	EXPECT_EQ(Chapter().deathNum, 1);
	EXPECT_EQ(Chapter().toolPeople, people - 1);
	EXPECT_TRUE(game.WaitFor([&] { return Chapter().toolPeople == people; }, 60));
}

TEST_F(TroublesPlay, WhoIsWornOutLeavesAloneAndTheOthersStayAnotherDay)
{
	GoTo(2);
	// All of them reach the end of their strength in the same moment, yet only one may be lost in
	// the 30 seconds that follow.
	for(auto& [id, worker] : Chapter().peopleDic)
	{
		worker.tiredValue = 0;
		worker.tiredCD = 719;
	}
	game.Wait(30);
	EXPECT_EQ(Chapter().deathNum, 1);
}

TEST_F(TroublesPlay, TheirPanelsCanBeReadInEveryLanguage)
{
	GoTo(3);
	FallIll(3);
	// The cloud has to come almost at once, since both alarms must be on the home page for the
	// check of the languages.
	Chapter().poisonOpenTime = .1;
	Chapter().SubSatisfaction(100);
	ASSERT_TRUE(game.WaitFor("StrikePanel"));
	UIMgr::HideUI<StrikePanel>();
	game.Wait(3);
	const std::pair<string, PanelData> panels[]{{"StrikePanel", {}}, {"PatientListPanel", {}}, {"PoisonHighPanel", {}},
	    {"PoisonCloudPanel", {}}, {"RepairPanel", RepairPanelData(1)},
	    {"SurvivorComePanel", SurvivorComePanelData(4, 1003, 1002, {})}};
	for(const auto& [panel, data] : panels) PanelTexts::Check(game, panel, data);
	// The alarms belong to the home page and not to a panel of the list above, so they are checked
	// here in each language.
	for(const char* const language : PanelTexts::Languages)
	{
		LanguageManager::LoadLanguage(language);
		game.Wait(1);
		for(const char* const alarm : {"HomePagePanel/strikeBtn", "HomePagePanel/poisonTipsBtn"})
		{
			ASSERT_TRUE(game.Find(alarm)) << alarm;
			EXPECT_EQ(PanelTexts::Faults(*game.Find(alarm)), "") << alarm << " in " << language;
		}
		game.Save(string("alarms_") + language + ".png");
	}
}
