/*
 * Keeps a player's log, stamped with the hours since it was made, and sums up each chapter as a
 * row of a table. IsNew, TaskDone, Visit and ChapterDone put their lines through Write, while the
 * counters of the running chapter gather in one struct that ChapterDone prints and starts anew.
 * Visit belongs at the end of a visit, because ChapterDone counts the one under way as one more.
 */
#include "tests/player/diary.h"
#include "game/names.h"
#include "host/basics/datetime.h"
#include <algorithm>
#include <limits>

using host::DateTime;

namespace player {

namespace {

constexpr double ticksAnHour = 3600. * 1e7;

std::string Span(double hours)
{
	// Fractions of a minute are cut off: 25.5 hours are 1530 minutes, which gives 1 d 01:30.
	const int minutes = int(hours * 60);
	char text[32];
	std::snprintf(text, sizeof text, "%d d %02d:%02d", minutes / 1440, minutes / 60 % 24, minutes % 60);
	return text;
}

double Middle(std::vector<double> values)
{
	std::ranges::sort(values);
	// With an even count this is the upper of the middle two: 1, 2, 3, 4 gives 3.
	return values.empty() ? 0 : values[values.size() / 2];
}

}

Diary::Diary() : start(DateTime::Now().ticks), newest(start) {}

double Diary::Hours() const { return double(DateTime::Now().ticks - start) / ticksAnHour; }
double Diary::HoursWithoutNews() const { return double(DateTime::Now().ticks - newest) / ticksAnHour; }

double Diary::When(const std::string& what) const
{
	const auto found = known.find(what);
	return found == known.end() ? std::numeric_limits<double>::infinity() : found->second;
}

// Who plays the whole story can be read while he does.
void Diary::Write(const std::string& what)
{
	static const bool isAloud = std::getenv("STORY");
	lines.push_back(Span(Hours()) + "  " + what);
	if(!isAloud) return;
	std::puts(lines.back().c_str());
	std::fflush(stdout);
}

bool Diary::IsNew(const std::string& what)
{
	if(what.empty() || !known.try_emplace(what, Hours()).second) return false;
	newest = DateTime::Now().ticks;
	Write(what);
	return true;
}

void Diary::TaskDone(const std::string& task)
{
	newest = DateTime::Now().ticks;
	const double wait = Hours() - chapter.lastTask;
	if(wait > chapter.longestWait)
	{
		chapter.longestWait = wait;
		chapter.waitedFor = task;
	}
	chapter.lastTask = Hours();
	++chapter.tasks;
	Write("done: " + task);
}

void Diary::Visit(int stage, const std::map<int, double>& heaps)
{
	// No task since the last visit: exchange hands back the old count and stores the new one.
	const bool isEmpty = chapter.tasks == std::exchange(tasksBefore, chapter.tasks);
	emptyVisits = isEmpty ? emptyVisits + 1 : 0;
	chapter.empty += isEmpty;
	constexpr double aDay = 24;
	std::vector<double> sorted;
	std::string stocks;
	for(const auto& [good, times] : heaps)
	{
		sorted.push_back(times);
		stocks += (stocks.empty() ? "" : ", ") + std::to_string(int(std::min(times, 1e9))) + " " +
		    TessaryGame::ItemName(good);
		// The clock of a heap starts when it is first seen above 100 and is dropped once it is
		// seen at 100 or less. First seen at hour 10, it counts as useless from a visit at hour 34
		// on.
		if(times <= 100)
			chapter.heapSince.erase(good);
		else if(Hours() - chapter.heapSince.try_emplace(good, Hours()).first->second >= aDay)
			uselessHeap = good;
	}
	if(!stocks.empty()) Write("so many times its next price he has of each good: " + stocks);
	chapter.heaps.push_back(Middle(std::move(sorted)));
	++chapter.visits;
	chapter.stage = stage;
}

void Diary::ChapterDone(const std::string& name, const Ledger::Sums& sums)
{
	const std::string took = Span(Hours() - chapter.began), waited = Span(chapter.longestWait);
	Write("== " + name + " took " + took + ": " + std::to_string(chapter.tasks) + " tasks in " +
	    std::to_string(chapter.visits + 1) + " visits. Longest wait " + waited + ", for “" + chapter.waitedFor + "”.");
	char row[200];
	std::snprintf(row, sizeof row, "| %s | %s | %d | %d | %s | %.0f | %d, %d, %d | %d | %d | %.0f, %.0f |\n",
	    name.c_str(), took.c_str(), chapter.visits + 1, chapter.empty, waited.c_str(), Middle(chapter.heaps), sums.ill,
	    sums.healed, sums.lost, chapter.stage, sums.research, sums.won, sums.spent);
	table += row;
	chapter = {.began = Hours(), .lastTask = Hours(), .stage = chapter.stage};
	// The new chapter counts its tasks from 0, so the old count must not be compared with it.
	tasksBefore = emptyVisits = 0;
}

std::string Diary::Text() const
{
	std::string text;
	for(const std::string& line : lines) text += line + "\n";
	return text;
}

}
