/*
 * Turns text into a colour, doubling each digit of the short forms first, so that "#1af" is read
 * as "#11aaff".
 */
#include "engine/texts/color_extension.h"
#include "host/ui/text_shape.h"

namespace TessaryEngine {

vec4 ColorExtension::HtmlStringToColor(string_view text)
{
	string colour(text);
	if(text.starts_with('#') && (text.size() == 4 || text.size() == 5))
	{
		colour = "#";
		for(const char digit : text.substr(1)) colour.append(2, digit);
	}
	return TextColour(colour).value_or(vec4(0, 0, 0, 1));
}

}
