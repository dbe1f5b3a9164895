// The panel of the chapter's economy, and its map of deliveries.
#include "camp/people/produce_map.h"
#include "config/building_tables.h"
#include "config/items.h"
#include "host/ui/ui.h"
#include "rules/camp/build_rules.h"
#include "rules/camp/build_type.h"
#include "rules/camp/chapter_base.h"
#include "rules/player_data_manager.h"
#include "survivors/workers/worker_manager.h"
#include "tests/harness.h"
#include "tests/panel_texts.h"
#include "tests/rules/camp.h"
#include <set>

using namespace TessaryGame;
using Data = PlayerDataManager;

// Each chapter is arranged on its own, and its number goes into the messages, so that a failure
// tells which camp is meant.
TEST(ProduceMapTest, BuildingsStandBelowTheirSuppliersAndNotInEachOthersWay)
{
	for(const int chapter : {1, 2, 3, 4, 5, 1002, 1003})
	{
		// The camp must stand before Arrange is called: Arrange takes no argument, so the chapter
		// can only reach it through the state that the camp sets up.
		const Camp camp(chapter);
		const ProduceMap map = ProduceMap::Arrange();
		EXPECT_FALSE(map.places.empty()) << chapter;
		// Links hold indexes into places. The strict comparison also rules out two linked
		// buildings on the same line, and with it any circle of suppliers.
		for(const auto& [from, to] : map.links)
			EXPECT_LT(map.places[size_t(from)].line, map.places[size_t(to)].line) << chapter;
		// emplace returns false in second when the same pair of line and across is already there,
		// so two buildings on one spot are noticed.
		std::set<std::pair<int, float>> taken;
		for(const ProduceMap::Place& place : map.places)
		{
			EXPECT_TRUE(taken.emplace(place.line, place.across).second) << chapter;
			EXPECT_LE(std::abs(place.across), 2.5f) << "chapter " << chapter << " is too wide for a phone";
		}
	}
}

TEST(StatisticsTest, TellsWhatIsShort)
{
	Game game;
	game.Start();
	for(const int building : {4, 5, 6, 8, 9}) Data::GetCurChapter().AddNewBuildSave(building, true);
	game.Tap("HomePagePanel/statisticsBtn");
	game.Wait(1);
	game.Save("statistics.png");
	EXPECT_TRUE(game.Find("mealNeed/warning"));
	const host::Object& card = *game.Find("StatisticsPanel/card");
	// Both lambdas measure at the moment of the call, so the same words give the values before and
	// after a change of tabs.
	const auto height = [&] { return card.GetRect()->Size().y; };
	const auto top = [&] { return card.Position().y + height() / 2; };
	const float few = height(), firstTop = top();
	Data::AddItemNum(Item::Meals, Data::GetCurChapter().toolPeople);
	game->Tap(*game.Find("StatisticsPanel")->FindBelow("tabs")->Child(1));
	game.Wait(2);
	game.Save("deliveries.png");
	EXPECT_GT(height(), few) << "three stocks need no tall card";
	EXPECT_NEAR(top(), firstTop, .1f) << "its tabs stay where they are";
	// The test changes the data behind the panel's back; tapping the first tab again is what
	// brings the new numbers onto the page.
	const auto ShowStocks = [&] {
		game->Tap(*game.Find("StatisticsPanel")->FindBelow("tabs")->Child(0));
		game.Wait(.5f);
	};
	ShowStocks();
	EXPECT_TRUE(game.Find("mealNeed/fine"));
	EXPECT_FALSE(game.Find("mealNeed/warning"));
	// Adding the negative of the present number brings the stock to exactly zero, whatever was
	// eaten meanwhile.
	Data::AddItemNum(Item::Meals, -Data::GetItemNum(Item::Meals)); // as after each meal
	Data::AddItemNum(Item::Greens, 1000);
	ShowStocks();
	EXPECT_TRUE(game.Find("mealNeed/warning")) << "nobody cooks";
	const int kitchen = Data::GetBuildIDByType(B_Canteen);
	// Stock is still zero here. The greens together with one worker in the kitchen are what turns
	// the warning into fine.
	WorkerManager::Instance()->AddWorkerToBuild(kitchen, WorkerManager::Instance()->GetOneFreeWorkerId());
	ShowStocks();
	EXPECT_TRUE(game.Find("mealNeed/fine")) << "there will be enough";
	// Children also returns hidden rows, hence the count of those that are shown and not the size
	// of the list.
	const auto rows = game.Find("StatisticsPanel/resources")->FindBelow("content")->Children();
	EXPECT_EQ(std::ranges::count_if(rows, &host::Object::IsShown), 3) << "logs, firewood, tools; greens stand above";
}

TEST(StatisticsTest, WhatAGrownCampDeliversHasRoomOnTheMap)
{
	Game game;
	game.StartIn(2);
	ChapterBase& camp = Data::GetCurChapter();
	for(const BuildChapter_Data& row : BuildChapter_Manage::DataArray())
	{
		// Buildings that the chapter starts with are kept, and only their levels are raised below.
		if(!camp.IsHaveBuild(row.ID)) camp.AddNewBuildSave(row.ID, true);
		BuildSaveBase& build = *camp.buildDic.Find(row.ID);
		// MaxLv is handed the building itself, so the building's level is set before its highest
		// work level is asked for.
		build.buildLv = row.BuildMaxLv;
		build.workLv = BuildRules::MaxLv(BuildTrack::Work, build);
		build.GetWorkList();
	}
	while(camp.AddNewPeople(1001)) camp.AddAllPeople();
	game.Tap("HomePagePanel/statisticsBtn");
	game.Wait(1);
	game->Tap(*game.Find("StatisticsPanel")->FindBelow("tabs")->Child(1));
	game.Wait(1);
	game.Save("deliveries_late.png");
	// Faults returns a text, so a failure prints what is wrong and not merely that something is.
	EXPECT_EQ(PanelTexts::Faults(*game.Find("StatisticsPanel")), "");
}
