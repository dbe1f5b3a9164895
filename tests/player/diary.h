#pragma once
// What a player writes down: whatever is new to him, when he leaves, and how each chapter went.
#include "host/base.h"
#include <map>
#include <string>
#include <vector>

namespace player {

class Diary
{
public:
	Diary();

	void Write(const std::string& what);
	bool IsNew(const std::string& what); // writes what he never saw before
	void TaskDone(const std::string& task);
	void Visit(int ill, int stage, double plenty); // is over; `plenty`: how many times he could pay what was on offer
	void ChapterDone(const std::string& name);

	double Hours() const; // since the start
	double HoursWithoutNews() const;
	double When(const std::string& what) const; // it was new, in hours since the start; never: the end of time
	int EmptyVisits() const { return emptyVisits; } // the last ones, in which no task was done
	const std::vector<std::string>& Lines() const { return lines; }
	std::string Text() const;

private:
	// Since the chapter began.
	struct Chapter
	{
		double began = 0, lastTask = 0, longestWait = 0; // hours
		std::string waitedFor;
		int tasks = 0, visits = 0, empty = 0, mostIll = 0, stage = 0;
		std::vector<double> plenty = {}; // of each visit
	};

	std::vector<std::string> lines;
	std::map<std::string, double> known; // and since when
	int64_t start, newest;
	Chapter chapter;
	int tasksBefore = 0, emptyVisits = 0;
};

}
