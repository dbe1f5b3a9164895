// The records of an activity and their rules, one after the other.
#include "config/building_tables.h"
#include "config/logistic_rank_tables.h"
#include "engine/time_help.h"
#include "rules/camp/build_rules.h"
#include "rules/camp/chapter_base.h"
#include "rules/camp/work_cycle.h"
#include "rules/camp/worker_save_base.h"
#include "rules/events/activity_rotation.h"
#include "rules/heroes/hero_archive_data.h"
#include "rules/logistic/manager.h"
#include "rules/logistic/profile.h"
#include "rules/logistic/save_data.h"
#include "rules/logistic/storehouse.h"
#include "rules/scene_data_manager.h"
#include "tests/rules/camp.h"

using namespace TessaryGame;
using Data = PlayerDataManager;

namespace {

// An activity at its beginning. Camp opens the chapter first, then the record is begun for it and
// filled, and the tasks are added last. The clock belongs to the host, and Pass moves it in
// minutes while the host takes seconds.
struct Activity : Camp
{
	explicit Activity(int id = ParcelYard) : Camp(id), mode(Data::logisticsBaseData())
	{
		mode.Begin(id);
		mode.InitData();
		tasks = &host::New("tasks").Add<LogisticsBaseActivtityTaskManager>();
	}
	void Pass(double minutes) { host.PassTime(minutes * 60); }

	LogisticsBaseData& mode;
	LogisticsBaseActivtityTaskManager* tasks;
};

}

TEST(ActivityPrices, SkillsLeaveCardsWhole)
{
	constexpr int wheel = 19, efficiencyCard = 7018;
	Activity works(ToyWorks);
	BuildSaveBase& build = works.Build(wheel);
	// Both skills are unlocked before any price is asked, so every price below includes them.
	for(const auto skill : {E_ActiveSkillType::MasterBuilder, E_ActiveSkillType::BuildingStrengthening})
		works.mode.activeSkillData.UnlockSkill(int(skill));
	// The loop sets the level itself and asks for the step to the next one, from level 1 up to
	// level 4.
	for(build.workLv = 1; build.workLv < 5; ++build.workLv)
	{
		const vector<BuildCost> costs = BuildRules::UpCosts(BuildTrack::Work, wheel);
		ASSERT_EQ(costs.size(), 1u);
		ASSERT_EQ(costs[0].itemID, efficiencyCard);
		// The cast is what the test turns on: a price of 2.5 would put only 2 cards here, and
		// CanPay would refuse. After paying, exactly none may be left.
		Data::SetItemNum(efficiencyCard, int(costs[0].itemNum));
		EXPECT_GT(Data::GetItemNum(efficiencyCard), 0);
		EXPECT_TRUE(BuildRules::CanPay(costs)) << costs[0].itemNum;
		BuildRules::Pay(costs);
		EXPECT_EQ(Data::GetItemNum(efficiencyCard), 0);
	}
}

// One honour and a half for each parcel.
TEST(ActivityWork, PartsOfHonoursAddUp)
{
	constexpr int firstShop = 8, honour = 7006, halfMore = 6;
	Activity yard;
	// At this design level a parcel brings one and a half.
	yard.Build(firstShop, 1).designLv = halfMore;
	const double before = Data::GetItemNum(honour);
	double shown = 0;
	// Ten parcels make 15. If each were cut to a whole number it would be 10, and if each were
	// rounded up it would be 20. What is shown must add up to the same as what is paid.
	for(int parcels = 0; parcels < 10; ++parcels)
		shown += WorkCycle::Finish(yard.Chapter().peopleDic.begin()->second).back().rewardNum;
	EXPECT_EQ(Data::GetItemNum(honour) - before, 15);
	EXPECT_EQ(shown, 15);
}

TEST(ActivityBuffs, LastLongerWhenTheyAreGrantedAgain)
{
	Activity yard;
	GameBuffData& buffs = yard.mode.gameBuff;
	// The factor is below 1 while the buff works and exactly 1 without it.
	const auto boost = [] { return LogisticBaseManager::GetBuffBoost(GameBuffType::CoinConsumeReduced); };
	EXPECT_EQ(LogisticBaseManager::SpinPrice(3), 15);
	// Each grant of 1002 lasts half an hour, and the second adds to the first: it still works
	// after 59 minutes and is over after 61.
	buffs.AddBuff(1002);
	buffs.AddBuff(1002);
	buffs.AddBuff(1004); // this one stays
	EXPECT_EQ(LogisticBaseManager::SpinPrice(), 3) << "half of five, rounded up";
	yard.Pass(59);
	EXPECT_LT(boost(), 1);
	yard.Pass(2);
	// The new half hour counts from now, not from the old end, and it takes the place of the old
	// entry. With 1004 that leaves two in the list.
	buffs.AddBuff(1002); // had run out unseen
	EXPECT_EQ(buffs.gameBuffList.size(), 2u);
	yard.Pass(29);
	EXPECT_TRUE(buffs.IsHaveBuff(1002));
	yard.Pass(60 * 24 * 6);
	EXPECT_EQ(boost(), 1);
	EXPECT_TRUE(buffs.IsHaveBuff(1004));

	buffs.AddBuff(1003);
	vector<int> paid;
	for(int spin = 1; spin <= 10; ++spin)
	{
		// With buff 1003 every fifth spin has something to give, and the count begins again after
		// it.
		buffs.AddSlotCount(1);
		if(buffs.GetBuffSlotCount() > 0) paid.push_back(spin);
	}
	EXPECT_EQ(paid, (vector<int>{5, 10}));
}

TEST(ActivityRanking, RivalsOnlyRiseAndThePlayerMovesAtOnce)
{
	Activity yard;
	ActiveRankData& ranking = yard.mode.activeRankData;
	ASSERT_EQ(ranking.logisticRankDataList.size(), 151u);
	EXPECT_FALSE(ranking.IsOnList()) << "who has done nothing is last";
	std::map<int, double> before;
	// 34 steps of five hours, a little more than a week.
	for(int hour = 0; hour < 24 * 7; hour += 5)
	{
		yard.Pass(300);
		ranking.UpdateRank();
		// Infinity lets the first in the list pass, and from there on nobody may have more than
		// the one before him.
		double above = std::numeric_limits<double>::infinity();
		for(const ScoreRankData& one : ranking.logisticRankDataList)
		{
			EXPECT_LE(one.totalScore, above);
			above = one.totalScore;
			// Somebody not seen yet is compared with 0, which the map makes for him.
			EXPECT_GE(one.totalScore, before[one.id]);
			before[one.id] = one.totalScore;
		}
	}
	// Index 4 is the fifth place. Rounded up, the score is at least as high as that rival's, and
	// the player's rank changes without a call of UpdateRank.
	const double fifth = std::ceil(ranking.logisticRankDataList[4].totalScore);
	Data::AddItemNum(7005, fifth);
	EXPECT_EQ(ranking.playerRank, 5) << "and wins a tie";
	Data::AddItemNum(7005, -fifth);
	EXPECT_EQ(ranking.playerRank, 5) << "what is spent still counts";
	// The prizes follow the rank at once, too: the fifth place is paid by row 4 of the table.
	EXPECT_EQ(*ranking.rankRewardDic.Find(1001), RankReward_Manage::GetDataByID(4)->RankRewarNum[0]);
}

TEST(ActivityRanking, NobodyScoresAfterTheEnd)
{
	Activity yard;
	ActiveGameManageData& games = Data::activeGameManageData();
	// The end of the activity comes from the rotation, so InitData runs again once the rotation
	// has begun.
	games.activeGameData1.emplace().Begin(10002);
	yard.mode.InitData();
	// Exactly to the end, where points still count. Two days later the list stands still and new
	// points are left out, so the score stays at 1000.
	yard.Pass((games.EndOf(ParcelYard) - TimeHelp::GetNowTime()).TotalMinutes());
	EXPECT_TRUE(yard.mode.activeRankData.UpdateRank());
	Data::AddItemNum(CurrentProfile().score, 1000);
	yard.Pass(2 * 24 * 60);
	EXPECT_FALSE(yard.mode.activeRankData.UpdateRank());
	Data::AddItemNum(CurrentProfile().score, 1e12);
	EXPECT_EQ(yard.mode.acticeScore, 1000) << "the player's trucks go on, too, as long as he stays there";
}

// As in a record that was changed by hand.
TEST(ActivityRanking, StaysAsItIsWhenItCannotHaveBegunOnItsDay)
{
	Activity yard;
	yard.Pass(60);
	// An empty day and one in the far future. UpdateRank must refuse both before it works out how
	// long the activity has run.
	for(const DateTime day : {DateTime(), DateTime(9999, 12, 31)})
	{
		yard.mode.activeRankData.activeOpenTime = day;
		EXPECT_FALSE(yard.mode.activeRankData.UpdateRank()) << "it would count for minutes";
	}
}

// It ends by midnight, rivals pack on while nobody looks, and its prize is given once.
TEST(PackContest, LastsTwoHoursOrUntilMidnight)
{
	Activity yard;
	ActivePackContestData& contest = yard.mode.activePackContestData;
	yard.Pass(15.5 * 60); // 8:00 to 23:30
	yard.mode.InitPackContestData();
	EXPECT_TRUE(contest.Claim().Empty());
	contest.AddPlayerScore(3);
	// It is now 23:59, and only 29 of the two hours are over.
	yard.Pass(29);
	contest.Update();
	EXPECT_EQ(contest.packContestState, ActivePackContestData::Running);
	yard.Pass(1);
	// There was no Update since midnight, so AddPlayerScore itself must notice the end before it
	// counts anything.
	contest.AddPlayerScore(1000);
	ASSERT_EQ(contest.packContestState, ActivePackContestData::Ended) << "midnight";
	EXPECT_EQ(contest.GetPlayerPackContestData()->score, 3) << "too late";
	std::set<int> places, gears;
	for(const PackContestData& packer : contest.packContestDataList)
	{
		// Six different places for six packers, so equal scores don't share one.
		places.insert(contest.GetPackContestRank(packer.pos));
		if(packer.isPlayer) continue;
		// The five rivals have a gear each, none of them twice.
		gears.insert(packer.gear);
		EXPECT_LE(packer.score, packer.maxScore);
	}
	EXPECT_EQ(places.size(), 6u);
	EXPECT_EQ(gears, (std::set<int>{1, 2, 3, 4, 5}));

	yard.Pass(24 * 60);
	// A new day alone doesn't begin a new contest, as that would wipe out a prize that wasn't
	// fetched. Only after Claim does the same call start one.
	yard.mode.InitPackContestData();
	EXPECT_EQ(contest.packContestState, ActivePackContestData::Ended) << "the prize waits";
	EXPECT_FALSE(contest.Claim().Empty());
	EXPECT_TRUE(contest.Claim().Empty());
	yard.mode.InitPackContestData();
	EXPECT_EQ(contest.packContestState, ActivePackContestData::Running) << "a new day";
}

TEST(ActivityTasks, AskForWhatThePlayerMakes)
{
	Activity works(ToyWorks);
	// Makes this the only task on show and tells its target. The list must be filled again after
	// it was changed.
	const auto show = [&](int task) {
		works.mode.logisticsBaseActivtityTaskData.curTaskList = {task};
		works.tasks->FillCurTasks();
		return works.tasks->GetTaskRow(task).target;
	};
	EXPECT_EQ(show(1005), 15);
	Data::AddItemNum(7015, 100);
	// Only what is spent counts, so the 100 that came in do nothing. 14.9 counts as 14, one short
	// of the target, and the next coin brings the sum to 15.9.
	Data::AddItemNum(7015, -14.9);
	EXPECT_EQ(works.tasks->GetTaskValue(1005), 14) << "whole coins that were spent";
	EXPECT_TRUE(works.tasks->ClaimTask(1005).Empty());
	Data::AddItemNum(7015, -1);
	const auto reward = works.tasks->ClaimTask(1005);
	EXPECT_EQ(*reward.Find(1010), 2) << "fuel comes with each";
	// The claim takes the count back, so the same task has to be done anew.
	EXPECT_TRUE(works.tasks->ClaimTask(1005).Empty()) << "it begins anew";

	LogisticBaseManager::AddBuff(1001);
	EXPECT_EQ(works.tasks->GetTaskRow(1001).reward.rewardNum, 20) << "twice the coins";
	EXPECT_EQ(works.tasks->GetTaskRow(1004).reward.rewardNum, 10) << "but not of glints";
	SceneDataManager::Instance()->curActiveSceneID = 0;
	EXPECT_EQ(works.tasks->getComTaskNum(), 0) << "buildings of other places don't count";
}

TEST(LogisticsData, EndsWithoutTouchingAnythingElse)
{
	Activity yard;
	for(const int item : {7004, 7005, 1002, 1004}) Data::AddItemNum(item, 50);
	// More than a 64-bit integer can hold, which a ranking worked out in whole numbers would get
	// wrong. The player must still come first.
	yard.mode.activeRankData.SetPlayerScore(1e19);
	yard.mode.AskBeforeLeaving(false);
	// The player is at home when the activity ends, so End can't go by the scene he is in.
	SceneDataManager::Instance()->curActiveSceneID = 0;
	yard.mode.End();
	EXPECT_EQ(*Data::heroArchiveData().heroHonor.Find(ParcelYard), 1);
	EXPECT_EQ(Data::GetItemNum(7005), 0);
	// The prize may add to the badges, but what he had must not become less.
	EXPECT_GE(Data::GetItemNum(1004), 50);
	EXPECT_FALSE(Data::chapterSaveData().chapterDic.Has(ParcelYard));
	EXPECT_FALSE(yard.mode.AsksBeforeLeaving()) << "for the rest of the day";
	{
		// For this block the clock stands one day later. The answer given above holds for one day
		// only, without the record being loaded again.
		const TimeHelp::Moment tomorrow(TimeHelp::GetNowTime().AddDays(1));
		EXPECT_TRUE(yard.mode.AsksBeforeLeaving()) << "also when the game stayed open";
	}

	yard.mode.Begin(ToyWorks);
	// Without an activity End must pay nothing and leave the honour of the one before as it was.
	yard.mode.activeID = 0; // the Night Range ends before any of these began
	const double badges = Data::GetItemNum(1004);
	yard.mode.End();
	EXPECT_EQ(Data::GetItemNum(1004), badges);
	EXPECT_EQ(*Data::heroArchiveData().heroHonor.Find(ParcelYard), 1) << "no list, no place";
}
