#pragma once
// How a good player runs his camp: what he saves for, what he raises, and who works where.
#include "tests/player/hand.h"
#include <map>
#include <optional>
#include <set>

namespace player {

class Steward
{
public:
	explicit Steward(Hand& hand) : hand(hand) {}

	static bool Knows(const std::string& panel); // one of his
	// In the panel of a building: the next thing to press there, none when it has nothing more to offer.
	std::optional<Thing> NextIn(const std::string& panel);
	void Opened(bool byTask); // a building's panel: for its task everything may be spent
	void NewTask(); // the last one is done, and nothing is kept for it any more
	void BuildersAreBusy(); // as the panel has told that asks them for more
	void NewVisit();
	void Read(const std::string& task, bool isFirst); // some ask for people somewhere

	// Gives people to whatever is short. False when there is no such panel yet.
	bool PlacePeople();

private:
	struct Workshop;
	std::optional<Thing> MoreLight();
	bool IsShort() const; // what the building in front makes
	bool MaySpend(const std::vector<Price>& prices) const;
	void Miss(const std::vector<Price>& prices, double weight);
	std::string Learn(); // what a workshop uses up; tells what it makes
	std::vector<Workshop> Workshops() const;
	void TakeStock();
	bool ComesFirst() const { return isForTask && isFirstTask; }
	void ShareOut(std::vector<Workshop>& workshops, int people) const;
	bool UsesUpWhatIsSaved(const std::string& product) const;
	void Move(const Workshop& workshop, const char* button, int count);

	Hand& hand;
	std::map<std::string, double> saved; // item -> how much the task needs
	std::map<std::string, double> wanted; // item -> how badly
	std::map<std::string, std::set<std::string>> uses; // item -> what it is made from
	std::set<std::string> tried; // buttons, since the panel has opened
	std::string crewed; // the workshop for which the task asks for people
	int64_t buildersFree = 0, visitBegan = 0; // when to ask again, and when he came
	int crew = 0;
	std::map<std::string, int> levels; // of buildings
	int level = 0; // of the one whose panel is open
	std::string product; // of the building whose panel is open
	std::string collected; // what the task wants made
	std::set<std::string> toCollect; // and what those after it want
	bool isCollecting = false, waitsForBuilders = false; // the task's own construction comes first
	bool isFirstTask = false, isForTask = false; // the panel that is open
};

}
