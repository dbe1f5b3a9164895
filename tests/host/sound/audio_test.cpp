// Sound on a device that nobody hears.
#include "host/basics/log.h"
#include "host/files/assets.h"
#include "host/host.h"
#include "host/sound/audio.h"
#include <cstdlib>
#include <gtest/gtest.h>

using namespace host;

TEST(Audio, ABrokenSoundIsToldOnceAndTheOthersPlay)
{
	// Both have to be set before the host opens its window and its sound: SDL then needs neither a
	// screen nor a sound device.
	setenv("SDL_VIDEODRIVER", "offscreen", 1);
	setenv("SDL_AUDIODRIVER", "dummy", 1);
	Options options;
	options.window = true;
	Host host(options);
	ShowLog(false);
	vector<string> faults;
	const auto listening = Logged().Listen([&](Level level, const string& line) {
		if(level == Level::Error) faults.push_back(line);
	});
	// These bytes are no sound, so decoding fails in MakeReady. Playing it afterwards, as a sound
	// or as music, must not tell the fault a second time.
	const auto broken = NewSound("sounds/broken.ogg", std::make_shared<const string>("no sound"));
	MakeReady(broken);
	EXPECT_EQ(faults.size(), 1u) << "decoded before it is played";
	PlaySound(broken);
	PlayMusic(broken, true);
	EXPECT_FALSE(MusicPlays());
	ASSERT_EQ(faults.size(), 1u);
	EXPECT_TRUE(faults[0].starts_with("sounds/broken.ogg: ")) << faults[0];

	const auto music = Load<SoundData>("sounds", "gamebackground"), click = Load<SoundData>("sounds", "click");
	PlayMusic(music, true);
	for(int i = 0; i < 40; ++i) PlaySound(click); // more than the mixer has places for at first
	EXPECT_TRUE(MusicPlays());
	PauseMusic();
	EXPECT_FALSE(MusicPlays());
	host.SetFocus(false);
	host.SetFocus(true);
	EXPECT_FALSE(MusicPlays()) << "coming back does not resume what the game has paused";
	ResumeMusic();
	EXPECT_TRUE(MusicPlays());
	// The sounds are released while the music still plays, and this must not add a fault.
	Release("sounds");
	EXPECT_EQ(faults.size(), 1u);
}
