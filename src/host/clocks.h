#pragma once
#include "host/datetime.h"

namespace host {

// The two clocks of a run: what the device says, and one that the player cannot turn.
class Clocks
{
public:
	Clocks();
	DateTime Now() const;
	DateTime DeviceNow() const;
	void Pass(double seconds); // scripted clock only
	void Remember() const; // for the next run, which never begins before this moment

private:
	double Elapsed() const;

	bool scripted;
	double started = 0, passed = 0;
	DateTime deviceStart, start;
};

}
