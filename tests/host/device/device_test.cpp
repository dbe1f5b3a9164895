// What must survive: files, settings and the clock that the player cannot turn.
#include "host/basics/datetime.h"
#include "host/basics/log.h"
#include "host/basics/numbers.h"
#include "host/basics/random.h"
#include "host/device/kits.h"
#include "host/files/background.h"
#include "host/files/folder_lock.h"
#include "host/host.h"
#include <algorithm>
#include <csignal>
#include <filesystem>
#include <gtest/gtest.h>
#include <sys/resource.h>
#include <sys/wait.h>
#include <unistd.h>

using namespace host;

namespace {

// The process number keeps test programs that run side by side apart. Two folders within one
// process would share a path, so only one may live at a time. It is emptied before use as well, in
// case an earlier run was broken off.
struct Folder
{
	string path = testing::TempDir() + "host_" + std::to_string(getpid()) + "/";
	Folder() { std::filesystem::remove_all(path); }
	~Folder() { std::filesystem::remove_all(path); }
	// Hosts that are made one after another from the same folder find each other's files, which is
	// how the tests play a restart. Without a time the options leave the clock as it is by
	// default.
	Options With(optional<DateTime> now = {}) const
	{
		Options options;
		options.dataFolder = path;
		options.seed = 1;
		if(now) options.now = now->ticks;
		return options;
	}
};

}

TEST(Files, InterruptedWritingKeepsTheOldContent)
{
	const Folder folder;
	Host host(folder.With());
	ShowLog(false);
	const string path = folder.path + "deep/save.json", old(5000, 'a');
	ASSERT_TRUE(Files::Write(path, old));
	for(const bool killed : {true, false})
	{
		// In another process the disk ends after 1000 bytes: the process dies there, or the call fails.
		const pid_t child = fork();
		// The limit is far below the 5000 bytes to be written. Crossing it raises SIGXFSZ, which
		// kills the process by default; when the signal is ignored, the write itself fails.
		if(child == 0)
		{
			const rlimit limit{1000, 1000};
			setrlimit(RLIMIT_FSIZE, &limit);
			std::signal(SIGXFSZ, killed ? SIG_DFL : SIG_IGN);
			// Leaves with _exit, because a normal end could run the cleanup inherited from the
			// parent and remove the folder that it still needs. The code is 0 if Write has
			// reported its failure.
			_exit(Files::Write(path, string(5000, 'b')) ? 1 : 0);
		}
		int status = 0;
		waitpid(child, &status, 0);
		EXPECT_EQ(killed, WIFSIGNALED(status));
		EXPECT_TRUE(killed || WEXITSTATUS(status) == 0) << "a failure is reported";
		// Either way the 5000 old letters are complete: no mixture and no shortened file.
		EXPECT_EQ(Files::Read(path), old);
	}
	Files::Write(folder.path + "foreign", "foreign");
	// A link waits at the name with ".new". If writing followed it, the text would end up in
	// "foreign".
	std::filesystem::create_symlink(folder.path + "foreign", path + ".new");
	ASSERT_TRUE(Files::Write(path, "new"));
	EXPECT_EQ(Files::Read(path), "new");
	EXPECT_EQ(Files::Read(folder.path + "foreign"), "foreign") << "a link in the folder leads nowhere";
	EXPECT_FALSE(Files::Exists(path + ".new"));
	// A path that is a folder gives no content instead of an empty text.
	EXPECT_FALSE(Files::Read(folder.path + "deep"));
}

TEST(Files, OneGameAtATimeHasAFolder)
{
	const Folder folder;
	// Each question takes a lock of its own and drops it at once, so asking does not keep the
	// folder.
	const auto isTaken = [&] { return FolderLock(folder.path).IsTaken(); };
	const pid_t other = fork();
	if(other == 0)
	{
		const FolderLock lock(folder.path);
		// The child stops while it holds the lock. The parent waits with WUNTRACED until that has
		// happened, so it cannot ask too early.
		raise(SIGSTOP);
		_exit(0);
	}
	int status = 0;
	waitpid(other, &status, WUNTRACED);
	EXPECT_TRUE(isTaken());
	// SIGKILL leaves no time for destructors, so the lock has to vanish together with its process.
	kill(other, SIGKILL);
	waitpid(other, &status, 0);
	EXPECT_FALSE(isTaken()) << "a game that died holds nothing";
}

TEST(Settings, AreOnDiskAtOnceAndForgiveABrokenFile)
{
	const Folder folder;
	Host first(folder.With());
	ShowLog(false);
	Settings::Set("volume", .3f);
	Settings::Set("count", -5);
	Settings::Set("name", string("a \"b\""));
	Settings::Set("gone", 1);
	Settings::Remove("gone");
	// Background work has to end before another Host reads the same folder.
	Background::Finish();
	// The first Host is still alive. What the second one knows has come from the disk.
	Host second(folder.With());
	EXPECT_EQ(Settings::Get("volume", 1.f), .3f);
	EXPECT_EQ(Settings::Get("count", 0), -5);
	EXPECT_EQ(Settings::Get("name", ""), "a \"b\"");
	EXPECT_EQ(Settings::Get("gone", 8), 8);
	EXPECT_FALSE(Settings::Has("gone"));
	EXPECT_EQ(Settings::Get("name", 4), 4) << "text is no number";

	const string file = folder.path + "settings.json";
	// A file that breaks off in the middle of a name, as after an interrupted write.
	Files::Write(file, "{\"cou");
	Host third(folder.With());
	ShowLog(false);
	EXPECT_EQ(Settings::Get("count", 2), -5) << "of the copy";
	Settings::Set("count", 3);
	EXPECT_EQ(Settings::Get("count", 2), 3);
	// The broken file is set aside under another name and not lost, even after new settings have
	// been stored.
	EXPECT_EQ(Files::Read(file + ".unreadable1"), "{\"cou");
}

TEST(Clock, IgnoresTheDeviceWhileItRuns)
{
	const Folder folder;
	const DateTime noon(2030, 5, 1, 12);
	Host host(folder.With(noon));
	EXPECT_EQ(DateTime::Now(), noon);
	host.RunFor(2);
	// 2 seconds of running and 3600 that pass at once make 3602.
	host.PassTime(3600);
	EXPECT_NEAR((DateTime::Now() - noon).TotalSeconds(), 3602, .001);
}

// What the device says at each start, and what the game's clock makes of it. All in hours since the first one.
TEST(Clock, LosesNothingAndGivesNothingTwice)
{
	// The hour is the true one, and the device claims hour + wrongBy. Without a restart it keeps
	// its boot number, and its uptime goes on counting truly.
	struct Start
	{
		double hour, wrongBy = 0;
		bool isRestarted = true;
		double game = 0; // what is expected
	};
	constexpr double day = 24, year = 365 * day;
	// In "ahead for one start" the game follows the device to 1 hour and 90 days, stands still
	// when the date is put right at hour 2, and has gained 3 hours by hour 5. In "far ahead" the
	// jump of 3000 days is cut to one year. In "an empty battery" the clock waits at 0, goes on by
	// uptime, and has caught up with the true hour 5.
	const std::pair<string, vector<Start>> stories[]{
	    {"the date is right", {{.hour = 1, .game = 1}, {.hour = 1000, .game = 1000}}},
	    {"an empty battery", {{1, -59 * day, true, 0}, {2, -59 * day, false, 1}, {5, 0, true, 5}, {6, 0, true, 6}}},
	    {"put right without a restart", {{1, -59 * day, true, 0}, {5, 0, false, 5}, {6, 0, false, 6}}},
	    {"ahead for one start",
	        {{1, 90 * day, true, 1 + 90 * day}, {2, 0, true, 1 + 90 * day}, {5, 0, true, 4 + 90 * day}}},
	    {"far ahead", {{1, 3000 * day, true, year}, {2, 0, true, year}, {5, 0, true, 3 + year}}},
	    {"turned in three rounds",
	        {{1, 2, true, 3}, {1, 0, true, 3}, {1, 2, true, 3}, {1, 0, true, 3}, {1, 2, true, 3}, {1, 0, true, 3}}},
	    {"turned while the device runs",
	        {{1, 2, false, 1}, {1, 0, false, 1}, {2, 90 * day, false, 2}, {3, -5, false, 3}}},
	};
	const DateTime noon(2030, 5, 1, 12);
	for(const auto& [story, starts] : stories)
	{
		const Folder folder;
		int boot = 1;
		double booted = 0;
		Options first = folder.With(noon);
		first.boot = boot;
		// Opens the game once at noon and leaves it, so that each story has a previous end to
		// count from.
		Host(first).SetFocus(false);
		for(const Start& start : starts)
		{
			Options options = folder.With(noon.AddHours(start.hour + start.wrongBy));
			// A restart begins a new boot with an uptime of 0. In "an empty battery" the device
			// restarts at hour 1, so at hour 2 it has been up for 3600 seconds, whatever its date
			// says.
			if(start.isRestarted) booted = start.hour, ++boot;
			options.boot = boot;
			options.sinceBoot = (start.hour - booted) * 3600;
			Host host(options);
			EXPECT_NEAR((DateTime::Now() - noon).TotalHours(), start.game, .01) << story << ", hour " << start.hour;
			host.SetFocus(false);
		}
	}
}

TEST(Clock, GoesOnFromAnOlderVersion)
{
	const Folder folder;
	const DateTime noon(2030, 5, 1, 12);
	// The game's time at its last end, then the device's. They lie 59 days apart, and this lead
	// has to survive: two hours later the game stands at 59 days and 2 hours.
	const string last = std::to_string(noon.AddDays(59).ticks) + " " + std::to_string(noon.ticks);
	Files::Write(folder.path + "settings.json", "{\"clock.lastEnd\":\"" + last + "\"}");
	Host host(folder.With(noon.AddHours(2)));
	EXPECT_EQ(DateTime::Now(), noon.AddDays(59).AddHours(2));
}

TEST(Clock, GoesOnInAnotherTimeZone)
{
	const Folder folder;
	vector<DateTime> arrivals;
	// In such zone names the sign is reversed: "UTC-9" lies nine hours east of UTC.
	for(const char* zone : {"UTC-9", "UTC+5", "UTC-9"}) // Tokyo, New York
	{
		setenv("TZ", zone, 1);
		tzset();
		Host host(folder.With());
		arrivals.push_back(DateTime::Now());
		host.SetFocus(false);
	}
	// The zone belongs to the whole process, so later tests would inherit it.
	unsetenv("TZ");
	tzset();
	// These starts use the real time, hence the margin of a minute. A mistaken zone would show up
	// as hours.
	EXPECT_NEAR((arrivals[1] - arrivals[0]).TotalMinutes(), 0, 1);
	EXPECT_NEAR((arrivals[2] - arrivals[1]).TotalMinutes(), 0, 1);
}

TEST(Clock, KnowsTheCalendar)
{
	const DateTime leap(2024, 2, 29, 13, 5, 9);
	EXPECT_EQ(leap.ticks, 638448087090000000);
	EXPECT_EQ(leap.Format("yyyy-MM-dd HH:mm:ss"), "2024-02-29 13:05:09");
	EXPECT_EQ(leap.AddDays(1).Date(), DateTime(2024, 3, 1));
	// Results beyond either end of the calendar stop there, at the year 9999 or at the first
	// moment, instead of wrapping around.
	EXPECT_EQ(DateTime().AddDays(1e300).Year(), 9999);
	EXPECT_EQ(DateTime().AddSeconds(-5), DateTime());
	EXPECT_EQ((leap - DateTime(2024, 2, 27)).Days(), 2);
	// Tick counts that no date can have. Differences with them must keep their sign, although a
	// plain subtraction of such numbers could overflow.
	const DateTime damaged(std::numeric_limits<int64_t>::min()), endless(std::numeric_limits<int64_t>::max());
	EXPECT_GT((leap - damaged).TotalDays(), 1e6);
	EXPECT_LT((damaged - leap).TotalDays(), -1e6);
	EXPECT_EQ(endless + TimeSpan{1}, endless);
	EXPECT_EQ(damaged.AddDays(-1), DateTime());
	EXPECT_EQ(endless.AddDays(1).Year(), 9999);
}

TEST(Numbers, ConvertEnormousAmounts)
{
	// A plain cast of a number out of range is undefined in C++, so these stop at the nearest end,
	// and what is no number becomes 0.
	EXPECT_EQ(ToInt(1e300), std::numeric_limits<int>::max());
	EXPECT_EQ(ToInt(-2.9), -2);
	EXPECT_EQ(ToInt(std::nan("")), 0);
	EXPECT_EQ(ToInt64(1e19), std::numeric_limits<int64_t>::max());
	EXPECT_EQ(ToInt64(-1e19), std::numeric_limits<int64_t>::min());
	// Halves go to the even neighbour: 2.5 to 2, -3.5 to -4, and 1.25 with one decimal to 1.2.
	EXPECT_EQ(Round(2.5, 0), 2);
	EXPECT_EQ(Round(-3.5, 0), -4);
	EXPECT_EQ(Round(1.25, 1), 1.2);
	EXPECT_EQ(Round(1e300, 2), 1e300);
}

TEST(Random, IsAlikeEverywhereAndHoldsItsBounds)
{
	Options options;
	options.seed = 42;
	Host host(options);
	vector<int> drawn;
	for(int i = 0; i < 8; ++i) drawn.push_back(Random::Int(0, 1000));
	// The exact numbers are fixed for this seed. Another way of drawing would change them even if
	// its results were just as random.
	EXPECT_EQ(drawn, vector<int>({83, 378, 680, 924, 991, 769, 719, 850}));
	EXPECT_EQ(Random::Int(5, 5), 5);
	// An upper end below the lower one gives the lower one.
	EXPECT_EQ(Random::Int(5, 2), 5);
	int low = 0, high = 0;
	for(int i = 0; i < 3000; ++i)
	{
		// IntTo includes its upper end, Int leaves it out. The widest range is there because its
		// width does not fit into an int.
		const int value = Random::IntTo(-1, 1), wide = Random::Int(INT_MIN, INT_MAX);
		low += value == -1, high += value == 1;
		EXPECT_TRUE(value >= -1 && value <= 1 && wide < INT_MAX);
		const float part = Random::Float(2, 3);
		EXPECT_TRUE(part >= 2 && part <= 3);
		EXPECT_LE(length(Random::InBall()), 1);
	}
	// Three equally likely values in 3000 draws make about 1000 each. The seed is fixed, so the
	// outcome does not vary between runs.
	EXPECT_NEAR(low, 1000, 120);
	EXPECT_NEAR(high, 1000, 120);
}

TEST(Device, OpensOnlySafeAddresses)
{
	Host host;
	ShowLog(false);
	vector<string> logged;
	const auto listening = Logged().Listen([&](Level level, const string& text) {
		if(level == Level::Note) logged.push_back(text);
	});
	for(const char* address : {"https://example.com/a?b=c", "http://example.com", "file:///etc/passwd",
	        "https://example.com/ --new", "-https://example.com", ""})
		OpenAddress(address);
	// One of the six gets through. Plain http, another scheme, a space, a leading dash and an
	// empty text are turned away.
	EXPECT_EQ(logged, vector<string>{"opens https://example.com/a?b=c"});
}

TEST(Kits, FakeAdsTellTheirStory)
{
	Host host;
	// The cast throws if the Host has been given other ads than the fake ones.
	auto& ads = dynamic_cast<FakeAds&>(*OutsideKits().ads);
	vector<int> told;
	const auto listening = ads.notices.Listen([&](const AdNotice& notice) { told.push_back(notice.kind); });
	// Plays one ad with a given outcome and hands over what was told, leaving the list empty for
	// the next. Loading answers in the next frame, so a frame has to run before Show.
	const auto play = [&](FakeAds::Outcome outcome) {
		told.clear();
		ads.outcome = outcome;
		ads.Load("gift");
		EXPECT_FALSE(ads.Ready("gift")) << "results come in a later frame";
		host.Frame();
		ads.Show("gift");
		host.Frame();
		return std::exchange(told, {});
	};
	using Story = vector<int>;
	EXPECT_EQ(play(FakeAds::Finish),
	    (Story{
	        AdNotice::Loaded, AdNotice::Displayed, AdNotice::RevenuePaid, AdNotice::RewardEarned, AdNotice::Hidden}));
	// Closing early still brings revenue, but no reward.
	EXPECT_EQ(play(FakeAds::CloseEarly),
	    (Story{AdNotice::Loaded, AdNotice::Displayed, AdNotice::RevenuePaid, AdNotice::Hidden}));
	EXPECT_EQ(play(FakeAds::Fail), (Story{AdNotice::Loaded, AdNotice::DisplayFailed}));
	ads.hasAds = false;
	EXPECT_EQ(play(FakeAds::Finish), (Story{AdNotice::LoadFailed}));
}

TEST(Kits, AFakeAdCoversTheScreenAndAsks)
{
	Host host;
	auto& ads = dynamic_cast<FakeAds&>(*OutsideKits().ads);
	vector<int> told;
	const auto listening = ads.notices.Listen([&](const AdNotice& notice) { told.push_back(notice.kind); });
	ads.Load("gift");
	host.Frame();
	// No outcome has been chosen here, so the ad stays on the screen until it is closed or has run
	// its time.
	ads.Show("gift");
	host.RunFor(.1f);
	ASSERT_TRUE(FindObject("fakeAd"));
	EXPECT_EQ(told, vector<int>{AdNotice::Loaded});
	host.Tap(*FindObject("closeBtn"));
	host.Frame();
	EXPECT_FALSE(FindObject("fakeAd"));
	EXPECT_EQ(told.back(), AdNotice::Hidden);
	EXPECT_EQ(std::ranges::count(told, AdNotice::RewardEarned), 0);

	ads.Load("gift");
	host.Frame();
	ads.Show("gift");
	host.RunFor(ads.seconds + .1f);
	EXPECT_FALSE(FindObject("fakeAd"));
	// Counts over both ads. The first was closed early and has added nothing.
	EXPECT_EQ(std::ranges::count(told, AdNotice::RewardEarned), 1) << "watched to its end";
}

TEST(Host, TwoInOneProcessShareNothing)
{
	const Folder folder;
	Host first(folder.With(DateTime(2030, 1, 1)));
	New("camp");
	Random::Seed(7);
	// Seeding again puts the first Host back before this number. It must still come next after the
	// second Host has drawn its own.
	const int expected = Random::Int(0, 1000000);
	Random::Seed(7);
	int posted = 0;
	// Waits for a frame of the first Host. The second one runs for a whole second and must not
	// carry it out.
	Post([&] { ++posted; });
	{
		Host second(folder.With(DateTime(2031, 1, 1)));
		EXPECT_FALSE(FindObject("camp"));
		Random::Int(0, 5);
		second.RunFor(1);
		EXPECT_EQ(posted, 0);
		EXPECT_EQ(DateTime::Now().Year(), 2031);
	}
	// With the end of the inner block the first Host is the current one again, with its objects,
	// random numbers and clock.
	first.Frame();
	EXPECT_EQ(posted, 1);
	EXPECT_TRUE(FindObject("camp"));
	EXPECT_EQ(Random::Int(0, 1000000), expected);
	EXPECT_EQ(DateTime::Now().Year(), 2030);
}
