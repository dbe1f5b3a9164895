#pragma once
// What a Picture holds, for the modules that make and draw pictures.

#include "host/drawing/gl.h"
#include "host/ui/picture.h"

namespace host {

struct Picture::Data
{
	string name;
	vec2 size{100}; // canvas units
	vec4 region{0, 0, 1, 1}; // its part of the texture: left, bottom, right, top; colours carry their alpha already

	virtual ~Data() = default;
	virtual void ShownAs(float) {} // so many pixels wide or high, whichever is more
	// Call it while drawing only. 0: there is nothing to show, or the picture is drawn in another way.
	virtual GLuint TextureName() { return 0; }
};

}
