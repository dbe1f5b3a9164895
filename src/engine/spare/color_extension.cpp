/*
 * Converts one sample colour and logs its four parts, rounded to three places, between commas.
 */
#include "engine/spare/color_extension.h"
#include "host/basics/log.h"
#include "host/basics/numbers.h"

namespace TessaryEngine {

void ColorExtension::Example()
{
	const vec4 colour = HtmlStringToColor("#C5563CFF");
	string parts;
	for(int part = 0; part < 4; ++part) parts += (part ? ", " : "") + Shortest(Round(colour[part], 3));
	Log("RGBA(" + parts + ")");
}

}
