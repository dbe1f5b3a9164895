#pragma once
// Spare: nothing in the game uses these yet.
#include "engine/world/tag_manager.h"

namespace TessaryEngine::TagManager {

vector<string> ConverTagToArray();
vector<string> ConverSortLayerToList();
vector<string> ConverLayerToList();

}
