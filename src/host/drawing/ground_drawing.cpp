/*
 * Draws the ground by way of two maps seen from above. Paint first lays the floor's colours and
 * the patches over them into colourMap, then lights that map into litMap; Draw puts the result on
 * the floor in the world. Add must run before these, as it makes the batches, and Paint before
 * Draw. Glows are blended onto the finished ground by DrawGlows.
 */
#include "host/drawing/ground_drawing.h"
#include "host/drawing/world_shaders.h"

namespace host {

static constexpr ivec2 Size{512, 1024};

GroundDrawing::GroundDrawing()
    : colourMap(Size, GL_RGBA8),
      litMap(Size, GL_RGB10_A2),
      painted(MakeWorldProgram("ground colour", shaders::GroundVertex, shaders::GroundColourFragment)),
      patched(MakeWorldProgram("patches", shaders::PatchVertex, shaders::PatchFragment)),
      lit{MakeWorldProgram("ground light", shaders::ScreenVertex, shaders::GroundLightFragment),
          MakeWorldProgram("ground light", shaders::ScreenVertex, shaders::GroundLightFragment, "#define LAMPS\n")},
      shown(MakeWorldProgram("ground", shaders::ShapeVertex, shaders::GroundFragment))
{
}

void GroundDrawing::Add(const DrawList& list, WorldMeshes& meshes)
{
	floor = meshes.Add(Form::Box, Detail::Fine, list.ground);
	patches = meshes.Add(Form::Patch, Detail::Fine, list.patches);
	glows = meshes.Add(Form::Patch, Detail::Fine, list.glows);
}

void GroundDrawing::Paint(const WorldMeshes& meshes, const WorldView& view, const mat4& groundMap)
{
	if(!floor.count) return;
	// The maps are flat and painted in order, so depth and facing play no part; both tests are
	// turned on again at the end.
	glDisable(GL_DEPTH_TEST);
	glDisable(GL_CULL_FACE);
	colourMap.Start();
	glUseProgram(painted);
	SetUniform(painted, "from", groundMap);
	meshes.Draw(floor);

	glEnable(GL_BLEND);
	glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
	glUseProgram(patched);
	SetUniform(patched, "from", groundMap);
	meshes.Draw(patches);
	glDisable(GL_BLEND);

	litMap.Start();
	Bind(Unit::GroundColour, colourMap.texture);
	// The flag serves as index: 0 is the program without lamps, 1 the one with LAMPS defined.
	const GLuint light = lit[view.HasLamps()];
	glUseProgram(light);
	const GroundFrame frame(groundMap);
	SetUniform(light, "corner", frame.corner);
	SetUniform(light, "alongX", frame.alongX);
	SetUniform(light, "alongZ", frame.alongZ);
	DrawWhole();
	glEnable(GL_DEPTH_TEST);
	glEnable(GL_CULL_FACE);
}

void GroundDrawing::Draw(const WorldMeshes& meshes, const WorldView& view) const
{
	if(!floor.count) return;
	Bind(Unit::Ground, litMap.texture);
	glUseProgram(shown);
	SetUniform(shown, "viewer", -view.looksTo);
	meshes.Draw(floor);
}

void GroundDrawing::DrawGlows(const WorldMeshes& meshes, const mat4& view) const
{
	if(!glows.count) return;
	glUseProgram(patched);
	// Paint sets the same uniform to the ground map, so it must be set anew for each use.
	SetUniform(patched, "from", view);
	glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
	glEnable(GL_POLYGON_OFFSET_FILL); // they lie on the ground
	// Pulls the glows slightly towards the viewer, or they would flicker against ground at the
	// same depth.
	glPolygonOffset(-1, -4);
	meshes.Draw(glows);
	glDisable(GL_POLYGON_OFFSET_FILL);
}

}
