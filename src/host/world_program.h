#pragma once
// What the drawings of the world share: programs that know its surroundings, maps, and meshes of many instances.

#include "host/gl.h"
#include "host/live_shapes.h"

namespace host {

enum class Unit // which texture unit holds what
{
	Shadows,
	Heights, // what stands on the ground, blurred
	LampLight,
	LampPlace,
	Noise,
	GroundColour,
	Ground,
	Picture
};
void Bind(Unit unit, GLuint texture);

// `head` comes before the fragment shader: "#define LAMPS".
GLuint MakeWorldProgram(string_view name, const char* vertex, const char* fragment, const char* head = "");
void SetUniform(GLuint program, const char* name, float value);
void SetUniform(GLuint program, const char* name, vec2 value);
void SetUniform(GLuint program, const char* name, vec3 value);
void SetUniform(GLuint program, const char* name, vec4 value);
void SetUniform(GLuint program, const char* name, const mat4& value);

GLuint NewMapTexture(ivec2 size, GLenum format);

// A picture of the world from above or from the sun.
struct WorldMap
{
	GLuint frame = 0, texture = 0;
	ivec2 size{0};

	WorldMap(ivec2 size, GLenum format);
	void Start() const; // what is drawn next goes there
};

// All instances of one form in one draw call.
class WorldMesh
{
public:
	explicit WorldMesh(Form form);

	void Fill(span<const Instance> instances);
	void Draw() const;

private:
	GLuint array = 0, buffer = 0;
	GLsizei indices = 0, count = 0;
};

// Shapes that the vertex shader makes up: a triangle over the whole target, or several rectangles.
void DrawWhole();
void DrawRectangles(size_t count);

}
