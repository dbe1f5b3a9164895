// The tasks of a season, and digging in its treasure field.
#include "config/items.h"
#include "config/season_tables.h"
#include "rules/camp/build_save_base.h"
#include "rules/camp/build_type.h"
#include "rules/events/activity_rotation.h"
#include "rules/events/war_order.h"
#include "rules/player_data.h"
#include "rules/tasks/task_events.h"
#include "tests/rules/camp.h"

using namespace TessaryGame;
using Data = PlayerDataManager;

namespace {

// Rows of the table, by what they ask for and how often they come back.
struct SeasonTest : testing::Test
{
	// Declared before the tasks, whose manager can only be made once the host runs.
	Camp camp{3};
	VidudodIdadeWarOrderTaskManger& tasks = Object().Add<VidudodIdadeWarOrderTaskManger>();

	// The season has to be open before the first visit, and that visit already counts for the task
	// of dropping by.
	SeasonTest()
	{
		Data::g_playerData().warOrderOpen = true;
		Pass().Update();
		tasks.Visit();
	}
	static host::Object& Object() { return host::New("tasks"); }
	static WarOrderData& Pass() { return Data::warOrderData(); }
	static VidudodIdadeData& Field() { return *Pass().vidudodIdadeData; }
	// Finds the first row with this type and renewal, so the tests need no ids of the table. 0
	// means that there is none.
	static int TaskOf(int type, PassTaskRenewal renewal)
	{
		for(const auto& row : VidudodIdadeWarOrderTask_Manage::DataArray())
			if(row.TaskType == type && row.NewTime == int(renewal)) return row.WarOrderID;
		return 0;
	}
	static void RaiseHeroes(int times)
	{
		for(int i = 0; i < times; ++i)
			Module<TaskEvents>().LimitedTaskEvent.Raise(LimitedTaskEnum::PromoteHero, 1001, 2);
	}
	void Away(double days) { camp.host.PassTime(days * 86400); }
	// Progress becomes a claim only when it is looked at, so every claim looks first. The result
	// is the marks it paid, 0 if nothing was due.
	int Claim(int task)
	{
		tasks.CheckTask();
		return tasks.Claim(task);
	}
};

constexpr int RangeSteps = 1, Login = 2, HeroLevels = 3, Buildings = 4, Whistles = 6;

}

TEST_F(SeasonTest, DailyTasksPayAsOftenAsTheySayAndComeBack)
{
	const int heroes = TaskOf(HeroLevels, PassTaskRenewal::Daily), login = TaskOf(Login, PassTaskRenewal::Daily);
	const int marks = VidudodIdadeWarOrderTask_Manage::GetDataByID(heroes)->ExpNum;
	EXPECT_GT(Claim(login), 0) << "dropping by is enough";
	EXPECT_EQ(Claim(login), 0);

	// Seven pay once and three more pay again, but ten further ones bring nothing: the limit is
	// two claims a day, however much is done.
	RaiseHeroes(7);
	EXPECT_EQ(Claim(heroes), marks);
	RaiseHeroes(3);
	EXPECT_EQ(Claim(heroes), marks) << "twice a day";
	RaiseHeroes(10);
	EXPECT_EQ(Claim(heroes), 0);
	EXPECT_EQ(tasks.Claims(heroes), 2);

	// The day changes at midnight and not after 24 hours. From 8:00 half a day leads to 20:00 of
	// the same date, and .2 more to 0:48 of the next.
	Away(0.5);
	tasks.Visit();
	EXPECT_EQ(Claim(login), 0) << "it is still the same day";
	Away(0.2);
	tasks.Visit();
	EXPECT_GT(Claim(login), 0);
	// The new day also forgets how often the task was claimed.
	EXPECT_EQ(tasks.Claims(heroes), 0);
}

TEST_F(SeasonTest, EachDateBringsItsTasksOnceHoweverEarlyThePlayerComes)
{
	const int login = TaskOf(Login, PassTaskRenewal::Daily), week = TaskOf(HeroLevels, PassTaskRenewal::Weekly);
	const DateTime first = TimeHelp::GetNowTime().Date();
	// Each visit has its own hour, so the gaps are uneven: from 20:00 to 19:30 on the next day it
	// is only 23.5 hours, from 8:00 to 20:30 it is 36.5. A rule that waits for a full day would
	// miss the short ones.
	constexpr double hours[]{20, 19.5, 21, 8, 20.5, 7, 23, 6};
	for(int day = 0; day < int(std::size(hours)); ++day)
	{
		// The way from now to the chosen hour of that date. The first is 20:00 and the camp begins
		// at 8:00, so time never has to go back.
		Away((first.AddDays(day).AddHours(hours[day]) - TimeHelp::GetNowTime()).TotalDays());
		tasks.Visit();
		EXPECT_GT(Claim(login), 0) << "day " << day;
		tasks.Visit();
		EXPECT_EQ(Claim(login), 0) << "day " << day;
		RaiseHeroes(100);
		// Eight days reach into the second week: the weekly task pays on day 0 and on day 7, and
		// in between a hundred more raises bring nothing.
		EXPECT_EQ(Claim(week) > 0, day % 7 == 0) << "day " << day;
	}
}

TEST_F(SeasonTest, WhatIsCompleteWaitsForItsClaim)
{
	const int heroes = TaskOf(HeroLevels, PassTaskRenewal::Daily);
	RaiseHeroes(3);
	// The look before leaving records the task as complete. Three days later it is still paid, and
	// only then does it begin anew, with no claims counted.
	tasks.CheckTask();
	Away(3);
	tasks.Visit();
	EXPECT_GT(Claim(heroes), 0);
	EXPECT_EQ(tasks.Claims(heroes), 0) << "a new day has begun meanwhile";
}

TEST_F(SeasonTest, EachUseOfWhistlesCountsOnce)
{
	const int whistles = TaskOf(Whistles, PassTaskRenewal::Daily);
	Data::AddItemNum(1002, 50);
	Data::AddItemNum(1002, -20);
	// Gaining 50 is no use, and spending 20 at once is one use, not twenty.
	EXPECT_EQ(tasks.GetTaskValue(whistles), 1);
}

TEST_F(SeasonTest, StepsThatWereReachedBeforeTheSeasonCountAtTheFirstLook)
{
	Data::activeGameManageData().activeGameData1.emplace().Begin(10001);
	Data::AddItemNum(Item::RangePoints, 1e6);
	// The tasks are set back after the points were earned, so no event tells them about it. The
	// visit has to find the steps in the points themselves.
	Pass().vidudodIdadeWarOrderTaskData->resetTask();
	Pass().vidudodIdadeWarOrderTaskData->InitData();
	tasks.Visit();
	EXPECT_GT(Claim(TaskOf(RangeSteps, PassTaskRenewal::Event)), 0);
}

TEST_F(SeasonTest, BuildingsCountThatWereFinishedWhileTheGameWasClosed)
{
	const int buildings = TaskOf(Buildings, PassTaskRenewal::Daily);
	// Begins the way from level 1 to 2. The progress is still 0 when it is saved, so what counts
	// later must come from the second start.
	camp.Build(Lampwagon).StartUpGradeLv();
	Data::SaveData();
	ASSERT_EQ(tasks.GetTaskValue(buildings), 0);
	camp.host.PassTime(86000);
	camp.host.SetFocus(false);
	// A second start from the same folder. The building has been finished in the meantime, and a
	// new task manager must count it although it heard no event.
	const Camp later(3, camp.folder);
	EXPECT_EQ(Data::GetBuildDataByID(Lampwagon)->buildLv, 2);
	EXPECT_EQ(Object().Add<VidudodIdadeWarOrderTaskManger>().GetTaskValue(buildings), 1);
}

TEST_F(SeasonTest, AFieldIsDugRingByRingAndPaysForEveryCell)
{
	// More than eight fields can cost, so a dig never fails for want of tickets before the end.
	constexpr int tickets = 1000;
	Data::SetItemNum(VidudodIdadeData::Ticket, tickets);
	for(int field = 1; field <= 8; ++field)
	{
		int cells = 0, before = 4;
		// The count of tickets runs on over all fields, so the price of one field is the
		// difference.
		const int spent = Field().useTickets;
		while(!Field().IsPassCheckPoint())
		{
			const int ring = Field().GetNowCircleIndex();
			EXPECT_LE(ring, before) << "from the outside in";
			// A ring may be dug several times in a row, but the index must never rise again within
			// a field.
			before = ring;
			const auto finds = Pass().Dig();
			ASSERT_FALSE(finds.empty());
			cells += int(finds.size());
			for(const auto& find : finds) EXPECT_TRUE(find.reward.rewardId > 0 && find.reward.rewardNum > 0);
		}
		int all = 0;
		// The rings of a field are named from 1 and their sizes are stored from 0, so ring 3 has
		// its size at index 2.
		for(const int ring : Field().Row()->Circle) all += VidudodIdadeData::RingSizes[size_t(ring) - 1];
		EXPECT_EQ(cells, all);
		// An upper limit only, because one dig can open several cells.
		EXPECT_LE(Field().useTickets - spent, all * Field().Row()->Tickets);
		EXPECT_TRUE(Pass().Dig().empty()) << "nothing is left";
		Field().NextCheckPoint();
		EXPECT_EQ(Field().UIcheckID, field + 1);
	}
	EXPECT_EQ(Data::GetItemNum(VidudodIdadeData::Ticket), tickets - Field().useTickets);
	EXPECT_FALSE(Data::g_playerData().TakeUnclaimed().Empty());

	int chests = 0;
	while(!Field().OpenChest(Field().NextChest()).Empty()) ++chests;
	EXPECT_EQ(chests, int(VidudodIdadeTicketsTreasure_Manage::DataArray().size()));
	// The ninth field is still full, so it is only the missing ticket that stops this dig.
	Data::SetItemNum(VidudodIdadeData::Ticket, 0);
	EXPECT_TRUE(Pass().Dig().empty());
}

TEST_F(SeasonTest, WhatWasSavedWithOtherTablesGoesOn)
{
	constexpr int tickets = 10;
	// Three things that no longer fit the tables: a track with too few levels, a field that
	// doesn't exist, and a core beyond the cells of its ring. Init() has to bring each of them
	// into range.
	Pass().tracks[0].rewardInfoList.resize(3);
	Field().checkID = 4711;
	Field().rings[2].core = 99;
	Pass().Init();
	EXPECT_LT(Field().rings[2].core, VidudodIdadeData::RingSizes[2]);
	// From level 1, nine levels lead to 10, which lies beyond the three entries left in the track.
	Pass().AddExp(9 * WarOrderData::LevelExp);
	EXPECT_EQ(Pass().PrizeOf(PassType::Free, 10).state, WarOrderData::Claimable);
	// An unknown field counts as passed. That lets the player go on to the next one instead of
	// being stuck.
	ASSERT_TRUE(Field().IsPassCheckPoint());
	Field().NextCheckPoint();
	Data::SetItemNum(VidudodIdadeData::Ticket, tickets);
	EXPECT_FALSE(Pass().Dig().empty());
}

TEST_F(SeasonTest, PrizesComeAsOftenAsTheirChances)
{
	constexpr int digs = 20000;
	std::map<int, int> found;
	int outer = 0;
	for(int i = 0; i < digs; ++i)
	{
		if(Field().IsPassCheckPoint()) Field().NextCheckPoint();
		// Filled up before each dig, so the number of digs doesn't depend on the price.
		Data::SetItemNum(VidudodIdadeData::Ticket, 10);
		for(const auto& find : Pass().Dig())
			if(find.cell.ring == 3) ++outer, ++found[find.reward.rewardId];
	}
	for(const auto& [reward, percent] : Field().Chances(3))
		EXPECT_NEAR(100. * found[reward.rewardId] / outer, percent, 1.5) << reward.rewardId;
}
