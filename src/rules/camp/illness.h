#pragma once
#include "engine/base.h"

namespace TessaryGame {

struct WorkerSaveBase;

// Illness in the current chapter: whom it takes, who gets a bed in the sickbay, and how it ends. Whoever lies there is
// treated and nearly always gets well; in his own bed it is a matter of luck.
struct Illness
{
	// Bad air makes people ill one at a time, workers first, and never more than a part of them.
	static int Befall(); // whom it has taken now; 0: nobody
	static int DrawVictim(); // 0: nobody
	static int DrawIllness(const WorkerSaveBase& worker); // by what he lacks; 0: none fits

	static void Begin(WorkerSaveBase& worker, int illID); // in a free bed of the sickbay, if there is one
	static void End(WorkerSaveBase& worker); // he is well again
	static int GiveBed(); // to whoever has waited longest for one; 0: nobody waits, or no bed is free

	struct Care
	{
		float recoSp = 0; // health that comes back each second
		float recoPro = 0; // percent of those who get well in the end
	};
	static Care InOwnBed();
	static Care InSickbay(bool isTended); // isTended: the doctor is at his bed

	enum class Ending
	{
		None,
		Cure,
		Death
	};
	static Ending Heal(WorkerSaveBase& worker, const Care& care, float seconds);
	static float HealthNeeded(const WorkerSaveBase& worker);
};

}
