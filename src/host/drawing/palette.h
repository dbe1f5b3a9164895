#pragma once
// The one file of named colours and materials that all models use: assets/palette.xml.

#include "host/drawing/drawing.h"

namespace host {

// An amount of light in place of what a screen shows, and back.
vec3 ToLight(vec3 shown);
vec3 ToShown(vec3 light);

// rgb: the light that the colour gives back; alpha: its glow, below 0 its sway in the wind. Knows "#rrggbb" too.
optional<vec4> FindColour(string_view name);
const Look& FindMaterial(string_view name); // a plain one when the palette has none of that name

}
