// The loop of the window: whatever takes the player away, the game hears of it and can save.
#include "host/basics/datetime.h"
#include "host/device/device.h"
#include "host/host.h"
#include <csignal>
#include <filesystem>
#include <gtest/gtest.h>

using namespace host;

namespace {

const DateTime noon(2030, 5, 1, 12);

// Writes down when it loses and gains the focus, and lets something happen in its third frame.
struct Witness : Component
{
	Action event;
	int frames = 0;
	vector<std::pair<bool, double>> focus; // with the minutes since noon
	string atReturn; // the settings on the disk

	void Frame(float) override
	{
		if(++frames == 3) event();
		if(frames == 10) Host::Current().Close();
	}
	void Focus(bool gained) override
	{
		focus.emplace_back(gained, std::round((DateTime::Now() - noon).TotalMinutes()));
		if(gained) atReturn = Files::Read(Files::DataFolder() + "settings.json").value_or("");
	}
};

using Story = vector<std::pair<bool, double>>;

struct RunTest : testing::Test
{
	const string folder = testing::TempDir() + "run_" + std::to_string(getpid()) + "/";
	string atReturn;

	RunTest() { std::filesystem::remove_all(folder); }
	~RunTest() override { std::filesystem::remove_all(folder); }

	Options With(DateTime date) const
	{
		Options options;
		options.dataFolder = folder;
		options.now = date.ticks;
		return options;
	}

	Story Play(const Action& event, DateTime date = noon)
	{
		setenv("SDL_VIDEODRIVER", "offscreen", 1);
		setenv("SDL_AUDIODRIVER", "dummy", 1);
		Options options = With(date);
		options.window = true;
		Host host(options);
		Witness& witness = New("witness").Add<Witness>();
		witness.event = event;
		EXPECT_EQ(host.Run(), 0);
		atReturn = witness.atReturn;
		return witness.focus;
	}
};

Action Sleep(double seconds)
{
	return [=] { Host::Current().PassTime(seconds); };
}

}

TEST_F(RunTest, ADeviceThatSleepsTakesThePlayerAway)
{
	EXPECT_EQ(Play(Sleep(3600)), (Story{{false, 0}, {true, 60}, {false, 60}}));
}

TEST_F(RunTest, ASlowMomentIsNoAbsence) { EXPECT_EQ(Play(Sleep(6)), (Story{{false, 0}})); }

// What the game has given for a sleep may not be saved yet when the system ends it: the absence has to be there again.
TEST_F(RunTest, AKillAfterASleepLosesNothing)
{
	Play(Sleep(36000));
	Files::Write(folder + "settings.json", atReturn);
	Host next(With(noon.AddHours(10)));
	EXPECT_NEAR((DateTime::Now() - noon).TotalHours(), 10, .01);
}

// The date was too early when the device began to run. Once it is right, the time before that counts.
TEST_F(RunTest, ADatePutRightTellsOfAnAbsence)
{
	Host(With(noon)).SetFocus(false);
	const auto putRight = [] { Host::Current().TurnDate(59 * 86400); };
	EXPECT_EQ(Play(putRight, noon.AddDays(-59).AddHours(2)), (Story{{false, 0}, {true, 120}, {false, 120}}));
	EXPECT_EQ(Play(putRight, noon.AddHours(3)), (Story{{false, 180}})) << "no other date is known";
}

TEST_F(RunTest, AClosedTerminalSavesLikeAClosedWindow)
{
	const auto before = std::signal(SIGHUP, SIG_DFL);
	EXPECT_EQ(Play([] { std::raise(SIGHUP); }), (Story{{false, 0}}));
	std::signal(SIGHUP, before);
}
