#pragma once
// The looks that assets/ui/styles.xml names: boxes, which are pictures that a shader draws, and texts.

#include "host/ui/picture_data.h"

namespace host {

// A rounded box with a solid lower edge and a soft shadow.
struct BoxLook : Picture::Data
{
	vec4 top{1}, bottom{1}; // the face runs from one colour to the other
	vec4 edgeColour{0}, lineColour{0}, shadowColour{0};
	float radius = 0, edge = 0, line = 0;
	float shadow = 0; // how far it reaches
	string text; // the look of the text on it
	string icon; // the sign on it when its file gives none
	vec4 iconColour{1};
	bool below = false; // its text hangs over the lower edge
	bool pill = false; // its icon hangs over the left end
	string on, off; // the boxes that stand in for it when a switch is on or a button not usable
	float widest = 0; // where it stretches, as on a phone on its side
	bool hasSize = false;
};

struct TextLook
{
	float size = 36, least = 26;
	vec4 colour{1}, outline{0}, shadow{0};
	bool wrap = true;
};

const BoxLook* FindBox(string_view name);
const TextLook* FindText(string_view name);
const BoxLook* BoxOf(const Picture& picture); // none when it is another kind of picture
optional<vec4> StyleColour(string_view name); // of the style sheet, or "#rrggbb"

}
