/*
 * Plays a week for each pair of activity and habit, prints its days and then judges them. The
 * figures come before the checks, so a failure can be read beside them. Each week has an object of
 * its own that is gone before the next begins, and between habits only the places of the last day
 * are compared.
 */
#include "tests/rules/logistic/week.h"

using namespace TessaryGame;

namespace {

constexpr ActivityWeek::Habit busy{"busy", 8, 20}, lazy{"lazy", 1, 10}, payer{"payer", 5, 12, true};

void Tell(int activity, const ActivityWeek::Habit& habit, const std::vector<ActivityWeek::Day>& week)
{
	for(size_t day = 0; day < week.size(); ++day)
		std::printf("%d %s day %zu: place %d, score %.2e, bought %d, tasks %d, spins %d\n", activity, habit.name,
		    day + 1, week[day].rank, week[day].score, week[day].bought, week[day].tasks, week[day].spins);
}

}

TEST(ActivityWeek, EverybodyHasSomethingToBuyEachDayAndTheFirstPlaceIsFree)
{
	for(const int activity : {int(ParcelYard), int(ToyWorks)})
	{
		std::map<string, int> places;
		for(const ActivityWeek::Habit& habit : {busy, lazy, payer})
		{
			const std::vector<ActivityWeek::Day> week = ActivityWeek(activity, habit).Play();
			Tell(activity, habit, week);
			std::set<int> ranks;
			for(const ActivityWeek::Day& day : week)
			{
				EXPECT_GT(day.bought, 0) << activity << habit.name;
				ranks.insert(day.rank);
			}
			// Whoever is first from the first day on has a single place all week, hence the second
			// half of the condition.
			EXPECT_TRUE(ranks.size() > 2 || week.back().rank == 1) << activity << habit.name << ": places move";
			places[habit.name] = week.back().rank;
		}
		EXPECT_EQ(places["busy"], 1) << activity << ": without money";
		EXPECT_LT(places["payer"], places["lazy"]) << activity;
		EXPECT_LE(places["lazy"], 150) << activity << ": even who hardly comes is on the list";
	}
}
