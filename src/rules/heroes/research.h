#pragma once
#include "engine/base.h"

namespace TessaryGame {

// What the player may do in research, and what it costs. A new item is there at once; each further level is paid first
// and takes its time, which glints can end.
struct Research
{
	struct Cost
	{
		int itemID = 0; // insight, or glints for a breakthrough
		double itemNum = 0;
	};
	enum class Answer
	{
		Done,
		Short, // the player cannot pay
		NotNow // nothing like it can be done to this item at the moment
	};

	static optional<Cost> NextCost(int scienceItemID); // of unlocking or raising it; none: neither is possible now
	static bool CanBegin(int scienceItemID); // it is possible, and the player can pay
	static Answer Unlock(int scienceItemID);
	static Answer Raise(int scienceItemID); // begins the next level

	static int SecondsLeft(int scienceItemID); // of the running level-up
	static int FinishPrice(int scienceItemID); // in glints
	static Answer Finish(int scienceItemID);

	static bool BeginLesson(); // whether the tutorial of research is due; it finds the insight that it spends
};

// What the panels tell of it.
struct ScienceManager
{
	static vector<int> GetScienceItemIDByScienceType(int type); // the items of a branch
	static string GetScienceItemDesByLevel(int scienceItemID, int level); // what one brings; empty above its last level
};

}
