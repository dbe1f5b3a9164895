// Who watches the people for a day sees nobody jump, and nobody inside somebody else for longer than a moment.
#include "rules/camp/build_type.h"
#include "tests/survivors/full_camp.h"
#include <map>

using namespace TessaryGame;

namespace {

// In seconds of the game, stepped through frame by frame below.
constexpr float Day = 720;

struct ApartTest : FullCamp, testing::WithParamInterface<int>
{
	// As many people as the chapter has beds for.
	void GrowBunkhouses()
	{
		constexpr int works = 40;
		for(const BuildChapter_Data& row : BuildChapter_Manage::DataArray())
		{
			for(const int item : row.ConsumeResources) Data::AddItemNum(item, 1e11);
			if(row.BuildType != B_Live) continue;
			for(int i = 0; i < works; ++i) BuildManager::Instance()->BuildUpWork(row.ID, true);
		}
		game.Wait(1);
		// One worker for each workplace in each round, so that the first buildings of the table
		// don't take everybody.
		for(int i = 0; i < 3; ++i)
			for(const BuildChapter_Data& row : BuildChapter_Manage::DataArray())
				if(row.IsWork == 1) People().AddWorkerToBuild(row.ID, People().GetOneFreeWorkerId());
	}
};

}

TEST_P(ApartTest, PeopleNeitherJumpNorStandInEachOther)
{
	constexpr float longestStep = .2f, width = .25f, moment = 8; // whoever strolls stands for six seconds
	GoTo(GetParam());
	GrowBunkhouses();
	std::map<int, host::vec3> places;
	std::map<std::pair<int, int>, float> together; // for how long
	for(float time = 0; time < Day; time += host::Time::frame)
	{
		game.Wait(host::Time::frame);
		for(const auto& [id, worker] : People().m_workerDic)
		{
			// Whoever is seen for the first time is entered with the present place, so the step is
			// zero. For the others try_emplace changes nothing and gives the place of the last
			// frame.
			const host::vec3 now = worker->object.WorldPosition(), before = places.try_emplace(id, now).first->second;
			ASSERT_LT(glm::distance(now, before), longestStep) << id << " at " << TimeManager::Instance()->timeStr;
			places[id] = now;
		}
		// The inner loop stops at the outer one, so each pair is looked at once and nobody is
		// compared with himself.
		for(auto one = People().m_workerDic.begin(); one != People().m_workerDic.end(); ++one)
			for(auto other = People().m_workerDic.begin(); other != one; ++other)
			{
				float& seconds = together[{one->first, other->first}];
				const bool isClose = glm::distance(places[one->first], places[other->first]) < width;
				// A single frame apart starts the count again: two people who are close for 5
				// seconds, part and meet again begin at zero.
				seconds = isClose ? seconds + host::Time::frame : 0;
				ASSERT_LT(seconds, moment)
				    << one->first << " in " << other->first << " at " << TimeManager::Instance()->timeStr;
			}
	}
	// An empty camp would pass all checks above. This counts everybody seen during the day, also
	// those who have gone since.
	EXPECT_GE(places.size(), 6u);
}
INSTANTIATE_TEST_SUITE_P(Camps, ApartTest, testing::Values(1, 2, 3, 4, 5, 1002, 1003));
