#pragma once
// Spare: nothing in the game uses these yet.
#include "engine/texts/color_extension.h"

namespace TessaryEngine::ColorExtension {

constexpr vec4 White{1, 1, 1, 1};
void Example(); // writes a colour to the log

}
