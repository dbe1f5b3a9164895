// The panel of the radar car, as a player uses it.
#include "camp/build_panels.h"
#include "config/building_tables.h"
#include "config/map_tables.h"
#include "engine/panels/ui_mgr.h"
#include "engine/time_help.h"
#include "game/number_text.h"
#include "host/ui/ui.h"
#include "map/buildings/build_manager.h"
#include "map/world/map_manager.h"
#include "rules/camp/bonfire_unlocks.h"
#include "rules/camp/build_type.h"
#include "rules/camp/chapter_base.h"
#include "rules/camp/fuel.h"
#include "rules/player_data_manager.h"
#include "tests/harness.h"
#include "tests/rules/camp.h"
#include <gtest/gtest.h>

using namespace TessaryGame;
using Data = PlayerDataManager;

namespace {

// Each test begins with the panel open, brought up by a tap on the map, so the way from the touch
// to the panel is tried as well. The helpers read the state from the rules and the texts from the
// screen, which lets a test hold one against the other.
struct BonfirePanelTest : testing::Test
{
	Game game;

	void SetUp() override
	{
		game.Start();
		game.Wait(1);
		Open();
	}
	// Tests call it again after the panel has closed. A failed ASSERT returns from this method
	// alone: within SetUp gtest then skips the test body, but a test that calls it itself runs on.
	void Open()
	{
		game->Tap(vec2(540, 960)); // it stands in the middle
		ASSERT_TRUE(game.WaitFor("BonfirePanel"));
		game.Wait(1);
	}
	// Child 0 of vGrop is the small flame and child 1 the large one. The button toggles, so the
	// same call lights a flame and puts it out.
	void Switch(int mode)
	{
		const host::Object* const cells = game.Find("BonfirePanel")->FindBelow("vGrop");
		game->Tap(*cells->Child(mode)->FindBelow("btnCilck"));
		game.Wait(.3f);
	}
	// Read from the chapter's flags, not from the screen. A large flame without the small one
	// would give " large" with its leading space, which equals none of the expected strings.
	static string Modes()
	{
		const ChapterBase& chapter = Data::GetCurChapter();
		return string(chapter.radIsOpenMin ? "small" : "") + (chapter.radIsOpenMax ? " large" : "");
	}
	static int Fuel() { return Radarcar_Manage::GetDataByID(1001)->ConsumeId; }
	string Shown(const string& text) { return game.Find(text)->Get<host::Text>()->Get(); }
};

}

TEST_F(BonfirePanelTest, TheModesBurnFuelAndClearTheAir)
{
	const Radarcar_Data& row = *Radarcar_Manage::GetDataByID(1001);
	// Taken before a flame burns, as the measure for the haze afterwards.
	const double without = MapManager::Instance()->hazeValue;
	Switch(1);
	EXPECT_EQ(Modes(), "") << "the large mode needs the small one";
	Switch(0);
	EXPECT_EQ(Modes(), "small");
	EXPECT_LT(MapManager::Instance()->hazeValue, without);
	// GetHeroAdd gives percent: a driver with 10 makes this 0.9, and a row of 20 a minute then
	// burns 18.
	const double used = 1 - Data::GetHeroAdd(1, 2) / 100; // its driver saves fuel
	EXPECT_FLOAT_EQ(BurningFuel().eachSecond * 60, float(row.ConsumeMinNum * used));
	// The slash belongs to the comparison: without it an expected 1 would also match a text that
	// starts with 12.
	const string burns = GlobeFunction::ResourcesNumberExtension(row.ConsumeMinNum * used, 2) + "/";
	EXPECT_TRUE(Shown("buildMidState/numText").starts_with(burns)) << Shown("buildMidState/numText");
	Switch(1);
	EXPECT_EQ(Modes(), "small large");
	// With both modes on, the large one's number counts alone; the small one's is not added to it.
	EXPECT_FLOAT_EQ(BurningFuel().eachSecond * 60, float(row.ConsumeMaxNum * used));

	const double before = Data::GetItemNum(Fuel());
	game.Wait(10);
	// Ten seconds are a sixth of a minute. At 60 a minute 10 should be gone, give or take 1.01,
	// which is one second's worth and a hundredth. The driver's saving is not taken off here, so
	// it has to fit into that margin too.
	EXPECT_NEAR(before - Data::GetItemNum(Fuel()), row.ConsumeMaxNum / 6., row.ConsumeMaxNum / 60. + .01);

	Switch(0);
	EXPECT_EQ(Modes(), "") << "the large mode goes out with the small one";
	Switch(1);
	EXPECT_EQ(Modes(), "");
}

TEST_F(BonfirePanelTest, ALevelUpTellsWhatTheFlameThatIsOnWillBurn)
{
	Switch(0);
	Switch(1);
	game.Tap("BonfirePanel/btnUpgrade");
	game.Wait(.5f);
	// Copied while the card is open, because they are compared after it has closed. Both modes are
	// on, so these have to be the numbers of the large flame.
	const string now = Shown("fuelNow/numText"), next = Shown("fuelNext/numText");
	game.Tap("BonfirePanel/btnUpClose");
	game.Wait(.5f);
	EXPECT_EQ(Shown("buildMidState/numText"), now);
	// Sets the level directly instead of paying and waiting for it. The panel is then closed and
	// opened again, so that it is built up with level 2.
	Data::GetBuildDataByID(Lampwagon)->buildLv = 2;
	game.Tap("BonfirePanel/closeBtn");
	game.Wait(1);
	Open();
	EXPECT_EQ(Shown("buildMidState/numText"), next);
}

TEST_F(BonfirePanelTest, ShowsWhenTheFuelHasRunOut)
{
	Switch(0);
	// Takes away exactly what is there, which leaves zero; the running game has to put the flame
	// out by itself.
	Data::AddItemNum(Fuel(), -Data::GetItemNum(Fuel()));
	game.Wait(3);
	EXPECT_EQ(Modes(), "");
	EXPECT_TRUE(Shown("buildMidState/numText").starts_with("0/"));
	Switch(0);
	EXPECT_EQ(Modes(), "");
	EXPECT_TRUE(game.Find("BonfireTips")) << "why it stays dark";
	game.Tap("BonfirePanel/buildName");
	// Makes sure that this tip is gone, or the check further down could find the old one instead
	// of a new one.
	ASSERT_FALSE(game.Find("BonfireTips"));
	// Enough to light the flame, but used up within the second that is waited below.
	Data::AddItemNum(Fuel(), .05);
	Switch(0);
	EXPECT_EQ(Modes(), "small") << "a little is left";
	game.Wait(1);
	EXPECT_EQ(Modes(), "");
	EXPECT_TRUE(game.Find("BonfireTips")) << "why it went out at once";
	game->Press(Key::Back);
	game.Wait(.5f);
	EXPECT_FALSE(game.Find("BonfireTips"));
	EXPECT_FALSE(game.Find("BonfirePanel")) << "one press closes both";
}

TEST_F(BonfirePanelTest, RaisesTheLevelAndClosesWithIt)
{
	game.Tap("BonfirePanel/btnUpgrade");
	game.Wait(.5f);
	game.Tap("BonfirePanel/UpgradeBtn");
	game.Wait(1);
	EXPECT_FALSE(game.Find("BonfirePanel"));
	Open();
	EXPECT_TRUE(game.Find("BonfirePanel/btnExpedite")) << "a running level-up is what the panel shows first";
	// The panel has to close twice: when the level-up is started, and here when it ends while the
	// panel is open.
	EXPECT_TRUE(game.WaitFor([] { return BuildRules::GetBuildLvByID(Lampwagon) == 2; }, 60));
	game.Wait(1);
	EXPECT_FALSE(game.Find("BonfirePanel"));

	Open();
	game.Tap("BonfirePanel/btnUpgrade");
	game.Wait(.5f);
	game.Save("lamp_level.png");
	EXPECT_EQ(Shown("BonfirePanel/lvTipText"), "<color=missing>Bunkhouse 1</color> must reach level 2");
}

// A task that asks for the level has its answer already; whoever comes to light the lamp does not.
TEST_F(BonfirePanelTest, WhileTheLevelRisesTheHandShowsTheFlameAndNoWayBack)
{
	game.Tap("BonfirePanel/btnUpgrade");
	game.Wait(.5f);
	game.Tap("BonfirePanel/UpgradeBtn");
	// Puts the end a minute ahead, so the level-up still runs in both turns of the loop, which
	// wait four seconds together.
	Data::GetBuildDataByID(Lampwagon)->buildingTime = TimeHelp::GetNowTime().AddSeconds(60);
	for(const OpenPanelType_Enum page : {OpenPanelType_Enum::OP_BuildLv, OpenPanelType_Enum::OP_BuildWork1})
	{
		const bool isToBurn = page == OpenPanelType_Enum::OP_BuildWork1;
		game.Wait(1);
		GlobeFunction::ClickBuild(Lampwagon, page);
		game.Wait(1);
		EXPECT_EQ(bool(game.Find("BonfirePanel/btnExpedite")), !isToBurn);
		EXPECT_EQ(bool(game.Find("BonfirePanel/taskFinger")), isToBurn);
		UIMgr::Hide("BonfirePanel");
	}
}

TEST(BonfireUnlocksTest, CountKindsThatWaitForThisLevelFirstOfAll)
{
	const Camp camp;
	// Buildings 2 and 3 are of one kind and wait for building 1 at level 3, so they make one entry
	// with count 2 under the first one's number. Building 4 waits for level 4, building 5 names
	// building 1 only in second place, and 6 waits for nothing: none of them is expected as new.
	BuildChapter_Manage::SetData({
	    {.ID = 2, .BuildType = 2, .UpgradeRestrictions = {1}, .UpgradeRestrictionsLv = {3}},
	    {.ID = 3, .BuildType = 2, .UpgradeRestrictions = {1}, .UpgradeRestrictionsLv = {3}},
	    {.ID = 4, .BuildType = 3, .UpgradeRestrictions = {1}, .UpgradeRestrictionsLv = {4}},
	    {.ID = 5, .BuildType = 5, .UpgradeRestrictions = {40, 1}, .UpgradeRestrictionsLv = {999, 3}},
	    {.ID = 6, .BuildType = 4},
	});
	// Rows 2001 and 6001 wait for the level in question. Row 6002 waits for building 2 instead, so
	// building 6 counts one level and not two.
	BuildLevelChapter_Manage::SetData({
	    {.ID = 2001, .BuildId = 2, .BuildType = 2, .UpgradeRestrictions = {1}, .UpgradeRestrictionsLv = {3}},
	    {.ID = 6001, .BuildId = 6, .BuildType = 4, .UpgradeRestrictions = {1}, .UpgradeRestrictionsLv = {3}},
	    {.ID = 6002, .BuildId = 6, .BuildType = 4, .UpgradeRestrictions = {2}, .UpgradeRestrictionsLv = {3}},
	});
	vector<string> found;
	for(const BonfireUnlock& unlock : GetBonfireUnlocks(Lampwagon, 3))
		found.push_back(std::to_string(unlock.count) + (unlock.isNew ? " new of " : " levels of ") +
		    std::to_string(unlock.buildId));
	// The order is part of the rule: new buildings come before further levels.
	EXPECT_EQ(found, (vector<string>{"2 new of 2", "1 levels of 2", "1 levels of 6"}));
}
