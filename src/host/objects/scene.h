#pragma once
#include "host/objects/object.h"

namespace host {

// The scene changes at the start of the next frame; the last request of a frame wins. The old scene's objects are
// destroyed except those that were kept.
void LoadScene(string_view name);
const string& ActiveScene();
void KeepAcrossScenes(Object& root);
Event<const string&>& SceneUnloaded();
Event<const string&>& SceneLoaded(); // after Created and Shown of its objects, before their first Started

}
