// A keen player takes part in everything that is held for a time.
#include "config/logistic_rank_tables.h"
#include "host/basics/datetime.h"
#include "rules/events/activity_rotation.h"
#include "rules/events/seven_days.h"
#include "rules/events/war_order.h"
#include "rules/logistic/save_data.h"
#include "rules/player_data_manager.h"
#include "tests/player/player.h"
#include <filesystem>
#include <fstream>
#include <gtest/gtest.h>

// Three days after everything has opened he has steps of each in his pocket, and he always finds the way home.
TEST(Events, AKeenPlayerTakesPartAndComesHome)
{
	using Data = TessaryGame::PlayerDataManager;
	Game game;
	std::ofstream(game.folder + "HeroSaveData.json")
	    << R"({"heroDic":{"1001":{"level":27,"start":6,"ID":1001},"1002":{"level":32,"start":6,"ID":1002}}})";
	game.StartIn(3, R"("warOrderOpen":true)");
	Data::sevenDaySaveData().OpenActivity();
	game.Wait(2);
	player::Hand hand(game);
	player::General general(game, hand);
	player::Reveller reveller(game, hand);
	std::string diary;
	for(int visit = 0; visit < 6; ++visit)
	{
		general.NewVisit();
		general.TrainHeroes();
		general.FightStages(3);
		EXPECT_TRUE(reveller.TakePart([&](const std::string& line) { diary += line + "\n"; }));
		EXPECT_EQ(reveller.Complaint(), "");
		EXPECT_TRUE(game.Find("HomePagePanel"));
		game.Leave(12 * 3600);
		game.Wait(2);
		game.Tap("OffLinePanel/takeBtn");
		game.Wait(3);
	}
	EXPECT_GT(reveller.Won().Won("The Night Range"), 5) << diary;
	EXPECT_FALSE(Data::sevenDaySaveData().receiveTask.Empty()) << diary;
	EXPECT_FALSE(Data::sevenDaySaveData().receiveReward.Empty()) << diary;
	const auto& steps = Data::warOrderData().tracks.front().rewardInfoList;
	EXPECT_GT(std::ranges::count(steps, TessaryGame::WarOrderData::Claimed), 0) << diary;
	for(const std::string& error : game.Errors()) ADD_FAILURE() << error;
}

class Deliveries : public testing::TestWithParam<std::pair<int, const char*>>
{
};

// Who spins, sends trucks or toys, and spends what they bring climbs in the ranking from the first day on.
TEST_P(Deliveries, AKeenPlayerClimbsInTheRanking)
{
	using Data = TessaryGame::PlayerDataManager;
	const auto [link, name] = GetParam();
	Game game;
	game.StartIn(3);
	Data::activeGameManageData().activeGameData1.emplace().Begin(link);
	game.Wait(2);
	player::Hand hand(game);
	player::Reveller reveller(game, hand);
	std::string diary;
	for(int visit = 0; visit < 4; ++visit)
	{
		EXPECT_TRUE(reveller.TakePart([&](const std::string& line) { diary += line + "\n"; }));
		EXPECT_EQ(reveller.Complaint(), "");
		game.Leave(6 * 3600);
		game.Wait(2);
		game.Tap("OffLinePanel/takeBtn");
		game.Wait(3);
	}
	EXPECT_GT(reveller.Won().Won(name), 10) << diary;
	EXPECT_LT(Data::logisticsBaseData().activeRankData.playerRank, 140) << diary;
	for(const std::string& error : game.Errors()) ADD_FAILURE() << error;
}
INSTANTIATE_TEST_SUITE_P(
    Events, Deliveries, testing::Values(std::pair(10002, "The Parcel Yard"), std::pair(10003, "The Toy Works")));

// Whole weeks there, with the steps that they have to be good for. They take minutes: `./test --story` plays them.
struct Week
{
	const char* name;
	int link, visits; // each day
	double minutes; // of each
	int steps; // of 24
};
class DeliveryWeek : public testing::TestWithParam<Week>
{
};
TEST_P(DeliveryWeek, ReachesItsSteps)
{
	using Data = TessaryGame::PlayerDataManager;
	if(!std::getenv("STORY")) GTEST_SKIP() << "./test --story plays it";
	const Week week = GetParam();
	Game game(player::Luck());
	game.now = host::DateTime(2027, 3, 1, 0).ticks; // seven whole days: they end at midnight
	game.StartIn(3);
	Data::activeGameManageData().activeGameData1.emplace().Begin(week.link);
	game.Wait(2);
	player::Hand hand(game);
	player::Reveller reveller(game, hand, week.minutes);
	double score = 0;
	int steps = 0;
	const int64_t began = host::DateTime::Now().ticks;
	for(int visit = 0; visit < 7 * week.visits; ++visit)
	{
		reveller.TakePart([](const std::string& line) { std::puts(line.c_str()); });
		ASSERT_EQ(reveller.Complaint(), "");
		score = std::max(score, Data::logisticsBaseData().acticeScore); // which is gone when the week is over
		const auto reached = [&](const auto& row) { return score >= row.NeedIntegral * std::pow(10., row.ZeroNum); };
		const auto& rows = TessaryGame::ActivityHomepage1002_Manage::DataArray();
		const auto& toys = TessaryGame::ActivityHomepage1003_Manage::DataArray();
		steps = int(week.link == 10002 ? std::ranges::count_if(rows, reached) : std::ranges::count_if(toys, reached));
		if(visit % week.visits == week.visits - 1)
			std::printf("%s, day %d: %.2g points, %d steps, place %d\n", week.name, visit / week.visits + 1, score,
			    steps, Data::logisticsBaseData().activeRankData.playerRank);
		const double next = 86400. * (visit + 1) / week.visits, now = double(host::DateTime::Now().ticks - began) / 1e7;
		game.Leave(std::max(next - now, 60.));
		game.Wait(2);
		hand.BackTo();
	}
	EXPECT_GE(steps, week.steps);
}
INSTANTIATE_TEST_SUITE_P(Players, DeliveryWeek,
    testing::Values(Week{"YardBusy", 10002, 4, 15, 16}, Week{"YardLazy", 10002, 1, 15, 8},
        Week{"ToysBusy", 10003, 4, 15, 16}, Week{"ToysLazy", 10003, 1, 15, 8}),
    [](const auto& info) { return std::string(info.param.name); });

// Plays on from a saved moment for EVENTS_DAYS and tells what the events have brought. EVENTS_TO keeps the files for
// the next time.
TEST(Events, AWeekOfThem)
{
	const char *const days = std::getenv("EVENTS_DAYS"), *const from = std::getenv("EVENTS_FROM");
	if(!days || !from) GTEST_SKIP() << "takes minutes; set EVENTS_DAYS, and EVENTS_FROM to the files of a player";
	Game game;
	game.hasTutorial = true;
	std::filesystem::copy(from, game.folder, std::filesystem::copy_options::recursive);
	std::ifstream(std::string(from) + "/clock") >> game.now;
	game.Start();
	player::Player player(
	    game, {.firstMinutes = 12, .patience = 1e6, .emptyVisits = 1000}); // he is here for the events
	player.PlayUntil([] { return false; }, 24 * std::atof(days));
	std::puts(player.GetDiary().Text().c_str());
	std::printf("\nWhat a week of events gives\n%s", player.Events().Summary().c_str());
	EXPECT_EQ(player.Complaint(), "");
	if(!game.Errors().empty())
		for(size_t i = 0; i < game.Log().size(); ++i)
			if(game.Log()[i] == game.Errors().front())
				for(size_t j = i > 15 ? i - 15 : 0; j <= i; ++j) std::puts(game.Log()[j].c_str());
	if(const char* const to = std::getenv("EVENTS_TO"))
	{
		game.Close();
		std::filesystem::copy(game.folder, to, std::filesystem::copy_options::recursive);
		std::ofstream(std::string(to) + "/clock") << game.now;
	}
}
