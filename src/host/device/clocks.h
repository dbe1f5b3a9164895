#pragma once
#include "host/basics/datetime.h"

namespace host {

// The one clock of the game, which the player cannot turn. It goes on from the last end of a run by what has really
// passed. While the device has not been restarted, its boot clock alone tells that. After a restart only the date can:
// then the latest moment counts whose date is not in the future, since the others had a wrong one or wait for this one
// to be put right.
class Clocks
{
public:
	Clocks();
	DateTime Now() const;
	void Remember(); // for the next run
	void HasBeen(DateTime time); // if it remembers nothing itself, it does not go back behind that

	// The seconds since the last look. During `action` the clock still shows that last look.
	double SinceLook() const;
	void Look();
	void AtLastLook(const Action& action);

	// A scripted device: time passes, or somebody turns its date.
	void Pass(double seconds) { passed += seconds; }
	void TurnDate(double seconds) { turned += seconds; }

private:
	// What all clocks said at once. The device's date is that of no zone, so that journeys change nothing.
	struct Moment
	{
		DateTime game, device;
		int64_t boot = 0; // names the time from one start of the device to the next
		TimeSpan sinceBoot;
	};
	static vector<Moment> Remembered();
	Moment Read() const;
	void Note(const Moment& moment);
	TimeSpan Missing() const;
	void TakeBackLeap();
	TimeSpan SinceBoot() const;
	DateTime Device() const;

	bool scripted, isNew;
	double passed = 0, turned = 0;
	DateTime start; // of the game's clock in this run
	int64_t boot = 0;
	TimeSpan bootStart;
	vector<Moment> known; // the last one, and before it those with a later date
	Moment look;
	bool isHeld = false;
};

}
