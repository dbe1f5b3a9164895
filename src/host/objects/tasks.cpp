// Routines, delayed calls and repeating timers: one list in the order in which they were started.
#include "host/host.h"
#include "host/objects/tree.h"
#include "host/steps.h"
#include <algorithm>

namespace host {

namespace {
constexpr double nearly = 1e-6; // sums of frame times may fall short by this much
}

// Either a routine, when it has a body, or a call with a due time. The owner is a bare pointer, so
// its tasks must be stopped before its memory goes; Tree::Destroy does that.
struct Handle::Task
{
	Component* owner;
	Clock clock = Clock::Game;
	double due = 0, period = 0; // of a call; without a period it comes once
	Action action;
	function<Routine()> body; // of a routine: kept, so that its captures stay valid
	Routine routine;
	// The innermost routine, which Resume enters directly. Calls and returns between routines
	// rewrite it through the promise's own top pointer.
	Routine::Frame top;
	bool stopped = false, running = false;
	int64_t startedIn = 0;

	bool IsRoutine() const { return bool(body); }

	// What runs now ends at its next wait.
	void Stop()
	{
		stopped = true;
		// A running task still uses its coroutine or action, so Resume or Step releases it
		// afterwards.
		if(!running) Release();
	}

	void Release()
	{
		// The local dies last, when the fields are already empty: destructors inside the coroutine
		// that stop this task again find nothing left to destroy.
		Routine ended = std::move(routine);
		top = nullptr;
		action = nullptr;
	}

	void Resume()
	{
		running = true;
		top.resume();
		running = false;
		if(stopped || routine.frame.done()) Release();
	}

	void Step()
	{
		if(IsRoutine())
		{
			const auto& ready = top.promise().ready;
			if(!ready || ready()) Resume();
			return;
		}
		const double now = clock == Clock::Game ? Time::Now() : Time::RealNow();
		running = true;
		// Catches up on missed periods: due at 1.00 with period 0.01 and now at 1.025, it calls
		// for 1.00, 1.01 and 1.02 and leaves 1.03 due.
		while(!stopped && due <= now + nearly)
		{
			const Action call = action;
			// Settled before the call, so that a single call already counts as over while its
			// action runs.
			if(period > 0)
				due += period;
			else
				stopped = true;
			call();
		}
		running = false;
		if(stopped) Release();
	}

	bool Over() const { return stopped || (IsRoutine() && !routine.frame); }
};

namespace {

struct Tasks
{
	vector<std::shared_ptr<Handle::Task>> list;

	Handle Add(std::shared_ptr<Handle::Task> task)
	{
		task->startedIn = FrameNumber();
		list.push_back(task);
		return Handle(task);
	}
};

}

void Handle::Stop()
{
	if(const auto running = task.lock()) running->Stop();
}

bool Handle::Running() const
{
	const auto running = task.lock();
	return running && !running->Over();
}

std::suspend_always Routine::promise_type::await_transform(Seconds wait)
{
	// The tolerance spares a frame of delay: for a wait of 1 second, frame times that add up to
	// 0.9999999 already pass the bound of 0.999999.
	if(wait.clock == Clock::Game)
		ready = [due = Time::Now() + wait.seconds - nearly] { return Time::Now() >= due; };
	else
		ready = [due = Time::RealNow() + wait.seconds - nearly] { return Time::RealNow() >= due; };
	return {};
}

Handle Component::Run(function<Routine()> body)
{
	if(!object.IsLive() || gone) return {};
	auto task = std::make_shared<Handle::Task>(Handle::Task{this});
	task->body = std::move(body);
	task->routine = task->body();
	task->top = task->routine.frame;
	// The promise keeps this address for the routine's whole life; it holds because the task stays
	// in place on the heap.
	task->top.promise().top = &task->top;
	hasTasks = true;
	const Handle handle = Module<Tasks>().Add(task);
	// Listed before its first run, so that StopRoutines or a hiding from within the routine finds
	// it.
	task->Resume();
	return handle;
}

Handle Component::After(float seconds, Action action, Clock clock)
{
	return Every(seconds, 0, std::move(action), clock);
}

Handle Component::Every(float first, float period, Action action, Clock clock)
{
	if(gone) return {};
	auto task = std::make_shared<Handle::Task>(Handle::Task{this, clock});
	// Even with a first delay of 0 the action does not run inside this call, since StepTasks
	// passes over tasks started in the current frame.
	task->due = (clock == Clock::Game ? Time::Now() : Time::RealNow()) + first;
	task->period = period;
	task->action = std::move(action);
	hasTasks = true;
	return Module<Tasks>().Add(std::move(task));
}

void Component::StopRoutines() { DropTasks(*this, false); }

void Component::StopTimers()
{
	const auto list = Module<Tasks>().list;
	for(const auto& task : list)
		if(task->owner == this && !task->IsRoutine()) task->Stop();
}

void DropTasks(Component& component, bool alsoTimers)
{
	if(!component.HasTasks()) return;
	// A copy, since stopping runs destructors of captured values and routine locals, which may
	// start further tasks.
	const auto list = Module<Tasks>().list;
	for(const auto& task : list)
		if(task->owner == &component && (alsoTimers || task->IsRoutine())) task->Stop();
}

void StepTasks(float)
{
	Tasks& tasks = Module<Tasks>();
	// Tasks added during the loop go to the end and wait for a later frame. The list may grow and
	// move meanwhile, hence the index and the held pointer; nothing is erased before the loop
	// ends.
	const size_t count = tasks.list.size();
	for(size_t i = 0; i < count; ++i)
		if(const auto task = tasks.list[i]; !task->Over() && task->startedIn < FrameNumber()) task->Step();
	std::erase_if(tasks.list, [](const auto& task) { return task->Over(); });
}

}
