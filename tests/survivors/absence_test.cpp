// The same camp, two hours with the player and two hours without him: he finds what he would have seen happen, with
// half of the goods.
#include "config/building_tables.h"
#include "host/objects/time.h"
#include "rules/camp/build_data_handle.h"
#include "rules/camp/build_type.h"
#include "rules/camp/fuel.h"
#include "rules/item_events.h"
#include "rules/logistic/save_data.h"
#include "rules/reward.h"
#include "rules/services/ad_data.h"
#include "rules/time_data.h"
#include "tests/survivors/full_camp.h"
#include <filesystem>

using namespace TessaryGame;

namespace {

// In seconds of the game's clock. The boost of a boosted case lasts for half of it, 3600 seconds.
constexpr int Hours2 = 7200;

struct Case
{
	const char* name;
	int chapter;
	bool isOnStrike = false, isDark = false, isBoosted = false; // until half of the time
	friend void PrintTo(const Case& one, std::ostream* out) { *out << one.name; }
};

// What a camp is like afterwards.
struct State
{
	double food = 0, rest = 0; // on average
	int people = 0;
	bool isLit = false;
	std::map<int, double> stocks;
	// An item without an entry counts as zero, so goods that first appear during the two hours are
	// counted in full.
	double Of(int item) const { return stocks.contains(item) ? stocks.at(item) : 0; }
};

struct AbsenceTest : FullCamp, testing::WithParamInterface<Case>
{
	// Reads the chapter that is open at the moment, so it has to follow Prepare or ComeBack.
	static State Look()
	{
		// The values fill the fields in the order of their declaration: food, rest, people, isLit.
		State state{
		    People().GetAveHungerValue(), People().GetAveTireValue(), Chapter().toolPeople, Chapter().radIsOpenMin};
		for(const auto& [item, count] : Chapter().ItemDic) state.stocks[item] = count;
		return state;
	}

	void Prepare()
	{
		const Case& one = GetParam();
		GoTo(one.chapter);
		// So much that no workshop stops for want of goods in either run.
		for(const BuildChapter_Data& row : BuildChapter_Manage::DataArray())
			for(const int item : row.ConsumeResources) Data::AddItemNum(item, 1e11);
		// Without a strike in the case the right side is never evaluated. With one, OpenStrike has
		// to return true.
		ASSERT_EQ(one.isOnStrike && !Chapter().OpenStrike(), false);
		Chapter().radIsOpenMin = Chapter().radIsOpenMax = true; // nobody breathes the cloud
		// Has to come after the loop above, which may have put 1e11 of the same item into the
		// store.
		if(one.isDark) Data::SetItemNum(BurningFuel().item, 10); // gone before anybody brings more
		if(!one.isBoosted) return;
		AdData& films = Data::adData();
		while(films.AdResidentTime() < Hours2 / 2) films.LevelUPADResident();
		// Overrides the end that goes with the level, so that the boost runs out in the middle of
		// both runs.
		films.endADResidentTime = TimeHelp::GetNowTime().AddSeconds(Hours2 / 2);
	}

	// In quick motion: two hours of play are a matter of seconds. Who is lost is replaced.
	void Stay()
	{
		// One turn stands for eight seconds: Wait(1) at eightfold speed plays them, and
		// PassTime(7) adds the seven that the clock lacks. 7200 / 8 makes 900 turns.
		constexpr int pace = 8;
		host::Time::SetScale(pace);
		for(int second = 0; second < Hours2; second += pace)
		{
			game.Wait(1);
			game->PassTime(pace - 1);
			FillPlaces();
		}
		host::Time::SetScale(1);
	}

	void ComeBack()
	{
		game.Start();
		// Start is enough for the chapters of the story. 1002 and 1003 have to be entered as well.
		if(GetParam().chapter > 1000) Enter(GetParam().chapter);
	}
};

}

TEST_P(AbsenceTest, IsLikePresenceWithHalfOfTheGoods)
{
	Prepare();
	const State before = Look();
	// Both runs begin from what the closed game leaves in its folder, so the copy is taken only
	// after closing.
	game.Close();
	const auto left = game.now;
	// The process number keeps tests that run side by side out of each other's copy.
	const std::string kept = testing::TempDir() + "kept_" + std::to_string(getpid());
	std::filesystem::copy(game.folder, kept, std::filesystem::copy_options::recursive);

	ComeBack();
	Stay();
	const State played = Look();
	game.Kill();

	// A folder can't be renamed onto one that still has files, and nothing of the played run may
	// stay behind.
	std::filesystem::remove_all(game.folder);
	std::filesystem::rename(kept, game.folder);
	// The clock counts 10,000,000 ticks a second. Two hours are 72,000,000,000 ticks, more than an
	// int holds, hence the cast before multiplying.
	game.now = left + int64_t(Hours2) * 10'000'000;
	ComeBack();
	// Nothing is played between the return and this look, so whatever differs from before comes
	// from the absence.
	const State away = Look();

	std::printf("%s: food %.0f and %.0f, rest %.0f and %.0f\n", GetParam().name, played.food, away.food, played.rest,
	    away.rest);
	EXPECT_NEAR(away.food, played.food, 20);
	EXPECT_NEAR(away.rest, played.rest, 20);
	// Compared with the state before and not with the played run, because Stay replaces whoever is
	// lost.
	EXPECT_EQ(away.people, before.people) << "nobody dies or runs away";
	EXPECT_EQ(away.isLit, played.isLit);
	for(const BuildChapter_Data& row : BuildChapter_Manage::DataArray())
	{
		const int item = row.OutputResources;
		if(row.DataStatistics != 1 || row.BuildType == B_Farmland || item == BurningFuel().item) continue;
		// The figure is for one minute, so this is what 120 minutes bring. It only sets the
		// tolerance below.
		const double made = Data::ItemProduct(item, false, false) * Hours2 / 60;
		// Differences, so that the huge stocks from Prepare drop out.
		const double there = played.Of(item) - before.Of(item), alone = away.Of(item) - before.Of(item);
		if(made == 0) continue;
		// With 5 a minute made is 600: if 600 came in with the player, 300 are expected without
		// him, and twice that may be off by 180.
		EXPECT_NEAR(2 * alone, there, .3 * made) << "item " << item;
	}
}

// The flags after the chapter are strike, dark and boosted, in this order.
INSTANTIATE_TEST_SUITE_P(Camps, AbsenceTest,
    testing::Values(Case{"chapter 1", 1}, Case{"the fuel ends in chapter 2", 2, false, true},
        Case{"a strike in chapter 3", 3, true}, Case{"a boost ends in chapter 4", 4, false, false, true},
        Case{"chapter 5", 5}, Case{"Parcel Yard", 1002}, Case{"Toy Works", 1003}));

// What panels tell of each minute, and what two days then bring.
struct FiguresTest : FullCamp, testing::WithParamInterface<int>
{
	struct Minute
	{
		// Both are averages per minute: told gathers the figures of the panels, real what the item
		// events report.
		double told = 0, real = 0;
		double cycle = 0; // of one place: a figure may be wrong by so much
	};
	std::map<int, Minute> made, used; // by item

	// More people than a kitchen can serve, and enough cooks.
	static void Crowd()
	{
		const int house = Data::GetBuildIDByType(B_Live), kitchen = Data::GetBuildIDByType(B_Canteen);
		for(const int id : {house, kitchen})
			while(Data::GetBuildDataByID(id)->workLv < 40) Data::GetBuildDataByID(id)->UpGradeWork();
		for(int i = 0; i < 40; ++i) People().AddNewSurvivor(0);
		// A free worker is looked up anew in each round, so the survivors have to be added first.
		for(int i = 0; i < 3; ++i) People().AddWorkerToBuild(kitchen, People().GetOneFreeWorkerId());
	}
};

TEST_P(FiguresTest, AreWhatHappens)
{
	// In seconds. Two days are 1440 seconds, so each sum below is weighted with 60 / 1440, a 24th.
	constexpr int pace = 4, day = 720, days = 2 * day, minute = 60;
	GoTo(GetParam());
	if(Data::IsActivity()) Crowd();
	Chapter().radIsOpenMax = true;
	BuildManager::Instance()->OpenOrCloseRad(LargeFlame);
	for(const BuildChapter_Data& row : BuildChapter_Manage::DataArray())
	{
		// One lot more or less within the two days shifts the average by a 24th of the lot: 48
		// pieces make 2 a minute.
		const double each = buildDataHandle::Instance().GetBuildProduction(row.ID, false) * minute / days;
		if(row.OutputResources > 0) made[row.OutputResources].cycle = each;
		for(const int item : row.ConsumeResources)
		{
			used[item].cycle = each;
			Data::AddItemNum(item, 1e11);
		}
	}
	// Creates the entry, so that the fuel is asked for below even if no building lists it among
	// its goods.
	used[BurningFuel().item];
	host::Time::SetScale(pace);
	game.Wait(float(day) / pace); // until the kitchen's stock is as on all days
	// Listening starts after the first day, which therefore doesn't count. Gains go to made,
	// everything else to used, without the sign.
	const auto counting = Module<ItemEvents>().AddItemNumEvent.Listen(
	    [&](int item, double amount) { (amount > 0 ? made : used)[item].real += std::abs(amount) * minute / days; });
	for(int second = 0; second < days; second += minute)
	{
		// Asked again before each of the 24 minutes, because a figure may change in the course of
		// the day.
		for(auto& [item, figure] : made) figure.told += Data::ItemProduct(item, false, false) * minute / days;
		for(auto& [item, figure] : used) figure.told += Data::ItemConsumeNum(item) * minute / days;
		game.Wait(float(minute) / pace);
	}
	for(const auto& [name, figures] : {std::pair("makes", made), {"uses", used}})
		for(const auto& [item, figure] : figures)
		{
			if(figure.told == 0 || GlobeFunction::IsInfiniteItemId(item)) continue;
			// A told figure of 30 with a cycle of 2 allows a difference of 5.
			EXPECT_NEAR(figure.real, figure.told, .1 * figure.told + figure.cycle) << name << " " << item;
		}
}

INSTANTIATE_TEST_SUITE_P(Camps, FiguresTest, testing::Values(1, 3, 5, 1002, 1003));
