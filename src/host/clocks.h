#pragma once
#include "host/datetime.h"

namespace host {

// The two clocks of a run: what the device says, and one that the player cannot turn. The second begins where the last
// run ended, plus what the device says has passed since then: it never runs backwards, no wrong date and no journey
// west holds anything up, and a date in the future counts as one long absence.
class Clocks
{
public:
	Clocks();
	DateTime Now() const;
	DateTime DeviceNow() const;
	void Pass(double seconds); // scripted clock only
	void Remember() const; // for the next run

	// The seconds since the last look. During `action` the clock still shows that last look.
	double SinceLook() const { return Elapsed() - looked; }
	void Look() { looked = Elapsed(); }
	void AtLastLook(const Action& action);

private:
	double Elapsed() const;

	bool scripted;
	double started = 0, passed = 0, looked = 0;
	optional<double> held;
	DateTime deviceStart, start;
};

}
