// The game is killed while it saves, and now and then the disk is full. The next start finds one whole state, and none
// older than the last one that was saved.
#include "host/files/background.h"
#include "rules/camp/chapter_base.h"
#include "rules/heroes/science_save_data.h"
#include "rules/player_data.h"
#include "rules/time_data.h"
#include "tests/siege/siege.h"
#include <filesystem>
#include <thread>

using namespace TessaryGame;
using Data = PlayerDataManager;

namespace {

struct Diary
{
	std::atomic<int64_t> begun, saved; // the newest state, and the newest one that reached the disk
	std::atomic<bool> isPlaying;
	std::atomic<int64_t> found[4]; // in each record
};

// The same number in four records that are saved as four files.
array<int64_t, 4> Read()
{
	return {Data::g_playerData().watchNum, Data::timeData().timeDir[1].allTime,
	    Data::scienceSaveData().getSciencePointCount, Data::chapterSaveData().chapterDic[1].eatFoodNum};
}

void Write(int state)
{
	Data::g_playerData().watchNum = state;
	Data::timeData().timeDir[1].allTime = state;
	Data::scienceSaveData().getSciencePointCount = state;
	Data::chapterSaveData().chapterDic[1].eatFoodNum = state;
}

[[noreturn]] void Play(const string& folder, Diary& diary, bool isDiskFull, unsigned luck)
{
	prctl(PR_SET_PDEATHSIG, SIGKILL); // it never ends by itself
	Host host(Camp::With(folder));
	ShowLog(false);
	Data::LoadPlayerData();
	const auto found = Read();
	std::ranges::copy(found, diary.found);
	diary.isPlaying = true;
	std::minstd_rand draw(luck);
	for(int64_t state = diary.begun + 1;; ++state)
	{
		if(isDiskFull) siege::FillDisk(draw() % 20000);
		diary.begun = state;
		Write(int(state));
		Data::SaveData();
		if(state % 4 == 0) Data::SaveBackUpData();
		host::Background::Finish();
		if(!isDiskFull) diary.saved = state;
	}
}

}

TEST(Siege, KillsWhileSavingTearNothing)
{
	const string folder = Camp::NewFolder();
	std::mt19937 draw(siege::Luck());
	Diary& diary = siege::Shared<Diary>();
	int kills = 0, onFullDisk = 0;
	for(const int times = siege::Times(40); kills < times; ++kills)
	{
		const bool isDiskFull = draw() % 8 == 0;
		const int64_t saved = diary.saved, begun = diary.begun;
		diary.isPlaying = false;
		const pid_t child = fork();
		if(child == 0) Play(folder, diary, isDiskFull, unsigned(draw()));
		int status = 0;
		while(!diary.isPlaying && waitpid(child, &status, WNOHANG) == 0) std::this_thread::yield();
		ASSERT_TRUE(diary.isPlaying) << "start " << kills << " ended with signal " << WTERMSIG(status);
		std::this_thread::sleep_for(std::chrono::microseconds(draw() % 20000));
		kill(child, SIGKILL);
		waitpid(child, &status, 0);
		onFullDisk += isDiskFull;
		for(const int64_t one : diary.found) ASSERT_EQ(one, diary.found[0]) << "torn at start " << kills;
		ASSERT_GE(diary.found[0], saved) << "lost at start " << kills;
		ASSERT_LE(diary.found[0], begun);
	}
	std::printf("%d kills, %d of them on a full disk, in %d saves\n", kills, onFullDisk, int(diary.begun));
	std::filesystem::remove_all(folder);
}
