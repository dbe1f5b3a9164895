#pragma once
#include "host/basics/event.h"
#include "host/basics/log.h"
#include <deque>

namespace TessaryGame {

using namespace host;

// The newest lines of the game's log, coloured by how bad they are. For the developer panel.
class LogBook
{
public:
	static LogBook& Get();
	void Begin(); // keeps what is logged from now on

	void Append(Level type, const string& condition);
	string Text() const;
	size_t Lines() const { return lines.size(); }

private:
	static constexpr size_t maxLenth = 5000; // characters; when it is full an old line goes for each new one
	std::deque<string> lines;
	size_t length = 0;
	Subscription listening;
};

}
