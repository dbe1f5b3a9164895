// Fights as a player goes through them: from the list of stages to the next stage, and back to the camp.
#include "config/items.h"
#include "config/stage_tables.h"
#include "engine/panels/ui_mgr.h"
#include "engine/texts/language_manager.h"
#include "engine/world/screen_to_world_manager.h"
#include "fight/check_point_ui.h"
#include "fight/fight_results.h"
#include "fight/fight_scene.h"
#include "fight/formation.h"
#include "game/jump_fight.h"
#include "host/drawing/drawing.h"
#include "host/objects/scene.h"
#include "host/objects/time.h"
#include "host/steps.h"
#include "rules/fight/check_point_save_data.h"
#include "rules/heroes/hero_save_data.h"
#include "rules/player_data_manager.h"
#include "rules/scene_data_manager.h"
#include "tests/harness.h"
#include "tests/panel_texts.h"
#include <gtest/gtest.h>

using namespace TessaryGame;
using Data = PlayerDataManager;

namespace {

using Item::Courage;

// Start has to come first, as it makes the heroes that a line-up needs. Enter then leads to the
// formation of a stage and stops there, while Begin goes on into the attack. Fight() dereferences
// the scene's instance without asking, so it may be called only once IsInFight holds.
struct FightTest : testing::Test
{
	Game game;

	// The level decides how a fight goes: the test of a defeat asks for level 1, the one that
	// watches skills for level 12.
	void Start(int level = 5)
	{
		game.Start();
		for(const auto& [hero, star] : {std::pair{1001, 1}, {1002, 2}, {1003, 1}})
			Data::heroSaveData().heroDic[hero].Create(hero, star, level);
	}
	StageFight& Fight() const { return *FightScene::Instance()->Fight(); }
	// The name of the scene is not enough: Fight() needs the instance as well, so both are waited
	// for.
	static bool IsInFight() { return ActiveScene() == "GameFightScene" && FightScene::Instance(); }
	static bool IsInCamp() { return ActiveScene() == "Capter_1"; }

	void Enter(int stage)
	{
		// The number alone chooses the kind of fight: 999 would be a wasteClean stage, 1000 and
		// above are checkpoints.
		JumpFight::JumpFightScene(stage < 1000 ? FightSceneType::wasteClean : FightSceneType::checkpoint, stage);
		// An ASSERT leaves just this function. The calling test, and Begin too, goes on after a
		// failure here.
		ASSERT_TRUE(game.WaitFor(IsInFight));
		ASSERT_TRUE(game.WaitFor("Formation/fightbtn"));
		game.Wait(1);
	}
	void Begin(int stage)
	{
		Enter(stage);
		BeginWithQuickLineUp();
		game.Wait(2);
	}
	// The line-up has to be filled before the fight button is tapped: with nobody in it the tap
	// leaves the fight in its formation state.
	void BeginWithQuickLineUp()
	{
		game.Tap("Formation/fastbtn");
		game.Tap("Formation/fightbtn");
	}
};

}

TEST_F(FightTest, FromTheStageListToTheNextStage)
{
	Start();
	UIMgr::Show("CheckPointUI", {});
	game.Wait(1);
	game->Tap(UIMgr::GetUI<CheckPointUI>()->GetNextPoint()->object);
	ASSERT_TRUE(game.WaitFor(IsInFight));
	ASSERT_TRUE(game.WaitFor("Formation/fightbtn"));
	game.Wait(1);
	// This tap comes before anybody is lined up, so it has to change nothing.
	game.Tap("Formation/fightbtn");
	EXPECT_EQ(Fight().fightStateType, FightSceneStateType::formation) << "nobody is there to fight";

	BeginWithQuickLineUp();
	ASSERT_TRUE(game.WaitFor("FightWin/nextbtn", 60));
	// The first victory moves the progress to 1001 and pays as much Courage as the stage's row
	// names in LevelCount.
	EXPECT_EQ(Data::checkPointSaveData().maxCheckPoint, 1001);
	EXPECT_EQ(Data::GetItemNum(Courage), CheckPoint_Manage::GetDataByID(1001)->LevelCount);
	// The taps go to 760, 300, 760, 300, 760, a fifth of a second apart, while the victory panel
	// is open. None of them may carry it away, since its own button is tapped afterwards.
	for(int tap = 0; tap < 5; ++tap) // both thumbs are still busy with skills
	{
		game->Tap(vec2(tap % 2 ? 300 : 760, 220));
		game.Wait(.2f);
	}
	game.Wait(.3f);
	game.Tap("FightWin/nextbtn");
	// The old fight runs in a scene of the same name, so IsInFight would hold at once. The stage
	// number tells that the next fight has come.
	ASSERT_TRUE(game.WaitFor([] { return IsInFight() && FightScene::Instance()->Fight()->data.checkPointID == 1002; }));
	EXPECT_EQ(Fight().field.heroes.Count(), 3) << "the line-up stays";
}

TEST_F(FightTest, OnlyAStageThatFollowsAVictoryBeginsByItself)
{
	Start();
	Data::checkPointSaveData().maxCheckPoint = 1020;
	// The switch is on before the first stage is entered, yet Begin still waits for the formation
	// panel: a stage that is entered from elsewhere must stop there.
	FightWin::AutoNextLevel() = true;
	Begin(1021);
	EXPECT_EQ(Fight().fightStateType, FightSceneStateType::attack);
	FightScene::Instance()->NextCheckPoint();
	// The scene in between has to be seen first. Without this wait the next one would be content
	// with the fight that is just being left.
	ASSERT_TRUE(game.WaitFor([] { return ActiveScene() == "JumpScene"; }));
	ASSERT_TRUE(game.WaitFor(IsInFight));
	// No button is tapped after the arrival, so the attack found here has begun by itself.
	game.Wait(.2f);
	EXPECT_EQ(Fight().fightStateType, FightSceneStateType::attack);
	EXPECT_FALSE(game.Find("Formation"));
}

TEST_F(FightTest, TimeStandsDuringAPauseAndWhoLeavesWinsNothing)
{
	Start();
	Begin(1001);
	game.Tap("FightUseSkill/btnPause");
	game.Wait(1);
	// The fight's own clock is compared exactly: two seconds of waiting may not add the smallest
	// step to it.
	const double now = Fight().field.now;
	game.Wait(2);
	EXPECT_EQ(Fight().field.now, now);
	game.Tap("FightPause/closebtn");
	game.Wait(1);
	EXPECT_GT(Fight().field.now, now);

	game.Tap("FightUseSkill/btnPause");
	game.Wait(1);
	// The monsters die while the fight is paused, so a victory is at hand when the player leaves.
	// Neither progress nor Courage may come of it.
	Fight().KillAllMonster();
	game.Tap("FightPause/backbtn");
	ASSERT_TRUE(game.WaitFor(IsInCamp));
	// A pause sets the scale to 0, and the camp would stand still if leaving did not set it back
	// to 1.
	EXPECT_EQ(Time::Scale(), 1);
	EXPECT_EQ(Data::checkPointSaveData().maxCheckPoint, 0);
	EXPECT_EQ(Data::GetItemNum(Courage), 0);
}

TEST_F(FightTest, TheBackKeyPausesAFightAndLeadsHomeBeforeAndAfterIt)
{
	Start();
	Begin(1001);
	// The second round shows that a pause closed by the key can be opened by it again.
	for(int time = 0; time < 2; ++time)
	{
		game->Press(Key::Back);
		game.Wait(1);
		EXPECT_TRUE(game.Find("FightPause")) << time;
		EXPECT_EQ(Time::Scale(), 0);
		game->Press(Key::Back);
		game.Wait(1);
		EXPECT_FALSE(game.Find("FightPause")) << time;
		EXPECT_GT(Time::Scale(), 0);
	}
	Fight().KillAllMonster();
	ASSERT_TRUE(game.WaitFor("FightWin"));
	game.Wait(2);
	// The same key means something else here: on the victory panel, and below in the formation of
	// stage 1002, one press leads straight to the camp.
	game->Press(Key::Back);
	ASSERT_TRUE(game.WaitFor(IsInCamp));
	game.Wait(1);
	Enter(1002);
	game->Press(Key::Back);
	EXPECT_TRUE(game.WaitFor(IsInCamp));
}

TEST_F(FightTest, ALostFightPaysNothingAndCanBeFoughtAgain)
{
	// Heroes of level 1 are too weak for stage 1090, so the fight is lost within the 60 seconds
	// allowed.
	Start(1);
	Begin(1090);
	ASSERT_TRUE(game.WaitFor("FightLose/tryagainbtn", 60));
	game.Wait(1);
	game.Tap("FightLose/tryagainbtn");
	// Passing through JumpScene proves that the stage is loaded anew and the old field is not just
	// shown again.
	ASSERT_TRUE(game.WaitFor([] { return ActiveScene() == "JumpScene"; }));
	ASSERT_TRUE(game.WaitFor("Formation/fightbtn"));
	EXPECT_EQ(Fight().data.checkPointID, 1090);
	game.Wait(1);
	game.Tap("FightTop/backbtn");
	ASSERT_TRUE(game.WaitFor(IsInCamp));
	EXPECT_EQ(Data::GetItemNum(Courage), 0);
}

TEST_F(FightTest, TheChosenSpeedAndAutomaticSkillsStay)
{
	Start(12);
	Begin(1010);
	game.Tap("FightUseSkill/btnSpeed1");
	EXPECT_EQ(Time::Scale(), 1) << "before stage 4 is won";
	// A progress of 1004 is what opens the faster speed: the same tap that has just left the scale
	// at 1 now gives 1.5.
	Data::checkPointSaveData().maxCheckPoint = 1004;
	game.Tap("FightUseSkill/btnSpeed1");
	EXPECT_EQ(Time::Scale(), 1.5f);
	// Two taps on the same button open the offer and close it again, and the speed chosen before
	// stays at 1.5 through both.
	for(const auto& [press, tip] : {std::pair{"offers the card", true}, {"closes the offer", false}})
	{
		game.Tap("FightUseSkill/btnSpeed2");
		EXPECT_EQ(game.Find("FightUseSkill/buySpeedTip") != nullptr, tip) << press;
	}
	EXPECT_EQ(Time::Scale(), 1.5f);
	game.Tap("FightUseSkill/btnSpeed2"); // back to the normal speed
	// From the normal speed the round starts over: this tap makes the fight faster, and the next
	// one opens the offer, from which the shop is reached.
	game.Tap("FightUseSkill/btnSpeed1");
	game.Tap("FightUseSkill/btnSpeed2");
	game.Tap("FightUseSkill/openShop");
	ASSERT_TRUE(game.WaitFor("ShopCityMedalPanel"));
	UIMgr::Hide("ShopCityMedalPanel");

	// Adds up the big skills that the heroes have used so far, so one use by whichever hero raises
	// the sum by one.
	const auto bigSkills = [this] {
		int used = 0;
		Fight().fightHeroManager.Each([&](const Hero& hero) { used += hero.bigSkills; });
		return used;
	};
	// Nine seconds give a skill time to become ready. That the sum is still 0 then shows that
	// heroes do not use it unasked.
	game.Wait(9);
	EXPECT_EQ(bigSkills(), 0) << "nobody asked for one";
	EXPECT_TRUE(game.Find("canUseSkillEffect4")) << "a look at the offer puts no light out";
	game.Tap("FightUseSkill/btnUseSkill");
	game.Wait(1);
	EXPECT_EQ(bigSkills(), 1);
	game.Tap("FightUseSkill/btnManual");
	// The choice is written to the save data, which is how it outlasts this fight.
	EXPECT_EQ(Data::heroSaveData().attackOperation, 2);
}

TEST_F(FightTest, HeroesAreDraggedToTheirPlacesAndTappedOff)
{
	Start();
	Enter(1001);
	game.Tap("Formation/fastbtn");
	game.Wait(.5f);
	// This is a reference to the live data, so the checks after each drag read the new line-up.
	// The two ids below are copies and keep telling who stood where at first.
	const HeroSaveData& heroes = Data::heroSaveData();
	const int first = heroes.checkpointHero.At(0).second, second = heroes.checkpointHero.At(1).second;
	// Projects the place of a slot onto the screen, raised a little from the ground so that the
	// finger meets the body that stands there.
	const auto onScreen = [this](int slot, float height = .4f) {
		return vec2(MainCamera()->ToScreen(Fight().places.heroInitPoint[size_t(slot)] + vec3(0, height, 0)));
	};
	constexpr float chest = .8f;
	// The finger lets go at the height of a chest, not at the feet, and the drop must still count
	// for slot 1. As that place is taken, the two heroes change places.
	game->Drag(onScreen(0), onScreen(1, chest), .4f);
	game.Wait(.2f);
	EXPECT_EQ(heroes.checkpointHero.At(0).second, second);
	EXPECT_EQ(heroes.checkpointHero.At(1).second, first);
	// The first hero now stands in slot 1. Slot 4 is free, so nobody comes back in exchange and
	// slot 1 is left with 0, the mark of an empty place.
	game->Drag(onScreen(1), onScreen(4), .4f);
	game.Wait(.2f);
	EXPECT_EQ(heroes.checkpointHero.At(1).second, 0) << "he went to an empty place";
	EXPECT_EQ(heroes.checkpointHero.At(4).second, first);
	// A touch that does not move takes the hero out of the line-up, and three become two.
	game->Tap(onScreen(4));
	game.Wait(.2f);
	EXPECT_FALSE(heroes.IsFormationHero(first));
	EXPECT_EQ(Fight().field.heroes.Count(), 2);
	game.Wait(.5f);
	// The point is taken once and used for both taps, so the second hits the same spot whatever
	// the first has changed there.
	const vec2 card = *PointOf(*game.Find("Formation/formationHero"));
	for(int tap = 0; tap < 2; ++tap) game->Tap(card);
	EXPECT_NE(Fight().field.heroes.Count(), 2) << "the second of two taps took back the first";
}

TEST_F(FightTest, WhomAFingerStillHoldsBeginsAtHisPlace)
{
	Start();
	Enter(1001);
	game.Tap("Formation/fastbtn");
	game.Wait(.5f);
	const vec3 place = Fight().places.heroInitPoint[0];
	const vec2 onScreen(MainCamera()->ToScreen(place + vec3(0, .4f, 0)));
	constexpr int thumb = 5;
	// The finger goes up only after the last check, so it still holds the hero when the fight
	// button is tapped.
	game->TouchDown(thumb, onScreen);
	game.Wait(.1f);
	game->TouchMove(thumb, onScreen + vec2(0, 150));
	game.Wait(.1f);
	const Hero& hero = *Fight().fightHeroManager.Find(Data::heroSaveData().checkpointHero.At(0).second);
	// Without this check the last one would prove nothing: a hero who had never been moved would
	// be at his place anyway.
	EXPECT_GT(glm::distance(hero.position, place), 1);
	game.Tap("Formation/fightbtn");
	EXPECT_EQ(Fight().fightStateType, FightSceneStateType::attack);
	EXPECT_LT(glm::distance(hero.position, place), .5f);
	game->TouchUp(thumb);
}

TEST_F(FightTest, EverybodyIsSeenBetweenThePanels)
{
	constexpr float head = 120, bar = 180, lineUp = 734, cards = 330; // what panels cover, in canvas units
	Start();
	for(const int stage : {1010, 1100, 1300, 1350, 1480}) // where Murks come from far away, or from behind
	{
		Enter(stage);
		// Heights count from the lower edge. A fighter must stand above what the lower panel
		// covers and have 120 units for his body under the upper bar: at 800 he is above the
		// line-up's 734, and the canvas must be higher than 800 + 120 + 180 = 1100.
		const auto look = [&](float below) {
			const vec2 screen = game.Find("FightTop")->GetRect()->Size();
			const auto isSeen = [&](const BaseAnimal& one) {
				const vec2 at(MainCamera()->ToScreen(one.position));
				EXPECT_TRUE(at.x > 0 && at.x < screen.x && at.y > below && at.y + head < screen.y - bar)
				    << one.info->modelPath << " at " << at.x << " " << at.y << " in stage " << stage;
			};
			Fight().field.heroes.Each(isSeen);
			Fight().field.monsters.Each(isSeen);
		};
		game.Tap("Formation/fastbtn");
		game.Wait(.1f);
		// Everybody is looked at twice, because the formation covers 734 units and the skill cards
		// 330, and because the fighters have moved after a second of attack.
		look(lineUp);
		game.Tap("Formation/fightbtn");
		game.Wait(1);
		look(cards);
	}
}

TEST_F(FightTest, NumbersOverTheLargestMurksStayBelowTheUpperBar)
{
	constexpr float bar = 180;
	Start();
	Begin(1481);
	const Object& top = *game.Find("FightTop");
	const Object& marks = *ScreenToWorldManager::Instance()->GetParentByEnum(FollowParent_Enum::F_HpPar);
	float highest = 0;
	// The wait stands in the head of the loop, so the first look comes before it. Fifty looks a
	// tenth of a second apart cover five seconds of fighting.
	for(int moment = 0; moment < 50; ++moment, game.Wait(.1f))
		for(const Text* const number : marks.FindAll<Text>(true))
			highest = std::max(highest, PanelTexts::LettersOf(*number, top).high.y);
	// If no number had appeared, the highest would still be 0 and the limit below would hold for
	// nothing.
	EXPECT_GT(highest, 0);
	EXPECT_LT(highest, top.GetRect()->Size().y - bar);
}

TEST_F(FightTest, AllPanelsCanBeReadInEveryLanguage)
{
	Start();
	Data::checkPointSaveData().PassCheckPoint(1007);
	// Faults answers with text, and an empty one means that nothing was found. The ASSERT leaves
	// just this lambda, so the other panels are still looked at.
	const auto check = [this](const char* panel) {
		const Object* const shown = game.Find(panel);
		ASSERT_TRUE(shown) << panel;
		EXPECT_EQ(PanelTexts::Faults(*shown), "") << panel << " in " << LanguageManager::GetPlayerLauguage();
	};
	for(const char* const language : PanelTexts::Languages)
	{
		SCOPED_TRACE(language);
		// The language is loaded before the panel opens, so that the panel is filled with its
		// words.
		LanguageManager::LoadLanguage(language);
		UIMgr::Show("CheckPointUI", {});
		game.Wait(1);
		game.Tap("CheckPointUI/openHangUPInfo");
		check("CheckPointUI/hangUPInfo");
		UIMgr::Hide("CheckPointUI");
		game.Wait(1);
	}
	Begin(1020);
	Fight().isOnClickAgainOrNextHome = true; // its end would open panels between these
	for(const char* const language : PanelTexts::Languages)
	{
		SCOPED_TRACE(language);
		LanguageManager::LoadLanguage(language);
		for(const char* const panel : {"Formation", "FightTop", "FightPause", "FightLose"})
		{
			UIMgr::Show(panel, {});
			game.Wait(1.5f);
			check(panel);
			UIMgr::Hide(panel);
			game.Wait(.6f);
		}
		// The loop above has hidden this panel again, and its help can be opened only while it is
		// shown.
		UIMgr::Show("FightTop", {});
		game.Wait(.6f);
		game.Tap("FightTop/openHelpInfo");
		check("FightTop/helpInfo");
		game.Save(string("fight_help_") + language + ".png");
		game.Tap("FightTop/closeHelpInfo");
		EXPECT_FALSE(game.Find("FightTop/helpInfo"));
		for(const int stage : {1007, 1010})
		{
			const vector<RewardInfo> prizes{{Courage, 130}, {1001, 22}};
			UIMgr::ShowPanel<FightWin>(FightWinData(stage, FightSceneType::checkpoint, prizes));
			game.Wait(1.5f);
			check("FightWin");
			UIMgr::HideUI<FightWin>();
			game.Wait(.6f);
		}
	}
}
