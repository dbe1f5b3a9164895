#pragma once
#include "engine/base.h"

namespace TessaryGame {

struct BuildSaveBase;
struct WorkerSaveBase;

// How much work gets done. Workplaces, panels and absences all ask here.
struct WorkRate
{
	enum Staff
	{
		Present, // who is there and well
		Full // every open place taken by somebody well
	};
	static float Slowness(const WorkerSaveBase& worker); // how much longer the hungry and the tired take
	static double Cycles(const BuildSaveBase& build, Staff staff = Present); // in a second of work time
	static double PartOfDay(const BuildSaveBase& build); // that is work time there
	static double CyclesEachMinute(const BuildSaveBase& build, Staff staff = Present); // over a whole day
	static bool FeedsEverybody(const BuildSaveBase& kitchen); // as long as there is something to cook
};

}
