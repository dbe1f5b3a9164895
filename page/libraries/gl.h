#pragma once
// A browser draws with OpenGL ES 3 and nothing else.

#include <GLES3/gl3.h>

inline bool epoxy_is_desktop_gl() { return false; }
