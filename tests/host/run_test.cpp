// The loop of the window: whatever takes the player away, the game hears of it and can save.
#include "host/datetime.h"
#include "host/host.h"
#include <csignal>
#include <filesystem>
#include <gtest/gtest.h>

using namespace host;

namespace {

// Writes down when it loses and gains the focus, and lets something happen in its third frame.
struct Witness : Component
{
	Action event;
	int frames = 0;
	vector<std::pair<bool, double>> focus; // with the minutes since noon

	void Frame(float) override
	{
		if(++frames == 3) event();
		if(frames == 10) Host::Current().Close();
	}
	void Focus(bool gained) override
	{
		focus.emplace_back(gained, std::round((DateTime::Now() - DateTime(2030, 5, 1, 12)).TotalMinutes()));
	}
};

vector<std::pair<bool, double>> Play(const Action& event)
{
	setenv("SDL_VIDEODRIVER", "offscreen", 1);
	setenv("SDL_AUDIODRIVER", "dummy", 1);
	Options options;
	options.dataFolder = testing::TempDir() + "run_" + std::to_string(getpid());
	std::filesystem::remove_all(options.dataFolder);
	options.window = true;
	options.now = DateTime(2030, 5, 1, 12).ticks;
	Host host(options);
	Witness& witness = New("witness").Add<Witness>();
	witness.event = event;
	EXPECT_EQ(host.Run(), 0);
	return witness.focus;
}

using Story = vector<std::pair<bool, double>>;

}

TEST(Run, ADeviceThatSleepsTakesThePlayerAway)
{
	const auto sleep = [](double seconds) { return [=] { Host::Current().PassTime(seconds); }; };
	EXPECT_EQ(Play(sleep(3600)), (Story{{false, 0}, {true, 60}, {false, 60}}));
	EXPECT_EQ(Play(sleep(6)), (Story{{false, 0}})) << "a slow moment is none";
}

TEST(Run, AClosedTerminalSavesLikeAClosedWindow)
{
	const auto before = std::signal(SIGHUP, SIG_DFL);
	EXPECT_EQ(Play([] { std::raise(SIGHUP); }), (Story{{false, 0}}));
	std::signal(SIGHUP, before);
}
