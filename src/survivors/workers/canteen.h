#pragma once
#include "host/basics/ref.h"
#include "survivors/finally.h"

namespace TessaryGame {

// The queue, the counter and the desks of the canteen. Everybody holds one place at a time and keeps it as long as what
// he got for it.
class Canteen : public Tracked
{
public:
	vector<int> workerWaitList; // the queue, by survivor
	vector<int> workerEatList; // who sits at each desk, 0: free

	Finally Queue(int worker); // at its end
	int PlaceOf(int worker) const; // 0: next, -1: not in the queue

	// The next in the queue may leave it: nobody is at the counter, and there is a desk for him or nothing to wait for.
	bool CallsNext() const;
	Finally TakeCounter(int worker);
	int GetFullDesk() const; // the first free desk of those that the decoration level opens, -1: none
	Finally TakeDesk(int desk, int worker);
	bool Serves(int worker) const; // he has his meal before him, or needs one too much to leave the queue

private:
	int atCounter = 0; // who, 0: nobody
};

}
