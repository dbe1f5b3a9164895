// A year of timed events: players come and go, are away for weeks, turn their device's date and end the game at any
// moment. Nothing is paid twice, nothing that was earned is lost, and every event ends.
#include "config/season_tables.h"
#include "engine/time_help.h"
#include "host/basics/random.h"
#include "rules/events/activity_rotation.h"
#include "rules/events/seven_days.h"
#include "rules/events/war_order.h"
#include "rules/player_data.h"
#include "tests/rules/camp.h"
#include <random>

using namespace TessaryGame;
using Data = PlayerDataManager;
using Rewards = std::map<int, double>;

namespace {

constexpr int Chapter = 3, DaysOfYear = 365;

// The time of the game, which need not agree with the device after a restart with another date.
DateTime Now() { return TimeHelp::GetNowTime(); }

void Add(Rewards& to, const OrderedMap<int, double>& rewards)
{
	for(const auto& [id, amount] : rewards) to[id] += amount;
}

// What a season pays for the levels that were reached.
Rewards Earned(const WarOrderData& pass)
{
	Rewards earned;
	// Counts each held track from level 1 to the current one, as if it had been held from the
	// beginning: a pass that is bought at level 8 pays levels 1 to 8, too.
	for(size_t type = 0; type < pass.tracks.size(); ++type)
		for(int level = 1; pass.tracks[type].isHeld && level <= pass.curLevel; ++level)
		{
			const RewardInfo prize = pass.PrizeOf(PassType(type), level).reward;
			earned[prize.rewardId] += prize.rewardNum;
		}
	// The extra reward needs both the last level and the Deluxe track.
	const bool isExtra = pass.curLevel == WarOrderData::LastLevel && pass.tracks[size_t(PassType::Deluxe)].isHeld;
	if(isExtra) earned[pass.ExtraReward().rewardId] += pass.ExtraReward().rewardNum;
	return earned;
}

int Coins(int task) { return SevenDayChallenge_Manage::GetDataByID(task)->SevenRewardNum; }

// One player over many runs of the game, each on a device with a date of its own.
struct Year
{
	std::unique_ptr<Camp> camp = std::make_unique<Camp>(Chapter);
	DateTime began = Now();

	Year() { Data::g_playerData().maxChapterID = Chapter; }

	int Day() const { return int((Now() - began).TotalDays()); }
	void Away(double days) { camp->host.PassTime(days * 86400); }
	void Restart(double deviceIsOff)
	{
		// Date and folder are taken while the old camp still runs. It is saved and destroyed
		// before the new one reads the same folder, so the two never work on it together.
		const DateTime date = Now().AddDays(deviceIsOff);
		const std::string folder = camp->folder;
		Data::SaveData();
		camp->host.SetFocus(false);
		camp.reset();
		camp = std::make_unique<Camp>(Chapter, folder, date);
	}
	// Mostly hours, sometimes weeks; now and then with a wrong date.
	void ComeBack(std::mt19937& chance)
	{
		// About one absence in twenty lasts 3 to 30 days, the others at most 1.2. One return in
		// five is a restart, and three in ten of these have a wrong date, from 40 days back to 3
		// ahead.
		const auto draw = [&](double from, double to) { return std::uniform_real_distribution(from, to)(chance); };
		const bool isLong = draw(0, 1) < 0.05;
		Away(isLong ? draw(3, 30) : draw(0.01, 1.2));
		if(draw(0, 1) < 0.2) Restart(draw(0, 1) < 0.3 ? draw(-40, 3) : 0);
	}
};

}

TEST(EventsYear, TheSideModesTakeTurnsAndWaitForTheirEndRewards)
{
	// The seed is fixed, so a failure can be repeated.
	std::mt19937 chance(1);
	Year year;
	std::vector<int> runs;
	DateTime end;
	// Begins as closed, so the first round notes the first run. Later a run is noted only after
	// the one before has been ended.
	for(bool isClosed = true; year.Day() < DaysOfYear; year.ComeBack(chance))
	{
		// Asked for anew in each round, because a restart in between loads the records again.
		ActiveGameManageData& rotation = Data::activeGameManageData();
		rotation.Update();
		ASSERT_TRUE(rotation.activeGameData1 && rotation.activeGameData1->minGameInfo);
		const MinGameInfo& run = *rotation.activeGameData1->minGameInfo;
		if(isClosed)
		{
			runs.push_back(run.activtityID);
			end = run.endTime;
			EXPECT_EQ(end, end.Date());
			EXPECT_GT(end, Now());
			EXPECT_LE(end, Now().AddDays(7));
		}
		EXPECT_EQ(run.endTime, end) << "whatever the player does, a run ends when it was to end";
		// The activity can be entered up to its end. After that no activity is named, but the run
		// stays until its rewards are taken, even if the player was away for weeks.
		EXPECT_EQ(rotation.GetAnyActivitiesID(), Now() <= end ? runs.back() : 0);
		EXPECT_EQ(rotation.isGetEndReward, Now() > end);
		isClosed = rotation.isGetEndReward;
		// Only this makes room for the next run, which the update of the next round begins.
		if(isClosed) rotation.EndActivity();
	}
	EXPECT_GT(runs.size(), 9u);
	// The three modes in a fixed order: runs 0, 3 and 6 are all GodGunsEm.
	for(size_t i = 0; i < runs.size(); ++i) EXPECT_EQ(runs[i], GodGunsEm + int(i % 3));
}

TEST(EventsYear, EachSeasonPaysEveryLevelOnce)
{
	std::mt19937 chance(2);
	Year year;
	Data::g_playerData().warOrderOpen = true;
	Rewards paid, earned;
	int seasons = 0;
	// An empty date differs from that of the first season, so the first round starts the accounts,
	// with nothing paid and nothing earned.
	for(DateTime season; year.Day() < DaysOfYear; year.ComeBack(chance))
	{
		WarOrderData& pass = Data::warOrderData();
		pass.Update();
		// The update may have closed a season and left its open rewards in the list. They belong
		// to the old account, so they are taken before the two sums are compared.
		Add(paid, Data::g_playerData().TakeUnclaimed());
		if(pass.playTime != season)
		{
			EXPECT_EQ(paid, earned) << "season " << seasons;
			EXPECT_EQ(pass.playTime, Now().Date().AddDays(14));
			EXPECT_EQ(pass.curLevel, 1);
			season = pass.playTime;
			paid.clear();
			++seasons;
		}
		if(!pass.IsPlaying()) continue;
		if(chance() % 10 == 0) pass.GrantPass(PassType(1 + chance() % 2));
		pass.AddExp(int(chance() % 400));
		// Claims come at random, so some levels are paid by hand and the rest by the end of the
		// season. Together they must pay each level once.
		if(chance() % 3 == 0) Add(paid, pass.ClaimAll());
		// Worked out afresh from the whole pass and kept here, since the next season sets the pass
		// back before the comparison.
		earned = Earned(pass);
	}
	EXPECT_GT(seasons, 12);
}

TEST(EventsYear, TheSevenDaysEndAndPayEachChallengeOnce)
{
	std::mt19937 chance(3);
	// All players draw from the same sequence, so each has a different life.
	for(int player = 0; player < 20; ++player)
	{
		Year year;
		Data::sevenDaySaveData().OpenActivity();
		Rewards paid;
		int coins = 0;
		for(int day = 1; Data::sevenDaySaveData().ActivityIsOpen(); year.ComeBack(chance))
		{
			SevenDaySaveData& event = Data::sevenDaySaveData();
			event.CheckDayChange();
			// In a visit after the end, the check of the day must itself have closed the event.
			ASSERT_TRUE(Now() < event.endTime || !event.ActivityIsOpen()) << "it never ends";
			// However long the player was away, a visit opens one more day at most.
			EXPECT_TRUE(event.curDay <= day + 1 || Now() >= event.endTime) << "one day at a time";
			day = event.curDay;
			for(const auto type : {ChapterTaskType::battleSuccess, ChapterTaskType::useDiamond,
			        ChapterTaskType::allHeroUpStar, ChapterTaskType::goActivityScene})
				event.AddSevenDayTaskByType(type, int(chance() % 9));
			// On about half of the visits nothing is claimed, so that something is left for the
			// end.
			if(chance() % 2) continue;
			// Any of the seven days is tried, also one that has not come yet; ReceiveTaskFun()
			// decides what may be paid.
			for(const int task : event.TasksOf(1 + int(chance() % 7)))
				if(event.ReceiveTaskFun(task)) Data::AddItemNum(SevenDaySaveData::Points, Coins(task));
			for(const SevenDayInfo_Data& step : SevenDayInfo_Manage::DataArray())
				if(chance() % 2 && event.ReceiveRewardFun(step.SevenInfoID) && !event.IsLastStep(step.SevenInfoID))
					paid[step.ProgressRewardItem] += step.ProgressRewards;
		}
		SevenDaySaveData& event = Data::sevenDaySaveData();
		// The points must equal the worth of the tasks marked as received, so no task has paid
		// twice or without a mark.
		for(const auto& [task, done] : event.receiveTask) coins += Coins(task);
		EXPECT_EQ(Data::GetItemNum(SevenDaySaveData::Points), coins);
		// Called for what it does and not for its answer: it settles the look, after which nothing
		// may be waiting.
		event.LookIsOwed();
		EXPECT_FALSE(event.AnythingWaits());
		Add(paid, Data::g_playerData().TakeUnclaimed());
		Rewards earned;
		for(const SevenDayInfo_Data& step : SevenDayInfo_Manage::DataArray())
			if(step.RequirementProgress <= coins && !event.IsLastStep(step.SevenInfoID))
				earned[step.ProgressRewardItem] += step.ProgressRewards;
		EXPECT_EQ(paid, earned);
		// Neither late progress nor a second opening may bring the event back.
		event.AddSevenDayTaskByType(ChapterTaskType::battleSuccess, 100);
		event.OpenActivity();
		EXPECT_FALSE(event.ActivityIsOpen()) << "it comes once";
	}
}
