#pragma once
#include "engine/base.h"

namespace TessaryEngine::ColorExtension {

// "#" with 3, 4, 6 or 8 digits, or a colour's name. Opaque black for anything else.
vec4 HtmlStringToColor(string_view text);

}
