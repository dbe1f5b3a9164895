#pragma once
#include "engine/base.h"
#include "rules/reward_info.h"

namespace TessaryGame {

struct WorkerSaveBase;

// The work of somebody at his place: what it takes, how long it lasts and what it brings.
struct WorkCycle
{
	static bool IsNightWork(const WorkerSaveBase& worker); // his building works at night too
	static bool IsTime(const WorkerSaveBase& worker); // he has work, and this is the time of day for it
	static bool IsEvening(const WorkerSaveBase& worker); // after this meal he goes home
	static bool IsWanted(const WorkerSaveBase& worker); // no: meals are ready for all, or his plot was harvested

	static vector<RewardInfo> Uses(int buildID); // in each cycle
	static vector<RewardInfo> Gains(int buildID); // its product, and an activity's extra one

	static int MissingItem(const WorkerSaveBase& worker); // before a new cycle, 0: none
	static int WaitsFor(const WorkerSaveBase& worker); // the same when he would work now
	static void Begin(const WorkerSaveBase& worker); // pays, or goes on with one that was left unfinished
	static bool Advance(const WorkerSaveBase& worker, float seconds); // whether it is done
	static vector<RewardInfo> Finish(const WorkerSaveBase& worker); // what was gained
	static double Length(const WorkerSaveBase& worker); // seconds; hunger and tiredness slow him down

	static void TurnWheel(float seconds); // of the Toy Works, which needs nobody: it makes one coin after the other
};

}
