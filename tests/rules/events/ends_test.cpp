// Whatever ends, what the player has earned there is his: who claims it a second before and who never claims it get the
// same.
#include "config/building_tables.h"
#include "config/diary_tables.h"
#include "config/item_tables.h"
#include "config/items.h"
#include "config/local_json_data_loader.h"
#include "config/logistic_rank_tables.h"
#include "config/season_tables.h"
#include "rules/camp/build_save_base.h"
#include "rules/camp/build_type.h"
#include "rules/camp/chapter_base.h"
#include "rules/events/activity_rotation.h"
#include "rules/events/seven_days.h"
#include "rules/events/time_challenge.h"
#include "rules/events/war_order.h"
#include "rules/features.h"
#include "rules/godguns/range_income.h"
#include "rules/heroes/diary_data.h"
#include "rules/heroes/diary_manage.h"
#include "rules/heroes/hero_challenges.h"
#include "rules/logistic/claims.h"
#include "rules/logistic/profile.h"
#include "rules/logistic/save_data.h"
#include "rules/player_data.h"
#include "rules/tasks/chapter_tasks.h"
#include "rules/tasks/task_events.h"
#include "tests/rules/camp.h"

using namespace TessaryGame;
using Data = PlayerDataManager;

namespace {

using Rewards = std::map<int, double>;

// Amounts for the same item add up, so it doesn't matter in how many portions a reward came.
void Add(Rewards& to, const OrderedMap<int, double>& rewards)
{
	for(const auto& [id, amount] : rewards) to[id] += amount;
}

// One that can end: what is earned there, how it is claimed, and how the end comes.
struct Event
{
	// The highest chapter is set for all kinds here; one that needs another value sets it again in
	// its own constructor, which runs later.
	explicit Event(int chapter = 3) : camp(chapter) { Data::g_playerData().maxChapterID = 3; }
	virtual ~Event() = default;
	virtual void Earn() = 0;
	virtual Rewards Claim() = 0;
	virtual Rewards End() = 0; // what it gives beside the common list

	static void WinFights(int times)
	{
		for(int i = 0; i < times; ++i)
			Module<TaskEvents>().LimitedTaskEvent.Raise(LimitedTaskEnum::VictoryInBattle, 0, 0);
	}
	void Away(double days) { camp.host.PassTime(days * 86400); }
	// As a member of the base it is built before the members of each kind. Their managers are made
	// with host::New and need the running host.
	Camp camp;
};

struct Season : Event
{
	VidudodIdadeWarOrderTaskManger& tasks = host::New("tasks").Add<VidudodIdadeWarOrderTaskManger>();
	static WarOrderData& Pass() { return Data::warOrderData(); }

	void Earn() override
	{
		Data::g_playerData().warOrderOpen = true;
		Pass().Update();
		Pass().GrantPass(PassType::Regular);
		Pass().AddExp(90);
		// Enough for the hero tasks to be complete several times over, so there is more than one
		// claim to lose.
		for(int i = 0; i < 30; ++i) Module<TaskEvents>().LimitedTaskEvent.Raise(LimitedTaskEnum::PromoteHero, 1001, 2);
		Away(13.5);
	}
	Rewards Claim() override
	{
		Rewards claimed;
		tasks.CheckTask();
		// A claimed task may be due again at once, so the rounds go on until one of them brings no
		// marks. CheckTask() between them looks at the progress that is left.
		for(int marks = 1; marks > 0;)
		{
			marks = 0;
			for(const int task : tasks.AllTasks()) marks += tasks.Claim(task);
			tasks.CheckTask();
		}
		// The pass comes after the tasks, so that levels reached with their marks are claimed too.
		Add(claimed, Pass().ClaimAll());
		return claimed;
	}
	Rewards End() override
	{
		Away(1);
		Pass().Update();
		return {};
	}
};

struct SevenDays : Event
{
	static SevenDaySaveData& Days() { return Data::sevenDaySaveData(); }

	void Earn() override
	{
		Days().OpenActivity();
		// Nine rounds for seven days: the day has to stop at 7 while the event is still open.
		// Eight whole days and .6 pass here, and the 1.2 in End() close it.
		for(int day = 1; day < 10; ++day)
		{
			// Writes the required value straight into the progress, so every challenge is complete
			// without being played.
			for(const SevenDayChallenge_Data& row : SevenDayChallenge_Manage::DataArray())
				Days().taskProDic[row.SevenTasksID] = row.SevenComValue;
			Days().CheckDayChange();
			EXPECT_EQ(Days().curDay, std::min(day, 7));
			Away(day < 9 ? 1 : .6);
		}
	}
	Rewards Claim() override
	{
		Rewards claimed;
		// ReceiveTaskFun() only tells whether the claim holds; the caller has to hand out the
		// reward. It goes into the player's items and not into the result, for the steps below are
		// what is compared.
		for(const SevenDayChallenge_Data& row : SevenDayChallenge_Manage::DataArray())
			if(Days().ReceiveTaskFun(row.SevenTasksID)) Data::AddItemNum(row.SevenRewardId, row.SevenRewardNum);
		for(const SevenDayInfo_Data& step : SevenDayInfo_Manage::DataArray())
			if(Days().ReceiveRewardFun(step.SevenInfoID)) claimed[step.ProgressRewardItem] += step.ProgressRewards;
		return claimed;
	}
	Rewards End() override
	{
		Away(1.2);
		Days().CheckDayChange();
		EXPECT_FALSE(Days().ActivityIsOpen());
		// The number is the item of the look that is still due, and 0 means none. It counts as one
		// piece.
		const int look = Days().LookIsOwed();
		return look ? Rewards{{look, 1}} : Rewards();
	}
};

// The challenge of a chapter and its last full stage stay behind with it.
struct Chapter : Event
{
	LimitedChallengeTaskManager& challenge = host::New("challenge").Add<LimitedChallengeTaskManager>();
	ChapterTaskDataManager& tasks = host::New("tasks").Add<ChapterTaskDataManager>();

	void Earn() override
	{
		WinFights(500);
		// The stage becomes due once its tasks are claimed. They are marked here directly, because
		// only the stage itself is under test.
		for(auto& [id, task] : camp.Chapter().chapterTaskData->allTaskList) task.taskState = TaskClaimed;
		EXPECT_TRUE(tasks.StageIsDue());
	}
	Rewards Claim() override
	{
		Rewards claimed;
		// A claim can bring the next task of a chain into the list, so the list is asked for again
		// until a whole round pays nothing.
		for(bool any = true; any;)
		{
			any = false;
			for(const int task : challenge.CurrentTasks())
				if(const auto reward = challenge.Claim(task))
				{
					claimed[reward->rewardId] += reward->rewardNum;
					any = true;
				}
		}
		while(const auto stage = tasks.ClaimStage()) claimed[stage->rewardId] += stage->rewardNum;
		return claimed;
	}
	Rewards End() override
	{
		// The next chapter is what ends this one, not the passing of time.
		Data::chapterSaveData().AddChapter(4);
		return {};
	}
};

// Their button is left behind, too.
struct Trials : Event
{
	HeroChallengeTaskManger& tasks = host::New("trials").Add<HeroChallengeTaskManger>();

	Trials() : Event(2)
	{
		// Replaces the 3 of the base, because chapter 3 is what ends the trials later.
		Data::g_playerData().maxChapterID = 2;
		// The trials depend on the work level of this building. It is looked up by its type, as
		// its id belongs to the table of the chapter, and gets just the level from which they
		// begin.
		const auto press =
		    std::ranges::find(BuildChapter_Manage::DataArray(), int(B_Oil), &BuildChapter_Data::BuildType);
		camp.Build(press->ID).workLv = TrialsFrom;
	}
	void Earn() override { WinFights(20); }
	Rewards Claim() override
	{
		Rewards claimed;
		// Goes on until a round pays nothing, since a claim may open another task.
		for(bool any = true; any;)
		{
			any = false;
			for(const int task : tasks.getTaskList())
				if(const auto reward = tasks.ClaimTask(task))
				{
					claimed[reward->rewardId] += reward->rewardNum;
					any = true;
				}
		}
		return claimed;
	}
	Rewards End() override
	{
		Data::chapterSaveData().AddChapter(3);
		return {};
	}
};

struct Diary : Event
{
	static constexpr int First = 1001;
	Diary() : Event(4) {}

	void Earn() override
	{
		Data::diaryManageData().Update();
		// One of each fragment, so that every page and the box can be completed.
		for(const DiaryFragmentData_Data* const row : DiaryManage::GetDiaryFragment(First))
			Data::AddItemNum(row->ItemId, 1);
	}
	Rewards Claim() override
	{
		Rewards claimed;
		for(const DiaryFragmentData_Data* const row : DiaryManage::GetDiaryFragment(First))
		{
			// A fragment must be lit before its page is asked for a reward. The box comes after
			// the loop, when all of them are lit.
			DiaryManage::LightIngFragment(row->ID);
			Add(claimed, DiaryManage::ReceiveRewardByDiaryPageID(PageOfFragment(row->ID)));
		}
		Add(claimed, DiaryManage::ReceiveFragmentBox(First));
		return claimed;
	}
	Rewards End() override
	{
		// Two months are far more than the diary stays open. Afterwards no fragment may still ask
		// to be lit, or its red dot could never be removed.
		Away(60);
		Data::diaryManageData().Update();
		EXPECT_FALSE(DiaryManage::IsExistNoLightFragment()) << "no red dot is left";
		return {};
	}
};

template<int link>
struct SideMode : Event
{
	// The links follow the order of the activities: 10001 is GodGunsEm, 10002 the one after it,
	// 10003 the third.
	static constexpr int activity = link - 10001 + GodGunsEm;

	// The first mode is played from chapter 3. The others hand their own activity to the camp as
	// its chapter and so get its tables.
	SideMode() : Event(activity == GodGunsEm ? 3 : activity)
	{
		host::New("tasks").Add<LogisticsBaseActivtityTaskManager>();
		host::New("hunts").Add<GunGodActivtityTaskManager>();
		// The activity has to run before its data are set up and before anything is earned.
		Data::activeGameManageData().activeGameData1.emplace().Begin(link);
		Data::logisticsBaseData().InitData();
	}
	void Earn() override
	{
		const int score = activity == GodGunsEm ? Item::RangePoints : CurrentProfile().score;
		// Exactly the points that step 5 needs, so the later steps stay closed and both ways of
		// playing must agree on that border, too.
		Data::AddItemNum(score, ReachedPoints().At(5).need);
		// Tasks of both kinds are completed, whichever mode is played.
		for(auto& [id, task] : Data::godGunsSaveData().gunGodActivtityTaskData.allTaskList)
			task.taskState = TaskComplete;
		for(auto& [id, task] : Data::logisticsBaseData().logisticsBaseActivtityTaskData.allTaskList)
			task.taskState = TaskComplete;
		// Fuel for the sixth stop, as the rows count from 0. The range has no balloon.
		if(activity != GodGunsEm) Data::AddItemNum(FlyFuel, Flytohigh_Manage::DataArray()[5].FlyReach);
	}
	Rewards Claim() override
	{
		Rewards claimed;
		PointsTrack points = ReachedPoints();
		for(int step = 1; step <= points.Count(); ++step)
			if(const auto reward = points.Claim(step)) claimed[reward->rewardId] += reward->rewardNum;
		auto& hunts = *GunGodActivtityTaskManager::Instance();
		auto& deliveries = *LogisticsBaseActivtityTaskManager::Instance();
		while(const int task = hunts.GetACompleteTask())
		{
			// Read before the task is closed, because CloseTask() only answers yes or no.
			const RewardInfo reward = hunts.GetTaskRow(task).reward;
			if(hunts.CloseTask(task)) claimed[reward.rewardId] += reward.rewardNum;
		}
		while(const int task = deliveries.GetACompleteTask()) Add(claimed, deliveries.ClaimTask(task));
		// Every stop is asked, also those that were not reached; they must add nothing.
		for(const Flytohigh_Data& stop : Flytohigh_Manage::DataArray()) Add(claimed, ClaimFlight(stop.FlyId));
		return claimed;
	}
	Rewards End() override
	{
		// A run lasts seven days at most, so eight are enough to end it. The tables of chapter 3
		// are loaded before the update, as for a player who is back at home.
		Away(8);
		LocalJsonDataLoader::LoadTables(3);
		Data::activeGameManageData().Update();
		EXPECT_TRUE(Data::activeGameManageData().isGetEndReward);
		Rewards rest;
		Add(rest, TakeEndRewards());
		// A second call finds nothing, so the end pays once.
		EXPECT_TRUE(TakeEndRewards().Empty());
		EXPECT_EQ(Data::GetItemNum(FlyFuel), 0) << "the next balloon starts from the ground";
		return rest;
	}
};

// Plays one kind from beginning to end and adds up all that the player gets: by his own claims,
// from the end itself and from the list of unclaimed rewards. Whether he claims or not only moves
// amounts between these three, so the sums must be equal.
template<class Kind>
Rewards Play(bool claims)
{
	Kind event;
	event.Earn();
	Rewards all = claims ? event.Claim() : Rewards();
	// Without this a kind that earns nothing would pass, as two empty sums are equal, too.
	EXPECT_EQ(all.empty(), !claims);
	for(const auto& [id, amount] : event.End()) all[id] += amount;
	Add(all, Data::g_playerData().TakeUnclaimed());
	std::erase_if(all, [](const auto& reward) { // what goes with an activity counts for nothing at home
		// An item without a row in the table stays in the sum.
		const Item_Data* const item = Item_Manage::GetDataByID(reward.first);
		return item && item->ClearItem != 0;
	});
	return all;
}

// The fixture holds nothing. Each test makes its own event inside Play(), so that no run begins
// with what another left.
template<class Kind>
struct Ends : testing::Test
{
};
using Kinds =
    testing::Types<Season, SevenDays, Chapter, Trials, Diary, SideMode<10001>, SideMode<10002>, SideMode<10003>>;
TYPED_TEST_SUITE(Ends, Kinds);

}

// A store takes its time.
TEST(EndOfASeason, GivesAllThatAPassHoldsWhichIsPaidMeanwhile)
{
	// Both seasons are played alike and nothing is claimed in them, so the unclaimed list holds
	// all that the passes are worth. The only difference is whether the second pass is granted
	// before or after the end.
	const auto gains = [](bool isLate) {
		Season season;
		season.Earn();
		if(!isLate) Season::Pass().GrantPass(PassType::Deluxe);
		season.End();
		if(isLate) Season::Pass().GrantPass(PassType::Deluxe);
		Rewards all;
		Add(all, Data::g_playerData().TakeUnclaimed());
		return all;
	};
	EXPECT_EQ(gains(true), gains(false));
}

// Each kind is played twice, each time with a new player in a folder of his own.
TYPED_TEST(Ends, LoseNothingThatWasEarned) { EXPECT_EQ(Play<TypeParam>(true), Play<TypeParam>(false)); }
