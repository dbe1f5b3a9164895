#pragma once

namespace TessaryGame {

void BetweenGuides(int ended); // of a chapter's own line, before the next one begins
void AfterGuide(int ended); // the tutorial closes

}
