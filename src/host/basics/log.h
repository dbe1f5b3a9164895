#pragma once
#include "host/basics/event.h"

namespace host {

enum class Level
{
	Error,
	Assert,
	Warning,
	Note,
	Exception
};

void Log(Level level, string_view text);
inline void Log(string_view text) { Log(Level::Note, text); }
void ShowLog(bool shown); // switches the output off; listeners still hear everything
Event<Level, const string&>& Logged();

}
