#pragma once
// How a good player leads his heroes: trains those who fight, goes on until he is beaten, and pays for research.
#include "tests/harness.h"
#include "tests/player/hand.h"

namespace player {

class General
{
public:
	General(Game& game, Hand& hand) : game(game), hand(hand) {}

	void NewVisit() { losses = 0; }
	void TrainHeroes(); // with the courage that is there
	void Study(); // begins what insight pays for
	void FightStages(int most = 500); // until he loses; and takes what the heroes have earned
	bool Fight(); // from the line-up to its end; whether it was won

	int Stage() const { return stage; } // the last one that was won

private:
	bool RaiseHero();

	Game& game;
	Hand& hand;
	int losses = 0, stage = 0;
};

}
