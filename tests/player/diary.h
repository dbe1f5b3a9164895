#pragma once
// What a player writes down: whatever is new to him, when he leaves, and how each chapter went.
#include "host/base.h"
#include "tests/player/ledger.h"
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
	// Is over. For each good, how many times its next price lies there.
	void Visit(int stage, const std::map<int, double>& heaps);
	void ChapterDone(const std::string& name, const Ledger::Sums& sums); // or given up

	double Hours() const; // since the start
	double HoursWithoutNews() const;
	double When(const std::string& what) const; // it was new, in hours since the start; never: the end of time
	int EmptyVisits() const { return emptyVisits; } // the last ones, in which no task was done
	int UselessHeap() const { return uselessHeap; } // a good that lay there a hundred times for a day; 0: none
	const std::vector<std::string>& Lines() const { return lines; }
	std::string Text() const;
	const std::string& Table() const { return table; } // a row for each chapter, as `./test --story` heads them

private:
	// Since the chapter began.
	struct Chapter
	{
		double began = 0, lastTask = 0, longestWait = 0; // hours
		std::string waitedFor;
		int tasks = 0, visits = 0, empty = 0, stage = 0;
		std::vector<double> heaps = {}; // the usual one of each visit
		std::map<int, double> heapSince = {}; // hours, of goods that lie there a hundred times
	};

	std::vector<std::string> lines;
	std::map<std::string, double> known; // and since when
	std::string table;
	int64_t start, newest;
	Chapter chapter;
	int tasksBefore = 0, emptyVisits = 0, uselessHeap = 0;
};

}
