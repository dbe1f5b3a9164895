/*
 * Checks when the guided steps of a camp may begin, by changing one condition and asking
 * IsCanShowNewbie again. The tests write straight to the clock, the chapter and the buildings of a
 * Camp instead of playing up to that moment. Clock, finished steps and flags stay as they were
 * last set, so later checks build on earlier ones.
 */
#include "camp/chapter_end.h"
#include "camp/tutorial_gates.h"
#include "rules/camp/chapter_base.h"
#include "rules/camp/fuel.h"
#include "rules/time_manager.h"
#include "tests/rules/camp.h"

using namespace TessaryGame;
using enum GuideID_Enum;

TEST(TutorialGates, OpenWhenTheCampIsReady)
{
	Camp camp;
	ChapterBase& chapter = camp.Chapter();
	const auto may = [](GuideID_Enum guide) { return GlobeFunction::IsCanShowNewbie(guide, true); };
	const auto at = [&](const char* time) { camp.clock->timeStr = time; };

	camp.clock->behaviorType = 2;
	EXPECT_FALSE(may(GE_WokerState)) << "not before the meal";
	camp.clock->behaviorType = 3;
	EXPECT_TRUE(may(GE_WokerState));
	chapter.CompleteNewbie(int(GE_WokerState));
	EXPECT_FALSE(may(GE_WokerState)) << "only once";

	at("12:00");
	EXPECT_FALSE(may(GE_OpenBigRad)) << "not at that time of day";
	at("19:00");
	EXPECT_TRUE(may(GE_OpenBigRad));
	camp.Build(1).isUpIng = true;
	EXPECT_FALSE(may(GE_OpenBigRad)) << "the car is busy";
	// Set back, so that a busy car cannot be the reason for the refusals that follow.
	camp.Build(1).isUpIng = false;

	at("07:00");
	EXPECT_FALSE(may(GE_CloseBigRad));
	chapter.CompleteNewbie(int(GE_OpenBigRad));
	EXPECT_TRUE(may(GE_CloseBigRad));

	// Of these rows only 30 seconds without a cloud opens the gate; both 0 and 60 are outside, and
	// a cloud shuts it at 30 too.
	for(const auto& [seconds, cloud, open] :
	    {std::tuple(30., false, true), {60., false, false}, {0., false, false}, {30., true, false}})
	{
		chapter.poisonOpenTime = seconds;
		chapter.poisonCloud = cloud;
		EXPECT_EQ(may(GE_PoisonCloud), open) << seconds;
	}
	EXPECT_FALSE(may(GE_Chapter3Mist1)) << "it has no steps in this chapter";
	// This comes last because it shuts a gate that was open above and whose own conditions still
	// hold.
	GlobeFunction::isStopChapter() = true;
	EXPECT_FALSE(may(GE_CloseBigRad)) << "the chapter stands still";
}

TEST(TutorialGates, TheLampComesBeforeAnEmptyWorkshop)
{
	constexpr int turfCut = 5, oilPress = 12;
	Camp camp(2);
	camp.EndTutorial();
	camp.Build(turfCut, 2);
	camp.Build(oilPress);
	const int fuel = BurningFuel().item;
	// The gate stays shut in one case only: the lamp is out although there is fuel to light it.
	// With no fuel, waiting for the lamp would block the step.
	for(const auto& [isLit, stock, open] :
	    {std::tuple(true, 0., true), {true, 1e4, true}, {false, 0., true}, {false, 1e4, false}})
	{
		camp.Chapter().radIsOpenMin = isLit;
		PlayerDataManager::SetItemNum(fuel, stock);
		EXPECT_EQ(GlobeFunction::IsCanShowNewbie(GE_WorkManageAddPeople, true), open) << isLit << stock;
	}
}
