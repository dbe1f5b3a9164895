/*
 * Paints the ground in two passes onto maps and then shows it on the screen. Paint draws the floor
 * and its patches into the colour map, and lights that into the lit map; Draw puts the lit map on
 * the floor's shapes. Paint comes first, as Draw reuses its floor and map.
 */
#include "host/ground_drawing.h"
#include "host/world_shaders.h"

namespace host {

static constexpr ivec2 Size{512, 1024};

GroundDrawing::GroundDrawing()
    : floor(Form::Box),
      patches(Form::Patch),
      colourMap(Size, GL_RGBA8),
      litMap(Size, GL_RGB10_A2),
      painted(MakeWorldProgram("ground colour", shaders::GroundVertex, shaders::GroundColourFragment)),
      patched(MakeWorldProgram("patches", shaders::PatchVertex, shaders::PatchFragment)),
      lit{MakeWorldProgram("ground light", shaders::ScreenVertex, shaders::GroundLightFragment),
          MakeWorldProgram("ground light", shaders::ScreenVertex, shaders::GroundLightFragment, "#define LAMPS\n")},
      shown(MakeWorldProgram("ground", shaders::ShapeVertex, shaders::GroundFragment))
{
}

void GroundDrawing::Paint(const DrawList& list, const WorldView& view, const mat4& groundMap)
{
	// Filled even when the list is empty, or Draw would still have the floor of an earlier frame.
	floor.Fill(list.ground);
	if(list.ground.empty()) return;
	glDisable(GL_DEPTH_TEST);
	glDisable(GL_CULL_FACE);
	colourMap.Start();
	glUseProgram(painted);
	SetUniform(painted, "from", groundMap);
	floor.Draw();

	glEnable(GL_BLEND);
	// The colours come already multiplied by their alpha.
	glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
	glUseProgram(patched);
	SetUniform(patched, "from", groundMap);
	patches.Fill(list.forms[int(Form::Patch)]);
	patches.Draw();
	glDisable(GL_BLEND);

	litMap.Start();
	Bind(Unit::GroundColour, colourMap.texture);
	// False and true serve as index 0 and 1.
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

void GroundDrawing::Draw()
{
	Bind(Unit::Ground, litMap.texture);
	glUseProgram(shown);
	floor.Draw();
}

// Refills the patches Paint used, and expects blending to be switched on already.
void GroundDrawing::DrawGlows(const DrawList& list, const mat4& view)
{
	if(list.glows.empty()) return;
	glUseProgram(patched);
	SetUniform(patched, "from", view);
	glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
	glEnable(GL_POLYGON_OFFSET_FILL); // they lie on the ground
	// Negative values pull them towards the eye, so the ground at the same depth does not hide
	// them.
	glPolygonOffset(-1, -4);
	patches.Fill(list.glows);
	patches.Draw();
	glDisable(GL_POLYGON_OFFSET_FILL);
}

}
