#pragma once
// What the drawings of the world share: programs that know its surroundings, maps, and meshes of many instances.

#include "host/drawing/forms.h"
#include "host/drawing/gl.h"
#include "host/drawing/live_shapes.h"

namespace host {

enum class Unit // which texture unit holds what
{
	Shadows,
	Heights, // what stands on the ground, blurred
	LampLight,
	LampPlace,
	LampShadows,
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

// Instances of one form that are drawn with one call.
struct Batch
{
	Form form = Form::Box;
	Detail detail = Detail::Fine;
	size_t first = 0;
	GLsizei count = 0;
};

// The meshes of all forms, and all instances that a picture needs of them: they are sent to the driver together.
class WorldMeshes
{
public:
	WorldMeshes();

	void Clear();
	Batch Add(Form form, Detail detail, span<const Instance> instances);
	void Send(); // once all are added
	void Draw(const Batch& batch) const;

private:
	struct Mesh
	{
		GLuint array = 0;
		GLsizei indices = 0;

		Mesh(Form form, Detail detail);
	};
	vector<Mesh> meshes; // by form and detail
	vector<Instance> all;
	GLuint buffer = 0;
};

// Shapes that the vertex shader makes up: a triangle over the whole target, or several rectangles.
void DrawWhole();
void DrawRectangles(size_t count);

}
