#pragma once

namespace TessaryGame::GlobeFunction {

void ChapterIsOver(); // clears the screen for the chapter's summary when all of its tasks are done
void SayThatLandIsDone(); // once in a visit, since the button that leads on stands among the tasks

}
