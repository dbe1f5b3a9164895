#pragma once

namespace TessaryGame {

// Marks a chapter task as claimed and gives its reward. False when there was nothing to claim.
bool ClaimChapterTask(int taskID);

}
