#pragma once
// The hand that holds the phone: presses only what it reaches, moves lists until it does, and waits as people do, with
// an eye on what is won.
#include "tests/harness.h"
#include "tests/player/eyes.h"
#include "tests/player/tally.h"
#include <functional>
#include <set>

namespace player {

// "105/5" shows there: there is as much as is asked for.
bool CanPay(const std::string& path);

class Hand
{
public:
	using Test = std::function<bool(const host::Object&)>;

	explicit Hand(Game& game) : game(game) {}

	void Wait(float seconds);
	bool WaitFor(const std::string& name, float atMost);
	bool Press(host::Object& element); // false when it can't be reached
	bool Press(const std::string& path);
	bool Pay(const std::string& button); // presses it if there is enough of what it asks for
	bool Open(const std::string& button, const std::string& panel);

	host::Object* Find(const std::string& part, const std::string& button, const Test& isWanted) const; // none
	// Every button of this name below something, also those that take the place of a pressed one. How many there were.
	int PressAll(const std::string& part, const std::string& button, const Test& isWanted = {});
	void TakeFreeGoods(const std::string& shop);
	void Spin(const std::string& machine); // as long as there are coins, and patience
	// Puts away whatever lies over this panel, or over the map when it has no name.
	bool BackTo(const std::string& panel = "");

	Tally tally;

private:
	bool Reach(const host::Object& element) const;
	bool PressWayOut(const std::string& panel);
	Game& game;
	std::set<std::string> seen; // panels, each kept as a picture for whoever wants to look
};

}
