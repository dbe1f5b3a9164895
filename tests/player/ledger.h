#pragma once
// What the camp's own books say: for whoever reads the diary, since no player counts along.
#include <map>
#include <set>

namespace player {

class Ledger
{
public:
	struct Sums
	{
		int ill = 0, healed = 0, lost = 0;
		double won = 0, spent = 0; // glints
		int research = 0; // all levels so far
	};
	void Look();
	bool HasLeft() const { return hasLeft; } // somebody who had been well just now
	Sums Take(); // since it was asked last

	// For each good that the camp makes: how many times its next price lies there. That is the highest one which the
	// next step of any building asks for, of its level, its work or its decorations, or a building that may be begun:
	// who saves for something has a use for his heap, though he could pay a hundred small things with it.
	// With the Lampwagon's last level the road leads on: nobody saves any more, and nothing is told.
	static std::map<int, double> Heaps();

private:
	int chapter = 0, lost = 0;
	std::set<int> ill;
	double glints = 0;
	Sums sums;
	bool hasLeft = false;
};

}
