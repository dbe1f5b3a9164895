/*
 * Wraps the gl calls that the drawing modules share: building shader programs, making textures and
 * drawing targets, and counting draws. Faults are logged, and programs that fail come back as 0.
 * Textures are not deleted on the spot but handed to their window's garbage list, while a Target
 * is freed at once and so needs its context to be current.
 */
#include "host/drawing/gl.h"
#include "host/basics/log.h"
#include "host/device/window.h"
#include "host/host.h"

namespace host {

static GLuint Compile(string_view name, GLenum kind, string_view source)
{
	// The #version line must come before all else in a shader, so it is added here and sources
	// must not have one. OpenGL ES also wants precisions: floats in fragment shaders and shadow
	// samplers have no default there.
	const char* head = epoxy_is_desktop_gl() ? "#version 330\n"
	                                         : "#version 300 es\n"
	                                           "precision highp float;\n"
	                                           "precision highp int;\n"
	                                           "precision highp sampler2DShadow;\n";
	const string text = head + string(source);
	const char* start = text.c_str();
	const GLuint shader = glCreateShader(kind);
	glShaderSource(shader, 1, &start, nullptr);
	glCompileShader(shader);
	GLint good = 0;
	glGetShaderiv(shader, GL_COMPILE_STATUS, &good);
	if(good) return shader;
	char fault[2000] = "";
	glGetShaderInfoLog(shader, sizeof fault, nullptr, fault);
	Log(Level::Error, "shader " + string(name) + (kind == GL_VERTEX_SHADER ? " (vertex): " : " (fragment): ") + fault);
	glDeleteShader(shader);
	return 0;
}

GLuint MakeProgram(string_view name, string_view vertex, string_view fragment)
{
	// Both are compiled before either is checked, so faults in both are logged in one go.
	const GLuint shaders[] = {Compile(name, GL_VERTEX_SHADER, vertex), Compile(name, GL_FRAGMENT_SHADER, fragment)};
	if(!shaders[0] || !shaders[1]) return 0;
	const GLuint program = glCreateProgram();
	for(const GLuint shader : shaders)
	{
		glAttachShader(program, shader);
		// The shader is only marked here; it lives on while it is attached and goes with the
		// program.
		glDeleteShader(shader);
	}
	glLinkProgram(program);
	GLint good = 0;
	glGetProgramiv(program, GL_LINK_STATUS, &good);
	if(good) return program;
	char fault[2000] = "";
	glGetProgramInfoLog(program, sizeof fault, nullptr, fault);
	Log(Level::Error, "shader " + string(name) + ": " + fault);
	glDeleteProgram(program);
	return 0;
}

// Remembers the garbage list of the host that is current now, so a texture must be wrapped while
// its own host is.
Texture::Texture(GLuint name) : name(name), garbage(Module<Window>().garbage) {}

Texture::~Texture()
{
	// Makes no gl call, as another context may be current. If the list is gone, so is its window,
	// and the name is dropped. Moved-from textures have name 0 and add nothing.
	if(const auto list = garbage.lock(); list && name) list->push_back(name);
}

// Expects four bytes a pixel. With null the storage is made but its content is undefined until
// something is drawn into it. The texture stays bound.
Texture NewTexture(ivec2 size, const void* rgba, bool smooth)
{
	GLuint name = 0;
	glGenTextures(1, &name);
	glBindTexture(GL_TEXTURE_2D, name);
	glTexImage2D(GL_TEXTURE_2D, 0, GL_RGBA8, size.x, size.y, 0, GL_RGBA, GL_UNSIGNED_BYTE, rgba);
	const GLint filter = smooth ? GL_LINEAR : GL_NEAREST;
	// The default filter for shrinking reads mipmaps, which are never made here, so without this
	// the texture would be incomplete.
	glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, filter);
	glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, filter);
	glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
	glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);
	return Texture(name);
}

DrawCounts& LastPicture() { return Module<DrawCounts>(); }

void CountDraw(size_t triangles)
{
	DrawCounts& counts = LastPicture();
	++counts.calls;
	counts.triangles += triangles;
}

void Target::Make(ivec2 newSize, int newSamples)
{
	// Cheap to call for every picture, as an unchanged target is kept. The frame is then not
	// bound, so callers must bind it themselves.
	if(frame && size == newSize && samples == newSamples) return;
	// Must come before the new samples are stored, since Free reads the old number to know what
	// colour is.
	Free();
	size = newSize;
	samples = newSamples;
	glGenFramebuffers(1, &frame);
	glBindFramebuffer(GL_FRAMEBUFFER, frame);
	if(samples > 1)
	{
		glGenRenderbuffers(1, &colour);
		glBindRenderbuffer(GL_RENDERBUFFER, colour);
		glRenderbufferStorageMultisample(GL_RENDERBUFFER, samples, GL_RGBA8, size.x, size.y);
		glFramebufferRenderbuffer(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_RENDERBUFFER, colour);
		glGenRenderbuffers(1, &depth);
		glBindRenderbuffer(GL_RENDERBUFFER, depth);
		glRenderbufferStorageMultisample(GL_RENDERBUFFER, samples, GL_DEPTH_COMPONENT24, size.x, size.y);
		glFramebufferRenderbuffer(GL_FRAMEBUFFER, GL_DEPTH_ATTACHMENT, GL_RENDERBUFFER, depth);
	}
	else
	{
		glGenTextures(1, &colour);
		glBindTexture(GL_TEXTURE_2D, colour);
		glTexImage2D(GL_TEXTURE_2D, 0, GL_RGBA8, size.x, size.y, 0, GL_RGBA, GL_UNSIGNED_BYTE, nullptr);
		glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_LINEAR);
		glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
		glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);
		glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, colour, 0);
	}
	// A failure is only logged; the target keeps its names and size.
	if(glCheckFramebufferStatus(GL_FRAMEBUFFER) != GL_FRAMEBUFFER_COMPLETE)
		Log(Level::Error, "no drawing target of " + std::to_string(size.x) + " x " + std::to_string(size.y));
}

void Target::Free()
{
	if(!frame) return;
	glDeleteFramebuffers(1, &frame);
	// Textures and renderbuffers have separate names, so this test must match the one in Make. A
	// depth of 0 is ignored by gl.
	if(samples > 1)
		glDeleteRenderbuffers(1, &colour);
	else
		glDeleteTextures(1, &colour);
	glDeleteRenderbuffers(1, &depth);
	*this = {};
}

}
