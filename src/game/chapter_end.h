#pragma once
#include "engine/base.h"

namespace TessaryGame::GlobeFunction {

void ChapterIsOver(); // clears the screen for the chapter's summary when all of its tasks are done
void ChapterOverAnim(); // everybody cheers, then the map shows the next chapter

// While that is played the chapter stands still.
bool& isStopChapter();

}
