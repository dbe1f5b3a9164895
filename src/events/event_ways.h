#pragma once
#include "rules/tasks/task_row.h"

namespace TessaryGame {

// Leads the player to where the tasks of events are done. False when that place is not open yet; a toast says so.
bool GoToEventTask(ChapterTaskType type);

}
