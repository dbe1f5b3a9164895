/*
 * Wraps the OpenGL work that the world's drawings share. Programs are joined from common shader
 * parts and tied to fixed texture units and one uniform block, so a drawing only has to bind
 * textures by Unit. WorldMeshes keeps a mesh for each form and detail and a single buffer of
 * instances; the order is Clear, Add as often as needed, Send, then Draw with the batches that Add
 * gave back. Functions here leave what they bind bound, and some of the code builds on that.
 */
#include "host/drawing/world_program.h"
#include "host/drawing/world_shaders.h"
#include "host/host.h"
#include <glm/gtc/type_ptr.hpp>

namespace host {

void Bind(Unit unit, GLuint texture)
{
	glActiveTexture(GL_TEXTURE0 + GLenum(unit));
	glBindTexture(GL_TEXTURE_2D, texture);
}

GLuint MakeWorldProgram(string_view name, const char* vertex, const char* fragment, const char* head)
{
	// The head has to come first: Lighting tests LAMPS with #ifdef, which sees only earlier lines.
	const GLuint program = MakeProgram(name, string(shaders::Common) + shaders::Forms + vertex,
	    string(head) + shaders::Common + shaders::Lighting + fragment);
	glUseProgram(program);
	glUniformBlockBinding(program, glGetUniformBlockIndex(program, "Surroundings"), 0);
	constexpr std::pair<const char*, Unit> textures[] = {{"shadows", Unit::Shadows}, {"heights", Unit::Heights},
	    {"lampLight", Unit::LampLight}, {"lampPlace", Unit::LampPlace}, {"lampShadows", Unit::LampShadows},
	    {"noise", Unit::Noise}, {"groundColour", Unit::GroundColour}, {"ground", Unit::Ground},
	    {"picture", Unit::Picture}};
	// Names that a program does not use give location -1, which OpenGL ignores, so one table
	// serves all programs.
	for(const auto& [texture, unit] : textures) glUniform1i(glGetUniformLocation(program, texture), GLint(unit));
	return program;
}

// The value goes to the program in use; the argument only finds the name's place, so both have to
// be the same program.
void SetUniform(GLuint program, const char* name, float value)
{
	glUniform1f(glGetUniformLocation(program, name), value);
}
void SetUniform(GLuint program, const char* name, vec2 value)
{
	glUniform2fv(glGetUniformLocation(program, name), 1, &value.x);
}
void SetUniform(GLuint program, const char* name, vec3 value)
{
	glUniform3fv(glGetUniformLocation(program, name), 1, &value.x);
}
void SetUniform(GLuint program, const char* name, vec4 value)
{
	glUniform4fv(glGetUniformLocation(program, name), 1, &value.x);
}
void SetUniform(GLuint program, const char* name, const mat4& value)
{
	glUniformMatrix4fv(glGetUniformLocation(program, name), 1, false, glm::value_ptr(value));
}

GLuint NewMapTexture(ivec2 size, GLenum format)
{
	struct Content
	{
		GLenum format, channels, type;
	};
	// A format gets its memory only if it is listed here.
	constexpr Content contents[] = {{GL_DEPTH_COMPONENT24, GL_DEPTH_COMPONENT, GL_UNSIGNED_INT},
	    {GL_R8, GL_RED, GL_UNSIGNED_BYTE}, {GL_RGBA8, GL_RGBA, GL_UNSIGNED_BYTE}, {GL_RGBA16F, GL_RGBA, GL_FLOAT},
	    {GL_RGB10_A2, GL_RGBA, GL_UNSIGNED_INT_2_10_10_10_REV}};
	GLuint texture = 0;
	glGenTextures(1, &texture);
	glBindTexture(GL_TEXTURE_2D, texture);
	for(const Content& one : contents)
		if(one.format == format)
			glTexImage2D(GL_TEXTURE_2D, 0, GLint(format), size.x, size.y, 0, one.channels, one.type, nullptr);
	// The default filter wants smaller levels, which these textures do not have.
	for(const GLenum filter : {GL_TEXTURE_MIN_FILTER, GL_TEXTURE_MAG_FILTER})
		glTexParameteri(GL_TEXTURE_2D, filter, GL_LINEAR);
	for(const GLenum wrap : {GL_TEXTURE_WRAP_S, GL_TEXTURE_WRAP_T})
		glTexParameteri(GL_TEXTURE_2D, wrap, GL_CLAMP_TO_EDGE);
	return texture;
}

WorldMap::WorldMap(ivec2 size, GLenum format) : texture(NewMapTexture(size, format)), size(size)
{
	const bool deep = format == GL_DEPTH_COMPONENT24;
	// A sampler2DShadow needs this. It acts on the texture that NewMapTexture left bound.
	if(deep) glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_COMPARE_MODE, GL_COMPARE_REF_TO_TEXTURE);
	glGenFramebuffers(1, &frame);
	glBindFramebuffer(GL_FRAMEBUFFER, frame);
	glFramebufferTexture2D(
	    GL_FRAMEBUFFER, deep ? GL_DEPTH_ATTACHMENT : GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, texture, 0);
}

void WorldMap::Start() const
{
	glBindFramebuffer(GL_FRAMEBUFFER, frame);
	glViewport(0, 0, size.x, size.y);
}

// Attributes 0 to 2 are a vertex's, 3 to 6 an instance's; 7 tells what half the mesh is.
WorldMeshes::Mesh::Mesh(Form form, Detail detail)
{
	const FormMesh made = MakeForm(form, detail);
	indices = GLsizei(made.triangles.size());
	GLuint buffers[2];
	glGenVertexArrays(1, &array);
	glBindVertexArray(array);
	glGenBuffers(2, buffers);
	// The vertex array remembers this binding, so the array has to be bound first.
	glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, buffers[0]);
	// Indices take 2 bytes, as GL_UNSIGNED_SHORT in Draw expects, so they reach at most 65536
	// vertices.
	glBufferData(GL_ELEMENT_ARRAY_BUFFER, GLsizeiptr(made.triangles.size() * 2), made.triangles.data(), GL_STATIC_DRAW);
	glBindBuffer(GL_ARRAY_BUFFER, buffers[1]);
	glBufferData(
	    GL_ARRAY_BUFFER, GLsizeiptr(made.vertices.size() * sizeof(FormVertex)), made.vertices.data(), GL_STATIC_DRAW);
	for(GLuint i = 0; i < 3; ++i)
	{
		glEnableVertexAttribArray(i);
		glVertexAttribPointer(i, 3, GL_FLOAT, false, sizeof(FormVertex), reinterpret_cast<void*>(i * sizeof(vec3)));
	}
	// Draw sets the pointers of these, since they depend on the batch.
	for(GLuint i = 3; i < 7; ++i)
	{
		glEnableVertexAttribArray(i);
		glVertexAttribDivisor(i, 1);
	}
}

WorldMeshes::WorldMeshes()
{
	glGenBuffers(1, &buffer);
	for(int form = 0; form < FormCount; ++form)
		for(int detail = 0; detail < DrawnDetails; ++detail) meshes.emplace_back(Form(form), Detail(detail));
}

void WorldMeshes::Clear() { all.clear(); }

Batch WorldMeshes::Add(Form form, Detail detail, span<const Instance> instances)
{
	// A batch keeps an index, not a pointer, because the vector may move as it grows.
	const Batch batch{form, detail, all.size(), GLsizei(instances.size())};
	all.insert(all.end(), instances.begin(), instances.end());
	return batch;
}

void WorldMeshes::Send()
{
	if(all.empty()) return;
	glBindBuffer(GL_ARRAY_BUFFER, buffer);
	glBufferData(GL_ARRAY_BUFFER, GLsizeiptr(all.size() * sizeof(Instance)), all.data(), GL_STREAM_DRAW);
}

void WorldMeshes::Draw(const Batch& batch) const
{
	if(!batch.count) return;
	// The constructor fills the meshes form by form: if there were three details, form 2 with
	// detail 1 would be mesh 7.
	const Mesh& mesh = meshes[size_t(batch.form) * DrawnDetails + size_t(batch.detail)];
	const Half half = HalfOf(batch.form);
	glBindVertexArray(mesh.array);
	glBindBuffer(GL_ARRAY_BUFFER, buffer);
	// Starting the pointers at the batch's first instance lets many batches share the buffer.
	for(GLuint i = 0; i < 4; ++i)
		glVertexAttribPointer(3 + i, 4, GL_FLOAT, false, sizeof(Instance),
		    reinterpret_cast<void*>(batch.first * sizeof(Instance) + i * sizeof(vec4)));
	// Attribute 7 has no array, so this one value holds for every vertex of the call.
	glVertexAttrib1f(7, float(half));
	// Mirroring along one axis or three reverses the winding of triangles. Culling comes back only
	// if it was on before.
	const bool bothSides = half == Half::Mirrored && glIsEnabled(GL_CULL_FACE); // what is mirrored turns its back
	if(bothSides) glDisable(GL_CULL_FACE);
	glDrawElementsInstanced(GL_TRIANGLES, mesh.indices, GL_UNSIGNED_SHORT, nullptr, batch.count);
	CountDraw(size_t(mesh.indices / 3) * size_t(batch.count));
	if(bothSides) glEnable(GL_CULL_FACE);
}

// A vertex array without vertices.
struct Nothing
{
	// OpenGL's core profile wants a vertex array bound even when the shader makes up all points.
	GLuint array = 0;

	Nothing() { glGenVertexArrays(1, &array); }
};

void DrawWhole()
{
	glBindVertexArray(Module<Nothing>().array);
	glDrawArrays(GL_TRIANGLES, 0, 3);
	CountDraw(1);
}

void DrawRectangles(size_t count)
{
	glBindVertexArray(Module<Nothing>().array);
	glDisable(GL_CULL_FACE);
	glDrawArraysInstanced(GL_TRIANGLE_STRIP, 0, 4, GLsizei(count));
	CountDraw(count * 2);
	glEnable(GL_CULL_FACE);
}

}
