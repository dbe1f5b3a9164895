// How far the player is along the stages, and the courage that piles up meanwhile.
#include "config/stage_tables.h"
#include "engine/time_help.h"
#include "rules/fight/check_point_save_data.h"
#include "tests/rules/camp.h"

using namespace TessaryGame;

TEST(CheckPoints, AreWonOneAfterTheOther)
{
	const Camp camp;
	CheckPointSaveData record;
	// With nothing won the road begins at 1001, and after 1500 the next stage is 1500 again, since
	// there is none beyond it.
	for(const auto& [won, next] : {std::pair{0, 1001}, {1001, 1002}, {1499, 1500}, {1500, 1500}})
	{
		record.maxCheckPoint = won;
		EXPECT_EQ(record.GetNextCheckPoint(), next);
	}
}

TEST(CheckPoints, PayCourageSinceTheFirstWinUntilTwoHoursAreFull)
{
	const Camp camp;
	CheckPointSaveData& record = Camp::Data::checkPointSaveData();
	// Two small rows replace the stage table, so the rates of 7 and 9 courage a minute are known
	// here.
	CheckPoint_Manage::SetData(
	    {CheckPoint_Data{.ID = 1001, .HookCount = 7}, CheckPoint_Data{.ID = 1002, .HookCount = 9}});
	EXPECT_EQ(record.GetBeginHangUPExp(), 0);
	EXPECT_EQ(record.GetBeginHangUPExpCheckPoint(), 7) << "what the first stage will pay";
	EXPECT_FALSE(record.IsMaxHangUPTime());

	record.PassCheckPoint(1001);
	const int64_t begun = record.hangUPTime;
	const struct
	{
		double after;
		int minutes, seconds;
		// 3599 seconds count as 59 whole minutes and pay 7 * 59 = 413. 9000 seconds would be 150
		// minutes but are cut to 120 and pay 840. With -600 the start lies in the future, which
		// must count as no time at all.
		bool isFull;
	} cases[]{{59 * 60 + 59, 59, 3599, false}, {9000, 120, 7200, true}, {-600, 0, 0, false}};
	for(const auto& [after, minutes, seconds, isFull] : cases)
	{
		// Moving the start back stands in for waiting.
		record.hangUPTime = TimeHelp::GetNowTime().AddSeconds(-after).ticks;
		EXPECT_EQ(record.GetBeginHangUPExpTime(), minutes) << after;
		EXPECT_EQ(record.GetBeginHangUPExpTimeSecond(), seconds) << after;
		EXPECT_EQ(record.IsMaxHangUPTime(), isFull) << after;
		EXPECT_EQ(record.GetBeginHangUPExp(), 7 * minutes) << after;
	}
	record.hangUPTime = begun;
	record.PassCheckPoint(1002);
	EXPECT_EQ(record.hangUPTime, begun) << "a later win does not begin anew";

	// Three minutes at the 9 of stage 1002 make 27, and collecting them starts the count again
	// from 0.
	record.hangUPTime = TimeHelp::GetNowTime().AddMinutes(-3).ticks;
	record.GetHangUPExp();
	EXPECT_EQ(Camp::Data::GetItemNum(1003), 27) << "all of it at the rate of the best stage";
	EXPECT_EQ(record.GetBeginHangUPExp(), 0);
}
