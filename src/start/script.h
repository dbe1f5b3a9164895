#pragma once
#include "host/host.h"

// A few moves of a player, written as words, so that the game can be played and looked at without a window:
//   "wait 3 tap HomePagePanel/taskBtn until TaskPanel save tasks.png"
class Script
{
public:
	static constexpr const char* Words = R"(
  wait SECONDS             until NAME               waits until something of that name shows, at most 30 s
  tap NAME | X Y           a press on an element, by its name or path, or on a point, from the lower left:
                           screens as slim as 9:16 are 1080 points wide, broader ones 1920 high
  drag X Y X Y SECONDS     back                     the device's back key
  away SECONDS             the player leaves the game and comes back
  open PANEL               one that needs no record, whether or not the player could open it yet
  save FILE.png            list                     names what shows, to find out what can be tapped
  guided SECONDS [FOLDER]  does whatever the tutorial asks for; the folder gets a picture of each of its steps
  guided STEP [FOLDER]     the same until that step shows, such as 8004
)";

	explicit Script(host::string_view words);

	bool Run(host::Host& host); // false when something did not go as written; the log tells what

private:
	bool Step(host::Host& host);
	host::string Next();
	float Number();
	bool Fault(const host::string& what);
	bool FollowGuide(host::Host& host, float goal, const host::string& folder);

	host::vector<host::string> words;
	size_t at = 0;
};

// What a new player does before anything else.
void AcceptNotice(host::Host& host);

// One press on what the tutorial points at, or on what somebody says. False when it asks for nothing now.
bool PressAsTold(host::Host& host);

// The live object of this name, or with this path below one: "HomePagePanel/taskBtn". Those in front count first.
host::Object* FindShown(host::string_view path);
