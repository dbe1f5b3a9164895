#pragma once
// How a good player works in the Parcel Yard and the Toy Works: he follows the tasks from building to building, spins,
// and takes all that is to be had.
#include "tests/player/hand.h"
#include "tests/player/steward.h"

namespace player {

class Yardhand
{
public:
	Yardhand(Game& game, Hand& hand) : game(game), hand(hand) {}
	void Play(double minutes); // from its screen, and back to it

private:
	void TakePrizes();
	void Learn(); // skills, and what heroes can do
	void FollowTask(size_t row);
	void MakeRounds();
	void Tend(); // whatever the task has led to
	void TendDepot();
	void TouchMiddle();
	Game& game;
	Hand& hand;
	Steward steward{hand}; // knows nothing of the camp at home
};

}
