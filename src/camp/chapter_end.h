#pragma once

namespace TessaryGame::GlobeFunction {

void ChapterOverAnim(); // everybody cheers, then the map shows the next chapter

}
