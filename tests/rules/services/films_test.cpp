// Films for rewards: each request has one answer, whatever the service does, and what a film has earned is reported.
#include "engine/time_help.h"
#include "host/basics/log.h"
#include "host/device/kits.h"
#include "rules/player_data.h"
#include "rules/services/ad_data.h"
#include "rules/services/analytics.h"
#include "rules/services/app_events.h"
#include "rules/services/event_logger.h"
#include "rules/services/rewarded_ads.h"
#include "rules/tasks/task_record.h"
#include "tests/rules/camp.h"

using namespace TessaryGame;
using Data = PlayerDataManager;
using enum EADShowResult;

namespace {

// The fakes and the tests share one list of sent events, so what goes to different services stands
// in one order and is told apart by its kit. Answers gather in the order in which they come.
struct FilmsTest : testing::Test
{
	Camp camp{3};
	std::shared_ptr<vector<SentEvent>> sent = std::make_shared<vector<SentEvent>>();
	vector<EADShowResult> answers;

	FilmsTest()
	{
		ShowLog(false);
		OutsideKits() = FakeKits(sent);
	}
	static FakeAds& Service() { return dynamic_cast<FakeAds&>(*OutsideKits().ads); }
	void Ask()
	{
		AdMediationManager::Instance().ShowRewardedAd([this](EADShowResult result) { answers.push_back(result); });
	}
	vector<string> Names(const string& kit) const
	{
		vector<string> names;
		for(const SentEvent& event : *sent)
			if(event.kit == kit) names.push_back(event.name);
		return names;
	}
};

// A service whose start fails some times.
struct StubbornAnalytics : Analytics
{
	int failures = 0, starts = 0;
	vector<string> heard;
	// Answers before it returns. With three failures, starts one to three say false and the fourth
	// says true.
	void Start(function<void(bool)> done) override { done(++starts > failures); }
	void Send(const string& event, const Parameters&) override { heard.push_back(event); }
};

}

TEST_F(FilmsTest, EachRequestHasOneAnswer)
{
	Ask();
	EXPECT_EQ(std::exchange(answers, {}), vector{NotLoaded}) << "the service has not started";
	AdMediationManager::Instance().Init();
	// The last story follows a failure, which must not keep later films from running.
	const std::pair<FakeAds::Outcome, EADShowResult> stories[]{
	    {FakeAds::Finish, Success}, {FakeAds::CloseEarly, Closed}, {FakeAds::Fail, Fail}, {FakeAds::Finish, Success}};
	for(const auto& [outcome, result] : stories)
	{
		camp.host.RunFor(0.1f);
		Service().outcome = outcome;
		Ask();
		EXPECT_TRUE(answers.empty());
		Ask();
		EXPECT_EQ(std::exchange(answers, {}), vector{NotLoaded}) << "a second request leaves the running film alone";
		camp.host.RunFor(3);
		// An early close stays open: nothing is told for three seconds, then the next request
		// settles the old one with Closed, and its own film ends with Success.
		if(result == Closed)
		{
			EXPECT_TRUE(answers.empty()) << "some services tell later that it was watched";
			Service().outcome = FakeAds::Finish;
			Ask();
			EXPECT_EQ(std::exchange(answers, {}), vector{Closed});
			camp.host.RunFor(3);
		}
		EXPECT_EQ(std::exchange(answers, {}), vector{result == Closed ? Success : result});
	}
}

TEST_F(FilmsTest, OnlyWatchedFilmsPayAndCount)
{
	AdMediationManager::Instance().Init();
	int paid = 0, told = 0;
	// CloseEarly stands before Fail because a closed film may be answered as late as the next
	// request; as the last one it could leave told at 1.
	for(const auto outcome : {FakeAds::Finish, FakeAds::CloseEarly, FakeAds::Fail})
	{
		camp.host.RunFor(0.1f);
		Service().outcome = outcome;
		PlayAdMgr::Instance().PlayAd([&] { ++paid; }, [&](EADShowResult) { ++told; });
		camp.host.RunFor(0.1f);
	}
	EXPECT_EQ(paid, 1);
	EXPECT_EQ(told, 2);
	EXPECT_EQ(Data::g_playerData().watchNum, 1);
}

TEST_F(FilmsTest, AFailingServiceIsAskedLessAndLess)
{
	Service().hasAds = false;
	vector<double> asked;
	const auto listening = Service().notices.Listen([&](const AdNotice&) { asked.push_back(Time::Now()); });
	AdMediationManager::Instance().Init();
	// The waits add up to 190 seconds, so 195 take in the eighth notice but not a ninth, which is
	// due at about 254.
	camp.host.RunFor(195);
	vector<int> waits;
	for(size_t i = 1; i < asked.size(); ++i) waits.push_back(int(std::round(asked[i] - asked[i - 1])));
	EXPECT_EQ(waits, (vector{2, 4, 8, 16, 32, 64, 64}));
	Service().hasAds = true;
	// The next try falls 64 seconds after that at 190, within the 259 that have passed by then.
	camp.host.RunFor(64);
	Ask();
	EXPECT_TRUE(answers.empty()) << "a film is there at last";
}

TEST_F(FilmsTest, WhatAFilmEarnsReachesEveryServiceOnce)
{
	AnalyticsSDKManager::Instance().Init();
	AppEventsSDKManager::Instance().Init();
	AdMediationManager::Instance().Init();
	Service().outcome = FakeAds::Finish;
	// Three films make 0.004, 0.008 and 0.012; the sum is sent with the third, so its limit lies
	// above 0.008.
	Service().revenue = 0.004;
	for(int film = 0; film < 3; ++film)
	{
		camp.host.RunFor(0.1f);
		Ask();
		camp.host.RunFor(0.1f);
	}
	const vector<string> names = Names("analytics");
	EXPECT_EQ(std::ranges::count(names, "ad_impression"), 3);
	EXPECT_EQ(std::ranges::count(names, "Ad_Impression_Revenue"), 3);
	EXPECT_EQ(names.back(), "Total_Ads_Revenue_001") << "small sums are gathered";
	EXPECT_EQ(std::ranges::count(names, "Total_Ads_Revenue_001"), 1);
	const auto total = std::ranges::find(*sent, "Total_Ads_Revenue_001", &SentEvent::name);
	EXPECT_NEAR(std::get<double>(total->parameters.front().second), 0.012, 1e-12);
	EXPECT_EQ(Names("app events"), (vector<string>{"activate", "AdImpression", "AdImpression", "AdImpression"}));
	EXPECT_EQ(Names("revenue").size(), 3u);
}

TEST_F(FilmsTest, EventsWaitForAnalyticsThatStartsLate)
{
	// A service is started four times at most: 0, 3 and 4 failures make 1, 4 and 4 starts. After
	// the fourth failure nothing that waited is sent, nor what is logged later.
	for(const int failures : {0, 3, 4})
	{
		const auto service = std::make_shared<StubbornAnalytics>();
		service->failures = failures;
		OutsideKits().analytics = service;
		AnalyticsSDKManager& analytics = AnalyticsSDKManager::Instance();
		analytics.LogEvent("first");
		NoskLogManager::Instance().TaskComplete(1203);
		analytics.Init();
		camp.host.RunFor(30);
		analytics.LogEvent("last");
		const vector<string> all{"first", "Tolu_task_Success", "last"};
		EXPECT_EQ(service->heard, failures < 4 ? all : vector<string>()) << failures << " failures";
		EXPECT_EQ(service->starts, std::min(failures + 1, 4));
		// The manager is a singleton, so without this the next round would go on with the old
		// one's queue and tries.
		Destroy(analytics.object);
	}
}

// --- What films buy -------------------------------------------------------------------

TEST_F(FilmsTest, TheBoostClimbsAndItsTimeHasACap)
{
	AdData& films = Data::adData();
	EXPECT_EQ(films.AdResidentWorkEff(), 1);
	films.LevelUPADResident();
	const double half = films.AdResidentTime(), first = films.AdResidentWorkEff();
	EXPECT_GT(first, 1);
	// Twenty films in all: the step stops at 6 and the time at twelve times that of the first
	// film, each with its own cap.
	for(int film = 2; film <= 20; ++film) films.LevelUPADResident();
	EXPECT_EQ(films.adResidentIndex, 6);
	EXPECT_GT(films.AdResidentWorkEff(), first);
	const double longest = films.AdResidentTime();
	EXPECT_EQ(longest, 12 * half);

	const DateTime begin = DateTime::Now();
	camp.host.PassTime(longest + 1);
	EXPECT_EQ(films.AdResidentWorkEff(), 1);
	{
		// Inside the braces the clock reads one hour after the beginning, so the boost is worked
		// out for the moment asked about; afterwards the present counts again.
		const TimeHelp::Moment then(begin.AddHours(1));
		EXPECT_GT(films.AdResidentWorkEff(), first) << "an absence that is still to be paid";
	}
	films.LevelUPADResident();
	EXPECT_EQ(films.adResidentIndex, 1) << "it begins anew";
	EXPECT_EQ(films.AdResidentTime(), half);

	for(const int step : {-3, 7, 1 << 30}) // no such step, but a save may say so
	{
		// The boost was just begun anew and its time still runs, so the 1 comes from the step
		// alone.
		films.adResidentIndex = step;
		EXPECT_EQ(films.AdResidentWorkEff(), 1) << step;
	}
}

TEST_F(FilmsTest, DoubleTimeIsNotAddedUp)
{
	AdData& films = Data::adData();
	films.SetDoubleTime();
	const DateTime end = films.adDoubleTime;
	EXPECT_GT(films.IntervalObtainNum(), 1);
	// The new end is counted from now: a minute later it lies 60 seconds further on, where adding
	// up would move it by a whole term.
	camp.host.PassTime(60);
	films.SetDoubleTime();
	EXPECT_EQ(films.adDoubleTime, end.AddSeconds(60));
	camp.host.PassTime(3600);
	EXPECT_EQ(films.IntervalObtainNum(), 1);
}
