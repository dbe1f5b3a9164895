#include "config/json_manager.h"
#include "host/objects/time.h"
#include "rules/camp/chapter_base.h"
#include "rules/day_events.h"
#include "rules/time_data.h"
#include "rules/time_manager.h"
#include "tests/rules/camp.h"

using namespace TessaryGame;

// Everything that the clock announces, in order.
struct Announcements
{
	std::vector<std::string> heard;
	host::Subscription day, period;

	explicit Announcements(const TimeManager& clock)
	    : day(Module<DayEvents>().ChangeDayNight.Listen(
	          [&](bool isDay) { heard.push_back(clock.timeStr + (isDay ? " day" : " night")); })),
	      period(Module<DayEvents>().ChangeTimeType.Listen([&](int before, int now) {
		      heard.push_back(clock.timeStr + " " + std::to_string(before) + ">" + std::to_string(now));
	      }))
	{
	}
};

const std::vector<std::string> wholeDay{
    "12:00 2>3", "14:00 3>2", "19:00 night", "20:00 2>3", "22:00 3>1", "05:00 day", "06:00 1>2"};

TEST(GameTime, ADayAtEachTimeScale)
{
	for(const int scale : {1, 2})
	{
		Camp camp;
		camp.EndTutorial();
		const Announcements told(*camp.clock);
		EXPECT_EQ(camp.clock->timeStr, "06:30");
		host::Time::SetScale(0);
		camp.host.RunFor(60);
		EXPECT_EQ(camp.clock->timeStr, "06:30") << "the clock stands while the game does";
		host::Time::SetScale(float(scale));
		camp.host.RunFor(720.f / float(scale));
		EXPECT_EQ(told.heard, wholeDay) << "at scale " << scale;
		EXPECT_NEAR(double(camp.clock->sec), 6.5 * 3600 + 86400, 6);
		EXPECT_EQ(camp.clock->GetChapterDayNum(), int(Camp::Data::timeData().timeDir.At(0).second.allTime / 86400));
	}
}

TEST(GameTime, RunsOnWhileTheGameIsClosed)
{
	std::string folder;
	{
		Camp camp;
		folder = camp.folder;
		camp.host.RunFor(60);
		Camp::Data::timeData().SaveChapterTime(1);
		Camp::Data::SaveData();
	}
	Camp later(1, folder);
	EXPECT_EQ(later.clock->timeStr, "08:30") << "two game minutes a second, whatever the device says now";
	later.host.PassTime(720 * 3);
	later.clock->StartChapter();
	EXPECT_EQ(later.clock->timeStr, "08:30");
	EXPECT_EQ(later.clock->sec / 86400, 3);
	EXPECT_EQ(later.clock->GetChapterDayNum(), 0) << "only played days count";
	EXPECT_FLOAT_EQ(later.clock->GetSystemOutTimeStamp(), 8.5f);

	TimeData& times = Camp::Data::timeData();
	times.DeleteChapterTime(1);
	EXPECT_EQ(times.GetGameSystem(true), 0);
	times.timeDir[1].GameSystemOpenTime = "nonsense";
	times.OpenChapterGameSystemTime(1);
	later.clock->StartChapter();
	EXPECT_EQ(later.clock->timeStr, "06:30") << "begun afresh";
}

TEST(GameTime, TheTutorialHoldsTheClock)
{
	Camp camp;
	BeginnerGuidance_Data step;
	step.BigStep = step.ID = 5000;
	step.timeStr = {"7:00", "10:00"};
	BeginnerGuidance_Manage::SetData({step});
	JsonManager::Rebuild(1);
	camp.Chapter().curNewbieID = 5000;

	camp.clock->StartChapter();
	EXPECT_EQ(camp.clock->timeStr, "10:00") << "opened too early: the end of its time";
	camp.host.RunFor(10);
	EXPECT_EQ(camp.clock->timeStr, "10:00");
	camp.clock->SetTimeStop(false);
	camp.host.RunFor(30);
	EXPECT_EQ(camp.clock->timeStr, "11:00");
	camp.Chapter().curNewbieID = -1;
	camp.clock->StartChapter();
	EXPECT_EQ(camp.clock->timeStr, "11:00") << "back from a fight, say";
}

TEST(GameTime, CallsOnceASecond)
{
	Camp camp;
	std::string called;
	int a = 0, b = 0, c = 0;
	camp.clock->RegisterUpdateFun(&a, [&] { called += 'x'; });
	camp.clock->RegisterUpdateFun(&b, [&] {
		called += 'b';
		camp.clock->RemoveUpdateFun(&b);
		camp.clock->RemoveUpdateFun(&c);
	});
	camp.clock->RegisterUpdateFun(&c, [&] { called += 'c'; });
	camp.clock->RegisterUpdateFun(&a, [&] { called += 'a'; });
	camp.host.RunFor(2.5f);
	EXPECT_EQ(called, "baaa") << "a callback may remove itself and others";
}
