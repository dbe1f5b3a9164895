// What the panel of a building answers to presses.
#include "camp/build_panels.h"
#include "camp/buildings/build_panel_data.h"
#include "camp/buildings/build_up_child.h"
#include "camp/buildings/building_queue_panel.h"
#include "config/building_tables.h"
#include "config/items.h"
#include "config/map_tables.h"
#include "engine/panels/ui_mgr.h"
#include "engine/texts/language_manager.h"
#include "game/game_scene_manager.h"
#include "game/ui/common_popups.h"
#include "game/ui/widgets.h"
#include "host/basics/numbers.h"
#include "host/drawing/drawing.h"
#include "host/ground/physics.h"
#include "host/objects/scene.h"
#include "host/steps.h"
#include "host/ui/ui.h"
#include "map/buildings/build_manager.h"
#include "map/buildings/click_build_id.h"
#include "map/buildings/people_work.h"
#include "rules/camp/build_data_handle.h"
#include "rules/camp/build_save_base.h"
#include "rules/camp/build_type.h"
#include "rules/camp/camp_events.h"
#include "rules/camp/chapter_base.h"
#include "rules/events/activity_rotation.h"
#include "rules/player_data_manager.h"
#include "tests/harness.h"
#include <gtest/gtest.h>

using namespace host;
using namespace TessaryGame;

// Goes with one building from an empty place for a worker to the card of its next level, then
// checks that a task's finger points to the button that opens this card.
TEST(BuildingPanelTest, FromTheFirstPairOfHandsToTheNextLevel)
{
	constexpr int woodshed = 5;
	Game game;
	game.Start();
	game.Wait(1.2f);
	BuildManager::Instance()->CreateNewBuild(woodshed);
	// Ends the construction at once, since the places for workers are on the panel of a finished
	// building.
	BuildManager::Instance()->BuildUpGradeSpeed(woodshed, 0);
	GlobeFunction::ClickBuild(woodshed);
	game.Wait(1);
	game.Tap("BuildUpPanel/touchBtn"); // the free place, while it still glows
	EXPECT_TRUE(game.WaitFor("PeopleWork/working")) << "a bar over whoever works";
	EXPECT_TRUE(game.WaitFor("ShowGet"));
	game.Wait(1);
	EXPECT_TRUE(game.Find("PeopleWork/working")) << "also in the next work period";
	game.Tap("BuildUpPanel/btnMinus");
	game.Wait(.5f);
	EXPECT_FALSE(game.Find("PeopleWork/working"));

	BuildSaveBase& build = *PlayerDataManager::GetBuildDataByID(woodshed);
	// At the top of its work levels the building has no further step to sell, so the upgrade
	// button has to answer with a tip.
	build.workLv = BuildRules::MaxLv(BuildTrack::Work, build);
	game.Tap("BuildUpPanel/btnAdd");
	game.Tap("BuildUpPanel/upgradeBtn");
	game.Wait(.3f);
	EXPECT_TRUE(game.Find("BonfireTips/tipText")) << "says that the building has to rise first";
	// Worked out once, before the card opens, so that both taps fall on the same spot whatever
	// comes up there after the first.
	const vec2 arrow = *PointOf(*game.Find("BuildUpPanel/btnUp"));
	for(int tap = 0; tap < 2; ++tap) game->Tap(arrow); // the second one doesn't close it again
	game.Wait(.5f);
	EXPECT_FALSE(game.Find("BonfireTips/tipText"));
	EXPECT_EQ(game.Find("BuildUpPanel/gainTxt")->Get<Text>()->Get(), "Sharper axes up to level 20");
	EXPECT_TRUE(game.Find("BuildUpPanel/upChild")->Get<BuildUpChild>()->UpShowStart()) << "one press is enough";

	UIMgr::HideAllUI(false);
	// This page asks for a work step, but the work level is still at its top. The finger therefore
	// has to point to btnUp, which raises the building itself.
	GlobeFunction::ClickBuild(woodshed, OpenPanelType_Enum::OP_BuildWork1);
	game.Wait(1);
	for(const ivec2 screen : {ivec2(1080, 1920), ivec2(1920, 1080)}) // the phone is turned
	{
		game->Resize(screen);
		game.Wait(.1f);
		// Read again after each turn of the screen: the finger has to move along with the button
		// and not keep its old place.
		const vec3 finger = game.Find("BuildUpPanel/taskFinger")->WorldPosition();
		EXPECT_LT(glm::distance(finger, MiddleOf(*game.Find("BuildUpPanel/btnUp"))), .1f)
		    << "a task shows what has to come first, " << screen.x;
	}
}

namespace {

constexpr int DriftHarbour = 3, ToyWorks = 1003;

// A finished building of another chapter, with its panel open.
BuildSaveBase& OpenIn(Game& game, int chapter, int building)
{
	GameSceneManager::Instance()->JumpToChapter(chapter);
	// The scene's name alone is not enough: the next lines use BuildManager at once, so its
	// instance has to be there as well.
	game.WaitFor([&] { return ActiveScene() == "Capter_" + std::to_string(chapter) && BuildManager::Instance(); });
	game.Wait(1);
	// What the chapter already has is not created a second time, only finished, so the helper
	// works for buildings in either state.
	if(!PlayerDataManager::GetBuildDataByID(building)) BuildManager::Instance()->CreateNewBuild(building);
	BuildManager::Instance()->BuildUpGradeSpeed(building, 0);
	GlobeFunction::ClickBuild(building);
	game.Wait(1);
	// A reference into the player's data: what a test writes through it is what the rules read
	// next. The panel learns of it through an event, which the tests raise themselves where they
	// need it.
	return *PlayerDataManager::GetBuildDataByID(building);
}

// An absent element gives an empty text, so a test fails at its comparison instead of crashing.
// Passed through atof it becomes 0.
string TextOf(const Game& game, const string& name)
{
	const Object* const element = game.Find(name);
	return element ? element->Get<Text>()->Get() : "";
}

}

TEST(BuildingPanelTest, TheWatchtowerCanRiseWhenItsBarIsFull)
{
	constexpr int watchtower = 14;
	Game game;
	game.Start();
	BuildSaveBase& build = OpenIn(game, DriftHarbour, watchtower);
	// Sets the work level, presses the arrow and tells whether the level-up card has opened. The
	// refused case has to come first, because after the accepted one the card stands open.
	const auto press = [&](int workLevel) {
		build.workLv = workLevel;
		// The level was written past the panel, so the event has to tell it before the button is
		// pressed.
		Module<CampEvents>().BuildUpEvent.Raise(watchtower, 0);
		game.Tap("BuildUpPanel/btnUp");
		game.Wait(.5f);
		return game.Find("BuildUpPanel/upChild")->Get<BuildUpChild>()->UpShowStart();
	};
	const int last = BuildRules::MaxLv(BuildTrack::Work, build);
	EXPECT_FALSE(press(last - 1));
	EXPECT_TRUE(press(last));
	game.Save("watchtower.png");
}

TEST(BuildingPanelTest, OnlyTheFirstWatchtowerBringsTheDiary)
{
	Game game;
	game.Start();
	// One player goes through both chapters, so the tower of the second is no longer his first and
	// must not bring the diary again.
	for(const int chapter : {DriftHarbour, DriftHarbour + 1})
	{
		// Opened only for what the helper does on the way: it enters the chapter and sees to it
		// that the Lampwagon is finished. Its panel is closed right after.
		OpenIn(game, chapter, Lampwagon);
		UIMgr::HideAllUI(false);
		// The tower is looked up by its type, as its number is not given here. Both chapters must
		// have such a row, because the result is used at once.
		const int tower =
		    std::ranges::find(BuildChapter_Manage::DataArray(), int(B_guardtower), &BuildChapter_Data::BuildType)->ID;
		// If the tower waits for another building, that one is finished and lifted to the level
		// asked for; otherwise nothing has to be done.
		if(const optional<BuildNeed> first = BuildRules::WaitsFor(tower))
			OpenIn(game, chapter, first->id).buildLv = first->level;
		// Adds the full price on top of whatever is there, so the press on putBtn cannot fail for
		// want of goods.
		for(const BuildCost& cost : BuildRules::BuildCosts(tower))
			PlayerDataManager::AddItemNum(cost.itemID, cost.itemNum);
		UIMgr::Show("BuildPanel", BuildPanelData(tower, B_guardtower));
		game.Wait(1);
		game.Tap("BuildPanel/putBtn");
		game.Wait(1);
		EXPECT_TRUE(PlayerDataManager::GetBuildDataByID(tower));
		EXPECT_EQ(bool(game.Find("FunctionDiaryOpenPanel")), chapter == DriftHarbour) << chapter;
	}
}

TEST(BuildingPanelTest, DecorationsInAnActivityMultiplyWhatAStepBrings)
{
	constexpr int workshop = 10, toyWeek = 10003;
	Game game;
	game.Start();
	// The activity is begun before its chapter is entered, so it is already running when the panel
	// opens.
	PlayerDataManager::activeGameManageData().activeGameData1.emplace().Begin(toyWeek);
	BuildSaveBase& build = OpenIn(game, ToyWorks, workshop);
	build.designLv = 6;
	Module<CampEvents>().BuildUpEvent.Raise(workshop, 0);
	game.Save("toy_workshop.png");
	// Has to be read before the level changes. The panel promises what the next step adds: 50 made
	// before and 12.5 promised ask for 62.5 after it.
	const double promised = std::atof(TextOf(game, "BuildUpPanel/outputText").c_str());
	const auto made = [] { return buildDataHandle::Instance().GetBuildProduction(workshop, false); };
	const double before = made();
	// Raised by hand and without an event, so that only the production rules answer and the
	// promise is held against them.
	++build.workLv;
	EXPECT_NEAR(promised, made() - before, .01);
	EXPECT_EQ(TextOf(game, "activityLoadObj/numText"),
	    "×" + Shortest(Round(buildDataHandle::Instance().GetBuildDesignAdd(workshop), 2)));
}

TEST(BuildingPanelTest, AStepPromisesWhatAllWhoWorkThereWillMakeMore)
{
	constexpr int turfCut = 4;
	Game game;
	game.Start();
	BuildSaveBase& build = OpenIn(game, DriftHarbour, turfCut);
	// Puts these people to work, lets the event refresh the panel and reads the number it then
	// promises.
	const auto promised = [&](vector<int> people) {
		build.workPeopleList = std::move(people);
		Module<CampEvents>().BuildStaffUpdateEvent.Raise(turfCut, 0);
		return std::atof(TextOf(game, "BuildUpPanel/outputText").c_str());
	};
	const double byOne = promised({1});
	EXPECT_GT(byOne, 0);
	// Both numbers come from shown texts, and the rounding of the first is trebled. With two
	// decimals that makes up to 3 × .005 + .005 = .02.
	EXPECT_NEAR(promised({1, 2, 3}), 3 * byOne, .02);
}

// In the side modes nobody leads the kitchen.
TEST(BuildingPanelTest, AKitchenTellsOfItsCookWhereItHasOne)
{
	constexpr int toyWeek = 10003;
	Game game;
	game.Start();
	PlayerDataManager::activeGameManageData().activeGameData1.emplace().Begin(toyWeek);
	for(const auto& [chapter, hasCook] : {std::pair(DriftHarbour, true), std::pair(ToyWorks, false)})
	{
		// The kitchen's number comes from the chapter's own row, so the loop need not know it for
		// either chapter.
		OpenIn(game, chapter, Chapter_Manage::GetDataByID(chapter)->CanteenId);
		EXPECT_EQ(game.Find("BuildUpPanel/skillBtn") != nullptr, hasCook) << chapter;
		UIMgr::HideAllUI(false);
	}
}

// Opens a panel whose first cost can be paid three times at the present price: at 40 for a step,
// 120 are there. The price is returned so that a test can tell when less than one more step is
// left.
static BuildCost OpenWithThreePrices(Game& game)
{
	constexpr int turfCut = 4;
	game.Start();
	OpenIn(game, 2, turfCut);
	const BuildCost cost = BuildRules::UpCosts(BuildTrack::Work, turfCut).front();
	PlayerDataManager::SetItemNum(cost.itemID, 3 * cost.itemNum);
	return cost;
}

// A drag that ends where it began is a press held for the given time, here on the middle of the
// button.
static void HoldUpgrade(Game& game, float seconds)
{
	const Area button = game.Find("BuildUpPanel/upgradeBtn")->GetRect()->OnScreen();
	game->Drag((button.low + button.high) / 2.f, (button.low + button.high) / 2.f, seconds);
}

// Only who presses anew, without anything to pay with, is asked whether he wants more.
TEST(BuildingPanelTest, AHeldButtonEndsInANotice)
{
	Game game;
	const BuildCost cost = OpenWithThreePrices(game);
	HoldUpgrade(game, 3);
	// Less than one price left shows that the holding went on as long as it could pay: with a
	// price of 40, the 120 must have sunk below 40.
	EXPECT_LT(PlayerDataManager::GetItemNum(cost.itemID), cost.itemNum);
	EXPECT_TRUE(game.Find("UICommonPopup"));
	EXPECT_FALSE(game.Find("GetMoreView"));
	game.Tap("BuildUpPanel/upgradeBtn");
	game.Wait(.5f);
	EXPECT_TRUE(game.Find("GetMoreView"));
}

TEST(BuildingPanelTest, AHeldButtonGoesOnWhenANoticeFades)
{
	Game game;
	const BuildCost cost = OpenWithThreePrices(game);
	UICommonPopup::Show("Raise it first");
	// Brings the notice close to its end, so that it fades during the two seconds of holding. The
	// ASSERT makes sure that it is still there when the holding begins.
	game.Wait(2.8f);
	ASSERT_TRUE(game.Find("UICommonPopup"));
	HoldUpgrade(game, 2);
	EXPECT_LT(PlayerDataManager::GetItemNum(cost.itemID), cost.itemNum);
}

// Moves the map until the building is under the thumb, and taps on it.
static void TapBuilding(Game& game, int building, vec2 thumb)
{
	const Camera& camera = *MainCamera();
	Object& eye = camera.object;
	for(const Object* const root : Roots())
		for(const ClickBuildID* const click : root->FindAll<ClickBuildID>(true))
		{
			const Collider* const body = click->object.Get<Collider>();
			// An object with the right number but without a collider gives no middle to aim at, so
			// the search goes on.
			if(click->BuildID != building || !body) continue;
			// Turns the thumb's distance from the middle of the screen into units of the map. The
			// view is twice camera.size high: at 1920 pixels and size 10, a thumb 480 pixels off
			// the middle is 480 × 2 × 10 / 1920 = 5 units away.
			const vec2 way = (thumb - ScreenSize() / 2.f) * 2.f * camera.size / ScreenSize().y;
			const vec3 middle = click->object.ToWorld(body->centre);
			// Stands 50 back along the line of sight and shifted against the thumb's offset, which
			// brings the building under the thumb and not into the middle.
			eye.SetWorldPosition(middle - eye.Forward() * 50.f - eye.Right() * way.x - eye.Up() * way.y);
			// Leaves at the first match, so FAIL is reached only if no building fits.
			return game->Tap(thumb);
		}
	FAIL() << "no building " << building;
}

TEST(BuildingPanelTest, TwoTapsOpenAPanelAsOneDoes)
{
	constexpr std::pair<int, const char*> buildings[]{
	    {Lampwagon, "BonfirePanel"}, {2, "BuildUpPanel"}, {5, "BuildPanel"}};
	constexpr std::pair<const char*, const char*> buttons[]{
	    {"populationBtn", "WorkerManagerPanel"}, {"clockPlate", "TimePanel"}, {"setUpBtn", "SettingPanel"}};
	Game game;
	game.Start();
	game.Wait(3);
	// The caller has tapped once already. The tap here follows a quarter of a second later and
	// must not close what the first one opened; a later tap on the same place, after a whole
	// second, must.
	const auto look = [&](const char* panel, vec2 place) {
		game.Wait(.25f);
		game->Tap(place);
		game.Wait(1);
		EXPECT_TRUE(game.Find(panel)) << panel;
		game->Tap(place);
		game.Wait(1);
		EXPECT_FALSE(game.Find(panel)) << panel;
	};
	for(const auto& [building, panel] : buildings)
	{
		const vec2 thumb = ScreenSize() * vec2(.5f, .75f);
		TapBuilding(game, building, thumb);
		look(panel, thumb);
	}
	for(const auto& [button, panel] : buttons)
	{
		const vec2 thumb = *PointOf(*game.Find(string("HomePagePanel/") + button));
		game->Tap(thumb);
		look(panel, thumb);
	}

	const bool burns = PlayerDataManager::GetCurChapter().radIsOpenMin;
	GlobeFunction::ClickBuild(Lampwagon);
	game.Wait(1);
	// Measured while the panel is open and used after it has closed, because the taps below have
	// to fall where the flame's button will come up.
	const vec2 flame = *PointOf(*game.Find("BonfirePanel/btnCilck"));
	game->Press(Key::Back);
	game.Wait(1);
	Button& task = *game.Find("TaskTip/uncompletedBtn")->Get<Button>();
	task.onPress = [] { GlobeFunction::ClickBuild(Lampwagon); }; // as a task does that leads there
	// The first tap is to open the panel through the task, the second to fall on the flame's
	// button that has just appeared. That one must neither close the panel nor switch the flame.
	game->Tap(flame);
	game.Wait(.3f);
	game->Tap(flame);
	game.Wait(.5f);
	EXPECT_TRUE(game.Find("BonfirePanel"));
	EXPECT_EQ(PlayerDataManager::GetCurChapter().radIsOpenMin, burns) << "what comes up under the finger waits";
}

// The next building has moved up under the finger: more are being built than there are builders, as the manager has
// left.
TEST(BuildingPanelTest, ASecondTapInTheQueuePaysForNoOtherBuilding)
{
	constexpr int started = 3, hour = 3600;
	// Both ways of hastening are tried, each in a game of its own, so that the first leaves no
	// finished building to the second.
	for(const char* const haste : {"btnExpedite", "btnExpediteRollUP"})
	{
		Game game;
		game.StartIn(started);
		PlayerDataManager::AddItemNum(Item::Glints, 1000);
		PlayerDataManager::AddItemNum(Item::Whistles, 10);
		game.Wait(3);
		vector<int> sites;
		for(const auto& [id, sign] : BuildManager::Instance()->waitDic) sites.push_back(id);
		ASSERT_GE(sites.size(), 3u);
		sites.resize(3);
		for(const int id : sites) BuildManager::Instance()->CreateNewBuild(id);
		const auto build = [&](int i) -> BuildSaveBase& {
			return *PlayerDataManager::GetBuildDataByID(sites[size_t(i)]);
		};
		// The middle one is nearest to its end, with 90 seconds against an hour, so it can be told
		// from the others: the haste has to go to it and to no other.
		for(int i = 0; i < 3; ++i) build(i).buildingTime = TimeHelp::GetNowTime().AddSeconds(i == 1 ? 90 : hour);
		const double glints = PlayerDataManager::GetItemNum(Item::Glints);
		const double whistles = PlayerDataManager::GetItemNum(Item::Whistles);
		UIMgr::ShowPanel<BuildingQueuePanel>();
		game.Wait(1);
		const vec2 thumb = *PointOf(*game.Find(string("BuildingQueuePanel/") + haste));
		game->Tap(thumb);
		game.Wait(.2f);
		game->Tap(thumb);
		game.Wait(.5f);
		EXPECT_TRUE(build(1).isBuildOk);
		EXPECT_FALSE(build(0).isBuildOk || build(2).isBuildOk);
		// Leaves room for one payment only: of 10 whistles 9 have to remain, and no more than 5
		// glints may go.
		EXPECT_GE(PlayerDataManager::GetItemNum(Item::Glints), glints - 5);
		EXPECT_GE(PlayerDataManager::GetItemNum(Item::Whistles), whistles - 1);
	}
}

// Who has made one of them end sooner could take the other for the next to pay for.
TEST(BuildingPanelTest, TheQueueTellsWhenABuilderIsFree)
{
	constexpr int started = 3;
	Game game;
	game.StartIn(started);
	PlayerDataManager::AddItemNum(Item::Glints, 1000);
	game.Wait(3);
	vector<int> sites;
	for(const auto& [id, sign] : BuildManager::Instance()->waitDic) sites.push_back(id);
	ASSERT_GE(sites.size(), 2u);
	for(const int i : {0, 1}) BuildManager::Instance()->CreateNewBuild(sites[size_t(i)]);
	UIMgr::ShowPanel<BuildingQueuePanel>();
	game.Wait(1);
	// Two buildings keep all builders busy. When one of them is ended, the title has to change
	// while the panel stays open. Words gives the text in the current language, so none is spelled
	// out here.
	EXPECT_EQ(TextOf(game, "BuildingQueuePanel/titleTxt"), Words("build.all_busy"));
	game.Tap("BuildingQueuePanel/btnExpedite");
	game.Wait(.5f);
	EXPECT_EQ(TextOf(game, "BuildingQueuePanel/titleTxt"), Words("build.one_free"));
}

TEST(BuildingPanelTest, ALeapIsCountedWhenItsSignHasArrived)
{
	constexpr int sawyers = 4;
	Game game;
	game.Start();
	BuildSaveBase& build = OpenIn(game, 1, sawyers);
	// One step before the leap: the step from 9 to 10 is to at least double the output.
	build.workLv = 9;
	// A hundred times each price, so that the step cannot fail for want of goods.
	for(const BuildCost& cost : BuildRules::UpCosts(BuildTrack::Work, sawyers))
		PlayerDataManager::SetItemNum(cost.itemID, 100 * cost.itemNum);
	game.Tap("BuildUpPanel/btnAdd");
	game.Wait(1);
	const auto output = [&] { return std::atof(TextOf(game, "product/numText").c_str()); };
	const double before = output();
	game.Tap("BuildUpPanel/upgradeBtn");
	game.Wait(.6f);
	// The step is bought but the number must not have moved after .6 seconds. After 1.1 it has
	// begun to rise, and after 1.6 it is at least doubled.
	EXPECT_EQ(output(), before);
	game.Save("leap.png");
	game.Wait(.5f);
	game.Save("leap_counts.png");
	EXPECT_GT(output(), before);
	game.Wait(.5f);
	EXPECT_GE(output(), 2 * before);
}

TEST(BuildingPanelTest, TenBedsFitTheirRow)
{
	constexpr int bunkhouse = 2, beds = 10;
	constexpr float halfCard = 516, halfBed = 43;
	Game game;
	game.Start();
	BuildSaveBase& build = OpenIn(game, ToyWorks, bunkhouse);
	// Only the number of people matters for the row, so the new places may hold any value.
	build.workPeopleList.resize(beds);
	game.Wait(.3f);
	const Object& panel = *game.Find("BuildUpPanel");
	const auto row = game.Find("BuildUpPanel/workLayout")->Children();
	// Ten beds and the template before them make eleven children, which is why the first bed is
	// row[1].
	ASSERT_EQ(row.size(), beds + 1u) << "behind the template";
	// The two outermost beds are enough, as the others lie between them.
	for(const Object* const bed : {row[1], row.back()})
		EXPECT_LT(std::abs(panel.ToLocal(MiddleOf(*bed)).x) + halfBed, halfCard);
}
