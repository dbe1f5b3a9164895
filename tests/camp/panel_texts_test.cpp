// No text of a panel is cut, leaves the surface it stands on or runs into another one, whatever the language.
#include "camp/build_panels.h"
#include "config/building_tables.h"
#include "engine/panels/ui_mgr.h"
#include "engine/texts/language_manager.h"
#include "host/ui/ui.h"
#include "map/buildings/build_manager.h"
#include "rules/camp/build_rules.h"
#include "rules/camp/build_save_base.h"
#include "rules/camp/build_type.h"
#include "rules/player_data_manager.h"
#include "tests/harness.h"
#include "tests/panel_texts.h"
#include <gtest/gtest.h>

using namespace host;
using namespace TessaryGame;

namespace {

// Holds the started game and the one check that the tests share: open a panel in each language,
// look for faults in its texts, close it again.
struct PanelTextsTest : testing::Test
{
	Game game;

	void SetUp() override
	{
		game.Start();
		game.Wait(1.2f);
	}

	// The language is loaded before the panel opens, so that its texts are made in it; that is why
	// open is called anew in each turn. The part narrows what is looked at, while closing always
	// goes through the panel itself.
	void Check(const string& panel, const std::function<void()>& open, const string& part = {})
	{
		for(const char* const language : PanelTexts::Languages)
		{
			LanguageManager::LoadLanguage(language);
			open();
			game.Wait(.6f);
			const Object* const shown = game.Find(panel + part);
			ASSERT_TRUE(shown) << panel;
			EXPECT_EQ(PanelTexts::Faults(*shown), "") << panel << " in " << language;
			game.Tap(panel + "/closeBtn");
			game.Wait(.6f);
		}
	}
};

}

TEST_F(PanelTextsTest, OfEveryBuilding)
{
	for(const BuildChapter_Data& row : BuildChapter_Manage::DataArray())
	{
		const int id = row.ID;
		const auto open = [id] { GlobeFunction::ClickBuild(id); };
		// A building that still waits is looked at twice: first with the panel that offers it,
		// then, created and finished at once, with its own.
		if(BuildManager::Instance()->waitDic.Has(id))
		{
			Check("BuildPanel", open);
			BuildManager::Instance()->CreateNewBuild(id);
			BuildManager::Instance()->BuildUpGradeSpeed(id, 0);
		}
		BuildSaveBase* const build = PlayerDataManager::GetBuildDataByID(id);
		// What neither waited nor stands in this chapter has no panel to look at.
		if(!build) continue;
		Check(row.BuildType == B_Radarcar ? "BonfirePanel" : "BuildUpPanel", open);
		if(row.BuildType == B_Radarcar) continue;
		build->buildLv = 3;
		// One step below the top, so that the panel still has a next step to describe. MaxLv is
		// given the building, so buildLv has to be set before.
		build->workLv = BuildRules::MaxLv(BuildTrack::Work, *build) - 1;
		build->designLv = BuildRules::MaxLv(BuildTrack::Design, *build);
		Check("BuildUpPanel", open);
	}
}

TEST_F(PanelTextsTest, OfALevelUp)
{
	constexpr int bunkhouse = 2;
	Check("BonfirePanel", [&] {
		GlobeFunction::ClickBuild(Lampwagon);
		game.Wait(.6f);
		game.Tap("BonfirePanel/btnUpgrade");
	});
	BuildSaveBase& build = *PlayerDataManager::GetBuildDataByID(bunkhouse);
	// With the work at its top, btnUp opens the level-up card, which is what the check below looks
	// at.
	build.workLv = BuildRules::MaxLv(BuildTrack::Work, build);
	const auto openCard = [&] {
		GlobeFunction::ClickBuild(bunkhouse);
		// The panel needs its time to open before the button on it can be tapped.
		game.Wait(.6f);
		game.Tap("BuildUpPanel/btnUp");
	};
	Check("BuildUpPanel", openCard, "/upChild"); // it covers the rest
}

TEST_F(PanelTextsTest, OfTheHomePage)
{
	// Two buildings under construction give the queue something to show.
	for(const int building : {4, 5}) BuildManager::Instance()->CreateNewBuild(building);
	for(const char* const panel :
	    {"BuildingQueuePanel", "SettingPanel", "StatisticsPanel", "TimePanel", "WorkerManagerPanel"})
		Check(panel, [panel] { UIMgr::Show(panel, {}); });
}
