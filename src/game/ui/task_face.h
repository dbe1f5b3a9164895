#pragma once
#include "rules/tasks/task_row.h"

// How a task is told, wherever it is shown.
namespace TessaryGame {

string TaskWords(const TaskRow& task); // "Raise the Woodshed to level 2"
string TaskCount(const TaskRow& task, double value); // "1.2K/3K"

}
