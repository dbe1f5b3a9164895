#pragma once
#include "engine/panels/ui_base.h"

namespace TessaryGame {

// Puts a bubble of this height over an element, or below it where there is no room above. The pointer stands out from
// its lower edge on the element's middle.
void PlaceBubble(Object& bubble, Object& pointer, const Object& target, float height);

// The panel closes at the next press, which still does what it means where it lands, and so does the back key. `stays`:
// but not at one on this.
void CloseAtNextPress(UIBase& panel, const Object* stays = nullptr);

}
