// Whom the camp sends to work, and whom it takes off.
#include "rules/camp/chapter_base.h"
#include "rules/camp/worker_save_base.h"
#include "survivors/workers/staff_choice.h"
#include "tests/rules/camp.h"

using namespace TessaryGame;

namespace {

struct Person
{
	bool isHungry = false, isTired = false, isSick = false, isIdle = false;
};
// The third one is hungry and tired at once; its values follow the order of the fields.
constexpr Person well, hungry{.isHungry = true}, tired{.isTired = true}, both{true, true}, sick{.isSick = true},
    idle{.isIdle = true};

struct StaffTest : testing::Test
{
	Camp camp;
	vector<int> ids;

	// The first people of the camp, in this condition.
	void Make(const vector<Person>& people)
	{
		ids.clear();
		for(auto& [id, worker] : camp.Chapter().peopleDic)
		{
			// Whoever comes after the last condition keeps his old values. The camp needs at least
			// as many people as conditions, since the tests read ids by position.
			if(ids.size() == people.size()) return;
			const Person& person = people[ids.size()];
			// 19 and 20 lie on either side of the limit, so the test notices if it moves by one
			// point.
			worker.hungryValue = person.isHungry ? 19 : 20;
			worker.tiredValue = person.isTired ? 0 : 80;
			worker.isSick = person.isSick;
			ids.push_back(id);
		}
	}
};

}

TEST_F(StaffTest, TheFittestGoesToWorkAndAmongEqualsTheFirst)
{
	const struct
	{
		vector<Person> people;
		int chosen;
	} cases[]{{{hungry, tired, well}, 2}, {{well, well, well}, 0}, {{both, hungry, tired}, 1}, {{both, both}, 0}};
	for(const auto& [people, chosen] : cases)
	{
		Make(people);
		EXPECT_EQ(StaffChoice::ForWork(ids), ids[size_t(chosen)]) << &people - &cases[0].people;
	}
	// 0 stands for nobody, here and in the lists of places.
	EXPECT_EQ(StaffChoice::ForWork({}), 0);
}

TEST_F(StaffTest, TheSickLeaveFirstThenTheIdleAndTheNeedy)
{
	constexpr int woodshed = 5;
	// Illness outweighs idleness, and idleness outweighs hunger and tiredness. Among three who are
	// well the last one goes, hence 2 in the fourth case.
	const struct
	{
		vector<Person> people;
		int chosen;
	} cases[]{{{well, sick, both}, 1}, {{idle, well, both}, 2}, {{{.isHungry = true, .isIdle = true}, well, both}, 0},
	    {{well, well, well}, 2}, {{hungry, well, well}, 0}};
	BuildSaveBase& build = camp.Build(woodshed);
	for(const auto& [people, chosen] : cases)
	{
		Make(people);
		// The 0 is an empty place in the middle. It must be passed over and never chosen.
		build.workPeopleList = {ids[0], 0, ids[1], ids[2]};
		const auto isIdle = [&](int id) { return people[size_t(std::ranges::find(ids, id) - ids.begin())].isIdle; };
		EXPECT_EQ(StaffChoice::ForLeave(woodshed, isIdle), ids[size_t(chosen)]) << chosen;
	}
	build.workPeopleList = {0, 0};
	EXPECT_EQ(StaffChoice::ForLeave(woodshed, [](int) { return false; }), 0);
}
