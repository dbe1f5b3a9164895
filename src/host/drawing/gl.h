#pragma once
// Small helpers for the drawing modules. Shaders are written for OpenGL ES 3 and run on desktop OpenGL 3.3 too.

#include "host/base.h"
#include <epoxy/gl.h>
#include <utility>

namespace host {

// Makes the running host's context the current one. False when this host draws nothing; then call no gl function.
bool UseContext();

// Compiles the two sources, written without a #version line; a fault is logged under the name. 0 when it fails.
GLuint MakeProgram(string_view name, string_view vertex, string_view fragment);

// A texture that may be let go of at any time, also when another host is current or its own is gone.
class Texture
{
public:
	Texture() = default;
	explicit Texture(GLuint name);
	Texture(Texture&& other) noexcept : name(std::exchange(other.name, 0)), garbage(std::move(other.garbage)) {}
	Texture& operator=(Texture&& other) noexcept
	{
		std::swap(name, other.name);
		std::swap(garbage, other.garbage);
		return *this;
	}
	~Texture();

	GLuint Name() const { return name; }
	explicit operator bool() const { return name != 0; }

private:
	GLuint name = 0;
	std::weak_ptr<vector<GLuint>> garbage; // textures to free at the context's next drawing
};
Texture NewTexture(ivec2 size, const void* rgba, bool smooth = true);

// A drawing target. One with several samples a pixel has depth, too: solid things are drawn there first, and copied.
struct Target
{
	GLuint frame = 0, colour = 0 /* a texture, or a buffer with several samples */, depth = 0;
	ivec2 size{0};
	int samples = 0;

	void Make(ivec2 size, int samples);
	void Free();
};

// What the last picture cost: measurements and tests read it.
struct DrawCounts
{
	int calls = 0;
	size_t triangles = 0;
	size_t iconBytes = 0; // of the pages that hold all icons
};
DrawCounts& LastPicture();
void CountDraw(size_t triangles); // for each call that draws

// The target that this frame's picture goes to: the window, or what is saved off screen.
const Target& ScreenTarget();

}
