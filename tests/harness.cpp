/*
 * Runs a host in a folder of its own and drives it with the moves of a player. Starting builds a
 * host from the options and the stored clock, then loads the first scene; closing or killing it
 * keeps the time, so the next start goes on from there with the same files. Log and errors are
 * gathered by a listener and begin anew with each start.
 */
#include "tests/harness.h"
#include "engine/game_manager.h"
#include "game/game_scene_manager.h"
#include "host/basics/datetime.h"
#include "host/basics/log.h"
#include "host/files/background.h"
#include "host/objects/scene.h"
#include "host/steps.h"
#include "rules/tutorial.h"
#include "start/consent_data.h"
#include "start/new_camp.h"
#include "start/script.h"
#include "tests/frame_watch.h"
#include <cstdlib>
#include <filesystem>
#include <fstream>
#include <gtest/gtest.h>
#include <unistd.h>

using std::string;

namespace {

// A host that is given no folder takes the player's. That of whoever runs the tests stays as it is, and tests that run
// side by side have one each.
const struct NobodysHome
{
	const string folder = testing::TempDir() + "home_" + std::to_string(getpid());
	// Set while the program's globals are built, before a test can create a host; the last
	// argument replaces a value that is already there.
	NobodysHome() { setenv("XDG_DATA_HOME", folder.c_str(), true); }
	~NobodysHome() { std::filesystem::remove_all(folder); }
} home;

}

Game::Game(host::Options given) : now(host::DateTime(2027, 3, 1, 9).ticks), options(std::move(given))
{
	// Numbers the games of one process, while the process id keeps processes apart, so no two
	// share a folder.
	static int games = 0;
	folder = testing::TempDir() + "game_" + std::to_string(getpid()) + "_" + std::to_string(games++) + "/";
	std::filesystem::remove_all(folder);
	std::filesystem::create_directories(folder);
	options.dataFolder = folder;
	// A seed of 0 counts as not given.
	if(!options.seed) options.seed = 1;
	options.drawing |= std::getenv("GAME_PICTURES") != nullptr;
	options.drawing |= FrameWatch::IsAsked();
}

Game::~Game()
{
	// The host goes first, so that it no longer has files in the folder when that is removed.
	running.reset();
	std::filesystem::remove_all(folder);
}

void Game::StartLoading()
{
	options.now = now;
	log.clear();
	errors.clear();
	running = std::make_unique<host::Host>(options);
	if(FrameWatch::IsAsked()) host::WatchFrames(FrameWatch());
	host::ShowLog(false);
	listening = host::Logged().Listen([this](host::Level level, const string& line) {
		log.push_back(line);
		if(level != host::Level::Note && level != host::Level::Warning) errors.push_back(line);
	});
	TessaryGame::HasGuides() = hasTutorial;
	if(!hasNotice) TessaryGame::NoskSDKData::Accept();
	host::LoadScene("Loading");
}

void Game::Start()
{
	StartLoading();
	const auto inChapter = [] { return TessaryEngine::GameSceneManager::IsChapter(host::ActiveScene()); };
	ASSERT_TRUE(WaitFor(inChapter, 5)) << "the game does not start";
	Wait(host::Time::frame);
}

void Game::StartIn(int chapter, const string& more)
{
	// The record must lie in the folder before the start, which reads it.
	TessaryGame::WriteNewCamp(folder, chapter, more);
	Start();
}

void Game::Close()
{
	// Losing the focus is what makes the game save; Kill alone leaves that out.
	running->SetFocus(false);
	Kill();
}

void Game::Kill()
{
	running->Enter();
	// Read while the host still exists and is the current one, since the time is that of its own
	// clock.
	now = host::DateTime::Now().ticks;
	running.reset();
}

void Game::Restart()
{
	Close();
	Start();
}

// What was to be saved meanwhile is on the disk.
void Game::Wait(float seconds)
{
	running->RunFor(seconds);
	host::Background::Finish();
}

bool Game::WaitFor(const std::function<bool()>& test, float atMost) { return running->RunUntil(test, atMost); }

bool Game::WaitFor(const string& name, float atMost)
{
	return WaitFor([&] { return Find(name) != nullptr; }, atMost);
}

void Game::Leave(double seconds)
{
	running->SetFocus(false);
	running->PassTime(seconds);
	running->SetFocus(true);
}

host::Object* Game::Find(const string& path) const
{
	running->Enter();
	return FindShown(path);
}

void Game::Tap(const string& path)
{
	host::Object* const element = Find(path);
	ASSERT_TRUE(element) << "nothing to tap is called " << path;
	running->Tap(*element);
}

void Game::Save(const string& picture)
{
	const char* const pictures = std::getenv("GAME_PICTURES");
	if(pictures) running->SavePicture(string(pictures) + "/" + picture);
}

bool Game::Logged(const string& part) const
{
	return std::ranges::any_of(log, [&](const string& line) { return line.find(part) != string::npos; });
}
