#pragma once
// Plays the real game without a window, by the moves of a player, on a clock and with chance of its own:
//
//	Game game;                       a new player
//	game.Start();                    through the loading bar into the first chapter
//	game.Tap("HomePagePanel/taskBtn");
//	game.Wait(2);
//	EXPECT_TRUE(game.Find("TaskPanel"));
//	game.Leave(600);                 the player is away for ten minutes
//	game.Save("tasks.png");          a picture, with GAME_PICTURES set to a folder
#include "host/basics/event.h"
#include "host/host.h"
#include <functional>
#include <memory>
#include <string>
#include <vector>

class Game
{
public:
	explicit Game(host::Options options = {});
	~Game();
	Game(const Game&) = delete;

	void Start(); // until the current chapter has begun
	void StartIn(int chapter, const std::string& more = {}); // without its tutorial; more fields of the player's record
	void StartLoading(); // only begins
	void Close(); // as players do: all is saved first
	void Kill(); // as the system does: nothing is
	void Restart(); // closes and starts

	void Wait(float seconds);
	bool WaitFor(const std::function<bool()>& test, float atMost = 20);
	bool WaitFor(const std::string& name, float atMost = 20); // until an element of this name shows
	void Leave(double seconds); // the app is in the background for so long

	// By name, or by the path below something with a name. None when nothing like it shows.
	host::Object* Find(const std::string& path) const;
	void Tap(const std::string& path); // fails the test when there is nothing to tap

	void Save(const std::string& picture);

	// What the game has written to its log since the last start.
	const std::vector<std::string>& Log() const { return log; }
	bool Logged(const std::string& part) const;
	const std::vector<std::string>& Errors() const { return errors; }

	host::Host* operator->() { return running.get(); }
	std::string folder; // of the player's files
	bool hasTutorial = false; // else the player knows everything from the start
	bool hasNotice = false; // a first start begins with the privacy notice
	int64_t now; // what the device says at the next start, in ticks

private:
	host::Options options;
	std::unique_ptr<host::Host> running;
	host::Subscription listening;
	std::vector<std::string> log, errors;
};
