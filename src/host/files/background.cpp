/*
 * Runs queued work in order on one thread that starts with the first Add or, under Emscripten, on
 * the caller itself. With threads, one lock and one condition serve Add, Finish and Await, while
 * messages from Tell wait in a mailbox that Hear or Finish empties on the calling thread.
 */
#include "host/files/background.h"
#include "host/host.h"
#include <condition_variable>
#include <deque>
#include <thread>

namespace host {

using std::chrono::steady_clock;

#ifdef __EMSCRIPTEN__

// A page has no threads, and its files are in memory: all work is done at once.
void Background::Run(Action work) { work(); }
void Background::Finish() {}
void Background::Share(const Action& work) { work(); }
void Background::Hear() {}
bool Background::Tell(const Action&) { return false; }

namespace {

struct Pieces
{
	std::deque<function<bool()>> work;
};

}

void Background::RunInPieces(function<bool()> work) { Module<Pieces>().work.push_back(std::move(work)); }

bool Background::Await(const function<bool()>& done, steady_clock::time_point latest)
{
	auto& work = Module<Pieces>().work;
	// The time is checked only between pieces, so one long piece can overrun it.
	while(!done() && !work.empty() && steady_clock::now() < latest)
		if(!work.front()()) work.pop_front();
	return done();
}

#else

namespace {

class Worker
{
public:
	~Worker() { Finish(); }

	void Add(Action action)
	{
		const std::lock_guard guard(lock);
		if(!thread.joinable()) thread = std::jthread([this](const std::stop_token& stop) { Work(stop); });
		work.push_back(std::move(action));
		changed.notify_all();
	}

	void Finish()
	{
		std::unique_lock guard(lock);
		changed.wait(guard, [this] { return work.empty(); });
		guard.unlock();
		told.Run();
	}

	bool Await(const function<bool()>& done, steady_clock::time_point latest)
	{
		std::unique_lock guard(lock);
		// The lock is held while done is asked, again whenever work is added or finished, so done
		// must not call Add, which takes the same lock.
		return changed.wait_until(guard, latest, done);
	}

	Host::Mailbox told;

private:
	// What is at work stays in the list until it is done.
	void Work(const std::stop_token& stop)
	{
		here = this;
		std::unique_lock guard(lock);
		// After a stop request this still gives true while work is left, so the list is drained
		// before the thread ends.
		while(changed.wait(guard, stop, [this] { return !work.empty(); }))
		{
			const Action action = work.front();
			guard.unlock();
			action();
			guard.lock();
			work.pop_front();
			changed.notify_all();
		}
	}

	static thread_local Worker* here;
	friend struct host::Background;

	std::mutex lock;
	std::condition_variable_any changed;
	std::deque<Action> work;
	std::jthread thread; // there when it is first needed; ends before the rest
};

thread_local Worker* Worker::here = nullptr;

}

void Background::Run(Action work) { Module<Worker>().Add(std::move(work)); }

void Background::Finish() { Module<Worker>().Finish(); }

void Background::RunInPieces(function<bool()> work)
{
	Run([work = std::move(work)] {
		while(work()) {}
	});
}

bool Background::Await(const function<bool()>& done, steady_clock::time_point latest)
{
	return Module<Worker>().Await(done, latest);
}

void Background::Share(const Action& work)
{
	// Four runs in all, one of them on the caller; leaving the function destroys the array, which
	// joins the helpers.
	const std::jthread helpers[]{std::jthread(work), std::jthread(work), std::jthread(work)};
	work();
}

void Background::Hear() { Module<Worker>().told.Run(); }

bool Background::Tell(const Action& action)
{
	// Set only on the worker's own thread, so a helper of Share gets false.
	if(Worker::here) Worker::here->told.Add(action);
	return Worker::here;
}

#endif

}
