#pragma once
// Counts what somebody wins, as he sees it: pictures and amounts that pop up.
#include "host/objects/object.h"
#include <map>
#include <string>
#include <vector>

namespace player {

class Tally
{
public:
	void Enter(const std::string& event) { current = event; } // what comes now is won there; empty: nowhere
	void Look(); // at what pops up in this moment, each popup once
	void Note(const std::string& what, const std::string& state); // how far he has come, the last word counts
	void Add(const std::string& what, const std::string& state); // each word counts

	int Won(const std::string& event) const; // how often
	std::string Summary() const; // all of it, by events
	std::string Steps() const; // of each event that is over, as often as it was held
	std::vector<std::string> News(); // a line for each event, of what has come since it was asked last

private:
	struct Prize
	{
		int times = 0;
		double amount = 0;
	};
	using Prizes = std::map<std::string, Prize>; // by name
	static std::string List(const Prizes& prizes);
	void Count(const host::Object& prize);

	std::string current;
	std::map<std::string, Prizes> won, news; // by event
	std::map<std::string, std::map<std::string, std::string>> states;
	host::Ref<host::Object> last; // of the popup that was counted
};

}
