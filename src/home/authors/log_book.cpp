/*
 * Keeps the log's messages as coloured lines, oldest first, and joins them into one text when
 * asked.
 */
#include "home/authors/log_book.h"
#include "host/host.h"

namespace TessaryGame {

LogBook& LogBook::Get() { return Module<LogBook>(); }

void LogBook::Begin()
{
	listening = Logged().Listen([this](Level type, const string& condition) { Append(type, condition); });
}

void LogBook::Append(Level type, const string& condition)
{
	if(length >= maxLenth && !lines.empty())
	{
		length -= lines.front().size();
		lines.pop_front();
	}
	const char* const colour = type == Level::Note ? "white" : type == Level::Warning ? "yellow" : "red";
	lines.push_back("<color=" + string(colour) + ">" + condition + "</color>");
	// The tags count too: a white message of 10 characters adds 31, with 13 before it and 8 after.
	length += lines.back().size();
}

string LogBook::Text() const
{
	string text;
	for(const string& line : lines) text += line + "\n";
	return text;
}

}
