#pragma once
#include "rules/tasks/task_row.h"

namespace TessaryGame {

void GoToTask(const TaskRow& task); // shows the player where it is done, and the button that it means
void GoToPiece(int wasteID); // of the wasteland, or to what has to be done before
void GoToLamp(); // or, without any fuel, to where that is made
void GoToMaker(int item); // from a panel with prices to the building that makes this
bool IsMadeHere(int item);

}
