#pragma once
#include "rules/tasks/task_row.h"

namespace TessaryGame {

void GoToTask(const TaskRow& task); // shows the player where it is done, and the button that it means

}
