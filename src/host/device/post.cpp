#include "host/files/background.h"
#include "host/host.h"
#include "host/steps.h"

namespace host {

// Calls that arrive while others run wait for the next frame.
void Host::Mailbox::Run()
{
	vector<Action> now;
	{
		const std::lock_guard hold(lock);
		now.swap(actions);
	}
	for(const Action& action : now) action();
}

void Host::Mailbox::Add(Action action)
{
	const std::lock_guard hold(lock);
	actions.push_back(std::move(action));
}

void Post(Action action) { Host::Current().mailbox.Add(std::move(action)); }

void RunPosted()
{
	Background::Hear();
	Host::Current().mailbox.Run();
}

}
