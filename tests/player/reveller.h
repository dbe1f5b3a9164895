#pragma once
// How a good player takes part in everything that is held for a time: the seven days, the season pass with its treasure
// field, the time challenge, the trials, and the side mode that is open; and how he opens boxes and fills his diary. He
// remembers what it has brought him.
#include "tests/player/hunter.h"
#include "tests/player/yardhand.h"

namespace player {

class Reveller
{
public:
	using Write = std::function<void(const std::string&)>;

	Reveller(Game& game, Hand& hand, double minutesAway = 5) : game(game), hand(hand), minutesAway(minutesAway) {}

	// Once in each visit, from the camp and back to it. False when he has just been everywhere.
	bool TakePart(const Write& write);
	void TakeLastPrizes(); // of a side mode that is over
	const Tally& Won() const { return hand.tally; }
	const std::string& Complaint() const { return complaint; }

private:
	void CelebrateSevenDays();
	void FollowThePass();
	void DigForTreasure();
	void MeetTheChallenge();
	void PassTrials();
	void OpenBoxes();
	bool OpenBox(const std::string& shelf, const Hand::Test& isWanted);
	void FillTheDiary();
	void PlaySideMode();
	Game& game;
	Hand& hand;
	const double minutesAway; // in a side mode
	Hunter hunter{game, hand};
	Yardhand yardhand{game, hand};
	int64_t last = 0;
	std::string complaint;
};

}
