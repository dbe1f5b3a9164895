#pragma once
// Plays the game as people do: looks, presses, waits, leaves and comes back. It keeps a diary and complains when there
// was nothing new for too long.
#include "tests/harness.h"
#include "tests/player/eyes.h"
#include <map>
#include <set>

namespace player {

struct Habits
{
	double visitMinutes = 10; // of a day's visits
	std::vector<double> pauses{3, 3, 4, 13.8}; // hours between them, over and over
	double patience = 30; // hours without anything new
};

class Player
{
public:
	explicit Player(Game& game, Habits habits = {});

	// Until something with this name shows, or the time is up. Time counts absences.
	bool PlayUntil(const std::string& name, double hours);
	bool PlayUntil(const std::function<bool()>& reached, double hours);

	const std::vector<std::string>& Diary() const { return diary; }
	std::string Complaint() const { return complaint; } // what went wrong, empty: nothing
	double Hours() const; // since the start

private:
	void Act(); // one press, or a moment of waiting
	void Press(const Thing& thing);
	bool FindHands();
	bool FollowTheTask();
	bool PressSomethingIn(const std::string& panel);
	bool TouchTheMap();
	void LookAround(); // drags the map on
	void Notice(); // whatever is new
	void Write(const std::string& what);
	void Rest(); // the visit is over

	Game& game;
	Habits habits;
	std::vector<std::string> diary;
	std::set<std::string> known; // all that was ever new
	std::map<std::string, int> pressed; // buttons with these words, in this visit
	std::map<std::string, int> explored; // buttons, ever
	std::map<std::string, int> touched; // places, in this visit
	std::string complaint;
	bool needsHands = false;
	int64_t began, newest, visitEnds;
	size_t pause = 0;
	int direction = 0, idle = 0;
};

}
