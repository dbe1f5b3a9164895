#pragma once
// Counts what somebody wins, as he sees it: pictures and amounts that pop up.
#include "host/object.h"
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

	bool Has(const std::string& event) const { return won.contains(event) || states.contains(event); }
	double Won(const std::string& event) const; // how often
	std::string Summary() const; // a line or two for each event

private:
	struct Prize
	{
		int times = 0;
		double amount = 0;
	};
	void Count(const host::Object& prize);

	std::string current;
	std::map<std::string, std::map<std::string, Prize>> won; // by event and picture
	std::map<std::string, std::map<std::string, std::string>> states;
	host::Ref<host::Object> last; // of the popup that was counted
};

}
