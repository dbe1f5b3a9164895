#pragma once

namespace TessaryGame {

enum TaskState : int
{
	TaskOpen = 1,
	TaskWaits, // for the one before it
	TaskComplete, // its reward can be claimed
	TaskClaimed
};

// What every list saves of each of its tasks.
struct TaskRecord
{
	double taskValue = 0; // counted so far, never capped
	int taskState = TaskOpen;
	int taskComNum = 0; // how often it was claimed and came again
};

}
