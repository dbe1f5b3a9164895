// Guides that the state of the camp starts: the first evening, a call for help, the first fight.
#include "camp/buildings/bonfire_panel.h"
#include "engine/panels/ui_mgr.h"
#include "engine/world/screen_to_world_manager.h"
#include "game/game_scene_manager.h"
#include "game/hero_icons.h"
#include "game/panels/camp.h"
#include "game/panels/home.h"
#include "game/stories.h"
#include "home/guide/guide_panel.h"
#include "home/guide/guide_step.h"
#include "home/guide/scenes.h"
#include "map/buildings/build_base.h"
#include "map/buildings/build_manager.h"
#include "map/world/camp_repair.h"
#include "rules/camp/build_rules.h"
#include "rules/camp/build_status.h"
#include "rules/camp/build_type.h"
#include "rules/camp/chapter_base.h"
#include "rules/camp/fuel.h"
#include "rules/heroes/hero_lookup.h"
#include "rules/player_data_manager.h"
#include "survivors/workers/worker_manager.h"

namespace TessaryGame {

namespace {

using namespace Steps;

constexpr int Bunkhouse = 2, Woodshed = 5, OilPress = 12, Sickbay = 14;

// The player turns the large flame on or off himself; it must stand the other way before. A lamp that is out and has no
// fuel stays out, and nobody is asked for it.
Scene SetFlame(bool isLarge)
{
	// `set` is static so that the two lambdas below can call it without capturing anything. Each
	// has its value written into it, since `isLarge` is gone by the time the scene runs.
	static const auto set = [](bool isLarge) {
		ChapterBase& camp = PlayerDataManager::GetCurChapter();
		// `|=` can light the small flame but not put it out. The large flame then needs the small
		// one: with no fuel and the lamp out, SetFlame(true) leaves both off.
		camp.radIsOpenMin |= HasFuelForLamp();
		camp.radIsOpenMax = isLarge && camp.radIsOpenMin;
		if(BuildManager* const builds = BuildManager::Instance()) builds->OpenOrCloseRad(SmallFlame);
	};
	return isLarge ? Scene([](GuidePanel&) -> Routine {
		set(true);
		co_return;
	})
	               : Scene([](GuidePanel&) -> Routine {
		                 set(false);
		                 co_return;
	                 });
}

void SwitchLargeFlame()
{
	if(BonfirePanel* const panel = UIMgr::GetUI<BonfirePanel>()) panel->ClickBtnSwitch(1);
}

// An upgrade counts from its start: level 1 with `isUpIng` set is already true, and so is level 2
// when the work is over. Steps 1006006 to 1006008 share this test, so one upgrade settles them
// together. A wagon without saved data gives false.
bool WagonRises()
{
	const BuildSaveBase* const wagon = PlayerDataManager::GetBuildDataByID(Lampwagon);
	return wagon && (wagon->isUpIng || wagon->buildLv > 1);
}

void RaiseWagon()
{
	BuildManager* const builds = BuildManager::Instance();
	if(!builds) return;
	builds->BuildUpGrade(Lampwagon, true);
	// The wagon is looked up only after the upgrade has been ordered. If it is not found, the
	// upgrade still stands.
	if(BuildBase* const wagon = builds->GetBuild(Lampwagon)) wagon->CloseUpShowEnd();
}

Object* RepairButton()
{
	const ScreenToWorldManager* const marks = ScreenToWorldManager::Instance();
	// The first repair mark found is the one pointed at. With no marks, or no manager to ask, the
	// result is null.
	const auto all = marks ? marks->object.FindAll<CampRepair>(true) : vector<CampRepair*>();
	return all.empty() ? nullptr : all.front()->object.FindBelow("button");
}

void BringAboveTalk(const Component& what)
{
	constexpr float talk = .45f;
	// BringBuilding and LookAtNewFaces both come through here, so buildings and people end up at
	// the same place in the picture.
	Stage::BringIntoView(what.object.WorldPosition(), talk);
}

void BringBuilding(int id)
{
	const BuildManager* const builds = BuildManager::Instance();
	if(const BuildBase* const building = builds ? builds->GetBuild(id) : nullptr) BringAboveTalk(*building);
}

Routine LookAtTables(GuidePanel&)
{
	// The canteen is looked up by its type, where LookAt takes a number known beforehand.
	BringBuilding(PlayerDataManager::GetBuildIDByType(B_Canteen));
	co_return;
}

// What they are going to talk about: the player may be anywhere.
template<int building>
Routine LookAt(GuidePanel&)
{
	// The number is a template argument, so LookAt<Sickbay> is a plain function that a row can
	// hold as its `scene`, with nothing to capture.
	BringBuilding(building);
	co_return;
}

Routine LookAtNewFaces(GuidePanel&)
{
	const WorkerManager* const workers = WorkerManager::Instance();
	// Only the first of the list is looked at. An empty list or a null at its front leaves the
	// view alone.
	if(workers && !workers->survivorList.empty() && workers->survivorList.front())
		BringAboveTalk(*workers->survivorList.front());
	co_return;
}

// To the sickbay, if the camp has one: that is where somebody could have been saved.
Routine LookAtLoss(GuidePanel& guide)
{
	const BuildManager* const builds = BuildManager::Instance();
	// Both halves before the `?` belong to the condition: with a manager and a `cureID` above 0
	// the flight goes to 1, otherwise to 0. The scene ends when the flight does.
	co_await Stage::FlyTo(guide.Guide(), builds && builds->cureID > 0 ? 1 : 0, 1.2f);
}

Routine CloseClock(GuidePanel&)
{
	// This is the panel that the home page opens for `sleepBtn`, where step 1003004 sends the
	// player. It has to go before step 1003007 points at the woodshed.
	UIMgr::Hide("TimePanel");
	co_return;
}

// The doctor has what the camp lacks for it, and gives it at once: this guide comes only once, even to who leaves in
// it.
Routine BringMaterials(GuidePanel&)
{
	BringBuilding(Sickbay);
	// The look at the place comes first and happens either way; with a site already there, nothing
	// is given. HasSite returns the test, and the second pair of brackets runs it.
	if(HasSite(Sickbay)()) co_return;
	// Only the gap is filled, cost by cost: of 50 needed with 30 in stock, 20 are added. With 60
	// in stock `missing` is -10, and nothing is taken away.
	for(const BuildCost& cost : BuildRules::BuildCosts(Sickbay))
		if(const double missing = cost.itemNum - PlayerDataManager::GetItemNum(cost.itemID); missing > 0)
			PlayerDataManager::AddItemNum(cost.itemID, missing);
}

// Won or lost, the fight is over: step 1009008 names no control and is done with either panel.
bool IsFightOver() { return UIMgr::IsShowing("FightWin") || UIMgr::IsShowing("FightLose"); }

Routine LookAtEmptyWorkshop(GuidePanel& guide)
{
	// The place is asked for when the scene runs, not when the table is built, so it fits the camp
	// as it is then.
	co_await Stage::FlyTo(guide.Guide(), GlobeFunction::GetCanAddPeopleIndex(), 1.2f);
}

}

const vector<GuideStep>& EventSteps()
{
	// The rows stand in groups by story, not by number: 1004 comes before 1002, and 1013 after
	// 1028. None of them names chapters. A `done` holds a test and not its result, so it can be
	// asked again as things change: hero 1003 at level 4 leaves step 1008007 open, and level 5
	// ends it.
	static const vector<GuideStep> steps{
	    // The first evening and the next morning
	    {.step = 1001001, .scene = LookAt<Lampwagon>},
	    {.step = 1001005,
	        .scene = SetFlame(false),
	        .control = "BonfirePanel/btnSwitch:2",
	        .building = Lampwagon,
	        .press = SwitchLargeFlame,
	        .closes = "BonfirePanel",
	        .done = IsLampOut},
	    {.step = 1004001, .scene = LookAt<Lampwagon>},
	    {.step = 1004004,
	        .scene = SetFlame(true),
	        .control = "BonfirePanel/btnSwitch:2",
	        .building = Lampwagon,
	        .press = SwitchLargeFlame,
	        .closes = "BonfirePanel",
	        .done = IsLampOut},
	    {.step = 1002001, .scene = LookAtTables},
	    {.step = 1002005, .control = "HomePagePanel/populationBtn"},
	    {.step = 1002008, .control = "WorkerManagerPanel/attrTab"},
	    {.step = 1003004, .control = "HomePagePanel/sleepBtn"},
	    {.step = 1003007,
	        .scene = CloseClock,
	        .control = "BuildUpPanel/m_openBtn",
	        .building = Woodshed,
	        .isOffer = true,
	        .closes = "BuildUpPanel"},

	    // One more bunk bed
	    {.step = 1005001, .control = "BuildUpPanel/upgradeBtn", .building = Bunkhouse},
	    {.step = 1005002, .rings = {"BuildUpPanel/staffText"}},
	    {.step = 1005003, .rings = {"BuildUpPanel/staffText"}},

	    // A brighter lamp
	    {.step = 1006001, .scene = Scenes::survivorHead},
	    {.step = 1006002, .scene = Scenes::DriverNotices},
	    {.step = 1006006, .building = Lampwagon, .done = WagonRises},
	    {.step = 1006007, .control = "BonfirePanel/btnUpgrade", .building = Lampwagon, .done = WagonRises},
	    {.step = 1006008,
	        .control = "BonfirePanel/UpgradeBtn",
	        .building = Lampwagon,
	        .press = RaiseWagon,
	        .closes = "BonfirePanel",
	        .done = WagonRises},

	    // The wasteland
	    {.step = 1007004, .scene = Scenes::PlayStep1007},
	    {.step = 1011001, .scene = OpenCloud},
	    {.step = 1012001, .scene = OpenCloud},
	    {.step = 1014004, .scene = OpenCloud},
	    {.step = 1014005, .button = RepairButton, .press = [] { UIMgr::ShowPanel<RepairPanel>(RepairPanelData(1)); }},
	    {.step = 1015001, .scene = Scenes::SurvivorSOS},
	    {.step = 1016001, .scene = LookAtLoss},
	    {.step = 1017001, .scene = Scenes::StageHarbourFight},
	    {.step = 1017005, .scene = Scenes::Chapter3Mist1Play},
	    {.step = 1019002, .scene = Scenes::TwinsMoveIn},
	    {.step = 1021001, .scene = OpenCloud},
	    {.step = 1022001, .scene = OpenCloud},
	    {.step = 1023001, .scene = OpenCloud},
	    {.step = 1024001, .scene = Scenes::MurksAtWork},
	    {.step = 1028001, .scene = [](GuidePanel&) { return ShowAndWait<PoisonCloudTipsPanel>(); }},

	    // The end of the first chapter
	    {.step = 1013006, .control = "HomePagePanel/taskBtn"},
	    {.step = 1013007, .control = "ChapterTaskPanel/nextBtn"},

	    // An empty workshop; a place for the doctor
	    {.step = 1010001, .scene = LookAt<Sickbay>},
	    {.step = 1018001, .scene = LookAtNewFaces},
	    {.step = 1026001, .scene = LookAtEmptyWorkshop},
	    {.step = 1026003, .control = "HomePagePanel/populationBtn"},
	    {.step = 1029001, .scene = BringMaterials},
	    {.step = 1029004, .building = Sickbay, .done = HasSite(Sickbay)},
	    {.step = 1029005,
	        .control = "BuildPanel/putBtn",
	        .building = Sickbay,
	        .press = Build(Sickbay),
	        .done = HasSite(Sickbay)},

	    // A hero learns, and fights
	    {.step = 1008001, .scene = LookAt<OilPress>},
	    {.step = 1008004, .building = OilPress},
	    {.step = 1008005, .rings = {"BuildUpPanel/sfaff:3"}, .anywhere = true},
	    {.step = 1008006,
	        .control = "BuildUpPanel/buildUpHero",
	        .building = OilPress,
	        .press = [] { GlobeFunction::OpenHeroUI(1003); }},
	    {.step = 1008007,
	        .control = "HeroCardInfo/UpdateLevelbtn",
	        .done = [] { return GlobeFunction::GetActiveAndMainHeroLevel(1003) >= 5; },
	        .stays = true},
	    {.step = 1009003, .control = "HomePagePanel/mapBtn", .press = [] { UIMgr::ShowPanel<ChapterMapPanel>(); }},
	    {.step = 1009004, .control = "ChapterMapPanel/joinhBtn"},
	    {.step = 1009005, .control = "CheckPointUI/checkPointClick", .leaves = true},
	    {.step = 1009006, .control = "Formation/fastbtn"},
	    {.step = 1009007, .control = "Formation/fightbtn"},
	    {.step = 1009008, .comes = true, .done = IsFightOver},
	    {.step = 1009009, .comes = true, .leaves = true},
	    {.step = 1009012,
	        .scene =
	            [](GuidePanel&) {
		            // This lambda is no routine itself: it hands on the one that ShowAndWait
		            // returns, and the panel's data is made only at that moment.
		            return ShowAndWait<FunctionOpenPanel>(FunctionOpenPanelData(FunctionOpen_Enum::FO_hero));
	            }},

	    // Research, and an activity
	    {.step = 1027004, .control = "SciencePanel"},
	    {.step = 9001004, .control = "ActivityEntrancePanel/enterBtn"},
	};
	return steps;
}

}
