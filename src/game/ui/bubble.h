#pragma once
#include "host/objects/object.h"

namespace TessaryGame {

// Puts a bubble of this height over an element, or below it where there is no room above. The pointer stands out from
// its lower edge on the element's middle.
void PlaceBubble(host::Object& bubble, host::Object& pointer, const host::Object& target, float height);

}
