/*
 * Checks what GlobeFunction tells about workplaces, missing material, busy buildings and fuel.
 * Each test sets up its own Camp, changes levels, workers or stocks directly, and compares the
 * answers, mostly just beside the point where they should change.
 */
#include "camp/people_status.h"
#include "config/building_tables.h"
#include "map/buildings/build_manager.h"
#include "rules/camp/build_data_handle.h"
#include "rules/camp/chapter_base.h"
#include "rules/camp/fuel.h"
#include "rules/camp/worker_save_base.h"
#include "rules/player_data.h"
#include "rules/spare/build_status.h"
#include "tests/rules/camp.h"

using namespace TessaryGame;

namespace {

constexpr int Woodshed = 5, ToolShop = 9, Logs = 13;

// Changes one row of the buildings' table.
template<class Change>
void ChangeRow(int buildID, const Change& change)
{
	// Changes a copy and puts the whole table back. The ID has to exist, because the row that is
	// found is used without a check.
	std::vector<BuildChapter_Data> rows = BuildChapter_Manage::DataArray();
	change(*std::ranges::find(rows, buildID, &BuildChapter_Data::ID));
	BuildChapter_Manage::SetData(rows);
}

}

TEST(BuildStatus, LockedWorkplacesAreShownLast)
{
	using enum workerType_Enum;
	Camp camp;
	// Only the second place asks for a hero, one whom nobody has here.
	ChangeRow(Woodshed, [](BuildChapter_Data& row) { row.WorkHeroUnlock = {0, 999, 0, 0}; });
	BuildSaveBase& build = camp.Build(Woodshed);
	build.workLv = 40;
	// The level was set by hand, so the list of workplaces has to be brought up to it before
	// anybody is added.
	build.RefreshWorkNum();
	ASSERT_EQ(build.workPeopleList.size(), 4u);
	const auto& people = camp.Chapter().peopleDic;
	build.AddWorker(people.At(0).first, 0, false);
	build.AddWorker(people.At(1).first, 3, false);
	Camp::Data::GetWorkerDataByID(people.At(0).first)->isSick = true;

	EXPECT_EQ(GlobeFunction::GetWorkTypeInBuild(Woodshed), (std::vector{W_Ill, W_Free, W_Health, W_NoHero}));
	// From the place as shown to the real one: the sick worker at 0, the free place 2, the healthy
	// worker at 3, and the locked place 1 at the end.
	constexpr int places[]{0, 2, 3, 1};
	for(int shown = 0; shown < 4; ++shown) EXPECT_EQ(GlobeFunction::GetRealIndex(Woodshed, shown), places[shown]);
	using enum BuildShowType_Enum;
	// These go by real place, not by the order shown, so the locked one is second here.
	const BuildShowType_Enum shown[]{BT_WorkerIll, BT_WorkUnlock, BT_WorkFree, BT_No};
	for(int place = 0; place < 4; ++place) EXPECT_EQ(GlobeFunction::GetWorkShowType(Woodshed, place), shown[place]);
	build.artifactLv = 1;
	EXPECT_FALSE(GlobeFunction::BuildHaveWorkUnlock(Woodshed, -1)) << "the artifact opens it";
}

TEST(BuildStatus, WhoWaitsForMaterial)
{
	Camp camp;
	BuildSaveBase& shop = camp.Build(ToolShop);
	shop.workLv = 40;
	shop.RefreshWorkNum();
	camp.Build(ToolShop, 3);
	const double each = buildDataHandle::Instance().GetBuildConsume(ToolShop).at(0);
	ASSERT_GT(each, 0);
	const struct
	{
		double cycles;
		int covered, waiting, missing;
	} cases[]{{0, 0, 3, Logs}, {0.9, 0, 3, Logs}, {2.5, 2, 1, 0}, {3, 3, 0, 0}, {100, 100, 0, 0}};
	for(const auto& stock : cases)
	{
		// The small extra keeps rounding from turning exactly 3 cycles into slightly less.
		camp.Chapter().SetItemNum(Logs, each * stock.cycles + each * 1e-3);
		EXPECT_EQ(GlobeFunction::GetBuildEnoughNum(ToolShop), stock.covered) << stock.cycles;
		EXPECT_EQ(GlobeFunction::ItemNotEnoughPeople(), stock.waiting) << stock.cycles;
		EXPECT_EQ(GlobeFunction::BuildItemIsNotEnoughID(ToolShop), stock.missing) << stock.cycles;
	}
	EXPECT_EQ(GlobeFunction::GetBuildEnoughNum(Woodshed), 0) << "it uses nothing";
}

TEST(BuildStatus, WhatIsBusyAndWhatComesNext)
{
	Camp camp;
	ChapterBase& chapter = camp.Chapter();
	EXPECT_TRUE(GlobeFunction::getIsBuildAndBuildUp().empty());
	chapter.AddNewBuildSave(Woodshed, false);
	camp.Build(2).StartUpGradeLv();
	// The one being raised and the one being built are both busy; the next check lists only the
	// raised one.
	EXPECT_EQ(GlobeFunction::getIsBuildAndBuildUp(), (std::vector{2, Woodshed}));
	EXPECT_EQ(GlobeFunction::GetUpBuildIDList(), std::vector{2});
	constexpr int tools = 20;
	camp.Build(ToolShop);
	EXPECT_EQ(GlobeFunction::GetMaxProductId(), 15) << "there are no tools yet that strikers could get";
	Camp::Data::AddItemNum(tools, 1);
	EXPECT_EQ(GlobeFunction::GetMaxProductId(), tools);
	EXPECT_EQ(GlobeFunction::GetCanUpLiveID(), 2) << "its beds are not all there";
	camp.Build(2).workLv = 32;
	EXPECT_EQ(GlobeFunction::GetCanUpLiveID(), 3) << "its last levels bring no more";
}

TEST(BuildStatus, FuelForLessThanThreeMinutes)
{
	Camp camp(2);
	constexpr int Turf = 18;
	camp.Chapter().radIsOpenMin = true;
	const double needed = BurningFuel().eachSecond * 180;
	// Keeps the stocks below well above zero, since the cases move only a few units around the
	// limit.
	ASSERT_GT(needed, 10);
	const struct
	{
		// The payment is added to the stock before comparing: needed + 4 - 5 is one too little,
		// while needed + 5 - 5 is exactly enough, and exactly enough isn't short.
		double stock, payment;
		bool isShort, isShortAfterwards;
	} cases[]{{needed - 1, 0, true, true}, {needed, 0, false, false}, {needed + 4, -5, false, true},
	    {needed + 5, -5, false, false}};
	for(const auto& each : cases)
	{
		camp.Chapter().SetItemNum(Turf, each.stock);
		EXPECT_EQ(GlobeFunction::RadItemNoTime(1), each.isShort) << each.stock;
		EXPECT_EQ(GlobeFunction::CheckRadItem(Turf, each.payment), each.isShortAfterwards) << each.stock;
		// The huge loss of another item must not matter, only that of the fuel.
		EXPECT_EQ(GlobeFunction::CheckRadItem({13, Turf}, {-1e9, each.payment}), each.isShortAfterwards) << each.stock;
	}
	// With no stock at all the fuel is surely short, so only the player's setting can make the
	// next answer false.
	camp.Chapter().SetItemNum(Turf, 0);
	Camp::Data::g_playerData().radNoTimeTips = false;
	EXPECT_FALSE(GlobeFunction::CheckRadItem(Turf, 1)) << "the player wants no warning today";
	camp.Chapter().radIsOpenMin = false;
	EXPECT_FALSE(GlobeFunction::RadItemNoTime(1)) << "it burns nothing";
}
