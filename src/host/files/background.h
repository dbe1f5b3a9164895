#pragma once
#include "host/base.h"
#include <chrono>

namespace host {

// Work beside the frames, one after the other on a thread of its own: what writes to the disk or paints a large picture
// would hold them up. It may use files and the log, nothing else of the host. Leaving the game waits until all is done.
struct Background
{
	static void Run(Action work);
	static void Finish();

	// The same for work that does a piece at each call and says whether there is more. Nobody leaving waits for it
	// where there are no threads: it is done while others wait for it.
	static void RunInPieces(function<bool()> work);
	static bool Await(const function<bool()>& done, std::chrono::steady_clock::time_point latest);

	// Some threads do the same work side by side, and this waits for them.
	static void Share(const Action& work);

	// What the work has to say runs on the main thread, at the next frame or when the game is left. False when called
	// there.
	static bool Tell(const Action& action);
	static void Hear(); // runs it
};

}
