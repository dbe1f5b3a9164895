// When each gift pack is offered, reached by what a player does.
#include "camp/build_panels.h"
#include "camp/buildings/build_panel_data.h"
#include "config/hero_tables.h"
#include "config/items.h"
#include "engine/panels/ui_mgr.h"
#include "engine/time_help.h"
#include "game/game_scene_manager.h"
#include "game/gift_moments.h"
#include "game/gift_triggers.h"
#include "game/globe_function.h"
#include "game/panels/camp.h"
#include "game/panels/heroes.h"
#include "game/panels/home.h"
#include "game/panels/logistic.h"
#include "game/panels/shop.h"
#include "host/objects/scene.h"
#include "map/buildings/build_manager.h"
#include "rules/camp/build_rules.h"
#include "rules/camp/build_save_base.h"
#include "rules/camp/chapter_base.h"
#include "rules/camp/fuel.h"
#include "rules/events/activity_rotation.h"
#include "rules/heroes/hero_lookup.h"
#include "rules/heroes/hero_save_data.h"
#include "rules/logistic/save_data.h"
#include "rules/player_data.h"
#include "rules/player_data_manager.h"
#include "rules/shop/gift_packs.h"
#include "tests/harness.h"
#include <fstream>
#include <gtest/gtest.h>

using namespace TessaryGame;
using Data = PlayerDataManager;

namespace {

using Item::Badges, Item::Courage;

// A test starts with Begin, does something a player would do, and leaves the panel again, since
// offers are looked for after he has gone back. Expect then waits for the pack and clears it away,
// so the next moment in the same test starts with an empty screen.
struct GiftMoments : testing::Test
{
	static constexpr int Driver = 1001;
	Game game;

	void Begin(int chapter)
	{
		// Chapters above 1000 are events. For these the saved player stands in chapter 3 and
		// travels on from there: Begin(4) writes 4, while Begin(1002) writes 3.
		const string here = std::to_string(chapter < 1000 ? chapter : 3);
		// The stream is a temporary, destroyed at the end of the statement. The file is therefore
		// written and closed before Start runs.
		std::ofstream(game.folder + "PlayerData.json")
		    << R"({"curChapterID":)" + here + R"(,"maxChapterID":)" + here + "}";
		std::ofstream(game.folder + "ChapterSaveData.json")
		    << R"({"chapterDic":{"2":{"curNewbieID":-1},"3":{"curNewbieID":-1},"4":{"curNewbieID":-1},)"
		       R"("1002":{"curNewbieID":-1},"1003":{"curNewbieID":-1}}})";
		game.Start();
		if(chapter > 1000)
		{
			// The event's data has to exist before the jump into its chapter. Chapter 1002 goes
			// with event 10002, and the other one used here, 1003, with 10003.
			Data::activeGameManageData().activeGameData1.emplace().Begin(chapter == 1002 ? 10002 : 10003);
			GameSceneManager::Instance()->JumpToChapter(chapter);
		}
		// The scene's name alone is not enough, because Build calls the BuildManager right after
		// Begin.
		game.WaitFor([&] { return ActiveScene() == "Capter_" + std::to_string(chapter) && BuildManager::Instance(); });
		// Closing one panel can make way for another, so the screen is cleared three times, with a
		// pause before each.
		for(int welcomes = 0; welcomes < 3; ++welcomes)
		{
			game.Wait(1.5f);
			CloseAll();
		}
		Data::AddItemNum(BurningFuel().item, 1e6);
		Data::GetCurChapter().radIsOpenMin = true; // whose lamp is out is offered nothing
	}
	void CloseAll()
	{
		UIMgr::HideAllUI(false);
		game.Wait(.3f);
	}
	void GoBack()
	{
		game->Press(Key::Back);
		game.Wait(.6f);
	}
	void Build(int id)
	{
		// A building is created just once, so a test may build or visit the same one again. The
		// upgrade call follows in both cases.
		if(!Data::GetBuildDataByID(id)) BuildManager::Instance()->CreateNewBuild(id);
		BuildManager::Instance()->BuildUpGradeSpeed(id, 0);
	}
	// Visit ends with the back key, so the panel opened by the click is closed before Expect
	// starts to wait.
	void Visit(int building)
	{
		Build(building);
		GlobeFunction::ClickBuild(building);
		game.Wait(1.5f);
		GoBack();
	}
	static bool IsShown(int pack)
	{
		// The larger bound has to be asked first: 10001001 is also above 1001000 and would
		// otherwise be taken for a pack of the MultipleChoicePanel. A number such as 1014 passes
		// both bounds and is looked up among the direct packs.
		if(pack > 10001000) return UIMgr::GetShowUI<AstralAccumulatePanel>();
		if(pack > 1001000) return UIMgr::GetShowUI<MultipleChoicePanel>();
		// Two panels can show a direct pack. The pack must be in the data too, so a panel that is
		// open for other packs does not count.
		const bool isOpen = UIMgr::GetShowUI<DirectGiftPackPanel>() || UIMgr::GetShowUI<ActivityGiftPackPanel>();
		return isOpen && Data::payGiftPackData().directGiftPackData.Find(pack);
	}
	void Expect(int pack)
	{
		// The step is for the failure message. A pack without an entry when the wait begins is
		// reported as step 0.
		const int* const state = Data::g_playerData().giftOpenDic.Find(pack);
		EXPECT_TRUE(game.WaitFor([&] { return IsShown(pack); }, 5)) << pack << " is at step " << (state ? *state : 0);
		game.Save("moment" + std::to_string(pack) + ".png");
		CloseAll();
		// IsShown asks this data for direct packs, so a pack once removed cannot answer for a
		// later one.
		Data::payGiftPackData().directGiftPackData.RemoveGiftPackInfo(pack, true);
	}
};

}

TEST_F(GiftMoments, InTheSecondChapter)
{
	Begin(2);
	for(const auto& [pack, building] : {std::pair(1014, 15), std::pair(1018, 16)})
	{
		Visit(building);
		Expect(pack);
	}
	Build(2);
	// The level is written straight into the data, which spares the test an upgrade. The visit
	// must come after it.
	Data::GetBuildDataByID(2)->buildLv = 2;
	Visit(2);
	Expect(1017);
	// Here no building leads to the offer, but the closing of a panel that announces a new
	// function.
	UIMgr::ShowPanel<FunctionOpenPanel>(FunctionOpenPanelData(FunctionOpen_Enum::FO_hero));
	game.Wait(.5f);
	UIMgr::HideUI<FunctionOpenPanel>();
	Expect(1001);
}

TEST_F(GiftMoments, InTheThirdChapter)
{
	Begin(3);
	// The panel is open while the building is finished behind it. Right after going back nothing
	// may be offered yet, and Expect then allows 5 for the pack to come.
	UIMgr::Show("BuildPanel", BuildPanelData(17, Data::GetBuildType(17)));
	game.Wait(1);
	Build(17);
	GoBack();
	EXPECT_FALSE(IsShown(1010)) << "first he sees what he has begun";
	Expect(1010);
	// By their numbers these two are looked for in panels of their own: 1001001 in the
	// MultipleChoicePanel, 10001001 in the AstralAccumulatePanel.
	for(const auto& [pack, building] : {std::pair(1001001, 18), std::pair(10001001, 20)})
	{
		Visit(building);
		Expect(pack);
	}

	HeroSaveData& heroes = Data::heroSaveData();
	// The hero is gained only if he is missing, so the lookup on the next line finds him either
	// way.
	if(!heroes.heroDic.Has(Driver)) heroes.GainHero(Driver, false, 1);
	HeroData& driver = *heroes.heroDic.Find(Driver);
	// One level remains to be gained. There is courage in plenty and not one badge, so the tap on
	// the button meets a player who is short of badges.
	driver.level = driver.GetMaxLevel() - 1;
	Data::SetItemNum(Courage, 1000000);
	Data::SetItemNum(Badges, 0);
	UIMgr::ShowPanel<HeroCardInfo>(HeroCardInfoData(-1, Driver));
	game.Wait(1);
	game.Tap("HeroCardInfo/UpdateLevelbtn");
	game.Wait(1);
	GoBack();
	Expect(1007);

	Build(2);
	BuildSaveBase& dormitory = *Data::GetBuildDataByID(2);
	// Work and design are raised to their limits and the costs handed out, so that the dormitory
	// may go up a level. The check of U_CanUp shows whether this preparation still holds before
	// the offer is judged.
	dormitory.workLv = BuildRules::MaxLv(BuildTrack::Work, dormitory);
	dormitory.designLv = BuildRules::MaxLv(BuildTrack::Design, dormitory);
	for(const BuildCost& cost : BuildRules::UpCosts(BuildTrack::Level, 2)) Data::AddItemNum(cost.itemID, cost.itemNum);
	EXPECT_EQ(BuildRules::IsCanUp(BuildTrack::Level, 2), UpGrade_Enum::U_CanUp);
	BuildManager::Instance()->BuildUpGrade(2);
	Expect(1003);
	Build(5);
	UIMgr::ShowPanel<ArtifactPanel>(ArtifactPanelData(5));
	game.Wait(1);
	GoBack();
	Expect(1013);
}

TEST_F(GiftMoments, NothingIsOfferedDuringAStrikeNorTwice)
{
	Begin(3);
	ChapterBase& camp = Data::GetCurChapter();
	camp.isStrike = true;
	// The strike ends an hour from now, far beyond the 8 that the test waits, so it is over only
	// when the test says so.
	camp.strikeTime = TimeHelp::GetNowTime().AddHours(1);
	Visit(18);
	EXPECT_FALSE(game.WaitFor([] { return IsShown(1001001); }, 8)) << "he has to help first";
	camp.isStrike = false;
	// The building is not visited again: the moment was kept during the strike and is used once it
	// ends.
	Expect(1001001);
	Visit(20);
	UIMgr::ShowPanel<AstralAccumulatePanel>(); // by its button
	game.Wait(1);
	GoBack();
	// The wait of 8 is longer than the 5 that Expect grants, so an offer that is merely slow would
	// still be caught.
	EXPECT_FALSE(game.WaitFor([] { return IsShown(10001001); }, 8)) << "he has just looked at it";
	// The first game is closed before Begin writes new save files and starts again.
	game.Close();

	Begin(1002);
	Visit(10);
	UIMgr::ShowPanel<ActivityGiftPackPanel>(DirectGiftPackPanelData(-1));
	game.Wait(1);
	EXPECT_TRUE(IsShown(2004));
	GoBack();
	EXPECT_FALSE(game.WaitFor([] { return IsShown(2004); }, 8)) << "nor in an event";
}

TEST_F(GiftMoments, InTheFourthChapter)
{
	Begin(4);
	Build(1);
	Data::GetBuildDataByID(1)->buildLv = 2;
	GlobeFunction::ClickBuild(1);
	game.Wait(1.5f);
	GoBack();
	// By now 5.6 have passed since the back key. That would be enough for other packs, but this
	// one comes later, within the further 5 of Expect.
	game.Wait(5);
	EXPECT_FALSE(IsShown(1012)) << "first the mist lifts from the land that a brighter lamp opens";
	Expect(1012);
	Data::GetCurChapter().CompleteNewbie(1027); // the guide of the first visit
	UIMgr::Show("SciencePanel", {});
	game.Wait(1);
	GoBack();
	Expect(1016);
	Offers::Notice(Moment::GuidesEnd);
	// Another pack is opened and closed first, so that 1011 is seen to follow when the player
	// comes back from a panel.
	GlobeFunction::OpenGiftPack(1003, false);
	game.Wait(1);
	GoBack();
	Expect(1011);
	UIMgr::Show("WarOrderPanel", {});
	game.Wait(1.5f);
	game->Tap(*game.Find("WarOrderPanel/tabs")->Child(0)); // the treasure field
	game.Wait(1);
	game.Tap("WarOrderPanel/btnTickets");
	Expect(1002);
}

TEST_F(GiftMoments, InTheEvents)
{
	// Each event lists its packs with the building whose visit brings them. The two packs that
	// depend on other actions are handled after the inner loop, as is 2003, which belongs to the
	// first event alone.
	const std::pair<int, vector<std::pair<int, int>>> events[]{
	    {1002, {{2001, 8}, {2004, 10}}}, {1003, {{2005, 10}, {2007, 11}, {2008, 12}, {2009, 13}, {2010, 14}}}};
	for(const auto& [activity, packs] : events)
	{
		Begin(activity);
		for(const auto& [pack, building] : packs)
		{
			Visit(building);
			Expect(pack);
		}
		if(activity == 1002)
		{
			UIMgr::Show("LogisticSkillView", {});
			game.Wait(1);
			GoBack();
			Expect(2003);
		}
		const int hero = GlobeFunction::GetActiveHeroDic().begin()->first;
		// With none of the experience item left, the tap on the button below meets a shortage, as
		// with the driver in the third chapter.
		Data::SetItemNum(GlobeFunction::GetActiveHeroExpItemID(activity), 0);
		UIMgr::ShowPanel<ActiveHeroCardInfo>(ActiveHeroCardInfoData(hero, activity, false));
		game.Wait(1);
		game.Tap("ActiveHeroCardInfo/UpdateLevelbtn");
		game.Wait(.5f);
		GoBack();
		Expect(activity == 1002 ? 2002 : 2006);
		// Each event needs a game of its own, because Begin writes the save files anew.
		game.Close();
	}
}
