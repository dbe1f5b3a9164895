#pragma once

namespace TessaryGame::GlobeFunction {

// Pays for the time since the current chapter was left, and tells the player. For the start of its scene.
void OfflineHandle(bool isSceneInit);

}
