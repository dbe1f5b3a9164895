/*
 * Writes messages to stderr, with a prefix for their level, and raises them for the listeners.
 * Without a running host there is no LogState, so the output cannot be switched off.
 */
#include "host/basics/log.h"
#include "host/files/background.h"
#include "host/host.h"
#include <cstdio>

namespace host {

namespace {

struct LogState
{
	bool shown = true;
	Event<Level, const string&> logged;
};

}

// Tools log without a running host.
void Log(Level level, string_view text)
{
	// Takes a copy of the text, as the view may end before the action runs.
	if(Background::Tell([level, text = string(text)] { Log(level, text); })) return;
	// Indexed by Level, so both orders must agree.
	static constexpr const char* names[] = {"error: ", "assert: ", "warning: ", "", "exception: "};
	LogState* state = Host::IsRunning() ? &Module<LogState>() : nullptr;
	if(!state || state->shown)
	{
		const string line = string(names[int(level)]).append(text).append("\n");
		std::fwrite(line.data(), 1, line.size(), stderr);
	}
	if(state) state->logged.Raise(level, string(text));
}

void ShowLog(bool shown) { Module<LogState>().shown = shown; }

Event<Level, const string&>& Logged() { return Module<LogState>().logged; }

}
