#pragma once
// How a keen player spends some minutes in the Night Range: he makes his weapons better, keeps away from the Murks with
// the stick, and takes all that is to be had.
#include "tests/player/hand.h"

namespace player {

class Hunter
{
public:
	Hunter(Game& game, Hand& hand) : game(game), hand(hand) {}
	void Play(double minutes); // from its screen, and back to it

private:
	void TakePrizes();
	void Arm();
	void Hunt();
	void GiveUp();
	Game& game;
	Hand& hand;
	int hunts = 0, wins = 0;
};

}
