// A month in each chapter: trouble comes where care is missing, each kind of care helps, and no camp ends for good.
#include "tests/rules/camp_month.h"

using namespace TessaryGame;

struct MonthTest : testing::TestWithParam<int>
{
	// Lives one month with the given care, checks what must hold for any care, and hands the story
	// back so that months can be compared.
	static CampMonth::Story Live(const CampMonth::Care& care)
	{
		CampMonth month(GetParam(), 3, care);
		// Read before Run, which changes the number.
		const int before = month.chapter.toolPeople;
		const CampMonth::Story story = month.Run(30);
		std::printf("%s: %d people, %d fell ill, %d died of it, %d starved, %d left, %d strikes; %d people\n",
		    care.name, before, story.ill, story.died, story.starved, story.left, story.strikes, story.people);
		EXPECT_GE(story.people, before - 2) << "others come in the place of those who are lost";
		return story;
	}
};

TEST_P(MonthTest, CareDecidesWhatBecomesOfACamp)
{
	// Each month takes away more care than the one before it, so a difference between neighbours
	// shows what was dropped.
	const auto good = Live({"full care"}), small = Live({"only the small flame", 1}),
	           bed = Live({"and no sickbay", 1, false}), none = Live({"no care at all", 0, false, .5, false});
	// If 9 fall ill by the small flame, at most 2 may by the large one.
	EXPECT_LT(good.ill * 4, small.ill) << "the large flame holds bad nights and most of the cloud";
	EXPECT_EQ(good.died, 0) << "the sickbay heals whoever falls ill in spite of all care";
	EXPECT_GT(bed.died, small.died);
	EXPECT_GT(none.died, bed.died);
	EXPECT_EQ(good.strikes + small.strikes, 0);
	// Compares two truths: strikes must come in chapters 3 to 5 and must not in chapter 2.
	EXPECT_EQ(none.strikes > 0, GetParam() > 2) << "only from the harbour on people strike";
	EXPECT_EQ(good.starved + good.left, 0);
	EXPECT_EQ(good.ill > 0, GetParam() > 2) << "where clouds come, a careful player has use for a sickbay, too";
}

// The range leaves out its end: chapters 2 to 5.
INSTANTIATE_TEST_SUITE_P(Chapters, MonthTest, testing::Range(2, 6));
