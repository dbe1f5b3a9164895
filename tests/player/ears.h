#pragma once
// What somebody hears: whatever he gains has to sound, and nothing twice at once.
#include "host/basics/event.h"
#include <map>
#include <string>
#include <vector>

namespace player {

class Ears
{
public:
	Ears();

	void Expect(
	    const std::string& sound, const std::string& why, double since = 0); // soon, or within the seconds before
	std::string Complaint(); // what was silent or too loud, empty: nothing

private:
	void Hear(const std::string& sound);

	struct Gain
	{
		std::string sound, what;
		double since;
	};
	std::map<std::string, double> heard; // when each sound began last
	std::vector<Gain> gains;
	std::string tooLoud;
	host::Subscription listening, building;
};

}
