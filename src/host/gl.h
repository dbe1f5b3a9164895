#pragma once
// Small helpers for the drawing modules. Shaders are written for OpenGL ES 3 and run on desktop OpenGL 3.3 too.

#include "host/base.h"
#include <epoxy/gl.h>

namespace host {

// Compiles the two sources, written without a #version line; a fault is logged under the name. 0 when it fails.
GLuint MakeProgram(string_view name, string_view vertex, string_view fragment);

// A drawing target with colour and depth, several samples a pixel when asked for.
struct Target
{
	GLuint frame = 0, colour = 0 /* a texture, or a buffer with several samples */, depth = 0;
	ivec2 size{0};
	int samples = 0;

	void Make(ivec2 size, int samples);
	void Free();
};

}
