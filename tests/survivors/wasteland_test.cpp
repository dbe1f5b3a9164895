// The wasteland of the first chapter, as a player clears it.
#include "camp/task_way.h"
#include "config/json_manager.h"
#include "config/map_tables.h"
#include "engine/panels/ui_mgr.h"
#include "game/game_scene_manager.h"
#include "game/jump_fight.h"
#include "game/panels/heroes.h"
#include "map/world/capter_camera_set.h"
#include "map/world/map_manager.h"
#include "rules/camp/wasteland.h"
#include "rules/heroes/hero_save_data.h"
#include "rules/scene_data_manager.h"
#include "rules/tasks/chapter_tasks.h"
#include "rules/tutorial.h"
#include "survivors/heroes/hero_walk.h"
#include "survivors/wasteland/waste_manager.h"
#include "survivors/workers/worker_manager.h"
#include "tests/survivors/living_camp.h"

using namespace TessaryGame;

namespace {

struct WastelandTest : LivingCamp
{
	// Equal texts fall together in a set, so its size tells how many different greetings were
	// read.
	std::set<string> greetings;

	static WasteManager& Waste() { return *WasteManager::Instance(); }

	void RaiseCar(int level)
	{
		// Each round is one regular upgrade, finished at once. A wagon that has the level already
		// is left as it is.
		while(Data::GetBuildDataByID(1)->buildLv < level)
		{
			Data::GetBuildDataByID(1)->StartUpGradeLv();
			BuildManager::Instance()->BuildUpGradeSpeed(1, 0);
		}
		game.Wait(3);
	}
	void TapPiece(int id)
	{
		// Choosing brings the piece into view, and the tap on the screen needs it there; hence the
		// short wait.
		Waste().ChooseWaste(id);
		game.Wait(.6f);
		game->Tap(**Waste().wasteDic.Find(id));
	}
	// Murks are fought, by all heroes that there are.
	void FightMurks()
	{
		// Not every piece is guarded. If no change of scene begins within a second there was no
		// fight, and the next line returns.
		if(game.WaitFor([] { return ActiveScene() == "JumpScene"; }, 1)) BeatMurks();
		if(ActiveScene() != "GameFightScene") return;
		game.Tap("FightWin/backbtn2");
		ASSERT_TRUE(game.WaitFor([] { return ActiveScene() == "Capter_1"; }));
		// Pieces that the victory has cleared may still stand on the map. Clicking them must not
		// lead into the fight again.
		for(const auto& [id, piece] : Waste().wasteDic)
			if(Wasteland::IsCleared(id)) Waste().ClickClean(id);
		game.Wait(.3f);
		EXPECT_EQ(ActiveScene(), "Capter_1") << "the beaten need not be beaten again";
	}
	void BeatMurks()
	{
		ASSERT_TRUE(game.WaitFor("Formation/fastbtn"));
		game.Wait(1);
		game.Tap("Formation/fastbtn");
		game.Tap("Formation/fightbtn");
		ASSERT_TRUE(game.WaitFor("FightWin/backbtn2", 90)) << "the heroes of this chapter lose";
		game.Wait(1);
	}
	// Taps a piece and whatever lies before it, and greets whoever comes.
	void Clear(int id)
	{
		const auto isCleared = [=] { return Wasteland::IsCleared(id); };
		// Each round removes one piece, perhaps one that only lies in the way. The limit of eight
		// ends the test if the way never opens.
		for(int tries = 0; !isCleared() && tries < 8; ++tries)
		{
			TapPiece(Waste().IsCanClear(id) ? id : Waste().GetCanCleanID(id));
			FightMurks();
			// The results of this wait and the next are not asserted as such, because a piece may
			// have nothing to dig or nobody to greet.
			game.WaitFor([] { return !Waste().isCleaning; }, 10);
			if(game.WaitFor("SurvivorComePanel", 3)) Greet();
			game.Wait(1);
		}
		EXPECT_TRUE(isCleared()) << id;
	}
	void Greet()
	{
		game.Wait(.5f);
		// Read before the button is tapped, as the panel is gone afterwards.
		greetings.insert(game.Find("SurvivorComePanel/desTxt")->Get<Text>()->Get());
		game.Tap("SurvivorComePanel/okBtn");
		game.Wait(1);
	}
	void MendWaterTower()
	{
		// These ruins have to be cleared before the repair is offered on the map. There, three
		// parts are mended one by one, and the last button finishes the whole.
		for(const int ruin : {1, 3, 4}) Clear(ruin);
		MapManager::Instance()->ShowKnownRepairs();
		game.Tap("CampRepair/button");
		game.Wait(1);
		for(int part = 0; part < 3; ++part) game.Tap("RepairNode/repairBtn");
		game.Tap("RepairPanel/content/sheet/action/repairBtn");
		game.Wait(6);
	}
};

}

TEST_F(WastelandTest, EveryCallForHelpIsAnswered)
{
	EXPECT_FALSE(Wasteland::IsMistOpen(0));
	// The order follows the land: the second level of the wagon and the water tower open the way
	// to 40, the third level the way to 74.
	RaiseCar(2);
	MendWaterTower();
	EXPECT_TRUE(Wasteland::IsMistOpen(1));
	Clear(40);
	RaiseCar(3);
	Clear(74);
	EXPECT_TRUE(Wasteland::IsCleared(75)) << "twins come together";
	Clear(96);
	Clear(110);
	// Some of the rescued may still wait for a bed, so both groups are added up.
	EXPECT_TRUE(game.WaitFor([] { return Chapter().toolPeople + Chapter().survivorList.size() == 10; }, 20));
	EXPECT_TRUE(Data::heroSaveData().heroDic.Has(1002)) << "the woodcutter came along";
	EXPECT_EQ(Chapter().wasteSaveNum, 7);
	EXPECT_EQ(greetings.size(), 4) << "each group has words of its own";
	for(const Object* const person : WorkerManager::Instance()->object.Children())
	{
		const Object* const sign = person->Child("sos");
		EXPECT_FALSE(sign && sign->IsShown()) << person->name << " still calls for help";
	}
}

TEST_F(WastelandTest, WhoLeavesAFightStillSeesItsMurk)
{
	constexpr int murk = 73;
	const WasteChapter_Data& piece = *WasteChapter_Manage::GetDataByID(murk);
	// Has to be set before the jump, as it tells the map on the way home which piece the fight was
	// about.
	SceneDataManager::Instance()->wasteFightID = murk;
	JumpFight::JumpFightScene(FightSceneType::wasteClean, piece.CheckID);
	ASSERT_TRUE(game.WaitFor([] { return ActiveScene() == "GameFightScene"; }));
	GameSceneManager::GoHome();
	ASSERT_TRUE(game.WaitFor([] { return ActiveScene() == "Capter_1"; }));
	game.Wait(2);
	const vec3 seen = MainCamera()->ToView(*Waste().posDic.Find(murk));
	// The view runs from 0 to 1 with the middle at .5, so the piece has to lie within three tenths
	// of the middle. The depth is dropped.
	EXPECT_LT(glm::distance(vec2(seen), vec2(.5f)), .3f);
}

// Who is busy all the time must not find a caller's sign over nothing but fog.
TEST_F(WastelandTest, TheMistLiftsBeforeWhoeverLooksThere)
{
	constexpr int caller = 40, waterTower = 1, whole = -1;
	RaiseCar(2);
	Chapter().WasteRepair(waterTower, whole);
	Waste().ShowOpenLand();
	GoToPiece(caller);
	game.Wait(1);
	// The mist has to be there at first, or its absence at the end would prove nothing.
	EXPECT_TRUE(game.Find("mistTrans/1"));
	// A tap in every second keeps the player busy, so a mist that waited for a quiet moment would
	// still be there afterwards.
	for(int tap = 0; tap < 7; ++tap)
	{
		game->Tap({400, 800}); // bare ground
		game.Wait(1);
	}
	EXPECT_FALSE(game.Find("mistTrans/1"));
}

TEST_F(WastelandTest, WhoJoinsStandsBesideTheDriverAndNotInHim)
{
	constexpr int woodcutter = 1002, places = 4;
	constexpr float leg = 9, width = .6f;
	Data::heroSaveData().GainHero(woodcutter, false, 1);
	Waste().AddHeroMode(woodcutter);
	// Heroes on the map are found by the type of their building and not by their own number.
	HeroWalk* const driver = Waste().GetHero(Data::GetBuildType(1));
	HeroWalk* const newcomer = Waste().GetHero(Data::GetBuildType(5));
	ASSERT_TRUE(driver && newcomer);
	// She comes in anew while he is at different points of his round, nine seconds apart, so that
	// no single lucky moment decides.
	for(int place = 0; place < places; ++place)
	{
		newcomer->ComeIn();
		EXPECT_GT(glm::distance(driver->object.WorldPosition(), newcomer->object.WorldPosition()), width) << place;
		game.Wait(leg);
	}
	newcomer->ComeIn();
	game.Tap("HomePagePanel/statisticsBtn"); // she stays until the player looks at his camp again
	const auto isInHer = [=] {
		return glm::distance(driver->object.WorldPosition(), newcomer->object.WorldPosition()) < width;
	};
	// The wait ends early only if the two meet. To pass, they have to stay apart for the full 4 *
	// 9 = 36 seconds.
	EXPECT_FALSE(game.WaitFor(isInHer, places * leg));
}

TEST_F(WastelandTest, TheShovelLeadsFromOneRuinToTheNext)
{
	RaiseCar(2);
	const int first = Wasteland::NextRuin();
	ASSERT_GT(first, 0);
	ASSERT_TRUE(game.Find("CleanIcon/button")) << "nobody has chosen anything";
	// Pressed directly and not through the screen, so the place of the camera does not matter
	// here.
	game.Find("CleanIcon/button")->Get<Button>()->Press();
	EXPECT_TRUE(game.WaitFor([=] { return Wasteland::IsCleared(first); }, 20));
	EXPECT_TRUE(game.WaitFor("CleanIcon/button", 5));
	EXPECT_NE(Wasteland::NextRuin(), first);
}

// All other taps on the wasteland are deaf until he has dug.
TEST_F(WastelandTest, NobodyWaitsForADiggerWhoIsFarAway)
{
	constexpr float soon = 5;
	RaiseCar(2);
	Clear(1);
	Waste().heroWalk->StopAll();
	// So far away that he could not walk there in time; the ruin has to be cleared within five
	// seconds all the same.
	Waste().heroWalk->object.SetWorldPosition({-30, 0, -30});
	const int next = Wasteland::NextRuin();
	ASSERT_GT(next, 0);
	Waste().ClickClean(next);
	EXPECT_TRUE(game.WaitFor([=] { return Wasteland::IsCleared(next); }, soon));
}

TEST_F(WastelandTest, SomethingMendedStandsWhereARuinWas)
{
	const auto stands = [](const char* ruin) { return Waste().object.Child("mended")->Child(ruin)->IsLive(); };
	RaiseCar(2);
	EXPECT_FALSE(stands("3") || stands("4") || stands("5"));
	Clear(4);
	EXPECT_TRUE(stands("4"));
	Wasteland::Clear(3); // by a player who has never seen it mended
	// The ruin was cleared only by the rules, and the map shows what was mended when it is built
	// again.
	game.Restart();
	EXPECT_TRUE(stands("3") && stands("4"));
	EXPECT_FALSE(stands("5"));
}

// Whoever taps "Go" again while somebody digs there is led to the same ruin. Its mark goes on with it.
TEST_F(WastelandTest, TheMarkLeavesWhatIsCleared)
{
	RaiseCar(2);
	Waste().ClickClean(1);
	game.Wait(1);
	// Marks the piece that is being dug at this moment. The mark has to move on when the piece is
	// gone.
	Waste().ChooseWaste(1);
	ASSERT_TRUE(game.WaitFor([] { return Wasteland::IsCleared(1); }));
	game.Wait(1);
	Waste().ClickClean(); // what is marked
	// Digging again proves that the mark lay on a new ruin; on the cleared one there would be
	// nothing left to dig.
	EXPECT_TRUE(Waste().isCleaning);
}

TEST_F(WastelandTest, AClosedGameLosesNothingThatWasCleared)
{
	RaiseCar(2);
	Waste().ClickClean(1);
	// Long enough to begin and too short to finish, so the restart falls in the middle of the
	// work.
	game.Wait(2); // he digs
	game.Restart();
	EXPECT_FALSE(Waste().isCleaning);
	ASSERT_TRUE(Waste().wasteDic.Has(1)) << "half a ruin is a ruin";
	Clear(1);
	game.Restart();
	EXPECT_FALSE(Waste().wasteDic.Has(1));
	EXPECT_TRUE(Wasteland::IsMistOpen(0));

	for(const int ruin : {11, 12}) Wasteland::Clear(ruin);
	RaiseCar(3);
	Waste().ClickClean(73);
	// The victory has to be saved when it is won and not on the way back to the map, which this
	// test never reaches.
	BeatMurks(); // and closes the game before he is back
	game.Restart();
	EXPECT_FALSE(Waste().wasteDic.Has(73));
	ASSERT_TRUE(Waste().wasteDic.Has(74));
	// 74 and 75 come together, so a tap on one of them has to clear both.
	Waste().ClickClean(75);
	ASSERT_TRUE(game.WaitFor("SurvivorComePanel"));
	Greet();
	EXPECT_TRUE(Wasteland::IsCleared(74) && Wasteland::IsCleared(75));
}

// The star over a hero is what one sees first, and what one presses.
TEST(Wasteland, AHeroIsMetByPressingTheStarOverHim)
{
	constexpr int wagon = 1;
	Game game;
	game.StartIn(2);
	PlayerDataManager::GetBuildDataByID(wagon)->buildLv = 2;
	WasteManager& waste = *WasteManager::Instance();
	waste.ShowOpenLand();
	// The entry of a hero may hold no mark at all, so the pointer is asked first.
	const auto isInSight = [](const auto& mark) { return mark.second && mark.second->IsLive(); };
	ASSERT_TRUE(game.WaitFor([&] { return std::ranges::any_of(waste.heroCleanDic, isInSight); }));
	game.Wait(8); // the camera looks at the new land
	const auto star = std::ranges::find_if(waste.heroCleanDic, isInSight);
	const int hero = star->first;
	const WasteChapter_Data& piece = *WasteChapter_Manage::GetDataByID(hero);
	// The star can only be tapped where it is on the screen, so the camera goes to the piece with
	// the view its row asks for.
	CapterCameraSet::Instance()->CameraSetPos(piece.PosArr, float(piece.CamSize));
	game.Wait(1);
	const Button* const button = star->second->Find<Button>();
	ASSERT_TRUE(button);
	game->Tap(button->object);
	EXPECT_TRUE(game.WaitFor([=] { return Wasteland::IsCleared(hero); }));
	EXPECT_TRUE(game.WaitFor([] { return UIMgr::GetShowUI<GainHeroCradlPanel>(); })) << "nobody is told who has come";
}

// Chests may hold the card of somebody whom the Murks still keep out there.
TEST(Wasteland, WhoIsStillOutThereDoesNotWalkAboutTheCampAsWell)
{
	constexpr int keeper = 1004, murk = 5, place = 4;
	Game game;
	game.StartIn(3);
	PlayerDataManager::heroSaveData().GainHero(keeper, false, 1);
	WasteManager& waste = *WasteManager::Instance();
	// From the hero to her building and from there to its type, by which the map knows its heroes.
	const int home = PlayerDataManager::GetBuildType(JsonManager::Get().heroBuildDic.at(keeper));
	EXPECT_FALSE(waste.GetHero(home)) << "there are two of her";
	// These two lie before her piece, and it cannot be reached until they are cleared.
	for(const int before : {1, murk}) Wasteland::Clear(before);
	waste.ClickClean(place);
	ASSERT_TRUE(game.WaitFor([] { return Wasteland::IsCleared(place); }));
	game.Wait(.1f);
	ASSERT_TRUE(waste.GetHero(home)) << "she has come in";
	EXPECT_TRUE(waste.GetHero(home)->object.IsShown());
}

// Otherwise he stands before bare ground and has to look for the ruin again that led him there.
TEST(Wasteland, WhoHasBeatenAMurkSeesWhatItKeptHimFrom)
{
	constexpr int repair = 1, whole = -1, murk = 25;
	Game game;
	game.StartIn(2);
	PlayerDataManager::GetCurChapter().WasteRepair(repair, whole);
	// These two values stand in for a fight that was won. The chapter reads them as it opens and
	// clears the piece, so no battle has to be played.
	SceneDataManager::Instance()->wasteFightID = murk;
	SceneDataManager::Instance()->wasteIsWin = true;
	GameSceneManager::Instance()->JumpToChapter(2);
	// There may be no manager while the scenes change, so it has to be asked for before the piece.
	ASSERT_TRUE(game.WaitFor([] { return WasteManager::Instance() && Wasteland::IsCleared(murk); }));
	const int behind = Wasteland::NextRuin(murk);
	ASSERT_GT(behind, 0);
	EXPECT_TRUE(game.WaitFor(
	    [=] {
		    const vec3 seen = MainCamera()->ToView(*WasteManager::Instance()->posDic.Find(behind));
		    return glm::distance(vec2(seen), vec2(.5f)) < .1f;
	    },
	    5));
}

TEST(Wasteland, NobodySpeaksOfAVictoryBeforeHeKnowsWhatHisAbsenceBrought)
{
	constexpr int murk = 73;
	Game game;
	game.StartIn(1);
	// The guides have to be on, or the missing panel below would prove nothing.
	HasGuides() = true;
	SceneDataManager::Instance()->wasteFightID = murk;
	SceneDataManager::Instance()->wasteIsWin = true;
	GameSceneManager::Instance()->JumpToChapter(1);
	ASSERT_TRUE(game.WaitFor([] { return ActiveScene() == "JumpScene"; }));
	// He leaves while the scenes change, so the report of his absence and the words about the
	// victory become due together.
	game.Leave(600);
	ASSERT_TRUE(game.WaitFor("OffLinePanel"));
	game.Wait(3);
	EXPECT_FALSE(game.Find("GuidePanel")) << "somebody stands before the card";
	// Closes the card; only now may the guide begin to speak.
	game->Press(Key::Back);
	EXPECT_TRUE(game.WaitFor("GuidePanel/talkBgButton", 6));
}

// A task for a ruin begins with the Murk before it. What he is shown behind that Murk is what the task counts.
TEST(Wasteland, TheRuinThatATaskAsksForComesFirst)
{
	constexpr int repair = 1, whole = -1, murk = 25, task = 2059;
	Game game;
	game.StartIn(2);
	PlayerDataManager::GetCurChapter().WasteRepair(repair, whole);
	Wasteland::Clear(murk);
	ChapterTaskDataManager& tasks = *ChapterTaskDataManager::Instance();
	const int asked = tasks.GetTaskRow(task).piece;
	// Without the task another ruin comes first. This shows that the later result is owed to the
	// task and not to the usual order.
	EXPECT_NE(Wasteland::NextRuin(murk), asked);
	tasks.RemoveCurTask(tasks.GetCurTaskList().front()); // makes room
	tasks.AddCurTask(task);
	EXPECT_EQ(Wasteland::NextRuin(murk), asked);
}
