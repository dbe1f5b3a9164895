#pragma once
// Plays the game as people do: looks, presses, waits, leaves and comes back. It keeps a diary and complains when there
// was nothing new for too long.
#include "tests/harness.h"
#include "tests/player/diary.h"
#include "tests/player/ears.h"
#include "tests/player/general.h"
#include "tests/player/reveller.h"
#include "tests/player/steward.h"
#include <map>
#include <set>

namespace player {

host::Options Luck(); // STORY_SEED gives a player another one

struct Habits
{
	double firstMinutes = 90, visitMinutes = 15; // of the first evening, and of all later visits
	std::vector<double> pauses{2, 2, 2, 2, 2, 2, 2, 8}; // hours between them, over and over
	double patience = 12; // hours without anything new
	int emptyVisits = 2; // in a row
	bool skipsTalk = false, listens = false; // the second: and minds what makes no sound
	float seconds = .5f; // that he looks at what is new before he presses on
};

class Player
{
public:
	explicit Player(Game& game, Habits habits = {});

	// Until something with this name shows, or the time is up. Time counts absences.
	bool PlayUntil(const std::string& name, double hours);
	bool PlayUntil(const std::function<bool()>& reached, double hours);

	const Diary& GetDiary() const { return diary; }
	bool HasSeenTheMorning() const { return hasSeenTheMorning; } // the end of the story
	std::string Complaint() const { return complaint; } // what went wrong, empty: nothing
	const std::set<std::string>& SilentButtons() const { return silent; } // nobody says why they cannot be used
	const Tally& Events() const { return reveller.Won(); } // what they have brought

private:
	void Act(); // one press, or a moment of waiting
	void Press(const Thing& thing);
	void MindAnswer(const Thing& thing, const std::string& before);
	bool TendBuilding(const std::string& panel);
	bool CareForPeople();
	bool LeadHeroes();
	bool JoinTheEvents();
	bool FollowTheTask();
	bool LookAhead();
	bool GoOn();
	bool TouchWhatIsShown();
	bool PressSomethingIn(const std::string& panel);
	bool TouchTheMap();
	void LookAround(); // drags the map on
	void Notice(); // whatever is new
	bool MissesLesson(); // its moment came minutes ago
	void Arrive(const std::string& place);
	void Remember(const std::string& moment);
	void Rest(); // the visit is over

	Game& game;
	Habits habits;
	Hand hand{game};
	Steward steward{hand};
	General general{game, hand};
	Reveller reveller{game, hand};
	Diary diary;
	Ledger ledger;
	Ears ears;
	std::string chapter; // where he lives
	std::map<std::string, int> pressed; // buttons with these words, in this visit
	std::map<std::string, int> explored; // buttons, ever
	std::map<std::string, int> silence; // how often a button did nothing, since it last did something
	std::map<std::string, int> touched, shown; // places, by himself and because a task led there, in this visit
	std::set<std::string> lookedAt; // tasks, in this visit
	std::set<std::string> silent; // grey buttons
	std::map<std::string, int64_t> asked; // tasks that have shown the way, and when
	std::string complaint;
	std::string lastPanel, lastSeen; // in front before he did something, and after it
	int64_t panelCame = 0;
	bool hasSeenTheMorning = false, hasFought = false, hasLookedAhead = false,
	     isOnTask = false; // what shows next was opened by the task
	int64_t visitEnds, useful = 0, // when he last did something that counts
	    peoplePlaced = 0, triedToGoOn = 0, lessonDue = 0;
	size_t pause = 0;
	int direction = 0, triedHere = 0;
};

}
