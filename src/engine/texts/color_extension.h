#pragma once
#include "engine/base.h"

namespace TessaryEngine {

struct ColorExtension
{
	static constexpr vec4 White{1, 1, 1, 1};

	// "#" with 3, 4, 6 or 8 digits, or a colour's name. Opaque black for anything else.
	static vec4 HtmlStringToColor(string_view text);
	static void Example(); // writes a colour to the log
};

}
