#pragma once
#include "engine/base.h"

namespace TessaryGame {

struct WorkerSaveBase;

// How food and rest run down and are filled up.
struct WorkerNeeds
{
	enum Doing
	{
		Awake,
		Asleep,
		Eating
	};
	enum Loss // how a camp loses somebody
	{
		None,
		Illness,
		Hunger,
		Escape, // of exhaustion
		Removal // without a word
	};

	static bool IsHungry(const WorkerSaveBase& worker);
	static bool IsTired(const WorkerSaveBase& worker);
	static void Serve(WorkerSaveBase& guest); // a meal that was taken from the stock
	static void Pass(WorkerSaveBase& worker, Doing doing, float seconds);

	// Counts how long nothing is left, and tells when that was too long.
	static Loss Starve(WorkerSaveBase& worker, float seconds);
	static Loss Exhaust(WorkerSaveBase& worker, float seconds);
};

}
