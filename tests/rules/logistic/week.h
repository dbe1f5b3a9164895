/*
 * Lives through an activity for one habit of player and reports each day as a Day. Play alternates
 * Visit and BeAway: a visit goes minute by minute through work, tasks, spins and purchases, while
 * an absence passes in one step and is paid by PayAbsence. What was won or made in a minute can
 * thus be spent in the same minute. They all work on the global player data behind mode() and the
 * camp, so two of these objects side by side would disturb each other.
 */
#pragma once
// A week of an activity in a second: the real rules, tables and rivals, with a player who looks in some times a day and
// buys whatever can be bought. Only walks and drives are left out.
#include "config/building_tables.h"
#include "config/logistic_hero_tables.h"
#include "config/logistic_shop_tables.h"
#include "engine/time_help.h"
#include "host/basics/random.h"
#include "rules/camp/camp_life.h"
#include "rules/camp/chapter_base.h"
#include "rules/camp/construction.h"
#include "rules/camp/losses.h"
#include "rules/camp/worker_save_base.h"
#include "rules/logistic/manager.h"
#include "rules/logistic/profile.h"
#include "rules/logistic/save_data.h"
#include "rules/logistic/storehouse.h"
#include "rules/offline_income.h"
#include "rules/reward.h"
#include "rules/shop/products.h"
#include "rules/time_data.h"
#include "tests/rules/camp.h"

struct ActivityWeek
{
	// All visits together must fit into a day, or the time between them would be negative.
	struct Habit
	{
		const char* name;
		int visits, minutes; // each day, and of each visit
		bool pays = false; // for the bonus stand, and glints for coins
	};
	struct Day
	{
		int bought = 0, tasks = 0, spins = 0;
		int rank = 0;
		double score = 0;
	};
	using Data = TessaryGame::PlayerDataManager;

	ActivityWeek(int activity, const Habit& habit) : camp(activity), habit(habit)
	{
		camp.EndTutorial();
		mode().Begin(activity);
		mode().InitData();
		// The object made by the host holds the manager; this pointer only borrows it.
		tasks = &host::New("tasks").Add<TessaryGame::LogisticsBaseActivtityTaskManager>();
		LogisticBaseManager::AddBuff(int(TessaryGame::GameBuffType::TaskAddCoin));
		if(habit.pays) TessaryGame::TakeBonusStand(activity);
	}

	// A visit and the absence after it share the day evenly. With 8 visits of 20 minutes each
	// absence lasts 86400 / 8 - 1200 = 9600 seconds. The very first visit is twice as long, so the
	// first day runs over by one visit's minutes.
	std::vector<Day> Play(int days = 7)
	{
		std::vector<Day> week;
		for(int day = 0; day < days; ++day)
		{
			// The visits add to these counts; place and score are filled in when the day is over.
			today = {};
			GiveCoins();
			for(int visit = 0; visit < habit.visits; ++visit)
			{
				Visit(day + visit == 0 ? 2 * habit.minutes : habit.minutes);
				BeAway(86400. / habit.visits - 60 * habit.minutes);
			}
			// The place is worked out anew first, as the score has grown since the visits began.
			LogisticBaseManager::Instance().UpdateRank();
			today.rank = mode().activeRankData.playerRank;
			today.score = mode().acticeScore;
			week.push_back(today);
		}
		return week;
	}

	TessaryGame::LogisticsBaseData& mode() const { return Data::logisticsBaseData(); }

	Camp camp;

private:
	using LogisticBaseManager = TessaryGame::LogisticBaseManager;
	using Track = TessaryGame::BuildTrack;

	void GiveCoins() // the shop's free packs, and what glints buy
	{
		const int coin = TessaryGame::CurrentProfile().coin;
		// A day's free packs are all taken at once in the morning: a row with 3 free times and a
		// value of 50 gives 150 coins.
		for(const auto& row : TessaryGame::ActivityShop_Manage::DataArray())
			if(row.ItemId == coin && row.NeedDiamond == 0) Data::AddItemNum(coin, row.FreeTime * row.Value);
		if(habit.pays) Data::AddItemNum(coin, 200);
	}

	void Visit(int minutes)
	{
		using Contest = TessaryGame::ActivePackContestData;
		Contest& contest = mode().activePackContestData;
		// The contest is brought up to date after the absence, then its prizes are claimed, and
		// only then is its data set up again for this visit.
		contest.Update();
		for(const auto& [item, amount] : contest.Claim()) Data::AddItemNum(item, amount);
		mode().InitPackContestData();
		for(int minute = 0; minute < minutes; ++minute)
		{
			// The clock moves before the work is done, so Work deals with the minute that has just
			// gone by.
			camp.host.PassTime(60);
			Work();
			ClaimTasks();
			Spin();
			while(BuyOne()) ++today.bought;
		}
	}

	void BeAway(double seconds)
	{
		// Marks the moment of leaving. It has to come before the time passes, since the absence is
		// reckoned from here.
		Data::timeData().SaveChapterTime(Data::GetCurChapterID());
		camp.host.PassTime(seconds);
		TessaryGame::PayAbsence();
		// Buildings that became due during the absence are finished only now, after it has been
		// paid.
		EndTimers();
	}

	// A minute of the camp. Whoever can no longer stand runs away, as in the running game.
	void Work()
	{
		// Finished buildings and new people come first, so that Staff can already use both in this
		// minute.
		EndTimers();
		Staff();
		using namespace TessaryGame;
		const double hour = HoursOfDay(TimeOfDay(Data::timeData().GetGameSystem(true)));
		// The clock stands at the end of the minute, so the life of the camp is taken up 60
		// seconds earlier.
		CampLife life(TessaryEngine::TimeHelp::GetNowTime().AddSeconds(-60), hour);
		life.Pass(60);
		life.Book();
		// The loop follows a list of numbers and looks each person up again, so Lose can take
		// somebody out of the records meanwhile.
		for(const int id : camp.Chapter().GetNoIllWorkIDList(false))
			if(WorkerNeeds::Exhaust(*camp.Chapter().peopleDic.Find(id), 60) != WorkerNeeds::None)
				Losses::Lose(id, WorkerNeeds::Escape);
	}

	void EndTimers()
	{
		TessaryGame::Construction::EndDue();
		// Fills the beds until AddNewPeople returns null, as it does when no bed is free. It comes
		// after EndDue because a finished building may have brought more beds.
		while(camp.Chapter().AddNewPeople(1001)) {}
	}

	// The newest workshops get their people first.
	void Staff()
	{
		auto& chapter = camp.Chapter();
		std::vector<int> free;
		// Everybody leaves his place first. Each person is then in the list just once, and no
		// place is still held from the minute before.
		for(auto& [id, worker] : chapter.peopleDic)
		{
			if(worker.buildID > 0) chapter.buildDic.Find(worker.buildID)->SubWorker(id, false);
			free.push_back(id);
		}
		const auto& rows = TessaryGame::BuildChapter_Manage::DataArray();
		// The table is read from its end. With three people and two workshops of two places, the
		// later row gets two and the earlier one the third.
		for(auto row = rows.rbegin(); row != rows.rend(); ++row)
		{
			if(row->IsWork != 1 || !chapter.IsHaveBuild(row->ID)) continue;
			auto& build = *chapter.buildDic.Find(row->ID);
			for(int place = 0; place < int(build.workPeopleList.size()) && !free.empty(); ++place)
				if(build.IsFree(place))
				{
					build.AddWorker(free.back(), place, false);
					free.pop_back();
				}
		}
	}

	void ClaimTasks()
	{
		tasks->FillCurTasks();
		for(const int task : tasks->GetCurTaskList())
			if(tasks->CheckTaskComplete(task))
			{
				++today.tasks;
				// Rewards numbered from firstBox on are not put into the stock, though the task
				// still counts as done.
				for(const auto& [item, amount] : tasks->ClaimTask(task))
					if(item < TessaryGame::GlobeFunction::firstBox) Data::AddItemNum(item, amount);
			}
	}

	void Spin()
	{
		const int coin = TessaryGame::CurrentProfile().coin;
		// Goes on until the coins no longer cover a spin. Prizes may themselves be coins, so the
		// number of spins is not known beforehand.
		while(LogisticBaseManager::IsEnoughGameCoin())
		{
			++today.spins;
			Data::AddItemNum(coin, -LogisticBaseManager::SpinPrice());
			mode().activePackContestData.AddPlayerScore(1);
			// The spin is counted before the buff is asked for its bonus, so this spin is part of
			// what the bonus depends on.
			mode().gameBuff.AddSlotCount(1);
			if(const int bonus = mode().gameBuff.GetBuffSlotCount())
				Data::AddItemNum(TessaryGame::CurrentProfile().spinBonus, bonus);
			// Each row takes its probability off the number drawn, and the first to bring it to
			// zero or below wins. With rows of 20, 30 and 50 a draw of 45 leaves 25, then -5, so
			// the second row wins. If the rows add up to less than the draw, nothing is won.
			float chance = host::Random::Float(0, 100);
			const auto draw = [&](const auto& rows, const auto& prize) {
				for(const auto& row : rows)
					if((chance -= float(row.Probability)) <= 0) return prize(row);
			};
			if(coin == TessaryGame::ProfileOf(TessaryGame::ParcelYard).coin)
				draw(TessaryGame::Slots_Manage::DataArray(),
				    [](const auto& row) { Data::AddItemNum(row.SlotReward, row.SlotRewardNum); });
			else
				draw(TessaryGame::GameConsole_Manage::DataArray(),
				    [](const auto& row) { Data::AddItemNum(row.ItemGameConsole, row.RewardNum); });
		}
	}

	// New things first, then what grows them.
	bool BuyOne()
	{
		using namespace TessaryGame;
		// A building still under construction has a record already, so it is not bought a second
		// time. After each purchase the caller starts again from here, which keeps new things
		// ahead of growth.
		for(const auto& row : BuildChapter_Manage::DataArray())
			if(!Data::GetBuildDataByID(row.ID) && BuildRules::IsCanBuild(row.ID) == UpGrade_Enum::U_CanUp)
			{
				BuildRules::Pay(BuildRules::BuildCosts(row.ID));
				// With false the building only begins; it is EndTimers that finishes it once its
				// time is over.
				camp.Chapter().AddNewBuildSave(row.ID, false);
				return true;
			}
		if(Storehouse::AddNewCar()) return true;
		// A door at level 0 is opened only when the camp already makes its goods.
		for(int door = 0; door < Storehouse::GetGoods(); ++door)
			if(Storehouse::GetLevel(door) == 0 && Data::ItemProduct(Storehouse::GetItem(door), true, false) > 0 &&
			    Storehouse::UpGradeStoreLv(door))
				return true;
		for(auto& [id, hero] : mode().activeHeroSaveData.heroDic)
			if(hero.Train()) return true;
		for(const auto& row : ActivitySkillinfo_Manage::DataArray())
			if(mode().activeSkillData.Buy(row.ActivitySkillID)) return true;
		return GrowOne();
	}

	bool GrowOne()
	{
		using namespace TessaryGame;
		// The whole camp is searched for a level to raise before any work or design is looked at.
		for(const Track track : {Track::Level, Track::Work, Track::Design})
			for(auto& [id, build] : camp.Chapter().buildDic)
			{
				if(!build.isBuildOk || build.isUpIng || BuildRules::IsCanUp(track, id) != UpGrade_Enum::U_CanUp)
					continue;
				// Paid while the building still has its old level, because the costs are those of
				// the step about to be taken.
				BuildRules::Pay(BuildRules::UpCosts(track, id));
				track == Track::Level      ? build.StartUpGradeLv()
				    : track == Track::Work ? build.UpGradeWork()
				                           : build.UpGradeDesign();
				return true;
			}
		for(int door = 0; door < Storehouse::GetGoods(); ++door)
		{
			const double made = Data::ItemProduct(Storehouse::GetItem(door), true, false);
			const int trucks = Storehouse::GetStoreBuildData()->carNum;
			// A door grows only while it cannot keep up with what is made. With a capacity of 70
			// and two trucks the left side is 20, so a product of 25 asks for a larger door and
			// one of 15 does not.
			const bool isNarrow = Storehouse::GetCapacity(door, true) * trucks / 7 < made;
			if(Storehouse::GetLevel(door) > 0 && isNarrow && Storehouse::UpGradeStoreLv(door)) return true;
		}
		return false;
	}

	// A copy, so whoever builds the week need not keep his Habit.
	const Habit habit;
	TessaryGame::LogisticsBaseActivtityTaskManager* tasks = nullptr;
	Day today;
};
