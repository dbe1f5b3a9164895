#pragma once
#include "rules/camp/worker_needs.h"

namespace TessaryGame {

// Somebody is lost to the camp for good. Each loss makes the others less content, unless research has prepared them.
struct Losses
{
	static bool CanHappen(); // the first chapter and its first minutes spare everybody
	static void Lose(int workerId, WorkerNeeds::Loss how); // his bed, his work and his place in the sickbay are free
};

}
